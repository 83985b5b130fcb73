using Game.Heroes;

namespace Game.Teams;

/// <summary>
/// Lets a fighter's card be pulled about: on the deck from place to place, in the list out of it. Held still, it opens the
/// fighter's details.
/// </summary>
public sealed class UI_HeroDragger : DragItem
{
    const float Lift = 1.08f;

    Node home = null!;
    Vector2 rest;
    HeroWidget card = null!;

    /// <summary>The deck that takes what is dropped.</summary>
    public required TeamSnap teamSnap { get; init; }

    /// <summary>A card of the list, not of the deck.</summary>
    public bool isTop { get; init; }

    protected override void Start()
    {
        card = Get<HeroWidget>()!;
        card.Collider?.LongPressed = LaunchHeroDetails;
    }

    void LaunchHeroDetails()
    {
        if (card.data is null || !UI_TeamPopup.Plan.Rules.OpensDetails)
            return;
        card.GlowMeClick(0.1f);
        SoundManager.Tick();
        card.OpenHeroDetails();
    }

    protected override bool TakesDrag(Vector2 movement) =>
        card.data is { } hero
        && !UI_TeamPopup.Plan.IsFallen(hero)
        && teamSnap.IsEditable
        && !TeamSnap.IsSwappin
        && (base.TakesDrag(movement) || isTop && !CanListScroll);

    /// <summary>A short list lies still, so a card comes out of it in any direction.</summary>
    bool CanListScroll => Node.GetAbove<ScrollView>() is { Limits: var (first, last) } && last > first;

    protected override void OnDragStart()
    {
        Tweens.Complete(Node);
        (home, rest) = (Node.Parent!, Node.Position);
        card.HighlightMe(0.2f);
        SoundManager.FastShoosh(true);
        base.OnDragStart();
        Node.ScaleTo(Node.Scale * Lift, 0.12f).Ease(Ease.OutBack).RealTime();
    }

    protected override void OnDragEnd(Node? target)
    {
        Tweens.Complete(Node);
        Node.Scale /= Lift;
        Node.SetParent(home, keepPlace: true);
        if (!isTop)
            teamSnap.SwapHeroes(card, target);
        else
        {
            Node.Position = rest; // the list has kept its place
            teamSnap.SwapHeroesFromTheTop(card, target);
        }
    }

    // A card on the deck stands for its place.
    protected override void OnDragOver(Node dragged) => Highlight(dragged, true);

    protected override void OnDragOut(Node dragged) => Highlight(dragged, false);

    void Highlight(Node dragged, bool on)
    {
        if (!isTop && dragged != Node && dragged.Get<HeroWidget>() is not null)
            teamSnap.HighlightSlot(card.MySlot, on);
    }
}
