namespace Game.Battle;

/// <summary>
/// Looks at the stage: leans towards what happens, shakes when a blow lands, and moves the layers of the scenery by their share
/// of its way, so that the place has depth.
/// </summary>
public sealed class BattleCamera : Component
{
    const float Haste = 3.5f;

    /// <summary>Close enough that a shaken scene does not show its edges.</summary>
    const float Usual = 1.025f;

    readonly List<(Node Layer, float Share)> layers = [];
    Vector2 place,
        wanted;
    float closeness = Usual,
        wantedCloseness = Usual,
        shake,
        seed;

    /// <param name="share">Of the camera's way: 0 for the sky, 1 for the floor.</param>
    public void Follow(Node layer, float share) => layers.Add((layer, share));

    /// <summary>Leans a little towards a place on the stage, in units of the screen.</summary>
    public void LookAt(Vector2 target, float zoom = 1.06f) => (wanted, wantedCloseness) = (target * new Vector2(0.07f, 0.05f), zoom);

    public void Rest() => (wanted, wantedCloseness) = (Vector2.Zero, Usual);

    /// <param name="weight">1 is an ordinary blow.</param>
    public void Shake(float weight)
    {
        shake = Math.Max(shake, Math.Min(weight, 2) * 6);
        closeness += Math.Max(weight - 0.5f, 0) * 0.014f; // a heavy blow zooms in for a moment
    }

    protected override void LateUpdate()
    {
        var step = 1 - MathF.Exp(-Haste * Time.Delta);
        if (place == wanted && closeness == wantedCloseness && shake == 0 && Node.Scale.X == closeness)
            return;
        place = Vector2.Distance(place, wanted) < 0.05f ? wanted : Vector2.Lerp(place, wanted, step);
        closeness = Math.Abs(closeness - wantedCloseness) < 0.0005f ? wantedCloseness : closeness + (wantedCloseness - closeness) * step;
        seed += Time.Delta * 75;
        var tremble = new Vector2(MathF.Sin(seed), MathF.Sin(seed * 1.31f + 1) * 1.2f) * shake;
        shake = shake < 0.3f ? 0 : shake * MathF.Exp(-13 * Time.Delta);
        // The pictures end at the screen's edges: layers may move only by the margin that the zoom gives.
        var room = ScreenX.Size / 2 * (1 - 1 / closeness);
        foreach (var (layer, share) in layers)
            layer.Position = Vector2.Clamp(-place * share + tremble * (0.4f + 0.6f * share), -room, room);
        Node.Scale = new Vector2(closeness);
    }
}
