namespace Game.Gear;

/// <summary>An animated dragon on the pedestal of a collection, with its stars and what it gives.</summary>
public sealed class DragonShowcase : Component
{
    public static readonly Theme Look = new("BATTLE_CAMPAIGN_C2", 0x2FA8C0)
    {
        Keeper = "vendor_dino",
        Ribbon = Style.Teal,
        Pattern = "flames",
    };

    UISpriteAnimation breath = null!;
    Sprite[] stars = [];

    public Showcase Showcase { get; private init; } = null!;
    public Sprite Figure { get; private init; } = null!;

    /// <param name="details">More parts below the stats.</param>
    internal static DragonShowcase Build(params ReadOnlySpan<Node?> details)
    {
        var stars = Stars(36);
        var s = new DragonShowcase
        {
            Showcase = Kit.Showcase([Kit.Across(0, [.. stars.Select(static star => star.Node)]), .. details]),
            Figure = Kit.Part("artifact_00").Sized(290, 290).Named("dragon").At(0, 128).Off(),
            stars = stars,
        };
        s.breath = s.Figure.Node.Add(new UISpriteAnimation { framesPerSecond = 7, UsesPictureSize = false });
        s.Showcase.Thing.Add(s.Figure);
        return s.Showcase.Node.Add(s);
    }

    /// <param name="next">What it would become: the gains stand beside the stats.</param>
    /// <param name="inNextLook">The figure previews the next star.</param>
    public void Show(ArtifactData dragon, ArtifactData? next = null, bool inNextLook = false)
    {
        var lines = dragon
            .Stats.Zip((next ?? dragon).Stats)
            .Where(static stat => stat.Second.Value > 0)
            .Select(static stat =>
                $"{MivvoHelper.GetEnumName(stat.First.Type)} +{stat.First.ValueFormatted}"
                + (stat.Second.Value > stat.First.Value ? $" > +{stat.Second.ValueFormatted}".In(Token.Good) : "")
            );
        Showcase.Show(dragon.FullName, string.Join('\n', lines));
        Figure.Node.Active = true;
        var look = inNextLook ? dragon.NextPrefix : dragon.Prefix;
        if (breath.namePrefix != look)
        {
            breath.namePrefix = look;
            breath.ResetToBeginningAndPlay();
        }
        ShowStars(stars, dragon, 36);
    }

    internal static Sprite[] Stars(float size) =>
        [.. Enumerable.Range(0, ArtifactRules.STARS_MAX).Select(_ => Kit.Icon(Kit.Atlas, "star", size).Off())];

    internal static void ShowStars(Sprite[] stars, ArtifactData dragon, float size)
    {
        var (count, icon) = dragon.IsMerged ? (dragon.MergeIndex, "plat_star_big") : (dragon.Stars, "star");
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].Node.Active = i < count;
            stars[i].Show(Kit.Atlas, icon, size);
        }
    }

    /// <summary>Makes room for something else.</summary>
    public void Hide()
    {
        Figure.Node.Active = false;
        foreach (var star in stars)
            star.Node.Active = false;
    }
}
