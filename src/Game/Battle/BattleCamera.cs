using System.Numerics;

namespace Game;

/// <summary>
/// Looks at the stage: leans towards what happens, shakes when a blow lands, and moves the layers of the scenery by their share
/// of its way, so that the place has depth.
/// </summary>
public sealed class BattleCamera : Component
{
    /// <summary>The scenery's pictures reach so far beyond the screen at each side.</summary>
    const float Room = 100;
    const float Haste = 3.5f;

    readonly List<(Node Layer, float Share)> layers = [];
    Vector2 place, wanted;
    float closeness = 1, wantedCloseness = 1, shake, seed;

    /// <param name="share">Of the camera's way: 0 for the sky, 1 for the floor.</param>
    public void Follow(Node layer, float share) => layers.Add((layer, share));

    /// <summary>Leans a little towards a place on the stage, in units of the screen.</summary>
    public void LookAt(Vector2 target, float zoom = 1.03f) => (wanted, wantedCloseness) = (target * 0.07f, zoom);
    public void Rest() => (wanted, wantedCloseness) = (Vector2.Zero, 1);

    /// <param name="weight">1 is an ordinary blow.</param>
    public void Shake(float weight) => shake = Math.Max(shake, Math.Min(weight, 2) * 7);

    protected override void LateUpdate()
    {
        var step = 1 - MathF.Exp(-Haste * Time.Delta);
        if (place == wanted && closeness == wantedCloseness && shake == 0) return;
        place = Vector2.Distance(place, wanted) < 0.05f ? wanted : Vector2.Lerp(place, wanted, step);
        closeness = Math.Abs(closeness - wantedCloseness) < 0.0005f ? wantedCloseness : closeness + (wantedCloseness - closeness) * step;
        seed += Time.Delta * 75;
        var tremble = new Vector2(MathF.Sin(seed), MathF.Sin(seed * 1.31f + 1) * 1.2f) * shake;
        shake = shake < 0.3f ? 0 : shake * MathF.Exp(-13 * Time.Delta);
        var clamped = Vector2.Clamp(place, new Vector2(-Room), new Vector2(Room));
        foreach (var (layer, share) in layers) layer.Position = -clamped * share + tremble * (0.4f + 0.6f * share);
        Node.Scale = new Vector2(closeness);
    }
}
