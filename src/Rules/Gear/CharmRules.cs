namespace Rules;

/// <summary>The words of the charms. The client's record derives from it, so they can be named through it.</summary>
public abstract class CharmRules
{
    public enum CharmClassPerk
    {
        None, CCP_Generic1, CCP_Generic2, CCP_Tank3, CCP_Tank4, CCP_Tank5, CCP_Brawler3, CCP_Brawler4, CCP_Brawler5, CCP_Finisher3,
        CCP_Finisher4, CCP_Finisher5, CCP_Mage3, CCP_Mage4, CCP_Mage5, CCP_Support3, CCP_Support4, CCP_Support5,
    }

    public enum HeroCharmPerk
    {
        None, HeroCharm_Tank1, HeroCharm_Tank2, HeroCharm_Tank3, HeroCharm_Brawler1, HeroCharm_Brawler2, HeroCharm_Brawler3,
        HeroCharm_Finisher1, HeroCharm_Finisher2, HeroCharm_Finisher3, HeroCharm_Mage1, HeroCharm_Mage2, HeroCharm_Mage3,
        HeroCharm_Support1, HeroCharm_Support2, HeroCharm_Support3, HeroCharm_Custom4,
    }

    public enum FantasyEnemyPerk
    {
        None, FantasyEnemyPerk_Default, FantasyEnemyPerk_1, FantasyEnemyPerk_2, FantasyEnemyPerk_3, FantasyEnemyPerk_4,
        FantasyEnemyPerk_5, FantasyEnemyPerk_6, FantasyEnemyPerk_7, FantasyEnemyPerk_8, FantasyEnemyPerk_9, FantasyEnemyPerk_10,
        FantasyEnemyPerk_11, FantasyEnemyPerk_12,
    }

    /// <summary>By row and column of the perk board.</summary>
    public enum FantasyPerk
    {
        None, FantasyPerk_0_0, FantasyPerk_0_1, FantasyPerk_0_2, FantasyPerk_1_0, FantasyPerk_1_1, FantasyPerk_1_2, FantasyPerk_2_0,
        FantasyPerk_2_1, FantasyPerk_2_2, FantasyPerk_3_0, FantasyPerk_3_1, FantasyPerk_3_2, FantasyPerk_4_0, FantasyPerk_4_1,
        FantasyPerk_4_2, FantasyPerk_5_0, FantasyPerk_5_1, FantasyPerk_5_2, FantasyPerk_6_0, FantasyPerk_6_1, FantasyPerk_6_2,
    }
}
