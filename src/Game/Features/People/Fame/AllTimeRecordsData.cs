using System.Text.Json.Nodes;
using Game.Profiles;

namespace Game.Fame;

/// <summary>The best score that anybody has ever made in each event. It arrives when a hall of fame or a profile is opened.</summary>
public static class AllTimeRecordsData
{
    public sealed record AllTimeRecord(HofEvents eventType, string? playfabId, int WeekId, int ParsedScore);

    public static readonly Signal Arrived = new();

    static List<AllTimeRecord> entries = [];
    static List<FriendProfile>? profiles;

    public static bool IsLaunched => FameRules.AreRecordsLaunched(TuningDB.Table, MivvoHelper.CurrentWeekIndex);
    public static bool IsLoaded => profiles is not null;

    public static AllTimeRecord? Of(HofEvents ranked) => entries.Where(one => one.eventType == ranked).MaxBy(static one => one.WeekId);

    public static FriendProfile? HolderOf(AllTimeRecord record) => profiles?.Find(who => who.PlayFabId == record.playfabId);

    public static List<HofEvents> HeldBy(string? id) =>
        [.. entries.Where(one => IsLaunched && one.playfabId == id).Select(static one => one.eventType)];

    public static int GetWeeksAtTheTop(HofEvents ranked) =>
        Of(ranked) is { } record ? FameRules.WeeksAtTheTop(ranked, record.WeekId, MivvoHelper.CurrentWeekIndex) : 1;

    /// <summary>Skips what it cannot read.</summary>
    public static void Load(JsonNode? data)
    {
        if (data is not JsonObject set)
            return;
        entries =
        [
            .. from entry in (set["entries"] as JsonArray ?? []).OfType<JsonObject>()
            let ranked = Core.TryParseEnum(entry["event"]?.ToString(), HofEvents.None)
            let weekly = StatisticsRules.ParseWeekly(Core.TryParseInt(entry["rawScore"]))
            where ranked != HofEvents.None && weekly.Score >= 0
            select new AllTimeRecord(ranked, entry["PlayFabId"]?.ToString(), weekly.Week, weekly.Score),
        ];
    }

    [OnAnswer(PlayFabCalls.GUILD_FETCH_LEADERBOARD, AllTimeRecordsCall.Records, AllTimeRecordsCall.Profiles)]
    static void Receive(ServerAnswer answer)
    {
        if (answer.Result?[AllTimeRecordsCall.Profiles] is not JsonArray holders)
            return; // the answer holds another board
        Load(answer.Result[AllTimeRecordsCall.Records]);
        profiles = [.. holders.OfType<JsonObject>().Select(static holder => new FriendProfile(holder))];
        Arrived.Raise();
    }

    [Reset]
    static void Clear() => (entries, profiles) = ([], null);
}
