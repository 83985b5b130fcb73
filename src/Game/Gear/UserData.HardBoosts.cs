/*
 * Answers questions about a hero's hard boosts, with four tiers per hero.
 */
namespace Game;

public static partial class UserData
{
    [StandIn("Hard boosts record")]
    public sealed class HardBoosts : HardBoostRules
    {
        public static int[] GetHeroHardBoosts(string? heroId) => [0, 0, 0, 0];

        public static Dictionary<BattleStatType, float> GetHeroStatBoosts(string? heroId, bool includePerk) => [];

        /// <summary>
        /// The limit is passed above 14: 14 gives false, 15 gives true.
        /// </summary>
        public static bool IsMaxedOut(int minTier) => minTier > 14;
    }
}
