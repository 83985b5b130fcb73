/*
 * Holds the play scripts that show the lobby and the popups that come up over it. The two classes
 * differ in their player: one is well advanced, the other, marked as a beginner, has few stalls
 * and low progress. Given sets that player up, and the constants add the steps to one view.
 */
using Game.Progression;

namespace PlayTests;

public sealed class LobbySamples : Samples
{
    public override string Given => "give Joe 10, Progress_Campaign 30, XpLevel 60; stalls 3 2 5";

    [Sample]
    const string Street = "wait 1";

    [Sample]
    const string Hub = "tap hub";

    [Sample]
    const string Fights = "tap navigation/battle";

    [Sample<UI_UnlockPopup>(NoWayBack = true)]
    const string Announcement = "announce Market; wait 2";

    /// <summary>
    /// The day must move on before the restart, because the welcome belongs to the first start of a
    /// new day.
    /// </summary>
    [Sample<UI_WelcomePopup>(NewGame = true, NoWayBack = true)]
    const string Welcome = "day +1; restart";

    /// <summary>
    /// Leaves dealings in the Tavern behind before the day changes, so the welcome meets them.
    /// </summary>
    [Sample(NewGame = true, NoWayBack = true)]
    const string WelcomeUnclaimed =
        "give Count_Summon 30, Count_Poker 9, Count_ShopOpenings 9, XpLevel 250, Unlocks 65535, TavernRolls 9; "
        + "rolls Tavern 207 107 406 403 401 404 402 405; open Tavern; tap tab#2; wait 1; tap reveal; wait 3; tap reroll; wait 4; "
        + "day +1; restart";

    [Sample<UI_XpLevelUpPopup>(NewGame = true, NoWayBack = true)]
    const string LevelUp = "give XP 9000000; wait 2";
}

public sealed class BeginnerSamples : Samples
{
    public override string Given => "give Joe 30, Ash 4, Smith 4, Stone 4, Sarah 4, Progress_Campaign 12; stalls 1 1; wait 2";
    public override bool AreForBeginners => true;

    [Sample]
    const string FirstQuests = "wait 1";

    [Sample]
    const string QuestNote = "wait 1; tap recruit quest";

    /// <summary>
    /// The scrolls are taken away before a fight far beyond this team, so the defeat finds none.
    /// </summary>
    [Sample(NewGame = true, NoWayBack = true)]
    const string DefeatWithoutScrolls = "give SummonScrolls -5, Progress_Campaign 60; fight Campaign; until continue";

    [Change]
    const string Earned = "tap open stall; wait 1; away 1";
}
