/*
 * Raises the mastery tracks once a day. It first asks for a higher cap, then buys one level at a
 * time, choosing anew after each purchase because levels and wallet have changed.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>The lowest track first, as far as the scrolls go and with at most a quarter of its gold for a level.</summary>
    void StudyMasteries()
    {
        if (!IsOpen(Unlock.TechTree) || !IsFirstVisitToday())
            return;
        Send(new RaiseTechTreeCapCall());
        while (Look(NextLevel) is { } call && Send(call)) { }

        static ICall? NextLevel(Player player)
        {
            var levels = player.Records.Get(TechTreeRules.Key);
            var cap = TechTreeRules.GetMaxLevel(player.Tuning, levels.GetValueOrDefault(TechTreeRules.MAX_LEVELS_KEY));
            // A level for 1,000 gold needs 4,000 in the wallet; other currencies need only cover
            // their cost. Tracks of equal level keep the order of Tracks.
            return (
                from track in TechTreeRules.Tracks
                let level = levels[$"{track}"]
                where
                    level < cap
                    && TechTreeRules
                        .GetUpgradeCosts(player.Tuning, track, level)
                        .All(cost => player.Wallet.Total(cost.Key) >= (cost.Key == Currency.Gold ? 4 : 1) * cost.Value)
                orderby level
                select new LevelUpTechTreeCall($"{track}", 1)
            ).FirstOrDefault();
        }
    }
}
