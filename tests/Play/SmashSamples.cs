using Game.ClubSmash;

namespace PlayTests;

public sealed class SmashSamples : Samples
{
    const string Open = "open Guild; tap tab#3; tap ClubSmashEvent; wait 0.5";
    const string OpenBoss = Open + "; tap pages/tab#2; wait 0.3";

    public override string Given => "smash; day +2; give SmashTickets 12, SmashBossTickets 3";

    [Sample<UI_ClubSmashPopup>]
    const string City = Open;

    [Sample]
    const string Banner = "open Guild; tap tab#3";

    [Sample]
    const string Boss = OpenBoss;

    [Sample]
    const string BossAttacks = OpenBoss + "; tap boss tabs/tab#2";

    [Sample<UI_ClubSmashPopup_BattleInfo>]
    const string Spinner = Open + "; tap raid";

    [Sample]
    const string RaidTeam = Open + "; tap raid; tap go; wait 0.5";

    [Sample<UI_ClubSmashPopup_BattleInfo_Boss>]
    const string BossInfo = OpenBoss + "; tap raid";

    [Sample]
    const string BossTeam = OpenBoss + "; tap raid; tap go; wait 0.5";

    [Sample<UI_ClubSmashPopup_QuestSnap>]
    const string Quests = Open + "; tap smash_quests";

    [Sample<UI_ClubSmashPerkScreen>]
    const string Perks = Open + "; tap smash_perks";

    [Sample<UI_ClubSmashLogsScreen>]
    const string Log = Open + "; tap smash_log";

    [Sample]
    const string LogTooltip = Log + "; wait 0.5; tap entry/points";

    [Sample]
    const string BonusTooltip = BossInfo + "; wait 0.5; tap bonus";

    [Sample]
    const string GiftsTooltip = Bundle + "; wait 0.5; tap senders";

    [Sample]
    const string Location = Open + "; tap location#2";

    [Sample<UI_ClubSmashShop>]
    const string Shop = Open + "; tap smash_shop; tap ClubSmashShop/tab#1";

    [Sample]
    const string Bundle = Open + "; tap smash_shop; tap ClubSmashShop/tab#2";

    [Sample<UI_ClubSmashClubRankings>]
    const string Members = OpenBoss + "; tap smash_members";

    [Sample<UI_ClubSmashLeaderboad>]
    const string Guilds = Open + "; tap smash_guilds; until ClubSmashLeaderboad/own";

    [Sample]
    const string GuildDamage = OpenBoss + "; tap smash_guilds; until ClubSmashLeaderboad/own; tap ranges/tab#2";

    [Sample<UI_ClubSmashDailyRewards>]
    const string DailyRewards = OpenBoss + "; tap kit_rewards";

    [Sample<UI_ClubSmashSeasonRewards>]
    const string SeasonRewards = Open + "; tap kit_rewards";

    [Change]
    const string ClaimedQuest = Quests + "; tap claim; wait 1";

    [Change]
    const string Bought = Shop + "; tap buy; tap pay; wait 1; vip";
}

public sealed class SmashWelcomeSamples : Samples
{
    public override string Given => "smash";

    [Sample<UI_ClubSmashWelcomeScreen>(NewGame = true)]
    const string Welcome = "open Guild; tap tab#3; tap ClubSmashEvent; until claim";

    [Sample<UI_ClubSmashBattleTransition>(NewGame = true, NoWayBack = true)]
    const string Versus =
        Welcome + "; wait 0.4; tap claim; wait 0.5; tap raid; tap go; wait 0.5; tap fight; until ClubSmashBattleTransition";
}
