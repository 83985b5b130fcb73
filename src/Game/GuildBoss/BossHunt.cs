/*
 * Describes the boss event to the guild's hall: its week, sign, status line, figures and best
 * result. The three names go to the GuildEvent constructor, and the members read a GuildData that
 * is handed in, so nothing is kept between calls. Sign and status both hang on IsOn.
 */
using Game.Guild;

namespace Game.GuildBoss;

/// <summary>The boss weeks as the guild's hall shows them.</summary>
sealed class BossHunt() : GuildEvent("door_boss_hunt", "quest_icon_GuildBoss", "guild_boss_event")
{
    public override bool IsItsWeek => UserData.IsMechWeek;

    [StandIn(
        "guild boss: keys to claim, bosses to collect, the finale (HasFinale), the hall's achievements and rewards (Keys), live bosses in Status"
    )]
    public override bool WantsPlayer => false;

    [StandIn("guild boss: no lock once its screen exists")]
    public override string Lock => LanguageManager.Get("coming_soon");

    public override string SignOf(GuildData guild) => IsOn ? GuildData.TierPicture(guild.MilestonePosition) : Icon;

    /// <summary>
    /// Three cases: a running event shows rank and points, one in its week but not yet on says that
    /// it starts soon, and any other has ended.
    /// </summary>
    public override string Status(GuildData guild) =>
        IsOn
            ? $"{GuildData.GetMilestoneRankNameFromIndex(guild.MilestonePosition)} · {LanguageManager.Get("guild_points", Shown(guild.GuildPoints))}"
            : LanguageManager.Get(IsItsWeek ? "starting_soon" : "guild_event_ended");

    [StandIn("guild boss: the event's screen, or the season's finale")]
    public override void Enter() => Screens.NotBuilt("GuildBossEvent");

    /// <summary>
    /// The cast comes before the multiplication, so the points are multiplied as a long.
    /// </summary>
    public override GuildFigures FiguresOf(GuildData guild) =>
        new((long)guild.GuildPoints * GuildRules.PointsShown, guild.MechPosition, ("guild_bosses_defeated", guild.BossKills));

    public override GuildMedal? BestResultOf(GuildData guild)
    {
        // A missing number fails its pattern as well, so no medal is given without both values.
        // Positions count from zero: a stored 0 is shown as 1.
        if (guild.Number("BestPosition") is not (>= 0 and var position) || guild.Number("BestPoints") is not (> 0 and var points))
            return null;
        var tier = GuildData.GetMilestonePosition((int)points);
        return new(
            GuildData.TierPicture(tier),
            $"{LanguageManager.Get("guild_best_result", GuildData.GetMilestoneRankNameFromIndex(tier), position + 1)}\n{LanguageManager.Get("guild_points", Shown((int)points))}"
        );
    }

    static string Shown(int points) => MivvoHelper.GetGuildPointsString(points, abbr: false);
}
