using Game.Progression;

namespace Game.Lobby;

/// <summary>While the lobby is shown, preloads the large scenes of the screens that it leads to.</summary>
static class Foresight
{
    static Routine? fetching;

    [LobbyVisit]
    static void OnLobby(bool on)
    {
        fetching?.Stop();
        fetching = on ? UI_MainScreen.Instance?.StartRoutine(Fetch()) : null;
    }

    static IEnumerator Fetch()
    {
        yield return Wait.Seconds(0.8f);
        foreach (var scene in (string[])["SUMMON_STREET", $"MAP_{UI_ZonePopup.AutoSelectIslandIndex}"])
        {
            while (Pictures.OnTheirWay > 0)
                yield return null; // let the visible pictures load first
            Pictures.Prepare(Pictures.StartingWith("Scenes", scene + "_"));
        }
    }

    [Reset]
    static void Clear() => fetching = null;
}
