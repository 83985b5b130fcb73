using static Rules.Enums;

namespace Rules;

/// <summary>
/// What a pendant's number means. Below 1000 the first digit is a faction and the count of digits the tier; from there on it
/// is the pendant of one hero.
/// </summary>
public sealed class PendantData
{
    public const int HERO_PENDANT_ADD_ON = 1000;
    const int HeroTier = 4;

    public PendantData(int rawIndex)
    {
        this.rawIndex = rawIndex;
        if (rawIndex >= HERO_PENDANT_ADD_ON)
        {
            tier = HeroTier;
            heroType = (HeroName)GetHeroFromPendantRaw(rawIndex);
            return;
        }
        tier = GetDigitCount(rawIndex) - 1;
        var first = rawIndex;
        while (first > 9)
            first /= 10;
        var faction = (ColorType)(first - 1);
        factionType = StringX.WhiteAsPurple(faction);
    }

    public int rawIndex { get; }
    public ColorType? factionType { get; }
    public HeroName? heroType { get; }
    public int tier { get; }

    public bool IsFactionType => factionType is not null;

    public static int GetHeroFromPendantRaw(int rawIndex) => (rawIndex - 1) / HERO_PENDANT_ADD_ON;

    /// <summary>Counted from 1, because the first hero is number 0 and small numbers are the factions'.</summary>
    public static int GetHeroPendantRaw(int heroIndex) => (heroIndex + 1) * HERO_PENDANT_ADD_ON;

    public static int GetDigitCount(int number) => number == 0 ? 1 : (int)Math.Log10(Math.Abs((double)number)) + 1;
}
