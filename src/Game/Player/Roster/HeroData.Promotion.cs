using Game.Ascension;

namespace Game;

// Promotions: which heroes they consume and how far they lead.
public sealed partial class HeroData
{
    /// <summary>Which heroes this hero's next promotion consumes.</summary>
    public sealed class Recipe(HeroData hero) : HeroRecipe(hero._raw, hero.Progress.RankIndex);

    public Recipe MyRecipe => new(this);
    public int MaxRank => PromotionRules.GetMaxRank(TuningDB.Table, _raw);
    public int MaxedOutLevelCap => HeroLevels.CapOfRank(TuningDB.Table, MaxRank);
    public bool IsRankMaxedOut => PromotionRules.IsRankMaxedOut(TuningDB.Table, _raw, Progress.Standing, TempleData.IsTempleUnlocked);
    public bool IsMaxLevelBoostReady => Progress.IsAscensionMaxed && GetFoodHero() is not null;
    public bool IsAscensionPerkLocked => TempleData.IsAscensionPerkLocked(this);

    /// <summary>An elite stays behind while another copy of it stands higher.</summary>
    public bool IsHigherEliteAlreadyAscended(List<HeroData>? allHeroes) =>
        PromotionRules.IsOutranked(_raw, Progress.RankIndex, Standings(allHeroes));

    /// <summary>Whether the player's heroes and candles can pay for the promotion now. Those in teams count too.</summary>
    public bool IsReadyToPromote() =>
        !IsRankMaxedOut
        && !IsHigherEliteAlreadyAscended(null)
        && !IsAscensionPerkLocked
        && MyRecipe.CanBePaidBy(Standings(null, but: this))
        && Inventory.Candles >= PromotionRules.GetCandleCost(TuningDB.Table, Progress.Standing);

    /// <summary>What a higher level cap consumes: the Elite+ copy of the lowest level.</summary>
    public HeroData? GetFoodHero() =>
        Inventory
            .Heroes.Where(copy => copy.Name == Name && copy.Progress.RankIndex == (int)RankType.ElitePlus)
            .MinBy(static copy => copy.Progress.Level);

    public void RankUpLocally() => Progress.RankUpProgress();

    // Lists of heroes ask this for each of their cards.
    static IEnumerable<(HeroDataRaw, int)> Standings(List<HeroData>? heroes, HeroData? but = null)
    {
        foreach (var hero in heroes ?? Inventory.Heroes)
            if (hero != but)
                yield return (hero._raw, hero.Progress.RankIndex);
    }
}
