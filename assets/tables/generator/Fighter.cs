namespace Tables.Generator;

public enum Faction
{
    Red,
    Green,
    Yellow,
    Blue,
    Purple,
    White,
}

public enum Class
{
    Tank,
    Brawler,
    Finisher,
    Mage,
    Support,
}

public enum Rarity
{
    Base,
    Super,
    Elite,
    RareElite,
}

/// <param name="Text">What the player reads; {1} is the amount of the first line, {2%} the chance and {2r} the rounds of the second.</param>
public sealed record Skill(string Type, string Trigger, string Title, string Text, Line[] Lines);

/// <summary>A fighter's row, skills and words.</summary>
/// <param name="Tiers">The letter in the tier list below Grand Master and, for those who get there, at it.</param>
/// <param name="Training">Title and words of the first passive skill, whose numbers belong to the class.</param>
public sealed record Fighter(
    int Index,
    string Name,
    Faction Faction,
    Class Class,
    Rarity Rarity,
    string Tiers,
    Skill Active,
    (string Title, string Words) Training,
    params Skill[] More
)
{
    static readonly string[] Letters = ["F", "E", "D", "C", "B", "A", "S", "SS"];

    /// <summary>Raja's and Spike's frames carry the animal's name.</summary>
    public string Prefix =>
        Name switch
        {
            "Raja" => "Elephant",
            "Spike" => "Triceratops",
            _ => Name,
        };

    public IEnumerable<Skill> Skills => [Active, Writing.Training(Class, Training.Title, Training.Words), .. More];

    /// <summary>Health, attack, armor, speed.</summary>
    (int Hp, int Attack, int Armor, int Speed) Stats()
    {
        var (hp, attack, armor, speed) = Class switch
        {
            Class.Tank => (5200, 420, 260, 90),
            Class.Brawler => (4400, 520, 200, 100),
            Class.Finisher => (3600, 600, 150, 110),
            Class.Mage => (3400, 560, 130, 95),
            _ => (4000, 440, 180, 105),
        };
        var rarity = Rarity switch
        {
            Rarity.Base => 0.8m,
            Rarity.Super => 0.9m,
            _ => 1m,
        };
        // The letters of the tier list keep what they promise.
        var tier = Tiers.Split('-')[0] switch
        {
            "SS" => 1.08m,
            "S" => 1.05m,
            "A" => 1.02m,
            "C" => 0.98m,
            _ => 1m,
        };
        // No two fighters of a class are equal: each is up to five percent above or below it.
        var own = 1 + (7 * Index % 11 - 5) / 100m;
        int Of(int points) => (int)Math.Round(points * rarity * tier * own, MidpointRounding.AwayFromZero);
        return (Of(hp), Of(attack), Of(armor), Of(speed));
    }

    public int Power => Stats() is var (hp, attack, armor, speed) ? hp / 10 + attack + armor + speed : 0;

    public string ToCsv()
    {
        var (hp, attack, armor, speed) = Stats();
        var tiers = Tiers.Split('-');
        int Priority(string letter) => 100 * (Array.IndexOf(Letters, letter) + 1) + Index;
        var priority = $"{Priority(tiers[0])}-{(tiers.Length > 1 ? Priority(tiers[1]) : 0)}-{Priority(tiers[0])}";

        return string.Join(",", Name, Faction, Class, Rarity, Tiers, hp, attack, armor, speed, Power, Prefix, $"hero_{Name}", priority, 0);
    }
}
