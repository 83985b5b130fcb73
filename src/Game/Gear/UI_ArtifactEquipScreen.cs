/*
 * Lets the player pick a dragon for the fighter held by UI_HeroDetailsPopup, which is read afresh
 * on each use. Setup sorts and shows the dragons, then UpdateMarkers paints their state. A tap
 * opens UI_ArtifactScreen, and its closing repaints the markers, as what is held may have changed
 * there. Taking all dragons off needs two taps, on two buttons that share one place.
 */
using Game.Battle;
using Game.Heroes;

namespace Game.Gear;

/// <summary>All dragons, to choose one for the fighter whose details are open.</summary>
public sealed class UI_ArtifactEquipScreen : PopupHelper
{
    static Ref<UI_ArtifactEquipScreen> instance;

    UI_ArtifactGrid dragons = null!;
    PushButton unequipButton = null!,
        sureButton = null!;

    public static UI_ArtifactEquipScreen? Instance => instance.Value;

    static HeroData? Hero => UI_HeroDetailsPopup._heroData;

    [Layout("UI/ArtifactEquipScreen")]
    static Node Build(UI_ArtifactEquipScreen s)
    {
        s.dragons = UI_ArtifactGrid.Build(700, 970, "bag_no_dragons");
        return Kit.Screen(
            s,
            "bag_dragons",
            "MENU_SHOP",
            Kit.Night(734, 1010).Holding(s.dragons.At(0, 486)).At(0, -2).Node,
            (s.unequipButton = Kit.Button("dragon_unequip_all", s.OnUnequipClicked, Style.Night, 420)).Named("all off").At(0, -590),
            (s.sureButton = Kit.Button("btn_sure", s.OnSureClicked, Style.Danger, 420)).Named("sure").At(0, -590).Off()
        );
    }

    protected override void Awake()
    {
        // Set first, so that Instance already answers while base.Awake runs.
        instance = this;
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
        Listen(Events.On_ArtifactLevelUp, OnArtifactLevelUp);
    }

    /// <summary>A fighter carries no kind of dragon twice. What lies in the tapped place may be exchanged for its like.</summary>
    static bool IsNotPossible(ArtifactData dragon) =>
        Hero is { } hero
        && hero.GetHerosArtis().Exists(held => held.raw == dragon.raw && held != UI_HeroDetailsPopup.Instance?.SelectedArtiWidget?.Data);

    /// <summary>
    /// HasOwner is asked first, so a free dragon is not held even when there is no fighter to
    /// compare with.
    /// </summary>
    static bool IsHeld(ArtifactData dragon) => dragon.HasOwner() && dragon.GetOwner(null) == Hero?.InstanceID;

    /// <summary>
    /// False sorts before true, hence the descending order for IsHeld: the fighter's own come
    /// first, then those that may be equipped, and within these the free before the owned. Rank,
    /// stars and index settle the rest.
    /// </summary>
    protected override void Setup()
    {
        dragons.Show(
            UserData
                .Artifacts.All.OrderByDescending(IsHeld)
                .ThenBy(IsNotPossible)
                .ThenBy(static dragon => dragon.HasOwner())
                .ThenByDescending(static dragon => dragon.raw.RankIndex)
                .ThenByDescending(static dragon => dragon.Stars)
                .ThenByDescending(static dragon => dragon.raw.Index)
        );
        unequipButton.Node.Active = UserData.Artifacts.All.Exists(static dragon => dragon.HasOwner());
        UpdateMarkers();
    }

    void UpdateMarkers()
    {
        // This also runs as the closing call of UI_ArtifactScreen, when this screen may already be
        // gone.
        if (Destroyed)
            return;
        foreach (var widget in dragons.Widgets)
            if (widget.Data is { } dragon)
                widget.UpdateMarkers(dragon.HasOwner(), IsHeld(dragon), dragon.IsReadyToUpgrade, IsNotPossible(dragon));
    }

    void OnArtifactLevelUp(ArtifactData grown)
    {
        // Growing can use up other dragons, so widgets whose dragon has left the player's list go
        // first. The grown one is redrawn in its old place, without sorting again.
        dragons.Remove(static dragon => !UserData.Artifacts.All.Contains(dragon));
        foreach (var widget in dragons.Widgets)
            if (widget.Data == grown)
                widget.Init(grown, false);
        UpdateMarkers();
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        if (!dragons.Widgets.Contains(widget))
            return;
        Screens.Open<UI_ArtifactScreen>(s => s.Shown = widget.Data, UpdateMarkers);
    }

    void OnUnequipClicked()
    {
        SoundManager.Click(true);
        // The first tap only swaps the buttons; nothing is unequipped until the second.
        unequipButton.Node.Active = false;
        sureButton.Node.Active = true;
        Core.GlowMe(sureButton.Face);
    }

    void OnSureClicked()
    {
        SoundManager.Click(true);
        sureButton.Node.Active = false;
        UserData.Artifacts.UnequipAll();
        UpdateMarkers();
    }
}
