namespace Engine;

/// <summary>Shows the pictures whose names share a prefix, in the order of their names, on the sprite of the same node.</summary>
public class SpriteAnimation : Component
{
    readonly List<string> frames = [];
    string? prefix;
    float waited;

    public SpriteAnimation() { }

    public SpriteAnimation(string prefix, float framesPerSecond = 30, bool loop = true) =>
        (this.prefix, FramesPerSecond, Loop) = (prefix, framesPerSecond, loop);

    public float FramesPerSecond = 30;
    public bool Loop = true;

    /// <summary>Takes the frames backwards when the list is made the next time.</summary>
    public bool Reverse;

    /// <summary>The widget takes each picture's size.</summary>
    public bool UsesPictureSize = true;

    /// <summary>Switches the node off when a run ends.</summary>
    public bool SwitchesOff;

    /// <summary>A run that does not loop is over.</summary>
    public Action? Ended;

    /// <summary>The sprite that it animates, if not the one on its own node.</summary>
    public Sprite? Sprite;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Which frame shows; may be set.</summary>
    public int Frame { get; set; }
    public int FrameCount => frames.Count;

    /// <summary>Seconds of one run.</summary>
    public float Duration => frames.Count / FramesPerSecond;

    /// <summary>A new prefix collects new frames; the same one keeps them. It neither starts nor stops the play.</summary>
    public string? Prefix
    {
        get => prefix;
        set
        {
            if (prefix != value)
            {
                prefix = value;
                Collect();
            }
        }
    }

    public void Collect()
    {
        Sprite ??= Get<Sprite>();
        frames.Clear();
        if (Sprite is null)
            return;
        foreach (var picture in Pictures.StartingWith(Sprite.Atlas, prefix ?? ""))
            frames.Add(picture.Name);
        if (Reverse)
            frames.Reverse();
    }

    public void Play()
    {
        (IsPlaying, Reverse) = (true, false);
        Show();
    }

    public void Pause() => IsPlaying = false;

    public void Restart()
    {
        (Frame, waited, IsPlaying) = (0, 0, true);
        Show();
    }

    /// <summary>Forgets the prefix and stands still; frames and picture stay.</summary>
    public void Reset()
    {
        prefix = null;
        (Frame, waited, IsPlaying, Reverse) = (0, 0, false, false);
    }

    // ---------- frames that repeat ----------

    /// <summary>Makes the list play this many times in a row.</summary>
    public void AddRepeatingFrames(int loops)
    {
        var once = frames.Count;
        for (var loop = 1; loop < loops; loop++)
        for (var i = 0; i < once; i++)
            frames.Add(frames[i]);
    }

    public void AddRepeatingFrames(int frame, int place, int times) => AddRepeatingFrames([frame], place, times);

    /// <summary>
    /// Collects the frames anew and inserts these before the place, so many times. A negative place counts from the last frame,
    /// a negative frame from the one before the last.
    /// </summary>
    public void AddRepeatingFrames(ReadOnlySpan<int> repeated, int place, int times)
    {
        Collect();
        if (place < 0)
            place += frames.Count - 1;
        for (var time = 0; time < times; time++)
        for (var i = repeated.Length - 1; i >= 0; i--)
        {
            var from = repeated[i] < 0 ? frames.Count + repeated[i] - 1 : repeated[i];
            if (from < 0 || from >= frames.Count || place < 0 || place > frames.Count)
            {
                Log.Write($"{this}: there is no frame {repeated[i]} to repeat at {place} in '{prefix}'.");
                return;
            }
            frames.Insert(place, frames[from]);
        }
    }

    // ---------- play ----------

    protected internal override void Awake()
    {
        if (prefix is not null && frames.Count == 0)
        {
            Collect();
            Show();
        }
    }

    protected internal override void Update()
    {
        if (!IsPlaying || frames.Count < 2 || FramesPerSecond < 1)
            return;
        waited += Math.Min(1, Time.Delta);
        var period = 1 / FramesPerSecond;
        while (IsPlaying && waited > period)
        {
            waited -= period;
            if (++Frame < frames.Count)
                continue;
            Frame = 0;
            if (Loop)
                continue;
            IsPlaying = false;
            if (SwitchesOff)
                Node.Active = false;
            Ended?.Invoke();
            return;
        }
        Show();
    }

    void Show()
    {
        if (Sprite is null || Frame < 0 || Frame >= frames.Count)
            return;
        if (Sprite.Name == frames[Frame])
            return;
        Sprite.Name = frames[Frame];
        if (UsesPictureSize)
            Sprite.UsePictureSize();
    }
}
