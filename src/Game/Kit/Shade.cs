namespace Game;

/// <summary>On every sheet that darkens what lies behind. One over another takes only what is still missing, or the screen would end in black.</summary>
sealed class Shade : Component
{
    /// <summary>So much darker is what already lies in the dark.</summary>
    const float More = 0.03f;

    static readonly List<Widget> all = [];

    Widget sheet = null!;

    protected override void OnEnable() => all.Add(sheet = Get<Widget>()!);

    protected override void OnDisable() => all.Remove(sheet);

    /// <param name="wanted">How dark it shall be behind the new sheet, from 0 to 1.</param>
    /// <returns>The alpha with which it gets there.</returns>
    public static float Missing(Widget fresh, float wanted)
    {
        var dark = 0f;
        foreach (var other in all)
            if (other != fresh)
                dark = Math.Max(dark, other.EffectiveAlpha);
        if (dark < 0.05f)
            return wanted;
        return dark >= 1 ? 0 : 1 - (1 - Math.Min(Math.Max(wanted, dark) + More, 0.95f)) / (1 - Math.Min(dark, 0.94f));
    }
}
