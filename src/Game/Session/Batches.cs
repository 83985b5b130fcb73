namespace Game;

/// <summary>
/// On a static method that sends what its feature has shown to the player and not yet told the backend. Called when the game loses
/// the focus, closes or starts again: <c>[Flush] static void SendAttempts()</c>.
/// </summary>
public sealed class FlushAttribute : AnnouncementAttribute;

/// <summary>
/// On a static method that says whether its feature holds such actions back now. Meanwhile the backend's numbers, which do not know
/// of them yet, are not taken over: <c>[HoldsBatch] static bool IsLocallyQueueing() => attempts.Count > 0;</c>
/// </summary>
public sealed class HoldsBatchAttribute : AnnouncementAttribute;

static class Batches
{
    static readonly Lazy<List<(FlushAttribute Mark, Action Send)>> flushes = new(Announced.Find<FlushAttribute, Action>);
    static readonly Lazy<List<(HoldsBatchAttribute Mark, Func<bool> Test)>> holders = new(Announced.Find<HoldsBatchAttribute, Func<bool>>);

    public static bool IsAnyHeld
    {
        get
        {
            foreach (var (_, test) in holders.Value)
                if (test())
                    return true;
            return false;
        }
    }

    public static void FlushAll()
    {
        foreach (var (_, send) in flushes.Value)
            try
            {
                send();
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, send.Method.DeclaringType);
            }
    }
}
