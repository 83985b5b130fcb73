/*
 * Fills the page with the two places for dragons and answers taps on them. SetupGear reads the
 * shown fighter, and SetupSkills calls it last, so a change of fighter refreshes this page too. A
 * tap sets SelectedArtiWidget and may open a screen, which calls RefreshGear when it closes.
 */
using Game.Gear;

namespace Game.Heroes;

// The dragons that the fighter carries: one, and a second one as a Grand Master.
public sealed partial class UI_HeroDetailsPopup
{
    UI_ArtifactWidget[] artiWidgets = [];
    Label gearHint = null!;

    /// <summary>The place that was tapped last: what it holds is what another dragon takes the place of.</summary>
    public UI_ArtifactWidget? SelectedArtiWidget { get; private set; }

    static Node BuildGear(UI_HeroDetailsPopup s)
    {
        s.artiWidgets = [UI_ArtifactWidget.Build(196), UI_ArtifactWidget.Build(196)];
        s.gearHint = Kit.Loud("", Token.Body, 660).Soft();
        s.gearHint.Overflow = Overflow.Wrap;
        s.gearHint.Sized(660, 64).LineStep = 30;
        return new Node(
            "gear",
            s.gearHint.At(0, 130),
            s.artiWidgets[0].Named("dragon 1").At(-124, -8),
            s.artiWidgets[1].Named("dragon 2").At(124, -8)
        ).With(new Widget { Size = new(700, 336) });
    }

    void SetupGear()
    {
        if (_heroData is not { } hero)
            return;
        var held = hero.GetHerosArtis();
        gearHint.Text = LanguageManager.Get(UserData.Artifacts.All.Count == 0 ? "feedback_no_dragons" : "dragon_carry_hint");
        // A held dragon is shown before the lock is considered. A fighter with one dragon shows it
        // at i = 0; at i = 1 a Grand Master gets an empty place, others a locked one.
        for (var i = 0; i < artiWidgets.Length; i++)
        {
            if (i < held.Count)
                artiWidgets[i].Init(held[i], false);
            else if (i > 0 && !hero.IsGrandMaster)
                artiWidgets[i].ShowAsLocked(true);
            else
                artiWidgets[i].ShowEmpty();
        }
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        // The event is shared, so a widget that is not one of these two is ignored.
        if (!artiWidgets.Contains(widget) || _heroData is not { InstanceID.Length: > 0 })
            return;
        SelectedArtiWidget = widget;
        if (widget.Data is { } dragon)
        {
            Screens.Open<UI_ArtifactScreen>(s => s.Shown = dragon, RefreshGear);
        }
        else if (UserData.Artifacts.All.Count == 0)
            Core.ShowFeedbackBad(LanguageManager.Get("feedback_no_dragons"));
        else
            Screens.Open<UI_ArtifactEquipScreen>(closed: RefreshGear);
    }

    internal void RefreshGear()
    {
        // The screen may be gone by the time the other one closes.
        if (Destroyed)
            return;
        SetupGear();
        UpdateHeroStats(false);
    }
}
