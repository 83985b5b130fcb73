using static Rules.Enums;

namespace Rules;

/// <param name="AttemptDict">By the achievement's number: the tiers collected in total.</param>
/// <param name="Attempts">Milestones since the last call.</param>
[Call(PlayFabCalls.ACHIEVEMENTS_ACTION)]
public sealed record AchievementsCall(Dictionary<int, int>? AttemptDict = null, [property: AlwaysSent] int Attempts = 0) : ICall;

[Call(PlayFabCalls.QUESTS_ACTION, "levelQuestCampaign")]
public sealed record FoughtCampaignCall : ICall;

[Call(PlayFabCalls.QUESTS_ACTION, "levelQuestSewer", Needs = Unlock.Sewer)]
public sealed record FoughtSewerCall : ICall;

/// <param name="NameList">Quests collected since the last call.</param>
/// <param name="Index">Milestones reached in total, 0 when none was collected.</param>
[Call(PlayFabCalls.QUESTS_ACTION, "daily")]
public sealed record DailyQuestsCall(string[]? NameList = null, [property: AlwaysSent] int Index = 0) : ICall;

/// <param name="NameList">Quests collected since the last call.</param>
/// <param name="Index">Milestones reached in total, 0 when none was collected.</param>
[Call(PlayFabCalls.QUESTS_ACTION, "weekly")]
public sealed record WeeklyQuestsCall(string[]? NameList = null, [property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Index">The line.</param>
[Call(PlayFabCalls.QUESTS_ACTION, "beginners")]
public sealed record BeginnersQuestsCall(int Index) : ICall;

[Call(PlayFabCalls.QUESTS_ACTION, "beginnersFinal")]
public sealed record BeginnersFinalCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CreateMissions")]
public sealed record CreateMissionsCall : ICall;

/// <param name="AttemptDictRaw">The collected steps by page; step 9 is the page's top reward.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "RecruitMissions")]
public sealed record CollectMissionsCall(Dictionary<ColorType, int[]> AttemptDictRaw) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CollectMissionsMilestones")]
public sealed record MissionMilestonesCall(int[] AttemptList) : ICall;
