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

        Play(
            game,
            "tap proceed; tap auto battle; tap attack; tap auto; wait 0.5; tap fight; tap yes; until end run; wait 1; tap end run; wait 1"
        );
        Play(game, "expect run rewards; key Escape; wait 1; tap track/prize; tap milestones; tap claim; key Escape");
        Assert.Equal((1, 1), (Arena.Record.fightsRecord.Count, Arena.Record.topbar));
        Assert.Equal(Arena.TotalEventTrophies, Statistics.GetValue(MivvoStats.TechnoEvent));
        game.Restart();

        Play(game, "day +1; give Gems 0; event TechnoArena; tap gift");
        Assert.Equal(5, Inventory.TechnoTickets);
        Play(game, "day +11; give Gems 0; event TechnoArena; expect no start");
        var gems = Inventory.GetCurrency(Currency.Gems);
        Play(game, "tap finale; tap claim finale; expect no claim finale");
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
        Play(
            game,
            "tap recruit; wait 1; tap buy; wait 1; tap confirm; wait 0.5; tap pay; wait 1; vip; wait 1; key Escape; wait 1; tap recruit; wait 4"
        );
        Assert.NotNull(Screens.Find<Game.Summon.UI_HeroReveal>());
        Assert.Equal(Assert.Single(Inventory.Heroes.Except(before)).HeroIndex, Assert.Single(Arena.Record.collectedHeroes));
        Assert.Equal((before.Count, 5), (Inventory.HeroCount, Inventory.TechnoCrystal));
        game.Restart();
    }
}
