namespace Game.Summon;

/// <summary>
/// The show of the summoning screen. The fighters are the player's already when it begins. What happens when stands in
/// <c>UI_RecruitPopup_Summoner.Show.cs</c>, what the place around does in <c>.Place.cs</c>.
/// </summary>
public sealed partial class UI_RecruitPopup_Summoner : Component
{
    public enum SummonTypes
    {
        None,
        Scroll,
        Orb,
        Shards,
    }

    static List<HeroData> summonedHeroesExtras = [];

    /// <summary>The lesser fighters of a very large summon. They come last, all together.</summary>
    public static List<HeroData> summonedHeroesNonElite { get; internal set; } = [];

    /// <summary>Those on the page that is being shown, in the order in which they came.</summary>
    internal List<HeroData> summonedHeroes = [];

    SummonTypes summonType;
    HeroDataRaw? heroCardPick;

    public bool IsScroll => summonType == SummonTypes.Scroll;
    public bool IsOrb => summonType == SummonTypes.Orb;
    public bool IsAltar => summonType == SummonTypes.Shards;

    /// <summary>The page and the bonus bar of this kind.</summary>
    public int TypeIndex => (int)summonType - 1;

    bool IsReadyToShowNonEliteBomb => summonedHeroesNonElite.Count > 0;
    bool IsReadyToShowExtraPurples => summonedHeroesExtras.Count > 0;

    [Reset]
    public static void Clear()
    {
        _pullCounter = _purpleCounter = 0;
        summonedHeroesNonElite = [];
        summonedHeroesExtras = [];
    }

    // ---------- fighters ----------

    /// <summary>Takes the fighters of a paid summon, and sorts them for the show.</summary>
    public void LoadSummonCachedResult(int attempts, bool isOrb, bool isDelayedOrb)
    {
        summonedHeroes = Summons.TakeFighters(attempts, isOrb, isDelayedOrb);
        if (attempts >= (isOrb ? SummonRules.LargeOrb : SummonRules.LargeScroll))
        {
            summonedHeroesNonElite = summonedHeroes.FindAll(static hero => hero.Rarity < RarityType.Elite);
            summonedHeroes.RemoveAll(static hero => hero.Rarity < RarityType.Elite);
        }
        _navi.RefreshSummonButtons();
    }

    public void LoadPurpleShardHeroes(MivvoRolls type, int attempts) => summonedHeroes = Summons.TakePurpleShardFighters(type, attempts);

    public void PrepareHeroCard(HeroDataRaw hero)
    {
        heroCardPick = hero;
        Summons.NoteNew(); // the backend may deliver the fighter before the show has begun
    }

    // ---------- begin ----------

    public void SummonMono_Scroll() => Begin(SummonTypes.Scroll, false);

    public void SummonMulti_Scroll() => Begin(SummonTypes.Scroll, true);

    public void SummonMono_Orb() => Begin(SummonTypes.Orb, false);

    public void SummonMulti_Orb() => Begin(SummonTypes.Orb, true);

    public void SummonFromAltar() => Begin(SummonTypes.Shards, false);

    void Begin(SummonTypes type, bool multi)
    {
        summonType = type;
        _navi.LaunchMe(false);
        multiWidgeetsNode.Active = multi;
        StartRoutine(multi ? SummonMultiMofos() : Summon(new(summonWidget, 0)));
    }

    /// <summary>The day's free summon is used up when its show begins.</summary>
    bool CheckForFreeRoll()
    {
        if (!IsScroll || multiWidgeetsNode.Active || !UI_RecruitPopup_Navi.IsSummonFree)
            return false;
        UserData.ClaimDailySummon();
        return true;
    }
}
