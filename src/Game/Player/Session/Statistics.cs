/*
 * Keeps the player's statistics as ints in a dictionary and passes counters on to MivvoStats.
 * RegisterStatistics fills the dictionary at login; play then changes it through the local setters
 * and adders, and later answers overwrite only what LoadStatisticsClaims lets through. Week-scored
 * statistics carry their week inside the stored number, and GetValue turns an older week's score
 * into 0. Values too large for an int are split between their key and a low counter.
 */
using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// The player's statistics and counters. The game changes them the moment it grants something; the backend counts by the same rules
/// and has the last word at the next login.
/// </summary>
public static partial class Statistics
{
    /// <summary>
    /// A week-scored statistic is held with its week packed into the number, so read it through
    /// GetValue or GetParsedScore.
    /// </summary>
    static readonly Dictionary<StatisticsType, int> _statistics = [];

    /// <summary>A statistic or counter was changed during play.</summary>
    public static readonly Signal Changed = new();

    /// <summary>The account level with which the player logged in.</summary>
    public static int StartingXp { get; private set; }

    // ---------- statistics ----------

    /// <summary>The value; of a week-scored statistic this week's score.</summary>
    public static int GetValue(StatisticsType stat)
    {
        // A player without a stored level is at level 1; other missing statistics count as 0.
        if (!_statistics.TryGetValue(stat, out var value))
            return stat == StatisticsType.XpLevel ? 1 : 0;
        // With login week 12, a score stored for week 11 reads as 0, though the entry itself
        // stays.
        return !IsEmbedded(stat) ? value
            : ParseWeeklyScore(value) is var (week, score) && week == UserData.LoginWeek ? score
            : 0;
    }

    /// <summary>The value with its week.</summary>
    public static int GetValueRaw(StatisticsType stat) => _statistics.GetValueOrDefault(stat);

    public static bool HasValue(StatisticsType stat) => _statistics.ContainsKey(stat);

    /// <summary>
    /// For a week-scored statistic, a value up to TopPlainScore is a bare score and gets the login
    /// week added; a larger one is stored as it is. Changed is not raised here.
    /// </summary>
    public static void SetValueLocally(StatisticsType stat, int value) =>
        _statistics[stat] =
            IsEmbedded(stat) && value <= StatisticsRules.TopPlainScore ? FormatWeeklyScore(UserData.LoginWeek, value) : value;

    public static void AddToStatisticsLocally(StatisticsType stat, int value)
    {
        // An earlier week's score is over: the first points of a week begin at nothing.
        if (IsEmbedded(stat))
            SetValueLocally(stat, GetValue(stat) + value);
        else
            _statistics[stat] = GetValueRaw(stat) + value;
        Changed.Raise();
    }

    public static bool IsEmbedded(StatisticsType stat) => StatisticsRules.IsWeekScored(stat);

    public static int FormatWeeklyScore(int weekId, int score) => StatisticsRules.FormatWeekly(weekId, score);

    public static (int Week, int Score) ParseWeeklyScore(int scoreRaw) => StatisticsRules.ParseWeekly(scoreRaw);

    public static (int Week, int Score) GetParsedScore(StatisticsType stat) => ParseWeeklyScore(GetValueRaw(stat));

    /// <summary>The whole list, as the login brings it.</summary>
    public static void RegisterStatistics(JsonObject? values)
    {
        _statistics.Clear();
        // Unknown names are skipped. Values go in raw, so a score from an earlier week keeps that
        // week.
        foreach (var (name, value) in values ?? [])
            if (Core.TryParseEnum(StatisticsType.None, name) is var stat && stat != StatisticsType.None)
                _statistics[stat] = value.IntOrZero();
        // Must follow the loop, since XpLevel reads the new list.
        StartingXp = XpLevel;
    }

    /// <summary>What a server function counted. During play the player's own count stands until the next login, except for what only the server knows.</summary>
    [OnAnswerKey(AnswerKeys.Statistics)]
    static void LoadStatisticsClaims(JsonNode? data, ServerAnswer answer)
    {
        if (data is not JsonObject claims)
        {
            Core.LogError("Claims of statistics that are no object: {0}", data?.ToJsonString());
            return;
        }
        var hasChanged = false;
        foreach (var (name, value) in claims)
        {
            var stat = Core.TryParseEnum(StatisticsType.None, name);
            if (stat == StatisticsType.None || GetValue(stat) == value.IntOrZero())
                continue;
            // Outside LOGIN_CHECK only the listed statistics are taken over: a VipLevel claim in
            // another answer is dropped.
            if (
                answer.Call == PlayFabCalls.LOGIN_CHECK
                || stat
                    is StatisticsType.AttackTeamPower
                        or StatisticsType.DefenseTeamPower
                        or StatisticsType.ArenaPoints
                        or StatisticsType.ArenaDivision
                        or StatisticsType.ClubSmashDamage
                        or StatisticsType.ClubSmashDamageTotal
            )
            {
                SetValueLocally(stat, value.IntOrZero());
                hasChanged = true;
            }
        }
        // Raised once for the whole answer, because SetValueLocally for statistics raises nothing
        // itself.
        if (hasChanged)
            Changed.Raise();
    }

    [Reset]
    public static void Clear()
    {
        _statistics.Clear();
        StartingXp = 0;
    }

    // ---------- counters ----------

    public static int GetValue(MivvoStats stat) => MivvoStats.GetValue(stat);

    public static void SetValueLocally(MivvoStats stat, int value)
    {
        MivvoStats.SetValueLocally(stat, value);
        Changed.Raise();
    }

    public static void AddToStatisticsLocally(MivvoStats stat, int value) => SetValueLocally(stat, GetValue(stat) + value);

    /// <summary>Spending some currencies counts toward bars and quests.</summary>
    public static void CheckForCurrencyTracking(Currency currency, int amount)
    {
        if (StatisticsRules.SpentCounterOf(currency) is var counter and not MivvoStats.None)
            AddToStatisticsLocally(counter, amount);
    }

    // ---------- values too large for one integer ----------

    public static int GetRounder(Enum key) => StatisticsRules.RounderOf(key);

    /// <summary>
    /// None for a key without a low part; OwnScores tells the two kinds apart by this.
    /// </summary>
    public static MivvoStats GetRounderAddStat64(Enum key) => StatisticsRules.LowPartOf(key);

    /// <summary>
    /// Joins the two parts: with a rounder of 1,000, a stored 12 and a low counter of 345 give
    /// 12,345.
    /// </summary>
    public static long GetValueLong64(Enum key)
    {
        // GetPlainValue already gives 0 for an old week, but the low counter carries no week and
        // would still be added.
        if (key is StatisticsType stat && IsEmbedded(stat) && HasValue(stat) && GetParsedScore(stat).Week != UserData.LoginWeek)
            return 0; // the low part is last week's too
        // Widened before multiplying, as the product can exceed an int.
        return (long)GetRounder(key) * GetPlainValue(key) + GetValue(GetRounderAddStat64(key));
    }

    /// <summary>
    /// Needs a key with a low part and a rounder other than 0. With a rounder of 1,000, 12,345 is
    /// stored as 12 and 345; the quotient must fit an int.
    /// </summary>
    public static void SetValueLong64(Enum key, long value)
    {
        var rounder = GetRounder(key);
        if (key is StatisticsType stat)
            SetValueLocally(stat, (int)(value / rounder));
        else
            SetValueLocally((MivvoStats)key, (int)(value / rounder));
        SetValueLocally(GetRounderAddStat64(key), (int)(value % rounder));
    }

    /// <summary>
    /// For a week-scored statistic this is the score without its week.
    /// </summary>
    static int GetPlainValue(Enum key) =>
        key switch
        {
            StatisticsType stat => GetValue(stat),
            MivvoStats counter => GetValue(counter),
            _ => 0,
        };

    // ---------- account level ----------

    public static int XpRequired => TuningDB.Table.GetXpRequired(XpLevel);
    public static bool IsXpLevelUpReady => Inventory.GetCurrency(Currency.XP) >= XpRequired;

    /// <summary>
    /// Check IsXpLevelUpReady first, because ChargeCurrency only warns when XP is short and charges
    /// anyway. The charge must come before the new level: XpRequired depends on XpLevel, so the
    /// other order would take the next level's price.
    /// </summary>
    public static void LevelUpXpLocally()
    {
        Inventory.ChargeCurrency(Currency.XP, XpRequired);
        SetValueLocally(StatisticsType.XpLevel, XpLevel + 1);
    }

    // ---------- by name ----------

    public static int XpLevel => GetValue(StatisticsType.XpLevel);
    public static int VipLevel => GetValue(StatisticsType.VipLevel);
    public static int ArenaPoints => GetValue(StatisticsType.ArenaPoints);
    public static int AvatarIndex => GetValue(StatisticsType.AvatarIndex);
    public static int CampaignLevel => GetValue(StatisticsType.Progress_Campaign);
    public static int SewerLevel_Main => GetValue(StatisticsType.Progress_Sewer);
    public static int HardModeLevel => GetValue(StatisticsType.HardModeLevel);

    public static int BattleshipShips => GetValue(StatisticsType.EventBattleship);
    public static int MonopolyStarsCumulative => GetValue(StatisticsType.EventMonopoly);

    /// <summary>
    /// Counted in day indexes: 0 on the first day, 3 when that day was 100 and today is 103.
    /// </summary>
    public static int DaysSinceFirstLogin => MivvoHelper.CurrentDayIndex - GetValue(MivvoStats.FirstLoginDay);
    public static int LastWelcomeCollected => GetValue(MivvoStats.DailyWelcomeBack);
    public static int AchievementPoints => GetValue(MivvoStats.AchievementMilestonePoints);
    public static int HardModeUnlockDay => GetValue(MivvoStats.HardModeUnlockDay);
    public static int FriendCrateRoll => GetValue(MivvoStats.FriendCrateRoll);
    public static int ArenaRefreshies => GetValue(MivvoStats.ArenaRefreshies);
    public static int VipDailyRoll => GetValue(MivvoStats.VipDailyRoll);
    public static int SummonCount => GetValue(MivvoStats.Count_Summon);
    public static int DailyPoints => GetValue(MivvoStats.DailyPoints);
    public static int PokerCount => GetValue(MivvoStats.Count_Poker);
}
