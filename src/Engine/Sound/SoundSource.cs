namespace Engine;

/// <summary>
/// Plays one clip at a time: an effect at any pitch, or a song that can be left and taken up again. Without a sound device it
/// keeps time in silence.
/// </summary>
public sealed class SoundSource : Component
{
    static SoundDevice? device;
    static Task<SoundDevice?>? opening;
    static readonly List<SoundSource> early = []; // began before the device was found

    SoundClip? clip;
    Voice? voice;
    double since; // the moment at which the clip would have started from its beginning
    float volume = 1,
        pitch = 1;
    bool playing,
        muted,
        loops;

    /// <summary>Another clip stops the present one.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (value == clip)
                return;
            Stop();
            clip = value;
        }
    }

    /// <summary>0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Tune();
        }
    }

    /// <summary>1 is as recorded, 2 an octave higher and twice as fast.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = Math.Clamp(value, 0.25f, 2);
            Tune();
        }
    }

    /// <summary>Silent, but time goes on.</summary>
    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            Tune();
        }
    }
    public bool Loops
    {
        get => loops;
        set
        {
            loops = value;
            if (voice is not null)
                voice.Loops = value;
        }
    }

    public bool IsPlaying
    {
        get
        {
            if (playing && clip is not null && !loops && Now - since >= clip.Length / pitch)
                Stop();
            return playing;
        }
    }

    /// <summary>Seconds from the start of the clip. Can be set before and while it plays.</summary>
    public float Position
    {
        get =>
            clip is null || clip.Length <= 0 ? 0
            : !playing ? left
            : loops ? (float)((Now - since) * pitch % clip.Length)
            : Math.Min((float)((Now - since) * pitch), clip.Length);
        set
        {
            left = Math.Clamp(value, 0, clip?.Length ?? 0);
            if (!playing)
                return;
            voice?.Stop();
            Begin();
        }
    }

    float left; // where it stopped, or shall start

    static double Now => Time.RealNow;

    /// <summary>From <see cref="Position"/> on.</summary>
    public void Play()
    {
        if (clip is null || !Enabled)
            return;
        voice?.Stop();
        Begin();
    }

    void Begin()
    {
        (playing, since) = (true, Now - left / pitch);
        voice = device?.Play(clip!, left, Loops);
        if (opening is not null && clip!.IsSong)
            early.Add(this);
        Tune();
    }

    public void Stop()
    {
        (playing, left) = (false, 0);
        voice?.Stop();
        voice = null;
    }

    void Tune() => voice?.Tune(muted ? 0 : volume, pitch);

    protected internal override void OnDisable() => Stop();

    // ---------- the machine's sound ----------

    /// <summary>Songs that were started meanwhile join in when the device is there.</summary>
    internal static void Await(Task<SoundDevice?> task) => opening = task;

    internal static void RunDevice()
    {
        if (opening is { IsCompleted: true } done)
        {
            (device, opening) = (done.Result, null);
            foreach (var source in early)
                if (source is { playing: true, voice: null })
                    source.Position = source.Position;
            early.Clear();
        }
        device?.Run();
    }

    internal static void CloseDevice()
    {
        (opening?.Result ?? device)?.Dispose();
        (device, opening) = (null, null);
    }
}
