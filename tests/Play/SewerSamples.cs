/*
 * Describes states of the sewer screens as strings of script commands divided by semicolons: Given
 * prepares the account, and each constant holds the steps to one state.
 */
using Game.Sewers;

namespace PlayTests;

public sealed class SewerSamples : Samples
{
    /// <summary>
    /// Ends with Escape; the samples open the sewer again themselves.
    /// </summary>
    public override string Given =>
        "roster 30; give XpLevel 60, Progress_Sewer 172, Progress_Sewer_Green 20; open Sewer; listen; wait 1; key Escape";

    [Sample<UI_SewerPopup>]
    const string Islands = "open Sewer";

    [Sample]
    const string Short = "open Sewer; tap sewer 2; wait 1";

    [Sample<UI_SewerPopup_Floor>]
    const string Floor = "open Sewer; tap enter";

    [Sample]
    const string FloorAhead = "open Sewer; tap sewer 1; wait 1; tap enter; tap later";

    [Sample]
    const string Team = "open Sewer; tap enter; tap fight";

    [Sample]
    const string Milestones = "open Sewer; tap milestones";

    /// <summary>
    /// Builds on the steps of Milestones, so a change there alters both.
    /// </summary>
    [Change]
    const string Claimed = Milestones + "; tap claim; wait 1";

    [Change]
    const string UsedUp = "sewerlimit Red; open Sewer; tap sewer 1; wait 1";
}
