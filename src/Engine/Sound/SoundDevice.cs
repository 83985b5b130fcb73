using System.Collections.Concurrent;
using System.Threading.Channels;
using Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Engine;

/// <summary>A clip that sounds.</summary>
abstract class Voice
{
    public virtual bool Loops { get; set; }
    public abstract void Tune(float volume, float pitch);
    public abstract void Stop();
}

/// <summary>The machine's loudspeakers. Effects are read when they are first heard, and stay.</summary>
sealed class SoundDevice : IDisposable
{
    readonly Dictionary<string, SoundEffect> effects = new(StringComparer.Ordinal);
    readonly List<SongVoice> songs = [];

    /// <summary>Null on a machine without sound: the game is played silently.</summary>
    public static SoundDevice? Open()
    {
        try
        {
            if (HasLoudspeakers)
            {
                SoundEffect.Initialize();
                return new SoundDevice();
            }
        }
        catch (Exception error) when (error is NoAudioHardwareException or DllNotFoundException or TypeInitializationException) { }
        Log.Write("This machine has no sound device: playing silently.");
        return null;
    }

    /// <summary>Asked first on Linux, where the sound library would fill the terminal with complaints.</summary>
    static bool HasLoudspeakers
    {
        get
        {
            static string? Variable(string name) => Environment.GetEnvironmentVariable(name);
            if (!OperatingSystem.IsLinux() || Variable("ALSOFT_DRIVERS") is not null || Variable("PULSE_SERVER") is not null)
                return true;
            if (
                Variable("XDG_RUNTIME_DIR") is { } folder
                && (Directory.Exists(Path.Combine(folder, "pulse")) || File.Exists(Path.Combine(folder, "pipewire-0")))
            )
                return true;
            return File.Exists("/proc/asound/cards") && !File.ReadAllText("/proc/asound/cards").Contains("no soundcards");
        }
    }

    /// <param name="low">Read an octave lower, for pitches that the device does not reach.</param>
    SoundEffect Load(string file, bool low)
    {
        if (effects.TryGetValue(low ? file + "-" : file, out var effect))
            return effect;
        var bytes = File.ReadAllBytes(file);
        var (channels, rate) = (BitConverter.ToInt16(bytes, 22), BitConverter.ToInt32(bytes, 24));
        return effects[low ? file + "-" : file] = new SoundEffect(
            bytes,
            SoundClip.HeadBytes,
            bytes.Length - SoundClip.HeadBytes,
            low ? rate / 2 : rate,
            (AudioChannels)channels,
            0,
            0
        );
    }

    public Voice? Play(SoundClip clip, float position, bool loops)
    {
        try
        {
            if (!clip.IsSong)
                return new EffectVoice(this, clip, loops);
            var song = new SongVoice(clip, position, loops);
            songs.Add(song);
            return song;
        }
        catch (Exception error) when (error is InstancePlayLimitException or IOException or InvalidDataException)
        {
            if (error is not InstancePlayLimitException) // with all voices in use, one more is not missed
                Log.Error(error, clip);
            return null;
        }
    }

    /// <summary>Once a frame: songs get what was unpacked meanwhile.</summary>
    public void Run()
    {
        if (!Loudspeakers.AreThere())
            return; // songs wait
        for (var i = songs.Count - 1; i >= 0; i--)
            if (!songs[i].Feed())
                songs.RemoveAt(i);
    }

    public void Dispose()
    {
        foreach (var song in songs)
            song.Stop();
        Run();
        foreach (var effect in effects.Values)
            effect.Dispose();
    }

    sealed class EffectVoice(SoundDevice device, SoundClip clip, bool loops) : Voice
    {
        SoundEffectInstance? instance;
        bool low,
            isSilent;

        public override void Tune(float volume, float pitch)
        {
            if (isSilent)
                return;
            if (instance is not null)
            {
                Set(volume, pitch);
                return;
            }
            try
            {
                low = pitch < 0.5f;
                instance = device.Load(clip.File, low).CreateInstance();
                instance.IsLooped = loops;
                Set(volume, pitch);
                instance.Play();
            }
            catch (Exception error)
            {
                isSilent = true; // whoever makes the sound goes on
                Stop();
                if (error is not InstancePlayLimitException) // with all voices in use, one more is not missed
                    Log.Error(error, clip);
            }
        }

        void Set(float volume, float pitch) =>
            (instance!.Volume, instance.Pitch) = (volume, Math.Clamp(MathF.Log2(pitch) + (low ? 1 : 0), -1, 1));

        public override void Stop()
        {
            instance?.Dispose();
            instance = null;
        }
    }
}

/// <summary>A song: one thread unpacks ahead, the main thread hands over.</summary>
sealed class SongVoice : Voice
{
    const int Blocks = 4,
        BlockBytes = SongHead.Rate / 4 * 4; // a quarter of a second, 4 bytes for both ears

    readonly DynamicSoundEffectInstance instance = new(SongHead.Rate, AudioChannels.Stereo);
    readonly Channel<(byte[] block, int length)> ready = Channel.CreateBounded<(byte[], int)>(Blocks);
    readonly ConcurrentBag<byte[]> free = [];
    readonly SoundClip clip;
    volatile bool stopped;

    /// <summary>Logged by the main thread, because the log's handlers are not thread-safe.</summary>
    volatile Exception? failure;

    public SongVoice(SoundClip clip, float position, bool loops)
    {
        (this.clip, Loops) = (clip, loops);
        Task.Run(() => Unpack(position));
    }

    async Task Unpack(float position)
    {
        try
        {
            var song = new SongReader(clip.File);
            song.Seek(TimeSpan.FromSeconds(position));
            while (!stopped)
            {
                var block = free.TryTake(out var used) ? used : new byte[BlockBytes];
                var length = Read(song, block);
                if (length == 0)
                {
                    if (!Loops)
                        break;
                    song.Seek(TimeSpan.Zero);
                    continue;
                }
                await ready.Writer.WriteAsync((block, length));
            }
        }
        catch (ChannelClosedException) { } // stopped meanwhile
        catch (Exception error)
        {
            failure = error;
        }
        ready.Writer.TryComplete();
    }

    static int Read(SongReader song, byte[] block) =>
        song.Read(System.Runtime.InteropServices.MemoryMarshal.Cast<byte, short>(block.AsSpan())) * 2;

    /// <summary>False when it is over.</summary>
    public bool Feed()
    {
        if (failure is { } error)
        {
            failure = null;
            Log.Error(new InvalidDataException("This song is damaged.", error), clip);
        }
        if (stopped)
        {
            instance.Dispose();
            ready.Writer.TryComplete();
            return false;
        }
        while (instance.PendingBufferCount < Blocks && ready.Reader.TryRead(out var next))
        {
            instance.SubmitBuffer(next.block, 0, next.length);
            free.Add(next.block);
            if (instance.State != SoundState.Playing)
                instance.Play();
        }
        return true;
    }

    public override void Tune(float volume, float pitch) => instance.Volume = volume;

    public override void Stop() => stopped = true;
}
