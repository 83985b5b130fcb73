namespace Engine;

public enum ButtonState
{
    Idle,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>Makes the node's widget a button. It has one handler for each notice; setting it again replaces it.</summary>
public class Button : Touch
{
    ButtonState shown;
    double nextRepeat;
    bool disabled;

    public Button() { }

    public Button(Action? clicked) => Clicked = clicked;

    public Action? Clicked,
        Pressed,
        Released;

    /// <summary>After <see cref="LongPressSeconds"/>; no click follows then.</summary>
    public Action? LongPressed;
    public float LongPressSeconds = 0.6f;

    /// <summary>While held, <see cref="Clicked"/> repeats in this rhythm after <see cref="RepeatAfter"/>. 0: never.</summary>
    public float RepeatEvery,
        RepeatAfter = 0.5f;

    /// <summary>A double click counts as one click: the second would take back the first, or meet the next in line.</summary>
    public bool OneClick;

    /// <summary>The way back: fast taps go on to it when what they began on has gone.</summary>
    public bool GoesOn;

    /// <summary><see cref="State"/> has changed: the place for motion and colours.</summary>
    public Action? StateChanged;

    /// <summary>Looks dead and does nothing, but still keeps presses from what lies below.</summary>
    public bool Disabled
    {
        get => disabled;
        set
        {
            disabled = value;
            Refresh();
        }
    }

    public ButtonState State =>
        disabled ? ButtonState.Disabled
        : !IsHovered ? ButtonState.Idle
        : IsPressed ? ButtonState.Pressed
        : ButtonState.Hovered;

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!disabled)
            Clicked?.Invoke();
    }

    protected internal override void OnPress()
    {
        nextRepeat = RepeatAfter;
        Refresh();
        if (!disabled)
            Pressed?.Invoke();
    }

    protected internal override void OnRelease()
    {
        Refresh();
        if (!disabled)
            Released?.Invoke();
    }

    protected internal override void OnClick() => Click();

    protected internal override void OnHover() => Refresh();

    protected internal override void OnHold(float seconds)
    {
        if (disabled)
            return;
        if (LongPressed is not null && !Held && seconds > LongPressSeconds)
        {
            Held = true;
            LongPressed();
        }
        if (RepeatEvery <= 0 || seconds < nextRepeat)
            return;
        nextRepeat = Math.Max(nextRepeat + RepeatEvery, seconds); // a slow frame skips beats, it does not pile them up
        Held = true;
        Click();
    }

    void Refresh()
    {
        if (State == shown)
            return;
        shown = State;
        StateChanged?.Invoke();
    }
}
