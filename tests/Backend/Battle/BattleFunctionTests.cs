using System.Text.Json;
using System.Text.Json.Nodes;
using Backend;
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace BackendTests.Battle;

public class BattleFunctionTests
{
    static TestClient PlayerWithTeam(int level)
    {
        var client = new TestClient().Enter();
        client.Edit(player =>
        {
            var team = new JsonObject();
            for (var slot = 0; slot < 6; slot++)
            {
                var hero = player.GrantHero((HeroName)(20 + slot), 0);
                hero.Level = level;
                team[slot.ToString()] = hero.Id;
            }
            player.Records.Set(UserDataType.Teams, new JsonObject { ["0"] = team });
        });
        return client;
    }

    static JsonObject Request(BattleMode mode, string team = "0") => new() { ["teamKey"] = team, ["index"] = (int)mode };

    [Theory, InlineData(20, true), InlineData(1, false)]
    public void A_battle_answers_with_its_record_and_remembers_only_a_win(int level, bool wins)
    {
        using var client = PlayerWithTeam(level);
        client.Edit(player => player.Statistics[StatisticsType.Progress_Campaign] = wins ? 0 : 60);
        var log = JsonNode.Parse(MivvoZip.Decompress((string)client.Call("BATTLE", Request(BattleMode.Campaign))["BattleResults"]!))!;
        Assert.Equal(wins, (bool)log["IsVictorious"]!);
        Assert.Equal(12, log["Heroes"]!.AsArray().Count);
        client.Edit(player =>
        {
            if (wins)
                WonBattles.Take(player, BattleMode.Campaign, 0);
            Assert.Throws<Refusal>(() => WonBattles.Take(player, BattleMode.Campaign, wins ? 0 : 60));
        });
    }

    [Theory, InlineData(BattleMode.Campaign, "3"), InlineData(BattleMode.None, "0")]
    public void A_battle_that_cannot_be_fought_is_refused(BattleMode mode, string team)
    {
        using var client = PlayerWithTeam(5);
        client.Refused("BATTLE", Request(mode, team));
    }

    [Fight(BattleMode.Arena)]
    sealed class MirrorFight(Player player, TeamSnapshot stored) : Fight(player, "0")
    {
        public BattleSetup Setup { get; private set; } = null!;

        protected override void Admit(TeamSnapshot team) { }

        protected override IEnumerable<Combatant> Enemies() => AsEnemies(stored);

        protected override BattleOutcome Simulate(BattleSetup setup) => base.Simulate(Setup = setup);

        protected override void Settle(BattleOutcome outcome) { }
    }

    [Fact]
    public void A_stored_team_is_as_strong_as_its_owner_was()
    {
        using var client = PlayerWithTeam(20);
        client.Edit(player =>
        {
            player.Records.Get(TechTreeRules.Key)[player.Content.Hero((HeroName)20)._class.ToString()] = 60;
            var stored = JsonSerializer.Serialize(TeamSnapshot.Of(player, "0"));
            var fight = new MirrorFight(player, JsonSerializer.Deserialize<TeamSnapshot>(stored)!);
            fight.Run();
            var all = fight.Setup.Combatants;
            Assert.Equal(Enumerable.Range(0, 12), all.Select(fighter => fighter.Slot));
            Assert.Equal(all.Take(6).Select(fighter => fighter.Stats), all.Skip(6).Select(fighter => fighter.Stats));
        });
    }

    [Fact]
    public void What_a_fighter_was_given_counts_in_battle()
    {
        using var client = PlayerWithTeam(20);
        var bare = Health();
        var gifts = new List<Action<Player>>
        {
            player => player.Records.Get(TechTreeRules.Key)[player.Content.Hero((HeroName)20)._class.ToString()] = 60,
            player => player.Records.Get(HardBoostRules.Key)[First(player).Id] = [15, 15, 15, 15],
            player => player.Records.Get(CharmsRecord.Levels)[20] = 30,
            player =>
                player
                    .Records.Get(ArtifactRecord.Key)
                    .Add(
                        new()
                        {
                            Id = "dragon",
                            Index = player
                                .Content.Tables.Artifacts.Rows.First(row => row.GetStats(5, 0).Any(stat => stat.Type == BattleStatType.Hp))
                                .Index,
                            Level = 5,
                            Owners = { ["0"] = First(player).Id },
                        }
                    ),
        };
        foreach (var give in gifts)
        {
            client.Edit(give);
            var stronger = Health();
            Assert.True(stronger > bare, $"gift {gifts.IndexOf(give)}: {stronger} against {bare}");
            bare = stronger;
        }

        static Hero First(Player player) => player.Heroes.First(hero => hero.Name == (HeroName)20);
        int Health()
        {
            var log = JsonNode.Parse(MivvoZip.Decompress((string)client.Call("BATTLE", Request(BattleMode.Campaign))["BattleResults"]!))!;
            return (int)log["Heroes"]![0]!["hp"]!;
        }
    }
}
