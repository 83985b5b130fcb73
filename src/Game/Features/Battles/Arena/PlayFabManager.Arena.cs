/*
 * Turns the arena's requests into call objects and hands them to Send, the milestone claims as a
 * copy of the caller's list.
 */
namespace Game;

public static partial class PlayFabManager
{
    /// <param name="isRefreshy">Also asks for new opponents.</param>
    public static void ArenaCheckup(bool isRefreshy) => Send(isRefreshy ? new RefreshOpponentsCall() : new ArenaCheckupCall());

    public static void CollectArenaResults() => Send(new CollectArenaResultsCall());

    public static void CollectArenaMilestones(List<int> attemptList) => Send(new CollectArenaMilestonesCall([.. attemptList]));
}
