namespace Game;

/// <summary>Moves a cloud from left to right, fades it at both ends, and repeats after a random pause.</summary>
/// <param name="reach">From the middle to each end.</param>
/// <param name="seconds">For the whole way.</param>
/// <param name="start">The share of the way at which it begins.</param>
public sealed class Drift(float reach, float seconds, float start = 0) : Component
{
    const float Ends = 0.08f;

    float way = start,
        pause;
    float? alpha;

    protected override void Update()
    {
        if ((pause -= Time.Delta) > 0 || Get<Widget>() is not { } cloud)
            return;
        way += Time.Delta / seconds;
        if (way >= 1)
            (way, pause) = (0, 3 + 17 * GameRandom.Shared.NextSingle());
        alpha ??= cloud.Alpha;
        Node.X = reach * (2 * way - 1);
        cloud.Alpha = alpha.Value * Math.Clamp(Math.Min(way, 1 - way) / Ends, 0, 1);
    }
}
