using Game.Heroes;

namespace Game.Teams;

/// <summary>One of the six places of a team. While nobody stands on it, a fighter can be dropped here.</summary>
public sealed class UI_HeroSlot : Touch
{
    public required Sprite bg,
        highlight;

    /// <summary>0 to 2 in front, 3 to 5 behind.</summary>
    public required int Index { get; init; }

    /// <summary>Where the card of this place rests.</summary>
    public Vector2 HeroPosition => Node.Position;

    /// <summary>Colours the place. Some modes have colours of their own.</summary>
    internal static void Paint(Sprite bg, Label number)
    {
        if (UI_TeamPopup.Plan.SlotColours is { } look)
            (bg.Colour, number.Colour, number.OutlineColour) = look;
    }

    /// <summary>Takes drops only while the place is empty. Otherwise the fighter's card takes them.</summary>
    public void Init(bool hasHero)
    {
        Enabled = !hasHero;
        Core.SetFaderOn(highlight, false);
    }

    public void HighlightMe(bool on)
    {
        Tweens.Complete(highlight);
        highlight.AlphaTo(on ? 1 : 0, 0.25f).Ease(Ease.OutQuart).RealTime();
    }

    public void FlashMe()
    {
        Core.PunchMeSoft(bg);
        Core.GlowMe(bg, 0.5f, 1.5f);
        FXManager.Instance?.ShowFX(FXtype.n_BiggerPoof, bg.Node.WorldPosition);
    }

    protected override void OnClick() => Core.ShowFeedback(LanguageManager.Get("team_drag"));

    protected override void OnDragOver(Node dragged)
    {
        if (dragged.Get<HeroWidget>() is not null)
            HighlightMe(true);
    }

    protected override void OnDragOut(Node dragged)
    {
        if (dragged.Get<HeroWidget>() is not null)
            HighlightMe(false);
    }
}
