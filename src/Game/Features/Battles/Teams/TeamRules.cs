namespace Game.Teams;

/// <summary>What the team of a mode may be. Every mode has to decide the required ones.</summary>
public sealed record TeamRules
{
    /// <summary>Any six of the player's fighters, at their own levels, from one of the loadouts.</summary>
    public static TeamRules Usual { get; } =
        new()
        {
            HasLoadouts = true,
            IsAutoCompletable = true,
            LiftsHeroes = false,
        };

    /// <summary>The player chooses among their loadouts. A faction's fight has that faction's teams instead.</summary>
    public required bool HasLoadouts { get; init; }

    /// <summary>A faulty team brings the offer to have it filled up.</summary>
    public required bool IsAutoCompletable { get; init; }

    /// <summary>The list stays even when there are no more fighters than places: the mode's header filters it.</summary>
    public bool KeepsList { get; init; }

    /// <summary>Every fighter is shown at the player's common level. The backend's side of the mode has to say the same.</summary>
    public required bool LiftsHeroes { get; init; }

    /// <summary>The key of the mode's own team, which takes the place of the loadouts.</summary>
    public string? TeamKey { get; init; }

    /// <summary>Off: the team is never stored with the player's teams. <see cref="FightPlan.StartingTeam"/> gives it.</summary>
    public bool IsSaved { get; init; } = true;

    /// <summary>Off: the team can only be looked at, and fights with as many as it has.</summary>
    public bool IsEditable { get; init; } = true;

    /// <summary>Off: holding a card does not open the fighter's page, since the cards show copies.</summary>
    public bool OpensDetails { get; init; } = true;

    /// <summary>With six fighters or fewer to choose from, all of them are put into the team.</summary>
    public bool TakesSmallCompany { get; init; } = true;

    /// <summary>The player chooses which of these factions fights; <see cref="FightPlan.Faction"/> is the choice.</summary>
    public IReadOnlyList<ColorType>? Factions { get; init; }

    /// <summary>The factions by which the list can be filtered; all when it is missing.</summary>
    public IReadOnlyList<ColorType>? Filters { get; init; }

    /// <summary>The purple filter shows white fighters too.</summary>
    public bool PurpleTakesWhite { get; init; }
}
