using Game.LiveEvents;
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

[EventCard(EventType.Monopoly)]
sealed class DiceBoardEntry() : BoardGameEntry(DiceGame.Instance, "event_dino_dice", "event_info_monopoly")
{
    public override PopupHelper? Open() => Screens.Open<UI_MonopolyScreen>();
}

/// <summary>The dice board's model. A roll is paid and sent whole before the screen shows it, so leaving in the middle loses nothing.</summary>
public sealed class DiceGame : BoardGame
{
    public static readonly DiceGame Instance = new();

    /// <summary>The die of the next roll.</summary>
    public static DiceType SelectedDiceType { get; set; }

    public override EventType Type => EventType.Monopoly;
    public override StatisticsType Leaderboard => StatisticsType.EventMonopoly;
    public override Currency Currency => Currency.EventDiceDust;
    public override EventPack? Pack => EventPack.Dice;
    public override MilestoneTrack Track => MonopolyBoardConsts.Track(TuningDB.Table);
    public override int Points => Statistics.MonopolyStarsCumulative;
    public override bool IsNotifiable => base.IsNotifiable || BoardData.IsSetReady;

    public MonopolyBoard BoardData => EventData.Extra<MonopolyBoard>();

    public static bool HasRolls => MivvoRolls.IsReady(MivvoRolls.EventMonopoly, 1) && MivvoRolls.IsReady(MivvoRolls.EventMonopolyCave, 1);

    protected override IDailyGift Gift => BoardData;

    protected override void SendDaily() => PlayFabManager.CollectMonopolyDaily();

    protected override void SendMilestones(int count) => PlayFabManager.MonopolyCollectStarMilestone(count);

    public static bool CanPay(DiceType die) => Inventory.MonopolyEggs >= Cost(TuningDB.Table, die);

    /// <summary>The caller has asked <see cref="CanPay"/> and <see cref="HasRolls"/>, and the board is not completed.</summary>
    public DiceMove Roll(DiceType die)
    {
        PlayFabManager.MonopolyRollTheDie([die]);
        Inventory.ChargeCurrency(Currency, Cost(TuningDB.Table, die));
        var steps = MivvoRolls.GetMonopolyRoll(die);
        var move = BoardData.Walk(TuningDB.Table, steps, static () => MivvoRolls.GetRolls(MivvoRolls.EventMonopolyCave, 1)![0]);
        Pay(move.Rewards);
        return move;
    }

    /// <summary>Claims all completed sets, and says whether there was one.</summary>
    public bool ClaimSets()
    {
        if (!BoardData.IsSetReady || MivvoHelper.CheckForDailyReset())
            return false;
        PlayFabManager.MonopolyCollectSetMilestone();
        Pay(BoardData.ClaimSets(TuningDB.Table));
        return true;
    }

    void Pay(IEnumerable<Reward> rewards)
    {
        MivvoHelper.ClaimRewards(rewards);
        if (Points > Statistics.GetValue(MivvoStats.Best_EventMonopoly))
            Statistics.SetValueLocally(MivvoStats.Best_EventMonopoly, Points);
    }

    [Reset]
    static void Clear() => SelectedDiceType = DiceType.D6;
}
