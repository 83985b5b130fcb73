using System.Text.Json;
using System.Text.Json.Nodes;
using Backend;
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace BackendTests.Battle;

public class OutfitTests
{
    static TestClient Veteran()
    {
        var client = new TestClient().Enter();
        client.Edit(player =>
        {
            var team = new JsonObject();
            foreach (var (slot, name) in new[] { HeroName.Okami, HeroName.King, HeroName.Raja, HeroName.Pixie }.Index())
            {
                var hero = player.GrantHero(name, (int)RankType.GrandMaster);
                hero.Level = 150 - slot;
                team[slot.ToString()] = hero.Id;
            }
            player.Records.Set(UserDataType.Teams, new JsonObject { ["0"] = team });
            player.Statistics[StatisticsType.XpLevel] = 60;
            player.Statistics[StatisticsType.Progress_Campaign] = player.Content.Tables.Levels.BossIndexes[17];
            for (var stall = 0; stall < 17; stall++)
                player.Records.Get(StallRecord.Key)[stall] = new() { Stars = 5 };
        });
        return client;
    }

    static string First(Player player) => SavedTeams.Get(player, "0")[0]!.Id;

    static readonly Dictionary<string, (Action<Player> Give, string Perk)> sources = new()
    {
        ["weapon"] = (player => WeaponFormations.Save(player, $$$"""{"0":{"0":"{{{First(player)}}}"}}"""), "Nunchucks"),
        ["auto-equip"] = (player => player.Records.Get(SettingsRecord.Key)[SettingsRecord.AdvancedAutoEquip] = true, "Shuriken"),
        ["charm"] = (
            player => player.Records.Get(CharmsRecord.Levels)[(int)HeroName.Okami] = CharmRules.GetMaxUpgradeLevel(player.Tuning),
            "Okami"
        ),
        ["class perk"] = (
            player =>
                player.Records.Get(CharmsRecord.Levels)[
                    CharmRules.CLASS_PERK_KEY + (int)player.Content.Hero(HeroName.Okami)._class * CharmRules.TierLeng
                ] = 2,
            "CCP_Generic1"
        ),
        ["hard boost"] = (player => player.Records.Get(HardBoostRules.Key)[First(player)] = [15, 15, 15, 15], "HardBoostS1"),
        ["mastery"] = (
            player =>
            {
                foreach (var track in TechTreeRules.Tracks)
                    player.Records.Get(TechTreeRules.Key)[$"{track}"] = TechTreeRules.GetMaxLevelDefault(player.Tuning);
            },
            "Faction0"
        ),
        ["temple"] = (player => SavedTeams.Get(player, "0")[0]!.Ascension = 4, "AscensionPerk1"),
    };

    [Fight(BattleMode.Arena)]
    sealed class SeededFight(Player player, TeamSnapshot own, TeamSnapshot other) : Fight(player, "0")
    {
        protected override void Admit(TeamSnapshot team) { }

        protected override TeamSnapshot OwnTeam() => own;

        protected override IEnumerable<Combatant> Enemies() => AsEnemies(other);

        protected override BattleOutcome Simulate(BattleSetup setup) => base.Simulate(setup with { Seed = 7 });

        protected override void Settle(BattleOutcome outcome) { }
    }

    public static TheoryData<string> Sources => [.. sources.Keys];

    [Theory, MemberData(nameof(Sources))]
    public void Each_kind_of_perk_changes_the_log_on_either_side(string source)
    {
        using var client = Veteran();
        client.Edit(player =>
        {
            Assert.Empty(TeamSnapshot.Of(player, "0").Fighters[0].Perks);
            sources[source].Give(player);
            var team = JsonSerializer.Deserialize<TeamSnapshot>(JsonSerializer.Serialize(TeamSnapshot.Of(player, "0")))!;
            var owners = team.Fighters[0].Perks.Select(perk => perk.Owner).ToList();
            Assert.Contains(sources[source].Perk, owners);
            Assert.All(owners, owner => Assert.Contains(owner, player.Content.Battles.Skills.Owners));
            Assert.Empty(owners.Intersect(["Generic0", "HardBoostC1", "HardBoostB1"])); // these are in the stats

            var plain = new TeamSnapshot([.. team.Fighters.Select(fighter => fighter with { Perks = [] })]);
            string Log(TeamSnapshot own, TeamSnapshot other) => (string)new SeededFight(player, own, other).Run()["BattleResults"]!;
            Assert.Equal(Log(plain, plain), Log(plain, plain));
            Assert.NotEqual(Log(plain, plain), Log(team, plain));
            Assert.NotEqual(Log(plain, plain), Log(plain, team));
        });
    }

    [Theory, InlineData(RankType.MasterPlus, 1), InlineData(RankType.GrandMaster, 2)]
    public void A_fighter_fights_with_no_more_dragons_than_slots_and_no_kind_twice(RankType rank, int slots)
    {
        using var client = Veteran();
        client.Edit(player =>
        {
            var hero = SavedTeams.Get(player, "0")[0]!;
            hero.Rank = (int)rank;
            foreach (var (id, kind) in new[] { 11, 11, 6, 1 }.Index())
                player
                    .Records.Get(ArtifactRecord.Key)
                    .Add(
                        new()
                        {
                            Id = $"{id}",
                            Index = kind,
                            Owners = { ["0"] = hero.Id },
                        }
                    );
            Assert.Equal(
                new[] { 11, 6 }.Take(slots),
                Outfit.OfTeam(player, [hero], "0")[hero.Id].Dragons.Select(dragon => dragon.Kind.Index)
            );
        });
    }

    [Theory]
    [InlineData("""{"18":"A","Katar":"0"}""")] // its stall is not open
    [InlineData("""{"20":"A"}""")]
    [InlineData("""{"3":"A","03":"B"}""")]
    [InlineData("""{"3":"A","3":"B"}""")]
    [InlineData("""{"3":"A","4":"A"}""")]
    [InlineData("""{"15":"A"}""")]
    [InlineData("""{"15":"A","CobraStaff":"3"}""")]
    [InlineData("""{"5":"A","15":"A","CobraStaff":"1"}""")]
    public void An_impossible_formation_is_refused(string formation)
    {
        using var client = Veteran();
        client.Edit(player =>
            formation = formation.Replace("\"A\"", $"\"{First(player)}\"").Replace("\"B\"", $"\"{SavedTeams.Get(player, "0")[1]!.Id}\"")
        );
        client.Refused(new SaveTeamsCall(WeaponsFormation: $$"""{"0":{{formation}}}"""));
    }
}
