/*
 * Lists all of the player's dragons for the current team and lets that team put all of its dragons
 * down at once. Setup fills the grid in sorted order and puts the first dragon on the stage; a tap
 * on a card stages its dragon and opens UI_ArtifactScreen, where the equipping itself happens.
 * UpdateMarkers derives the card markers and the unequip button from the data, so it has to run
 * after each change of owners. Taking everything off needs two taps: the first button only swaps
 * itself for the second.
 */
using Game.Heroes;
using Game.Teams;

namespace Game.Gear;

/// <summary>All dragons, to choose one for the fighter whose details are open.</summary>
public sealed class UI_ArtifactEquipScreen : PopupHelper
{
    static Ref<UI_ArtifactEquipScreen> instance;

    DragonShowcase stage = null!;
    UI_ArtifactGrid dragons = null!;
    ButtonHelper unequipButton = null!,
        sureButton = null!;

    public static UI_ArtifactEquipScreen? Instance => instance.Value;

    static HeroData? Hero => UI_HeroDetailsPopup._heroData;

    static string Team => UI_TeamPopup.GetCurrentTeamKey();

    [Layout("UI/ArtifactEquipScreen")]
    static Node Build(UI_ArtifactEquipScreen s)
    {
        s.unequipButton = Kit.Button("dragon_unequip_all", s.OnUnequipClicked, Style.Night).Named("all off");
        s.sureButton = Kit.Button("btn_sure", s.OnSureClicked, Style.Danger).Named("sure").Off();
        return Kit.CollectionScreen(
            s,
            new(DragonShowcase.Look, "bag_dragons") { Actions = [s.unequipButton, s.sureButton] },
            (s.stage = DragonShowcase.Build()).Showcase,
            s.dragons = UI_ArtifactGrid.Build("bag_no_dragons")
        );
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
        Listen(Events.On_ArtifactLevelUp, OnArtifactLevelUp);
    }

    /// <summary>A fighter carries no kind of dragon twice. The one in the tapped slot may be replaced by one of the same kind.</summary>
    static bool IsNotPossible(ArtifactData dragon) =>
        Hero is { } hero
        && hero.GetHerosArtis(Team)
            .Exists(held => held.raw == dragon.raw && held != UI_HeroDetailsPopup.Instance?.SelectedArtiWidget?.Data);

    /// <summary>
    /// HasOwner comes first, so a dragon without an owner is not compared with the null that
    /// Hero?.InstanceID gives when no hero is set.
    /// </summary>
    static bool IsHeld(ArtifactData dragon) => dragon.HasOwner(Team) && dragon.GetOwner(Team) == Hero?.InstanceID;

    protected override void Setup()
    {
        // False sorts before true, so descending puts the hero's own dragons first, while
        // ascending puts the impossible ones last and free ones before carried ones. Rank, stars
        // and index only decide within those groups: a free dragon with 2 stars comes before one
        // with 5 that another fighter carries.
        dragons.Show(
            UserData
                .Artifacts.All.OrderByDescending(IsHeld)
                .ThenBy(IsNotPossible)
                .ThenBy(static dragon => dragon.HasOwner(Team))
                .ThenByDescending(static dragon => dragon.raw.RankIndex)
                .ThenByDescending(static dragon => dragon.Stars)
                .ThenByDescending(static dragon => dragon.raw.Index)
        );
        if (dragons.Widgets is [{ Data: { } first }, ..])
            stage.Show(first);
        else
            stage.Showcase.ShowKeeper("bag_dragons", "dragon_carry_hint");
        UpdateMarkers();
    }

    protected override void OnReturn() => UpdateMarkers();

    void UpdateMarkers()
    {
        if (Destroyed)
            return;
        // Stays hidden while the sure button is up, so the two do not show together.
        unequipButton.Node.Active = !sureButton.Node.Active && UserData.Artifacts.All.Exists(static dragon => dragon.HasOwner(Team));
        foreach (var widget in dragons.Widgets)
            if (widget.Data is { } dragon)
                widget.UpdateMarkers(dragon.HasOwner(Team), IsHeld(dragon), dragon.IsReadyToUpgrade, IsNotPossible(dragon));
    }

    void OnArtifactLevelUp(ArtifactData grown)
    {
        stage.Show(grown);
        // Growing can use up other dragons, so cards whose dragon has left the collection go
        // first; then the grown one is redrawn.
        dragons.Remove(static dragon => !UserData.Artifacts.All.Contains(dragon));
        foreach (var widget in dragons.Widgets)
            if (widget.Data == grown)
                widget.Init(grown, false);
        UpdateMarkers();
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        // Other screens raise and hear the same event, so a tap on a card outside this grid is
        // ignored.
        if (!dragons.Widgets.Contains(widget))
            return;
        stage.Show(widget.Data!);
        Screens.Open<UI_ArtifactScreen>(s => s.SelectedArti = widget.Data);
    }

    void OnUnequipClicked()
    {
        SoundManager.Click(true);
        unequipButton.Node.Active = false;
        sureButton.Node.Active = true;
        Core.GlowMe(sureButton.Face);
    }

    void OnSureClicked()
    {
        SoundManager.Click(true);
        // Must be hidden before UpdateMarkers runs, which keeps the unequip button off as long as
        // this one is active.
        sureButton.Node.Active = false;
        UserData.Artifacts.UnequipAll(Team);
        UpdateMarkers();
    }
}
