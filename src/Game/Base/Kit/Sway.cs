namespace Game;

/// <summary>Swings its node from side to side, with a random phase.</summary>
/// <param name="degrees">How far to each side.</param>
/// <param name="seconds">There and back.</param>
public sealed class Sway(float degrees = 3, float seconds = 3) : Component
{
    readonly double start = GameRandom.Shared.NextDouble() * Math.Tau;
    float gust;

    /// <summary>Makes it swing wider for a moment.</summary>
    public void Push(float more = 12) => gust = more;

    protected override void Update()
    {
        gust *= Math.Max(0, 1 - 1.5f * Time.Delta);
        Node.Rotation = (degrees + gust) * (float)Math.Sin(start + Time.Now * Math.Tau / seconds);
    }
}
