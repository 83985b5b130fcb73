/*
 * Shows one of two dialogs and claims what it offers on the way out. Build reads Smash.ReadyDay
 * once into result, and that field decides everything after it: null means the welcome with the
 * daily tickets, anything else the result of that day. Setup fills the reward row, and the claim
 * button and the back action both end in BackClicked, which runs Collect through Kit.Claim and
 * then closes.
 */
namespace Game.ClubSmash;

/// <summary>What waits when the event is opened: the first day's tickets, or the result of a day against the boss. Every way out claims it.</summary>
public sealed class UI_ClubSmashWelcomeScreen : PopupHelper
{
    Smash.DayResult? result;
    RewardRow rewards = null!;
    /// <summary>
    /// Set only when there is a day's result. Collect touches it only after ruling out a null
    /// result.
    /// </summary>
    Sprite points = null!;

    [Layout("UI/ClubSmashWelcomeScreen")]
    static Node Build(UI_ClubSmashWelcomeScreen s)
    {
        s.rewards = Kit.Rewards(120);
        var claim = Kit.Footer(Kit.Button("kit_claim", s.BackClicked).Named("claim"));
        if ((s.result = Smash.ReadyDay) is not { } result)
            return Kit.Dialog(s, SmashLooks.City, "club_smash_title", Kit.Prose("smash_welcome"), s.rewards, claim);
        // Day counts from 0, so day 0 is titled as day 1.
        return Kit.Dialog(
            s,
            SmashLooks.Boss,
            LanguageManager.Get("day_x_rewards", result.Day + 1),
            Kit.Across(
                    Token.S24,
                    Figure("club_rank", result.GuildPlace),
                    Kit.Icon(Kit.Atlas, SmashLooks.GetRankSpriteName(Smash.Rules.GetClubBracketTier(result.GuildPlace)), 120)
                        .Node.With(new Sway()),
                    Figure("my_position", result.MyPlace)
                )
                .On("well_paper", Kit.DialogWidth),
            Kit.Across(
                Token.S8,
                s.points = Kit.Icon(Kit.Atlas, SmashLooks.OwnPoints, 56),
                Kit.Heading(LanguageManager.Get("results_points", result.Points), Token.Title)
            ),
            s.rewards,
            claim
        );

        static Stack Figure(string caption, int place) =>
            Kit.Down(0, Kit.Text(caption, Token.Caption, 170), Kit.Loud(SmashLooks.Place(place), Token.Show, 170).Golden());
    }

    protected override void Setup()
    {
        // Without a result the row shows a single entry, the daily tickets, in line with what
        // Collect then claims.
        rewards.Show(result?.Rewards ?? [Smash.DailyTickets]);
        SoundManager.PlaySFX(SFX.HeroLevelButton);
    }

    bool Collect()
    {
        if (result is null)
            return Smash.CollectTickets();
        // A failed claim leaves before the effect, so no points fly for a day that was not
        // collected.
        if (!Smash.CollectDay(result))
            return false;
        const StatisticsType kind = StatisticsType.ClubSmashPoints;
        FXManager.Instance?.ShowFlyingItemFX(points.Node.WorldPosition, FXManager.GetTarget(kind), result.Points, kind);
        return true;
    }

    public override void BackClicked()
    {
        // Stops a second tap from claiming again once the popup is quitting.
        if (quitClicked)
            return;
        Kit.Claim(Collect, rewards.Tiles);
        QuitPopup();
    }
}
