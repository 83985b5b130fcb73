namespace Game;

/// <summary>
/// Places and offsets. Local places count in units of the screen (750 wide); in the world half the screen's longer side is 1.
/// </summary>
public static class VectorX
{
    public static Vector2 Lp(Node c) => c.Position;

    public static Vector2 Lp(Component c) => c.Node.Position;

    public static Vector2 Wp(Node c) => c.WorldPosition;

    public static Vector2 Wp(Component c) => c.Node.WorldPosition;

    public static Vector2 AddLocalX(Vector2 pos, float x) => pos + new Vector2(x, 0);

    public static Vector2 AddLocalY(Vector2 pos, float y) => pos + new Vector2(0, y);

    public static Vector2 AddLocalXandY(Vector2 pos, float x, float y) => pos + new Vector2(x, y);

    /// <summary>A place in the world plus so many units of the screen.</summary>
    public static Vector2 GetAddOffset(Vector2 pos, float x, float y) => pos + new Vector2(x, y) / Display.UnitsPerWorld;

    public static Vector2 AddX(Vector2 pos, float x) => GetAddOffset(pos, x, 0);

    public static Vector2 AddY(Vector2 pos, float y) => GetAddOffset(pos, 0, y);

    public static Vector2 AddXandY(Vector2 pos, float x, float y) => GetAddOffset(pos, x, y);

    public static void AddOffsetLocal(Component c, float x, float y) => c.Node.Position += new Vector2(x, y);

    public static void AddOffsetLocalX(Component c, float x) => AddOffsetLocal(c, x, 0);

    public static void AddOffsetLocalY(Component c, float y) => AddOffsetLocal(c, 0, y);

    public static void AddOffsetX(Component c, float x) => c.Node.WorldPosition = AddX(c.Node.WorldPosition, x);

    public static void AddOffsetY(Component c, float y) => c.Node.WorldPosition = AddY(c.Node.WorldPosition, y);
}

/// <summary>The primary pointer: the mouse's main button, or the first finger.</summary>
public static class PressUtil
{
    public static Vector2 PressPosition => Pointer.Position;

    /// <summary>Where the last press or release met something, in the world.</summary>
    public static Vector2 LastWorldPosition => Pointer.LastHit;

    public static bool GetPressDown() => Pointer.WentDown;

    public static bool GetPress() => Pointer.Held;

    public static bool GetPressUp() => Pointer.WentUp;
}

public static class FloatUtil
{
    public static bool IsFinite(float f) => float.IsFinite(f);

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
