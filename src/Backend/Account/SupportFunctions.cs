using System.Text.Json.Nodes;
using Backend.Host;

namespace Backend;

static class SupportFunctions
{
    const int KeptLetters = 20, LongestLetter = 10_000;

    public sealed record LetterRequest(string Msg);

    /// <summary>Keeps what a player wrote to the makers.</summary>
    [ServerFunction]
    static Claims SAVE_EMAIL(Player player, LetterRequest request)
    {
        if (request.Msg.Length > LongestLetter)
            throw new Refusal("This message is too long.");
        var letters = player.Records.Hidden("Letters");
        if (letters["sent"] is not JsonArray sent)
            letters["sent"] = sent = [];
        sent.Add(new JsonObject { ["time"] = Moment.Text(player.Now), ["text"] = request.Msg });
        if (sent.Count > KeptLetters)
            sent.RemoveAt(0);
        return player.Claims;
    }

    const int KeptReports = 3, LongestRecord = 400_000;

    /// <param name="Index">The battle's mode.</param>
    /// <param name="BugReportData">The record of the battle, packed.</param>
    public sealed record BattleReport(int Index, string Msg, string? BugReportData = null);

    /// <summary>Keeps what a player found odd in a battle, with the record of it.</summary>
    [ServerFunction("SETTINGS_SAVE", "ReportBattleBug")]
    static Claims ReportBattleBug(Player player, BattleReport request)
    {
        if (request.Msg.Length > LongestLetter || request.BugReportData?.Length > LongestRecord)
            throw new Refusal("This report is too long.");
        var reports = player.Records.Hidden("BattleReports");
        if (reports["sent"] is not JsonArray sent)
            reports["sent"] = sent = [];
        sent.Add(new JsonObject { ["time"] = Moment.Text(player.Now), ["mode"] = request.Index, ["text"] = request.Msg, ["battle"] = request.BugReportData });
        if (sent.Count > KeptReports)
            sent.RemoveAt(0);
        return player.Claims;
    }
}
