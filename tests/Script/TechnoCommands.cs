using System.Collections;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

static class TechnoCommands
{
    /// <summary>To noon on the first day of the next techno arena, with a new login.</summary>
    [Command("technoweek")]
    static IEnumerator Week(string rest)
    {
        var week = TechnoRules.LastEventWeek(MivvoHelper.CurrentWeekIndex) + 2;
        World.Current!.Clock.Advance(GameCalendar.EndOfWeek(week - 1).AddHours(12) - CloudStats.MivvoNow);
        return GameCommands.Give("Gems 0");
    }

    /// <summary>The run in progress has won this many battles, against its present opponent. One fighter has fallen and two are hurt.</summary>
    [Command("technowins COUNT")]
    static IEnumerator Wins(string count)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var (record, rules) = (player.Records.Get(TechnoRecord.Key), new TechnoRules(player.Tuning));
                while (record.fights.Count < int.Parse(count))
                {
                    record.fights.Add(rules.GetFightTrophies(record.fights.Count, record.division ?? 0));
                    record.opponents.Add(player.Records.Array(UserDataType.TechnoMatches)[0]!.ToJsonString());
                }
                // The opponent who is still there stands for the next fight.
                player.Records.Array(UserDataType.TechnoMatches)[0]!["StatValue"] = rules.GetFightTrophies(
                    record.fights.Count,
                    record.division ?? 0
                );
                (record.hps[0], record.hps[^2], record.hps[^1]) = (record.hpMaxs[0] * 2 / 5, record.hpMaxs[^2] / 5, 0);
            }
        );
        return GameCommands.Give("Gems 0");
    }
}
