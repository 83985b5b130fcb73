/*
 * Lists the steps of the Arena Coins track as tasks to claim. Refresh builds the rows from
 * ArenaMilestones, and a claim goes through CollectWidget, which collects the step and then builds
 * them again. Claiming the last step restarts the track, and a prompt tells the player so.
 */
using Game.LiveEvents;

namespace Game.Arena;

public sealed class UI_ArenaMilestones : PopupHelper
{
    Listing<TaskRow> widgets = null!;

    [Layout("UI/ArenaMilestones")]
    static Node Build(UI_ArenaMilestones s) =>
        Kit.TaskScreen(
            s,
            new Page(ArenaLook.Theme with { Pattern = "coins" }, "milestones_title")
            {
                Says = "arena_milestones_hello",
                Balances = [Kit.Balance(Currency.ArenaCoins)],
            },
            s.widgets = Kit.ListOf(Kit.TaskRow())
        );

    protected override void Setup()
    {
        Refresh();
        UI_HolidayGift.HideIn(this, GiftPlaces.ArenaMilestones);
    }

    /// <summary>
    /// The index is taken before the sorting, so a claim names the step's place in the track and
    /// not its row on the screen.
    /// </summary>
    void Refresh() =>
        widgets.Show([
            .. ArenaMilestones
                .Track.Select(
                    (step, index) =>
                        new TaskInfo(
                            LanguageManager.Get("arena_milestone", Kit.Amount(step.Coins)),
                            Inventory.ArenaCoins,
                            step.Coins,
                            step.Reward
                        )
                        {
                            Claimed = ArenaMilestones.IsClaimed(index),
                            Claim = () => CollectWidget(index),
                        }
                )
                .OrderBy(static task => task.Order),
        ]);

    bool CollectWidget(int index)
    {
        // True means that the track restarted and its last step's coins are already charged. The
        // prompt therefore shows what is left: 530 coins and a last step of 500 give 30.
        if (ArenaMilestones.Collect(index))
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = LanguageManager.Get("prompt_milestones_finished_title"),
                    Message = LanguageManager.Get(
                        "prompt_milestones_finished_msg",
                        Kit.Amount(Inventory.ArenaCoins),
                        MivvoHelper.GetEnumName(Currency.ArenaCoins, isPlural: true)
                    ),
                    VendorName = ArenaLook.Theme.Keeper,
                }
            );
        // Needed after each claim, as the claimed marks, the coins and the order may all have
        // changed.
        Refresh();
        return true;
    }
}
