using Game;
using Game.Battleship;
using Game.LiveEvents;
using Game.Store;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class BattleshipJourney
{
    const string Player = "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300";

    static BattleshipGame Model => BattleshipGame.Instance;
    static int Rockets => Inventory.GetCurrency(Currency.EventRockets);

    [Belongings]
    static IEnumerable<string> Board() =>
        UserData.Events.GetEventData(EventType.Battleship) is { } record
            ? [$"bay: {record.Collections.Count} {System.Text.Json.JsonSerializer.Serialize(Model.MyBoardData)}"]
            : [];

    static void Fire(Journey game, int from, int to) => game.Play([.. Enumerable.Range(from, to - from).Select(i => $"aim {i}"), "wait 1"]);

    [Fact]
    public void A_backend_that_asks_for_a_pause_gets_it_after_the_next_shot()
    {
        using var game = new Journey();
        game.Play(Player, "week battleship", "event Battleship", "tap collect", "wait 0.5");
        game.World.Wire.Answers[nameof(PlayFabCalls.SETTINGS_SAVE)] = """{"data":{"result":{"DataUpdateRateExceeded":true}}}""";
        PlayFabController.CallFunction(new Rules.PingCall());
        game.Play("wait 1");
        game.World.Wire.Answers.Clear();
        var (bay, rockets) = (Screens.Find<UI_EventsPopup_Battleship>()!, Rockets);
        Assert.False(bay.IsBusy);
        game.Play("aim 0");
        Assert.True(game.Host.RunUntil(() => bay.IsBusy));
        Assert.True(game.Host.RunUntil(() => !bay.IsBusy, 10));
        Assert.NotEqual(rockets, Rockets);
        game.Restart();
    }

    [Fact]
    public void A_whole_board_and_the_next()
    {
        using var game = new Journey();
        game.Play(Player, "week battleship", "event Battleship", "tap collect", "wait 0.5");
        var (gems, scrolls) = (Inventory.Gems, Inventory.GetCurrency(Currency.SummonScrolls));
        var water = Enumerable.Range(0, 64).First(tile => !BattleshipGame.AntiCheat.Exists(ship => ship.Contains(tile)));
        game.Play($"tap square {water}", $"tap square {water}", "wait 1", $"tap square {water}");
        Fire(game, 0, 6);
        Assert.True(Model.IsNotifiable); // two wrecks wait
        game.Play("aim 0", "wait 0.5", "aim 6", "key Escape", "wait 1"); // collects two ships, and stays while a rocket flies
        Assert.Equal((30 - 8 + 2 * 2, gems + 7 * 2, 2), (Rockets, Inventory.Gems, Model.Points));
        game.Restart();

        game.Play("event Battleship", "tap prize", "wait 0.3");
        Fire(game, 7, 17);
        game.Restart(); // all are sunk, three are not collected
        var old = BattleshipGame.AntiCheat;
        game.Play("event Battleship", "aim 16", "wait 2");
        game.Play($"expect EventRockets = {Rockets - 5}", "tap collect", "wait 1", $"expect EventRockets = {Rockets}");
        Assert.NotEqual(old, BattleshipGame.AntiCheat);
        Fire(game, 0, 1);
        game.Play("tap milestones", "wait 0.6", "tap claim#3", "wait 0.3");
        game.Restart();
        Assert.Equal((5, 4, 5), (Model.Points, Model.Claimed, Statistics.BattleshipShips));
        Assert.Equal((30 - 19 + 5 * 2 + 5, scrolls + 2 + 1 + 2), (Rockets, Inventory.GetCurrency(Currency.SummonScrolls)));
        Assert.False(Model.IsNotifiable);

        game.Play("day +1", "give Gems 0");
        Assert.True(EventEntry.Listed().Single(entry => entry.Type == EventType.Battleship).HasBadge);
        game.Play("event Battleship", "tap collect");
        game.Restart();
        Assert.Equal(26 + 15, Rockets);
    }

    [Fact]
    public void The_last_rocket_and_more_can_be_bought()
    {
        using var game = new Journey();
        game.Play(Player, "week battleship", "event Battleship", "tap collect", "wait 0.5");
        var water = Enumerable.Range(0, 64).Where(tile => !BattleshipGame.AntiCheat.Exists(ship => ship.Contains(tile))).ToList();
        game.Play([.. water[..30].SelectMany(static tile => new[] { $"tap square {tile}", "wait 0.7" })]);
        Assert.Equal(0, Rockets);
        game.Play($"tap square {water[31]}", "wait 0.6");
        Assert.NotNull(Screens.Find<UI_OutOfCurrencyPrompt>());
        game.Play("tap confirm", "wait 0.5", $"tap square {water[31]}", "wait 1", "tap rankings", "wait 1");
        game.Restart();
        Assert.Equal(9, Rockets);
    }

    [Fact]
    public void A_crash_loses_neither_a_finished_board_nor_a_shot()
    {
        using var game = new Journey();
        game.Play(
            Player,
            "week battleship",
            "give BattleshipMisses 20",
            "event Battleship",
            "tap collect",
            "sink 5",
            "wait 2",
            "cut yes",
            "aim 0"
        );
        var rockets = Rockets;
        game.World.Kill();
        game.Play("cut no");
        game.World.Start();
        game.ToLobby();
        Assert.Equal((rockets, 5), (Rockets, Model.Points));
        game.Play("event Battleship");
        Fire(game, 0, 1);
        game.Settle();
        game.Play("aim 1", "wait 0.8"); // landed, and not sent yet
        game.World.Kill();
        game.World.Start();
        game.ToLobby();
        Assert.Equal(rockets - 2, Rockets);
        game.Restart();
        Assert.Equal(1, Model.MyBoardData.CompletionCount(TuningDB.Table));
    }

    [Fact]
    public void A_player_who_hardly_ever_misses_waits_a_second_for_each_shot()
    {
        using var game = new Journey();
        game.Play(Player, "week battleship", "give BattleshipHits 30, BattleshipMisses 10", "event Battleship", "tap collect", "wait 0.5");
        var bay = Screens.Find<UI_EventsPopup_Battleship>()!;
        Fire(game, 0, 1); // 30 of 40 may be luck, 31 of 41 not
        Assert.False(bay.IsBusy);
        Fire(game, 1, 2);
        Assert.Equal((28, true, false), (Rockets, bay.IsBusy, Batch.IsAnyHeld));
        game.Play("wait 0.8");
        Assert.False(bay.IsBusy);
    }
}
