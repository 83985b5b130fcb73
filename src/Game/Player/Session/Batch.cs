namespace Game;

/// <summary>
/// Actions that the player has seen happen and the backend has not been told of yet. A batch is sent before any other call, before
/// another batch begins, and when the game loses the focus, closes or relaunches. So the backend gets all actions in the player's
/// order, and no feature has to remember its ways out. A relaunch drops what could not be sent.
/// </summary>
public abstract class Batch
{
    /// <summary>The batches that are not empty. At most one of them does not ride along.</summary>
    static readonly List<Batch> waiting = [];

    Routine? timer;

    /// <summary>Seconds from the first item until the batch is sent, so that a killed game loses little. Null: it waits for one of the reasons above.</summary>
    public float? Delay { get; init; } = 2;

    /// <summary>
    /// For choices that cost nothing and that some later call takes along (<see cref="Clear"/> it then), such as changed teams.
    /// Other calls do not send this batch, and it does not count for <see cref="IsAnyHeld"/>.
    /// </summary>
    public bool RidesAlong { get; init; }

    public bool IsHeld => waiting.Contains(this);

    /// <summary>The backend's numbers are behind the player's and must not replace them.</summary>
    public static bool IsAnyHeld => Current is not null;

    /// <summary>Closing the game now would send something, if only a choice that rides along.</summary>
    public static bool IsAnyWaiting => waiting.Count > 0;

    static Batch? Current => waiting.Find(static batch => !batch.RidesAlong);

    /// <summary>For levels and the like: a batch that makes one call for each key, with the number of times that it was added.</summary>
    public static Batch<TKey> Counting<TKey>(Action<TKey, int> send)
        where TKey : notnull =>
        new(keys =>
        {
            foreach (var (key, count) in keys.CountBy(static key => key))
                send(key, count);
        });

    /// <summary>Sends what waits, if anything does.</summary>
    public abstract void Flush();

    /// <summary>Forgets what waits without sending it.</summary>
    public virtual void Clear()
    {
        waiting.Remove(this);
        timer?.Stop();
        timer = null;
    }

    /// <summary>The call queue asks for this before it takes another call.</summary>
    internal static void FlushBeforeCall() => Current?.Flush();

    /// <summary>Everything goes out, also what rides along: the player may not come back.</summary>
    public static void FlushAll()
    {
        foreach (var batch in waiting.OrderBy(static batch => batch.RidesAlong).ToArray())
            try
            {
                batch.Flush();
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, batch.GetType()); // one fault must not lose the other batches
            }
    }

    [Reset]
    static void ClearAll()
    {
        foreach (var batch in waiting.ToArray())
            batch.Clear();
    }

    private protected void Hold()
    {
        if (IsHeld)
            return;
        if (!RidesAlong)
            FlushBeforeCall();
        waiting.Add(this);
        if (Delay is { } seconds)
            timer = GeneralManager.Instance?.StartRoutine(FlushAfter(seconds));
    }

    IEnumerator FlushAfter(float seconds)
    {
        // At a very low frame rate the game's own time falls behind, and a killed game would lose more.
        for (var end = Time.Passed + seconds - 1e-6; Time.Passed < end; )
            yield return null;
        timer = null;
        Flush();
    }
}

/// <summary>
/// Keep it in a static field of the feature's model, and <see cref="Add"/> to it where the model pays:
/// <c>static readonly Batch&lt;int&gt; claims = new(PlayFabManager.ClaimQuests) { Limit = 10 };</c>
/// </summary>
/// <param name="send">Makes the call. It gets the items in the order in which they were added, and never none.</param>
public sealed class Batch<T>(Action<List<T>> send) : Batch
{
    List<T> items = [];

    /// <summary>
    /// For a batch that becomes one <see cref="CallKind.Saved"/> call: each item is saved at once and survives a crash. The method that
    /// sends runs for that too, so it must do nothing else.
    /// </summary>
    public bool SavesAhead { get; init; }

    /// <summary>The number of items with which the batch is sent at once.</summary>
    public int? Limit { get; init; }

    public IReadOnlyList<T> Items => items;

    public void Add(T item, int times = 1)
    {
        if (times < 1)
            return;
        Hold();
        items.AddRange(Enumerable.Repeat(item, times));
        if (items.Count >= Limit)
            Flush();
        else if (SavesAhead)
            PlayFabController.SaveAhead(() => send(items));
    }

    public override void Flush()
    {
        if (items.Count == 0)
            return;
        var sent = items;
        Clear(); // first: the call that is made now flushes batches too
        send(sent);
    }

    public override void Clear()
    {
        base.Clear();
        items = [];
    }
}
