/*
 * Maps linear progress to eased progress with pure functions. Ease picks EaseIn or EaseOut by the
 * sign of the acceleration and blends the result with the linear value through Lerp. The
 * polynomial types share one formula per direction, fed by PowerOf and SignOf. Progress is not
 * clamped, so callers keep it between 0 and 1.
 */
namespace Game;

/// <summary>Easing functions from 0 to 1, for animation that is computed without a tween.</summary>
public static class EasingMath
{
    /// <summary>
    /// The order matters: PowerOf derives the exponent from the numeric value, so Quadratic, 3,
    /// gives 2.
    /// </summary>
    public enum EasingType
    {
        Step,
        Linear,
        Sine,
        Quadratic,
        Cubic,
        Quartic,
        Quintic,
    }

    public static class MathHelper
    {
        public static float Lerp(float from, float to, float step) => from + (to - from) * step;
    }

    public static class Easing
    {
        const float HalfPi = MathF.PI / 2;

        public static float EaseIn(float linearStep, EasingType type) =>
            type switch
            {
                EasingType.Step => linearStep < 0.5f ? 0 : 1,
                EasingType.Linear => linearStep,
                EasingType.Sine => MathF.Sin(linearStep * HalfPi - HalfPi) + 1,
                _ => MathF.Pow(linearStep, PowerOf(type)),
            };

        /// <summary>
        /// The power curve is shifted to end at 1; the sign flips even powers, which would
        /// otherwise open upwards. Quadratic at 0.5: -(0.25 - 1) = 0.75.
        /// </summary>
        public static float EaseOut(float linearStep, EasingType type) =>
            type switch
            {
                EasingType.Step => linearStep < 0.5f ? 0 : 1,
                EasingType.Linear => linearStep,
                EasingType.Sine => MathF.Sin(linearStep * HalfPi),
                _ => SignOf(type) * (MathF.Pow(linearStep - 1, PowerOf(type)) + SignOf(type)),
            };

        public static float EaseInOut(float linearStep, EasingType type) =>
            type switch
            {
                EasingType.Step => linearStep < 0.5f ? 0 : 1,
                EasingType.Linear => linearStep,
                EasingType.Sine => (MathF.Sin(linearStep * MathF.PI - HalfPi) + 1) / 2,
                _ when 2 * linearStep < 1 => MathF.Pow(2 * linearStep, PowerOf(type)) / 2,
                _ => SignOf(type) * 0.5f * (MathF.Pow(2 * linearStep - 2, PowerOf(type)) + 2 * SignOf(type)),
            };

        /// <param name="acceleration">1 eases in, -1 eases out, 0 is linear; values between blend.</param>
        public static float Ease(float linearStep, float acceleration, EasingType type)
        {
            var eased =
                acceleration > 0 ? EaseIn(linearStep, type)
                : acceleration < 0 ? EaseOut(linearStep, type)
                : linearStep;
            // The size of the acceleration is the blend weight: -0.5 with Quadratic at 0.5 lies
            // halfway between 0.5 and 0.75, at 0.625.
            return MathHelper.Lerp(linearStep, eased, Math.Abs(acceleration));
        }

        /// <summary>
        /// Step, Linear and Sine have no exponent and throw, so callers must handle them in earlier
        /// arms.
        /// </summary>
        static int PowerOf(EasingType type) =>
            type is >= EasingType.Quadratic and <= EasingType.Quintic
                ? (int)type - 1
                : throw new NotImplementedException($"There is no easing {type}.");

        static int SignOf(EasingType type) => PowerOf(type) % 2 == 0 ? -1 : 1;
    }
}
