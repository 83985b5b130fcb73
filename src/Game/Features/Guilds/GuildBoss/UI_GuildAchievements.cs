/*
 * Lists the guild achievements of the selected page as task rows with progress and a claim action.
 * Setup picks the first tab, and every tab change or claim goes through Refresh, which rebuilds
 * the rows and the counts on the tabs. Without the smash page there are no tabs, and index 0, the
 * boss page, is used.
 */
using Game.Guild;

namespace Game.GuildBoss;

/// <summary>The endless goals of both guild events, a page for each.</summary>
public sealed class UI_GuildAchievements : PopupHelper
{
    static readonly IReadOnlyList<GuildAchievement>[] pages = [GuildAchievement.BossPage, GuildAchievement.SmashPage];

    UI_TabHelper? tabs;
    Listing<TaskRow> rows = null!;

    [Layout("UI/GuildAchievements")]
    static Node Build(UI_GuildAchievements s) =>
        Kit.TaskScreen(
            s,
            new Page(GuildHall.Theme with { Keeper = "guild_vendor", Pattern = "cups" }, "boss_achievements_title")
            {
                Says = "boss_achievements_says",
                Tabs = s.tabs = BossPrizes.HasSmashPage ? Kit.Tabs(s.TabClicked, "guild_boss_event", "boss_achievements_smash") : null,
            },
            s.rows = Kit.ListOf(Kit.TaskRow())
        );

    protected override void Setup()
    {
        // The first page with something to claim wins. FindIndex gives -1 if there is none, and
        // then the week's event decides.
        var ready = Array.FindIndex(pages, static page => page.Any(BossPrizes.IsReady));
        tabs?.Show(
            ready >= 0 ? ready
            : UserData.IsMechWeek ? 0
            : 1
        );
        Refresh();
    }

    void TabClicked(int _)
    {
        rows.Rewind();
        Refresh();
    }

    void Refresh()
    {
        // Nearest to completion first. Progress is capped at 1, so 150 of 100 ranks equal to 100
        // of 100, and ties keep their page order. The cast keeps fractions such as 50 of 200 =
        // 0.25.
        rows.Show([
            .. pages[tabs?.IndexSelected ?? 0].Select(TaskOf).OrderByDescending(static task => Math.Min(1, (double)task.Have / task.Need)),
        ]);
        foreach (var (i, page) in pages.Index())
            tabs?.Note(i, page.Count(BossPrizes.IsReady));
    }

    TaskInfo TaskOf(GuildAchievement achievement)
    {
        var stage = BossPrizes.StageOf(achievement);
        var target = achievement.TargetOf(TuningDB.Table, stage);
        return new(
            LanguageManager.Get(achievement.Text, Kit.Amount(target)),
            Statistics.Scores[achievement.Counter],
            target,
            achievement.RewardOf(TuningDB.Table, stage)
        )
        {
            Icon = achievement.Icon,
            Claim = () =>
            {
                // Collecting can move the achievement to another stage, so the rows are rebuilt
                // before the result is returned.
                var isPaid = BossPrizes.CollectStage(achievement);
                Refresh();
                return isPaid;
            },
        };
    }
}
