using static Rules.Enums;
using static Rules.Enums.StatisticsType;

namespace Rules;

/// <summary>The statistics that have a leaderboard, and their names on the wire.</summary>
public static class Leaderboards
{
    public const int Rows = 30;

    /// <summary>Begins the key under which an answer carries a second board.</summary>
    public const string MULTI_LB_KEY = "lb_multiResult_";

    public static readonly IReadOnlyList<StatisticsType> All =
    [
        Progress_Campaign,
        Progress_Sewer,
        Progress_Sewer_Red,
        Progress_Sewer_Green,
        Progress_Sewer_Yellow,
        Progress_Sewer_Blue,
        Progress_Sewer_Purple,
        HardModeLevel,
        HeroLevel,
        GuildSoloLevel,
        GuildBossDamageTotal,
        EventMonopoly,
        EventBattleship,
        EventCarSmash,
        EventSlots,
        TechnoPoints,
        ClubSmashPoints,
        ClubSmashDamage,
        ClubSmashDamageTotal,
        FantasyWeekly,
        FantasyMonthly,
    ];

    public static string NameOf(StatisticsType board) =>
        board switch
        {
            Progress_Campaign => nameof(BattleMode.Campaign),
            Progress_Sewer => nameof(BattleMode.Sewer),
            HardModeLevel => nameof(BattleMode.HardMode),
            _ => board.ToString(),
        };

    /// <summary>None for a name that is no board.</summary>
    public static StatisticsType Named(string name) => All.FirstOrDefault(board => NameOf(board) == name);
}
