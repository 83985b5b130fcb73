namespace Game;

public sealed class AutoHueColorer : Component
{
    const float SecondsPerRound = 3;

    float hue;

    protected override void Update()
    {
        if (Get<Sprite>() is not { } sprite)
            return;
        hue = (hue + 1 / SecondsPerRound * Time.Delta) % 1;
        sprite.Colour = ColourOf(hue).WithAlpha(sprite.Alpha);
    }

    /// <summary>Full and bright, from red over green and blue back to red.</summary>
    static Colour ColourOf(float hue)
    {
        return new(Channel(0), Channel(2 / 3f), Channel(1 / 3f));
        float Channel(float shift) => Math.Clamp(MathF.Abs((hue + shift) % 1 * 6 - 3) - 1, 0, 1);
    }
}
