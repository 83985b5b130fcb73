/*
 * Builds the node trees of the faction chooser and of its cells and ties them together. The
 * chooser keeps the panel it returns to, and each cell keeps the chooser that must hear of a
 * changed tick. The cells have no faction yet: Init gives them one when the chooser starts.
 */
namespace Game.Summon;

public sealed partial class UI_RecruitPopup_OrbSelect
{
    UI_RecruitPopup_Navi _navi = null!;
    Widget fader = null!;
    UI_RecruitPopup_FactionWidget[] factionWidgets = [];
    ButtonHelper confirmButton = null!;
    Label asterixNode = null!;

    internal static UI_RecruitPopup_OrbSelect Build(UI_RecruitPopup_Navi navi)
    {
        var s = new UI_RecruitPopup_OrbSelect { _navi = navi, fader = new Widget() };
        // Six cells, as many as there are single flags in FactionFlags. Their order matters, since
        // Start turns the position into the faction.
        s.factionWidgets = [.. Enumerable.Range(0, 6).Select(_ => UI_RecruitPopup_FactionWidget.Build(s))];
        var window = Kit.Dialog(
            Theme.Market with
            {
                Keeper = "vendor_rat_2",
                Ribbon = Style.Teal,
            },
            "summon_factions",
            Kit.Prose("summon_factions_info"),
            Kit.Cells(3, 172, 172, Token.S24, [.. s.factionWidgets.Select(static widget => widget.Node)]),
            s.asterixNode = Kit.Prose("feedback_illegal_factions", size: Token.Caption).Tinted(Token.NumberOnPaper),
            Kit.Footer(
                Kit.Button("btn_cancel", s.OnCancelClicked, Style.Secondary, height: Token.ButtonPrompt).Named("cancel"),
                s.confirmButton = Kit.Button("btn_confirm", s.OnConfirmClicked, height: Token.ButtonPrompt).Named("confirm")
            )
        );
        // A tap on the dimmed background cancels just like the button.
        return new Node("orb factions", Kit.Dim(tapped: s.OnCancelClicked), window).With(s.fader).Add(s);
    }
}

public sealed partial class UI_RecruitPopup_FactionWidget
{
    UI_RecruitPopup_OrbSelect orbPopup = null!;
    Sprite bg = null!,
        factionIcon = null!,
        checkmark = null!,
        nope = null!;

    internal static UI_RecruitPopup_FactionWidget Build(UI_RecruitPopup_OrbSelect popup)
    {
        var s = new UI_RecruitPopup_FactionWidget { orbPopup = popup };
        s.bg = Kit.Plate("card_on", 172, 172);
        s.factionIcon = Kit.Part("hero_class_red_badge").At(0, 8);
        // Tick and cross lie almost on the same spot, which works because Draw shows only one of
        // them.
        s.checkmark = Kit.Icon(Kit.Atlas, "check", 54).At(54, -52);
        s.nope = Kit.Icon(Kit.Atlas, "cross", 40).At(56, -54);
        return Kit.Bare(s.bg.Holding(s.factionIcon, s.checkmark, s.nope), 172, 172, s.OnWidgetClicked).Node.Add(s);
    }
}
