using static Rules.Enums;

namespace Game;

public static partial class UserData
{
    [StandIn("Charms record")]
    public sealed class CharmsData : CharmRules
    {
        public static Dictionary<int, int> HeroCharmLevels { get; } = [];
        public static int[] GetCharmTiers(HeroData hero) => [0, 0, 0, 0];
        public static bool IsCharmReadyToUpgrade(HeroData hero) => false;
        /// <summary>Its charm has become ready, and the player has not looked since.</summary>
        public static bool IsHeroCharmNotifiable(HeroData hero) => false;
        public static Dictionary<BattleStatType, float> GetBoosts(int charmLevel) => [];
    }
}
