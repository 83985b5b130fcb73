using static Rules.Enums;

namespace Rules;

/// <param name="ArtifactOwners">{team: {dragon: hero}}: who wears what, of every team.</param>
[Call(PlayFabCalls.ARTIFACT_SAVE_CHANGES)]
public sealed record SaveArtifactsCall(
    Dictionary<string, Dictionary<string, string>> ArtifactOwners,
    string? TeamKey = null,
    bool SaveArenaTeam = false
) : ICall;

/// <param name="Attempts">Stars to add.</param>
/// <param name="DustingArtisIds">Everything that is fed for them.</param>
/// <param name="Final">The stars that the client shows afterwards. The backend counts them itself.</param>
[Call(PlayFabCalls.ARTIFACT_LEVELUP)]
public sealed record LevelUpArtifactCall(string Id, int Attempts, string[] DustingArtisIds, [property: AlwaysSent] int Final = 0) : ICall;

[Call(PlayFabCalls.ARTIFACT_LEVELUP, "MergeArtifacts")]
public sealed record MergeArtifactsCall(string Id, string Id2) : ICall;

[Call(PlayFabCalls.ARTIFACT_LEVELUP, "UnmergeArtifact")]
public sealed record UnmergeArtifactCall(string Id) : ICall;

/// <param name="Amount">Bundles of blue dragon shards.</param>
[Call(PlayFabCalls.ARTIFACT_LEVELUP, "ConvertDragonDust")]
public sealed record ConvertDragonDustCall(int Amount) : ICall;

/// <param name="Id">The hero whose charm grows.</param>
[Call(PlayFabCalls.HERO_LEVELUP, "LevelUpHeroCharm", Needs = Unlock.Charms)]
public sealed record LevelUpCharmCall(string Id, int Attempts) : ICall;

/// <param name="Index">Class and tier of the perk.</param>
[Call(PlayFabCalls.HERO_LEVELUP, "LevelUpClassCharmPerk", Needs = Unlock.Charms)]
public sealed record LevelUpCharmPerkCall(int Index) : ICall;

/// <param name="AttemptList">Two heroes whose pendants can be won, then the prizes of the six slots.</param>
/// <param name="Attempts">Spins; none when only the choice has changed.</param>
[Call(PlayFabCalls.CASINO_LOOT, "CharmsSpin", Kind = CallKind.Saved, Needs = Unlock.Charms)]
public sealed record CharmsSpinCall(int[] AttemptList, [property: AlwaysSent] int Attempts = 0) : ICall;

/// <param name="AttemptList">Achievements, once for each claim.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "CollectCharmAchievements", Needs = Unlock.Charms)]
public sealed record CharmAchievementsCall(int[] AttemptList) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "charmsTopMilestone", Needs = Unlock.Charms)]
public sealed record CharmMilestonesCall(int Attempts) : ICall;

/// <param name="Index">The calendar's day streak. The backend knows it itself.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "collectWelcomeCharms", Needs = Unlock.Charms)]
public sealed record WelcomeCharmsCall([property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Id">The hero.</param>
[Call(PlayFabCalls.TECHTREE_ACTION, "RollHardBoosts", Kind = CallKind.Saved, Needs = Unlock.HardMode)]
public sealed record RollHardBoostsCall(string Id, int Attempts) : ICall;

/// <param name="Id">The hero.</param>
[Call(PlayFabCalls.TECHTREE_ACTION, "RollHardBoostsSuper", Kind = CallKind.Saved, Needs = Unlock.HardMode)]
public sealed record RollSuperHardBoostsCall(string Id, int Attempts) : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "CollectHardBoostIntro", Kind = CallKind.Saved, Needs = Unlock.HardMode)]
public sealed record HardBoostIntroCall : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "CollectHardBoostMilestone", Kind = CallKind.Saved, Needs = Unlock.HardMode)]
public sealed record HardBoostMilestonesCall : ICall;

/// <param name="AttemptList">Two different prizes.</param>
[Call(PlayFabCalls.SUMMON_SHARDS, "ConsumeCurrencyBox", Kind = CallKind.Saved)]
public sealed record OpenCurrencyBoxCall(int[] AttemptList) : ICall;
