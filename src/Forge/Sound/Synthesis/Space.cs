namespace Forge.Sound;

/// <summary>Effects that spread a sound in space: chorus, echo, hall.</summary>
public static class Space
{
    const int Rate = Clip.Rate;

    /// <summary>Two slowly moving copies, one on each side.</summary>
    public static void Chorus(Clip clip, double amount)
    {
        clip.Split();
        var (l, r) = ((float[])clip.L.Clone(), (float[])clip.R.Clone());
        for (int i = 0; i < clip.Length; i++)
        {
            clip.L[i] += (float)amount * Read(l, i - Rate * (.011 + .0022 * Math.Sin(i * Math.Tau * .63 / Rate)));
            clip.R[i] += (float)amount * Read(r, i - Rate * (.014 + .0022 * Math.Cos(i * Math.Tau * .57 / Rate)));
        }
    }

    static float Read(float[] x, double at)
    {
        if (at < 0) return 0;
        int i = (int)at;
        return x[i] + (float)(at - i) * (x[Math.Min(i + 1, x.Length - 1)] - x[i]);
    }

    /// <summary>Echoes that jump from side to side and get darker.</summary>
    public static void Echo(Clip clip, double ms, double feedback, double amount)
    {
        clip.Split();
        int delay = Math.Max(1, Clip.Samples(ms));
        float[] l = new float[clip.Length], r = new float[clip.Length];
        float lowL = 0, lowR = 0, f = (float)feedback, a = (float)amount;
        for (int i = delay; i < clip.Length; i++)
        {
            float mid = .5f * (clip.L[i - delay] + clip.R[i - delay]);
            lowL += .45f * (mid + f * r[i - delay] - lowL);
            lowR += .45f * (f * l[i - delay] - lowR);
            (l[i], r[i]) = (lowL, lowR);
        }
        for (int i = 0; i < clip.Length; i++) { clip.L[i] += a * l[i]; clip.R[i] += a * r[i]; }
    }

    static readonly double[] Walls = [29.7, 37.1, 41.1, 45.7, 53.3, 61.7, 71.1, 79.3];

    /// <summary>Replaces a sound by its reverberation: a network of eight walls.</summary>
    /// <param name="size">1 = hall, .3 = small room.</param>
    public static void Hall(Clip clip, double seconds, double size = 1, double bright = .55)
    {
        clip.Split();
        var lines = Array.ConvertAll(Walls, ms => new float[Clip.Samples(ms * size) + 24]);
        var keep = Array.ConvertAll(lines, line => (float)Math.Pow(10, -3 * line.Length / (seconds * Rate)));
        float[] low = new float[8], v = new float[8];
        var places = new int[8];
        float[][] diffusers = [new float[Clip.Samples(5.1 * size + 1)], new float[Clip.Samples(7.7 * size + 1)], new float[Clip.Samples(12.3 * size + 1)]];
        var turns = new int[3];
        float floor = 0, damp = (float)bright;
        for (int i = 0; i < clip.Length; i++)
        {
            float x = .5f * (clip.L[i] + clip.R[i]), side = .5f * (clip.L[i] - clip.R[i]);
            floor += .025f * (x - floor); // no rumble in the hall
            x -= floor;
            for (int d = 0; d < 3; d++)
            {
                ref float cell = ref diffusers[d][turns[d]];
                float y = cell - .6f * x;
                cell = x + .6f * y;
                x = y;
                if (++turns[d] == diffusers[d].Length) turns[d] = 0;
            }
            for (int w = 0; w < 8; w++)
            {
                float y = lines[w][places[w]];
                low[w] += damp * (y - low[w]);
                v[w] = low[w] * keep[w];
            }
            clip.L[i] = v[0] - v[2] + v[4] - v[6];
            clip.R[i] = v[1] - v[3] + v[5] - v[7];
            for (int step = 1; step < 8; step *= 2)
                for (int w = 0; w < 8; w++)
                    if ((w & step) == 0) (v[w], v[w | step]) = (v[w] + v[w | step], v[w] - v[w | step]);
            for (int w = 0; w < 8; w++)
            {
                lines[w][places[w]] = x + (w % 2 == 0 ? side : -side) * .5f + v[w] * .35355f;
                if (++places[w] == lines[w].Length) places[w] = 0;
            }
        }
    }
}
