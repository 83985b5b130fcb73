using Game.Casino;
using Game.Slots;
using Game.Tavern;

namespace PlayTests;

public sealed class CasinoSamples : Samples
{
    public override string Given => "give Joe 10, XpLevel 36, PokerChips 200, TavernRolls 20, Unlocks 65535";

    [Sample<UI_CasinoPopup>]
    const string Machine = "open Casino";

    [Sample]
    const string Capsules = "open Casino; tap use; wait 3";

    [Sample<UI_TavernPopup>]
    const string Calendar = "open Tavern";

    [Sample]
    const string Board = "open Tavern; tap tab#2";

    [Sample(NewGame = true)]
    const string Revealed = "open Tavern; tap tab#2; wait 0.5; tap reveal; wait 2; tap tv; wait 2";

    [Change]
    const string ClaimedDay = Calendar + "; tap claim days; wait 1";
}

public sealed class SlotsSamples : Samples
{
    public override string Given => "give Joe 10, XpLevel 36; week slots; rolls SlotsSpins 0; event Slots; tap collect; leave";

    [Sample<UI_SlotsScreen>]
    const string Machine = "event Slots";

    [Sample<UI_SlotsScreen_PointMilestone>]
    const string Sets = "event Slots; tap sets";

    [Sample<UI_SlotsScreen_Info>]
    const string Points = "event Slots; tap help; tap odds";

    [Sample]
    const string Odds = "event Slots; tap help; tap odds; tap tab#2";

    [Change]
    const string Won = Machine + "; tap spin; wait 5.5; tap continue; wait 1.5; tap continue";

    [Change]
    const string WonSets = Sets;
}
