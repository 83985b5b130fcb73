/*
 * Lists the scripts that lead to each window of the store, as constants marked for the Samples
 * base class. Every script starts from the player that Given describes, and its steps are parted
 * by semicolons. The scripts marked Change go on from a window to a purchase or a claim, and most
 * of them are built on the constant of that window, so an edit to one way in also moves the
 * scripts that extend it.
 */
using Game.Store;

namespace PlayTests;

public sealed class StoreSamples : Samples
{
    /// <summary>
    /// Shared by all samples here, so another balance or stall alters what each of them shows. The
    /// last wait lets the lobby settle before a script taps its first shortcut.
    /// </summary>
    public override string Given =>
        "give Masamune 100 10, XpLevel 40, Progress_Campaign 30, Gems 900, Relics 250, VipLevel 8, VIP 4500; stalls 3 2 5; sales 2; wait 1.2";

    [Sample<UI_GemsPopup>]
    const string Gems = "open Gems";

    [Sample]
    const string Bundles = "open Gems; tap tab#2";

    [Sample]
    const string Pass = "open Gems; tap tab#3";

    [Sample<UI_Market_BundleConfirmation>]
    const string Confirmation = "open Gems; tap offer#3";

    [Sample<TestStoreWindow>]
    const string TestPurchase = "bundle LimitedPackage2; tap confirm";

    [Sample<UI_VipScreen>]
    const string Vip = "open Gems; tap vip";

    [Sample<UI_FirstPurchaseScreen>]
    const string FirstPurchase = "open Gems; tap bonus";

    [Sample<UI_DiamondFundScreen>]
    const string Fund = "open Gems; tap fund";

    [Sample<UI_MarketPopup>]
    const string Market = "open Market";

    [Sample]
    const string Relics = "open Market; tap tab#2";

    [Sample<UI_GoldAndOozePopup>]
    const string Gold = "open Gold";

    [Sample]
    const string Elixir = "open Ooze";

    [Sample]
    const string CharmShards = "shop CharmShards";

    [Sample]
    const string Shortcuts = "wait 0.2";

    [Sample<UI_FlashSalePopup>]
    const string Flash = "tap FlashSaleShortcut";

    [Sample<UI_OneDaySaleScreen>]
    const string OneDay = "tap OneDaySaleShortcut";

    [Sample<UI_BeginnerSalePopup>]
    const string Beginner = "open BeginnerSalePopup; tap hero#2";

    /// <summary>
    /// Four choices are tapped before the sample ends, so it shows a selection under way and buys
    /// nothing.
    /// </summary>
    [Sample<UI_GrandmasterSalePopup>]
    const string Grandmaster = "open GrandmasterSalePopup; tap choice#1; tap choice#4; tap choice#5; tap choice#7";

    [Sample<UI_DailySaleScreen>]
    const string QuestBundle = "open Quests; tap quest bundle";

    [Change]
    const string TakenGift = Market + "; tap offer#1; wait 1";

    [Change]
    const string BoughtOffer = Market + "; tap offer#3; tap confirm; wait 1";

    /// <summary>
    /// The longer wait leaves time for the hero's reveal, which must be tapped away before the last
    /// wait.
    /// </summary>
    [Change]
    const string BoughtRelic = Relics + "; tap offer; tap confirm; wait 4; tap HeroReveal; wait 1";

    /// <summary>
    /// Opens the shop again at the end, so the sample ends on the window as it is after the
    /// purchase.
    /// </summary>
    [Change]
    const string BoughtGold = Gold + "; tap buy; tap confirm; wait 1; open Gold";

    [Change]
    const string BoughtGems = Gems + "; tap offer; tap confirm; tap pay; wait 1";

    [Change]
    const string ClaimedVip = Vip + "; tap claim; wait 1";
}
