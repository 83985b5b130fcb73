namespace Game;

/// <summary>Up to six heroes by slot, and the key under which the team is stored.</summary>
[StandIn("Battle team")]
public sealed class BattleTeam
{
    public Dictionary<int, HeroData> Team { get; } = [];
    public string? TeamKey;
}
