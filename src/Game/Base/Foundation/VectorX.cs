namespace Game;

/// <summary>
/// Places and offsets. Local places count in units of the screen (750 wide); in the world half the screen's longer side is 1.
/// </summary>
public static class VectorX
{
    /// <summary>A place in the world, moved by units of the screen.</summary>
    public static Vector2 GetAddOffset(Vector2 pos, float x, float y) => pos + new Vector2(x, y) / ScreenX.UnitsPerWorld;

    public static Vector2 AddX(Vector2 pos, float x) => GetAddOffset(pos, x, 0);

    public static Vector2 AddY(Vector2 pos, float y) => GetAddOffset(pos, 0, y);

    public static Vector2 AddXandY(Vector2 pos, float x, float y) => GetAddOffset(pos, x, y);
}

/// <summary>The primary pointer: the mouse's main button, or the first finger.</summary>
public static class PressUtil
{
    public static Vector2 PressPosition => Pointer.Position;

    public static bool GetPressDown() => Pointer.WentDown;

    /// <summary>The pointer is down, or was pressed and released within this frame.</summary>
    public static bool GetPress() => Pointer.Held || Pointer.WentDown;

    public static bool GetPressUp() => Pointer.WentUp;
}

public static class FloatUtil
{
    public static bool IsFinite(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);
}

/// <summary>Logs once when a node's position or scale becomes invalid.</summary>
public sealed class NaNGuard : Component
{
    protected override void LateUpdate()
    {
        if (FloatUtil.IsFinite(Node.Position) && FloatUtil.IsFinite(Node.Scale))
            return;
        Core.LogError("{0} has gone astray: place {1}, scale {2}.", Node, Node.Position, Node.Scale);
        Enabled = false;
    }
}
