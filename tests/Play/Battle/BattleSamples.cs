/*
 * Play scripts for a battle's pause menu, its results in defeat and victory, the statistics and
 * the bug report screen. Those that start a fight are marked as having no way back.
 */
using Game.Battle;

namespace PlayTests;

public sealed class BattleSamples : Samples
{
    /// <summary>Too weak to win, so that the same stage can be fought again and again.</summary>
    public override string Given => "give Joe 6, Ash 6, Progress_Campaign 60, XpLevel 60, Tickets 100";

    [Sample<BattleManager>(NoWayBack = true)]
    const string Pause = "fight Campaign; tap pause";

    [Sample<UI_ResultsPopup>(NoWayBack = true)]
    const string Defeat = "fight Campaign; until continue";

    [Sample<UI_ResultsPopup_Stats>(NoWayBack = true)]
    const string Statistics = "fight Campaign; until continue; tap stats";

    /// <summary>
    /// A win moves the campaign on, so this one has its own game and a stronger roster.
    /// </summary>
    [Sample<UI_ResultsPopup>(NewGame = true, NoWayBack = true)]
    const string Victory = "roster 6; give Progress_Campaign 3; fight Campaign; until continue";

    [Sample<UI_BattleBugReportScreen>]
    const string BugReport = "open BattleBugReportScreen";
}
