using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;
using static Rules.Enums.StatisticsType;

namespace Backend;

/// <summary>An opponent as the client shows them. The battle is against this team and for these trophies, so the preview is true.</summary>
sealed record Opponent(Profile Who, int Trophies)
{
    public static Opponent? Of(Player player, JsonObject profile, DateTime shownAt) =>
        player.World.At(shownAt).Find(profile.TextOf("PlayFabId")) is { } who ? new(who, profile.Int(nameof(ArenaPoints))) : null;
}

/// <summary>The ten whom the player may attack.</summary>
static class ArenaOpponents
{
    const string Offered = "offered";

    /// <summary>The distance in trophies from one opponent to the next. They lie around the player's own: safe wins and risky ones.</summary>
    const int Step = 24;

    public static DateTime OfferedAt(Player player) => Moment.Parse(ArenaSeason.Notes(player).TextOf(Offered));

    /// <summary>Generated players who still play in the arena, the nearest in trophies first.</summary>
    public static IEnumerable<Resident> Rivals(Player player) =>
        player
            .World.Near(ArenaPoints, player.Statistics[ArenaPoints])
            .Where(who => who[ArenaPoints] > 0 && !who.Habits.HasStopped(player.Now));

    public static void Draw(Player player)
    {
        var rivals = Rivals(player).Select(who => (Who: who, Trophies: who[ArenaPoints])).ToList();
        var matches = new JsonArray();
        for (var i = 0; i < ArenaRules.Opponents; i++)
        {
            var aim = player.Statistics[ArenaPoints] + (i - ArenaRules.Opponents / 2) * Step + Step / 2;
            var near = rivals.OrderBy(rival => Math.Abs(rival.Trophies - aim)).Take(Step).ToList();
            var drawn = near[player.Random.Next(near.Count)];
            rivals.Remove(drawn);
            matches.Add(drawn.Who.ToJsonWith([UserDataType.ArenaTeamData]));
        }
        player.Records.Set(UserDataType.ArenaMatches, matches);
        ArenaSeason.Notes(player)[Offered] = Moment.Text(player.World.Now);
    }

    public static Opponent? Find(Player player, string? id) =>
        player.Records.Array(UserDataType.ArenaMatches).OfType<JsonObject>().FirstOrDefault(match => match.TextOf("PlayFabId") == id)
            is { } offered
            ? Opponent.Of(player, offered, OfferedAt(player))
            : null;
}
