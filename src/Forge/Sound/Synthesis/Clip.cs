namespace Forge.Sound;

/// <summary>Sound in memory. Both sides share one array until something makes them differ.</summary>
public sealed class Clip
{
    public const int Rate = 48000;

    public float[] L { get; private set; }
    public float[] R { get; private set; }
    public int Length => L.Length;
    public double Seconds => (double)Length / Rate;
    public bool Mono => ReferenceEquals(L, R);

    /// <summary>Every array once: use this to change the whole sound.</summary>
    public float[][] Channels => Mono ? [L] : [L, R];

    public Clip(int length) => L = R = new float[length];
    public Clip(float[] left, float[] right) => (L, R) = (left, right);

    public static int Samples(double ms) => (int)(ms * Rate / 1000);

    public Clip Copy() => Map(x => (float[])x.Clone());
    public void Replace(Clip other) => (L, R) = (other.L, other.R);
    public void Resize(int length) => Replace(Map(x => { Array.Resize(ref x, length); return x; }));
    public void Split() => R = Mono ? (float[])L.Clone() : R;

    Clip Map(Func<float[], float[]> change)
    {
        var left = change(L);
        return new Clip(left, Mono ? left : change(R));
    }

    /// <summary>Mixes a sound in. What reaches past the end makes the clip longer, or continues at its start when <paramref name="wrap"/> is set.</summary>
    public void Add(Clip other, int at, double gain = 1, double pan = 0, bool wrap = false)
    {
        if (!wrap && at + other.Length > Length) Resize(at + other.Length);
        if (pan != 0 || !other.Mono) Split();
        Add(L, other.L, at, gain * Math.Min(1, 1 - pan));
        if (!Mono) Add(R, other.R, at, gain * Math.Min(1, 1 + pan));
    }

    static void Add(float[] target, float[] source, int at, double gain)
    {
        float g = (float)gain;
        for (int from = 0, to = at % target.Length; from < source.Length; to = 0)
        {
            int count = Math.Min(source.Length - from, target.Length - to);
            var x = source.AsSpan(from, count);
            var y = target.AsSpan(to, count);
            for (int i = 0; i < x.Length; i++) y[i] += g * x[i];
            from += count;
        }
    }

    public void Gain(double gain)
    {
        foreach (var x in Channels)
            for (int i = 0; i < x.Length; i++) x[i] *= (float)gain;
    }

    /// <summary>Runs an effect over a loop: the last seconds are played in first, so that tails flow from the end into the start.</summary>
    public void Looped(bool loop, Action<Clip> effect)
    {
        if (!loop) { effect(this); return; }
        int lead = Math.Min(Length, 6 * Rate);
        var longer = Map(x => [.. x[^lead..], .. x]);
        effect(longer);
        Replace(longer.Map(x => x[lead..(lead + Length)]));
    }

    /// <summary>Writes 16 bit WAV; one channel when left and right are the same.</summary>
    public void Save(string file)
    {
        bool mono = Mono || L.AsSpan().SequenceEqual(R);
        int channels = mono ? 1 : 2, bytes = Length * channels * 2;
        var dice = new Dice(Length);
        using var w = new BinaryWriter(new BufferedStream(File.Create(file), 1 << 16));
        w.Write("RIFF"u8); w.Write(36 + bytes); w.Write("WAVEfmt "u8); w.Write(16);
        w.Write((short)1); w.Write((short)channels); w.Write(Rate); w.Write(Rate * channels * 2); w.Write((short)(channels * 2)); w.Write((short)16);
        w.Write("data"u8); w.Write(bytes);
        for (int i = 0; i < Length; i++)
            for (int c = 0; c < channels; c++)
            {
                float x = (c == 0 ? L : R)[i];
                float dither = x == 0 ? 0 : dice.Next() + dice.Next() - 1;
                w.Write((short)Math.Clamp(MathF.Round(x * 32767 + dither), -32768, 32767));
            }
    }
}
