/*
 * Works on one channel at a time and changes the array in place. Apply is the way in for a layer
 * or patch: it looks up each setting and runs only the steps that are present. Filter is the base
 * for Speak and Body, which run it on copies and mix the results. Steps that keep time count
 * samples at Clip.Rate, so each call starts with fresh state.
 */
namespace Forge.Sound;

/// <summary>What can be done to one channel of a sound: filters, voice, drive, roughness.</summary>
public static class Shape
{
    /// <summary>
    /// A double, so that i * 1000 / Rate in Filter keeps fractions of a millisecond.
    /// </summary>
    const double Rate = Clip.Rate;
    /// <summary>
    /// The place of a letter is its row in Formants, and Settings swaps letters for these numbers
    /// before parsing; keep both in the same order.
    /// </summary>
    public const string Vowels = "uoaei";
    static readonly double[][] Formants = [[300, 870, 2240], [500, 880, 2500], [760, 1200, 2600], [480, 1800, 2500], [290, 2250, 3000]];

    public enum Pass { Low, High, Band }

    /// <summary>Applies all settings of a layer or patch, in a fixed order.</summary>
    public static void Apply(Settings s, float[] x, double length, double note, Dice dice)
    {
        if (s.Curve("ring") is { } ring) Ring(x, ring.At(0, 0, note));
        if (s.Curve("vowel") is { } vowel) Speak(x, vowel, s.Num("vowel", 1, 1), length);
        if (s.Has("body")) Body(x, s.List("body"));
        if (s.Curve("bp") is { } band) Filter(x, Pass.Band, band, s.Num("bp", 1.5, 1), length, note);
        if (s.Curve("hp") is { } high) Filter(x, Pass.High, high, s.Num("hp", .7, 1), length, note);
        // Comes before the low-pass, so that lp can soften the overtones distortion adds.
        if (s.Curve("drive") is { } drive) Drive(x, drive.At(0, 0));
        if (s.Curve("lp") is { } low) Filter(x, Pass.Low, low, s.Num("lp", .7, 1), length, note);
        if (s.Has("crush")) Crush(x, s.Num("crush", 8000), s.Num("crush", 8, 1));
        if (s.Has("trem")) Shake(x, s.Num("trem", 6), s.Num("trem", .5, 1), null);
        if (s.Has("rough")) Shake(x, s.Num("rough", 30), s.Num("rough", .8, 1), dice);
    }

    /// <summary>State variable filter, 12 dB per octave; its cutoff may move quickly.</summary>
    public static void Filter(float[] x, Pass pass, Curve cutoff, double q, double length, double note = 1)
    {
        double a = 0, b = 0, k = 1 / q, g = 0, c = 0;
        for (int i = 0; i < x.Length; i++)
        {
            // A moving cutoff is worked out every 16 samples, a third of a millisecond, to spare
            // the tangent; a constant one only once.
            if (i % 16 == 0 && (i == 0 || !cutoff.IsConstant))
            {
                // The clamp keeps the cutoff below half the rate, 24000 Hz, where the tangent runs
                // off to infinity.
                g = Math.Tan(Math.PI * Math.Clamp(cutoff.At(i * 1000 / Rate, length, note), 15, 18000) / Rate);
                c = 1 / (1 + g * (g + k));
            }
            double high = x[i] - b, band = c * (a + g * high), low = b + g * band;
            a = 2 * band - a;
            b = 2 * low - b;
            // Here high is only an intermediate value, so the high-pass is the input less the
            // other two parts. The factor k gives the band-pass a gain of 1 at its centre for any
            // q.
            x[i] = (float)(pass switch { Pass.Low => low, Pass.Band => k * band, _ => x[i] - k * band - low });
        }
    }

    static void Speak(float[] x, Curve vowel, double size, double length)
    {
        var sum = new float[x.Length];
        for (int f = 0; f < 3; f++)
        {
            var part = (float[])x.Clone();
            int steps = vowel.IsConstant ? 1 : 12;
            // Curves are made only by Parse, so the path of the formant is written as text. Vowel
            // 2.5 lies halfway between a and e: the first formant is 620 Hz, or 744 with size 1.2.
            var path = string.Join('>', Enumerable.Range(0, steps).Select(i =>
            {
                double at = Math.Clamp(vowel.At(i * length / steps, length), 0, 4);
                int whole = Math.Min(3, (int)at);
                return (size * double.Lerp(Formants[whole][f], Formants[whole + 1][f], at - whole)).ToString("0");
            }));
            Filter(part, Pass.Band, Curve.Parse(path), 5 + f, length);
            for (int i = 0; i < x.Length; i++) sum[i] += part[i] * (f == 0 ? 1 : f == 1 ? .7f : .35f);
        }
        for (int i = 0; i < x.Length; i++) x[i] = sum[i] + .06f * x[i];
    }

    /// <summary>Adds the resonances of a wooden or metal body.</summary>
    static void Body(float[] x, IEnumerable<double> peaks)
    {
        var dry = (float[])x.Clone();
        foreach (double hz in peaks)
        {
            // Each resonance filters the dry sound, so peaks do not feed each other and their
            // order does not matter.
            var part = (float[])dry.Clone();
            Filter(part, Pass.Band, Curve.Parse(hz.ToString("0")), 4, 0);
            for (int i = 0; i < x.Length; i++) x[i] += 1.1f * part[i];
        }
    }

    /// <summary>Soft distortion; works on the level the sound has, so 12 means the same for every sound.</summary>
    public static void Drive(float[] x, double decibels)
    {
        float peak = 1e-9f;
        foreach (float v in x) peak = Math.Max(peak, Math.Abs(v));
        // The peak is brought to the wanted drive first, 12 dB being about 4, and scale then maps
        // it to 1. The result is therefore near full level however quiet the input was.
        double gain = Math.Pow(10, decibels / 20) / peak, scale = 1 / Math.Tanh(gain * peak), last = 0, lastArea = 0;
        for (int i = 0; i < x.Length; i++)
        {
            // mean of tanh between two samples instead of its value: hardly any aliasing
            double now = x[i] * gain, size = Math.Abs(now), area = size + Math.Log(1 + Math.Exp(-2 * size)) - Math.Log(2);
            // The quotient loses its digits when both samples are nearly equal, and would be 0 / 0
            // in silence, so tanh of their midpoint stands in.
            double y = Math.Abs(now - last) < 1e-4 ? Math.Tanh(.5 * (now + last)) : (area - lastArea) / (now - last);
            x[i] = (float)(y * scale);
            (last, lastArea) = (now, area);
        }
    }

    static void Ring(float[] x, double hz)
    {
        // Taking % 1 before the cast to float keeps the phase exact late in a long sound.
        for (int i = 0; i < x.Length; i++) x[i] *= MathF.Sin((float)(i * hz / Rate % 1 * Math.Tau));
    }

    /// <summary>Coarser steps in time (Hz) and level (bits), for machines.</summary>
    static void Crush(float[] x, double hz, double bits)
    {
        float levels = MathF.Pow(2, (float)bits - 1), held = 0, peak = Math.Max(1e-9f, x.Max(Math.Abs));
        // Starts at 1 so that the first sample is taken; at 8000 Hz the clock gains 1/6 per sample
        // and a value is held for about six.
        double clock = 1;
        for (int i = 0; i < x.Length; i++, clock += hz / Rate)
        {
            if (clock >= 1) { held = MathF.Round(x[i] / peak * levels) / levels * peak; clock -= 1; }
            x[i] = held;
        }
    }

    /// <summary>Changes the loudness regularly, or at random when dice are given (growls, motors, sparks).</summary>
    static void Shake(float[] x, double hz, double depth, Dice? dice)
    {
        double from = 0, to = dice is null ? 0 : dice.Next(), phase = 0;
        for (int i = 0; i < x.Length; i++)
        {
            phase += hz / Rate;
            if (phase >= 1) { phase -= 1; (from, to) = (to, dice?.Next() ?? 0); }
            // Without dice a full turn dips from full loudness to 1 - depth and back; with dice
            // half a turn glides from one random depth to the next.
            double s = .5 - .5 * Math.Cos(phase * (dice is null ? Math.Tau : Math.PI));
            x[i] *= (float)(1 - depth * (dice is null ? s : from + (to - from) * s));
        }
    }
}
