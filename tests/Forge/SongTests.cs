using Engine.Sound;
using Forge.Sound;

public sealed class SongTests : IDisposable
{
    // Packing costs this much on a sound of level .5; a wrong sample or a click costs several times more.
    const float Tolerance = .1f;

    readonly string path = Path.GetTempFileName();

    public void Dispose() => File.Delete(path);

    /// <summary>One and a bit seconds of a chord that runs smoothly from its end into its start, an odd number of samples long.</summary>
    static Clip Chord()
    {
        const int length = 61_237;
        float[] Tone(int first, int second) =>
            [
                .. Enumerable
                    .Range(0, length)
                    .Select(i => .3f * MathF.Sin(MathF.Tau * first * i / length) + .2f * MathF.Sin(MathF.Tau * second * i / length)),
            ];
        return new Clip(Tone(280, 561), Tone(353, 842));
    }

    SongReader Pack(Clip song, bool loops)
    {
        SongWriter.Write(song, loops, path);
        return new SongReader(path);
    }

    static float LargestError(Clip song, short[] heard, int from)
    {
        var error = 0f;
        for (var i = 0; i < heard.Length / 2; i++)
        {
            var at = (from + i) % song.Length;
            error = MathF.Max(
                error,
                MathF.Max(MathF.Abs(song.L[at] - heard[2 * i] / 32768f), MathF.Abs(song.R[at] - heard[2 * i + 1] / 32768f))
            );
        }
        return error;
    }

    [Fact]
    public void A_loop_flows_over_its_seam_and_resumes_at_any_moment()
    {
        var song = Chord();
        var reader = Pack(song, loops: true);
        var heard = new short[song.Length * 2 * 3];
        // Odd portions, as a sound device asks for them.
        for (var at = 0; at < heard.Length; at += 3_334)
            Assert.Equal(Math.Min(3_334, heard.Length - at), reader.Read(heard.AsSpan(at, Math.Min(3_334, heard.Length - at))));
        Assert.True(LargestError(song, heard, 0) < Tolerance, "The loop is not the song, or clicks at its seam.");

        foreach (var second in new[] { .0, .013, .4, 1.27 })
        {
            reader.Seek(TimeSpan.FromSeconds(second));
            var start = reader.Position;
            var rest = new short[20_000];
            reader.Read(rest);
            Assert.True(LargestError(song, rest, start) < Tolerance, $"Resuming at {second} s plays something else.");
        }
    }

    [Fact]
    public void A_song_that_ends_tells_so_and_can_start_again()
    {
        var song = Chord();
        var reader = Pack(song, loops: false);
        var heard = new short[song.Length * 2 + 5_000];
        Assert.Equal(song.Length * 2, reader.Read(heard));
        Assert.Equal(0, reader.Read(heard));
        reader.Seek(TimeSpan.Zero);
        Assert.Equal(1_000, reader.Read(heard.AsSpan(0, 1_000)));
    }
}
