namespace Game;

/// <summary>
/// Turns to the next tab when its screen is swiped sideways. For tabs that share the parts of their screen; lists of their own
/// stand in <see cref="Kit.Pages"/>.
/// </summary>
sealed class TabSwipe(UI_TabHelper tabs) : ScrollView(sideways: true)
{
    const float Least = 120;

    bool isTurning;

    /// <summary>The screen follows the finger, but not beyond the first and the last tab.</summary>
    public override (float first, float last) Limits =>
        isTurning || IsDragged ? (Has(-1) || isTurning ? -ScreenX.Width : 0, Has(1) || isTurning ? ScreenX.Width : 0) : (0, 0);

    bool Has(int step) => tabs.IndexSelected + step is var to && to >= 0 && to < tabs.Tabs.Count;

    protected override float? Settle(float momentumEnd)
    {
        var step = MathF.Abs(momentumEnd) < Least ? 0 : Math.Sign(momentumEnd);
        if (step == 0 || !Has(step))
            return 0;
        isTurning = true;
        Offset = -step * ScreenX.Width; // the next page comes in from the other side
        isTurning = false;
        tabs.Select(tabs.IndexSelected + step);
        ScrollTo(0);
        return 0;
    }
}
