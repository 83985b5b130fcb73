/*
 * Builds the node tree of the battle statistics and updates what changes in it. Build makes one
 * page and one tab for each entry of titles and leaves references in the fields, which Setup and
 * the paging code of the class then fill. The two columns hang in no page at first: OnPageUpdate
 * puts them into the page that the pager has centred and then calls RefreshVisuals. ShowMVP is
 * called once from Setup, after the cards exist.
 */
namespace Game.Battle;

public sealed partial class UI_ResultsPopup_Stats
{
    Node myColumn = null!,
        enemyColumn = null!,
        columns = null!;
    Sprite portrait = null!;
    Label title = null!;
    Pager pager = null!;
    ButtonHelper[] tabs = [];
    ButtonHelper reportButton = null!;

    [Layout("UI/BattleStats")]
    static Node Build(UI_ResultsPopup_Stats s)
    {
        s.portrait = Kit.Picture("Portraits", "").Pivoted(0.5f, 0).At(0, 404).Off();
        s.myColumn = new Node("mine").At(-170, 0);
        s.enemyColumn = new Node("theirs").At(170, 0);
        // Left without a parent here, because one pair of columns serves all pages and moves along
        // with the shown one.
        s.columns = new Node("columns", s.myColumn, s.enemyColumn);
        s.pager = new Pager { Centred = s.OnPageUpdate };
        var pages = new Node("pages");
        // The pages stand 720 apart behind a window 706 wide, so a neighbour is cut off entirely
        // while a page is centred.
        for (var i = 0; i < titles.Length; i++)
            pages.Add(new Node("page").At(i * 720, 0).With(new Widget { Size = new Vector2(720, 660) }));
        var view = new Node("view", pages).With(new Panel { Size = new Vector2(706, 664), Clips = true }, s.pager);
        // The order must follow titles: the number given to TabClicked is the page to centre, and
        // RefreshVisuals colours the tab with the same number.
        s.tabs =
        [
            Key("nav_battle_icon", titles[0], () => s.TabClicked(0)).Named("damage"),
            Key("status_HealOverTime", titles[1], () => s.TabClicked(1)).Named("healing"),
            Key("status_Shield", titles[2], () => s.TabClicked(2)).Named("taken"),
        ];
        s.reportButton = Key("friends_letter_envelope_big", "bug_report_key", s.ReportBugClicked).Named("report");
        s.title = Kit.Ribbon("", 420);
        var panel = Kit.Night(734, 900)
            .Named("window")
            .At(0, -52)
            .Holding(
                s.title.Node.Parent!.At(0, 444),
                view.At(0, 44),
                Kit.Across(76, [.. s.tabs.Select(static tab => tab.Node), s.reportButton.Node]).At(0, -344),
                Kit.CloseKey().At(330, 418)
            );
        panel.Node.Add<Button>();
        s.fader = panel;
        return new Node("statistics", Kit.Dim(tapped: s.BackClicked), new Node("body", s.portrait, panel).At(0, -80));
    }

    /// <summary>The outer captions may be longer than those between them.</summary>
    static ButtonHelper Key(string icon, string text, Action tapped) => Kit.Key(icon, tapped, text, size: 88, textWidth: 200);

    /// <summary>Shows the best fighter's portrait above the table.</summary>
    void ShowMVP(BattleStatsProfile? mvp)
    {
        // Without a best fighter the portrait stays off, as Build has left it.
        if (mvp is null)
            return;
        portrait.Name = "portrait_full_" + HeroDB.GetRawData(mvp.HeroName)?._prefix;
        portrait.Node.Active = true;
        portrait.UsePictureSize();
        portrait.Fit(330, 250);
    }

    /// <summary>
    /// Reads Index, so OnPageUpdate has to set the new page before it calls this.
    /// </summary>
    void RefreshVisuals()
    {
        title.Text = LanguageManager.Get(titles[Index]);
        Core.PunchMeSoft(title.Node.Parent);
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].Style = i == Index ? Style.Amber : Style.Night;
        Core.PunchMeSoft(tabs[Index]);
    }
}
