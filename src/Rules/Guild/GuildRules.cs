using static Rules.Enums;

namespace Rules;

public enum GuildRole
{
    None,
    Member,
    Officer,
    Leader,
}

/// <summary>Names, roles, prices and the calendar of guilds.</summary>
public static class GuildRules
{
    public const int Crests = 60,
        Badges = 23,
        BadgeColours = 5,
        Flags = 210,
        ShortestName = 3,
        LongestName = 25,
        LongestDescription = 99,
        TopTier = 26;

    /// <summary>A member who has been away this long can be removed even during an event.</summary>
    public const int InactiveDays = 7;

    /// <summary>Guild points are stored as a tenth of what the player reads.</summary>
    public const int PointsShown = 10;

    public static int Price(TuningDB tuning, bool isNew) => isNew ? tuning.Read<Prices>().New : tuning.Read<Prices>().Change;

    [TuningRow(TuningStats.Guild_NewAndEditCost)]
    sealed record Prices(int New, int Change);

    public static string TidyName(string name) =>
        string.Join(' ', name.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToUpperInvariant();

    /// <summary>The key of a text that says what is wrong with a tidied name and a description; null when nothing is.</summary>
    /// <param name="language">Its bad words count too; by its English name.</param>
    public static string? FaultOf(string name, string description, string? language = null) =>
        name.Length is < ShortestName or > LongestName || !name.Any(char.IsLetterOrDigit) ? "guild_name_invalid"
        : description.Length > LongestDescription || (name + description).Any(char.IsControl) ? "feedback_invalid_input"
        : BadWords.HasBadWords(name.Replace('_', ' '), language) || BadWords.HasBadWords(description, language) ? "feedback_input_bad_words"
        : null;

    /// <summary>Whether the role may do this to a member of the other role.</summary>
    public static bool Allows(GuildRole role, ActionType action, GuildRole target) =>
        action switch
        {
            ActionType.Promote => (role, target) is (GuildRole.Leader, GuildRole.Member),
            ActionType.Demote => (role, target) is (GuildRole.Leader, GuildRole.Officer),
            _ => target != GuildRole.None && role > target,
        };

    /// <summary>Even weeks belong to the guild boss, odd ones to Club Smash.</summary>
    public static bool IsBossWeek(int week) => week % 2 == 0;

    /// <summary>An event takes the last <paramref name="days"/> of its week.</summary>
    public static DateTime EventStart(int week, int days) => GameCalendar.EndOfWeek(week).AddDays(-days);

    /// <summary>The tier that these points reach, from Bronze III (0) to Onyx I.</summary>
    public static int TierOf(TuningDB tuning, int points) =>
        Math.Min(TopTier, tuning.GetArray(TuningStats.Guild_Rewards_Buckets).TakeWhile(needed => points >= needed).Count());

    /// <summary>The number of defeated bosses from which nobody can leave the guild before the week ends.</summary>
    public static int FirstBossMilestone(TuningDB tuning) => tuning.GetValue(TuningStats.Guild_Milestones_Requirements_GuildBoss, 0);
}
