/*
 * Play scripts for the bag and its neighbours: the item page, the confirmation for boxes and
 * shards, grinding, a revealed prize and two launch confirmations. Given supplies the goods that
 * the scripts tap, so an item named in a script has to be listed there.
 */
using Game.Bag;

namespace PlayTests;

public sealed class BagSamples : Samples
{
    public override string Given =>
        "give Joe 10, CurrencyBox 2, ShardsArtifactBlue 130, ShardsMaterialBlue 155, CharmShards 200, XpLevel 60, Progress_Campaign 30; dragons 1 0";

    [Sample<UI_InventoryPopup>]
    const string Items = "open Inventory";

    [Sample]
    const string Box = "open Inventory; tap CurrencyBox";

    [Sample]
    const string DragonShards = "open Inventory; tap ShardsArtifactBlue";

    [Sample]
    const string Grinding = "open Inventory; tap ShardsArtifactBlue; tap grind";

    [Sample]
    const string MaterialShards = "open Inventory; tap ShardsMaterialBlue";

    [Sample]
    const string SecondTab = "open Inventory; tap tab#2";

    /// <summary>
    /// Opening uses up a box, so the script brings its own and leaves the two of Given to the
    /// others.
    /// </summary>
    [Sample]
    const string OpenedBox = "give CurrencyBox 1; open Inventory; tap CurrencyBox; tap open; wait 3";

    [Sample<UI_CurrencyReveal>]
    const string Prize = "prize Gems 50";

    [Sample<UI_LaunchConfirmation>]
    const string FirstCandles = "open CandlesConfirmation";

    [Sample<UI_LaunchConfirmation>]
    const string FirstMutagens = "open MutagensConfirmation";
}
