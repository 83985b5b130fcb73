namespace Game.Ascension;

/// <param name="IsFirst">The first line of a tier carries its letter.</param>
public sealed record TierLine(DisplayTiers Tier, HeroDataRaw[] Heroes, bool IsFirst);

/// <summary>A line of faces in the tier list, on a band in the colour of their tier.</summary>
public sealed class CatalogScreen_TierList_TierWidget : Component, IShows<TierLine>
{
    public const int Length = 6;

    /// <summary>From F to SS.</summary>
    static readonly Style[] styles =
    [
        Style.Steel,
        Style.Teal,
        Style.Leaf,
        Style.Blue,
        Style.Purple,
        Style.Pink,
        Style.Vermilion,
        Style.Amber,
    ];

    UI_AvatarWidget[] faces = [];
    Sprite band = null!;
    Label letter = null!;

    internal static CatalogScreen_TierList_TierWidget Build()
    {
        var line = new CatalogScreen_TierList_TierWidget
        {
            band = Kit.Plate("tint_card", Kit.PageWidth, 116).Named("tier line"),
            letter = Kit.Loud("", Token.Show, 96).At(-302, 2),
            faces = [.. Enumerable.Range(0, Length).Select(static i => Kit.Avatar().Scaled(0.86f).At(-200 + i * 99, 2))],
        };
        return line.band.Holding([line.letter.Node, .. line.faces.Select(static face => face.Node)]).Node.Add(line);
    }

    public void Show(TierLine line)
    {
        band.Colour = Token.Of(styles[line.Tier - DisplayTiers.F]);
        letter.Text = line.IsFirst ? line.Tier.ToString() : "";
        for (var i = 0; i < faces.Length; i++)
            if (faces[i].Node.Active = i < line.Heroes.Length)
                faces[i].RefreshMe(line.Heroes[i]._index);
    }
}
