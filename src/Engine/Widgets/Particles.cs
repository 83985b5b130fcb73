using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Throws out many small pictures, all alike: sparks, rain, confetti. Each value is drawn between two ends. The widget's size is
/// the box in which they appear; its colour tints them all.
/// </summary>
public sealed class Particles : Sprite
{
    struct Particle
    {
        public Vector2 Place,
            Speed;
        public float Age,
            Life,
            Size,
            Angle,
            Spin;
        public Colour Colour;
    }

    readonly List<Particle> alive = [];
    readonly Sprite look = new();
    float due;
    Vector2 last;

    public Particles() => Size = Vector2.Zero;

    public Particles(string atlas, string name)
        : base(atlas, name) => Size = Vector2.Zero;

    /// <summary>How many appear in a second while it plays.</summary>
    public float Rate;

    /// <summary>The seconds for which a particle lives.</summary>
    public (float least, float most) Life = (0.6f, 1);
    public (float least, float most) StartSize = (20, 40);

    /// <summary>Its size at the end, as a share of that at the start.</summary>
    public float EndSize = 1;

    /// <summary>Units a second.</summary>
    public (float least, float most) StartSpeed = (100, 200);

    /// <summary>Where they fly, in degrees, counter-clockwise from the right, and how far around it they spread.</summary>
    public float Direction = 90,
        Spread = 360;

    /// <summary>What pulls them, in units a second, each second.</summary>
    public Vector2 Gravity;

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag;

    /// <summary>Degrees a second.</summary>
    public (float least, float most) Spin;

    /// <summary>The particles fly backwards: from the end of their way to the emitter.</summary>
    public bool Inward;

    /// <summary>For streaks: their length along the way, as a multiple of their width. 1 is for round things that keep their own angle.</summary>
    public float Stretch = 1;
    public (Colour one, Colour other) StartColour = (Colour.White, Colour.White);

    /// <summary>The first and the last share of its life, in which a particle fades.</summary>
    public float FadeIn,
        FadeOut = 0.5f;

    /// <summary>Particles stay where they are when the emitter moves.</summary>
    public bool StaysBehind;
    public int Most = 500;

    public bool IsPlaying { get; private set; } = true;
    public int Count => alive.Count;

    public void Play() => IsPlaying = true;

    /// <summary>No new ones; those in the air live on.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>This many at once, whether it plays or not.</summary>
    public void Emit(int count)
    {
        for (var i = Math.Min(count, Most - alive.Count); i > 0; i--)
        {
            var (sin, cos) = MathF.SinCos((Direction + (GameRandom.Shared.NextSingle() - 0.5f) * Spread) * MathF.PI / 180);
            var (min, max) = Bounds;
            var (speed, life) = (new Vector2(cos, sin) * Between(StartSpeed), Math.Max(0.01f, Between(Life)));
            alive.Add(
                new Particle
                {
                    Place =
                        min
                        + (max - min) * new Vector2(GameRandom.Shared.NextSingle(), GameRandom.Shared.NextSingle())
                        + (Inward ? speed * life : default),
                    Speed = Inward ? -speed : speed,
                    Life = life,
                    Size = Between(StartSize),
                    Spin = Between(Spin),
                    Colour = Colour.Lerp(StartColour.one, StartColour.other, GameRandom.Shared.NextSingle()),
                }
            );
        }
    }

    static float Between((float least, float most) ends) => ends.least + (ends.most - ends.least) * GameRandom.Shared.NextSingle();

    protected internal override void OnEnable() => last = Node.StagePosition;

    protected internal override void OnDisable() => alive.Clear();

    protected internal override void Update()
    {
        var seconds = Time.Delta;
        if (StaysBehind)
            Follow();
        if (IsPlaying && Rate > 0)
        {
            due += Rate * seconds;
            Emit((int)due);
            due -= (int)due;
        }
        var particles = CollectionsMarshal.AsSpan(alive);
        var left = 0;
        foreach (ref var particle in particles)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            particle.Speed = (particle.Speed + Gravity * seconds) * MathF.Max(0, 1 - Drag * seconds);
            particle.Place += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
            particles[left++] = particle;
        }
        alive.RemoveRange(left, alive.Count - left);
    }

    void Follow()
    {
        var now = Node.StagePosition;
        if (now == last || !Matrix3x2.Invert(Node.StageMatrix, out var inverse))
            return;
        var moved = Vector2.TransformNormal(now - last, inverse);
        last = now;
        foreach (ref var particle in CollectionsMarshal.AsSpan(alive))
            particle.Place -= moved;
    }

    /// <summary>One particle as a sprite, and its place in the node's space. The sprite is the same one each time.</summary>
    internal Sprite Look(int index, out Matrix3x2 place)
    {
        var particle = alive[index];
        var age = particle.Age / particle.Life;
        (look.Atlas, look.Name, look.Additive) = (Atlas, Name, Additive);
        look.Size = new Vector2(particle.Size * (1 + (EndSize - 1) * age)) * new Vector2(Stretch, 1);
        var colour = particle.Colour * Colour.WithAlpha(1);
        var shown = Math.Min(FadeOut > 0 ? (1 - age) / FadeOut : 1, FadeIn > 0 ? age / FadeIn : 1);
        look.Colour = shown < 1 ? colour.WithAlpha(colour.A * shown) : colour;
        var angle = Stretch == 1 ? particle.Angle * MathF.PI / 180 : MathF.Atan2(particle.Speed.Y, particle.Speed.X);
        place = Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(particle.Place);
        return look;
    }
}
