using System.Text.Json.Nodes;
using Game.Profiles;

namespace Game.Guild;

/// <summary>One guild of a ranking.</summary>
/// <param name="Position">From 0.</param>
public sealed record GuildLeaderboardWrap(GuildData GuildData, int Position, int StatValue)
{
    public static List<GuildLeaderboardWrap> ReadAll(JsonNode? list) =>
        [
            .. from entry in (list as JsonArray ?? []).OfType<JsonObject>()
            select new GuildLeaderboardWrap(
                new(entry["rawGuildData"]),
                Core.TryParseInt(entry["position"]),
                entry["statValue"] is { } value ? Core.TryParseInt(value) : 0
            ),
        ];

    /// <summary>For the kit's rows and podium. A tap on another guild opens its snapshot.</summary>
    public Standing StandingWith(long score) =>
        new(Position + 1, GuildData.Name, score)
        {
            Emblem = GuildData.Settings.Emblem,
            Detail = LanguageManager.Get("guild_size", GuildData.GuildSize, CloudStats.MaxGuildSize),
            IsMine = GuildData.IsMine,
            Tapped = GuildData.IsMine ? null : () => UI_GuildSnapScreen.Open(GuildData),
        };
}

/// <summary>The rankings of the boss weeks: guilds by points, players by damage.</summary>
public sealed class UI_GuildLeaderboard : PopupHelper
{
    static readonly Theme theme = GuildHall.Theme with { Scene = "BATTLE_GUILD", Pattern = "cups" };

    Podium podium = null!;
    Listing<RankRow> rows = null!;
    UI_TabHelper kinds = null!,
        ranges = null!;
    Node loading = null!;
    JsonObject? result;

    [Layout("UI/GuildLeaderboard")]
    static Node Build(UI_GuildLeaderboard s) =>
        Kit.StageScreen(
            s,
            new Page(theme, "guild_rankings") { Tabs = s.kinds = Kit.Tabs(s.UpdateWidgets, "guild_guilds", "guild_players") },
            s.podium = Kit.Podium(),
            500,
            s.ranges = Kit.Tabs(s.UpdateWidgets, "leaderboard_global", "leaderboard_local").Named("ranges"),
            s.rows = Kit.ListOf(Kit.RankRow()).Holding(s.loading = Kit.Loading().At(0, -220))
        );

    protected override void Setup() => PlayFabManager.FetchGuildLeaderboard(GuildBoardCall.Name);

    [OnAnswer(PlayFabCalls.GUILD_FETCH_LEADERBOARD, GuildKeys.TopGuilds, GuildKeys.NearGuilds, GuildKeys.TopPlayers, GuildKeys.NearPlayers)]
    static void OnLeaderboardLoad(ServerAnswer answer)
    {
        if (answer.Parameters["name"]?.ToString() != GuildBoardCall.Name || Screens.Find<UI_GuildLeaderboard>() is not { } screen)
            return;
        screen.result = answer.Result ?? [];
        screen.UpdateWidgets(0);
    }

    void UpdateWidgets(int _)
    {
        if (result is null)
            return;
        var (isGuilds, isGlobal) = (kinds.IndexSelected == 0, ranges.IndexSelected == 0);
        var standings = isGuilds
            ? GuildsOf(isGlobal ? GuildKeys.TopGuilds : GuildKeys.NearGuilds)
            : PlayersOf(isGlobal ? GuildKeys.TopPlayers : GuildKeys.NearPlayers);
        loading.Active = false;
        // The guilds around the player's own are seldom the best ones, who keep the podium.
        podium.Show(isGuilds ? GuildsOf(GuildKeys.TopGuilds) : standings);
        rows.WhenEmpty("leaderboard_empty").Rewind();
        var listed = Podium.Below(standings);
        rows.Show(listed);
        if (!isGlobal && listed.FindIndex(static one => one.IsMine) is > 2 and var own)
            rows.Get<ScrollView>()!.ScrollTo((own - 2) * rows.Rows.CellHeight);
    }

    List<Standing> GuildsOf(string key) =>
        GuildLeaderboardWrap
            .ReadAll(result![key])
            .ConvertAll(static entry => entry.StandingWith((long)entry.StatValue * GuildRules.PointsShown));

    List<Standing> PlayersOf(string key) =>
        [
            .. (result![key] as JsonArray ?? [])
                .Select(static row => new FriendProfile(row))
                .Select(
                    static (who, place) =>
                        UI_LeaderboardWidget.StandingOf(who, StatisticsType.GuildBossDamageTotal) with
                        {
                            Rank = place + 1,
                            ScoreIcon = "nav_battle_icon",
                            ScoreText = UI_LeaderboardWidget.FormatStat(StatisticsType.GuildBossDamageTotal, who.StatValue),
                        }
                ),
        ];
}
