/*
 * Turns a resident's growth and luck into ladder scores, trophies, division and friend count.
 * ScoreCurves finds the marked methods by reflection and calls them as Func<Resident, int>, so
 * they must keep that signature, with one method per statistic. Resident's indexer then adds the
 * stored score change and stops the sum at 0.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>How far generated players have come on the ladders that never reset.</summary>
static class ProgressCurves
{
    [ScoreCurve(StatisticsType.Progress_Campaign)]
    static int Campaign(Resident who) => who.Grown(Growth.Of.Campaign);

    [ScoreCurve(StatisticsType.Progress_Sewer)]
    static int Sewer(Resident who) => who.HasUnlocked(XpUnlockRules.XpUnlockType.Sewer) ? who.Grown(Growth.Of.Sewer) : 0;

    [ScoreCurve(StatisticsType.Progress_Sewer_Red)]
    static int Red(Resident who) => FactionSewer(who, ColorType.Red);

    [ScoreCurve(StatisticsType.Progress_Sewer_Green)]
    static int Green(Resident who) => FactionSewer(who, ColorType.Green);

    [ScoreCurve(StatisticsType.Progress_Sewer_Yellow)]
    static int Yellow(Resident who) => FactionSewer(who, ColorType.Yellow);

    [ScoreCurve(StatisticsType.Progress_Sewer_Blue)]
    static int Blue(Resident who) => FactionSewer(who, ColorType.Blue);

    [ScoreCurve(StatisticsType.Progress_Sewer_Purple)]
    static int Purple(Resident who) => FactionSewer(who, ColorType.Purple) * 3 / 4;

    /// <summary>
    /// The gate reads the plain sewer curve, without stored score changes. The faction number
    /// selects a separate leaning in Grown.
    /// </summary>
    static int FactionSewer(Resident who, ColorType faction) =>
        SewerRules.IsFactionSewerUnlocked(who.World.Tuning, Sewer(who), faction == ColorType.Purple)
            ? who.Grown(Growth.Of.FactionSewer, (int)faction)
            : 0;

    [ScoreCurve(StatisticsType.HardModeLevel)]
    static int HardMode(Resident who) => who.Grown(Growth.Of.HardMode);

    /// <summary>Trophies follow the level of the team, and so its power, with a form that changes from week to week.</summary>
    [ScoreCurve(StatisticsType.ArenaPoints)]
    static int Trophies(Resident who)
    {
        if (!who.HasUnlocked(XpUnlockRules.XpUnlockType.Arena))
            return 0;
        // Session counts minutes: 15120 gives 1.5, halfway between the forms of weeks 1 and 2, so
        // form drifts without a jump between weeks.
        var weeks = who.Session / (7 * 1440.0);
        return who.Grown(Growth.Of.Trophies) + (int)double.Lerp(Form((int)weeks), Form((int)weeks + 1), weeks % 1);

        double Form(int week) => who.Luck.About("form").About(week).Between(-45, 45);
    }

    /// <summary>
    /// Taken from the trophies at the week's start, so gains during the week don't count yet.
    /// </summary>
    [ScoreCurve(StatisticsType.ArenaDivision)]
    static int Division(Resident who) => who.World.DivisionOf(who.AtStartOfWeek[StatisticsType.ArenaPoints]);

    /// <summary>
    /// Two friends per day of progress up to a personal ceiling: a share of 0.5 stops at 24, after
    /// 12 days.
    /// </summary>
    [ScoreCurve(StatisticsType.FriendCount)]
    static int Friends(Resident who) => (int)Math.Min(48 * who.Luck.About("friends").Share, 2 * who.Days);
}
