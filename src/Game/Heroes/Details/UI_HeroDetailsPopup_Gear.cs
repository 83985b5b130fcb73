/*
 * Shows the two dragon places on the hero's page and reacts to taps on them. Build has to run
 * before SetupGear, which fills the places for a hero and can be called again after a change. A
 * tap arrives as an event, is remembered in SelectedArtiWidget and opens the dragon's screen or
 * the one for equipping; both call RefreshGear of the owning screen when closed.
 */
using Game.Gear;

namespace Game.Heroes;

/// <summary>The page of the fighter's screen with the dragons that it carries: one, and a second one as a Grand Master.</summary>
public sealed class UI_HeroDetailsPopup_Gear(UI_HeroDetailsPopup screen) : Component
{
    UI_ArtifactWidget[] artiWidgets = [];
    Label gearHint = null!;

    /// <summary>The place that was tapped last: what it holds is what another dragon takes the place of.</summary>
    public UI_ArtifactWidget? SelectedArtiWidget { get; private set; }

    protected override void Awake() => Listen(Events.On_ArtifactClicked, OnArtifactClicked);

    internal Node Build()
    {
        artiWidgets = [UI_ArtifactWidget.Build(196), UI_ArtifactWidget.Build(196)];
        gearHint = Kit.Loud("", Token.Body, 660).Soft();
        gearHint.Overflow = Overflow.Wrap;
        gearHint.Sized(660, 64).LineStep = 30;
        return new Node(
            "gear",
            gearHint.At(0, 108),
            artiWidgets[0].Named("dragon 1").At(-124, -28),
            artiWidgets[1].Named("dragon 2").At(124, -28)
        ).With(new Widget { Size = UI_HeroDetailsPopup.PageSize }, this);
    }

    internal void SetupGear(HeroData hero)
    {
        var held = hero.GetHerosArtis();
        gearHint.Text = LanguageManager.Get(UserData.Artifacts.All.Count == 0 ? "feedback_no_dragons" : "dragon_carry_hint");
        // A dragon that is held is shown first of all, whatever the rank. Without one, a catalogue
        // hero has both places locked and a hero below Grand Master only the second.
        for (var i = 0; i < artiWidgets.Length; i++)
        {
            if (i < held.Count)
                artiWidgets[i].Init(held[i], false);
            else if (UI_HeroDetailsPopup.IsCatalogHero || i > 0 && !hero.IsGrandMaster)
                artiWidgets[i].ShowAsLocked(true);
            else
                artiWidgets[i].ShowEmpty();
        }
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        // The event can come from a widget that is not on this page, so others are ignored, as are
        // taps for a hero without an instance ID.
        if (!artiWidgets.Contains(widget) || UI_HeroDetailsPopup._heroData is not { InstanceID.Length: > 0 })
            return;
        SelectedArtiWidget = widget;
        if (widget.Data is { } dragon)
            Screens.Open<UI_ArtifactScreen>(s => s.Shown = dragon, screen.RefreshGear);
        else if (UserData.Artifacts.All.Count == 0)
            Core.ShowFeedbackBad(LanguageManager.Get("feedback_no_dragons"));
        else
            Screens.Open<UI_ArtifactEquipScreen>(closed: screen.RefreshGear);
    }
}
