namespace Rules;

/// <summary>The words of the tech tree. The client's record derives from it, so they can be named through it.</summary>
public abstract class TechTreeRules
{
    public enum TechPerk
    {
        None, Faction0, Faction1, Faction2, Faction3, Generic0, Generic1, Tank2, Tank3, Brawler2, Brawler3, Finisher2, Finisher3,
        Mage2, Mage3, Support2, Support3,
    }
}
