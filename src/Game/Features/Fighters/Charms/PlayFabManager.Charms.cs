/*
 * Wraps each charm action in its own call object and hands it to Send. Cauldron uses these
 * methods, some directly and some through its batches.
 */
namespace Game;

public static partial class PlayFabManager
{
    public static void LevelUpHeroCharm(HeroData heroData, int attempts) => Send(new LevelUpCharmCall(heroData.InstanceID!, attempts));

    public static void LevelUpClassCharmPerk(int key) => Send(new LevelUpCharmPerkCall(key));

    /// <param name="attempts">None when only the selection has changed.</param>
    public static void SpinCharmTickets(int attempts) =>
        Send(new CharmsSpinCall([.. UserData.MyCharmsData.GetSelectionAttemptList()], attempts));

    /// <summary>
    /// The spread copies the list, so the call does not share it with the caller.
    /// </summary>
    public static void CollectCharmsAchievements(List<int> claims) => Send(new CharmAchievementsCall([.. claims]));

    public static void CollectCharmsTopMilestone(int attempts) => Send(new CharmMilestonesCall(attempts));

    /// <summary>
    /// The day streak is read at the moment of sending.
    /// </summary>
    public static void CollectWelcomeCharms() => Send(new WelcomeCharmsCall(UserData.Daily.DayStreak));
}
