namespace Game;

/// <summary>The event bus.</summary>
[StandIn("Event bus")]
public sealed class Events : Component
{
    public static Events? Instance => null;

    public void DAILY_TIME_ENDED() { }
}
