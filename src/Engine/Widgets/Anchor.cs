using System.Numerics;

namespace Engine;

public enum Edge
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Keeps a node at an edge of the screen, whose height varies. For nodes whose parent stands in the middle of the screen at
/// scale 1: the distance counts from the edge, up is positive.
/// </summary>
public sealed class Anchor(Edge edge, float distance = 0) : Component
{
    public Edge Edge = edge;
    public float Distance = distance;

    public void Place() =>
        Node.Y =
            Distance
            + Edge switch
            {
                Edge.Top => ScreenX.Height / 2,
                Edge.Bottom => -ScreenX.Height / 2,
                _ => 0,
            };

    protected internal override void OnEnable()
    {
        Place();
        ScreenX.Resized += Place;
    }

    protected internal override void OnDisable() => ScreenX.Resized -= Place;
}

/// <summary>Makes the node's widget as large as the screen: backdrops, dark layers, areas that swallow taps.</summary>
public sealed class FillScreen : Component
{
    /// <summary>How much larger than the screen, in all.</summary>
    public Vector2 More;

    void Fill()
    {
        if (Get<Widget>() is { } widget)
            widget.Size = ScreenX.Size + More;
    }

    protected internal override void OnEnable()
    {
        Fill();
        ScreenX.Resized += Fill;
    }

    protected internal override void OnDisable() => ScreenX.Resized -= Fill;
}
