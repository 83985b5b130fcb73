namespace Game;

public static partial class PlayFabManager
{
    public static void SendSlotsAttempts(int attempts) => Send(new SlotsSpinsCall(attempts));

    public static void SendSlotsMilestoneAttempts(int attempts) => Send(new SlotsMilestonesCall(attempts));

    public static void SendSlotsStarCollection() => Send(new SlotsSetsCall());

    public static void CollectSlotsDaily() => Send(new SlotsDailyCall());
}
