/*
 * Gives the storybook's screens their themes, texts and icon names. What depends on the player,
 * such as tier, requirements, enemies and box odds, is read from MyFantasyData at each call and
 * not kept here. OfTier builds a theme from the table of lands, and the other themes are altered
 * copies of one. The methods marked Explains compose the longer text for the key they name.
 */
namespace Game.Fantasy;

/// <summary>The Storybook's themes, and the words and signs that several of its screens share.</summary>
static class FantasyLooks
{
    public const string Title = "fantasy_event_title",
        PerkIcon = "fantasy_perk_points_icon",
        ScoreIcon = "fantasy_medal_flag_icon";

    /// <summary>Each part has its own land.</summary>
    static readonly (uint Colour, Air Air)[] lands =
    [
        (0xC8489C, Air.Petals),
        (0x5A58D8, Air.Sparks),
        (0x2A9C94, Air.Bubbles),
        (0x3C84DC, Air.Snow),
        (0xB8683C, Air.Embers),
        (0x9446DA, Air.Sparks),
    ];

    static UserData.FantasyData Book => UserData.MyFantasyData;

    /// <summary>
    /// The tier counts from 0 and indexes the six lands directly, so anything outside 0 to 5
    /// throws. More tiers need more rows there.
    /// </summary>
    public static Theme OfTier(int tier) =>
        new($"BATTLE_FANTASY_{tier}", lands[tier].Colour)
        {
            Keeper = "fantasy_gator_vendor",
            Ribbon = Style.Purple,
            Pattern = "scrolls",
            Air = lands[tier].Air,
        };

    public static Theme Theme => OfTier(Book.Tier);
    /// <summary>
    /// Built on a fixed tier, so it stays the same whatever part the player has reached. What is
    /// not replaced comes from that tier: here the scene, the colour and the bubbles.
    /// </summary>
    public static Theme Market => OfTier(2) with { Keeper = "fantasy_shop_vendor", Ribbon = Style.Teal, Pattern = "coins" };
    public static Theme Perks => OfTier(3) with { Keeper = "fantasy_vendor_clunker", Pattern = "stars" };
    public static Theme Ranks => OfTier(5) with { Pattern = "banners" };

    public static string Chapter(int number) => $"{LanguageManager.Get("level_chapter")} {Kit.Amount(number)}";

    /// <summary>
    /// Tiers count from 0 but are shown from 1, so tier 0 reads as stage I. The last tier has a
    /// text of its own instead of a number.
    /// </summary>
    public static string Part(int tier) =>
        tier < FantasyRules.FANTASY_TIERS - 1
            ? LanguageManager.Get("arena_stage", Core.ToRoman(tier + 1))
            : LanguageManager.Get("last_stage");

    /// <summary>The picture of a part's land.</summary>
    public static Sprite Postcard(int tier, float width) =>
        Kit.Picture(Kit.Atlas, $"fantasy_battle_preview_{tier}").Fit(width, width).Named("postcard");

    public static string GetRequirementName(object kind) =>
        kind is ColorType faction ? MivvoHelper.GetFactionGroupName(faction) : LanguageManager.Get($"hero_class_{kind}".ToLowerInvariant());

    /// <summary>
    /// Purple must be tested first, because the next case would catch it as a ColorType too.
    /// Faction names are lowered, class names keep their case.
    /// </summary>
    public static string RequirementIcon(object kind) =>
        kind is ColorType.Purple ? "hero_class_purple_and_white"
        : kind is ColorType ? $"hero_class_{kind}".ToLowerInvariant()
        : $"hero_actual_class_{kind}";

    public static string Requirements =>
        string.Join(", ", Book.Rolls.TeamRequirements.Select(static rule => $"{GetRequirementName(rule.Kind)}: {rule.Minimum}"));

    [Explains("fantasy_requirements")]
    static string ExplainRequirements(string rest) => $"{LanguageManager.Get("fantasy_requirements_msg")}\n\n[i]{Requirements}";

    /// <summary>
    /// Odds are stored in tenths of a percent: 125 is shown as 12.5%. Dividing by a decimal keeps
    /// the fraction, and the invariant format keeps the point in every language.
    /// </summary>
    [Explains("fantasy_box_odds")] // not a text
    static string ExplainBox(string rest) =>
        $"{LanguageManager.Get("FantasyBox_info")}\n\n"
        + string.Join(
            '\n',
            Book.Rules.BoxOdds.Select(static prize =>
                $"{prize.Reward.Amount}x {MivvoHelper.GetEnumName(prize.Reward.Kind, prize.Reward.Amount > 1)}: "
                + FormattableString.Invariant($"{prize.Odds / 10m}%")
            )
        );

    /// <param name="rest">The enemy's place in the team.</param>
    [Explains("fantasy_hero_tooltip")]
    static string GetHeroTooltipDescription(string rest) =>
        Book.Enemies.ElementAtOrDefault(Core.TryParseInt(rest)) is { } figure
            ? $"{LanguageManager.Get("fantasy_hero_tooltip_info")}\n\n"
                + LanguageManager.Get("fantasy_base_hero", $"[b]{LanguageManager.Get(HeroDB.GetRawData(figure.Hero)!._itemID)}[/b]")
            : "";
}
