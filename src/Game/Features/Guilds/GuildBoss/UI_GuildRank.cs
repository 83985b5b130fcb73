using Game.Guild;
using Game.Profiles;

namespace Game.GuildBoss;

/// <summary>The members by damage, final blows and finds, in the running hunt or the last one.</summary>
public sealed class UI_GuildRank : PopupHelper
{
    static readonly (string Board, string Icon)[] boards =
    [
        (BossAnswers.Damage, BossLooks.DamageIcon),
        (BossAnswers.Kills, "boss_icon_slayer"),
        (BossAnswers.Finds, "boss_icon_finder"),
    ];

    UI_TabHelper tabs = null!;
    ButtonHelper world = null!;
    Podium podium = null!;
    Listing<RankRow> rows = null!;

    [Layout("UI/GuildRank")]
    static Node Build(UI_GuildRank s) =>
        Kit.StageScreen(
            s,
            new Page(BossLooks.Bay with { Pattern = "cups" }, "boss_ranks_title")
            {
                Tabs = s.tabs = Kit.Tabs(s.TabClicked, "guild_damage_leaderboard", "boss_ranks_slain", "guild_rankings_found_title"),
            },
            new Node(
                "stage",
                s.podium = Kit.Podium(),
                s.world = BossLooks
                    .Key("crown", "boss_key_world", static () => UI_GenericLeaderboard.Open(StatisticsType.GuildBossDamageTotal))
                    .At(318, 380)
            ),
            540,
            s.rows = Kit.ListOf(Kit.RankRow())
        );

    protected override void Setup()
    {
        Listen(Guilds.Changed, Refresh);
        Refresh();
        Guilds.CheckUp();
    }

    void TabClicked(int _)
    {
        rows.Rewind();
        Refresh();
    }

    void Refresh()
    {
        var (board, icon) = boards[tabs.IndexSelected];
        var standings = GuildSeason
            .StandingsOf(Bosses.Ranking(board).Where(static entry => entry.Value > 0 && UserData.MyGuildData!.IsUser(entry.Key)))
            .ConvertAll(one => one with { ScoreIcon = icon });
        world.Node.Active = tabs.IndexSelected == 0; // the world is ranked by damage only
        podium.Show(standings);
        rows.WhenEmpty(standings.Count > 0 ? "boss_ranks_few" : "boss_ranks_empty").Show(Podium.Below(standings));
    }
}
