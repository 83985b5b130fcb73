/*
 * Lists the coin milestones and lets the player claim them. Refresh rebuilds every row from the
 * coins held and the claims recorded, and a row's Claim leads to CollectWidget, which refreshes
 * the list again.
 */
namespace Game.Techno;

/// <summary>Rewards for the techno coins that the player holds.</summary>
public sealed class UI_TechnoArena_Milestones : TechnoScreen
{
    Listing<TaskRow> list = null!;

    /// <summary>
    /// The greeting names the last milestone's threshold, so the rules must hold at least one.
    /// </summary>
    [Layout("UI/TechnoArenaMilestones")]
    static Node Build(UI_TechnoArena_Milestones s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "techno_milestones")
            {
                Says = LanguageManager.Get("techno_says_milestones", Kit.Amount(Rules.Milestones[^1].Needs)),
                Balances = [Kit.Balance(Currency.TechnoCoins)],
            },
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    /// <summary>
    /// The index i is taken before the rows are sorted. It stays the milestone's place in the
    /// rules, whatever row it lands on, and both the claim and its check depend on that.
    /// </summary>
    protected override void Refresh() =>
        list.Show([
            .. Rules
                .Milestones.Select(
                    (step, i) =>
                        new TaskInfo(
                            LanguageManager.Get("techno_hold_coins", Kit.Amount(step.Needs)),
                            Inventory.TechnoCoins,
                            step.Needs,
                            step.Reward
                        )
                        {
                            Claimed = UserData.TechnoArena.IsMilestoneClaimed(i),
                            Icon = "techno_disc_icon",
                            Claim = () => CollectWidget(i),
                        }
                )
                .OrderBy(static task => task.Order),
        ]);

    /// <summary>
    /// Returns true even if nothing was collected, and refreshes in both cases, so the rows match
    /// the record again. Only a successful claim rewinds the list and shows the message.
    /// </summary>
    bool CollectWidget(int index)
    {
        if (Arena.CollectMilestone(index))
        {
            list.Rewind();
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = LanguageManager.Get("prompt_milestones_finished_title"),
                    Message = LanguageManager.Get(
                        "prompt_milestones_finished_msg",
                        Kit.Amount(Inventory.TechnoCoins),
                        MivvoHelper.GetEnumName(Currency.TechnoCoins, isPlural: true)
                    ),
                    VendorName = Look.Keeper,
                }
            );
        }
        Refresh();
        return true;
    }
}
