namespace Forge.Sound;

/// <summary>A note to play on a patch.</summary>
/// <param name="Ms">How long it is held; sounds that ring by themselves ignore it.</param>
/// <param name="Slow">Stretches all times of the patch.</param>
/// <param name="FromHz">The note before, when this one is tied to it.</param>
public readonly record struct Note(double Hz, double Ms = 400, double Force = 1, double Slow = 1, double FromHz = 0);

/// <summary>Turns patches into sound.</summary>
public sealed class Synth(IEnumerable<Patch> patches)
{
    readonly Dictionary<string, Patch> patches = patches.ToDictionary(p => Sources.Knows(p.Name) ? throw new FormatException($"'{p.Name}' is a source, name the patch differently") : p.Name);

    public Patch this[string name] => patches.TryGetValue(name, out var patch) ? patch : throw new FormatException($"unknown patch '{name}'");

    public Clip Play(Patch patch, Note note, int seed)
    {
        var dice = new Dice(seed);
        var mix = new Clip(0);
        foreach (var layer in patch.Layers) Add(mix, layer, note, dice);
        foreach (var x in mix.Channels) Shape.Apply(patch, x, mix.Seconds * 1000, note.Hz, dice);
        if (patch.Has("chorus")) Space.Chorus(mix, patch.Num("chorus", .5));
        if (patch.Has("echo"))
        {
            mix.Resize(mix.Length + Clip.Samples(patch.Num("echo", 200) * 4));
            Space.Echo(mix, patch.Num("echo", 200), patch.Num("echo", .4, 1), patch.Num("echo", .4, 2));
        }
        if (patch.Has("room"))
        {
            double seconds = patch.Num("room", .6);
            mix.Resize(mix.Length + (int)(seconds * .7 * Clip.Rate));
            var wet = mix.Copy();
            Space.Hall(wet, seconds, Math.Clamp(seconds * .6, .25, 1));
            mix.Add(wet, 0, Ratio(Loudness.Loudest(mix) + patch.Num("room", -14, 1) - Loudness.Loudest(wet)));
        }
        return mix;
    }

    static double Ratio(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>Places a layer once, once per pitch of a list (gap=), or scattered at random (x=count over=time).</summary>
    void Add(Clip mix, Layer layer, Note note, Dice dice)
    {
        int scatter = (int)layer.Num("x", 0);
        double over = layer.Num("over", 300), gap = layer.Num("gap", 90), range = layer.Num("range", 0), wide = layer.Num("wide", 0);
        for (int i = 0; i < (scatter > 0 ? scatter : layer.Pitches.Length); i++)
        {
            var pitch = layer.Pitches[scatter > 0 ? dice.Below(layer.Pitches.Length) : i];
            double time = scatter > 0 ? over * Math.Pow((i + .6 * dice.Next()) / scatter, 1.25) * Math.Sign(i) : i * gap;
            double level = layer.Num("vol", 0) + (scatter > 0 ? -9 * dice.Next() * Math.Sign(i) - layer.Num("fade", 12) * time / over : 0);
            double bend = Math.Pow(2, range * dice.Signed() / 12), pan = layer.Num("pan", 0) + (scatter > 0 ? wide * dice.Signed() : 0);
            var voice = Voice(layer, pitch, note, bend, scatter > 0 ? 0 : wide, dice);
            double heard = Loudness.Loudest(voice, 30); // so that vol means what one hears, whatever the source
            mix.Add(voice, Clip.Samples((layer.Num("at", 0) + time) * note.Slow), Ratio(level - 20 - heard), pan);
        }
    }

    Clip Voice(Layer layer, Curve pitch, Note note, double bend, double wide, Dice dice)
    {
        if (patches.TryGetValue(layer.Source, out var patch))
        {
            double slow = note.Slow * layer.Num("slow", 1), hz = pitch.At(0, 0, note.Hz) * bend;
            var clip = Play(patch, new Note(hz, layer.Num("len", note.Ms), layer.Num("force", note.Force), slow), 1 + dice.Below(1 << 20));
            foreach (var x in clip.Channels) Finish(layer, x, clip.Seconds * 1000, note, dice);
            return clip;
        }
        bool held = layer.Has("s");
        double release = layer.Num("r", 60) * note.Slow;
        double length = held ? note.Ms + release : layer.Num("len", layer.Num("a", 1) + layer.Num("h", 0) + 1.3 * layer.Num("d", 300)) * note.Slow;
        if (!held && layer.Has("r")) length = Math.Min(length, note.Ms + release);
        var hz0 = Glide(layer, pitch, note, bend, length, dice);
        var left = Channel(layer, hz0, length, note, dice);
        if (wide <= 0) return new Clip(left, left);
        var right = Channel(layer, hz0, length, note, dice);
        var mid = new Clip(left.Length);
        mid.Add(new Clip(left, right), 0);
        mid.Add(new Clip(right, left), 0, 1 - wide);
        return mid;
    }

    float[] Channel(Layer layer, float[] hz, double length, Note note, Dice dice)
    {
        var x = Sources.Make(layer, hz, length, note.Force, dice);
        Finish(layer, x, length, note, dice);
        Envelope(layer, x, length, note);
        return x;
    }

    static void Finish(Layer layer, float[] x, double length, Note note, Dice dice)
    {
        Shape.Apply(layer, x, length, note.Hz, dice);
        if (layer.Curve("amp") is { } amp)
            for (int i = 0; i < x.Length; i++) x[i] *= (float)amp.At(i * 1000.0 / Clip.Rate / note.Slow, length / note.Slow);
    }

    /// <summary>Frequency at every sample: the written curve, tied notes (glide), vibrato and jitter.</summary>
    static float[] Glide(Layer layer, Curve pitch, Note note, double bend, double length, Dice dice)
    {
        var hz = new float[Math.Max(64, Clip.Samples(length))];
        double glide = note.FromHz > 0 ? layer.Num("glide", 0) : 0, jitter = layer.Num("jit", 0), drift = 0, last = 0;
        double rate = layer.Num("vib", 0), depth = layer.Num("vib", 15, 1), delay = layer.Num("vib", 180, 2);
        for (int i = 0; i < hz.Length; i += 32)
        {
            double ms = i * 1000.0 / Clip.Rate, cents = 0;
            if (rate > 0) cents += depth * Math.Min(1, Math.Max(0, ms - delay) / 220) * Math.Sin(ms * rate * Math.Tau / 1000);
            if (jitter > 0) cents += drift = .92 * drift + jitter * .5 * dice.Signed();
            if (glide > 0) cents += 1200 * Math.Log2(note.FromHz / note.Hz) * Math.Exp(-4 * ms / glide);
            double now = pitch.At(ms / note.Slow, length / note.Slow, note.Hz) * bend * (cents == 0 ? 1 : Math.Pow(2, cents / 1200));
            if (i == 0) last = now;
            for (int k = i; k < Math.Min(i + 32, hz.Length); k++) hz[k] = (float)(last + (now - last) * (k - i) / 32);
            last = now;
        }
        return hz;
    }

    /// <summary>a = attack, h = hold, d = time to die away (to -40 dB), s = level while held, r = release; all sounds end softly.</summary>
    static void Envelope(Layer layer, float[] x, double length, Note note)
    {
        double a = Math.Max(.3, layer.Num("a", 1)) * note.Slow, h = layer.Num("h", 0) * note.Slow, d = layer.Num("d", 300) * note.Slow;
        double s = layer.Num("s", 0), r = layer.Num("r", 60) * note.Slow;
        bool free = Sources.Rings(layer.Source) || layer.Has("amp") && !layer.Has("d"), held = layer.Has("s"), stops = held || layer.Has("r");
        double fade = held ? 5 : Math.Max(5, length * .2);
        double Level(double ms)
        {
            double level = ms < a ? .5 - .5 * Math.Cos(Math.PI * ms / a) : free || ms < a + h ? 1 : s + (1 - s) * Math.Exp(-4.6 * (ms - a - h) / d);
            if (stops && ms > note.Ms) level *= Math.Exp(-4.6 * (ms - note.Ms) / r);
            return level * Math.Clamp((length - ms) / fade, 0, 1);
        }
        const int block = 16;
        double now = 0;
        for (int i = 0; i < x.Length; i += block)
        {
            double next = Level((i + block) * 1000.0 / Clip.Rate), step = (next - now) / block;
            for (int k = i; k < Math.Min(i + block, x.Length); k++, now += step) x[k] *= (float)now;
            now = next;
        }
    }
}
