using Game.Charms;

namespace PlayTests;

public sealed class CharmSamples : Samples
{
    const string Cauldron = "open Charms",
        Page = "open Heroes; tap cards/card; tap what/tabs/tab#5; wait 0.6; tap gear/charm";

    public override string Given =>
        "roster 12; give XpLevel 60, CharmSpins 60; charmed 18 6; open Charms; wait 1; tap claim gift; wait 1; tap change; wait 1; tap confirm; wait 1; "
        + "tap bubble 7; wait 1; tap option; wait 1; tap bubble 8; wait 1; tap option#2; wait 1; key escape; wait 1; rolls CharmSpins "
        + string.Join(' ', Enumerable.Repeat("0 7 300", 30));

    [Sample<UI_CharmsPopup>]
    const string Spins = Cauldron;

    [Sample<UI_CharmsPopup_PrizePicker>]
    const string Prizes = Cauldron + "; tap change";

    [Sample<UI_CharmsPopup_HeroPicker>]
    const string Fighters = Cauldron + "; tap bubble 7";

    [Sample<UI_CharmsPopup_SpinReveal>]
    const string Reveal = Cauldron + "; tap spin; wait 2.5; tap shell";

    [Sample]
    const string Perks = Cauldron + "; tap tab#2";

    [Sample<UI_CharmsPopup_PerksPage_PerkScreen>]
    const string Perk = Perks + "; tap perk";

    [Sample]
    const string Achievements = Cauldron + "; tap tab#3";

    [Sample<UI_CharmScreen>]
    const string Charm = Page;

    [Sample]
    const string Ahead = Page + "; tap CharmScreen/next; tap CharmScreen/next; tap CharmScreen/perk 4";

    [Change]
    const string Claimed = Achievements + "; tap list/claim; wait 1";
}

public sealed class CharmWelcomeSamples : Samples
{
    public override string Given => "give XpLevel 60";

    [Sample<UI_CharmsWelcomeScreen>(NewGame = true)]
    const string Gift = "open Charms";
}
