/*
 * Works out which pixels a panel lets through and how strongly. Of turns a panel's bounds into a
 * pixel rectangle, and With narrows it by the clip around it. Holds and Misses then sort a shape
 * into untouched, fully outside, or in between, where it has to be cut. Strength gives the factor
 * by which a point in a fading band is dimmed.
 */
using System.Numerics;

namespace Engine;

/// <summary>The part of the window in which a panel's content shows, in pixels, y down, and how far it fades out inside each edge.</summary>
readonly record struct Clip(
    float Left,
    float Top,
    float Right,
    float Bottom,
    float FadeLeft = 0,
    float FadeTop = 0,
    float FadeRight = 0,
    float FadeBottom = 0
)
{
    public bool IsEmpty => Right <= Left || Bottom <= Top;
    public bool Fades => FadeLeft + FadeTop + FadeRight + FadeBottom > 0;

    /// <summary>Whether all of this shows as it is.</summary>
    public bool Holds(float left, float top, float right, float bottom) =>
        left >= Left + FadeLeft && top >= Top + FadeTop && right <= Right - FadeRight && bottom <= Bottom - FadeBottom;

    /// <summary>
    /// Touching counts as outside, so a shape whose right equals Left is missed. False does not
    /// promise that all of it shows.
    /// </summary>
    public bool Misses(float left, float top, float right, float bottom) =>
        left >= Right || top >= Bottom || right <= Left || bottom <= Top;

    public float Strength(Vector2 at) =>
        Ramp(at.X - Left, FadeLeft) * Ramp(Right - at.X, FadeRight) * Ramp(at.Y - Top, FadeTop) * Ramp(Bottom - at.Y, FadeBottom);

    /// <summary>
    /// Without a fade the answer is 1 even outside the edge, which also avoids a division by zero.
    /// With a fade of 20, a point 5 pixels inside gets 0.25.
    /// </summary>
    static float Ramp(float inside, float fade) => fade <= 0 ? 1 : Math.Clamp(inside / fade, 0, 1);

    /// <summary>The part that lies inside both clips.</summary>
    public Clip With(Clip inner) =>
        new(
            Math.Max(Left, inner.Left),
            Math.Max(Top, inner.Top),
            Math.Min(Right, inner.Right),
            Math.Min(Bottom, inner.Bottom),
            inner.Left >= Left ? inner.FadeLeft : FadeLeft,
            inner.Top >= Top ? inner.FadeTop : FadeTop,
            inner.Right <= Right ? inner.FadeRight : FadeRight,
            inner.Bottom <= Bottom ? inner.FadeBottom : FadeBottom
        );

    public static Clip Of(Panel panel, in Matrix3x2 toPixels)
    {
        var (min, max) = panel.Bounds;
        // All four corners are needed because the matrix may rotate. A turned panel gets the
        // upright box around it.
        Vector2 a = Vector2.Transform(min, toPixels),
            b = Vector2.Transform(max, toPixels),
            c = Vector2.Transform(new(min.X, max.Y), toPixels),
            d = Vector2.Transform(new(max.X, min.Y), toPixels);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        // The lengths of the matrix rows are the scales along the panel's own axes, so rotation or
        // mirroring does not spoil the pixel width of the soft edge.
        var fade =
            panel.SoftEdge
            * new Vector2(new Vector2(toPixels.M11, toPixels.M12).Length(), new Vector2(toPixels.M21, toPixels.M22).Length());
        return new Clip(low.X, low.Y, high.X, high.Y, fade.X, fade.Y, fade.X, fade.Y);
    }
}
