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
}
