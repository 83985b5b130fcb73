/*
 * Holds scripts that lead to the hard boost screens, each longer path built from the constant of a
 * shorter one: Page opens a fighter, Lab goes on to the boosts, and most of the others start from
 * Lab. Given equips the player and fixes the rolls, so that the reveal shows the same result each
 * time.
 */
using Game.HardBoost;

namespace PlayTests;

public sealed class HardBoostSamples : Samples
{
    const string Page = "open Heroes; tap cards/card",
        Lab = Page + "; tap hard boosts/hard boost";

    public override string Given =>
        "roster 12; give XpLevel 60, Progress_Campaign 700, Mutagens 3000, SuperMutagens 9, HardModeUnlockDay 1, HardBoostSpins 30; boosted 7 11 13 9; "
        + "rolls MutagenRolls 12302 12308 12305 321010 12301 12303 12314";

    [Sample]
    const string Fighter = Page;

    [Sample<UI_HardBoostScreen>]
    const string Boosts = Lab;

    [Sample]
    const string Locked = Lab + "; tap perk 4";

    [Sample<UI_HardBoostScreen_PerkSelector>]
    const string Perks = Lab + "; tap perk 2";

    /// <summary>
    /// Sets other boosts than Given does, and so asks for a game of its own.
    /// </summary>
    [Sample(NewGame = true)]
    const string BestPerks = "boosted 13 13 13 13; " + Lab + "; tap perk 4";

    [Sample<UI_HardBoostScreen_Settings>]
    const string Settings = Lab + "; tap roll";

    [Sample<UI_OddsScreenMutagens>]
    const string Odds = Lab + "; tap HardBoostScreen/help; tap odds";

    [Sample<UI_HardBoostScreen_Reveal>]
    const string Reveal = Settings + "; tap max; tap confirm; wait 1; tap skip";

    [Sample<UI_HardBoostScreen_TopRewards>]
    const string Milestones = Lab + "; tap milestones";

    [Change]
    const string Claimed = Milestones + "; tap claim; wait 1";
}
