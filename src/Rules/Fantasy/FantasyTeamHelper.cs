using static Rules.Enums;
using static Rules.Enums.HeroName;

namespace Rules;

/// <summary>A character of the Storybook, who fights like one of the cast.</summary>
/// <param name="Prefix">Begins the names of its pictures and ends the key of its name.</param>
/// <param name="VendorSpriteName">A villain's large picture.</param>
public sealed record FantasyFigure(HeroName Hero, string Prefix, string VendorSpriteName = "")
{
    public const int FirstAvatar = 1_000_000;

    public int Avatar => FirstAvatar + (int)Hero;
}

/// <summary>The Storybook's enemies: the week's villain, and two minions for each tier.</summary>
public static class FantasyTeamHelper
{
    static readonly FantasyFigure[] fantasyBosses =
    [
        new(Laguna, "mermaid", "fantasy_vendor_mermaid"),
        new(Lily, "tree_golem", "fantasy_vendor_tree_golem"),
        new(Mazu, "teapot", "fantasy_vendor_clunker"),
        new(Kotaro, "scarecrow", "fantasy_vendor_scarecrow"),
        new(Rex, "fantasy_shark", "fantasy_vendor_shark"),
        new(Toro, "turtle_monk", "fantasy_vendor_turtle"),
        new(Mogu, "tiger_assassin", "fantasy_vendor_tiger"),
        new(Duke, "beetle_knight", "fantasy_vendor_beetle"),
    ];

    static readonly FantasyFigure[] fantasyFrontMinions =
    [
        new(Snake, "rhino"),
        new(Teepo, "frogtank"),
        new(Face, "fishguy"),
        new(Glacio, "icemage"),
        new(Lucca, "fantasy_croc"),
        new(Masamune, "fantasy_demon"),
    ];

    static readonly FantasyFigure[] fantasyBackMinions =
    [
        new(King, "samurai_ninja"),
        new(Leene, "parrot"),
        new(Magus, "deer_lady"),
        new(Tseng, "cat_mage"),
        new(Safros, "sand_mage"),
        new(Zemus, "songbird"),
    ];

    public static readonly IReadOnlyList<FantasyFigure> FantasyAvatarHeroes =
    [
        .. fantasyFrontMinions,
        .. fantasyBackMinions,
        .. fantasyBosses,
    ];

    /// <summary>The villain, the front minion and the back minion. Every eight weeks show each villain once.</summary>
    public static FantasyFigure[] LoadFantasyEnemyTeam(FantasyRules rules, int tier)
    {
        var (block, place) = Math.DivRem(Math.Max(0, rules.Week - rules.LaunchWeek), fantasyBosses.Length);
        var random = new SeededRandom(block);
        var keys = Array.ConvertAll(fantasyBosses, _ => random.Next());
        var boss = fantasyBosses.Index().OrderBy(entry => keys[entry.Index]).ElementAt(place).Item;
        return [boss, fantasyFrontMinions[tier], fantasyBackMinions[tier]];
    }

    public static string? GetHeroPrefix(HeroName hero) => FantasyAvatarHeroes.FirstOrDefault(figure => figure.Hero == hero)?.Prefix;

    public static bool IsBoss(HeroName hero) => Array.Exists(fantasyBosses, boss => boss.Hero == hero);
}
