
namespace Forge.Sound;

/// <summary>A note as played: times in seconds; Key is 0 for drums.</summary>
public readonly record struct Played(string Player, double At, double Length, int Key, double Force, double FromHz = 0);

/// <summary>Plays a score: turns patterns into notes with swing and small human errors, then mixes the players by measured loudness.</summary>
public sealed class Band(Synth synth, Score score)
{
    readonly Dictionary<(string, int, int, int, int), Clip> cache = [];
    readonly double beat = 60 / score.Tempo;

    public List<Played> Notes { get; } = [];

    /// <summary>Start of each part in seconds, with its name; the last entry is the end.</summary>
    public List<(double At, string Name)> Marks { get; } = [];

    public Clip Perform()
    {
        double length = WriteNotes();
        int samples = (int)(length * Clip.Rate);
        Clip mix = new(samples), hall = new(samples), echo = new(samples);
        var kicks = Notes.Where(n => n.Player == "kick").Select(n => n.At).ToList();
        foreach (var player in score.Band)
        {
            var track = Track(player, samples);
            if (player.Has("duck")) Duck(track, kicks, player.Num("duck", 0));
            double gain = player.Num("lu", 0) - 23 - Loudness.Whole(track), pan = player.Num("pan", 0);
            mix.Add(track, 0, Ratio(gain), pan);
            hall.Add(track, 0, Ratio(gain + player.Num("hall", player.Has("oct") ? -14 : -22)), pan);
            if (player.Has("echo")) echo.Add(track, 0, Ratio(gain + player.Num("echo", -14)), pan);
        }
        echo.Looped(score.Loops, c => { var dry = c.Copy(); Space.Echo(c, beat * 750, .42, 1); dry.Gain(-1); c.Add(dry, 0); });
        mix.Add(echo, 0);
        hall.Add(echo, 0, .2);
        double dry = Loudness.Whole(hall);
        hall.Looped(score.Loops, c => Space.Hall(c, score.Hall));
        mix.Add(hall, 0, Ratio(dry - Loudness.Whole(hall)));
        mix.Looped(score.Loops, Brighten);
        Sweep(mix);
        if (!score.Loops) FadeOut(mix, 1.2);
        Loudness.Finish(mix, -18, Loudness.Whole, score.Loops);
        return mix;
    }

    static double Ratio(double decibels) => Math.Pow(10, decibels / 20);

    double WriteNotes()
    {
        double start = 0;
        foreach (var part in score.Order)
        {
            Marks.Add((start * beat, part.Name));
            double length = part.Bars.Count * score.Meter;
            foreach (var player in score.Band) Write(player, part, start, length);
            start += length;
        }
        Marks.Add((start * beat, ""));
        return start * beat;
    }

    void Write(Player player, Part part, double start, double length)
    {
        var dice = new Dice(player.Name.Sum(c => c) + (int)start);
        bool drum = !player.Has("oct");
        double lag = player.Num("lag", 0) / 1000, loose = player.Num("loose", drum ? 3 : 7) / 1000, gate = player.Num("gate", .96);
        var own = part.Lines.GetValueOrDefault(player.Name)?.Split('|');
        var grooves = part.Lines.GetValueOrDefault("beat")?.Split(' ');
        if (own is not null && part.Bars.Count % own.Length != 0) throw new FormatException($"part {part.Name}, {player.Name}: {own.Length} bars do not fit into {part.Bars.Count}");
        string last = "";
        (double End, int Key) before = default;
        for (int bar = 0; bar < part.Bars.Count; bar++)
        {
            string text = own?[bar % own.Length] ?? (grooves is null ? "" : score.Beats[grooves[bar % grooves.Length]].GetValueOrDefault(player.Name) ?? "");
            if (text.Trim() == "%") text = last;
            last = text;
            foreach (var step in score.ParseBar(text, $"part {part.Name}, {player.Name}, bar {bar + 1}"))
            {
                if (step.Notes == "?" && dice.Next() < .5) continue;
                double at = start + bar * score.Meter + step.Beat, from = Swung(at) * beat, to = Swung(at + step.Beats) * beat;
                double accent = step.Beat == 0 ? 1 : step.Beat % 2 == 0 ? .95 : step.Beat % 1 == 0 ? .9 : step.Beat % .5 == 0 ? .84 : .77;
                double force = accent * step.Force * (1 + .07 * dice.Signed()) * Ratio(part.Curve("vol")?.At(at - start, length) ?? 0);
                double time = Math.Max(0, from + lag + loose * dice.Signed());
                if (drum) { Notes.Add(new(player.Name, time, 0, 0, force)); continue; }
                var chord = part.Bars[bar][(int)(step.Beat * part.Bars[bar].Length / score.Meter)];
                var keys = Keys(player, chord, step.Notes);
                if (step.Graced) Notes.Add(new(player.Name, Math.Max(0, time - .06), .06, Below(keys[0]), force * .6));
                double tied = keys.Count == 1 && before.Key > 0 && Math.Abs(before.End - from) < .01 ? Pitch.Hz(before.Key) : 0;
                for (int i = 0; i < keys.Count; i++)
                    Notes.Add(new(player.Name, time + i * player.Num("strum", 0) / 1000, (to - from) * gate, keys[i], force, tied));
                before = (to, keys[^1]);
            }
        }
    }

    /// <summary>Moves the second half of each swung pair back.</summary>
    double Swung(double at)
    {
        double unit = score.SwingUnit, whole = Math.Floor(at / unit + 1e-6) * unit, x = Math.Max(0, (at - whole) / unit);
        return whole + unit * (x < .5 ? x * 2 * score.Swing : score.Swing + (x - .5) * 2 * (1 - score.Swing));
    }

    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];

    bool InKey(int key) => Major.Contains((key - score.Key + 120) % 12);

    int Below(int key)
    {
        do key--; while (!InKey(key));
        return key;
    }

    /// <summary>Key numbers of a step: counted in the key of the song, or from the root of the chord for players with chord=1; x is the whole chord.</summary>
    List<int> Keys(Player player, Chord chord, string notes)
    {
        int floor = 12 * ((int)player.Num("oct", 4) + 1), middle = floor + 4;
        bool byChord = player.Has("chord");
        int root = Near(chord.Root + score.Key, middle);
        if (notes == "x") return Voicing(chord, root, middle);
        var keys = new List<int>();
        int alter = 0;
        foreach (char c in notes)
        {
            if (c is '\'' or ',') keys[^1] += c == ',' ? -12 : 12;
            else if (c is 'b' or '+') alter = c == 'b' ? -1 : 1;
            else if (char.IsDigit(c))
            {
                int step = c - '1';
                keys.Add(alter + (byChord ? root + FromRoot(chord, root, step) : floor + score.Key + Major[step % 7] + step / 7 * 12));
                alter = 0;
            }
        }
        return keys.Count > 0 ? keys : throw new FormatException($"{player.Name}: cannot play '{notes}'");
    }

    /// <summary>All tones close to the middle of the player's range; rich chords leave the root to the bass, and no two tones rub.</summary>
    static List<int> Voicing(Chord chord, int root, int middle)
    {
        var keys = chord.Tones.Skip(chord.Tones.Length > 3 ? 1 : 0).Select(t => Near(root + t, middle)).Order().ToList();
        for (int i = 0; i < keys.Count; i++)
            if (keys.Contains(keys[i] + 1)) keys[i] += 12;
        return [.. keys.Order()];
    }

    int FromRoot(Chord chord, int root, int step) => step switch
    {
        2 => chord.Tones.Length > 2 ? chord.Tones[1] : 7,
        4 => chord.Tones.Contains(6) ? 6 : 7,
        5 => InKey(root + 9) ? 9 : 8,
        6 => chord.Tones.Contains(11) || (!chord.Tones.Contains(10) && InKey(root + 11)) ? 11 : 10,
        _ => Major[step % 7] + step / 7 * 12,
    };

    static int Near(int key, int middle) => middle - 6 + ((key - middle + 6) % 12 + 12) % 12;

    Clip Track(Player player, int samples)
    {
        var track = new Clip(samples);
        var patch = synth[player.Patch];
        int turn = 0;
        foreach (var note in Notes.Where(n => n.Player == player.Name))
        {
            bool drum = note.Key == 0;
            int force = note.Force > .95 ? 2 : note.Force > .7 ? 1 : 0, variant = drum ? turn++ % 3 : (int)Math.Round(12 * Math.Log2(Math.Max(1, note.FromHz) / 440));
            var id = (player.Patch, note.Key, (int)(note.Length * 50), force, variant);
            if (!cache.TryGetValue(id, out var clip))
            {
                clip = synth.Play(patch, new Note(drum ? player.Num("hz", 100) : Pitch.Hz(note.Key), note.Length * 1000, .6 + .2 * force, 1, note.FromHz), note.Key * 7 + variant * 31 + 5);
                clip.Gain(Ratio(-23 - Loudness.Loudest(clip, 100)));
                cache[id] = clip;
            }
            track.Add(clip, Math.Min((int)(note.At * Clip.Rate), samples - 1), Math.Pow(note.Force, 1.4), 0, score.Loops);
        }
        track.Resize(samples);
        return track;
    }

    /// <summary>Makes room for the kick drum.</summary>
    static void Duck(Clip track, List<double> kicks, double decibels)
    {
        int length = Clip.Samples(230);
        float low = (float)Ratio(-decibels);
        foreach (var x in track.Channels)
            foreach (double kick in kicks)
                for (int i = 0, at = (int)(kick * Clip.Rate); i < length && at < x.Length; i++, at++)
                    x[at] *= 1 + (low - 1) * Math.Min(1, 1.4f * Math.Min(1, i / 90f) * (1 - (float)i / length));
    }

    /// <summary>Lifts the highs of dull mixes, so that all songs sound equally open: about a twentieth of the power above 2 kHz.</summary>
    static void Brighten(Clip mix)
    {
        var highs = mix.Copy();
        double Power(Clip clip) => clip.Channels.Sum(x => x.Sum(v => (double)v * v));
        foreach (var x in highs.Channels) Shape.Filter(x, Shape.Pass.High, Curve.Parse("2400"), .7, 0);
        double missing = -13 - 10 * Math.Log10(Power(highs) / Power(mix));
        mix.Add(highs, 0, Ratio(Math.Clamp(missing, 0, 6)) - 1);
    }

    /// <summary>Parts with lp= are heard through a moving low pass: build-ups and breakdowns.</summary>
    void Sweep(Clip mix)
    {
        for (int p = 0; p < score.Order.Count; p++)
        {
            if (score.Order[p].Curve("lp") is not { } cutoff) continue;
            int from = (int)(Marks[p].At * Clip.Rate), to = Math.Min(mix.Length, (int)(Marks[p + 1].At * Clip.Rate)), blend = Clip.Samples(30);
            foreach (var x in mix.Channels)
            {
                int lead = Math.Min(from, 2000);
                var piece = x[(from - lead)..to];
                Shape.Filter(piece, Shape.Pass.Low, cutoff, .8, (to - from) * 1000.0 / Clip.Rate);
                for (int i = from; i < to; i++)
                {
                    float wet = Math.Min(1, Math.Min(i - from, to - i) / (float)blend);
                    x[i] += wet * (piece[i - from + lead] - x[i]);
                }
            }
        }
    }

    static void FadeOut(Clip mix, double seconds)
    {
        int length = (int)(seconds * Clip.Rate);
        foreach (var x in mix.Channels)
            for (int i = 0; i < length; i++) x[^(i + 1)] *= MathF.Sin(MathF.PI / 2 * i / length);
    }
}
