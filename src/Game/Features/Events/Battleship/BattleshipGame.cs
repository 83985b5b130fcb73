using System.Text.Json;
using System.Text.Json.Nodes;
using Game.LiveEvents;

namespace Game.Battleship;

/// <summary>Plays shots on the hidden layout and pays at once; the backend is told of several in one call.</summary>
public sealed class BattleshipGame : BoardGame
{
    public static readonly BattleshipGame Instance = new();

    static readonly Batch<int> serverAttempts = new(PlayFabManager.BattleshipSendAttempts)
    {
        Delay = 1,
        Limit = 8,
        SavesAhead = true,
    };

    /// <summary>The tiles of each ship. Empty from the end of a board until the backend has dealt the next.</summary>
    public static List<List<int>> AntiCheat { get; private set; } = [];

    public BattleshipData MyBoardData => EventData.Extra<BattleshipData>();

    /// <summary>Such a player's shots are sent one by one, and each waits for the answer to the last.</summary>
    public static bool IsShipCheataroo =>
        BattleshipRules.IsSuspect(Statistics.GetValue(MivvoStats.BattleshipHits), Statistics.GetValue(MivvoStats.BattleshipMisses));

    public override EventType Type => EventType.Battleship;
    public override StatisticsType Leaderboard => StatisticsType.EventBattleship;
    public override Currency Currency => Currency.EventRockets;
    public override EventPack Pack => EventPack.Rockets;
    public override MilestoneTrack Track => BattleshipRules.Track(TuningDB.Table);
    public override int Points => MyBoardData.Points(EventData);
    public override int Claimed => MyBoardData.Milestones;
    public override bool IsNotifiable => base.IsNotifiable || MyBoardData.GetKilledBoats(TuningDB.Table).Count > 0;
    protected override IDailyGift Gift => MyBoardData;

    protected override void SendDaily() => PlayFabManager.CollectBattleshipDaily();

    protected override void SendMilestones(int count) => PlayFabManager.BattleshipCollectMilestones(count);

    protected override void MarkMilestone() => MyBoardData.Milestones++;

    [OnAnswerKey(BattleshipAttemptsCall.Layout)]
    static void LoadAntiCheat(JsonNode? value, ServerAnswer answer) => AntiCheat = value?.Deserialize<List<List<int>>>() ?? [];

    [Reset]
    static void Clear() => AntiCheat = [];

    /// <summary>The ship that is hit, or -1 for water. Null: the shot cannot be made, and costs nothing.</summary>
    public int? Shoot(int tile)
    {
        if (
            AntiCheat.Count == 0
            || Inventory.GetCurrency(Currency) < 1
            || !MyBoardData.IsClickable(TuningDB.Table, tile)
            || MivvoHelper.CheckForDailyReset()
        )
            return null;
        Inventory.ChargeCurrency(Currency, 1);
        var ship = MyBoardData.Shoot(AntiCheat, tile);
        Statistics.AddToStatisticsLocally(ship < 0 ? MivvoStats.BattleshipMisses : MivvoStats.BattleshipHits, 1);
        if (ship >= 0)
            MivvoHelper.ClaimAnyReward(BattleshipRules.HitReward(TuningDB.Table));
        serverAttempts.Add(tile);
        if (IsShipCheataroo || AuthManager.IsProbableCheater)
            serverAttempts.Flush();
        return ship;
    }

    /// <summary>Collects every sunk ship. The last one of a board pays the board's reward too, and clears it.</summary>
    public (List<int> Ships, bool IsBoardDone) CollectShips()
    {
        if (MivvoHelper.CheckForDailyReset())
            return ([], false);
        var (ships, isBoardDone) = (MyBoardData.GetKilledBoats(TuningDB.Table), false);
        foreach (var ship in ships)
        {
            MivvoHelper.ClaimAnyReward(BattleshipRules.ShipReward(TuningDB.Table));
            Statistics.AddToStatisticsLocally(Leaderboard, 1);
            if (isBoardDone = MyBoardData.Collect(EventData, ship))
            {
                AntiCheat = [];
                MivvoHelper.ClaimRewards(BattleshipRules.BoardRewards(TuningDB.Table));
            }
            serverAttempts.Add(BattleshipAttemptsCall.BOAT_ADD_ON + ship);
        }
        serverAttempts.Flush();
        return (ships, isBoardDone);
    }
}

[EventCard(EventType.Battleship)]
sealed class BattleshipEntry() : BoardGameEntry(BattleshipGame.Instance, "event_ship_breaker", "event_info_battleship")
{
    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_Battleship>();
}
