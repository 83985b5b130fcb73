/*
 * Fills and drives the comparison of both teams. Setup sorts the fighters, finds the best one and
 * the highest value of each page, and builds the cards once. After that only the page changes: a
 * tab merely asks the pager to move, and the pager's answer in OnPageUpdate sets the index, moves
 * the columns and animates the cards. BugReportSubmitted is static and so outlives the popup; it
 * decides whether the report button is seen.
 */
namespace Game.Battle;

/// <summary>Compares everybody who fought: damage, healing, damage taken. The best one has a star.</summary>
public sealed partial class UI_ResultsPopup_Stats : PopupHelper
{
    /// <summary>
    /// The position in this array is the page number everywhere: for the tabs, the pages and
    /// UI_HeroResultWidget.ValueOf.
    /// </summary>
    static readonly string[] titles = ["damage_dealt", "healing", "damage_taken"];

    UI_HeroResultWidget[] cards = [];

    /// <summary>The page that is shown; none before the first.</summary>
    int? index;

    /// <summary>
    /// Gives 0 before the first page, while the field stays null so that OnPageUpdate does not take
    /// page 0 for a repetition.
    /// </summary>
    public int Index => index ?? 0;

    /// <summary>A report goes once for each battle.</summary>
    public static bool BugReportSubmitted { get; set; }

    protected override void Setup()
    {
        // A defending player's fighters are in the team of the enemies, so the flag swaps the
        // sides and the player's own stay in the left column.
        var mine = InOrder(BattleManager.Fight.IsDefending);
        var theirs = InOrder(!BattleManager.Fight.IsDefending);
        // Damage alone decides, over both teams. On a tie the first one wins, thus a fighter of
        // the player's side. It is null if only bosses and minions are left.
        var mvp = mine.Concat(theirs)
            .Where(static hero => HeroData.Exists(hero.heroData) && !hero.heroData.IsBossOrMinion)
            .Where(static hero => hero.BattleStats.HeroName is not (HeroName.BossSolo or HeroName.BossGuild)) // a fighter in a boss's shape
            .MaxBy(static hero => hero.BattleStats.StatDamage)
            ?.BattleStats;
        // One maximum for each page over both teams. DefaultIfEmpty yields 0 if nobody fought,
        // where Max alone would throw.
        long[] most =
        [
            .. Enumerable
                .Range(0, titles.Length)
                .Select(page =>
                    mine.Concat(theirs).Select(hero => UI_HeroResultWidget.ValueOf(hero.BattleStats, page)).DefaultIfEmpty().Max()
                ),
        ];
        cards = [.. Column(mine, myColumn), .. Column(theirs, enemyColumn)];
        ShowMVP(mvp);
        reportButton.Node.Active = !BugReportSubmitted;

        IEnumerable<UI_HeroResultWidget> Column(List<Hero> heroes, Node column)
        {
            // Each column gets six cards, from 268 down to 268 - 5 * 107 = -267. A team of four
            // leaves the last two cards with a null hero.
            for (var i = 0; i < 6; i++)
            {
                var card = UI_HeroResultWidget
                    .Build(this, i < heroes.Count ? heroes[i] : null, mvp, most, column == enemyColumn)
                    .At(0, 268 - i * 107);
                column.Add(card.Node);
                yield return card;
            }
        }
    }

    static List<Hero> InOrder(bool enemies) =>
        [.. BattleManager.GetHeroesInTeam(enemies).OrderBy(static hero => hero.BattleStats.BattleIndex)];

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.GlowMe(portrait, 0.5f, 3);
        Core.PunchMeSoft(portrait);
    }

    void TabClicked(int tab)
    {
        if (tab == index)
            return;
        SoundManager.ButtonDown();
        pager.Centre(tab);
    }

    /// <summary>The pager has chosen a page, by a swipe or by a tab. Both columns move there.</summary>
    void OnPageUpdate(Node page)
    {
        // The pager may name the shown page again; without this the cards would repeat their
        // entrance.
        if (page.Index == index)
            return;
        index = page.Index;
        columns.SetParent(page);
        RefreshVisuals();
        foreach (var card in cards)
            card.AnimateEntrance();
    }

    // ---------- reports ----------

    void ReportBugClicked()
    {
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = "vendor_settings_turtle",
                Title = LanguageManager.Get("bug_report_title"),
                Message = LanguageManager.Get("bug_report_prompt"),
                YesCallBack = () => Screens.Open<UI_BattleBugReportScreen>(closed: ReturnToStats),
                NoCallBack = () => { },
            }
        );
    }

    void ReturnToStats()
    {
        // The popup may be gone by the time the report screen closes, and its nodes must not be
        // touched then.
        if (Destroyed)
            return;
        reportButton.Node.Active = !BugReportSubmitted;
        PlayIntro();
    }

    [Reset]
    static void ForgetReport() => BugReportSubmitted = false;
}
