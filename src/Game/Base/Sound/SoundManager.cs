namespace Game;

/// <summary>Plays every sound of the game: effects on a pool of sources, and one song.</summary>
public sealed partial class SoundManager : Component
{
    const float MinPitch = 0.97f,
        MaxPitch = 1.03f;
    const int FirstSources = 10,
        MoreSources = 2;

    static Ref<SoundManager> instance;

    readonly List<SoundSource> clipSources = [];

    /// <summary>The frame in which each effect began last: many widgets ask for the same one at once, and it must not pile up.</summary>
    readonly Dictionary<SFX, int> lastFrames = [];

    readonly SoundSource musicSource = new();
    bool hasRecord;

    public static SoundManager? Instance => instance.Value;

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        Node.GetOrAdd<DoNotDestroyMe>();
        Node.Add(musicSource);
        Grow(FirstSources);
    }

    protected override void Start()
    {
        UpdateSoundStatus();
        PlayMarketSong(0.1f);
    }

    /// <summary>The song begins before the login. Once the player's record is there, its volume and switch count.</summary>
    protected override void Update()
    {
        if (hasRecord == UserData.IsLoaded)
            return;
        hasRecord = !hasRecord;
        if (!hasRecord)
            return;
        UpdateSoundStatus();
        if (!IsPlayingMusic)
            PlayMarketSong(0.1f);
    }

    // ---------- effects ----------

    /// <param name="pitch">1 is as recorded; negative: a little different each time.</param>
    public static void PlayPitchedSfx(SFX clip, float pitch, float vol) => Instance?.Play(clip, pitch, vol);

    void Play(SFX clip, float pitch, float vol)
    {
        if (
            !IsSfxAvailable
            || lastFrames.TryGetValue(clip, out var frame) && frame == Time.Frame
            || SoundClip.Effect(clip.ToString()) is not { } sound
        )
            return;
        lastFrames[clip] = Time.Frame;
        var source = clipSources.Find(static source => !source.IsPlaying) ?? Grow(MoreSources);
        (source.Clip, source.Pitch, source.Volume, source.Position) = (sound, pitch < 0 ? GetRandomPitch() : pitch, SfxVolume * vol, 0);
        source.Play();
    }

    /// <summary>Repeats an effect until the source that is returned, or its owner, is destroyed.</summary>
    public static SoundSource Loop(SFX clip, Node owner, float vol)
    {
        var source = owner.Add(new SoundSource { Loops = true });
        if (Instance is { IsSfxAvailable: true } sound)
        {
            (source.Clip, source.Volume) = (SoundClip.Effect(clip.ToString()), sound.SfxVolume * vol);
            source.Play();
        }
        return source;
    }

    SoundSource Grow(int more)
    {
        for (var i = 0; i < more; i++)
            clipSources.Add(Node.Add(new SoundSource()));
        return clipSources[^more];
    }

    public void PlaySfx(SFX clip, float volume) => PlayPitchedSfx(clip, 1, volume);

    public void PlaySfx(SFX clip, bool low = false) => PlayPitchedSfx(clip, 1, low ? 0.45f : 0.9f);

    public static float GetRandomPitch() => MinPitch + (MaxPitch - MinPitch) * GameRandom.Shared.NextSingle();
}
