/*
 * Plays campaign fights through the real screens: start, pause, speed, skip, results, replay and
 * the way back to the lobby. A fresh Journey serves each test, and Finish carries a running fight
 * to its results. Belongings and counters are read before and after, to show that a prize is paid
 * once for a win and not at all for a replay, a defeat or a closed game.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Progression;
using Rules;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>Fights from the request to the way home. Each ends with a restart, which fails when client and backend disagree about anything.</summary>
public sealed class BattleJourney : IDisposable
{
    /// <summary>
    /// The same six heroes, once strong enough for the first levels and once hopeless at level 300.
    /// Since Weak has progress, it also skips the lesson.
    /// </summary>
    const string Strong = "give Joe 60, Ash 60, Okami 60, Pixie 60, King 60, Raja 60",
        Weak = "give Joe 1, Ash 1, Okami 1, Pixie 1, King 1, Raja 1, Progress_Campaign 300, XpLevel 30";

    /// <summary>Before the first fight of all, somebody explains it.</summary>
    static readonly string[] Lesson = ["until UnlockPopup", "listen"];

    readonly Journey game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Call it with a fight under way. Without a campaign win the lesson comes first and would hold
    /// the fight up, so it is listened to; then the fight gets up to 600 seconds to reach the lower
    /// buttons of the results.
    /// </summary>
    void Finish()
    {
        if (Statistics.CampaignLevel == 0)
            game.Play(Lesson);
        Assert.True(game.Host.RunUntil(() => UI_ResultsPopup.Instance is { IsBottomOn: true }, 600), "the fight does not end.");
        game.Host.Run(0.5f); // the buttons come to rest
    }

    [Fact]
    public void A_win_pays_once_and_its_replay_nothing()
    {
        game.Play(Strong, "fight Campaign");
        var (gold, xp) = (Inventory.GetCurrency(Currency.Gold), Inventory.XP);
        // Read before the fight ends, because the win moves the campaign on to the next level and
        // its prize. The first entry is XP, the second gold.
        var prize = LevelManager.GetCampaignData().GetRewards();
        Finish();
        Assert.Equal(1, Statistics.CampaignLevel);
        Assert.Equal((gold + prize[1].Amount, xp + prize[0].Amount), (Inventory.GetCurrency(Currency.Gold), Inventory.XP));

        // Calls still under way would change the belongings during the replay and spoil the
        // comparison.
        game.Settle();
        var before = Belongings.Now();
        game.Play("tap replay", "until pause", "wait 3", "tap skip");
        Finish();
        Assert.Equal(before, Belongings.Now());
        game.Play("tap stats", "wait 1", "tap healing", "wait 1", "key escape", "wait 1", "tap continue", "wait 1");
        // The battle has to be gone as well, not just hidden behind the lobby.
        Assert.Equal((ScreenState.MainLobby, null), (StateManager.ScreenState, BattleManager.Instance));
        game.Restart();
        Assert.Equal(1, Statistics.CampaignLevel);
    }

    [Fact]
    public void The_rewards_of_a_win_fly_on_after_the_battle_is_gone()
    {
        // With progress the lesson does not come.
        game.Play(Strong, "give Progress_Campaign 3", "fight Campaign");
        Finish();
        game.Play("tap continue");
        // No wait after the tap: the battle is already gone in this moment while the rewards are
        // still flying, so they must not hang on its nodes.
        Assert.Equal((null, true), (BattleManager.Instance, FXManager.Instance!.IsDelivering));
    }

    [Fact]
    public void Who_gives_up_or_loses_keeps_everything_and_may_try_again()
    {
        game.Play(Weak, "fight Campaign", "until pause", "tap pause", "wait 0.5");
        // A pause slows time to almost nothing, which is why it is not compared with zero.
        Assert.True(Time.Scale < 0.001f);
        game.Play("tap signs key", "wait 0.5", "key escape", "wait 0.5");
        Assert.True(UI_BattleMenu.Instance!.IsPaused); // only the list of signs has closed
        game.Play("tap resume", "wait 0.5", "tap speed", "wait 0.5", "tap speed_3", "wait 0.5");
        Assert.Equal(1.5f, Time.Scale);
        // A locked speed is refused without closing the panel, so the battle stays paused.
        game.Play("tap speed", "wait 0.5", "tap speed_5", "wait 0.2"); // still locked: the panel stays
        Assert.True(UI_BattleMenu.Instance!.IsPaused);
        game.Play("key escape", "wait 0.5", "tap pause", "wait 0.5", "tap quit", "wait 1");
        // Quitting must also give time its usual pace back, or the lobby would run at the battle's
        // speed.
        Assert.Equal((ScreenState.MainLobby, null, 1), (StateManager.ScreenState, BattleManager.Instance, Time.Scale));

        game.Play("fight Campaign");
        Finish();
        game.Play("tap continue", "wait 1");
        // A defeat leaves the level at 300.
        Assert.Equal((300, null), (Statistics.CampaignLevel, BattleManager.Instance));
        game.Restart();
    }

    /// <summary>The backend remembers the win, but nobody has come for the prize.</summary>
    [Fact]
    public void A_game_that_closes_in_the_middle_of_a_fight_loses_and_gains_nothing()
    {
        game.Play(Strong, "fight Campaign");
        game.Play(Lesson);
        game.Play("wait 3");
        // Makes sure that the restart falls into the fight and not before its first attack.
        Assert.NotNull(BattleManager.Instance!.CurrentAttack);
        var gold = Inventory.GetCurrency(Currency.Gold);
        game.Restart();
        Assert.Equal((0, gold, null), (Statistics.CampaignLevel, Inventory.GetCurrency(Currency.Gold), BattleManager.Instance));
        // The level can be fought again and pays now. Finish plays the lesson once more, as there
        // is still no win on record.
        game.Play("fight Campaign");
        Finish();
        game.Restart();
        Assert.Equal(1, Statistics.CampaignLevel);
    }

    [Fact]
    public void A_milestone_pays_once()
    {
        game.Play(
            "give Progress_Campaign 45",
            "open CampaignZone",
            "tap milestones",
            "wait 0.5",
            "tap task/claim",
            "expect no task#1/claim",
            "wait 1"
        );
        // The 5 are the scrolls owned before the claim; the first milestone's reward comes on top.
        Assert.Equal(
            5 + BattleMilestoneRules.GetReward(TuningDB.Table, BattleMode.Campaign, 0).Amount,
            Inventory.GetCurrency(Currency.SummonScrolls)
        );
        Assert.True(UI_BattleAchievementPopup.GetNotifications(BattleMode.Campaign)[0]); // the second one waits
        game.Tap("task/claim");
        Assert.False(UI_BattleAchievementPopup.GetNotifications(BattleMode.Campaign)[0]);
        game.Restart();
    }
}
