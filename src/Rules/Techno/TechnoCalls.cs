using static Rules.Enums;

namespace Rules;

/// <summary>Asks for the record and the next opponent.</summary>
[Call(PlayFabCalls.TECHNO_ARENA_ACTION, Needs = Unlock.TechnoArena)]
public sealed record TechnoFetchCall : ICall
{
    /// <summary>The record and the offered opponents, both as JSON texts.</summary>
    public const string State = "TECHNO_SHEBANG",
        Matches = "TECHNO_MATCHES";

    /// <summary>After a fight: the health of the squad, in its order.</summary>
    public const string Hps = "TECHNO_HPS",
        HpMaxs = "TECHNO_HPS_MAX";
}

/// <summary>Starts a run for a ticket, or for its price in gems.</summary>
/// <param name="Index">The run.</param>
/// <param name="Team">The ids of the squad.</param>
[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "SaveTeam", Needs = Unlock.TechnoArena)]
public sealed record TechnoRegisterCall(int Index, string[] Team) : ICall;

/// <summary>Fights what is left of the run, without ending it.</summary>
[Call(PlayFabCalls.BATTLE_TECHNO_AUTO, Needs = Unlock.TechnoArena)]
public sealed record TechnoAutoCall : ICall
{
    public const string CoinsAdded = "TECHNO_COINS_ADDED";
}

[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "FinalizeRun", Needs = Unlock.TechnoArena)]
public sealed record TechnoFinalizeCall : ICall;

[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "CollectFinale", Needs = Unlock.TechnoArena)]
public sealed record TechnoFinaleCall : ICall;

[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "CollectDailyGift", Needs = Unlock.TechnoArena)]
public sealed record TechnoGiftCall : ICall;

[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "CollectTopBar", Needs = Unlock.TechnoArena, TellsGuild = true)]
public sealed record TechnoTopBarCall(int Attempts) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "technoMilestones", Needs = Unlock.TechnoArena)]
public sealed record TechnoMilestonesCall(int[] AttemptList) : ICall;

/// <param name="Id">The fighter who is given up.</param>
[Call(PlayFabCalls.TECHNO_ARENA_ACTION, "SummonHero", Needs = Unlock.TechnoArena)]
public sealed record HerodomeCall(string Id) : ICall
{
    public const string Hero = "TECHNO_HERO";
}
