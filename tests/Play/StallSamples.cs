using Game;
using Game.Stall;
using Game.Weapons;

namespace PlayTests;

public sealed class StallSamples : Samples
{
    public override string Given => "give Joe 10, Progress_Campaign 30, XpLevel 60, SteelBeam 3; stalls 3 2 5 47";

    [Sample<UI_StallPopup>]
    const string Details = "tap stall key";

    [Sample<UI_InfoScreen>]
    const string DetailsHelp = "tap stall key; tap info";

    [Sample]
    const string Upgrade = "tap stall key; tap tab#2";

    [Sample]
    const string Weapon = "tap stall key; tap tab#2; tap stars/weapon";

    [Sample<UI_InfoScreen>]
    const string UpgradeHelp = "tap stall key; tap tab#2; tap info";

    [Sample<UI_InfoScreen>(NewGame = true)]
    const string OutputHelp = "stalls 3 6 5; tap stall key; tap tab#3; tap info";

    [Sample<UI_StallPopup_Market>]
    const string Shop = "tap stall key; tap globe shop";

    [Sample<UI_InfoScreen>]
    const string ShopHelp = "tap stall key; tap globe shop; tap StallMarket/help";

    [Change]
    const string LevelledUp = "stalls 3 2 5 50; " + Details + "; tap level up; wait 1";

    [Change]
    const string Bought = Shop + "; tap offer#2; tap yes; wait 1";
}

/// <summary>All four streets are open, and every stall has its last star.</summary>
public sealed class StreetSamples : Samples
{
    public override string Given => "roster 12; give Progress_Campaign 900, XpLevel 60; stalls 20 7 25 0";

    [Sample<UI_StallPopup_Market>]
    const string Shop = "tap stall key; tap globe shop";

    [Sample<UI_WeaponSelectScreen>]
    const string Weapons = "open Heroes; tap cards/card; tap what/tabs/tab#5; tap weapon 3; tap WeaponSelectScreen/tab#2";
}
