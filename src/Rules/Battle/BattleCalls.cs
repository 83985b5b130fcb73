using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules;

/// <param name="Index">The battle mode.</param>
/// <param name="TeamsData">All teams, when they have changed since they were saved.</param>
/// <param name="Value">The sewer's faction, 6 for the main sewer; in practice 1 for a single dummy.</param>
/// <param name="Debug">What a developer's test is about; otherwise words for the log.</param>
/// <param name="Name">The player's own name, in the arena and in raids; the kind of a developer's test.</param>
/// <param name="Id">The other player, in a fight against one.</param>
/// <param name="Id2">Which of their <see cref="ProfileTeams"/>.</param>
/// <param name="Msg">In the arena: the log from which a revenge is taken.</param>
/// <param name="TechnoList">In the techno arena: the kind of fighter on each slot.</param>
[Call(PlayFabCalls.BATTLE, AnyAction = true)]
public sealed record BattleCall(
    int Index,
    string? TeamKey = null,
    string? TeamsData = null,
    bool SaveArenaTeam = false,
    int? Value = null,
    JsonNode? Debug = null,
    string? Name = null,
    int? Final = null,
    string? Id = null,
    string? Id2 = null,
    string? Msg = null,
    int? Slot = null,
    int[]? TechnoList = null
) : ICall
{
    /// <summary>In the answer of every call that fights: the packed log.</summary>
    public const string Results = "BattleResults";
}

/// <param name="Id">The replay.</param>
/// <param name="Name">"attack" for a battle that the player began.</param>
[Call(PlayFabCalls.PVP_ARENA_LOAD_REPLAY, Kind = CallKind.ReadOnly, AnyAction = true)]
public sealed record LoadReplayCall(string Id, string? Name = null) : ICall
{
    /// <summary>In the answer: the log, if it still exists.</summary>
    public const string Replay = "ResultsArenaReplay";
}
