/*
 * Lists the reward brackets for the week or the season, with a tab for each, beneath an avatar
 * that keeps changing. Setup fills the weekly list and starts the avatar routine; a tab click
 * rewinds the list, refills it through RefreshPage and swaps the subtitle.
 */
namespace Game.Fantasy;

/// <summary>What each rank earns in a week and in a season.</summary>
public sealed class UI_FantasyRewards : PopupHelper
{
    Listing<RankPrizeRow> list = null!;
    UI_AvatarWidget avatar = null!;

    [Layout("UI/FantasyRewards")]
    static Node Build(UI_FantasyRewards s) =>
        Kit.TaskScreen(
            s,
            new Page(FantasyLooks.Ranks, "kit_rewards")
            {
                Says = "fantasy_weekly_rewards_subtitle",
                Tabs = Kit.Tabs(s.OnTabClicked, "weekly_rewards", "final_rewards"),
            },
            Kit.ThemeCard(Kit.PageWidth, 124)
                .Holding((s.avatar = Kit.Avatar()).At(-286, 0), Kit.Paragraph("fantasy_avatars_hint", 540, 84).Light().At(56, 0)),
            s.list = Kit.ListOf(Kit.RankPrizeRow())
        );

    protected override void Setup()
    {
        RefreshPage(isFinale: false);
        StartRoutine(ShowAvatars());
    }

    void OnTabClicked(int pageIndex)
    {
        list.Rewind();
        RefreshPage(isFinale: pageIndex == 1);
        this.Say(pageIndex == 1 ? "fantasy_final_rewards_subtitle" : "fantasy_weekly_rewards_subtitle");
    }

    void RefreshPage(bool isFinale)
    {
        var book = UserData.MyFantasyData;
        // Positions count from 0, so 1 is added to get the rank that each bracket row is given.
        var rank = book.Record.Position(book.Rules, isFinale) + 1;
        list.Show([.. book.Rules.Brackets(isFinale).Select(bracket => new RankPrize(bracket.From, bracket.To, bracket.Rewards).For(rank))]);
    }

    IEnumerator ShowAvatars()
    {
        var figures = FantasyTeamHelper.FantasyAvatarHeroes;
        // Starts from the day, so the first avatar differs between days, and has no end of its
        // own. On day 2 with 15 figures it shows 14, 6, then 13.
        for (var turn = UserData.MyFantasyData.Rules.Day; ; turn++)
        {
            avatar.RefreshMe(figures[turn * 7 % figures.Count].Avatar); // in steps that mix villains and minions
            Core.PunchMeSoft(avatar);
            yield return Wait.RealSeconds(2);
        }
    }
}
