namespace Game.LiveEvents;

/// <summary>What the title data says of the running events.</summary>
[StandIn("Event tables")]
public static class TitleEventsData
{
    /// <summary>The kinds of fighters that this club smash asks for.</summary>
    public static IReadOnlyList<int> ClubSmashHeroes => [];
}
