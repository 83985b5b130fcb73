using static Rules.BountyRules;
using static Rules.Enums;

namespace Rules;

/// <param name="Index">The milestone, from 0.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "campaignAchievement")]
public sealed record CampaignMilestoneCall(int Index) : ICall;

/// <param name="Index">The milestone, from 0.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "hardmodeAchievement")]
public sealed record HardModeMilestoneCall(int Index) : ICall;

/// <param name="Index">The milestone, from 0.</param>
/// <param name="Value">The sewer's faction, None for the main one.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "sewerAchievement", Needs = Unlock.Sewer)]
public sealed record SewerMilestoneCall(int Index, ColorType? Value = null) : ICall;

/// <param name="Bounties">The prizes' places on the page, as a JSON text.</param>
[Call(PlayFabCalls.BOUNTY_COLLECT)]
public sealed record CollectBountiesCall([property: ByName] BountyPage BountyType, string Bounties) : ICall;

/// <param name="BountyIndex">The page again, by its number. This backend does not read it.</param>
[Call(PlayFabCalls.BOUNTY_HERO_COLLECT)]
public sealed record BountyFinalCall([property: ByName] BountyPage BountyType, [property: AlwaysSent] int BountyIndex = 0) : ICall;

/// <param name="Index">The days of login. This backend counts them itself.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "daily")]
public sealed record DailyGiftCall([property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Index">The days on which the player has logged in. The backend counts them itself.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "collectEventDailyGift", Needs = Unlock.Events)]
public sealed record EventDailyGiftCall([property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Index">As in <see cref="EventDailyGiftCall"/>.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "collectWeeklyEventWelcome", Needs = Unlock.Events)]
public sealed record EventWelcomeCall([property: AlwaysSent] int Index = 0) : ICall;

[Call(PlayFabCalls.HOURLY_COLLECT)]
public sealed record HourlyGiftCall(int? ClientStreak = null, DateTime? ClientNow = null) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "welcomeBack")]
public sealed record WelcomeBackCall : ICall;

/// <param name="Amount">As many as the client has added. By the time the call arrives, another may be due.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "collectTickets")]
public sealed record CollectTicketsCall(int? Amount = null) : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "CollectHardBoostGifts", Kind = CallKind.Saved)]
public sealed record HardModeGiftsCall : ICall;

[Call(PlayFabCalls.XP_LEVEL_UP)]
public sealed record XpLevelUpCall : ICall;

[Call(PlayFabCalls.VIP_ACTION, "upgrade")]
public sealed record VipUpgradeCall : ICall;

[Call(PlayFabCalls.VIP_ACTION, "daily")]
public sealed record VipDailyCall : ICall;

/// <param name="Index">As in <see cref="DailyGiftCall"/>.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "dailyMilestone")]
public sealed record DailyMilestonesCall(int Attempts, [property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Index">As in <see cref="DailyGiftCall"/>.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "xpMilestone")]
public sealed record XpMilestonesCall(int Attempts, [property: AlwaysSent] int Index = 0) : ICall;

/// <param name="Id">The track.</param>
/// <param name="Attempts">Levels since the last call.</param>
[Call(PlayFabCalls.TECHTREE_ACTION, Kind = CallKind.Saved, Needs = Unlock.TechTree)]
public sealed record LevelUpTechTreeCall(string Id, int Attempts) : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "TechTreeReset", Kind = CallKind.Saved, Needs = Unlock.TechTree)]
public sealed record ResetTechTreeCall(string Id) : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "BoostTechTreeMaxLevel", Kind = CallKind.Saved, Needs = Unlock.TechTree)]
public sealed record RaiseTechTreeCapCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "levelBeatCampaign")]
public sealed record BeatCampaignCall : ICall;

/// <param name="Value">The faction by its number; missing or 6 for the main sewer.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "levelBeatSewer")]
public sealed record BeatSewerCall(ColorType Value = ColorType.None) : ICall;

/// <param name="Slot">0 to 7 the mini bosses, 8 the big one.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "levelBeatHardMode")]
public sealed record BeatHardModeCall(int Slot) : ICall;
