/*
 * Gathers the player's numbers that quests, bounties and achievements are measured by. Each access
 * builds a new object, and the functions passed in are worked out when called.
 */
using Game.Stall;

namespace Game;

public static partial class UserData
{
    /// <summary>
    /// DefaultIfEmpty gives Max a value to work on when there are no charm levels.
    /// </summary>
    public static QuestProgress QuestProgress =>
        new(
            TuningDB.Table,
            Progression.LevelDB.Table,
            Statistics.Scores,
            Inventory.Heroes.Select(static hero => (hero.Faction, hero.Progress.Standing)),
            static tier => Inventory.Heroes.Count(hero => hero.WorstBoost >= tier),
            static track => TechTreeData.GetLevel(track),
            StoreManager.GetUpgradeCount,
            static () => MyCharmsData.HeroCharmLevels.Values.DefaultIfEmpty().Max(),
            static () => Inventory.GetCurrency(Currency.VIP),
            !string.IsNullOrEmpty(UserProfile.Email)
        );
}
