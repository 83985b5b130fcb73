namespace Game.Battleship;

/// <summary>A ship that is found: it surfaces and burns until it is tapped, and then goes down.</summary>
public sealed class ShipView : Component
{
    const float SunkScale = 0.86f;
    static readonly Colour Underwater = Colour.Hex(0x8CC4FF, 0.6f);

    Sprite hull = null!;
    Particles smoke = null!,
        bubbles = null!;
    Node prize = null!;

    internal static string PictureOf(int length) => $"bs_ship{length}";

    internal static ShipView Build(int length)
    {
        var ship = new ShipView
        {
            hull = Kit.Part(PictureOf(length)),
            smoke = new(Kit.Atlas, "soft")
            {
                Rate = 7,
                Life = (0.9f, 1.5f),
                StartSize = (40, 60),
                EndSize = 2,
                StartSpeed = (40, 80),
                Spread = 50,
                StartColour = (Colour.Hex(0xFF9A40, 0.7f), Colour.Hex(0x3C3A5C, 0.7f)),
            },
            bubbles = new(Kit.Atlas, "white_ring")
            {
                Life = (0.6f, 1.2f),
                StartSize = (10, 28),
                StartSpeed = (40, 70 * length),
                Drag = 0.9f,
                Gravity = new(0, 60),
            },
            prize = Kit.Group(Kit.Part("glow_gold").Sized(130, 130), Kit.Icon(Kit.Atlas, "rocket_icon", 60)).With(new Bob(6, 0.9f)),
        };
        return new Node("ship", ship.hull, new Node("smoke").With(ship.smoke), new Node("bubbles").With(ship.bubbles), ship.prize)
            .Off()
            .Add(ship);
    }

    /// <param name="places">Of its tiles; none while it is hidden.</param>
    public void Show(IReadOnlyList<Vector2> places, bool isCollected, bool animate)
    {
        var wasShown = Node.Active;
        if (!(Node.Active = places.Count > 0) || wasShown && animate)
            return;
        Tweens.Kill(hull);
        Tweens.Kill(hull.Node);
        Node.Position = places.Aggregate(static (sum, place) => sum + place) / places.Count;
        hull.Node.Rotation = places[0].X == places[1].X ? 90 : 0;
        (hull.Colour, hull.Node.Scale) = isCollected ? (Underwater, new Vector2(SunkScale)) : (Colour.White, Vector2.One);
        smoke.Node.Active = prize.Active = !isCollected;
        if (animate)
            hull.Node.ScaleTo(0.5f, 0.4f).From().Ease(Ease.OutBack);
    }

    public void Sink()
    {
        smoke.Node.Active = prize.Active = false;
        bubbles.Emit(26);
        SoundManager.PlaySFX(SFX.SplashSmall);
        Tweens.Complete(hull.Node);
        hull.ColourTo(Underwater, 0.9f);
        hull.Node.ScaleTo(SunkScale, 0.9f).Ease(Ease.InOutSine);
        hull.Node.PunchRotate(7, 0.9f, 4);
    }
}
