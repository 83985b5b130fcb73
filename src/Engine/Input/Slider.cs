using System.Numerics;

namespace Engine;

/// <summary>A value from 0 to 1 along the node's widget: press or drag anywhere on it.</summary>
public class Slider : Touch
{
    float value;

    /// <summary>Runs along the widget.</summary>
    public Node? Thumb;

    /// <summary>Its width shows the value. Its pivot is at the left.</summary>
    public Widget? Bar;

    /// <summary>How many values there are; 0 is any.</summary>
    public int Steps;

    /// <summary>After each change, also one made by code.</summary>
    public Action? Changed;

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (Steps > 1)
                value = MathF.Round(value * (Steps - 1)) / (Steps - 1);
            if (value == this.value)
                return;
            this.value = value;
            Show();
            Changed?.Invoke();
        }
    }

    void Show()
    {
        if (!HasNode || Get<Widget>() is not { } track)
            return;
        if (Thumb is not null)
            Thumb.X = track.Bounds.min.X + track.Width * value;
        if (Bar is not null)
            Bar.Width = track.Width * value;
    }

    void Follow()
    {
        if (Get<Widget>() is not { } track || !Matrix3x2.Invert(Node.StageMatrix, out var inverse))
            return;
        Value = (Vector2.Transform(Pointer.Position, inverse).X - track.Bounds.min.X) / Math.Max(1, track.Width);
    }

    protected internal override void Awake() => Show();

    protected internal override void OnPress() => Follow();

    protected internal override bool TakesDrag(Vector2 movement) => MathF.Abs(movement.X) >= MathF.Abs(movement.Y);

    protected internal override void OnDragStart() => Follow();

    protected internal override void OnDrag() => Follow();
}
