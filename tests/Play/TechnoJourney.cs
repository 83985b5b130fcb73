using System.Text.Json.Nodes;
using Game;
using Game.Battle;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class TechnoJourney
{
    static UserData.TechnoArena Arena => UserData.MyTechnoArena;

    [Belongings(UserDataType.TechnoArena, UserDataType.TechnoMatches)]
    static IEnumerable<string> Run() =>
        [$"Techno arena: {TechnoRecord.Key.Write(Arena.Record).ToJsonString()} against {Arena.CurrentMatch?.PlayFabId}"];

    static Journey Begin()
    {
        var game = new Journey();
        Play(game, TechnoSamples.Player + "event TechnoArena");
        return game;
    }

    static void Play(Journey game, string script) => game.Play(script.Split("; "));

    /// <summary>From the ladder into the battle, whose log the auditor reads.</summary>
    static void Fight(Journey game)
    {
        Play(game, "tap proceed; tap attack; tap auto; wait 0.5; tap fight; until skip");
        Assert.Empty(BattleAudit.Check(JsonNode.Parse(MivvoZip.Decompress(BattleManager.CurrentBattleRaw!))!, BattleMode.TechnoArena));
    }

    const string ToResults = "tap skip; until continue; wait 1; tap continue; wait 1";

    /// <summary>Nobody asks a beginner to begin the new day, so the day of the login goes on.</summary>
    [Fact]
    public void A_beginner_who_plays_past_midnight_gets_one_gift()
    {
        using var game = new Journey();
        Play(game, "roster 12; give XpLevel 30; technoweek; event TechnoArena; tap gift");
        var coins = Inventory.TechnoCoins;
        game.World.Clock.Advance(TimeSpan.FromDays(1));
        Play(game, "tap gift; wait 1");
        game.Settle();
        Assert.Equal(coins, Inventory.TechnoCoins);
    }

    [Fact]
    public void A_week_from_the_first_gift_to_the_finale()
    {
        using var game = Begin();
        var teams = UserData.TeamData.GetAllTeamsFormatted();
        Play(game, "tap gift; tap start; tap member; tap register; expect candidate; tap candidate; tap register; wait 1");
        Assert.Equal((900 + 50, 4), (Inventory.TechnoCoins, Inventory.TechnoTickets));
        for (var fight = 1; fight <= 2; fight++)
        {
            Fight(game);
            Play(game, ToResults + "; tap onward; wait 1");
            Assert.Equal(fight, Arena.Record.fights.Count);
        }
        Assert.Equal(teams, UserData.TeamData.GetAllTeamsFormatted());
        Play(game, "key Escape; wait 1; key Escape; wait 1; expect claim gift");
        game.Restart();

        // The game ends in the middle of a battle: the battle has counted, and the run goes on.
        Play(game, "event TechnoArena; tap start");
        Fight(game);
        Play(game, "restart; event TechnoArena; tap start");
        Assert.Equal(3, Arena.Record.fights.Count);

        var coins = Inventory.TechnoCoins;
        Play(game, "tap proceed; tap auto battle; tap attack; tap auto; wait 0.5; tap fight; tap yes; until end run; wait 1");
        var shown = Screens.Find<Game.Techno.UI_TechnoArena_RunResults>()!.Node.FindAll<RewardRow>().Single();
        Assert.Equal(Inventory.TechnoCoins - coins, shown.Tiles.First().Shown!.Amount);
        Play(game, "tap end run; wait 1");
        Play(game, "expect run rewards; key Escape; wait 1; tap track/prize; tap milestones; tap claim; key Escape");
        Assert.Equal((1, 1), (Arena.Record.fightsRecord.Count, Arena.Record.topbar));
        Assert.Equal(Arena.TotalEventTrophies, Statistics.GetValue(MivvoStats.TechnoEvent));
        game.Restart();

        Play(game, "day +1; give Gems 0; event TechnoArena; tap gift");
        Assert.Equal(5, Inventory.TechnoTickets);
        Play(game, "day +11; give Gems 0; event TechnoArena; expect no start");
        var gems = Inventory.GetCurrency(Currency.Gems);
        Play(game, "tap finale; until go on; tap veil/dim; wait 1; tap claim finale; expect no claim finale");
        Assert.True(Inventory.GetCurrency(Currency.Gems) >= gems + 250);
        game.Restart();
        Assert.False(Arena.IsActive);
    }

    [Fact]
    public void A_perfect_run_moves_up_and_a_cancelled_retry_does_not_take_the_next_run()
    {
        using var game = Begin();
        Play(game, "leave; " + TechnoSamples.Start + "technowins 10; event TechnoArena; tap start; wait 1; tap end run; wait 1");
        Play(game, "tap proceed; tap register; wait 1; leave; technowins 9; event TechnoArena; tap start");
        Assert.Equal(1, Arena.Record.division);
        game.World.Backend.Edit(PlayFabLogin.PlayFabID!, player => player.Records.Get(TechnoRecord.Key).fights[0] *= -1);
        Fight(game);
        Play(game, ToResults + "; tap end run; wait 1; leave; give TechnoTickets -4; event TechnoArena");
        Play(game, "tap run 1; tap proceed; tap yes; wait 1; key Escape; wait 1; tap start; tap register; tap yes; wait 1");
        Assert.Equal((1, 0), (Arena.Record.currentRun, Inventory.TechnoTickets));
        game.Restart();
    }

    const string ToAutoPrompt = "tap proceed; tap auto battle; tap attack; tap fight; wait 0.5";

    [Fact]
    public void An_auto_battle_without_a_result_leaves_the_run_as_it_was()
    {
        using var game = Begin();
        game.World.Wire.Answers[nameof(PlayFabCalls.BATTLE_TECHNO_AUTO)] = """{"data":{"result":{}}}""";
        Play(game, $"tap start; tap register; wait 1; {ToAutoPrompt}; tap yes; wait 5; expect no end run; tap start");
        Assert.Equal((0, 0), (Arena.Record.currentRun, Arena.Record.fightsRecord.Count));
        game.Restart();
    }

    [Fact]
    public void The_last_prize_of_the_top_bar_lights_the_badge()
    {
        using var game = Begin();
        Play(game, "tap gift");
        Inventory.ChargeCurrency(Currency.TechnoCoins, Inventory.TechnoCoins); // they reach a milestone, which lights it too
        var (record, prizes) = (Arena.Record, Arena.Rules.TopBar);
        record.fightsRecord.Add([prizes[^1].Needs]);
        record.topbar = prizes.Count - 1;
        Assert.True(Arena.IsAnyNotiOn);
        record.topbar++;
        Assert.False(Arena.IsAnyNotiOn);
    }

    /// <summary>Each step ends with the tap that sends a call. The game dies before it hears the answer.</summary>
    [Fact]
    public void A_run_that_is_killed_at_every_step_goes_on_and_pays_once()
    {
        using var game = Begin();
        void Killed(string script)
        {
            Play(game, script);
            game.World.Kill();
            game.Start();
            Play(game, "event TechnoArena");
        }

        Killed("tap start; tap register");
        Assert.Equal((0, 4), (Arena.Record.currentRun, Inventory.TechnoTickets));
        Killed("tap start; tap proceed; tap attack; tap fight");
        Killed("tap start; tap proceed; tap attack; tap auto; wait 0.5; tap fight; until skip; tap skip; until continue");
        Assert.NotEmpty(Arena.Record.fights);
        Killed($"tap start; {ToAutoPrompt}; tap yes; wait 0.5");
        Assert.True(Arena.IsReadyToCollect);
        var (record, rules) = (Arena.Record, Arena.Rules);
        var coins = 900 + record.fights.Sum(fight => rules.FightReward(fight > 0).Amount) + rules.RunRewards(record.Wins, 0)[0].Amount;
        Killed("tap start; until end run");
        Assert.Equal((1, coins), (Arena.Record.fightsRecord.Count, Inventory.TechnoCoins));
        game.Restart();
    }

    [Theory]
    [InlineData(ToAutoPrompt, "tap yes")]
    [InlineData("tap proceed; tap attack; tap fight; until skip", "tap skip; until continue; wait 1; tap continue")]
    public void The_week_may_end_in_the_middle_of_a_run(string before, string after)
    {
        using var game = Begin();
        Play(game, "leave; day +6; give Gems 0; " + TechnoSamples.Start + "technowins 9; event TechnoArena; tap start; " + before);
        game.World.Clock.Advance(TimeSpan.FromHours(13));
        Play(game, $"wait 1; {after}; wait 2; tap yes; wait 3");
        game.ToLobby();
        Assert.True(Arena is { IsSeasonFinaleReady: true, IsRegistered: false });
    }

    [Fact]
    public void Senseless_play_in_an_event_week_breaks_nothing()
    {
        using var storm = new Storm.Storming(seed: 7, isRich: false);
        foreach (var line in TechnoSamples.Player.Split("; ", StringSplitOptions.RemoveEmptyEntries))
            storm.Try(line);
        for (var visit = 0; visit < 2; visit++)
            storm.Stay("event TechnoArena", minutes: 3, "start", "register", "proceed", "attack", "fight", "skip", "continue", "end run");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }

    [Fact]
    public void A_bundle_counts_although_the_player_presses_back_while_it_is_paid()
    {
        using var game = Begin();
        Play(game, "tap bundles; tap buy; wait 1; tap confirm; wait 0.5; tap pay");
        Assert.True(game.Host.RunUntil(static () => PlayFabController.QueueCount > 0));
        game.Host.Press(Engine.Key.Escape);
        Play(game, "wait 1; vip");
        Assert.Equal(1, Arena.Record.bundle);
        game.Restart();
    }

    [Fact]
    public void A_bundle_pays_for_the_Herodome_and_the_fighter_who_is_traded_in_is_gone()
    {
        using var game = Begin();
        var food = HeroDB.GetAllHeroDataRaw().First(static hero => hero._rarity == RarityType.Super)._name;
        Play(
            game,
            $"leave; give {food} 1 5, TechnoCrystal -30; event TechnoArena; tap herodome; tap recruit; tap food; tap offering; wait 1"
        );
        var before = Inventory.Heroes.ToList();
        Play(game, "tap recruit; wait 1; tap buy; wait 1; tap confirm; wait 0.5; tap pay; wait 1; vip; wait 1; tap recruit; wait 4");
        Assert.NotNull(Screens.Find<Game.Summon.UI_HeroReveal>());
        Assert.Equal(Assert.Single(Inventory.Heroes.Except(before)).HeroIndex, Assert.Single(Arena.Record.collectedHeroes));
        Assert.Equal((before.Count, 5), (Inventory.HeroCount, Inventory.TechnoCrystal));
        game.Restart();
    }
}
