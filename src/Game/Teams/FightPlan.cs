namespace Game.Teams;

/// <summary>
/// The fight that is being prepared. The screen of a mode says it here before it goes to <see cref="ScreenState.Team"/>; the team's
/// screen, its keys and the request for the battle ask nobody else.
/// </summary>
public sealed class FightPlan(BattleMode mode)
{
    public BattleMode Mode { get; } = mode;

    /// <summary>Only fighters of this faction may come, and they have teams of their own.</summary>
    public ColorType Faction { get; set; } = ColorType.None;

    /// <summary>The player chooses which of these factions fights; <see cref="Faction"/> is his choice.</summary>
    public IReadOnlyList<ColorType>? Factions { get; init; }

    /// <summary>Who may come; all owned fighters when it is missing.</summary>
    public Func<IReadOnlyList<HeroData>>? Pool { get; init; }

    /// <summary>What the team's screen tells about the fight.</summary>
    public string Title { get; init; } = "";
    public BattleTeam? Enemies { get; init; }
    public int EnemyLevel { get; init; }
    public int EnemyPower { get; init; }

    /// <summary>The player may have an incomplete team filled up.</summary>
    public bool IsFillable { get; init; } = true;

    /// <summary>Takes the confirmed team itself, instead of the usual request for a battle.</summary>
    public Action? Confirmed { get; init; }

    /// <summary>The way back from the team's screen.</summary>
    public Action? Back { get; init; }

    /// <summary>What the request for the battle carries for this mode.</summary>
    public Dictionary<string, object?> Request { get; } = [];

    public static FightPlan? Current { get; set; }

    [Reset]
    static void Clear() => Current = null;
}
