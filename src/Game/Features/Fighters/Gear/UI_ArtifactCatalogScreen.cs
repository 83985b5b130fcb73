namespace Game.Gear;

/// <summary>Every kind of dragon there is, as strong as it can get.</summary>
public sealed class UI_ArtifactCatalogScreen : PopupHelper
{
    DragonShowcase stage = null!;
    UI_ArtifactGrid dragons = null!;

    [Layout("UI/ArtifactCatalogScreen")]
    static Node Build(UI_ArtifactCatalogScreen s) =>
        Kit.CollectionScreen(
            s,
            new(DragonShowcase.Look, "dragon_catalog"),
            (s.stage = DragonShowcase.Build()).Showcase,
            s.dragons = UI_ArtifactGrid.Build("bag_no_dragons")
        );

    protected override void Awake()
    {
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
    }

    protected override void Setup()
    {
        dragons.Show(
            ArtifactDB
                .All.OrderByDescending(static raw => raw.RankIndex)
                .ThenByDescending(static raw => raw.Index)
                .Select(static raw => new ArtifactData { raw = raw, level = raw.MaxLevel })
        );
        stage.Show(dragons.Widgets[0].Data!);
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        if (!dragons.Widgets.Contains(widget))
            return;
        stage.Show(widget.Data!);
        Screens.Open<UI_ArtifactScreen>(s => s.SelectedArti = widget.Data);
    }
}
