using System.Text.Json.Nodes;

namespace Game.LiveEvents;

/// <summary>The week's settings that are the same for every player. Each login brings them anew.</summary>
public static class TitleEventsData
{
    /// <summary>The kinds of fighters that this week's techno arena offers.</summary>
    public static IReadOnlyList<int> TechnoHeroes { get; private set; } = [];

    /// <summary>The kinds of fighters that this club smash asks for.</summary>
    public static IReadOnlyList<int> ClubSmashHeroes { get; private set; } = [];

    [OnAnswerKey(LoginCheckCall.EventSettings)]
    static void LoadEventsTuning(JsonNode? value, ServerAnswer answer)
    {
        var payload = value as JsonObject ?? [];
        TechnoHeroes = UserData.LoadList(payload[nameof(TechnoHeroes)] as JsonArray ?? []);
        ClubSmashHeroes = UserData.LoadList(payload[nameof(ClubSmashHeroes)] as JsonArray ?? []);
    }

    [Reset]
    public static void Clear() => (TechnoHeroes, ClubSmashHeroes) = ([], []);
}
