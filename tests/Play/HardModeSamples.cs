/*
 * Holds scripts that lead to the hard mode screens, for a player whom Given puts at the second
 * level with a roster of fighters. The last one changes the level first, to show the wait for the
 * next day.
 */
using Game.HardMode;

namespace PlayTests;

public sealed class HardModeSamples : Samples
{
    public override string Given => "roster 30; give XpLevel 60, Progress_Campaign 700, HardModeLevel 1";

    [Sample<UI_HardModeScreen>]
    const string Bosses = "open HardMode";

    [Sample<UI_HardModeScreen_LevelInfo>]
    const string MiniBoss = "open HardMode; tap boss 1";

    [Sample]
    const string BigBoss = "open HardMode; tap big boss";

    [Sample<UI_HardModeCardScreen>]
    const string Card = "open HardMode; tap mutagen card";

    /// <summary>
    /// Reaches hard mode by way of the campaign map, with waits for the map to come to rest.
    /// </summary>
    [Sample]
    const string Island = "open CampaignZone; wait 1; tap to hard mode; wait 1";

    /// <summary>The levels of the first day are won.</summary>
    [Change]
    const string Waiting = "give HardModeLevel 3; open HardMode";
}
