using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>An envelope of assets/tables/letters.json: a letter that each player within its limits gets once, at login.</summary>
/// <param name="Limits">The least value of each statistic. A negative one means "less than".</param>
sealed record ServerMailData(int Id, Letter Letter, IReadOnlyDictionary<StatisticsType, int> Limits)
{
    public static List<ServerMailData> ReadAll(string text)
    {
        var letters = Json.TryParse(text) as JsonArray ?? throw new TableException("letters.json is no list of letters.");
        var all = letters.Select(static envelope => Read(envelope!.AsObject())).ToList();
        return all.DistinctBy(static envelope => envelope.Id).Count() == all.Count
            ? all
            : throw new TableException("Two letters have the same id.");
    }

    static ServerMailData Read(JsonObject envelope)
    {
        var mail = envelope["MailData"]!.AsObject();
        var letter = new Letter(
            TextOf(envelope["LocTitles"], mail.TextOf("Title") ?? "msg_from_the_devs"),
            TextOf(envelope["LocMsgs"], mail.TextOf("Message") ?? "msg_from_the_devs_body"),
            MailRewards.Read(mail["Rewards"])
        )
        {
            ExtraData = mail.TextOf("ExtraData") ?? "",
            Expires = envelope.TextOf("ExpirationDate") is { } end ? Moment.Parse(end) : null,
        };
        var limits = (envelope["Limits"] as JsonObject ?? []).ToDictionary(
            static limit => Enum.Parse<StatisticsType>(limit.Key),
            static limit => (int)limit.Value!
        );
        return new(mail.Int("Id"), letter, limits);
    }

    /// <summary>The client picks the language, as the player may change it later.</summary>
    static string TextOf(JsonNode? byLanguage, string generic) =>
        byLanguage is JsonObject { Count: > 0 } ? MailCall.ByLanguage + Json.Text(byLanguage) : generic;

    public bool IsFor(Player player) =>
        !(Letter.Expires <= player.Now)
        && Limits.All(limit => limit.Value < 0 ? player.Statistics[limit.Key] < -limit.Value : player.Statistics[limit.Key] >= limit.Value);
}
