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

    /// <summary>Fighters of the show that the player did not have before.</summary>
    static readonly HashSet<int> newHeroes = [];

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
        newHeroes.Clear();
    }

    // ---------- fighters ----------

    /// <summary>Takes the next fighters from the rolls and gives them to the player.</summary>
    /// <param name="isDelayedOrb">They come from new rolls, after the backend has given them: it delivers them itself.</param>
    public void LoadSummonCachedResult(int attempts, bool isOrb, bool isDelayedOrb)
    {
        var rolls = MivvoRolls.GetRolls(isOrb ? MivvoRolls.RecruitOrbs : MivvoRolls.RecruitScrolls, attempts) ?? [];
        if (!isOrb)
            UserData.ScrollRecords.CheckForRecordAddOn(rolls);
        summonedHeroes = [.. rolls.Select(static roll => new HeroData(roll, 1))];
        CheckForFactionHistorySave();
        if (isOrb)
            foreach (var hero in summonedHeroes)
                hero.Progress.RankIndex = SummonRules.OrbRank(hero.Progress.RankIndex);
        NoteNew(summonedHeroes);
        if (isDelayedOrb)
            Statistics.Quests.CheckForSummonQuests(rolls);
        else
            Inventory.AddHeroToInventory(summonedHeroes, true);
        if (attempts >= (isOrb ? SummonRules.LargeOrb : SummonRules.LargeScroll))
        {
            summonedHeroesNonElite = summonedHeroes.FindAll(static hero => hero.Rarity < RarityType.Elite);
            summonedHeroes.RemoveAll(static hero => hero.Rarity < RarityType.Elite);
        }
        _navi.RefreshSummonButtons();
    }

    public void LoadPurpleShardHeroes(MivvoRolls type, int attempts)
    {
        summonedHeroes =
        [
            .. (MivvoRolls.GetRolls(type, attempts) ?? []).Select(static roll => new HeroData(roll, 1, SummonRules.PurpleRank, 0)),
        ];
        NoteNew(summonedHeroes);
        Inventory.AddHeroToInventory(summonedHeroes, true);
    }

    public void CheckForFactionHistorySave()
    {
        if (summonedHeroes.Count > 0)
            UserData.RecruitMissions.AddToFactionHistory(summonedHeroes);
    }

    public void PrepareHeroCard(HeroDataRaw hero)
    {
        heroCardPick = hero;
        NoteNew([new HeroData(hero._index, 1)]); // the backend may deliver the fighter before the show has begun
    }

    /// <summary>Remembers who is new, before the fighters join the others.</summary>
    internal static void NoteNew(IEnumerable<HeroData> heroes)
    {
        newHeroes.Clear();
        newHeroes.UnionWith(heroes.Select(static hero => hero.HeroIndex).Except(Inventory.Heroes.Select(static hero => hero.HeroIndex)));
    }

    internal static bool IsNew(HeroData hero) => newHeroes.Contains(hero.HeroIndex);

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
        StartRoutine(multi ? SummonMultiMofos() : SummonTheMofo(null, 0));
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
