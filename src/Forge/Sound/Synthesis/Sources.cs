namespace Forge.Sound;

/// <summary>The raw sounds: oscillators, FM, noises, plucked string, struck materials.</summary>
public static class Sources
{
    const double Rate = Clip.Rate;

    /// <summary>Partials of struck things: frequency ratio, level, share of the ring time.</summary>
    static readonly Dictionary<string, (double Ratio, double Level, double Ring)[]> Materials = new()
    {
        ["wood"] = [(1, 1, 1), (3.98, .45, .35), (9.7, .18, .14), (17, .06, .08)],
        ["block"] = [(1, 1, 1), (1.47, .45, .7), (2.61, .4, .5), (3.92, .25, .4), (5.7, .15, .3)],
        ["bar"] = [(1, 1, 1), (2.756, .5, .55), (5.404, .28, .3), (8.933, .14, .18)],
        ["tine"] = [(1, 1, 1), (2.0, .22, .6), (5.42, .3, .22), (11.3, .12, .1)],
        ["bell"] = [(.5, .45, 1.3), (1, 1, 1), (1.19, .5, .8), (1.5, .28, .7), (2, .6, .6), (2.51, .3, .45), (2.66, .25, .4), (3.01, .3, .35), (4.1, .22, .28), (5.3, .14, .2)],
        ["glass"] = [(1, 1, 1), (2.32, .42, .65), (4.25, .25, .45), (6.63, .12, .3)],
        ["coin"] = [(1, 1, 1), (1.347, .7, .9), (1.93, .6, .75), (2.58, .5, .6), (3.31, .35, .45)],
        ["blade"] = [(1, .6, 1), (1.61, .8, .95), (2.43, 1, .9), (3.37, .8, .75), (4.41, .6, .6), (5.63, .45, .5), (7.1, .3, .4)],
        ["tin"] = [(1, 1, 1), (1.51, .8, .9), (2.05, .9, .8), (2.84, .7, .7), (3.6, .6, .55), (4.7, .5, .45), (5.9, .35, .35)],
        ["stone"] = [(1, 1, 1), (1.73, .8, .8), (2.41, .7, .7), (3.38, .5, .55), (4.6, .4, .4)],
        ["skin"] = [(1, 1, 1), (1.59, .6, .7), (2.14, .4, .55), (2.3, .3, .5), (2.65, .25, .45), (2.92, .2, .4), (3.6, .15, .3)],
        ["gong"] = [(1, .9, 1), (1.18, .5, .9), (1.52, .7, .85), (1.98, .8, .8), (2.31, .5, .75), (2.74, .6, .7), (3.17, .5, .6), (3.66, .5, .55), (4.28, .45, .5), (5.02, .4, .42), (5.9, .35, .36), (7.1, .3, .3), (8.6, .2, .24)],
    };

    /// <summary>True for sources that die away by themselves after the time d.</summary>
    public static bool Rings(string source) => source == "pluck" || Materials.ContainsKey(source);

    public static bool Knows(string source) => Rings(source) || source is "sine" or "tri" or "saw" or "square" or "fm" or "noise" or "pink" or "brown" or "dust";

    /// <param name="hz">Frequency at every sample.</param>
    /// <param name="force">How hard it is played, 0 to 1: also makes it brighter.</param>
    public static float[] Make(Layer l, float[] hz, double length, double force, Dice dice) => l.Source switch
    {
        "sine" or "tri" or "saw" or "square" => Oscillator(l, hz, dice),
        "fm" => Fm(l, hz, length, force),
        "noise" or "pink" or "brown" => Noise(l.Source, hz.Length, dice),
        "dust" => Dust(hz, dice),
        "pluck" => Bend(hz, n => Pluck(l, hz[0], n, force, dice)),
        var s when Materials.TryGetValue(s, out var partials) => Bend(hz, n => Struck(l, partials, hz[0], n, force, dice)),
        _ => throw new FormatException($"unknown source or patch '{l.Source}'"),
    };

    static readonly float[] SineTable = [.. Enumerable.Range(0, 4098).Select(i => (float)Math.Sin(i * Math.Tau / 4096))];

    /// <summary>Sine of a phase counted in turns.</summary>
    static float Sine(double turns)
    {
        double at = (turns - Math.Floor(turns)) * 4096;
        int i = (int)at;
        return SineTable[i] + (float)(at - i) * (SineTable[i + 1] - SineTable[i]);
    }

    /// <summary>Band-limited waves; n=voices/cents makes several detuned ones.</summary>
    static float[] Oscillator(Layer l, float[] hz, Dice dice)
    {
        var o = new float[hz.Length];
        int wave = l.Source switch { "sine" => 0, "tri" => 1, "saw" => 2, _ => 3 }, voices = (int)l.Num("n", 1);
        double cents = l.Num("n", 12, 1), width = l.Num("w", .5);
        for (int v = 0; v < voices; v++)
        {
            double off = voices == 1 ? 0 : cents * (2.0 * v / (voices - 1) - 1) + dice.Signed();
            double detune = Math.Pow(2, off / 1200) / Rate, phase = voices == 1 ? 0 : dice.Next();
            for (int i = 0; i < o.Length; i++)
            {
                double step = hz[i] * detune;
                o[i] += (float)(wave switch
                {
                    0 => Sine(phase),
                    1 => 1 - 4 * Math.Abs(.5 - (phase + .25) % 1),
                    2 => Saw(phase, step),
                    _ => Saw(phase, step) - Saw((phase + width) % 1, step),
                });
                phase += step;
                phase -= Math.Floor(phase);
            }
        }
        return o;
    }

    /// <summary>Saw tooth with its jump rounded off, so that it does not alias.</summary>
    static double Saw(double phase, double step)
    {
        double y = 2 * phase - 1;
        if (phase < step) { double t = phase / step; y -= t + t - t * t - 1; }
        else if (phase > 1 - step) { double t = (phase - 1) / step; y -= t * t + t + t + 1; }
        return y;
    }

    static float[] Fm(Layer l, float[] hz, double length, double force)
    {
        var o = new float[hz.Length];
        double ratio = l.Num("ratio", 1), feedback = l.Num("fb", 0) / Math.Tau, carrier = 0, modulator = 0, last = 0, depth = 0;
        var index = l.Curve("index");
        for (int i = 0; i < o.Length; i++)
        {
            if (i % 32 == 0) depth = (index?.At(i * 1000.0 / Rate, length) ?? 1) * (.4 + .6 * force) / Math.Tau;
            last = Sine(modulator + feedback * last);
            o[i] = Sine(carrier + depth * last);
            double step = hz[i] / Rate;
            carrier += step; carrier -= Math.Floor(carrier);
            modulator += step * ratio; modulator -= Math.Floor(modulator);
        }
        return o;
    }

    static float[] Noise(string colour, int length, Dice dice)
    {
        var o = new float[length];
        bool pink = colour == "pink", brown = colour == "brown";
        float a = 0, b = 0, c = 0, sum = 0;
        for (int i = 0; i < length; i++)
        {
            float white = dice.Signed();
            if (pink)
            {
                a = .99765f * a + white * .0990460f;
                b = .96300f * b + white * .2965164f;
                c = .57000f * c + white * 1.0526913f;
                white = (a + b + c + white * .1848f) * .25f;
            }
            else if (brown) white = sum = .995f * sum + .1f * white;
            o[i] = white;
        }
        return o;
    }

    /// <summary>Single crackles; the pitch is how many fall in a second.</summary>
    static float[] Dust(float[] density, Dice dice)
    {
        var o = new float[density.Length];
        for (int i = 0; i < o.Length; i++)
            if (i == 0 || dice.Next() * Rate < density[i]) o[i] = dice.Signed() > 0 ? .3f + .7f * dice.Next() : -1;
        return o;
    }

    /// <summary>Plucked string: a delay line that loses its highs on every round. bright 0..1, pick = place of the pick.</summary>
    static float[] Pluck(Layer l, double hz, int length, double force, Dice dice)
    {
        var o = new float[length];
        double bright = Math.Clamp(l.Num("bright", .6) * (.55 + .45 * force), .02, .98), pick = l.Num("pick", .13);
        foreach (double cents in (double[])[-.7, .9]) // a real string swings in two planes
        {
            double period = Rate / (hz * Math.Pow(2, cents / 1200));
            double loss = .5 * (1 - bright) * Math.Min(1, 260 / hz + .15);
            int whole = (int)(period - loss - .3);
            double rest = period - loss - whole, allpass = (1 - rest) / (1 + rest);
            double keep = Math.Pow(10, -2 * period / Rate / (l.Num("d", 1500) / 1000));
            var line = new double[whole];
            double soft = Math.Exp(-Math.Tau * hz * (3 + 40 * bright * bright) / Rate), y = 0;
            for (int turn = 0; turn < 2; turn++)
                for (int i = 0; i < whole; i++)
                {
                    double x = (i < pick * whole ? 1 - pick : -pick) + .12 * dice.Signed();
                    line[i] = y = x + soft * (y - x);
                }
            double last = 0, lastLow = 0, lastOut = 0;
            for (int i = 0, p = 0; i < length; i++, p = p + 1 == whole ? 0 : p + 1)
            {
                double x = line[p], low = x + loss * (last - x);
                last = x;
                lastOut = allpass * (low - lastOut) + lastLow;
                lastLow = low;
                line[p] = keep * lastOut;
                o[i] += (float)lastOut;
            }
        }
        return o;
    }

    /// <summary>Struck thing: one dying sine per partial. hard 0..1 = hardness of the mallet, beat = Hz between doubled partials.</summary>
    static float[] Struck(Layer l, (double Ratio, double Level, double Ring)[] partials, double hz, int length, double force, Dice dice)
    {
        var o = new float[length];
        double hard = l.Num("hard", .6) * (.6 + .4 * force), seconds = l.Num("d", 400) / 1000, beat = l.Num("beat", 0), loose = l.Num("loose", 0);
        foreach (var (ratio, level, ring) in partials)
            for (int twin = 0; twin < (beat > 0 ? 2 : 1); twin++)
            {
                double f = hz * ratio * (1 + loose * dice.Signed() * (ratio == 1 ? 0 : 1)) + twin * beat * (.6 + .8 * dice.Next());
                if (f > 15000) continue;
                double turn = Math.Tau * f / Rate, shrink = Math.Pow(10, -2 / (seconds * ring * Rate));
                double a = 2 * shrink * Math.Cos(turn), b = -shrink * shrink;
                double before = 0, now = level * Math.Exp(-(ratio - 1) * (1 - hard) * .8) * Math.Sin(turn);
                for (int i = 0; i < length; i++)
                {
                    o[i] += (float)now;
                    (before, now) = (now, a * now + b * before);
                }
            }
        return o;
    }

    /// <summary>Lets a sound made at a fixed pitch follow a moving one, by reading it faster or slower.</summary>
    static float[] Bend(float[] hz, Func<int, float[]> make)
    {
        double first = hz[0], total = 0;
        foreach (float f in hz) total += f / first;
        if (Math.Abs(total - hz.Length) < .01) return make(hz.Length);
        var straight = make((int)total + 4);
        var o = new float[hz.Length];
        double at = 0;
        for (int i = 0; i < o.Length; i++, at += hz[i - 1] / first)
        {
            int k = (int)at;
            o[i] = straight[k] + (float)(at - k) * (straight[k + 1] - straight[k]);
        }
        return o;
    }
}
