namespace Game.Heroes;

/// <summary>A swipe over the fighter turns to the next one. It follows the finger meanwhile.</summary>
public sealed class UI_HeroDetailsPopup_TopDragger : Touch
{
    // Shares of half the screen's height: the quicker the flick, the shorter it may be.
    const float SWIPE_THRESHOLD = 0.05f,
        SWIPE_THRESHOLD_FAST = 0.02f,
        SWIPE_THRESHOLD_FASTTT = 0.007f;
    const float TIMER_FAST_THRESH = 0.15f,
        TIMER_FASTTTTT_THRESH = 0.05f;

    float dragStart;
    double timer;

    /// <summary>What follows the finger.</summary>
    public required Node Moved { get; init; }
    public required Action Tapped { get; init; }

    protected override void OnClick() => Tapped();

    protected override bool TakesDrag(Vector2 movement) => MathF.Abs(movement.X) > MathF.Abs(movement.Y);

    protected override void OnDragStart()
    {
        Tweens.Kill(Moved);
        (dragStart, timer) = (Pointer.WorldPosition.X, Time.Now);
    }

    protected override void OnDrag() => Moved.X = (Pointer.WorldPosition.X - dragStart) * ScreenX.UnitsPerWorld;

    protected override void OnDragEnd(Node? target)
    {
        var (way, seconds) = (Pointer.WorldPosition.X - dragStart, Time.Now - timer);
        var threshold =
            seconds < TIMER_FASTTTTT_THRESH ? SWIPE_THRESHOLD_FASTTT
            : seconds < TIMER_FAST_THRESH ? SWIPE_THRESHOLD_FAST
            : SWIPE_THRESHOLD;
        var right = way < 0;
        if (MathF.Abs(way) > threshold && UI_HeroDetailsPopup.Instance is { } screen && UI_HeroDetailsPopup.GetNextHero(right) is not null)
        {
            Moved.X = 0;
            screen.TurnHeroPage(right);
        }
        else
            Moved.MoveXTo(0, 0.12f).Ease(Ease.OutQuart);
    }
}
