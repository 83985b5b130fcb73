/*
 * Adds lookups of a hero's boosts and perks to the tech-tree rules; HeroSkillDB picks its tech
 * skills by GetTechPerks.
 */
namespace Game;

public static partial class UserData
{
    [StandIn("Tech-tree record and hero boosts")]
    public sealed class TechTreeData : TechTreeRules
    {
        public static Dictionary<BattleStatType, float> GetHeroBoosts(HeroDataRaw heroDataRaw) => [];

        public static List<TechPerk> GetTechPerks(HeroDataRaw hero) => [];

        public static bool IsAnyReadyToLevelUp => false;
        public static bool IsMaxLevelUpReady => false;
    }
}
