/*
 * Tracks which bounty goals and grand prizes are claimed and pays them out. A goal is ready when
 * its count from QuestProgress reaches the number in the tuning table and it is not yet in the
 * record. CollectLocally and ClaimFinalPrize both check readiness, tell the backend, change the
 * record and then give the reward.
 */
using static Rules.BountyRules;

namespace Game;

public static partial class UserData
{
    /// <summary>Three pages of goals for a player's first weeks.</summary>
    public static class Bounties
    {
        /// <summary>
        /// Nodes are grouped so that each page in the batch takes one backend call.
        /// </summary>
        static readonly Batch<(BountyPage Page, int Node)> claimed = new(static nodes =>
        {
            foreach (var page in nodes.GroupBy(static one => one.Page, static one => one.Node))
                PlayFabManager.CollectBounties(page.Key, page);
        });

        public static BountiesRecord Record => Read(BountiesRecord.Key);

        /// <summary>A grand prize is still to be claimed.</summary>
        public static bool IsAvailable => !Pages.All(Record.IsFinalPrizeClaimed);

        public static bool IsReadyToCollect => Pages.Any(static page => CountReady(page) > 0);

        static bool IsReady(BountiesRecord record, BountyPage page, int node) =>
            !record.ClaimsOf(page).Contains(node) && QuestProgress.CountOf(page, node) >= GetGoal(TuningDB.Table, page, node);

        /// <summary>What can be claimed on a page, its grand prize included.</summary>
        public static int CountReady(BountyPage page)
        {
            // Read once and handed to IsReady for each node. A ready grand prize makes the count 1
            // without looking at the nodes.
            var record = Record;
            return record.IsFinalPrizeReady(TuningDB.Table, page)
                ? 1
                : Enumerable.Range(0, GetCount(TuningDB.Table, page)).Count(node => IsReady(record, page, node));
        }

        public static bool CollectLocally(BountyPage page, int node)
        {
            if (!IsReady(Record, page, node))
                return false;
            claimed.Add((page, node));
            // From here on IsReady is false for this node, so a repeated tap pays nothing.
            Change(BountiesRecord.Key, record => record.ClaimsOf(page).Add(node));
            MivvoHelper.ClaimAnyReward(GetPrize(TuningDB.Table, page, node));
            return true;
        }

        public static bool ClaimFinalPrize(BountyPage page)
        {
            if (!Record.IsFinalPrizeReady(TuningDB.Table, page))
                return false;
            // Sent directly, unlike the goals, which wait in the batch.
            PlayFabManager.CollectBountyFinalPrize(page);
            Change(BountiesRecord.Key, record => record.ClaimedFinal.Add((int)page));
            MivvoHelper.ClaimAnyReward(GetFinalPrize(TuningDB.Table, page));
            return true;
        }
    }
}
