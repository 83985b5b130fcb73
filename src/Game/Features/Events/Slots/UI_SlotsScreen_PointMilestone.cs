using Game.LiveEvents;

namespace Game.Slots;

/// <summary>The six faction sets: their stars, the points for each completed one, and the rewards for all.</summary>
public sealed class UI_SlotsScreen_PointMilestone : PopupHelper
{
    UI_SlotsScreen_Widget[] sets = [];
    PrizeTrack track = null!;
    RewardRow allSetItems = null!;
    ButtonHelper claim = null!;

    [Layout("UI/SlotsScreen_PointMilestone")]
    static Node Build(UI_SlotsScreen_PointMilestone s)
    {
        s.sets = [.. Enumerable.Range(0, SlotsRules.Factions).Select(static _ => UI_SlotsScreen_Widget.Build(80))];
        return Kit.Dialog(
            s,
            UI_SlotsScreen.Look,
            "slots_sets_title",
            Kit.Prose("slots_sets_info"),
            Kit.Well(Kit.DialogWidth, 132).Holding([.. s.sets.Select(static (set, i) => set.At((i - 2.5f) * 93, 10).Node)]),
            s.track = Kit.PrizeTrack("crown", Kit.DialogWidth),
            Kit.Across(Token.S24, Kit.Heading("slots_all_sets", width: 260), s.allSetItems = Kit.Rewards())
                .On("well_paper", Kit.DialogWidth),
            UI_Events_TomorrowRewards.Build(Kit.DialogWidth),
            Kit.Footer(s.claim = Kit.Button("kit_claim", s.OnClaimClicked).Named("claim"))
        );
    }

    protected override void Setup()
    {
        track.ClaimsAll = true;
        var slots = UserData.MySlotsData;
        foreach (var (faction, set) in sets.Index())
            set.Show(faction, slots.FactionUpgrades[faction]);
        track.Show(
            slots.FactionSetsCompleted(),
            [
                .. sets.Select(
                    (_, i) =>
                        new Milestone(i + 1, new(LocalPrize.SlotsPoints, SlotsRules.SetPoints(TuningDB.Table, i)), i < slots.StarMilestones)
                ),
            ],
            _ => CollectAllRewards()
        );
        allSetItems.Show(SlotsRules.GetAllSetRewards(TuningDB.Table, UserData.LoginWeek));
        claim.Usable(slots.IsPointMilestoneReady());
    }

    void OnClaimClicked()
    {
        if (!UserData.MySlotsData.IsPointMilestoneReady())
            Core.Refuse(LanguageManager.Get("slots_no_set"));
        else
            track.ClaimReady();
    }

    bool CollectAllRewards()
    {
        if (SlotMachine.ClaimSets() is not { } boardRewards)
            return false;
        QuitPopup();
        if (boardRewards.Length > 0)
            UI_EventsAnnouncement.Show(
                UI_SlotsScreen.Look,
                "slots_allsets_completion_title",
                "slots_allsets_completion_msg",
                boardRewards,
                revealed: boardRewards[^1]
            );
        return true;
    }
}
