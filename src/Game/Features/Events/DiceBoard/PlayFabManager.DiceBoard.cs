using static Rules.MonopolyBoardConsts;

namespace Game;

// Dino Dice. The rolls and claims are paid already: these calls report them.
public static partial class PlayFabManager
{
    public static void MonopolyRollTheDie(List<DiceType> attempts) => Send(new RollTheDiceCall([.. attempts]));

    public static void MonopolyCollectStarMilestone(int attempts) => Send(new MonopolyMilestonesCall(attempts));

    public static void MonopolyCollectSetMilestone() => Send(new MonopolySetsCall());

    public static void CollectMonopolyDaily() => Send(new MonopolyDailyCall());
}
