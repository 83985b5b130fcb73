using static Rules.Enums;

namespace Rules;

/// <summary>
/// The main sewer and those of the factions. All climb through the one table of floors, the faction sewers from a start of their
/// own. None stands for the main sewer, Purple for White too.
/// </summary>
public static class SewerRules
{
    /// <summary>Wins a day in a faction sewer.</summary>
    public const int MAX_DAILY_ATTEMPTS = 5;

    /// <summary>The rows of the table of floors.</summary>
    public const int ROWS = 1000;

    /// <param name="FactionsFrom">The floor of the main sewer that opens those of the factions from red to blue.</param>
    /// <param name="BlockSize">Floors for which a faction sewer asks for the same points.</param>
    /// <param name="FactionStart">The first row of the factions from red to blue.</param>
    /// <param name="MasteryFrom">From this floor to the next one the mastery that is shown rises to 60.</param>
    [TuningRow(TuningStats.Sewer_Unlocks)]
    sealed record Floors(
        int FactionsFrom,
        int PurpleFrom,
        int BlockSize,
        int FactionStart,
        int PurpleStart,
        int MasteryFrom,
        int MasteryTo
    );

    /// <param name="MatchPercent">What a fighter gains for matching the floor's class, and again for its faction.</param>
    /// <param name="HarderFrom">From this row on the enemies gain strength.</param>
    /// <param name="GrowthHundredths">Of a percent, with each row.</param>
    [TuningRow(TuningStats.Sewer_Modifiers)]
    sealed record Modifiers(int MatchPercent, int HarderFrom, int GrowthHundredths);

    [TuningRow(TuningStats.Battle_RewardOoze)]
    sealed record OozeReward(int FirstFloor, int GrowthThousandths);

    /// <summary>White has no sewer of its own: its fighters go into the purple one.</summary>
    public static bool Exists(ColorType sewer) => sewer is (>= ColorType.Red and <= ColorType.Purple) or ColorType.None;

    /// <summary>A faction's sewer lets in only that faction.</summary>
    public static bool MayEnter(ColorType sewer, ColorType faction) => sewer == ColorType.None || StringX.IsOfFactionType(faction, sewer);

    /// <summary>The statistic that holds the progress in a sewer.</summary>
    public static StatisticsType GetStatType(ColorType sewer) =>
        sewer switch
        {
            ColorType.Red => StatisticsType.Progress_Sewer_Red,
            ColorType.Green => StatisticsType.Progress_Sewer_Green,
            ColorType.Yellow => StatisticsType.Progress_Sewer_Yellow,
            ColorType.Blue => StatisticsType.Progress_Sewer_Blue,
            ColorType.Purple or ColorType.White => StatisticsType.Progress_Sewer_Purple,
            _ => StatisticsType.Progress_Sewer,
        };

    /// <summary>The key of the day's wins in the record of daily grants.</summary>
    public static string GetDailyKey(ColorType sewer) => "SewersBeat" + sewer;

    /// <summary>The table's row of a sewer's level.</summary>
    public static int GetRow(TuningDB tuning, ColorType sewer, int level) =>
        sewer switch
        {
            ColorType.None => level,
            ColorType.Purple => tuning.Read<Floors>().PurpleStart + level,
            _ => tuning.Read<Floors>().FactionStart + level,
        };

    /// <summary>Heroes of this class and faction are stronger on a floor.</summary>
    public static (HeroClass Class, ColorType Faction) GetBonus(int row) => ((HeroClass)(row % 5), (ColorType)(row % 6));

    /// <summary>Whether the main sewer has been climbed far enough for the faction sewers.</summary>
    public static bool IsFactionSewerUnlocked(TuningDB tuning, int mainLevel, bool purpleAndWhite) =>
        mainLevel >= GetUnlockLevel(tuning, purpleAndWhite);

    public static int GetUnlockLevel(TuningDB tuning, bool purpleAndWhite) =>
        purpleAndWhite ? tuning.Read<Floors>().PurpleFrom : tuning.Read<Floors>().FactionsFrom;

    /// <summary>The enemies' health and attack in percent. Deep down it rises with each row, against the player's gear.</summary>
    public static int GetStrength(TuningDB tuning, int row)
    {
        var modifiers = tuning.Read<Modifiers>();
        return 100 + Math.Max(0, row - modifiers.HarderFrom) * modifiers.GrowthHundredths / 100;
    }

    /// <summary>The mastery level that the enemies are said to have. It has no cap.</summary>
    public static int GetShownMastery(TuningDB tuning, int level)
    {
        var floors = tuning.Read<Floors>();
        return Math.Max(level - floors.MasteryFrom, 0) * 60 / Math.Max(floors.MasteryTo - floors.MasteryFrom, 1);
    }

    /// <summary>The levels of all faction sewers together that a faction sewer needs at this level.</summary>
    public static int GetRequiredUnlockPoints(TuningDB tuning, int level)
    {
        var block = level / Math.Max(tuning.Read<Floors>().BlockSize, 1);
        return block == 0 ? 0 : tuning.GetValueWithAutoCap(TuningStats.Sewer_Unlocks_Increments, block - 1);
    }

    public static int GetXp(TuningDB tuning, int row)
    {
        var xp = tuning.GetValue(TuningStats.Level_Xp_Reward_Sewer, row / 10);
        return row < 1 ? xp
            : (row + 1) % 50 == 0 ? xp * 5
            : (row + 1) % 10 == 0 ? xp * 2
            : xp;
    }

    /// <summary>XP and ooze of a floor. Only faction sewers pay more ooze on every tenth floor.</summary>
    public static List<Reward> GetRewards(TuningDB tuning, ColorType sewer, int row, int xpLevel)
    {
        var reward = tuning.Read<OozeReward>();
        var ooze = Core.GetOozeTotal(tuning, xpLevel, reward.FirstFloor * MathF.Pow(reward.GrowthThousandths / 1000f, row));
        if (sewer != ColorType.None)
            ooze *=
                (row + 1) % 50 == 0 ? 4
                : (row + 1) % 10 == 0 ? 2
                : 1;
        return [new(Currency.XP, GetXp(tuning, row)), new(Currency.Ooze, ooze)];
    }

    /// <summary>What a fighter gains for matching the floor's class, and again for its faction.</summary>
    public static int BonusPercent(TuningDB tuning) => tuning.Read<Modifiers>().MatchPercent;

    /// <summary>The sewers of the factions begin further down in the table.</summary>
    public static int GetFloorCount(TuningDB tuning, ColorType sewer) => ROWS - GetRow(tuning, sewer, 0);
}
