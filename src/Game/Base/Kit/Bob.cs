namespace Game;

/// <summary>Moves its node up and down, e.g. a reward that can be claimed.</summary>
/// <param name="units">How far up and down.</param>
/// <param name="seconds">There and back.</param>
public sealed class Bob(float units = 6, float seconds = 2) : Component
{
    float rest,
        way;

    protected override void Awake() => rest = Node.Y;

    /// <summary>Switched off it stays where it is, and goes on from there.</summary>
    protected override void Update()
    {
        way = (way + Time.Delta / seconds) % 1;
        Node.Y = rest + units * MathF.Sin(way * MathF.Tau);
    }
}
