/*
 * Shows the medal track of the recruit missions as a list with one row for each milestone. Build
 * creates the list and keeps it in a field; Setup and OnReturn fill it through RefreshWidgets. A
 * locked row opens the purchase screen for its tier, so OnReturn has to read the purchases again.
 * Claims go to UserData.RecruitMissions, and the rows are then rebuilt from the stored record.
 */
using Game.LiveEvents;
using static Rules.RecruitMissionRules;

namespace Game.Quests;

/// <summary>The track that mission medals fill. From its fifth reward on it is opened by premium tiers.</summary>
public sealed class UI_MissionsPopup_Milestones : PopupHelper
{
    Listing<TaskRow> list = null!;

    [Layout("UI/MissionMilestones")]
    static Node Build(UI_MissionsPopup_Milestones s) =>
        Kit.TaskScreen(
            s,
            new Page(UI_MissionsPopup.Look with { Rgb = 0x9446DA, Ribbon = Style.Purple, Air = Air.Confetti }, "missions_track")
            {
                Says = "mission_point_info",
                Timer = UI_MissionsPopup.Clock(),
            },
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.MissionsMilestonesOrBounties);
        RefreshWidgets();
    }

    protected override void OnReturn() => RefreshWidgets();

    void RefreshWidgets()
    {
        var (record, bought) = (UserData.RecruitMissions.Record, UserData.RecruitMissions.PurchaseIndex);
        // False sorts before true, so claimed rows sink to the end, and each group keeps its
        // milestone order.
        list.Show([
            .. from milestone in Enumerable.Range(0, Milestones)
            let tier = GetTier(milestone)
            let need = GetMilestoneReq(milestone)
            orderby record.Milestones.Contains(milestone)
            select new TaskInfo(
                LanguageManager.Get("missions_earn_medals", need),
                record.GetTotalMissionsCurrent(),
                need,
                GetMilestoneRewards(TuningDB.Table, milestone)
            )
            {
                // Locked compares a tier counted from 0 with the number bought: with 1 bought,
                // tier 0 is open and tier 1 shows its name as the lock.
                Icon = "missions_icon",
                Claimed = record.Milestones.Contains(milestone),
                Locked = tier < bought ? "" : UI_MissionsPopup_PurchaseScreen.NameOf(tier),
                Unlock = () => Screens.Open<UI_MissionsPopup_PurchaseScreen>(s => s.Tier = tier),
                Claim = () =>
                {
                    // ClaimMilestone checks readiness again against the current record and
                    // purchases, so a row drawn earlier cannot pay twice.
                    var isClaimed = UserData.RecruitMissions.ClaimMilestone(milestone);
                    RefreshWidgets();
                    return isClaimed;
                },
            },
        ]);
    }
}
