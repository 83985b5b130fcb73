namespace Game;

/// <summary>Leads a sprite through all colours of the rainbow, round and round.</summary>
/// <param name="speed">1 or 0: a round in three seconds. More is faster.</param>
public sealed class AutoHueColorer(float speed = 0) : Component
{
    const float SecondsPerRound = 3;

    float hue;

    /// <summary>Its own sprite when nothing else is named.</summary>
    public Sprite? Sprite { get; init; }

    protected override void Update()
    {
        if ((Sprite ?? Get<Sprite>()) is not { } sprite)
            return;
        hue = (hue + (speed > 0 ? speed : 1) / SecondsPerRound * Time.Delta) % 1;
        sprite.Colour = ColourOf(hue).WithAlpha(sprite.Alpha);
    }

    /// <summary>Full and bright, from red over green and blue back to red.</summary>
    static Colour ColourOf(float hue)
    {
        return new(Channel(0), Channel(2 / 3f), Channel(1 / 3f));
        float Channel(float shift) => Math.Clamp(MathF.Abs((hue + shift) % 1 * 6 - 3) - 1, 0, 1);
    }
}
