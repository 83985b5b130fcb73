/*
 * Lists the kinds in ArtifactDB in a scrolling grid, each wrapped in a fresh ArtifactData at its
 * top level and not taken from the player's own dragons. Setup fills the grid, highest rank first
 * and then highest index. A tap arrives through On_ArtifactClicked and opens UI_ArtifactScreen.
 */
namespace Game.Gear;

/// <summary>Every kind of dragon there is, as strong as it can get.</summary>
public sealed class UI_ArtifactCatalogScreen : PopupHelper
{
    UI_ArtifactGrid dragons = null!;

    [Layout("UI/ArtifactCatalogScreen")]
    static Node Build(UI_ArtifactCatalogScreen s)
    {
        s.dragons = UI_ArtifactGrid.Build(700, 1090, "bag_no_dragons");
        return Kit.Screen(s, "dragon_catalog", "MENU_SHOP", Kit.Night(734, 1130).Holding(s.dragons.At(0, 546)).At(0, -62).Node);
    }

    protected override void Awake()
    {
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
    }

    protected override void Setup() =>
        dragons.Show(
            ArtifactDB
                .All.OrderByDescending(static raw => raw.RankIndex)
                .ThenByDescending(static raw => raw.Index)
                .Select(static raw => new ArtifactData { raw = raw, level = raw.MaxLevel })
        );

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        // The event can carry a widget from another grid, so those are passed over.
        if (!dragons.Widgets.Contains(widget))
            return;
        Screens.Open<UI_ArtifactScreen>(s => s.Shown = widget.Data);
    }
}
