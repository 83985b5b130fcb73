namespace Game;

public static partial class Kit
{
    /// <summary>One fighter, large and alive. It stands on the node's place.</summary>
    public static LargeFighter LargeFighter(float scale = 1)
    {
        var figure = new Node("figure").Add(new Sprite { Atlas = "FiguresLarge", Pivot = new(0.5f, 0) });
        var fighter = new LargeFighter
        {
            Figure = figure,
            Animation = figure.Node.Add(new UISpriteAnimation()),
            Scale = scale,
        };
        return new Node("fighter", Part("shadow_floor").Sized(300, 56).At(0, 4), figure).Add(fighter);
    }
}

public sealed class LargeFighter : Component
{
    const float IdleFps = 8,
        AttackFps = 12;

    /// <summary>The size of the large pictures in units of those for battles.</summary>
    const float BattleScale = 7.5f;

    /// <summary>How far the fighter may reach to each side before it is shown smaller, and the smallest share of its size.</summary>
    const float Room = 300,
        Smallest = 0.84f;

    /// <summary>Its size where nothing is in its way.</summary>
    public float Scale { get; init; } = 1;

    public required Sprite Figure { get; init; }
    public required UISpriteAnimation Animation { get; init; }
    string prefix = "";

    public void Show(HeroData hero) => Show(hero.Prefix);

    /// <param name="figure">What the names of a fighter's pictures begin with.</param>
    public void Show(string figure)
    {
        if (prefix == figure)
            return;
        prefix = figure;
        Idle();
        if (Pictures.Find(Figure.Atlas, Figure.Name) is not { } picture)
            return;
        var left = picture.Size.X / 2 - picture.Offset.X;
        var reach = Math.Max(left, picture.Drawn.X - left) * Scale;
        Node.Scale = new(Scale * Math.Clamp(Room / reach, Smallest, 1));
    }

    void Idle() => Play("_idle_", IdleFps, true);

    /// <summary>Plays the attack animation once.</summary>
    public void Attack() => Attack(AttackFps);

    public void Attack(float fps)
    {
        Play("_attack_", fps, false);
        Animation.Ended = Idle;
    }

    /// <summary>Plays the skill's animation once. It has only the smaller pictures of a battle, but is over in a moment.</summary>
    public void Skill(float fps)
    {
        Play("_skill_", fps, false, AtlasManager.Battle, BattleScale);
        Animation.Ended = Idle;
    }

    void Play(string move, float fps, bool loop, string atlas = AtlasManager.Large, float scale = 1)
    {
        (Figure.Atlas, Figure.Node.Scale) = (atlas, new(scale));
        (Animation.framesPerSecond, Animation.loop, Animation.Ended) = (fps, loop, null);
        Animation.namePrefix = prefix + move;
        Animation.ResetToBeginningAndPlay();
    }
}
