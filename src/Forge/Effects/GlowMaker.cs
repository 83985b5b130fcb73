using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>White lights without an edge. Battles and screens give them their size and colour.</summary>
sealed class GlowMaker : IMaker
{
    const int Size = 128;

    /// <summary>Brightness from the middle to the rim, and rays: how many, and how far they lift the light.</summary>
    static readonly (string Name, float[] Light, int Rays, float Lift)[] glows =
    [
        ("Big_Glow_1", [.9f, .6f, .28f, .08f, 0], 0, 0),
        ("Big_Glow_2", [1, .5f, .3f, .12f, 0], 0, 0),
        ("Big_Glow_3", [.1f, .25f, .6f, .3f, 0], 0, 0),
        ("Big_Glow_8", [1, .4f, .12f, .03f, 0], 4, .5f),
        ("Big_Glow_10", [.7f, .6f, .5f, .26f, 0], 0, 0),
        ("Big_Glow_11", [1, .35f, .14f, .05f, 0], 0, 0),
        ("Big_Glow_12", [.8f, .45f, .22f, .08f, 0], 12, .35f),
        ("Big_Glow_14", [1, .8f, .42f, .14f, 0], 0, 0),
        ("Big_Glow_16", [.5f, .5f, .45f, .36f, 0], 8, .2f),
        ("Big_Glow_17", [1, .7f, .5f, .2f, 0], 16, .3f),
        ("GlowBigEased", [.8f, .66f, .36f, .1f, 0], 0, 0),
    ];

    public IEnumerable<Job> Jobs()
    {
        yield return new Job("effects/glows", output =>
        {
            foreach (var (name, light, rays, lift) in glows)
                using (var picture = Glow(light, rays, lift))
                    output.Add("Effects", name, picture);
            using var disc = new Drawn(new SKRect(-33, -33, 33, 33), 1, canvas => canvas.Fill(Curve.Oval(default, 32, 32), SKColors.White));
            output.Add("Effects", "white_circle_pixel", disc.Bitmap);
        });
    }

    static SKBitmap Glow(float[] light, int rays, float lift)
    {
        var picture = Drawn.Blank(Size, Size);
        var pixels = picture.GetPixelSpan();
        for (int y = 0, i = 0; y < Size; y++)
            for (var x = 0; x < Size; x++, i += 4)
            {
                float dx = (x + .5f) / Size * 2 - 1, dy = (y + .5f) / Size * 2 - 1, far = MathF.Min(1, MathF.Sqrt(dx * dx + dy * dy));
                float step = far * (light.Length - 1);
                var at = Math.Min((int)step, light.Length - 2);
                var part = step - at;
                var bright = light[at] + (light[at + 1] - light[at]) * part * part * (3 - 2 * part);
                if (rays > 0)
                    bright += lift * MathF.Pow(MathF.Max(0, MathF.Cos(MathF.Atan2(dy, dx) * rays)), 6) * MathF.Pow(1 - far, 1.3f) * MathF.Min(1, far * 5);
                pixels.Slice(i, 4).Fill((byte)(255 * Math.Clamp(bright, 0, 1)));
            }
        return picture;
    }
}
