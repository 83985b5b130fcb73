using System.Text.Json.Nodes;
using Backend.Battle;
using Battles;
using Engine;
using Game;
using Rules;
using static Rules.Enums;

namespace PlayTests.Battle;

public sealed class PlaybackTests : IDisposable
{
    static readonly RandomBattles battles = new();

    readonly HeadlessHost host = new();
    readonly BattleManager director = new();

    public PlaybackTests()
    {
        BattleManager.ExpectResult(BattleMode.Campaign);
        Stage.Root.Add(new Node("app").With(new GeneralManager(), new Events()));
        Stage.Root.Add(new Node("battle").With(director));
        director.StartRoutine(director.WaitForResultAndRunWithIt());
    }

    public void Dispose() => host.Dispose();

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_battle_plays_to_its_end_and_everybody_is_left_with_what_the_log_says(int number)
    {
        var outcome = new BattleSimulator(battles.Book).Run(battles.Make(number, battles.Heroes, level: 200));
        host.Run(0.5f);
        Assert.False(BattleManager.IsLoaded); // the scene is open and waits
        BattleManager.LoadServerResult(new JsonObject { ["BattleResults"] = MivvoZip.Compress(outcome.Log.Span) });
        host.Step();

        var log = BattleManager.BattleData!;
        Assert.Equal(12, log.AllHeroes.Count);
        director.StartGameplay();
        Assert.True(host.RunUntil(() => !BattleManager.IsGucci, seconds: 600));
        Assert.Equal(outcome.RoundCount, log.CurrentRound);
        Assert.All(log.AllHeroes, hero => Assert.Equal(hero.BattleStats.StatFinalHp, hero.BattleStats.IsDummy ? -1 : hero.BattleStats.Battle_HP));
        Assert.Equal(log.IsVictorious, BattleManager.GetHeadCount(isEnemy: true) == 0);
    }

    [Theory, InlineData("\"MIVVO_ERROR: refused\""), InlineData("{}"), InlineData("""{"BattleResults":"~gz1~broken"}""")]
    public void An_answer_without_a_battle_closes_the_scene_instead_of_waiting_for_ever(string answer)
    {
        host.Run(0.1f);
        BattleManager.LoadServerResult(JsonNode.Parse(answer));
        host.Run(0.1f);
        Assert.True(director.Node.Destroyed);
    }

    [Fact]
    public void Skipping_stops_at_once()
    {
        var outcome = new BattleSimulator(battles.Book).Run(battles.Make(4, battles.Heroes, level: 100));
        BattleManager.LoadServerResult(new JsonObject { ["BattleResults"] = JsonNode.Parse(outcome.Log.Span) });
        host.Run(0.1f);
        director.StartGameplay();
        host.Run(1);
        director.OnSkipped();
        Events.Instance!.BATTLE_GAMEOVER();
        var health = BattleManager.BattleData!.AllHeroes.Select(hero => hero.BattleStats.Battle_HP).ToList();
        host.Run(5);
        Assert.Equal(health, BattleManager.BattleData!.AllHeroes.Select(hero => hero.BattleStats.Battle_HP));
    }
}
