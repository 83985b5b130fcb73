using Battles;
using Engine;
using Game;
using Game.Battle;
using Rules;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>Each fighter's own skill.</summary>
public sealed class SkillTests : IDisposable
{
    static readonly HeroName[] fighters = [.. Enum.GetValues<HeroName>().Where(name => name != HeroName.None)];

    readonly HeadlessHost host = new();

    public SkillTests() => BattleStage.Prepare();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_fighter_has_its_way() => Assert.Empty(fighters.Except(SkillWay.Table.Rows.Select(row => row.Hero)));

    [Fact]
    public void Every_fighter_has_its_impact() =>
        Assert.Empty(fighters.Except(SkillCue.Table(SkillMoment.Hit).Rows.Select(row => row.Hero)));

    [Fact]
    public void Whoever_throws_something_has_something_to_throw()
    {
        var throwers = SkillWay
            .Table.Rows.Where(row => row.Row.Flight.Mode is not (FlightMode.None or FlightMode.Spawn))
            .Select(row => row.Hero);
        Assert.Empty(throwers.Except(ProjectileLook.Table.Rows.Select(row => row.Hero)));
        Assert.Empty(
            ProjectileLook
                .Table.Rows.Where(row =>
                    row.Row.Sheet.Length > 0 && Pictures.StartingWith("Effects", row.Row.Sheet.Replace('#', '1')).Length == 0
                )
                .Select(row => $"{row.Hero}: {row.Row.Sheet}")
        );
    }

    [Fact]
    public void Every_skill_has_its_own_sound_and_it_is_heard_when_the_blow_lands()
    {
        Stage.Root.Add(new Node("sound").With(new SoundManager()));
        var battles = new RandomBattles();
        var cues = new TableFile(Path.Combine(ContentFolder.Find(), "tables", "skill_cues.csv"))
            .Lines.Where(line => line["moment"] == "Hit")
            .ToLookup(line => line["hero"], line => line["cue"]);
        var silent = new List<HeroName>();
        foreach (var hero in battles.Tables.Heroes.Rows.Select(row => row._name))
        {
            string[] own =
            [
                .. cues[$"{hero}"]
                    .SelectMany(cue => cue.Split('+', '|'))
                    .Select(step => step.Trim().Split(' '))
                    .Where(words => words[0] == "sound")
                    .Select(words => words[1]),
            ];
            BattleStage.Open();
            BattleStage.Answer(SkillStage.Fight(battles, hero));
            Assert.True(host.RunUntil(() => BattleManager.CurrentAttacker is { IsAttacking: true }, 20), $"{hero} never begins.");
            var target = BattleManager.GetHeroByBattleSlot(BattleManager.Instance!.CurrentAttack!.TargetsData[0].BattleIndex)!;
            var health = target.BattleStats.Battle_HP;
            Assert.True(host.RunUntil(() => target.BattleStats.Battle_HP < health, 4), $"{hero} never strikes.");
            // A few let something fall first, and it takes a moment.
            if (
                !host.RunUntil(
                    () =>
                        SoundManager
                            .Instance!.Node.FindAll<SoundSource>()
                            .Any(source => source.IsPlaying && source.Position < 0.05f && own.Contains(source.Clip!.Name)),
                    0.15f
                )
            )
                silent.Add(hero);
        }
        Assert.Empty(silent);
    }

    [Fact]
    public void A_skill_that_breaks_holds_nobody_up_and_its_blows_land()
    {
        BattleStage.Open();
        BattleStage.Answer(SkillStage.Fight(new RandomBattles(), HeroName.Teepo, 1, enemies: 6));
        Assert.True(host.RunUntil(() => BattleManager.CurrentAttacker is { IsAttacking: true }, 20));
        var blows = BattleManager.Instance!.CurrentAttack!.TargetsData.ToList();
        BattleManager.Instance.CurrentAttack.TargetsData.Clear(); // after the wind-up it looks for its target
        host.StopsAtFailures = false;
        Assert.True(host.RunUntil(() => !BattleManager.IsAttacking, 3));
        Assert.Single(host.Failures);
        Assert.Equal(blows[^1].Hp, BattleManager.GetHeroByBattleSlot(blows[^1].BattleIndex)!.BattleStats.Battle_HP);
    }

    [Fact]
    public void No_skill_takes_longer_than_three_seconds_and_every_blow_of_it_lands()
    {
        var battles = new RandomBattles();
        var problems = new List<string>();
        foreach (var hero in battles.Tables.Heroes.Rows.Select(row => row._name))
        foreach (var (slot, enemies) in new[] { (1, 6), (10, 6), (0, 1) })
        {
            BattleStage.Open();
            BattleStage.Answer(SkillStage.Fight(battles, hero, slot, enemies: enemies));
            Assert.True(host.RunUntil(() => BattleManager.CurrentAttacker is { IsAttacking: true }, 20), $"{hero} never begins.");
            var (start, attack) = (Time.Now, BattleManager.Instance!.CurrentAttack!);
            Assert.True(attack.IsSkill);
            host.RunUntil(() => !BattleManager.IsAttacking, 10);
            if (Time.Now - start > 3)
                problems.Add($"{hero} in slot {slot} takes {Time.Now - start:0.00} s");
            var lasts = attack.TargetsData.GroupBy(blow => blow.BattleIndex).Select(blows => blows.Last());
            problems.AddRange(
                lasts
                    .Where(blow => BattleManager.GetHeroByBattleSlot(blow.BattleIndex)!.BattleStats.Battle_HP != blow.Hp)
                    .Select(blow => $"{hero} in slot {slot} does not hit slot {blow.BattleIndex}")
            );
        }
        Assert.Empty(problems);
    }
}
