using System.Text.Json.Nodes;

namespace Backend;

static class SupportFunctions
{
    const int KeptLetters = 20,
        LongestLetter = 10_000;

    /// <summary>Keeps what a player wrote to the makers.</summary>
    [ServerFunction]
    static Claims SAVE_EMAIL(Player player, SupportLetterCall request)
    {
        if (request.Msg.Length > LongestLetter)
            throw new Refusal("This message is too long.");
        return Keep(player, "Letters", KeptLetters, new() { ["time"] = Moment.Text(player.Now), ["text"] = request.Msg });
    }

    /// <summary>The oldest one makes room.</summary>
    static Claims Keep(Player player, string drawer, int most, JsonObject letter)
    {
        var sent = player.Records.Hidden(drawer).Array("sent");
        sent.Add(letter);
        if (sent.Count > most)
            sent.RemoveAt(0);
        return player.Claims;
    }

    const int KeptReports = 3,
        LongestRecord = 400_000;

    /// <summary>Keeps what a player found odd in a battle, with the record of it.</summary>
    [ServerFunction]
    static Claims ReportBattleBug(Player player, ReportBattleBugCall request)
    {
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
