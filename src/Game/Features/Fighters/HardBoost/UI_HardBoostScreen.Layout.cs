/*
 * Builds the hard boost screen: a stage with the fighter between two tanks, a row of boost cards,
 * a row of perks and the rule text. Build first fills the arrays, one entry for each boost stat,
 * then the stage and the page, and hands them all to Kit.StageScreen. The slot number ties a
 * stat's widget, gain effect and perk together, and the click handlers lead back into the screen
 * or on to the shops.
 */
using Game.Heroes;
using Game.Store;

namespace Game.HardBoost;

public sealed partial class UI_HardBoostScreen
{
    /// <summary>
    /// Width of one boost card; its title gets 20 less, 150.
    /// </summary>
    internal const float Column = 170;

    internal static readonly Theme Look = new("BATTLE_TECHNO", 0x2FA87A)
    {
        Keeper = "vendor_rat",
        Pattern = "drops",
        Ribbon = Style.Teal,
        Air = Air.Bubbles,
    };

    /// <summary>
    /// These exist as soon as the screen object does, while the arrays and buttons below are filled
    /// only by Build.
    /// </summary>
    readonly LargeFighter fighter = Kit.LargeFighter(0.84f);
    readonly Label nameLabel = Kit.Tag("", 280),
        rule = Kit.Prose("", 690, Token.Caption);
    UI_HeroDetailsPopup_HardBoostWidget[] widgets = [];
    UI_NewStatsFx_Widget[] gains = [];
    UI_HardBoostScreen_Perk[] perks = [];
    ButtonHelper arrowLeft = null!,
        arrowRight = null!,
        rewardsButton = null!,
        rollButton = null!;

    [Layout("UI/HardBoostScreen")]
    static Node Build(UI_HardBoostScreen s)
    {
        // Made a list because several rows are built from it; each must have the same slots in the
        // same order.
        var slots = Enumerable.Range(0, HardBoostRules.BoostStats.Count).ToList();
        s.widgets = [.. slots.Select(static _ => UI_HeroDetailsPopup_HardBoostWidget.Build())];
        s.gains = [.. slots.Select(static _ => UI_NewStatsFx_Widget.Build())];
        // The lambda captures its own slot, so each perk reports its own index when clicked.
        s.perks = [.. slots.Select(slot => UI_HardBoostScreen_Perk.Build(slot, () => s.OnPerkClicked(slot)))];
        s.rewardsButton = Kit.Key("chest_gold", () => Screens.Open<UI_HardBoostScreen_TopRewards>(), "kit_rewards", size: 88);
        // The tanks, the arrows and the two side keys stand in mirrored pairs around the fighter,
        // at 232, 327 and 296 from the middle; move both of a pair together.
        var stage = Kit.Group(
            Kit.Part("glow").Sized(760, 760).Tinted(Token.Good.WithAlpha(0.5f)).At(0, 260),
            Kit.Icon(Kit.Atlas, "mutagen_tank", 300).Pivoted(0.5f, 0).At(-232, 20),
            Kit.Icon(Kit.Atlas, "mutagen_tank_super", 300).Pivoted(0.5f, 0).At(232, 20),
            s.fighter.At(0, 64),
            s.nameLabel.Node.Parent!.At(0, 44),
            (s.arrowLeft = Kit.Key("arrow_left", () => s.TurnHeroPage(false))).Named("previous").At(-327, 70),
            (s.arrowRight = Kit.Key("arrow_right", () => s.TurnHeroPage(true))).Named("next").At(327, 70),
            s.rewardsButton.Named("milestones").At(-296, 430),
            Kit.Key("mutagen_card_1", static () => LaunchCardSale(false), "hard_boost_cards", size: 88).Named("cards").At(296, 430)
        );
        // The two balances lead to different places: plain mutagens to their shop, super mutagens
        // to the card sale, which the cards key on the stage opens with false instead.
        var page = new Page(Look, "hard_boost_title")
        {
            Help = s.OpenHelp,
            Balances =
            [
                Kit.Balance(Currency.Mutagens, static () => Shops.Open(Currency.Mutagens)),
                Kit.Balance(Currency.SuperMutagens, static () => LaunchCardSale(true)),
            ],
            Actions = [s.rollButton = Kit.Button("dojo_spin_tab", s.OnRollClicked, height: Token.ButtonPrompt).Named("roll")],
        };
        return Kit.StageScreen(
            s,
            page,
            stage,
            710,
            Kit.Across(Token.S12, [.. slots.Select(s.BuildSlot)]),
            Kit.Section("hard_boost_perks"),
            Kit.Across(Token.S12, [.. s.perks.Select(static perk => perk.Node)]),
            s.rule
        );
    }

    /// <summary>
    /// Reads widgets and gains by index, so both arrays must be filled before the row is built.
    /// </summary>
    Node BuildSlot(int slot)
    {
        var widget = widgets[slot];
        // Here the widget only displays; the perks below take the clicks.
        widget.isClickable = false;
        // The title is handed to the widget but hangs on the card, so the widget's scale of 1.45
        // doesn't enlarge it.
        widget.titleLabel = Kit.Loud("", Token.Body, Column - 20);
        return Kit.ThemeCard(Column, 184)
            .Named("boost")
            .Holding(widget.titleLabel.At(0, 70), widget.Scaled(1.45f).At(0, -2), new Node("gain", gains[slot]).At(0, 120));
    }
}
