using Game;
using Game.Bag;
using Game.Gear;

namespace PlayTests;

public sealed class DragonSamples : Samples
{
    public override string Given => "roster 12; dragons 11 5, 11 5, 11 0, 11 0, 6 4, 1 0";

    [Sample<UI_InventoryPopup>]
    const string List = "open Inventory; tap tab#3";

    [Sample<UI_ArtifactScreen>]
    const string One = "open Inventory; tap tab#3; tap dragon card";

    [Sample<UI_ArtifactMergeScreen>]
    const string Merge = "open Inventory; tap tab#3; tap dragon card; tap merge";

    [Sample<UI_ArtifactUpgradeScreen>]
    const string Grow = "open Inventory; tap tab#3; tap dragon card#4; tap grow";

    [Sample<UI_InfoScreen>]
    const string Help = "open Inventory; tap tab#3; tap dragon card#4; tap grow; tap help";

    [Sample<UI_ArtifactCatalogScreen>]
    const string Book = "open Inventory; tap tab#3; tap dragon book";

    [Sample<UI_ArtifactEquipScreen>]
    const string Choose = "open Heroes; tap cards/card; tap what/tabs/tab#5; tap gear/dragon 1";

    [Sample<UI_ArtifactScreen>]
    const string Young = "open Inventory; tap tab#3; tap dragon card#3";

    [Sample<UI_ArtifactScreen>]
    const string Equip = "open Heroes; tap cards/card; tap what/tabs/tab#5; tap gear/dragon 1; tap ArtifactEquipScreen/dragon card";
}
