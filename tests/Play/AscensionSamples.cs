/*
 * Play scripts that lead from a new or shared game to the screens of ascension, temples, level
 * caps and the hero catalog. Given lists what the player owns beforehand, and the constants name
 * the steps, one script often beginning with another, so a change to Filled, Result, Temple or
 * Catalog also moves the scripts built on it. Scripts that confirm a promotion or give a hero ask
 * for a new game, because they change what the others count on.
 */
using Game.Ascension;

namespace PlayTests;

public sealed class AscensionSamples : Samples
{
    public override string Given =>
        "give Ruby 200 14 2, Flint 315 14 7, Flint 1 5, Vex 90 6, Ruby 30 5, Ruby 1 5, Ash 60 7, Candles 400, XpLevel 60, "
        + "Joe 15, Smith 9, Hado 4, Sarah, Eve, Geno, Jade, Jade, Jade";

    /// <summary>
    /// Carries no Sample attribute, as it is only the common beginning of Summary and Result: four
    /// cards in the bag are tapped before promoting.
    /// </summary>
    const string Filled = "open Ascend; tap bag/card; tap bag/card#2; tap bag/card#3; tap bag/card#4";

    [Sample<UI_AscendPopup>]
    const string Hall = "open Ascend";

    [Sample]
    const string Pedestal = "open Ascend; tap bag/card; tap bag/card#3";

    [Sample<UI_AscendSummary>]
    const string Summary = Filled + "; tap promote";

    [Sample<UI_AscendAllSummary>]
    const string PromoteAll = "open Ascend; tap promote all; tap pair#2";

    [Sample<UI_AscendSummaryAnim>(NewGame = true)]
    const string Result = Filled + "; tap promote; tap confirm; until continue";

    [Sample<UI_AscendSummaryAnim>(NewGame = true)]
    const string Results = "open Ascend; tap promote all; tap confirm; until continue";

    /// <summary>
    /// Escape is pressed only once the continue button of Result is there.
    /// </summary>
    [Sample<UI_AscendPopup_RefundPrompt>(NewGame = true)]
    const string Refund = Result + "; key Escape";

    [Sample(NewGame = true)]
    const string PerkLock = "give Nyx 290 14 3; open Ascend; tap Purple; card Nyx; tap perk lock";

    [Sample<UI_TemplePopup>]
    const string Temple = "temple Red";

    [Sample]
    const string TempleTooltip = Temple + "; wait 0.5; tap progress";

    [Sample]
    const string EmptyTemple = "temple Purple";

    [Sample<UI_TemplePopup_PerkScreen>]
    const string Perk = "temple Red; tap perks/perk; tap higher";

    [Sample<UI_MaxLevelUpScreen>]
    const string LevelCap = "open Heroes; tap cards/card; tap raise limit";

    [Sample(NewGame = true)]
    const string EarlyLevelCap = "give Nyx 300 14 7; open Heroes; card Nyx";

    [Sample<CatalogScreen>]
    const string Catalog = "open Heroes; tap catalog";

    [Sample]
    const string CatalogFighter = Catalog + "; tap book/card";

    [Sample]
    const string Tiers = Catalog + "; tap pages/tab#2";
}
