using Game.Ascension;
using Game.Progression;

namespace Game.Stall;

/// <summary>
/// One stall of the player's street. Opened with pizzas it sells for a while, then waits to be collected, which closes it again.
/// Collections raise its level, building materials its stars. What it does counts here at once; the backend hears of it by a call.
/// </summary>
public sealed class StallData
{
    public const WeaponType LastShop = WeaponType.Kusarigama;

    /// <summary>The hard-mode level that the seventh star needs, of the stall that was checked last. For its tooltip.</summary>
    [SurvivesRelaunch("Set before each use")]
    public static int LastStallUpgradeLockLevel { get; private set; }

    public StallData(WeaponType type, int stars, int level) =>
        (Type, Stars, Level, raw) = (type, stars, level, StallDB.GetStoreDataRaw(type));

    public WeaponType Type { get; }
    public StallDataRaw? raw { get; }

    /// <summary>When the present run began; the earliest date while the stall is closed.</summary>
    public DateTime StartingTime { get; set; }

    /// <summary>-1: seen, not in reach yet. 0: waits for its opening. 7: its lantern burns.</summary>
    public int Stars { get; set; }
    public int Level { get; set; }

    /// <summary>Of all time: a level-up does not take them.</summary>
    public int CollectCount { get; set; }

    /// <summary>Level-ups after the last level.</summary>
    public int TopPrizeCollections { get; set; }

    /// <summary>From six stars on the player chooses: gold, or silver.</summary>
    public bool IsGoldOn { get; set; }

    // ---------- identity ----------

    public int TypeIndex => (int)Type;
    public int StageIndex => TypeIndex / StallRules.StallsPerStage;
    public string Name => Type.ToString();

    /// <summary>The prefix of its picture names.</summary>
    public string PictureName => $"store_{StageIndex:00}_{TypeIndex % StallRules.StallsPerStage:00}_";

    public string GetIconName() => PictureName + "icon";

    // ---------- state ----------

    public bool IsUnlocked => Stars > 0;
    public bool IsLocked => Stars < 1;
    public bool IsReadyToUnlock => Stars == 0;

    /// <summary>The first opening of the game leaves the stall closed, so that the player opens it.</summary>
    public bool IsFirstStallTutorial => Type == WeaponType.Nunchucks && IsLocked;

    public TimeSpan Duration => StallRules.Duration(TuningDB.Table, Level);
    public TimeSpan LapsedTime => StallRules.Lapsed(StartingTime, CloudStats.MivvoNow);
    public bool IsDone => LapsedTime >= Duration;
    public bool IsOpen => IsUnlocked && StartingTime != DateTime.MinValue;
    public bool IsReadyToCollect => IsOpen && IsDone;

    /// <summary>It sells: its lamps burn and people queue. Otherwise night lies over it, whatever the clock says.</summary>
    public bool IsDay => IsOpen && !IsDone;
    public bool IsNight => !IsDay;
    public bool IsReadyToOpen => IsUnlocked && !IsOpen && Inventory.Tickets >= TicketCost;

    // ---------- what it costs and pays ----------

    public int TicketCost => StallRules.TicketCost(TuningDB.Table, Level);
    public int GoldPayout => StallRules.GoldPayout(TuningDB.Table, Stars, Level, Bonus);
    public int SilverPayout => StallRules.SilverPayout(TuningDB.Table, Stars, Level, Bonus);
    public bool IsSilverPayout => Stars >= StallRules.SilverFromStars && !IsGoldOn;
    public int Payout => IsSilverPayout ? SilverPayout : GoldPayout;
    public int XpReward => StallRules.XpReward(TuningDB.Table, Stars, Level, Bonus);
    public float StarCollectionBonus => StallRules.StarFactor(TuningDB.Table, Stars);
    public static int BuffPerStar => StallRules.PercentForStar(TuningDB.Table);
    public static int SilverGoldRatio => StallRules.SilverGoldRatio(TuningDB.Table);
    public static int AscensionCoinsPayout => StallRules.CandlesPerRun(TuningDB.Table);
    public static StallBonus Bonus => new(Statistics.VipLevel, Statistics.GamePass.IsCurrentlyValid);

    // ---------- levels ----------

    public int LevelUpCost => StallRules.LevelUpCost(TuningDB.Table);
    public int LevelCap => StallRules.LevelCap(TuningDB.Table);
    public int LevelUpRequirement => StallRules.LevelUpRequirement(TuningDB.Table, Level, TopPrizeCollections);
    public int ZoneDropsRewards => StallRules.LevelUpTokens(TuningDB.Table, Level);
    public bool IsLevelUpNotifiable => IsUnlocked && CollectCount >= Math.Max(LevelUpRequirement, 1);
    public bool IsReadyToLevelUp => IsLevelUpNotifiable && Level < LevelCap;
    public bool IsReadyToCollectTopPrize => IsLevelUpNotifiable && Level >= LevelCap;

    // ---------- stars ----------

    public IReadOnlyDictionary<MaterialType, int> RecipeItemsRequirements =>
        raw?.GetUpgradeRecipe(Stars) ?? new Dictionary<MaterialType, int>();
    public bool IsUpgradeable => IsUnlocked && Stars < (TempleData.IsTempleUnlocked ? StallRules.LanternStars : StallRules.SilverFromStars);
    public bool IsLanternUnlocked => Stars >= StallRules.LanternStars && TempleData.IsTempleUnlocked;

    /// <summary>The lantern waits for the last level, and for hard mode to come as far.</summary>
    public bool IsProgressUnlocked
    {
        get
        {
            if (Stars < StallRules.SilverFromStars)
                return true;
            LastStallUpgradeLockLevel = LevelData.HardModeData.GetHardModeLevelFromStall(Type);
            return Level >= LevelCap && Statistics.HardModeLevel >= LastStallUpgradeLockLevel;
        }
    }

    public bool IsReadyToUpgrade
    {
        get
        {
            if (!IsUpgradeable || !IsProgressUnlocked)
                return false;
            foreach (var (material, count) in RecipeItemsRequirements)
                if (UserData.GetMaterial(material) < count)
                    return false;
            return true;
        }
    }

    /// <summary>A copy that shows what another level would bring.</summary>
    public StallData AtLevel(int level)
    {
        var copy = (StallData)MemberwiseClone();
        copy.Level = level;
        return copy;
    }

    /// <summary>The same for its stars.</summary>
    public StallData AtStars(int stars)
    {
        var copy = (StallData)MemberwiseClone();
        copy.Stars = stars;
        return copy;
    }

    // ---------- what the player does ----------

    /// <summary>A run begins. Whoever asks has seen that it <see cref="IsReadyToOpen"/>.</summary>
    /// <param name="unlocking">The first run is a gift.</param>
    public void OpenStore(bool unlocking)
    {
        StartingTime = CloudStats.MivvoNow;
        if (unlocking)
            return;
        Inventory.ChargeCurrency(Currency.Tickets, TicketCost);
        PlayFabManager.OpenStall(this);
    }

    /// <summary>Pays the run that is over.</summary>
    public void CollectStore()
    {
        StartingTime = DateTime.MinValue;
        PlayFabManager.CollectStall(this);
        PayRun(Payout, IsSilverPayout ? Currency.Silver : Currency.Gold);
        if (IsLanternUnlocked)
            Inventory.AddToCurrency(Currency.Candles, AscensionCoinsPayout);
    }

    /// <summary>One more star. What the stall has begun is paid in gold, and it opens again at once and for free.</summary>
    public void UpgradeStore()
    {
        PlayFabManager.UpgradeStall(this);
        if (IsOpen)
            PayRun(GoldPayout, Currency.Gold);
        if (Stars > 0)
            UserData.ConsumeMaterials(RecipeItemsRequirements);
        StartingTime = IsFirstStallTutorial ? DateTime.MinValue : CloudStats.MivvoNow;
        Stars++;
    }

    /// <summary>Pays the tokens for a round of collections. After the last level it counts as a top prize.</summary>
    public void LevelUp()
    {
        UserData.AddZoneDropsLocally(Type, ZoneDropsRewards);
        if (Level < LevelCap)
            Level++;
        else
            TopPrizeCollections++;
        PlayFabManager.LevelUpStall(this);
    }

    /// <summary>Gold or silver from now on, also for the present run.</summary>
    public void ChoosePayout(bool isSilver)
    {
        PlayFabManager.SaveStallSilverChoice(TypeIndex, isSilver);
        IsGoldOn = !isSilver;
    }

    void PayRun(int payout, Currency currency)
    {
        Inventory.AddToCurrency(currency, payout);
        Inventory.AddToCurrency(Currency.XP, XpReward);
        CollectCount++;
    }
}
