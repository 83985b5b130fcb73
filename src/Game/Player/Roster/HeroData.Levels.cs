namespace Game;

// Levels, ranks and what they cost.
public sealed partial class HeroData
{
    public int LevelCap => Progress.LevelCap;
    public bool IsLevelMaxedOut => Progress.IsLevelCapped;
    public bool IsLevelCapped => Progress.IsLevelCapped;

    /// <summary>The level at which the hero fights.</summary>
    /// <param name="lift">The common level of a mode that lifts all heroes; nothing where they fight as they are.</param>
    public int GetAutoLevel(int? lift) => HeroLevels.GetAutoLevel(TuningDB.Table, Progress.Standing, lift);

    public static int GetTotalUpgrades(int lvl) => HeroLevels.GetTotalUpgrades(lvl);

    public static bool GetIsNextLevelTierUp(int lvl) => HeroLevels.GetIsNextLevelTierUp(lvl);

    public int TotalUpgrades => GetTotalUpgrades(Progress.Level);
    public bool IsNextLevelTierUp => GetIsNextLevelTierUp(Progress.Level);

    public bool IsGrandMaster => Progress.IsGrandMaster;
    public bool IsGrandMasterIV => Progress.IsGrandMasterIV;
    public int? GrandMasterIndex => Progress.GrandMasterIndex;
    public int RankScore => Progress.RankScore;
    public bool IsAscended => Progress.IsAscended;

    /// <summary>The rank that picks the card's look: all Grand Masters share one.</summary>
    public int RankCappedGM => Math.Min(Progress.RankIndex, (int)RankType.GrandMaster);

    /// <summary>The same with looks of their own for higher Grand Masters and for the ascended.</summary>
    public string RankCappedGMPlus => IsAscended ? "ascended" : Math.Min(Progress.RankIndex, (int)RankType.GrandMaster1).ToString();

    public static ColorType GetRankColorType(int rankIndex) => ColorList.GetHeroRankColorType((RankType)rankIndex);

    /// <summary>The rank in its colour, with a plus for the steps between.</summary>
    public string GetFormattedRankName()
    {
        if (IsAscended)
            return "[FFF4A7]" + LanguageManager.Get("ascended");
        var rank = (RankType)RankCappedGM;
        var colour = ColorList.GetFontString(ColorList.GetHeroRankColorType(rank), formatted: true);
        var name = LanguageManager.Get("rank_" + ((RankType)(RankCappedGM & ~1)).ToString().ToLowerInvariant());
        var plus =
            Progress.RankIndex > (int)RankType.GrandMaster ? "[-][88F4FF]+"
            : Progress.RankIndex % 2 != 0 ? "[-][FFE317]+"
            : "";
        return colour + name + plus;
    }

    public int LevelUpCostGold => HeroDB.GetLevelUpGoldCost(Progress.Level);
    public int LevelUpCostOoze => HeroDB.GetLevelUpOozeCost(Progress.Level);

    /// <summary>The price of the next level, in the order in which it is shown.</summary>
    public (Currency Currency, int Amount)[] LevelUpCosts => HeroCosts.LevelUp(TuningDB.Table, Progress.Level);

    /// <summary>What the player lacks for the next level, in the order in which they are told.</summary>
    public Currency? LackingForLevelUp => HeroCosts.FindLacking(TuningDB.Table, Progress.Level, Inventory.Owned);

    public bool IsReadyToLevelUp => !IsLevelCapped && LackingForLevelUp is null;

    public void LevelUpLocally() => Progress.Level++;

    /// <summary>Everything that was spent on its levels, or on those up to another level.</summary>
    public Dictionary<Currency, int> GetRefund(int? lvl = null) => HeroCosts.GetRefund(TuningDB.Table, lvl ?? Progress.Level);
}
