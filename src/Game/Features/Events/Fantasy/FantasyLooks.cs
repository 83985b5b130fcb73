/*
 * Gathers the looks and wording that the Fantasy screens share. OfTier builds a theme from the
 * lands table, and the market, perk and rank themes are variations of fixed tiers. The remaining
 * methods compose names, icons and help texts from the current record in UserData.MyFantasyData;
 * those marked Explains are bound to a text key by that attribute.
 */
namespace Game.Fantasy;

/// <summary>The Storybook's themes, and the words and signs that several of its screens share.</summary>
static class FantasyLooks
{
    /// <summary>
    /// Title is a language key that callers still have to translate; the other two name pictures in
    /// the atlas.
    /// </summary>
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
    /// The tier indexes the lands table directly, so it must lie between 0 and 5. A further tier
    /// needs its own row there.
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
    /// Borrows the color and air of tier 2 and replaces the rest, so a change to that row also
    /// changes the market.
    /// </summary>
    public static Theme Market => OfTier(2) with { Keeper = "fantasy_shop_vendor", Ribbon = Style.Teal, Pattern = "coins" };
    public static Theme Perks => OfTier(3) with { Keeper = "fantasy_vendor_clunker", Pattern = "stars" };
    public static Theme Ranks => OfTier(5) with { Pattern = "banners" };

    public static string Chapter(int number) => LanguageManager.Get("level_chapter2", number);

    /// <summary>
    /// Tiers count from 0 and numerals from 1, so tier 0 reads I. The last tier has a name of its
    /// own instead of a number.
    /// </summary>
    public static string Part(int tier) =>
        tier < FantasyRules.FANTASY_TIERS - 1
            ? LanguageManager.Get("arena_stage", Core.ToRoman(tier + 1))
            : LanguageManager.Get("last_stage");

    /// <summary>A view of a part's land, where the week's villain and the minions wait.</summary>
    public static Node Postcard(int tier, float width)
    {
        const float height = 320;
        var land = Kit.Picture(Kit.Atlas, $"fantasy_battle_preview_{tier}");
        // The larger of the two ratios makes the picture cover the whole view: at width 480, a
        // land of 640 by 320 gets max(0.75, 1) = 1 and loses its sides to the clipping panel.
        land.Size *= Math.Max(width / land.Width, height / land.Height);
        var view = new Node("view", land.Node).With(new Panel { Size = new(width - 16, height - 16), Clips = true });
        // Takes the first three enemies by index, so the list must hold at least three. The first
        // stands larger in the middle.
        foreach (
            var (enemy, x, y, size) in ((int, float, float, float)[])[(0, 0, -126, 0.5f), (1, -176, -140, 0.34f), (2, 176, -140, 0.34f)]
        )
        {
            var fighter = Kit.LargeFighter(size);
            fighter.Show(Book.Enemies[enemy].Prefix);
            // Mirrors the fighter on the right, so that the two at the sides face opposite ways.
            view.Add(new Node("enemy", fighter) { Scale = new(x > 0 ? -1 : 1, 1) }.At(x, y));
        }
        return new Node("postcard", view, Kit.Plate("picture_frame_gold", width, height)).With(new Widget { Size = new(width, height) });
    }

    /// <summary>
    /// A requirement is either a ColorType, which means a faction, or a class whose name becomes
    /// part of a language key.
    /// </summary>
    public static string GetRequirementName(object kind) =>
        kind is ColorType faction ? MivvoHelper.GetFactionGroupName(faction) : LanguageManager.Get($"hero_class_{kind}".ToLowerInvariant());

    /// <summary>
    /// The purple case has to come before the general color case, which would otherwise take it.
    /// Its icon shows white as well.
    /// </summary>
    public static string RequirementIcon(object kind) =>
        kind is ColorType.Purple ? "hero_class_purple_and_white"
        : kind is ColorType ? $"hero_class_{kind}".ToLowerInvariant()
        : $"hero_actual_class_{kind}";

    public static string Requirements =>
        string.Join(
            LanguageManager.Comma,
            Book.Rolls.TeamRequirements.Select(static rule => LanguageManager.Get("kit_fact", GetRequirementName(rule.Kind), rule.Minimum))
        );

    [Explains("fantasy_requirements")]
    static string ExplainRequirements(string rest) => $"{LanguageManager.Get("fantasy_requirements_msg")}\n\n[i]{Requirements}";

    /// <summary>
    /// Odds are thousandths: 125 is passed on as 0.125. An amount above 1 asks for the plural name.
    /// </summary>
    [Explains("fantasy_box_odds")] // not a text
    static string ExplainBox(string rest) =>
        $"{LanguageManager.Get("FantasyBox_info")}\n\n"
        + string.Join(
            '\n',
            Book.Rules.BoxOdds.Select(static prize =>
                LanguageManager.Get(
                    "kit_fact",
                    $"{prize.Reward.Amount}x {MivvoHelper.GetEnumName(prize.Reward.Kind, prize.Reward.Amount > 1)}",
                    Core.ShowPercentage(prize.Odds / 1000f, 1)
                )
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
