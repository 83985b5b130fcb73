/*
 * Files letters and battle reports to support in two hidden records of the player. Both functions
 * check lengths, build an entry and hand it to Keep, which holds each list to its own limit by
 * dropping the oldest.
 */
using System.Text.Json.Nodes;

namespace Backend;

static class SupportFunctions
{
    const int KeptLetters = 20,
        LongestLetter = 10_000;

    /// <summary>Stores a message to support.</summary>
    [ServerFunction]
    static Claims SAVE_EMAIL(Player player, SupportLetterCall request)
    {
        if (request.Msg.Length > LongestLetter)
            throw new Refusal("This message is too long.");
        return Keep(player, "Letters", KeptLetters, new() { ["time"] = Moment.Text(player.Now), ["text"] = request.Msg });
    }

    /// <summary>Appends to a hidden list and drops the oldest entry when it is full.</summary>
    static Claims Keep(Player player, string record, int most, JsonObject letter)
    {
        var sent = player.Records.Hidden(record).Array("sent");
        sent.Add(letter);
        // One entry comes in per call, so one removal holds the limit: with 3 kept, the fourth
        // pushes out the first. A list already over a lowered limit would stay at its length and
        // not shrink.
        if (sent.Count > most)
            sent.RemoveAt(0);
        return player.Claims;
    }

    const int KeptReports = 3,
        LongestRecord = 400_000;

    /// <summary>Stores a bug report with the battle's log.</summary>
    [ServerFunction]
    static Claims ReportBattleBug(Player player, ReportBattleBugCall request)
    {
        // A report without battle data passes, because comparing a null length gives false.
        if (request.Msg.Length > LongestLetter || request.BugReportData?.Length > LongestRecord)
            throw new Refusal("This report is too long.");
        return Keep(
            player,
            "BattleReports",
            KeptReports,
            new()
            {
                ["time"] = Moment.Text(player.Now),
                ["mode"] = request.Index,
                ["text"] = request.Msg,
                ["battle"] = request.BugReportData,
            }
        );
    }
}
