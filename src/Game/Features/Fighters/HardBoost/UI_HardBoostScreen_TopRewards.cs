/*
 * Lists the milestone rewards of the current roll cycle with progress bars and one button to
 * claim. Build makes the cards once; RefreshWidgets fills them from MutagenLab's counts and the
 * tuning table, at Setup and again after a claim. Items and bars are parallel arrays with the
 * milestone as index.
 */
namespace Game.HardBoost;

/// <summary>Nine rewards for the rolls of one cycle. Claiming one claims all that are reached.</summary>
public sealed class UI_HardBoostScreen_TopRewards : PopupHelper
{
    readonly Label count = Kit.Heading("", Token.Heading, Kit.DialogWidth);
    ItemDrop[] items = [];
    Bar[] bars = [];
    Countdown clock = null!;
    ButtonHelper claim = null!;

    [Layout("UI/HardBoostMilestones")]
    static Node Build(UI_HardBoostScreen_TopRewards s)
    {
        var all = Enumerable.Range(0, HardBoostRules.Milestones).ToList();
        s.items = [.. all.Select(static _ => Kit.Item(100).Explained())];
        s.bars = [.. all.Select(static _ => Kit.Bar(156, Style.Teal, height: 30))];
        // Evaluated lazily, so items and bars must be filled first, and it should be walked only
        // once: a second pass would build new cards around the same items.
        var cards = all.Select(i => Kit.Card(184, 172).Named("milestone").Holding(s.items[i].At(0, 24), s.bars[i].At(0, -52)).Node);
        // The clock runs to the midnight that ends the last day: if that is today, the difference
        // is 0 and the added 1 gives the coming midnight.
        return Kit.Dialog(
            s,
            UI_HardBoostScreen.Look,
            "hard_boost_milestones",
            s.count,
            s.clock = Kit.Countdown(
                static () => CloudStats.MivvoNow.Date.AddDays(MutagenLab.CycleLastDay - MivvoHelper.CurrentDayIndex + 1),
                "kit_resets_in"
            ),
            Kit.Down(Token.S12, [.. cards.Chunk(3).Select(static row => Kit.Across(Token.S12, row).Node)]),
            Kit.Footer(s.claim = Kit.Button("kit_claim", s.CollectAllRewards).Named("claim"))
        );
    }

    protected override void Setup() => RefreshWidgets();

    static int Requirement(int milestone) => HardBoostRules.GetMilestoneRequirement(TuningDB.Table, milestone);

    /// <summary>
    /// Collections counts the milestones already claimed, in order, so lower indices are done.
    /// </summary>
    static bool IsReady(int milestone) => milestone >= MutagenLab.Collections && MutagenLab.CycleRolls >= Requirement(milestone);

    void RefreshWidgets()
    {
        count.Text = LanguageManager.Get("hard_boost_cycle_spins", Kit.Amount(MutagenLab.CycleRolls));
        clock.Node.Active = MutagenLab.CycleLastDay > 0;
        claim.Usable(MutagenLab.IsMilestoneReady);
        foreach (var (i, item) in items.Index())
        {
            // Capped at the requirement, so 45 rolls against 30 read "30/30", the bar stops at
            // full, and equality below means reached.
            var (have, isClaimed) = (Math.Min(MutagenLab.CycleRolls, Requirement(i)), i < MutagenLab.Collections);
            item.UpdateMyVisuals(HardBoostRules.GetMilestoneReward(TuningDB.Table, i));
            item.ShowAsCollectedToggle(isClaimed);
            item.Node.Parent!.Get<Sprite>()!.Name = IsReady(i) ? "card_gold" : "card";
            bars[i].Set(have / (float)Requirement(i));
            bars[i].Paint(have == Requirement(i) ? Style.Leaf : Style.Teal);
            bars[i].Text!.Text = isClaimed ? LanguageManager.Get("collected") : $"{have}/{Requirement(i)}";
        }
    }

    void CollectAllRewards()
    {
        if (!MutagenLab.IsMilestoneReady)
            Core.Refuse(LanguageManager.Get("not_ready"));
        Kit.Claim(MutagenLab.ClaimMilestones, items.Where(static (_, i) => IsReady(i)));
        RefreshWidgets();
    }
}
