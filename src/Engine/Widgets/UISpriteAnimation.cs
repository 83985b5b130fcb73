namespace Engine;

/// <summary>Shows the pictures whose names share a prefix, in the order of their names, on the sprite of the same node.</summary>
public class UISpriteAnimation : Component
{
    readonly List<string> names = [];
    string? prefix;
    float waited;

    public UISpriteAnimation() { }

    public UISpriteAnimation(string prefix, float framesPerSecond = 30, bool loop = true) =>
        (this.prefix, this.framesPerSecond, this.loop) = (prefix, framesPerSecond, loop);

    public float framesPerSecond = 30;
    public bool loop = true;

    /// <summary>Takes the frames backwards when the list is made the next time.</summary>
    public bool IsReverse;

    /// <summary>The widget takes each picture's size.</summary>
    public bool UsesPictureSize = true;

    /// <summary>Switches the node off when a run ends.</summary>
    public bool SwitchesOff;

    /// <summary>A run that does not loop is over.</summary>
    public Action? Ended;

    /// <summary>The sprite that it animates, if not the one on its own node.</summary>
    public Sprite? Sprite;

    public bool isPlaying { get; private set; } = true;

    /// <summary>Which frame shows; may be set.</summary>
    public int Frame { get; set; }
    public int frames => names.Count;

    /// <summary>Seconds of one run.</summary>
    public float Duration => names.Count / framesPerSecond;

    /// <summary>A new prefix collects new frames; the same one keeps them. It neither starts nor stops the play.</summary>
    public string? namePrefix
    {
        get => prefix;
        set
        {
            if (prefix != value)
            {
                prefix = value;
                RebuildSpriteList();
            }
        }
    }

    public void RebuildSpriteList()
    {
        Sprite ??= Get<Sprite>();
        names.Clear();
        if (Sprite is null)
            return;
        foreach (var picture in Pictures.StartingWith(Sprite.Atlas, prefix ?? ""))
            names.Add(picture.Name);
        if (IsReverse)
            names.Reverse();
    }

    public void Play()
    {
        (isPlaying, IsReverse) = (true, false);
        Show();
    }

    public void Pause() => isPlaying = false;

    public void ResetToBeginningAndPlay()
    {
        (Frame, waited, isPlaying) = (0, 0, true);
        Show();
    }

    /// <summary>Forgets the prefix and stands still; frames and picture stay.</summary>
    public void Reset()
    {
        prefix = null;
        (Frame, waited, isPlaying, IsReverse) = (0, 0, false, false);
    }

    // ---------- frames that repeat ----------

    /// <summary>Makes the list play this many times in a row.</summary>
    public void AddRepeatingFrames(int loops)
    {
        var once = names.Count;
        for (var loop = 1; loop < loops; loop++)
        for (var i = 0; i < once; i++)
            names.Add(names[i]);
    }

    public void AddRepeatingFrames(int frame, int place, int times) => AddRepeatingFrames([frame], place, times);

    /// <summary>
    /// Collects the frames anew and inserts these several times before the place. A negative place counts from the last frame,
    /// a negative frame from the one before the last.
    /// </summary>
    public void AddRepeatingFrames(ReadOnlySpan<int> repeated, int place, int times)
    {
        RebuildSpriteList();
        if (place < 0)
            place += names.Count - 1;
        for (var time = 0; time < times; time++)
        for (var i = repeated.Length - 1; i >= 0; i--)
        {
            var from = repeated[i] < 0 ? names.Count + repeated[i] - 1 : repeated[i];
            if (from < 0 || from >= names.Count || place < 0 || place > names.Count)
            {
                Log.Write($"{this}: there is no frame {repeated[i]} to repeat at {place} in '{prefix}'.");
                return;
            }
            names.Insert(place, names[from]);
        }
    }

    // ---------- play ----------

    protected internal override void Awake()
    {
        if (prefix is not null && names.Count == 0)
        {
            RebuildSpriteList();
            Show();
        }
    }

    protected internal override void Update()
    {
        if (!isPlaying || names.Count < 2 || framesPerSecond < 1)
            return;
        waited += Math.Min(1, Time.Delta);
        var period = 1 / framesPerSecond;
        while (isPlaying && waited > period)
        {
            waited -= period;
            if (++Frame < names.Count)
                continue;
            Frame = 0;
            if (loop)
                continue;
            isPlaying = false;
            if (SwitchesOff)
                Node.Active = false;
            Ended?.Invoke();
            return;
        }
        Show();
    }

    void Show()
    {
        if (Sprite is null || Frame < 0 || Frame >= names.Count)
            return;
        if (Sprite.Name == names[Frame])
            return;
        Sprite.Name = names[Frame];
        if (UsesPictureSize)
            Sprite.UsePictureSize();
    }
}
