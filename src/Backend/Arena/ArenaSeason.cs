using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;
using static Rules.Enums.StatisticsType;

namespace Backend;

/// <summary>The player's week in a group of their division. See docs/arena.md.</summary>
static class ArenaSeason
{
    const string Group = "group";

    /// <summary>What the arena remembers and the client never sees.</summary>
    public static JsonObject Notes(Player player) => player.Records.Hidden("Arena");

    public static bool HasJoined(Player player) => player.Records.Has(UserDataType.ArenaData_v2);

    public static DateTime End(Player player) => GameCalendar.EndOfWeek(player.Records.Get(DivisionData.Key).CurrentDivision.WeekId);

    public static void Join(Player player)
    {
        if (player.Statistics[ArenaPoints] == 0)
            player.Statistics[ArenaPoints] = ArenaRules.StartingTrophies;
        SavedTeams.SaveArenaDefense(player);
        Begin(player);
        ArenaAttacks.Begin(player);
        ArenaOpponents.Draw(player);
    }

    /// <summary>Ends the player's season as it stood in its last minute, and begins this week's. Weeks in between had no group.</summary>
    public static void Turn(Player player)
    {
        var record = player.Records.Get(DivisionData.Key);
        if (record.SeasonResults is { } unclaimed)
            Mail.Send(player, "arena_season_mail_title", "arena_season_mail_msg", Rewards(player, unclaimed));
        var then = player.World.At(GameCalendar.LastMinuteOf(record.CurrentDivision.WeekId));
        var standings = Standings(player, then);
        record.SeasonResults = new()
        {
            CurrentDivision = record.CurrentDivision,
            ArenaPoints = player.Statistics[ArenaPoints],
            RankPosition = standings.PlaceOf(player.Id),
            Players = [.. standings.All.Select(who => who.ToJson())],
        };
        var place = then.Ranked(ArenaPoints).PlaceOf(player.Id);
        BestRanks.Record(player, HofEvents.Arena, then.Week, place, player.Statistics[ArenaPoints]);
        // The new division follows from the trophies that the last day's attacks have left.
        ArenaAttacks.FightUntil(player, player.Now);
        Begin(player);
    }

    /// <summary>The group is drawn from the player's division, and from its neighbours where that has too few.</summary>
    static void Begin(Player player)
    {
        var division = player.World.DivisionOf(player.Statistics[ArenaPoints]);
        if (division < player.Statistics[ArenaDivision])
            AchievementFunctions.MailArenaRank(player);
        player.Statistics[ArenaDivision] = division;
        var luck = player.World.Luck.About("arena group").About(player.Week);
        player.Records.Get(DivisionData.Key).CurrentDivision = new(player.Week, division);
        Notes(player)[Group] = new JsonArray([
            .. player
                .World.Residents.Where(who => who.AtStartOfWeek[ArenaPoints] > 0 && !who.Habits.HasStopped(player.Now))
                .OrderBy(who => (Math.Abs(who[ArenaDivision] - division), luck.About(who.Id).Seed))
                .Take(ArenaRules.GroupSize - 1)
                .Select(who => (JsonNode)who.Id),
        ]);
    }

    static Board Standings(Player player, Population world) =>
        new(Notes(player).TextsOf(Group).Prepend(player.Id).Select(world.Find).OfType<Profile>(), ArenaPoints);

    public static Reward[] Rewards(Player player, DivisionData.SeasonData season) =>
        [
            .. RankingRewards
                .OfArena(
                    player.Tuning,
                    season.RankPosition,
                    season.CurrentDivision.DivisionIndex,
                    player.Content.ConstantNumbers("ArenaDivisions").Length,
                    Unlocks.IsOpen(player, Unlock.TechTree)
                )
                .Where(reward => reward.Value > 0)
                .Select(reward => new Reward(reward.Key, reward.Value)),
        ];

    /// <summary>The whole group, and the top of the world with the player below it.</summary>
    public static void SendBoards(Player player)
    {
        var world = player.World.Ranked(ArenaPoints);
        var place = world.PlaceOf(player.Id);
        var rows = world.Top(Leaderboards.Rows).Index();
        player.Claims[ArenaCheckupCall.GlobalRanking] = place;
        player.Claims[ArenaCheckupCall.Group] = new JsonArray([.. Standings(player, player.World).All.Select(who => who.ToJson())]);
        player.Claims[ArenaCheckupCall.Overall] = new JsonArray([
            .. (place < Leaderboards.Rows ? rows : rows.Append((place, player.World.Me))).Select(Placed),
        ]);

        static JsonObject Placed((int Place, Profile Who) row)
        {
            var json = row.Who.ToJson();
            json["Position"] = row.Place;
            return json;
        }
    }
}
