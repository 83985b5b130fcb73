namespace Game;

/// <summary>How far a hero has come. It changes in place while the matching call goes to the backend.</summary>
public sealed class HeroProgress
{
    public int Level = 1;

    /// <summary>A <see cref="RankType"/> by number.</summary>
    public int RankIndex;

    /// <summary>Levels added to the cap after the last ascension.</summary>
    public int MaxLevelBoost;

    /// <summary>Promotions past Grand Master IV, 0 to 7.</summary>
    public int Ascension;

    public HeroProgress() { }

    public HeroProgress(int level) => Level = level;

    /// <summary>A copy for showing the hero elsewhere. The boost of the cap belongs to the owned hero and stays behind.</summary>
    public HeroProgress(HeroProgress copyFrom) => (Level, RankIndex, Ascension) = (copyFrom.Level, copyFrom.RankIndex, copyFrom.Ascension);

    /// <param name="rank">Negative: the first rank of the rarity.</param>
    public HeroProgress(int rarity, int level, int rank, int ascension, int maxLevelBoost)
    {
        Level = level;
        RankIndex = rank < 0 ? PromotionRules.GetStartingRank(TuningDB.Table, (RarityType)rarity) : rank;
        Ascension = ascension;
        MaxLevelBoost = maxLevelBoost;
    }

    /// <summary>The same as a value, for the shared rules.</summary>
    public HeroStanding Standing => new(Level, RankIndex, Ascension, MaxLevelBoost);

    public int LevelCap => HeroLevels.GetLevelCap(TuningDB.Table, Standing);
    public bool IsLevelCapped => Level >= LevelCap;

    public bool IsGrandMaster => RankIndex >= (int)RankType.GrandMaster;
    public bool IsGrandMasterIV => RankIndex >= (int)RankType.GrandMaster4;

    /// <summary>1 to 4 for the ranks above Grand Master.</summary>
    public int? GrandMasterIndex => Standing.GrandMasterIndex is var index and > 0 ? index : null;
    public int RankScore => RankIndex + Ascension;
    public bool IsAscended => Ascension > 0;
    public bool IsAscensionMaxed => Ascension >= TempleRules.ASCENSION_CAP;

    /// <summary>One promotion further. Past Grand Master IV it costs candles; whoever asks has checked that they are there.</summary>
    public void RankUpProgress()
    {
        var candles = PromotionRules.GetCandleCost(TuningDB.Table, Standing);
        (_, RankIndex, Ascension, _) = PromotionRules.RankUp(Standing);
        if (candles > 0)
            Inventory.ChargeCurrency(Currency.Candles, candles);
    }
}
