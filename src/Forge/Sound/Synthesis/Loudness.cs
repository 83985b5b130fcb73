namespace Forge.Sound;

/// <summary>Loudness as heard (K-weighted, ITU-R BS.1770), true peak, and bringing a sound to a wanted loudness.</summary>
public static class Loudness
{
    const int Rate = Clip.Rate, Hop = Rate / 100;
    public const double Ceiling = -1.1; // dB true peak; the limiter stays a little lower, as peaks between samples are higher

    /// <summary>K-weighted energy of both channels in steps of 10 ms.</summary>
    static double[] Energies(Clip clip)
    {
        var energies = new double[clip.Length / Hop + 1];
        foreach (var x in clip.Channels)
        {
            // head filter (high shelf), then low cut; coefficients from the standard's analogue form
            double k = Math.Tan(Math.PI * 1681.974450955533 / Rate), vh = Math.Pow(10, 3.999843853973347 / 20), vb = Math.Pow(vh, .4996667741545416), q = .7071752369554196;
            double a0 = 1 + k / q + k * k, b0 = (vh + vb * k / q + k * k) / a0, b1 = 2 * (k * k - vh) / a0, b2 = (vh - vb * k / q + k * k) / a0, a1 = 2 * (k * k - 1) / a0, a2 = (1 - k / q + k * k) / a0;
            k = Math.Tan(Math.PI * 38.13547087602444 / Rate); q = .5003270373238773;
            a0 = 1 + k / q + k * k;
            double c1 = 2 * (k * k - 1) / a0, c2 = (1 - k / q + k * k) / a0, s1 = 0, s2 = 0, t1 = 0, t2 = 0;
            for (int i = 0; i < x.Length; i++)
            {
                double y = b0 * x[i] + s1;
                s1 = b1 * x[i] - a1 * y + s2;
                s2 = b2 * x[i] - a2 * y;
                double z = y + t1;
                t1 = -2 * y - c1 * z + t2;
                t2 = y - c2 * z;
                energies[i / Hop] += z * z;
            }
        }
        if (clip.Mono) for (int i = 0; i < energies.Length; i++) energies[i] *= 2;
        return energies;
    }

    static double Decibels(double energy) => -.691 + 10 * Math.Log10(energy + 1e-12);

    static double[] Windows(Clip clip, int hops)
    {
        var energies = Energies(clip);
        var windows = new double[energies.Length];
        double sum = 0;
        for (int i = 0; i < energies.Length; i++)
        {
            sum += energies[i] - (i >= hops ? energies[i - hops] : 0);
            windows[i] = Math.Max(0, sum) / (hops * Hop);
        }
        return windows;
    }

    /// <summary>Loudness of the loudest stretch of the given length. The ear adds up about 200 ms, so that is the measure for effects.</summary>
    public static double Loudest(Clip clip, double ms = 200) => Decibels(Windows(clip, (int)ms / 10).Max());

    /// <summary>Loudness of a whole song, silence left out.</summary>
    public static double Whole(Clip clip)
    {
        var blocks = Windows(clip, 40).Where((_, i) => i >= 39 && i % 10 == 9).Where(e => Decibels(e) > -70).ToList();
        if (blocks.Count == 0) return -70;
        double gate = Decibels(blocks.Average()) - 10;
        return Decibels(blocks.Where(e => Decibels(e) > gate).Average());
    }

    static readonly float[][] Between = [.. Enumerable.Range(1, 3).Select(phase => Enumerable.Range(-5, 12).Select(tap =>
    {
        double t = tap - phase / 4.0;
        return (float)(Math.Sin(Math.PI * t) / (Math.PI * t) * (.5 + .5 * Math.Cos(Math.PI * t / 6.5)));
    }).ToArray())];

    /// <summary>Highest level between the samples as well, in dB.</summary>
    public static double TruePeak(Clip clip)
    {
        float peak = 1e-9f;
        foreach (var x in clip.Channels)
        {
            foreach (float v in x) peak = Math.Max(peak, Math.Abs(v));
            for (int i = 5; i < x.Length - 7; i++)
            {
                if (Math.Abs(x[i]) < .6f * peak && Math.Abs(x[i + 1]) < .6f * peak) continue;
                foreach (var taps in Between)
                {
                    float y = 0;
                    for (int t = 0; t < 12; t++) y += taps[t] * x[i + t - 5];
                    peak = Math.Max(peak, Math.Abs(y));
                }
            }
        }
        return 20 * Math.Log10(peak);
    }

    /// <summary>Removes offset, brings the sound to the wanted loudness and holds its peaks under the ceiling.</summary>
    public static void Finish(Clip clip, double target, Func<Clip, double> measure, bool loop = false)
    {
        clip.Looped(loop, c => { foreach (var x in c.Channels) Shape.Filter(x, Shape.Pass.High, Curve.Parse("28"), .7, 0); });
        var quiet = clip.Copy();
        double gain = 0;
        for (int round = 0; round < 5; round++) // the limiter takes some loudness away: ask again for what is missing
        {
            double missing = target - measure(clip);
            if (round > 0 && Math.Abs(missing) < .2) break;
            gain += Math.Min(missing, round == 0 ? 99 : 3);
            clip.Replace(quiet.Copy());
            clip.Gain(Math.Pow(10, gain / 20));
            clip.Looped(loop, Limit);
        }
        double over = TruePeak(clip) - Ceiling;
        if (over > 0) clip.Gain(Math.Pow(10, -over / 20));
    }

    /// <summary>Turns the sound down just before each peak and back up after it.</summary>
    static void Limit(Clip clip)
    {
        const int ahead = 64;
        float top = (float)Math.Pow(10, (Ceiling - .6) / 20), up = (float)(1 - Math.Exp(-1 / (.06 * Rate)));
        int n = clip.Length;
        var gain = new float[n + ahead];
        Array.Fill(gain, 1);
        for (int i = 0; i < n; i++) gain[i] = Math.Min(1, top / Math.Max(1e-9f, Math.Max(Math.Abs(clip.L[i]), Math.Abs(clip.R[i]))));
        var lowest = new float[n];
        var queue = new int[n + ahead];
        for (int i = 0, head = 0, tail = 0; i < n + ahead; i++) // lowest gain of the next samples
        {
            while (tail > head && gain[queue[tail - 1]] >= gain[i]) tail--;
            queue[tail++] = i;
            if (queue[head] < i - ahead) head++;
            if (i >= ahead) lowest[i - ahead] = gain[queue[head]];
        }
        float held = 1;
        double sum = ahead;
        var past = new float[ahead];
        Array.Fill(past, 1);
        for (int i = 0; i < n; i++)
        {
            held = Math.Min(lowest[i], held + up * (1 - held));
            sum += held - past[i % ahead];
            past[i % ahead] = held;
            gain[i] = Math.Min((float)(sum / ahead), gain[i]);
        }
        foreach (var x in clip.Channels)
            for (int i = 0; i < n; i++) x[i] *= gain[i];
    }
}
