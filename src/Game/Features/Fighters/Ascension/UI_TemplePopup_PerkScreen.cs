/*
 * Lets the player page through the levels of one perk. Setup opens at the level reached, Turn
 * moves by one, and both go through Init, which redraws the whole dialog for the chosen level.
 * Levels count from 0 in code and from 1 in the texts.
 */
using Game.Heroes;

namespace Game.Ascension;

/// <summary>One temple perk, level by level: what it does and how many ascensions it takes.</summary>
public sealed class UI_TemplePopup_PerkScreen : PopupHelper
{
    UI_TemplePopup_Perk perk = null!;
    ButtonHelper left = null!,
        right = null!;
    Label title = null!,
        description = null!,
        state = null!;
    Bar bar = null!;

    /// <summary>The level that is shown, from 0.</summary>
    int selection;

    /// <summary>
    /// Set by whoever opens the screen. Build, Setup and Init all read it.
    /// </summary>
    public ColorType Faction { get; set; }
    public int Index { get; set; }

    [Layout("UI/TemplePerkScreen")]
    static Node Build(UI_TemplePopup_PerkScreen s) =>
        Kit.Dialog(
            s,
            AscensionKit.Temple,
            "temple_perk_title",
            Kit.Spotlight(
                276,
                Kit.Across(
                    Token.S48,
                    s.left = Kit.Key("arrow_left", () => s.Turn(-1)).Named("lower"),
                    s.perk = UI_TemplePopup_Perk.Build(),
                    s.right = Kit.Key("arrow_right", () => s.Turn(1)).Named("higher")
                )
            ),
            s.title = Kit.Heading("", Token.Title, Kit.DialogWidth),
            s.description = Kit.Prose(""),
            Kit.Down(
                    Token.S8,
                    s.state = Kit.Prose("", 520),
                    Kit.Across(Token.S12, Kit.Icon(Kit.Atlas, UI_TemplePopup.SignOf(s.Faction), 48), s.bar = Kit.Bar(440))
                )
                .On("well_paper", Kit.DialogWidth)
        );

    /// <summary>
    /// Reached levels count from 1 and selections from 0: level 3 opens selection 2, and an
    /// unreached perk opens selection 0.
    /// </summary>
    protected override void Setup() => Init(Math.Max(0, TempleData.GetPerkLevel(Index, Faction) - 1));

    void Turn(int step)
    {
        // The pattern tests the sum, so a step past either end is dropped without a sound.
        if (selection + step is < 0 or >= TempleRules.ASCENSION_LENG)
            return;
        SoundManager.Tick();
        Init(selection + step);
        Core.PunchMeSoft(perk);
    }

    void Init(int level)
    {
        selection = level;
        // Unlocks belong to the whole faction and do not change with the level, while the
        // requirement does.
        var (unlocks, requirement) = (
            TempleData.GetPerkUnlocks(Faction),
            TempleData.GetPerkRequirement(Index, level, StringX.IsPurpleOrWhite(Faction))
        );
        perk.Init(Index, Faction, level);
        title.Text = LanguageManager.Get($"asc_perk_title_{Index}", Core.ToRoman(level + 1));
        description.Text = UI_SkillWidget.GetDescription($"ascension_perk_{Index}", level + 1);
        state.Text =
            unlocks >= requirement ? LanguageManager.Get("temple_perk_reached") : LanguageManager.Get("temple_perk_needs", requirement);
        // The count is capped at the requirement, so 20 unlocks for a level that needs 12 read
        // 12/12.
        bar.Text!.Text = $"{Math.Min(unlocks, requirement)}/{requirement}";
        bar.Paint(unlocks >= requirement ? Style.Leaf : Style.Amber);
        bar.Run(Math.Min(1, (float)unlocks / requirement));
        // The arrows use the same limits as Turn.
        left.Usable(level > 0, Style.Night);
        right.Usable(level < TempleRules.ASCENSION_LENG - 1, Style.Night);
    }
}
