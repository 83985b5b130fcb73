namespace Game.Slots;

/// <summary>A faction's symbol with its stars below it.</summary>
public sealed class UI_SlotsScreen_Widget : Component
{
    Sprite symbol = null!;
    Sprite[] stars = [];

    public static UI_SlotsScreen_Widget Build(float size)
    {
        var star = Math.Max(24, size * 0.24f);
        var tile = new UI_SlotsScreen_Widget
        {
            symbol = Kit.Icon(Kit.Atlas, PictureOf(0), size),
            stars =
            [
                .. Enumerable
                    .Range(0, SlotsRules.MaxStars)
                    .Select(i => Kit.Icon(Kit.Atlas, "star", star).At((i - 1) * star * 0.9f, -size * 0.42f - 8)),
            ],
        };
        return new Node("faction", tile.symbol, Kit.Group([.. tile.stars.Select(static one => one.Node)])).Add(tile);
    }

    static string PictureOf(int faction) => $"slots_faction_{(ColorType)faction}";

    public void Show(int faction, int level, bool isBlurred = false)
    {
        symbol.Name = PictureOf(faction) + (isBlurred ? "_blurry" : "");
        stars[0].Node.Parent!.Active = !isBlurred;
        foreach (var (i, star) in stars.Index())
            star.Name = i < level ? "star" : "star_off";
    }

    public void FadeIn(int faction, int level)
    {
        Show(faction, level);
        symbol.Alpha = 0;
        symbol.AlphaTo(1, 0.5f);
    }
}
