
/*
 * Measures finished songs and draws them one below the other on a page. The SongFacts constructor
 * combines three sources: the score for key, tempo and meter, the band for the notes played and
 * the marks where parts begin, and the clip for the sound itself. SongSheet then turns each set of
 * facts into a row whose waveform, spectrum, notes and marks share one time axis.
 */
namespace Forge.Sound;

/// <summary>What can be measured about one song, from its notes and from its sound.</summary>
public sealed class SongFacts
{
    public Score Score { get; }
    public Clip Clip { get; }
    public List<(double At, string Name)> Marks { get; }
    public List<Played> Notes { get; }
    public double Loud { get; }
    public double Peak { get; }
    public double InKey { get; }      // % of the tonal power that lies on steps of the key
    public double Clashes { get; }    // % of half beats with a semitone between two players
    public List<string> Rubs { get; } = []; // where they are: part, bar, players
    public double Varied { get; }     // % of the melody's bars that differ from all before
    public double Breath { get; }     // notes a second in the busiest part over those in the calmest: under 1.6 a song never breathes
    public double Seam { get; }       // jump from the last to the first sample, against the largest step near by: over 1 would click
    public double[] Tilt { get; }     // dB in lows (to 200 Hz), middles (to 2 kHz), highs

    /// <summary>
    /// The clip must hold at least 400 samples. Marks must be in order of time with at least two
    /// entries, since parts are measured between neighbours and the last mark counts as the end.
    /// </summary>
    public SongFacts(Score score, Band band, Clip clip)
    {
        (Score, Clip, Marks, Notes) = (score, clip, band.Marks, band.Notes);
        Loud = Loudness.Whole(clip);
        Peak = Loudness.TruePeak(clip);
        float[] around = [.. clip.L[^400..], .. clip.L[..400]];
        Seam = Math.Abs(clip.L[0] - clip.L[^1]) / around.Zip(around.Skip(1), (a, b) => Math.Abs(a - b)).Max();

        var tones = new double[12];
        var bands = new double[3];
        for (int at = 0; at < clip.Length; at += Clip.Rate / 2)
        {
            var power = Spectrum.Power(clip, at, 8192);
            // The first and last bins are left out because the peak test reads both neighbours.
            for (int k = 2; k < power.Length - 1; k++)
            {
                double hz = k * (double)Clip.Rate / 8192;
                bands[hz < 200 ? 0 : hz < 2000 ? 1 : 2] += power[k];
                // Only local peaks count as tones. 440 Hz is note 69; in G, with Key -5, it gives
                // (69 + 5 + 60) % 12 = 2, the second step of the scale. The root makes a peak with
                // 100 times the power weigh only 10 times as much.
                if (hz is > 250 and < 2000 && power[k] > power[k - 1] && power[k] > power[k + 1]) tones[((int)Math.Round(69 + 12 * Math.Log2(hz / 440)) - score.Key + 60) % 12] += Math.Sqrt(power[k]);
            }
        }
        InKey = 100 * new[] { 0, 2, 4, 5, 7, 9, 11 }.Sum(t => tones[t]) / tones.Sum();
        // Taken as shares of the sum, so the loudness of the song drops out.
        Tilt = [.. bands.Select(b => Spectrum.Decibels(b / bands.Sum()))];

        // Notes a second between neighbouring marks. The .02 s lets a note played slightly ahead
        // of a mark count towards the part it opens.
        var busy = Marks.Zip(Marks.Skip(1), (from, to) => band.Notes.Count(n => n.At >= from.At - .02 && n.At < to.At - .02) / (to.At - from.At)).ToList();
        // The floor of .1 keeps a part without notes from dividing by zero.
        Breath = busy.Max() / Math.Max(.1, busy.Min());

        var sounding = band.Notes.Where(n => n.Key > 0 && n.Length > .1).ToList();
        double half = 30 / score.Tempo, end = Marks[^1].At;
        int moments = 0, clashes = 0;
        // Bar number within the current part, from 1. At tempo 100 in four, a bar lasts 2.4 s, so
        // 5.04 s into a part is bar 3; the .01 absorbs rounding at the bar line.
        double Bar(double t) => Math.Floor((t - Marks.FindLast(m => m.At <= t + .01).At + .01) / (score.Meter * 60 / score.Tempo)) + 1;
        // Looks once per half beat, at .8 of its length, when notes begun on it are under way.
        // Counting in the loop header includes the moments that continue skips.
        for (double t = half * .8; t < end; t += half, moments++)
        {
            var now = sounding.Where(n => n.At < t && n.At + n.Length > t).ToList();
            // A semitone, or an octave and a semitone, between different players. Only the first
            // pair found is kept, so a moment adds at most one clash.
            var pair = now.SelectMany(a => now.Where(b => a.Player != b.Player && b.Key - a.Key is 1 or 13).Select(b => $"{a.Player}/{b.Player}")).FirstOrDefault();
            if (pair is null) continue;
            clashes++;
            string place = $"{Marks.FindLast(m => m.At <= t).Name}:{Bar(t)} {pair}";
            if (!Rubs.Contains(place)) Rubs.Add(place);
        }
        Clashes = 100.0 * clashes / moments;

        double bar = score.Meter * 60 / score.Tempo;
        // Melody means pitched notes of the first three players in the band, less those with
        // "chord". Each bar becomes a text of keys and sixteenths of the bar: key 60 halfway
        // through is "60@8". Bars with equal texts count once, and bars without such notes do not
        // count.
        var melody = band.Notes.Where(n => n.Key > 0 && score.Band.Take(3).Any(p => p.Name == n.Player && !p.Has("chord")))
            .GroupBy(n => (int)((n.At + .03) / bar)).Select(g => string.Join(' ', g.Select(n => $"{n.Key}@{Math.Round((n.At - g.Key * bar) / bar * 16)}"))).ToList();
        Varied = 100.0 * melody.Distinct().Count() / Math.Max(1, melody.Count);
    }
}

/// <summary>One page per kind of song: waveform, spectrum and notes of each, with its parts and numbers.</summary>
public static class SongSheet
{
    const int W = 1500, H = 300, Wave = 34, Roll = 130, Left = 8;
    static readonly int[] Colours = [0xFF7D5A, 0xFFD95A, 0x5FE3CF, 0x84D2FF, 0xDDA4FF, 0xB8EE62, 0xFF9AD0, 0x9990FF, 0xFFF0CF];

    public static void Draw(string title, IReadOnlyList<SongFacts> songs, string file)
    {
        var canvas = new Canvas(W, 30 + songs.Count * H);
        canvas.Text(Left, 8, title, 0xFFCB52, 2);
        // Rows start below the 30 pixels of the title and are drawn in parallel; Save has to wait
        // for them all.
        Parallel.For(0, songs.Count, n => Row(canvas, songs[n], 30 + n * H));
        canvas.Save(file);
    }

    static void Row(Canvas canvas, SongFacts s, int y0)
    {
        const int w = W - 2 * Left, h = H - Roll - Wave - 32;
        var score = s.Score;
        canvas.Text(Left, y0 + 2, $"{score.Name}: {score.Title}", 0xFFF0CF);
        string facts = $"{s.Clip.Seconds:0} s  {score.Tempo} bpm  1={score.KeyName}  {s.Loud:0.0} LUFS  peak {s.Peak:0.0}  in key {s.InKey:0}%  clashes {s.Clashes:0}%  varied {s.Varied:0}%  low/mid/high {s.Tilt[0]:0}/{s.Tilt[1]:0}/{s.Tilt[2]:0} dB";
        canvas.Text(W - Left - 6 * facts.Length, y0 + 2, facts, 0xC9B6EC);
        // The whole song is stretched over the width, so a pixel covers more time in a longer
        // song.
        double perPixel = s.Clip.Length / (double)w;
        for (int x = 0; x < w; x++)
        {
            int from = (int)(x * perPixel), to = (int)(from + perPixel);
            float top = 0;
            for (int i = from; i < to; i++) top = Math.Max(top, Math.Abs(s.Clip.L[i]));
            int half = (int)(top * Wave / 2);
            canvas.Box(Left + x, y0 + 14 + Wave / 2 - half, 1, 2 * half + 1, 0xFFA827);
            var bands = Spectrum.Bands(Spectrum.Power(s.Clip, (from + to) / 2, 4096), h, 40);
            // Levels from -80 to -24 dB span the colours, with band 0 at the bottom.
            for (int y = 0; y < h; y++) canvas.Dot(Left + x, y0 + 15 + Wave + h - y, Canvas.Heat(1 + (Spectrum.Decibels(bands[y]) + 24) / 56));
        }
        var tonal = score.Band.Where(p => p.Has("oct")).Select(p => p.Name).ToList();
        // Every pitched note must belong to a player with "oct": otherwise IndexOf gives -1 and
        // the colour lookup throws. Key 32 sits 20 pixels above the row's end, and key 60 is 53
        // higher. Long notes lose a pixel so that repeated ones stay apart.
        foreach (var n in s.Notes.Where(n => n.Key > 0))
            canvas.Box(Left + (int)(n.At / s.Clip.Seconds * w), y0 + H - 20 - (int)((n.Key - 32) * 1.9), Math.Max(2, (int)(n.Length / s.Clip.Seconds * w) - 1), 2, Colours[tonal.IndexOf(n.Player) % Colours.Length]);
        // The legend picks colours by the same index as the notes; they repeat after nine players.
        for (int i = 0; i < tonal.Count; i++) canvas.Text(Left + 48 + 60 * i, y0 + H - Roll - 12, tonal[i], Colours[i % Colours.Length]);
        foreach (var (at, name) in s.Marks)
        {
            int x = Left + (int)(at / s.Clip.Seconds * w);
            canvas.Box(x, y0 + 14, 1, H - 20, 0x5FE3CF);
            canvas.Text(x + 3, y0 + H - 14, name, 0x5FE3CF);
        }
    }
}
