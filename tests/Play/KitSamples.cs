/*
 * Holds play scripts for a gallery of the shared patterns, on top of the gems that Given hands
 * out. In names with a theme, the closing number goes with it: 0 Casino, 1 Arena, 2 Harbour, 3
 * Fair.
 */
using Game;

namespace PlayTests;

/// <summary>The gallery: each pattern in three themes, and every shared part once.</summary>
public sealed class KitSamples : Samples
{
    public override string Given => "give Gems 5000";

    /// <summary>
    /// An attribute on a joint declaration applies to each constant in it.
    /// </summary>
    [Sample]
    const string ShopCasino = "pattern shop 0",
        ShopHarbour = "pattern shop 2",
        Event = "pattern event 3",
        TasksCasino = "pattern tasks 0",
        TasksArena = "pattern tasks 1",
        TasksFair = "pattern tasks 3",
        CollectionArena = "pattern collection 1",
        CollectionHarbour = "pattern collection 2",
        CollectionFair = "pattern collection 3",
        Ranking = "pattern ranking 1",
        RankRewards = "pattern prizes 2",
        Empty = "pattern empty 3",
        Dialog = "pattern dialog 0";

    [Sample<PurchaseDialog>]
    const string Purchase = "pattern purchase 2";
}
