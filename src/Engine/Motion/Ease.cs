/*
 * Turns the share of time that is over into the share of the way, which a tween then passes to its
 * setter. Small factories build the power curves, one lambda per exponent, and the in-out ones
 * join a half with its mirror image. Results may leave 0 to 1, as the back curves do, so a setter
 * must cope with that.
 */
namespace Engine;

/// <summary>Maps the share of time to the share of the way.</summary>
public delegate float Curve(float t);

public static class Ease
{
    public static readonly Curve Linear = static t => t,
        InSine = static t => 1 - MathF.Cos(t * MathF.PI / 2),
        OutSine = static t => MathF.Sin(t * MathF.PI / 2),
        InOutSine = static t => (1 - MathF.Cos(t * MathF.PI)) / 2,
        InQuad = In(2),
        OutQuad = Out(2),
        InOutQuad = InOut(2),
        InCubic = In(3),
        OutCubic = Out(3),
        InOutCubic = InOut(3),
        InQuart = In(4),
        OutQuart = Out(4),
        InOutQuart = InOut(4),
        InQuint = In(5),
        OutQuint = Out(5),
        InExpo = static t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        OutExpo = static t => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        InOutExpo =
            static t =>
                t <= 0 ? 0
                : t >= 1 ? 1
                : t < 0.5f ? MathF.Pow(2, 20 * t - 10) / 2
                : 1 - MathF.Pow(2, 10 - 20 * t) / 2,
        InBack = BackIn(),
        OutBack = BackOut(),
        OutBounce = Bounce,
        OutElastic = static t => t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * (2 * MathF.PI / 3)) + 1;

    /// <summary>Overshoots the end by about 10 % at 1.7, 4 % at 1.</summary>
    public static Curve BackOut(float overshoot = 1.70158f) =>
        t => 1 + (overshoot + 1) * MathF.Pow(t - 1, 3) + overshoot * MathF.Pow(t - 1, 2);

    /// <summary>
    /// Dips below 0 before it rises: the default gives about −0.088 at t = 0.5.
    /// </summary>
    public static Curve BackIn(float overshoot = 1.70158f) => t => (overshoot + 1) * t * t * t - overshoot * t * t;

    static Curve In(int power) => t => MathF.Pow(t, power);

    static Curve Out(int power) => t => 1 - MathF.Pow(1 - t, power);

    static Curve InOut(int power) => Both(In(power));

    /// <summary>
    /// The halves meet at 0.5 as long as half(1) is 1; squared, 0.25 gives 0.125 and 0.75 gives
    /// 0.875.
    /// </summary>
    static Curve Both(Curve half) => t => t < 0.5f ? half(2 * t) / 2 : 1 - half(2 - 2 * t) / 2;

    static float Bounce(float t)
    {
        const float n = 7.5625f,
            d = 2.75f;
        // Each assignment moves t to the low point of its arc before the last factor reads it. As
        // n is d squared, neighbouring arcs meet at 1.
        return t < 1 / d ? n * t * t
            : t < 2 / d ? n * (t -= 1.5f / d) * t + 0.75f
            : t < 2.5f / d ? n * (t -= 2.25f / d) * t + 0.9375f
            : n * (t -= 2.625f / d) * t + 0.984375f;
    }

    /// <summary>A curve through points, joined smoothly; also evaluated directly.</summary>
    public static Curve Through(params (float time, float value)[] points) =>
        t =>
        {
            // Without points this throws when the curve is evaluated, not when it is made.
            if (t <= points[0].time)
                return points[0].value;
            // Times must ascend, since the first point not before t ends the segment.
            for (var i = 1; i < points.Length; i++)
                if (t <= points[i].time)
                {
                    var (a, b) = (points[i - 1], points[i]);
                    // Here t is past a.time, so the divisor is above 0 even if other points share
                    // a time.
                    var share = (t - a.time) / (b.time - a.time);
                    // The slope is 0 at both ends, so the motion rests at each point; a share of
                    // 0.25 gives about 0.156.
                    return a.value + (b.value - a.value) * share * share * (3 - 2 * share);
                }
            return points[^1].value;
        };
}
