using System.Collections;
using Game;
using static Rules.Enums;

namespace Script;

static class ArenaCommands
{
    /// <summary>The best six become the player's team, who enters the arena and is then away for this many hours.</summary>
    [Command("arena HOURS")]
    static IEnumerator Arena(string hours)
    {
        UserData.TeamData.SaveTeam(new BattleTeam(BattleTeam.AutoSaveNewTeam()), "0", autosave: true);
        PlayFabManager.ArenaCheckup(false);
        while (PlayFabController.IsAnyQueued())
            yield return null;
        yield return Away(hours);
    }

    /// <summary>Logs in again after this many hours, without a welcome back.</summary>
    [Command("away HOURS")]
    static IEnumerator Away(string hours)
    {
        World.Current!.Clock.Advance(TimeSpan.FromHours(int.Parse(hours, System.Globalization.CultureInfo.InvariantCulture)));
        World.Current.Backend.Edit(PlayFabLogin.PlayFabID!, static player => player.Counters[MivvoStats.DailyWelcomeBack] = player.Day);
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
