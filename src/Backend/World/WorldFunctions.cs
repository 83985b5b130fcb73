using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

static class WorldFunctions
{
    /// <summary>Places from 1,000 on are shown as a share of all players.</summary>
    [EachLogin]
    static void TellSize(Player player) => player.Counters[MivvoStats.ArenaSize] = Town.Size;

    [ServerFunction]
    static Claims USER_FIND(Player player, FindUserCall request) => Answer(player, player.World.Find(request.UserId)?.ToJson());

    [ServerFunction]
    static Claims GetProfile(Player player, ProfileCall request)
    {
        if (player.World.Find(request.UserId) is not { } who)
            return Answer(player, null);
        var profile = who.ToJsonWith(
            ProfileTeams.All,
            StatisticsType.ArenaDivision,
            StatisticsType.HeroLevel,
            StatisticsType.Progress_Campaign
        );
        profile["JoinDate"] = Moment.Text(who.Joined);
        if (!who.HasUnlocked(XpUnlockRules.XpUnlockType.Arena))
            profile[nameof(StatisticsType.ArenaDivision)] = -1;
        if (who.Guild is { } guild)
            profile["guildData"] = guild.ToJson(); // "GuildData" would replace the reader's own guild
        if (request.Msg == "fetchHoF")
            FameFunctions.AddTo(profile, who);
        return Answer(player, profile);
    }

    [ServerFunction]
    static Claims GUILD_FETCH_LEADERBOARD(Player player, LeaderboardCall request)
    {
        var board = Leaderboards.Named(request.Name);
        var lists = Lists(player, board);
        if (board == StatisticsType.FantasyWeekly)
            lists[Leaderboards.MULTI_LB_KEY + StatisticsType.FantasyMonthly] = Lists(player, StatisticsType.FantasyMonthly);
        return Answer(player, lists);
    }

    /// <summary>The client adds the player to the friends itself. The local list holds those who joined nearest to the player's own first day.</summary>
    static JsonObject Lists(Player player, StatisticsType by)
    {
        var isOfBossWeek = by is StatisticsType.GuildSoloLevel or StatisticsType.GuildBossDamageTotal;
        var world = isOfBossWeek ? GuildBoard.ShownWorld(player) : player.World;
        if (by == StatisticsType.None)
            return new()
            {
                ["global"] = Rows([]),
                ["friends"] = Rows([]),
                ["local"] = Rows([]),
            };
        var (board, me) = (world.Ranked(by), world.Me);
        var peers = board.All.Where(who => who != me).OrderBy(who => Math.Abs((who.Joined - me.Joined).Ticks)).Take(Leaderboards.Rows - 1);
        return new()
        {
            ["GlobalRanking"] = board.PlaceOf(player.Id),
            ["global"] = Rows(board.Top(Leaderboards.Rows)),
            ["friends"] = Rows(
                new Board(Friends.Of(player).Select(who => world.Find(who.Id)).OfType<Profile>(), by).Top(Leaderboards.Rows)
            ),
            ["local"] = Rows(peers.Append(me).OrderByDescending(who => who[by])),
        };

        JsonArray Rows(IEnumerable<Profile> players) => [.. players.Select(Row)];

        // A past board shows the players as they are today, with the score that they had.
        JsonObject Row(Profile who)
        {
            if (world == player.World || player.World.Find(who.Id) is not { } today)
                return who.ToJson(by);
            var row = today.ToJson();
            row[by.ToString()] = who[by];
            return row;
        }
    }

    /// <summary>These answers are one object, not a key among others.</summary>
    static Claims Answer(Player player, JsonObject? answer)
    {
        answer ??= new() { [ProfileCall.Error] = "NotFound" };
        var members = answer.ToList();
        answer.Clear();
        foreach (var (key, value) in members)
            player.Claims[key] = value;
        return player.Claims;
    }
}
