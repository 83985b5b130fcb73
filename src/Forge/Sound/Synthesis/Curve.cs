using System.Globalization;

namespace Forge.Sound;

/// <summary>
/// A number that may move over time, as written in the text files:
/// "800", "800>200" (over the whole sound), "400>90@60>50" (90 is reached after 60 ms), "x2" (twice the played note), "C5".
/// </summary>
public sealed class Curve
{
    readonly double[] values;
    readonly double[] times; // ms; NaN = spread evenly
    readonly bool relative;

    Curve(double[] values, double[] times, bool relative) => (this.values, this.times, this.relative) = (values, times, relative);

    public bool IsConstant => values.Length == 1;

    public static Curve Parse(string text)
    {
        var parts = text.Split('>');
        var values = new double[parts.Length];
        var times = new double[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            var halves = parts[i].Split('@');
            values[i] = Value(halves[0].TrimStart('x'));
            times[i] = halves.Length > 1 ? Value(halves[1]) : double.NaN;
        }
        return new Curve(values, times, text.StartsWith('x'));
    }

    static double Value(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : Pitch.Hz(text);

    /// <summary>Value after <paramref name="ms"/> of a sound that lasts <paramref name="length"/> ms, for a played note of <paramref name="note"/> Hz.</summary>
    public double At(double ms, double length, double note = 1)
    {
        double scale = relative ? note : 1;
        int last = values.Length - 1;
        double before = 0, after = 0;
        int i = 0;
        for (; i <= last; i++, before = after)
        {
            after = double.IsNaN(times[i]) ? (last == 0 ? 0 : length * i / last) : times[i];
            if (after > ms) break;
        }
        if (i == 0) return values[0] * scale;
        if (i > last) return values[last] * scale;
        double a = values[i - 1], b = values[i], t = (ms - before) / (after - before);
        return scale * (a > 0 && b > 0 ? a * Math.Pow(b / a, t) : a + (b - a) * t);
    }
}

public static class Pitch
{
    const string Steps = "C D EF G A B";

    public static double Hz(string name)
    {
        int step = Steps.IndexOf(name.Length > 1 ? name[0] : '?');
        int sharp = step >= 0 && name[1] == '#' ? 1 : 0;
        if (step < 0 || !int.TryParse(name[(1 + sharp)..], out int octave)) throw new FormatException($"'{name}' is neither a number nor a note such as C5 or F#4");
        return Hz(12 * (octave + 1) + step + sharp);
    }

    /// <summary>Frequency of a key number: 60 is C4, 69 is A4 = 440 Hz.</summary>
    public static double Hz(int key) => 440 * Math.Pow(2, (key - 69) / 12.0);
}

/// <summary>Small fast random source; the same seed always gives the same sound.</summary>
public sealed class Dice(int seed)
{
    uint state = (uint)seed * 2654435769u + 0x9E3779B9u | 1;

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) * (1f / (1 << 24));
    }

    public float Signed() => 2 * Next() - 1;
    public int Below(int count) => (int)(Next() * count);
}
