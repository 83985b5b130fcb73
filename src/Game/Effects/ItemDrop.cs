namespace Game;

/// <summary>The icon of a reward.</summary>
[StandIn("Reward icon")]
public sealed class ItemDrop : Component
{
    /// <summary>A member of the enumeration that says what the reward is.</summary>
    public object? DType { get; init; }
    public int Amount { get; init; }
}
