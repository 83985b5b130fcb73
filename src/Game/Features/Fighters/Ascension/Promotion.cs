namespace Game.Ascension;

/// <summary>A fighter and those who are used up for its next rank.</summary>
public sealed record Promotion(HeroData Hero, IReadOnlyList<HeroData> Fodder)
{
    /// <summary>It uses up somebody whom the player's team needs.</summary>
    public bool CostsTeam { get; init; }

    /// <summary>A copy of the fighter as it will be.</summary>
    public HeroData Preview()
    {
        var next = PromotionRules.RankUp(Hero.Progress.Standing);
        return new(Hero, new HeroProgress(Hero.RarityIndex, next.Level, next.Rank, next.Ascension, 0));
    }

    public int AscensionCoinCost => PromotionRules.GetCandleCost(TuningDB.Table, Hero.Progress.Standing);

    /// <summary>One of them was summoned a moment ago and has no id yet.</summary>
    public bool WaitsForBackend => Fodder.Append(Hero).Any(static hero => string.IsNullOrEmpty(hero.InstanceID));

    /// <summary>The best Elite among the fodder that the recipe does not name: the player is asked before it is used up.</summary>
    public HeroData? FindPreciousFodder()
    {
        var recipe = Hero.MyRecipe;
        return Fodder
            .Where(hero => !recipe.Proposes(hero._raw, hero.Progress.RankIndex))
            .MaxBy(static hero => (hero.Progress.RankIndex, hero.RarityIndex, hero.HeroIndex));
    }
}
