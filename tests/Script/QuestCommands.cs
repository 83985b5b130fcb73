using System.Collections;
using System.Globalization;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

static class QuestCommands
{
    /// <summary>All ten masteries stand at this level.</summary>
    [Command("mastery LEVEL")]
    static IEnumerator Mastery(string level) =>
        Edit(player =>
        {
            foreach (var track in Rules.TechTreeRules.Tracks)
                player.Records.Get(Rules.TechTreeRules.Key)[$"{track}"] = Number(level);
        });

    /// <summary>The player has logged in on this many days.</summary>
    [Command("logins DAYS")]
    static IEnumerator Logins(string days) => Edit(player => player.Records.Get(DailyGiftRecord.Key).DayStreak = Number(days));

    /// <summary>Begins the recruit missions with this many Elite summons of each faction.</summary>
    [Command("recruits COUNT")]
    static IEnumerator Recruits(string count) =>
        Edit(player =>
        {
            var record = player.Records.Get(MissionsRecord.Key);
            record.Begin(player.Week);
            foreach (var page in RecruitMissionRules.Pages)
                record.History[page.ToString()] = new() { [nameof(RankType.Elite)] = Number(count) };
        });

    /// <summary>Begins the recruit missions with every step claimed.</summary>
    [Command("medals")]
    static IEnumerator Medals(string rest) =>
        Edit(player =>
        {
            var record = player.Records.Get(MissionsRecord.Key);
            record.Begin(player.Week);
            foreach (var page in RecruitMissionRules.Pages)
                record.Collections[page.ToString()] = [.. Enumerable.Range(0, RecruitMissionRules.Steps)];
        });

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static IEnumerator Edit(Action<Backend.Player> edit)
    {
        World.Current!.Backend.Edit(PlayFabLogin.PlayFabID!, edit);
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
