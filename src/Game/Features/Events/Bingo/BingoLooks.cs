namespace Game.Bingo;

/// <summary>The theme and pictures of each of the four bingo holidays.</summary>
static class BingoLooks
{
    static string Feast => UserData.Events.BingoPosfix;

    public static string Point => "bingo_star_" + Feast;
    public static string Stamp => "bingo_stamp_" + Feast;

    public static Theme Theme
    {
        get
        {
            var (rgb, ribbon, pattern, air) = UserData.Events.CurrentBingo switch
            {
                BingoType.Valentines => (0xE8488Cu, Style.Pink, "hearts", Air.Petals),
                BingoType.NewYears => (0x7A52E0u, Style.Amber, "stars", Air.Confetti),
                BingoType.July4th => (0x2F72DCu, Style.Vermilion, "banners", Air.Sparks),
                _ => (0xE0682Cu, Style.Leaf, "leaves", Air.Leaves),
            };
            return new("BINGO_" + Feast.ToUpperInvariant(), rgb)
            {
                Keeper = "bingo_vender_" + Feast,
                Ribbon = ribbon,
                Pattern = pattern,
                Air = air,
            };
        }
    }
}
