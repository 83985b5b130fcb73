/*
 * Shows the player's rank and reward for the week or the season, and lets the reward be claimed.
 * The chosen tab sets isFinale, which Refresh uses to fill every label and OnCollectClicked uses
 * to decide which reward to collect. The row of week cards is made once in Build and is not
 * touched by Refresh.
 */
namespace Game.Fantasy;

/// <summary>The player's rank in the week and in the season, with its reward. Before the season's last week, its page shows the weeks so far.</summary>
public sealed class UI_FantasySeasonFinale : PopupHelper
{
    Label place = null!,
        caption = null!,
        subtitle = null!,
        notQualified = null!;
    Node wreath = null!;
    Fact score = null!;
    RewardRow rewards = null!;
    ButtonHelper collectButton = null!;
    UI_TabHelper tabs = null!;
    /// <summary>
    /// True while the season's tab is chosen; set it before calling Refresh.
    /// </summary>
    bool isFinale;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Layout("UI/FantasySeasonFinale")]
    static Node Build(UI_FantasySeasonFinale s)
    {
        s.wreath = new Node("wreath", Kit.Part("wreath"), (s.place = Kit.Loud("", 110, 190).Golden()).Named("place").At(0, 8));
        return Kit.StageScreen(
            s,
            new Page(FantasyLooks.Ranks with { Air = Air.Confetti }, "fantasy_results")
            {
                Tabs = s.tabs = Kit.Tabs(s.OnTabClicked, "week_results", "final_results"),
            },
            new Node(
                "stage",
                Kit.Part("rays_gold").Sized(900, 900).Faded(0.7f).Spinning(10).At(0, 220),
                s.wreath.At(0, 220),
                (s.caption = Kit.Loud("", Token.Heading, 600)).At(0, 466)
            ),
            620,
            Kit.Across(
                Token.S12,
                s.score = Kit.Fact(FantasyLooks.ScoreIcon, "final_points", 300),
                Kit.Plate("well", 406, 84).Holding(s.subtitle = Kit.Paragraph("", 370, 68, Token.Caption).Light())
            ),
            Kit.Across(Token.S8, [.. Enumerable.Range(0, FantasyRules.MONTHLY_DURATION_WEEKS).Select(WeekCard)]),
            Kit.Down(Token.S12, s.rewards = Kit.Rewards(112, 600), s.notQualified = Kit.Prose("", 620))
                .On("well", Kit.PageWidth, Token.S24),
            s.collectButton = Kit.Button("kit_claim", s.OnCollectClicked, width: 380, height: Token.ButtonPrompt).Named("claim")
        );
    }

    static Node WeekCard(int index)
    {
        var record = Book.Record;
        var isPlayed = index < record.WeekPositions.Count;
        // A week without a stored result falls back to the current level. With two positions but
        // one result, the second card shows the level reached now.
        var cleared = index < record.WeekResults.Count ? record.WeekResults[index] : record.Level;
        return Kit.ThemeCard(173, 148)
            .Faded(isPlayed ? 1 : 0.5f)
            .Holding(
                Kit.Loud(LanguageManager.Get("week", index + 1), Token.Body, 150).At(0, 44),
                Kit.Loud(isPlayed ? RankText(record.WeekPositions[index]) : "?", Token.Title, 150).Golden(),
                Kit.Loud(isPlayed ? FantasyLooks.Chapter(cleared + 1) : "", Token.Caption, 150).At(0, -44)
            );
    }

    /// <summary>
    /// Positions count from 0 and a negative one means no rank: -1 gives "-", 0 gives "#1".
    /// </summary>
    static string RankText(int position) => position < 0 ? "-" : $"#{Kit.Amount(position + 1)}";

    protected override void Setup()
    {
        SoundManager.PlaySFX(SFX.SpecialPowerUp);
        // Goes through the tab handler to fill the labels, which Build leaves blank, and to play
        // the wreath's entrance.
        OnTabClicked(0);
    }

    void OnTabClicked(int pageIndex)
    {
        isFinale = pageIndex == 1;
        Refresh();
        // From takes the current scale as the tween's end, so a running tween must be completed
        // first; otherwise quick tab changes would leave the wreath too small.
        Tweens.Complete(wreath);
        wreath.ScaleTo(0.4f, 0.4f).From().Ease(Ease.OutBack).RealTime();
    }

    void Refresh()
    {
        var book = Book;
        // The season's rank is not settled before its last week, so a question mark hides the
        // position.
        var isPreFinal = isFinale && !book.Rules.IsFinalWeek;
        var (position, earned) = (book.Record.Position(book.Rules, isFinale), book.RankRewards(isFinale));
        place.Text = isPreFinal ? "?" : RankText(position);
        caption.Text = $"{LanguageManager.Get("kit_your_rank")} · {(isFinale ? LanguageManager.Get("final_results") : book.WeekText)}";
        subtitle.Text = LanguageManager.Get(isFinale ? "fantasy_final_rewards_subtitle" : "fantasy_weekly_rewards_subtitle");
        score.Caption.Text = LanguageManager.Get(isFinale ? "final_points" : "level_chapter");
        score.Show(Kit.Amount(isFinale ? book.MonthlyScore : book.Level + 1));
        rewards.Node.Active = earned.Length > 0;
        rewards.Show(earned, claimed: book.IsRankCollected(isFinale));
        // Three cases: a reward needs no message, an unfinished season says that it goes on, and
        // otherwise the text names the last rank that earns something. That last case needs at
        // least one bracket.
        notQualified.Text =
            earned.Length > 0 ? ""
            : isPreFinal ? LanguageManager.Get("fantasy_season_goes_on")
            : LanguageManager.Get("fantasy_not_qualified", book.Rules.Brackets(isFinale).Last().To);
        // The button follows the open tab alone, while the notes cover both, so a reward waiting
        // on the other tab is noticed.
        collectButton.Node.Active = book.IsRankReady(isFinale);
        tabs.Note(0, book.IsRankReady(isFinale: false) ? 1 : 0);
        tabs.Note(1, book.IsRankReady(isFinale: true) ? 1 : 0);
    }

    void OnCollectClicked()
    {
        Kit.Claim(() => Book.CollectRank(isFinale), rewards.Tiles);
        // Reads the claim back from Book, which updates the claimed marks, the button and the tab
        // notes together.
        Refresh();
    }
}
