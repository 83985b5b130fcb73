namespace Game;

/// <summary>
/// On every overlay that dims the whole screen. Overlays never add up: an older one fades as a newer one appears, so the scenery
/// is as dark as the darkest of them asks, and only a window between the two gets darker.
/// </summary>
sealed class Shade : Component
{
    /// <summary>The visible overlays, oldest first.</summary>
    static readonly List<Shade> seen = [];

    Sprite sheet = null!;

    protected override void OnEnable() => sheet = Get<Sprite>()!;

    protected override void OnDisable() => seen.Remove(this);

    protected override void LateUpdate()
    {
        var wanted = sheet.EffectiveAlpha;
        if (wanted <= 0)
        {
            seen.Remove(this);
            return;
        }
        if (!seen.Contains(this))
            seen.Add(this);
        var above = 0f;
        for (var i = seen.IndexOf(this) + 1; i < seen.Count; i++)
            above = Math.Max(above, seen[i].sheet.EffectiveAlpha);
        // The gradient scales what is drawn and leaves the alpha to the screen's own fades.
        var share = Colour.White.WithAlpha(above >= wanted ? 0 : (1 - (1 - wanted) / (1 - above)) / wanted);
        sheet.Gradient = (share, share);
    }
}
