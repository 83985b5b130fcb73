/*
 * Builds the bag's node tree and fills the fields that the rest of the class works with. Three
 * shelves become the pages of one pager under three tabs, with a showcase beside them and the
 * confirmation prompt and results page held on top. Tabs, shelves and TabState must keep the same
 * order, because one index addresses all three.
 */
using Game.Gear;

namespace Game.Bag;

public sealed partial class UI_InventoryPopup
{
    internal const float TileSize = 132;

    internal static readonly Theme Look = new("MENU_SHOP", 0xB8459A) { Keeper = "vendor_rat_2", Pattern = "coins" };

    /// <summary>
    /// Indexed by TabState: 0 is shards, 1 is misc, 2 is dragons. Empty until Build has run.
    /// </summary>
    Shelf[] shelves = [];
    internal UI_ItemConfirmationPrompt confirmation = null!;
    internal UI_InventoryPopup_Summon summonScreen = null!;
    DragonShowcase stage = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    ButtonHelper catalogButton = null!,
        relicButton = null!;
    Label dragonCount = null!;

    [Layout("Popups/InventoryPopup")]
    static Node Build(UI_InventoryPopup s)
    {
        s.confirmation = UI_ItemConfirmationPrompt.Build(s);
        s.summonScreen = UI_InventoryPopup_Summon.Build(s);
        s.tabs = Kit.Tabs(
            Kit.PageWidth,
            s.TabClicked,
            new("bag_shards", "heroShards_2"),
            new("bag_things", "tray_bag"),
            new("bag_dragons", "artifact_05")
        );
        s.shelves =
        [
            Kit.Shelf(InventoryItem.CardWidth, InventoryItem.CardHeight, "bag_no_shards"),
            Kit.Shelf(TileSize, TileSize, "bag_no_things"),
            Kit.Shelf(UI_ArtifactGrid.CardSize, UI_ArtifactGrid.CardSize, "bag_no_dragons"),
        ];
        s.catalogButton = Kit.Button("dragon_catalog", s.ArtiCatalogClicked, Style.Secondary, height: Token.ButtonRow).Named("dragon book");
        s.dragonCount = Kit.Tag("", 150);
        // The dragon count hangs on the catalog button, so it comes and goes with that button when
        // SwitchTabs changes the page.
        s.catalogButton.Node.Add(s.dragonCount.Node.Parent!.At(262, 0));
        // Starts switched off; SwitchTabs decides when it is shown.
        s.relicButton = Kit.Button("relic_shop_title", s.OnRelicShop, Style.Secondary, height: Token.ButtonRow).Named("relic shop").Off();
        return Kit.CollectionScreen(
                s,
                new(Look, "menu_bag") { Tabs = s.tabs, Actions = [s.catalogButton, s.relicButton] },
                (s.stage = DragonShowcase.Build()).Showcase,
                s.pager = Kit.Pages(s.shelves[0], s.shelves[1], s.shelves[2])
            )
            .Holding(s.confirmation.Node, s.summonScreen.Node);
    }
}
