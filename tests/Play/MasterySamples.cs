/*
 * Scripts for the pictures of the mastery screens, played with the tracks at 23 so that upgrades
 * are within reach.
 */
using Game.Mastery;

namespace PlayTests;

public sealed class MasterySamples : Samples
{
    public override string Given =>
        "roster 30; give XpLevel 60, MasteryScrollClass 90, Gold 900000; mastery 23; open TechTree; listen; wait 1; key Escape; wait 1; key Escape";

    [Sample<UI_TechTreePopup>]
    const string Tree = "open TechTree";

    [Sample<UI_TechTreePopup_TechScreen>]
    const string Track = "open TechTree; tap track Mage";

    [Sample]
    const string Preview = "open TechTree; tap track Purple; tap higher";

    [Sample]
    const string Reset = "open TechTree; tap track Red; tap reset";

    /// <summary>
    /// Needs its own game, because "mastery 60" would replace the level 23 that the other samples
    /// show.
    /// </summary>
    [Sample(NewGame = true)]
    const string Cap = "mastery 60; open TechTree; tap tab#2";

    [Change]
    const string Upgraded = Track + "; tap upgrade; wait 1";
}
