/*
 * Assembles the card's node tree. Build makes the component first, fills its sprite fields, hangs
 * the sprites under one node that carries the fader, and attaches the component last. The pieces
 * are made once; the other half of the class then only renames, moves, fades or toggles them, so
 * its methods need a component that came from Build.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactWidget
{
    Widget fader = null!;
    Sprite ground = null!,
        halo = null!,
        gem = null!,
        picture = null!,
        slot = null!,
        inUseMarker = null!,
        equippedMarker = null!,
        notPossibleMarker = null!,
        readyMarker = null!,
        chosenMarker = null!;
    UISpriteAnimation breath = null!;
    Sprite[] stars = [];
    /// <summary>
    /// Kept because ShowStars sizes and spaces the row by it: a card of 150 has stars of 24 with
    /// 21.12 between their centres.
    /// </summary>
    float starSize;

    internal static UI_ArtifactWidget Build(float size = 150)
    {
        var s = new UI_ArtifactWidget
        {
            fader = new Widget { Size = new(size) },
            starSize = size * 0.16f,
        };
        s.ground = Kit.Plate("reward_common", size, size).Named("ground");
        // A pale halo keeps a purple dragon apart from a purple ground.
        s.halo = Kit.Part("soft").Sized(size * 1.15f, size * 1.15f).Tinted(Token.TextLight.WithAlpha(0.75f));
        s.picture = Kit.Part("artifact_00").Sized(size * 0.94f, size * 0.94f).Named("dragon").At(0, 6);
        // Sits on the picture's own node and has no frames yet; Init gives it the dragon's prefix
        // and restarts it.
        s.picture.Node.Add(s.breath = new UISpriteAnimation { framesPerSecond = 7, UsesPictureSize = false });
        s.gem = Kit.Part("dragon_gem_0").Fit(34, 34).Named("gem").At(-size / 2 + 22, size / 2 - 22);
        s.slot = Kit.Icon(Kit.Atlas, "plus", 44).Named("slot").Off();
        // One sprite for each possible star, made up front. Only the height is fixed here, -57 on
        // a card of 150; ShowStars sets the sideways place, which depends on how many are lit.
        s.stars =
        [
            .. Enumerable
                .Range(0, ArtifactRules.STARS_MAX)
                .Select(_ => Kit.Icon(Kit.Atlas, "star_small", s.starSize).At(0, -size / 2 + s.starSize * 0.75f).Off()),
        ];
        s.inUseMarker = Kit.Icon(Kit.Atlas, "padlock", 48).Named("in use").Off();
        s.equippedMarker = Kit.Icon(Kit.Atlas, "check", 72).Named("equipped").Off();
        s.notPossibleMarker = Kit.Icon(Kit.Atlas, "cross", 56).Named("not possible").Off();
        s.readyMarker = Kit.Icon(Kit.Atlas, "notification_upgrade", 40).Named("ready").At(size / 2 - 16, size / 2 - 16).Off();
        s.chosenMarker = Kit.Plate("glow_frame", size + 12, size + 12).Tinted(Token.Gold).Named("chosen").Off();
        s.chosenMarker.Holding(Kit.Icon(Kit.Atlas, "check", 52).At(size / 2 - 22, -size / 2 + 24));
        var node = new Node(
            "dragon card",
            s.ground,
            s.halo,
            s.picture,
            s.gem,
            s.slot,
            s.inUseMarker,
            s.equippedMarker,
            s.notPossibleMarker,
            s.readyMarker,
            s.chosenMarker
        ).With(s.fader);
        foreach (var star in s.stars)
            node.Add(star);
        node.Add(new Button(s.OnClicked));
        return node.Add(s);
    }
}
