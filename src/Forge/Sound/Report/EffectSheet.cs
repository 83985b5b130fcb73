
/*
 * Measures sound effects and reports them as a picture sheet, a Markdown table and a likeness
 * matrix. The EffectFacts constructor takes the measurements once, including a coarse grid of band
 * levels that Distance later compares between two effects. EffectSheet reads these facts, and goes
 * back to the clip only to draw waveform and spectrum.
 */
namespace Forge.Sound;

/// <summary>What can be measured about one effect.</summary>
public sealed class EffectFacts
{
    public string Name { get; }
    public Clip Clip { get; }
    public double Loud { get; }      // loudest 200 ms, LUFS
    public double Phone { get; }     // what a small loudspeaker keeps of it, LU
    public double Peak { get; }      // dB, true peak
    public double Start { get; }     // ms until a tenth of the peak is reached
    public double Rise { get; }      // ms until the peak
    public double Length { get; }    // ms until it stays 40 dB under its peak
    public double Centre { get; }    // Hz, middle of the spectrum
    public double Harsh { get; }     // % of the power above 7 kHz
    readonly double[] picture;       // band levels over time, for comparison

    /// <summary>
    /// Floor in dB for the levels in picture; Distance leaves out places where both effects lie on
    /// it.
    /// </summary>
    const double Silent = -62;
    /// <summary>
    /// Milliseconds, dense at first: seven of the twelve fall in the first 250 ms, so the attack
    /// weighs more in Distance than the tail.
    /// </summary>
    static readonly int[] Moments = [5, 15, 35, 65, 110, 170, 250, 350, 500, 700, 1000, 1400];

    public EffectFacts(string name, Clip clip)
    {
        (Name, Clip) = (name, clip);
        Loud = Loudness.Loudest(clip);
        Peak = Loudness.TruePeak(clip);
        var small = clip.Copy();
        // Runs the high-pass twice over each channel, on a copy because the measures below still
        // read clip. Phone is then the change in loudness, below zero if the filter made the
        // effect quieter.
        foreach (var x in small.Channels) for (int i = 0; i < 2; i++) Shape.Filter(x, Shape.Pass.High, Curve.Parse("380"), .7, 0);
        Phone = Loudness.Loudest(small) - Loud;
        double top = clip.L.Zip(clip.R, (l, r) => Math.Max(Math.Abs(l), Math.Abs(r))).Max();
        // Index of the first sample, on either channel, that reaches this share of the peak. The
        // loudest sample itself qualifies, so a level up to 1 finds a match.
        int First(double level) => Enumerable.Range(0, clip.Length).First(i => Math.Max(Math.Abs(clip.L[i]), Math.Abs(clip.R[i])) >= level * top);
        Start = First(.1) * 1000.0 / Clip.Rate;
        Rise = First(.95) * 1000.0 / Clip.Rate;
        // A hundredth of the peak is 40 dB down. Only the left channel is searched, though top
        // comes from both.
        Length = Array.FindLastIndex(clip.L, x => Math.Abs(x) > .01 * top) * 1000.0 / Clip.Rate;
        double sum = 0, weighted = 0, high = 0;
        // Steps are half the window of 2048, so neighbouring windows overlap by half.
        for (int at = 512; at < clip.Length + 512; at += 1024)
        {
            var power = Spectrum.Power(clip, at, 2048);
            // Bin 0 is skipped because it lies at 0 Hz, where the logarithm below is minus
            // infinity.
            for (int k = 1; k < power.Length; k++)
            {
                double hz = k * (double)Clip.Rate / 2048;
                sum += power[k];
                weighted += power[k] * Math.Log(hz);
                if (hz > 7000) high += power[k];
            }
        }
        // Averaging logarithms gives a middle by pitch: equal power at 100 and 10000 Hz yields
        // 1000, not 5050.
        Centre = Math.Exp(weighted / sum);
        Harsh = 100 * high / sum;
        // Moments under 100 ms use the shorter window, which blurs less over time. The order,
        // moment by moment and band by band, is the same for all effects, so one index means the
        // same place in two pictures.
        picture = [.. Moments.SelectMany(ms => Spectrum.Bands(Spectrum.Power(clip, Clip.Samples(ms), ms < 100 ? 1024 : 2048), 18, 90, 12000).Select(p => Math.Max(Silent, Spectrum.Decibels(p))))];
    }

    /// <summary>Mean difference in dB, over the times and bands where at least one of the two can be heard. Under about 7 they are hard to tell apart.</summary>
    public double Distance(EffectFacts other)
    {
        double sum = 0, count = 0;
        // Levels of -62 and -40 add 22; two levels of -62 are not counted, so shared silence does
        // not make effects look alike.
        for (int i = 0; i < picture.Length; i++)
            if (Math.Max(picture[i], other.picture[i]) > Silent) (sum, count) = (sum + Math.Abs(picture[i] - other.picture[i]), count + 1);
        return sum / count;
    }
}

public static class EffectSheet
{
    const int W = 200, H = 150, Shown = 1600;

    public static void Draw(IReadOnlyList<EffectFacts> effects, string file)
    {
        int columns = effects.Count > 48 ? 12 : Math.Min(6, effects.Count);
        // Rounds the rows up: 50 effects in 12 columns need 5 rows, 750 pixels.
        var canvas = new Canvas(columns * W, (effects.Count + columns - 1) / columns * H);
        // Cells are drawn side by side in threads, each from its own corner; Parallel.For returns
        // when all are done, so Save sees the full sheet.
        Parallel.For(0, effects.Count, n => Cell(canvas, effects[n], n % columns * W, n / columns * H));
        canvas.Save(file);
    }

    /// <summary>Name, waveform and spectrum of the first 1.6 s; a tick every 0.1 s.</summary>
    static void Cell(Canvas canvas, EffectFacts e, int x0, int y0)
    {
        const int w = W - 8, wave = 26, h = H - wave - 22;
        canvas.Text(x0 + 4, y0 + 4, e.Name, 0xFFF0CF);
        string length = $"{e.Length:0}";
        canvas.Text(x0 + W - 6 - 6 * length.Length, y0 + 4, length, 0xC9B6EC);
        double perPixel = Clip.Samples(Shown) / (double)w;
        for (int x = 0; x < w; x++)
        {
            // Past the end of a short effect, to falls below from, the loop is skipped and a flat
            // line one pixel thick is drawn.
            int from = (int)(x * perPixel), to = Math.Min(e.Clip.Length, (int)(from + perPixel) + 1);
            float top = 0;
            for (int i = from; i < to; i++) top = Math.Max(top, Math.Abs(e.Clip.L[i]));
            int half = (int)(top * wave / 2);
            canvas.Box(x0 + 4 + x, y0 + 14 + wave / 2 - half, 1, 2 * half + 1, 0xFFA827);
            var bands = Spectrum.Bands(Spectrum.Power(e.Clip, (int)(from + perPixel / 2), 1024), h);
            // Band 0 lies at the bottom. Levels from -76 to -16 dB span the colours, so -46 dB is
            // the middle.
            for (int y = 0; y < h; y++)
                canvas.Dot(x0 + 4 + x, y0 + 14 + wave + h - 1 - y, Canvas.Heat(1 + (Spectrum.Decibels(bands[y]) + 16) / 60));
        }
        // Multiplying before dividing keeps the whole-number result exact enough: 500 ms lands at
        // pixel 60. Each 500 ms gets a taller tick.
        for (int t = 0; t <= Shown; t += 100) canvas.Box(x0 + 4 + t * w / Shown, y0 + H - 7, 1, t % 500 == 0 ? 5 : 2, 0x9990AE);
    }

    public static void Table(IReadOnlyList<EffectFacts> effects, string file)
    {
        using var o = new StreamWriter(file);
        o.WriteLine("Loud: loudest 200 ms in LUFS. Phone: change on a small loudspeaker. Start: ms to a tenth of the peak. Rise: ms to the peak. Length: ms until -40 dB. High: power above 7 kHz. Like: nearest other effect and its distance in dB.\n");
        o.WriteLine("| Effect | Loud | Phone | Peak | Start | Rise | Length | Centre Hz | High % | Like |\n|---|---|---|---|---|---|---|---|---|---|");
        foreach (var e in effects)
        {
            // A lone effect has no neighbour and is listed as its own nearest.
            var near = effects.Where(f => f != e).OrderBy(e.Distance).FirstOrDefault(e);
            o.WriteLine($"| {e.Name} | {e.Loud:0.0} | {e.Phone:0.0} | {e.Peak:0.0} | {e.Start:0.0} | {e.Rise:0} | {e.Length:0} | {e.Centre:0} | {e.Harsh:0} | {near.Name} {e.Distance(near):0.0} |");
        }
    }

    /// <summary>Every effect against every other; bright means alike.</summary>
    public static void Matrix(IReadOnlyList<EffectFacts> effects, string file)
    {
        const int size = 9, left = 140;
        var canvas = new Canvas(left + effects.Count * size, effects.Count * size);
        for (int y = 0; y < effects.Count; y++)
        {
            // Right-aligned by counting 6 pixels a character; names up to 22 characters fit in the
            // margin.
            canvas.Text(left - 6 - 6 * effects[y].Name.Length, y * size + 1, effects[y].Name, 0xFFF0CF);
            // A distance of 5 dB or less is brightest, 9 is the middle, 13 or more darkest. The
            // diagonal is forced dark, as an effect's likeness to itself says nothing.
            for (int x = 0; x < effects.Count; x++) canvas.Box(left + x * size, y * size, size - 1, size - 1, Canvas.Heat(x == y ? 0 : (13 - effects[x].Distance(effects[y])) / 8));
        }
        canvas.Save(file);
    }
}
