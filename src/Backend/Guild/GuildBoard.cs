using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What a guild achieved in one boss week.</summary>
public sealed record GuildScore(int Points, int Kills);

/// <summary>The guilds' ranking of the boss weeks. A generated guild follows a curve until the event stores a score for it.</summary>
public static class GuildBoard
{
    const int GuildRows = 30,
        PlayerRows = 20,
        WeeksRemembered = 6;

    static string Kind(int week) => $"guild score {week}";

    /// <summary>The week whose ranking is up: the running boss event's, else the last one's.</summary>
    public static int ShownWeek(Player player) =>
        !GuildRules.IsBossWeek(player.Week) ? player.Week - 1
        : GuildClock.IsEventOn(player) ? player.Week
        : player.Week - 2;

    /// <summary>The players when that ranking was last open: now, while the event runs.</summary>
    public static Population ShownWorld(Player player) =>
        ShownWeek(player) is var week && week == player.Week ? player.World : player.World.At(GameCalendar.LastMinuteOf(week));

    public static void SetScore(Player player, string guildId, int week, GuildScore score) =>
        player.World.Store.Set(Kind(week), guildId, score);

    public static GuildScore ScoreOf(Player player, GuildInfo guild, int week) =>
        player.World.Store.Get<GuildScore>(Kind(week), guild.Id) ?? Curve(player, guild.Id, week, player.Now);

    /// <summary>What the generated members of a guild have achieved by then. A guild that a player founded has no curve.</summary>
    internal static GuildScore Curve(Player player, string guildId, int week, DateTime at)
    {
        if (player.World.AmbitionOf(guildId) is not { } ambition)
            return new(0, 0);
        var (start, luck) = (GuildClock.EventStart(player, week), player.World.Luck.About("boss points").About(guildId));
        var hours = (GameCalendar.EndOfWeek(week) - start).TotalHours;
        var share = Math.Clamp(Math.Floor((at - start).TotalHours) / hours, 0, 1);
        var points = (int)(
            40 * Math.Pow(90, ambition * ambition) * luck.About(week).Skewed(0.7, 1.4) * Math.Pow(share, luck.Between(0.8, 1.2))
        );
        return new(points, (int)(points / (2 + 14 * ambition * ambition)));
    }

    /// <summary>All guilds, the best first.</summary>
    public static List<(string Id, GuildScore Score)> Ranking(Player player, int week)
    {
        var stored = player.World.Store.All<GuildScore>(Kind(week));
        return
        [
            .. player
                .World.Guilds.Select(guild =>
                    (guild.Id, Score: stored.GetValueOrDefault(guild.Id) ?? Curve(player, guild.Id, week, player.Now))
                )
                .OrderByDescending(entry => entry.Score.Points),
        ];
    }

    /// <summary>From 0.</summary>
    public static int PlaceOf(Player player, string guildId, int week) => Ranking(player, week).FindIndex(entry => entry.Id == guildId);

    internal static void Describe(Player player, GuildInfo guild, JsonObject json)
    {
        var score = ScoreOf(player, guild, ShownWeek(player));
        json["GuildPoints"] = score.Points.ToString();
        json[GuildKeys.BossKills] = score.Kills.ToString();
    }

    /// <summary>The guild's place, and the best of its recent finished weeks.</summary>
    internal static void DescribePlaces(Player player, GuildInfo guild, JsonObject json)
    {
        var shown = ShownWeek(player);
        if (ScoreOf(player, guild, shown).Points > 0)
            json["LeaderboardPosition"] = PlaceOf(player, guild.Id, shown).ToString();
        var (week, points) = Enumerable
            .Range(shown == player.Week ? 1 : 0, WeeksRemembered)
            .Select(back => (Week: shown - 2 * back, ScoreOf(player, guild, shown - 2 * back).Points))
            .MaxBy(past => past.Points);
        if (points > 0)
            (json["BestPosition"], json["BestPoints"]) = (PlaceOf(player, guild.Id, week).ToString(), points.ToString());
    }

    /// <summary>The best guilds and those around the player's; the best players and the player's guildmates.</summary>
    [ServerFunction]
    static Claims Fetch(Player player, GuildBoardCall _)
    {
        var (own, week) = (Guilds.Advance(player), ShownWeek(player));
        var ranking = Ranking(player, week);
        var near = Math.Clamp(ranking.FindIndex(entry => entry.Id == own?.Id) - GuildRows / 2, 0, Math.Max(0, ranking.Count - GuildRows));
        player.Claims[GuildKeys.TopGuilds] = Rows(0);
        player.Claims[GuildKeys.NearGuilds] = Rows(near);
        var then = ShownWorld(player);
        const StatisticsType damage = StatisticsType.GuildBossDamageTotal;
        player.Claims[GuildKeys.TopPlayers] = Players(Scored(then.Ranked(damage).Top(PlayerRows)));
        var guildmates = Scored(own is null ? [] : then.MembersOf(own.Id));
        // What the hunt itself has counted, so that its own board says the same.
        if (own is not null && Hunts.Of(player, own).Shown is { } hunt && hunt.Week == week)
            guildmates = guildmates.Select(one =>
                (one.Who, (int)(hunt.Damage.GetValueOrDefault(one.Who.Id) / StatisticsRules.RounderOf(damage)))
            );
        player.Claims[GuildKeys.NearPlayers] = Players(
            guildmates.Where(static one => one.Score > 0).OrderByDescending(static one => one.Score)
        );
        return player.Claims;

        IEnumerable<(Profile Who, int Score)> Scored(IEnumerable<Profile> players) => players.Select(who => (who, (int)who[damage]));

        JsonArray Rows(int first) =>
            [
                .. ranking
                    .Skip(first)
                    .Take(GuildRows)
                    .Select(
                        (entry, i) =>
                            new JsonObject
                            {
                                ["rawGuildData"] = Guilds.Summary(player, player.World.FindGuild(entry.Id)!),
                                ["position"] = first + i,
                                ["statValue"] = entry.Score.Points,
                            }
                    ),
            ];

        // The rows show the players as they are today.
        JsonArray Players(IEnumerable<(Profile Who, int Score)> ranked) =>
            [
                .. ranked
                    .Take(PlayerRows)
                    .Select(one =>
                    {
                        var row = (player.World.Find(one.Who.Id) ?? one.Who).ToJson();
                        row["StatValue"] = one.Score;
                        return row;
                    }),
            ];
    }
}
