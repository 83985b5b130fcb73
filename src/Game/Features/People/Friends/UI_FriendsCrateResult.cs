/*
 * Drives the crate dialog from the locked view through the opening to the claim. CollectClicked
 * lets FriendCrate.Open decide and grant the reward, then Roll plays the light towards the slot
 * already won. When it stops, the claim button replaces the open button, and OnClaimClicked sends
 * the picture flying and calls Refresh to return to the first state. isRolling reports the popup
 * as busy meanwhile, and won remembers the slot between the roll and the claim.
 */
namespace Game.Friends;

/// <summary>What the crate can hold at each level, and its opening: a light runs over the unlocked rewards and stops on the one that was won.</summary>
public sealed partial class UI_FriendsCrateResult : PopupHelper
{
    const int RollSteps = 14;

    bool isRolling;
    int? won;

    public override bool IsBusy => isRolling;
    public override bool HoldsPrompts => isRolling;

    protected override void Setup()
    {
        Refresh();
        Motion.Follow([.. items.Select(static item => item.Node)]);
    }

    void Refresh()
    {
        var level = FriendCrate.CrateLevel;
        crate.Show(Kit.Atlas, FriendCrate.Picture, CrateSize);
        foreach (var (slot, item) in items.Index())
        {
            item.UpdateMyVisuals(FriendRules.CrateReward(TuningDB.Table, slot));
            // Undoes the dimming that Roll leaves on the slots that were not won.
            item.Get<Widget>()!.Alpha = 1;
            // Slots up to the current level are open, so at level 2 slots 0 to 2 have no lock text
            // and slot 3 shows level 4.
            locks[slot].Show(slot > level ? MivvoHelper.FormatLevel(slot + 1) : "");
        }
        light.Node.Active = rays.Node.Active = false;
        ShowUpgrade();
        openButton.Cost(
            Kit.Atlas,
            "crate_key_small",
            $"{Kit.Amount(FriendCrate.FriendBucks)}/{FriendCrate.FriendBucksReq}",
            FriendCrate.IsCrateReady
        );
        openButton.Usable(FriendCrate.IsCrateReady);
        (openButton.Node.Active, claimButton.Node.Active) = (true, false);
    }

    void ShowUpgrade()
    {
        var level = FriendCrate.CrateLevel;
        // Assigns and tests in one step: at the top level the upgrade panel is hidden and no
        // further requirement is read.
        if (!(upgradeNode.Node.Active = level < FriendRules.TopCrateLevel))
            return;
        var (opened, needed) = (FriendCrate.CrateProgress, FriendCrate.CrateUpgradeRequirement);
        // The next level is level + 1 counted from zero, and the player sees levels counted from
        // one, hence + 2.
        upgradeLabel.Text = LanguageManager.Get("friends_crate_upgrade", needed, level + 2);
        upgradeBar.Run(opened / (float)needed);
        upgradeBar.Text!.Text = $"{opened}/{needed}";
    }

    void CollectClicked()
    {
        // Read before Open, which counts the crate and may thereby raise the level; the roll must
        // run over the slots that were unlocked when it was opened.
        var level = FriendCrate.CrateLevel;
        if (FriendCrate.Open() is { } slot)
            StartRoutine(Roll(level + 1, slot));
        else
            Core.Refuse(LanguageManager.Get(FriendCrate.IsCrateReady ? "loading" : "friends_need_donuts"));
    }

    IEnumerator Roll(int slots, int slot)
    {
        isRolling = true;
        openButton.Usable(false);
        SoundManager.PlaySFX(SFX.SlotsDings);
        // Counts down to zero, so there are 15 steps, or 4 when a single slot is unlocked.
        for (var left = slots > 1 ? RollSteps : 3; left >= 0; left--)
        {
            // Adding slots - 1 per remaining step is the same as going back one slot, so the light
            // moves forward by one and ends on the prize. With 4 slots and slot 2, left = 14 gives
            // 44 % 4 = 0, then come 1, 2, 3, 0 and so on, until left = 0 gives 2.
            light.At(items[(slot + left * (slots - 1)) % slots].Node.X, 0).Node.Active = true;
            // Finishes the last swing before the next begins, so the rotations do not add up.
            Tweens.Complete(crate.Node);
            crate.Node.PunchRotate(left % 2 == 0 ? 8 : -8, 0.15f);
            SoundManager.TickTiny();
            // The pause grows as left shrinks, from about 0.07 at 14 to 0.26 at 0, which slows the
            // light down.
            yield return MivvoHelper.MivvoWait(0.06f + 0.2f / (left + 1));
        }
        SoundManager.PlaySFX(SFX.MagicChest);
        // Uses the level at opening, slots - 1, even if this crate has just raised it.
        crate.Show(Kit.Atlas, $"friend_crate_open_{slots - 1}", CrateSize);
        rays.Node.Active = true;
        Core.PunchMe(crate, 0.5f, 0.2f);
        Core.PunchMe(items[slot], 0.5f, 0.25f);
        FXManager.Instance?.ShowTaken(items[slot].Node.WorldPosition);
        foreach (var other in items.Where(item => item != items[slot]))
            other.Get<Widget>()!.AlphaTo(0.35f, 0.2f);
        ShowUpgrade();
        (won, isRolling, openButton.Node.Active, claimButton.Node.Active) = (slot, false, false, true);
    }

    /// <summary>The reward was granted when the crate opened; this only lets it fly.</summary>
    void OnClaimClicked()
    {
        // The item flies before Refresh resets the slots; without a won slot only the reset
        // happens.
        if (won is { } slot)
            Kit.Fly(items[slot]);
        won = null;
        Refresh();
    }
}
