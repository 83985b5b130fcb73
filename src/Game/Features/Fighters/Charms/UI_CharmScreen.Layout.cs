/*
 * Builds the charm screen: the fighter beside a charm on a cord, then the level with its arrows,
 * the stats, the perks and the pendant cost. It creates and places widgets but leaves most of
 * their content empty. ShowLevel in the other half of the class fills them, and finds them through
 * the fields and arrays assigned here, whose order must match the data that it pairs them with.
 */
using Game.Gear;
using Game.Heroes;

namespace Game.Charms;

public sealed partial class UI_CharmScreen
{
    /// <summary>
    /// The stat wells, the perk cards and the effect for new stats take their width from this, so
    /// that they line up.
    /// </summary>
    const float Column = 170;

    readonly LargeFighter fighter = Kit.LargeFighter(0.78f);
    readonly UI_CharmWidget charmWidget = UI_CharmWidget.Build(isSlot: false);
    readonly UI_NewStatsFx newStatsFx = UI_NewStatsFx.Build(Column + Token.S12);
    /// <summary>
    /// Kept in a field because a level-up pushes it to make the charm swing.
    /// </summary>
    readonly Sway swing = new(2.5f, 3.4f);
    readonly Sprite crown = Kit.Icon(Kit.Atlas, "crown", 110);
    readonly Label levelLabel = Kit.Loud("", Token.Title, 260).Named("level"),
        costTitle = Kit.Loud("", Token.Body, 660);
    (Label Value, Sprite Arrow)[] statWidgets = [];
    ButtonHelper[] perkWidgets = [];
    UI_PendantWidget[] pendantWidgets = [];
    ButtonHelper arrowLeft = null!,
        arrowRight = null!,
        upgradeButton = null!,
        clearButton = null!;

    [Layout("UI/CharmScreen")]
    static Node Build(UI_CharmScreen s)
    {
        var stats = UI_HeroDetailsPopup.MainStats;
        // One widget for each main stat, in the same order. Both Build and ShowLevel pair them by
        // position, so neither list may be reordered alone.
        s.statWidgets = [.. stats.Select(static _ => (Kit.Loud("", Token.Heading, 110), Kit.Icon(Kit.Atlas, "notification_upgrade", 28)))];
        // The index is a perk's identity throughout: it selects the owner, steps, icon and tier,
        // with 0 to 2 for the class and 3 for the fighter.
        s.perkWidgets = [.. Enumerable.Range(0, 4).Select(s.BuildPerk)];
        // ShowLevel hides the pendants that a cost does not use.
        s.pendantWidgets = [.. Enumerable.Range(0, 4).Select(static _ => UI_PendantWidget.Build(124))];
        // String and charm hang below the cord node as its children, so the sway on that node
        // moves them together.
        var stage = Kit.Group(
            Kit.Part("rays_gold").Sized(720, 720).Faded(0.55f).Spinning(8).At(170, 250),
            s.fighter.At(-170, 36),
            new Node("cord", Kit.Part("white").Sized(6, 220).Tinted(Token.Gold).At(0, -110), s.charmWidget.At(0, -370))
                .With(s.swing)
                .At(170, 640)
        );
        // The title reads the hero's name here, so Hero must be set before the layout is built.
        // Both action buttons are always built, and ShowLevel shows at most one of them.
        var page = new Page(UI_CharmsPopup.Look, LanguageManager.Get("charm_screen_title", s.Hero.DisplayName))
        {
            Actions =
            [
                s.clearButton = Kit.Button("charm_back_to_level", s.OnClearClicked, Style.Secondary, height: Token.ButtonPrompt)
                    .Named("clear"),
                s.upgradeButton = Kit.Button("btn_levelup", s.OnUpgradeClicked, height: Token.ButtonPrompt).Named("level up"),
            ],
        };
        return Kit.StageScreen(
            s,
            page,
            stage.Holding(s.newStatsFx.At(0, 60)),
            620,
            Kit.Across(
                Token.S16,
                s.arrowLeft = Kit.Key("arrow_left", () => s.OnArrowClicked(-1)).Named("previous"),
                s.levelLabel,
                s.arrowRight = Kit.Key("arrow_right", () => s.OnArrowClicked(1)).Named("next")
            ),
            Kit.Across(Token.S12, [.. stats.Zip(s.statWidgets, BuildStat)]),
            Kit.Across(Token.S12, [.. s.perkWidgets.Select(static perk => perk.Node)]),
            Kit.Well(Kit.PageWidth, 196)
                .Named("cost")
                .Holding(
                    s.costTitle.At(0, 70),
                    Kit.Across(Token.S24, [s.crown, .. s.pendantWidgets.Select(static pendant => pendant.Node)]).At(0, -20)
                )
        );
    }

    /// <summary>
    /// The value and arrow already exist in statWidgets. This only places them under a caption, so
    /// that ShowLevel can still reach them.
    /// </summary>
    static Node BuildStat(BattleStatType stat, (Label Value, Sprite Arrow) widget) =>
        Kit.Well(Column, 88)
            .Named("stat")
            .Holding(
                Kit.Loud(MivvoHelper.GetEnumName(stat, true), Token.Caption, Column - 20).Soft().At(0, 22),
                widget.Value.At(0, -14),
                widget.Arrow.At(66, -14)
            );

    ButtonHelper BuildPerk(int index)
    {
        // The node's name counts from 1, while the click passes the index from 0.
        var perk = Kit.Bare(Kit.ThemeCard(Column, 140), Column, 140, () => OnPerkClicked(index)).Named($"perk {index + 1}");
        (perk.Icon, perk.Text) = (Kit.Part("white").At(0, 18), Kit.Loud("", Token.Body, Column - 20).At(0, -42));
        // RefreshPerk looks the padlock up by this name.
        perk.Face.Holding(perk.Icon, Kit.Icon(Kit.Atlas, "padlock_gold", 36).Named("padlock").At(38, -4), perk.Text);
        return perk;
    }
}
