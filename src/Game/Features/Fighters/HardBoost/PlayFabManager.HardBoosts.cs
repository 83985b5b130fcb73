/*
 * Wraps each hard boost action in its call object and sends it; MutagenLab has already changed the
 * local numbers by then.
 */
namespace Game;

public static partial class PlayFabManager
{
    public static void RollHardBoosts(string heroId, int attempts, bool isSuper) =>
        Send(isSuper ? new RollSuperHardBoostsCall(heroId, attempts) : new RollHardBoostsCall(heroId, attempts));

    public static void CollectHardBoostIntro() => Send(new HardBoostIntroCall());

    public static void CollectHardBoostMilestones() => Send(new HardBoostMilestonesCall());
}
