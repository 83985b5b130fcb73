using Game;
using Game.Stall;

namespace PlayTests;

public sealed class StallSamples : Samples
{
    public override string Given => "give Joe 10, Progress_Campaign 30, XpLevel 60; stalls 3 2 5";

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
}
