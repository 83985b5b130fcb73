using System.Text.Json.Nodes;
using Backend.Battle;
using Battles;
using Engine;
using Game;
using Game.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

public sealed class PlaybackTests : IDisposable
{
    readonly HeadlessHost host = new();

    public PlaybackTests() => BattleStage.Prepare();

    public void Dispose() => host.Dispose();

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_battle_plays_to_its_end_and_everybody_is_left_with_what_the_log_says(int number)
    {
        var outcome = BattleStage.Fight(number);
        BattleStage.Open();
        host.Run(0.5f);
        Assert.False(BattleManager.IsLoaded); // the scene is open and waits
        BattleStage.Answer(outcome);
        host.Run(0.1f);

        var log = BattleManager.BattleData!;
        Assert.Equal(12, log.AllHeroes.Count);
        Assert.True(host.RunUntil(() => !BattleManager.IsGucci, seconds: 600));
        Assert.Equal(outcome.RoundCount, log.CurrentRound);
        Assert.All(
            log.AllHeroes,
            hero => Assert.Equal(hero.BattleStats.StatFinalHp, hero.BattleStats.IsDummy ? -1 : hero.BattleStats.Battle_HP)
        );
        Assert.Equal(log.IsVictorious, BattleManager.GetHeadCount(isEnemy: true) == 0);
    }

    [Theory, InlineData("\"MIVVO_ERROR: refused\""), InlineData("{}"), InlineData("""{"BattleResults":"~gz1~broken"}""")]
    public void An_answer_without_a_battle_closes_the_scene_instead_of_waiting_for_ever(string answer)
    {
        var battle = BattleStage.Open();
        host.Run(0.1f);
        BattleManager.LoadServerResult(JsonNode.Parse(answer));
        host.Run(0.1f);
        Assert.True(battle.Node.Destroyed);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Skipping_stops_at_once_and_leaves_nothing_behind()
    {
        BattleStage.Open(BattleMode.Arena);
        BattleStage.Answer(BattleStage.Fight(4, level: 100, BattleMode.Arena));
        Assert.True(host.RunUntil(() => BattleManager.BattleData?.CurrentRound > 0, seconds: 120));
        UI_BattleMenu.Instance!.OnPauseClicked();
        host.Run(1);
        UI_BattleMenu.Instance.OnSkipClicked();
        Assert.Equal(1, Time.Scale);
        var health = BattleManager.BattleData!.AllHeroes.Select(hero => hero.BattleStats.Battle_HP).ToList();
        host.Run(5);
        Assert.Equal(health, BattleManager.BattleData!.AllHeroes.Select(hero => hero.BattleStats.Battle_HP));
    }

    /// <summary>Talon puts a straw figure in the place of a fallen friend, and it falls, too.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Whoever_has_fallen_leaves_the_stage_and_whoever_stands_is_seen(int number)
    {
        var battles = new RandomBattles();
        HeroName[] names = [HeroName.Talon, HeroName.Joe, HeroName.Lilith, HeroName.Maki, HeroName.Eve, HeroName.Stone, HeroName.Mohawk];
        var setup = battles.Make(number, [.. battles.Heroes.Where(hero => names.Contains(hero._name))], level: 280);
        BattleStage.Open();
        BattleStage.Answer(new BattleSimulator(battles.Book).Run(setup));
        host.Run(0.1f);
        var all = BattleManager.BattleData!.AllHeroes;
        var straw = new HashSet<Hero>();
        Assert.True(
            host.RunUntil(
                () =>
                {
                    straw.UnionWith(all.Where(hero => hero.BattleStats.IsDummy));
                    return !BattleManager.IsGucci;
                },
                seconds: 600
            )
        );
        host.Run(2);
        Assert.NotEmpty(straw);
        Assert.All(all, hero => Assert.Equal(hero.BattleStats.IsAlive, hero.HeroSprite.Alpha > 0));
    }
}
