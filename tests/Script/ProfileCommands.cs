/*
 * Opens a leaderboard or a profile popup for a script and then waits 0.8 real seconds; the
 * statistic's name may have any case, but an unknown one throws.
 */
using System.Collections;
using Engine;
using Game.Profiles;
using static Rules.Enums;

namespace Script;

static class ProfileCommands
{
    [Command("board STATISTIC")]
    static IEnumerator Board(string statistic)
    {
        UI_GenericLeaderboard.Open(Enum.Parse<StatisticsType>(statistic, true));
        yield return Wait.RealSeconds(0.8f);
    }

    [Command("profile ID")]
    static IEnumerator Profile(string id)
    {
        UI_ProfileScreen.LaunchProfilePopup(new FriendProfile(id, 0, null));
        yield return Wait.RealSeconds(0.8f);
    }
}
