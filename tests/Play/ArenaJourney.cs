/*
 * Plays the arena the way a player would: Journey.Play runs text steps, and asserts read the
 * game's state between them. Enter starts a journey with the shared arena team; Attack picks an
 * opponent from the list and hands over to Fight, which fights from the open battle info and
 * checks the trophies. The tests build on these for tickets, quests, revenge and the saved
 * defense. Order matters, because a screen must be open before it is read or tapped, and Restart
 * divides what was played from what must have been kept.
 */
using Game;
using Game.Arena;
using Game.Battle;
using Game.Teams;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class ArenaJourney
{
    /// <summary>
    /// Extra grants join the same give list as the team, so the argument must begin with a comma,
    /// as in ", Gems 100". Left empty, it adds nothing.
    /// </summary>
    static Journey Enter(string more = "")
    {
        var game = new Journey();
        game.Play(ArenaSamples.Team + more, "arena 0");
        return game;
    }

    /// <summary>From the battle info to the arena again. The trophies must be those of the preview.</summary>
    static bool Fight(Journey game, params string[] beforeBattle)
    {
        // The match, the trophies and both previews are read before the first tap, while the
        // battle info is still on screen. The outcome then picks the preview that applies: from
        // 1000 trophies with previews of 20 and -10, the end must be 1020 or 990.
        var match = Screens.Find<UI_ArenaBattleInfo>()!.Fight.Match!;
        var (before, win, defeat) = (Statistics.ArenaPoints, ArenaLook.Preview(match, true), ArenaLook.Preview(match, false));
        game.Play(["tap fight", "wait 0.6", "tap fight", .. beforeBattle, "until skip"]);
        var won = BattleManager.BattleData!.IsVictorious;
        // Both sides are sorted, so places in the team do not matter, but a missing, extra or
        // differently levelled defender fails.
        Assert.Equal(
            match.ArenaDefenseTeam!.Team.Values.Select(static hero => (hero!.Name, hero.Progress.Level)).Order(),
            BattleManager.GetHeroesInTeam(true).Select(static hero => (hero.BattleStats.HeroName, hero.BattleStats.Progress.Level)).Order()
        );
        game.Play("tap skip", "until continue", "wait 1", "tap continue", "wait 1", "expect division name");
        Assert.Equal(before + (won ? win : defeat), Statistics.ArenaPoints);
        return won;
    }

    /// <summary>
    /// Starts on the arena's main screen and ends there again, so it can be called in a loop. The
    /// extra steps run after the last tap on fight and before the battle, which leaves room to
    /// answer a ticket question. Returns whether the player won.
    /// </summary>
    internal static bool Attack(Journey game, params string[] beforeBattle)
    {
        game.Play("tap fight", "until opponent", "tap opponent/fight");
        return Fight(game, beforeBattle);
    }

    [Fact]
    public void A_ticket_is_bought_and_two_seasons_turn_while_the_player_sleeps()
    {
        using var game = Enter(", ArenaPoints 1040, Gems 100");
        game.Play("week slots", "open Arena", "wait 0.5");
        // A finale may already be waiting after the week command. It is claimed first, so that the
        // division noted below is the one the new season starts with.
        if (Screens.Find<UI_ArenaSeasonFinale>() is not null)
            game.Play("tap claim", "wait 0.5", "leave", "open Arena");
        var division = UserData.PvP.DivisionIndex;
        for (var i = 0; i < 5; i++)
            Assert.True(Attack(game));
        var gems = Inventory.GetCurrency(Currency.Gems);
        // Five attacks have used up the tickets, so the sixth asks first: the answer is no, then
        // fight is tapped again and the answer is yes. The purchase takes 20 gems and 2 come in on
        // the way, so 100 gems would end as 82, with no ticket left over.
        Assert.True(Attack(game, "until no", "tap no", "wait 0.5", "tap fight", "until yes", "tap yes"));
        Assert.Equal((gems - 20 + 2, 0), (Inventory.GetCurrency(Currency.Gems), Inventory.ArenaTicket));

        game.Play("tap milestones", "tap claim", "key Escape", "wait 0.5", "key Escape", "wait 0.5");
        Assert.True(ArenaMilestones.IsClaimed(0));
        game.Restart();

        var coins = Inventory.ArenaCoins;
        // 336 is twice the 168 that brings up the finale in ArenaSamples, so two seasons turn in
        // one absence. The rewards must wait for a claim, and the tickets must be back at 5.
        game.Play("away 336");
        Assert.True(UserData.PvP.IsReadyToCollect);
        Assert.Equal(5, Inventory.ArenaTicket);
        game.Play("open Arena", "until claim");
        Assert.Equal(ArenaRules.GroupSize, Screens.Find<UI_ArenaSeasonFinale>()!.Season.Players.Count);
        game.Play("tap claim", "until new division", "tap continue", "wait 0.5", "key Escape");
        Assert.True(UserData.PvP.DivisionIndex > division);
        Assert.True(Statistics.GetValue(MivvoStats.Best_ArenaPoints) > 1040);
        game.Restart();
        // A claimed season must stay claimed after a restart, or its reward could be taken twice.
        Assert.False(UserData.PvP.IsReadyToCollect);
        Assert.True(Inventory.ArenaCoins >= coins);
    }

    [Fact]
    public void Wins_count_for_quests_achievements_and_event_tasks()
    {
        using var game = new Journey();
        // Ten tickets cover the ten attacks below, so no purchase question interrupts them.
        game.Play(ArenaSamples.Team + ", ArenaTicket 10, ArenaPoints 900", "week slots", "arena 0", "event NewCurrencyDailies");
        game.Play("leave", "open Quests");
        QuestJourney.GoTo(game, QuestDailyType.SpendArenaTickets);
        game.Play("listen");
        for (var i = 0; i < 10; i++)
            Assert.True(Attack(game));
        game.Play("key Escape", "wait 0.5");
        // The arena was entered from the quest list, so leaving it must lead back there.
        Assert.Equal(ScreenState.Quests, StateManager.ScreenState);

        ClaimUntil(static () =>
            UserData.Quests.Load(daily: true).Single(static quest => quest.Type is QuestDailyType.SpendArenaTickets).IsCollected
        );
        game.Play("tap tab#2", "wait 0.5");
        ClaimUntil(static () =>
            UserData.Quests.Load(daily: false).Single(static quest => quest.Type is QuestWeeklyType.ArenaWins).IsCollected
        );
        game.Play("tap tab#3", "wait 0.5");
        ClaimUntil(static () =>
            UserData.Achievements.Load().Single(static ladder => ladder.Type == AchievementType.ArenaWins).ProgressIndex > 0
        );
        Assert.Contains(UserData.Achievements.Load(), static ladder => ladder.Type == AchievementType.ArenaRank);
        game.Play("leave", "event NewCurrencyDailies");
        var bounties = UserData.Events.GetEventData(EventType.NewCurrencyDailies)!.Extra<NewCurrencyEventData>().Quests;
        // Collections holds positions in the quest list, so the task is looked up by its index.
        var bounty = bounties.Index().Single(static quest => quest.Item.Type == NewCurrencyEventQuestType.WinArenaBattles).Index;
        ClaimUntil(() => UserData.Events.GetEventData(EventType.NewCurrencyDailies)!.Collections.Contains(bounty));
        game.Play("leave", "event MonthlyMiscAll");
        ClaimUntil(static () => UserData.Events.GetEventData(EventType.MonthlyMiscArena)!.Collections.Count > 0);
        game.Restart();

        // The reward must be unclaimed at the start, or the final assert would prove nothing. Taps
        // may land on other rewards before the wanted one, hence the loop; its limit of 60 turns a
        // reward that never comes into a failed assert.
        void ClaimUntil(Func<bool> isClaimed)
        {
            Assert.False(isClaimed());
            for (var taps = 0; taps < 60 && !isClaimed(); taps++)
                game.Play("tap claim", "wait 0.3", "vip");
            Assert.True(isClaimed());
        }
    }

    [Fact]
    public void A_lost_defense_is_replayed_for_nothing_and_avenged_once()
    {
        using var game = Enter(", ArenaPoints 2400");
        game.Play("away 7", "open Arena", "tap log");
        game.Settle();
        // Taken with the log already open, so only the replay lies between this snapshot and the
        // one it is compared with.
        var before = Belongings.Now();
        game.Play("tap replay", "until skip", "tap skip", "until continue", "wait 1");
        Assert.False(UI_ResultsPopup.Shown.IsVictorious);
        game.Play("tap continue", "wait 1", "expect revenge");
        Assert.Equal(before, Belongings.Now());

        // Both are read before the revenge for comparison afterwards: who attacked, and the
        // offered opponents as stored text.
        var (attacker, offered) = (
            UserData.PvP.Logs(attacks: false)[0].Profile.PlayFabId,
            UserData.GetStringValue(UserDataType.ArenaMatches)
        );
        // The first try is left with escape before the battle starts, and revenge must still be on
        // offer then.
        game.Play("tap revenge", "tap fight", "wait 0.6", "key Escape", "wait 0.6", "tap revenge");
        Assert.False(Fight(game));
        // One revenge, even a lost one, uses up the chance for this attacker's entries in both
        // logs.
        Assert.All(
            UserData.PvP.Logs(false).Concat(UserData.PvP.Logs(true)).Where(entry => entry.Profile.PlayFabId == attacker),
            static entry => Assert.False(entry.IsRevengeable)
        );
        Assert.Equal(offered, UserData.GetStringValue(UserDataType.ArenaMatches));
        game.Play(
            "tap log",
            "tap tab#2",
            "wait 0.6",
            "tap replay",
            "until skip",
            "tap skip",
            "until continue",
            "wait 1",
            "tap continue",
            "wait 1"
        );
        // IndexSelected counts from zero, so tab#2 is 1: the replay must return to the tab it was
        // started from.
        Assert.Equal(1, Screens.Top!.Find<UI_TabHelper>()!.IndexSelected);

        // Closing the game in the middle of a lost battle does not undo it.
        var trophies = Statistics.ArenaPoints;
        game.Play(
            "key Escape",
            "wait 0.5",
            "tap fight",
            "tap refresh",
            "until opponent",
            "tap opponent/fight",
            "tap fight",
            "wait 0.6",
            "tap fight",
            "until skip"
        );
        game.Restart();
        Assert.True(Statistics.ArenaPoints < trophies);
    }

    [Fact]
    public void Attackers_meet_the_loadout_that_was_saved_as_the_defense()
    {
        using var game = Enter(", Ruby 1");
        var second = new BattleTeam(UserData.TeamData.GetTeam("0")!);
        second.Team[0] = UI_TeamPopup.GetAllHeroes().Single(static hero => hero.Name == HeroName.Ruby);
        UserData.TeamData.SaveTeam(second, "1", autosave: true);
        string[] pick = ["tap defense", "wait 0.6", "tap picker/team", "tap team 2", "wait 0.3"];

        // The same pick is made twice. Leaving with escape does not save it, so the next attackers
        // still meet the old team; ending with a tap on fight does, and the leaderboard must then
        // show the new team's power.
        game.Play(["open Arena", "tap fight", .. pick, "key Escape", "wait 0.8", "away 7"]);
        Assert.False(RubyDefended());
        game.Play(["open Arena", "tap fight", .. pick, "tap fight", "wait 0.8"]);
        var self = UserData.PvP.Leaderboard!.DivisionList.Single(static who => who.IsSelf);
        Assert.Equal(UserData.TeamData.GetTeam(BattleMode.ArenaDefense).CalculatedTeamPower, self.DefenseTeamPower);
        game.Play("away 7");
        Assert.True(RubyDefended());

        // Replays an entry of the log and looks for Ruby on the defending side. The argument true
        // selects the defenders, who are the player's own fighters here and the opponent's in
        // Fight. The restart leaves the running replay, so the caller can open the arena again.
        bool RubyDefended()
        {
            game.Play("open Arena", "tap log", "tap replay", "until skip");
            var defended = BattleManager.GetHeroesInTeam(true).Exists(static hero => hero.BattleStats.HeroName == HeroName.Ruby);
            game.Restart();
            return defended;
        }
    }

    [Fact]
    public void The_first_visit_the_defense_and_a_whole_track_of_milestones()
    {
        using var game = new Journey();
        game.Play(ArenaSamples.Team + ", ArenaCoins 1540", "open Arena", "tap fight", "until opponent", "expect trophies/amount = 1,000");
        Assert.Equal(ArenaRules.StartingTrophies, Statistics.ArenaPoints);
        game.Play("tap defense", "wait 0.6", "tap fight", "wait 0.8", "expect refresh", "key Escape", "wait 0.5");
        game.Play("expect tickets/amount = 5/5");
        game.Play("tap milestones");
        // After fifteen claims the next step needs a yes, which leaves 40 of the 1540 coins and
        // still something to claim. The loop below takes the rest, until the badge must be gone.
        for (var i = 0; i < 15; i++)
            game.Play("tap claim");
        game.Play("until yes", "tap yes");
        Assert.Equal((40, true), (Inventory.ArenaCoins, ArenaMilestones.IsNotifiable));
        while (ArenaMilestones.IsNotifiable)
            game.Play("tap claim");
        game.Play("key Escape", "wait 0.5", "expect milestones", "expect no milestones/badge");
        game.Restart();
    }
}
