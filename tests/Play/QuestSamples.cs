/*
 * Supplies the starting state and the step scripts for the quest, bounty, mission and level
 * screens. The base class plays Given when a game begins, then splits a script at its semicolons
 * and plays the steps in order.
 */
using Game.Calendar;
using Game.Quests;

namespace PlayTests;

public sealed class QuestSamples : Samples
{
    /// <summary>
    /// Only semicolons separate steps: one give with all its amounts, then logins 10, then recruits
    /// 9.
    /// </summary>
    public override string Given =>
        "give Joe 30, XpLevel 11, Progress_Campaign 32, Count_Summon 31, Count_ShopOpenings 2, Count_Orbs 2, DailyPoints 500, AchievementMilestonePoints 7; logins 10; recruits 9";

    [Sample<UI_QuestsPopup>]
    const string Daily = "open Quests";

    [Sample]
    const string Weekly = "open Quests; tap tab#2";

    [Sample]
    const string Achievements = "open Quests; tap tab#3";

    [Sample<UI_BountiesPopup>]
    const string Bounties = "open Bounties";

    [Sample<UI_MissionsPopup>]
    const string Missions = "open Missions; tap tab#5";

    [Sample<UI_MissionsPopup_Milestones>]
    const string Medals = "open Missions; tap milestones";

    [Sample<UI_MissionsPopup_PurchaseScreen>]
    const string Tier = "open Missions; tap milestones; wait 1; tap unlock";

    [Sample]
    const string LevelReward = "open Settings";

    [Sample<UI_XpMilestone_Rewards>]
    const string LevelRewards = "open XpMilestones";

    /// <summary>
    /// Joined to Daily this makes three steps: open Quests, tap claim, wait 1. Changing a base
    /// script changes the scripts built on it.
    /// </summary>
    [Change]
    const string ClaimedDaily = Daily + "; tap claim; wait 1";

    [Change]
    const string ClaimedPrize = Daily + "; tap track/prize; wait 1";

    [Change]
    const string ClaimedAchievement = Achievements + "; tap claim; wait 1";

    [Change]
    const string ClaimedBounty = Bounties + "; tap claim; wait 1";

    [Change]
    const string ClaimedMission = Missions + "; tap claim; wait 1";

    [Change]
    const string ClaimedMedals = Missions + "; tap claim; tap claim; tap milestones; tap claim; wait 1";
}
