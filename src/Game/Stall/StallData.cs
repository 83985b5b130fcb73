namespace Game;

/// <summary>One stall of the player's street.</summary>
[StandIn("Stall record")]
public sealed class StallData;
