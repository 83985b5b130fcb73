using Game.Bag;

namespace PlayTests;

public sealed class BagSamples : Samples
{
    public override string Given => "give Joe 10, CurrencyBox 2, ShardsArtifactBlue 130, ShardsMaterialBlue 155, CharmShards 200";

    [Sample<UI_InventoryPopup>]
    const string Items = "open Inventory";

    [Sample]
    const string Box = "open Inventory; tap CurrencyBox";

    [Sample]
    const string MaterialShards = "open Inventory; tap ShardsMaterialBlue";

    [Sample]
    const string SecondTab = "open Inventory; tap tab#2";
}
