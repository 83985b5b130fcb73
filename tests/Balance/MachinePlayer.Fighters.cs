using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

// Summons, promotions, the temple and levels.
sealed partial class MachinePlayer
{
    /// <summary>Gems that are kept for the market and the bag; the others buy scrolls.</summary>
    const int GemsKept = 600;

    /// <summary>Enough for the next cap of the masteries.</summary>
    const int SilverKept = 4000;

    /// <summary>Below this it takes candles where it has the choice.</summary>
    const int CandlesKept = 150;

    /// <summary>More copies than these wait for the temple, which asks for other fighters first.</summary>
    const int CopiesWanted = 30;

    /// <summary>So many Elites of each faction, those with the most copies, are never fodder.</summary>
    const int KeptOfFaction = 4;

    /// <summary>How many Elites have gone into one, by its rank from Elite on.</summary>
    static readonly int[] copiesInRank = [1, 2, 2, 4, 4, 6, 10, 12, 14, 16, 18];

    static List<Hero> BestSix(Player player) => BestOf(player, ColorType.None);

    static List<Hero> BestOf(Player player, ColorType faction) =>
        [
            .. player
                .Heroes.Where(hero => faction == ColorType.None || StringX.IsOfFactionType(player.Content.Hero(hero.Name)._type, faction))
                .OrderByDescending(hero =>
                    player.Content.Hero(hero.Name)._power_raw * Math.Pow(1.1, hero.Rank + hero.Ascension) + Math.Min(hero.Level, 100)
                )
                .DistinctBy(hero => hero.Name)
                .Take(6),
        ];

    static Dictionary<HeroName, int> EliteCopies(Player player) =>
        player
            .Heroes.Where(hero => player.Content.Hero(hero.Name).IsElite)
            .AggregateBy(hero => hero.Name, 0, (sum, hero) => sum + copiesInRank[hero.Rank - (int)RankType.Elite] + 4 * hero.Ascension)
            .ToDictionary();

    /// <summary>The Elites that it collects: those with the most copies, and before them the three of one faction that the temple asks for.</summary>
    static List<HeroName> Favourites(Player player, int count = 6)
    {
        var elites = EliteCopies(player).OrderByDescending(elite => elite.Value).ThenByDescending(elite => elite.Key).ToList();
        var temple = Unlocks.IsOpen(player, Unlock.Temple)
            ? elites
                .GroupBy(elite => player.Content.Hero(elite.Key)._type)
                .Select(faction => faction.Take(3))
                .MaxBy(three => three.Sum(elite => elite.Value))!
            : [];
        return [.. temple.Union(elites.Take(count)).Select(elite => elite.Key)];
    }

    /// <summary>The fighter of the running Rising Star card, until they have its last rank.</summary>
    static HeroName? RisingStar(Player player) =>
        player
            .Events.Values.Where(record => record.EventType == EventType.AscensionCard && record.EndingWeekId >= player.Week)
            .Select(record => (HeroName?)record.Extra<AscensionCardData>().AscensionCardIndex)
            .FirstOrDefault(star =>
                player.EventProgress.BestRank(star!.Value) < player.Tuning.GetMax(TuningStats.Event_Orbs_Ascension_Requirements)
            );

    static bool IsLastWeekOfCard(Player player) => player.Week % EventRules.AscensionWeeks == EventRules.AscensionWeeks - 1;

    /// <summary>The place in an offer of the fighter of whom it has the most copies and wants more.</summary>
    static int BestPick(Player player, IEnumerable<int> offer)
    {
        var copies = EliteCopies(player);
        return offer
            .Index()
            .MaxBy(one => copies.GetValueOrDefault((HeroName)one.Item) is var count && count < CopiesWanted ? count : -count)
            .Index;
    }

    void Summon()
    {
        var tuning = Look(player => player.Tuning);
        if (IsFirstVisitToday() && Days > 1)
            Summon(new SummonScrollsCall([SummonRules.Single]));
        while (
            (
                Has(Currency.SummonScrolls) >= SummonRules.Multi
                || IsBuying && Has(Currency.Gems) >= SpareGems + SummonRules.GemPrice(tuning, SummonRules.Multi)
            ) && Summon(new SummonScrollsCall([SummonRules.Multi]))
        ) { }
        if (
            Has(Currency.Orbs) > 0
            && Look(player => (Wanted: OrbChoice(player), Chosen: player.Counters[MivvoStats.OrbSelection])) is var orbs
            && orbs.Wanted != (orbs.Chosen == 0 ? OrbFactions.All : orbs.Chosen)
        )
            Send(new SummonOrbsCall([], orbs.Wanted));
        while (Has(Currency.Orbs) > 0 && Summon(new SummonOrbsCall([Has(Currency.Orbs) >= SummonRules.Multi ? SummonRules.Multi : 1]))) { }
        foreach (var shards in (Currency[])[Currency.ShardsHeroBlue, Currency.ShardsHeroPurple, Currency.ShardsMaterialBlue])
            while (Has(shards) >= SummonRules.ShardCost(tuning, shards) && Summon(new SummonShardsCall($"{shards}", 1))) { }
        while (
            Has(Currency.HeroCard) > 0
            && Summon(
                new SummonShardsCall(
                    nameof(Currency.HeroCard),
                    Index: Look(player => BestPick(player, player.Records.Get(SummonRules.HeroCardOffer)))
                )
            )
        ) { }
    }

    /// <summary>
    /// Its orbs draw the rising star's faction in the second half of the card. Else they serve the temple: the faction that is nearest to
    /// lifting the team's lowest lock, or that of its three.
    /// </summary>
    static int OrbChoice(Player player)
    {
        var wanted = player.Week % EventRules.AscensionWeeks >= EventRules.AscensionWeeks / 2 ? RisingStar(player) : null;
        wanted ??= Locked(player).OrderBy(hero => hero.Ascension).ThenByDescending(RanksOfThree).FirstOrDefault()?.Name;
        wanted ??= Unlocks.IsOpen(player, Unlock.Temple) ? Favourites(player)[0] : null;
        if (wanted is null)
            return OrbFactions.All;
        var flag = OrbFactions.FlagOf(player.Content.Hero(wanted.Value)._type);
        return OrbFactions.IsLegal(flag) ? flag : flag | OrbFactions.FlagOf(ColorType.Blue);

        int RanksOfThree(Hero hero) => BestOf(player, player.Content.Hero(hero.Name)._type).Take(3).Sum(one => one.Rank + one.Ascension);
    }

    /// <summary>Those of the team who wait for more ascensions in their faction.</summary>
    static IEnumerable<Hero> Locked(Player player) =>
        from hero in BestSix(player)
        let kind = player.Content.Hero(hero.Name)
        where IsLocked(player, hero, kind)
        select hero;

    static bool IsLocked(Player player, Hero hero, HeroDataRaw kind) =>
        hero.Ascension > 0
        && TempleRules.IsAscensionPerkLocked(
            hero.Ascension,
            TempleRules.GetPerkUnlocks(kind._type, player.Heroes.Select(one => (player.Content.Hero(one.Name)._type, one.Ascension))),
            kind.IsWhiteOrPurple
        );

    /// <summary>In a holiday it keeps more, for the last chest.</summary>
    int SpareGems => Days < 2 ? 0 : GemsKept * (IsRunning(EventType.HolidayChests) ? 2 : 1);

    /// <summary>A full bag is tidied by promotions, and made larger when that is not enough.</summary>
    bool Summon(ICall call)
    {
        if (Look(IsBagFull))
        {
            Promote();
            if (Look(IsBagFull))
                Send(new BuyHeroSlotsCall());
        }
        return Send(call);

        static bool IsBagFull(Player player) =>
            player.Heroes.Count + SummonRules.Multi > player.Records.Get(HeroSlotsRecord.Key).Capacity(player.Tuning, player.VipLevel);
    }

    void Promote()
    {
        while (Look(FindPromotion) is { } promotion && Send(promotion)) { }
        if (Diary.Opened.Contains(Unlock.Temple) && Look(player => player.Counters[MivvoStats.AscensionUnlockDay] == 0))
            Send(new FirstCandlesCall());
    }

    /// <summary>
    /// The rising star first, then the favourites, then the fodder that they will need. Other Elites are paired, and get fodder only while
    /// no favourite of their faction waits for it; favourites wait for the rising star in the same way. Nobody of the team is used up.
    /// Elites that it does not keep are fodder too in the card's last week, and while the temple holds back one of the team.
    /// </summary>
    static ICall? FindPromotion(Player player)
    {
        var (team, favourites, star) = (BestSix(player), Favourites(player), RisingStar(player));
        var owned = player.Heroes.OrderByDescending(hero => hero.Rank + hero.Ascension).ThenByDescending(hero => hero.Level).ToList();
        var leaders = owned.DistinctBy(hero => hero.Name).ToHashSet();
        var spares = owned.Except(team).Reverse().ToLookup(hero => (Kind(hero)._type, hero.Rank));
        var waiting = new HashSet<ColorType>();
        ColorType? keptForStar = null;
        var locked = Locked(player).Select(hero => Kind(hero)._type).ToHashSet();
        var kept = EliteCopies(player)
            .OrderByDescending(elite => elite.Value)
            .GroupBy(elite => player.Content.Hero(elite.Key)._type, elite => elite.Key)
            .SelectMany(faction => faction.Take(KeptOfFaction))
            .Concat(favourites)
            .Append(star ?? HeroName.None)
            .ToHashSet();
        foreach (
            var hero in owned.OrderBy(hero =>
                hero.Name == star ? -1
                : favourites.Contains(hero.Name) ? 0
                : Kind(hero).IsElite ? 1
                : 2
            )
        )
        {
            var (kind, isFavourite) = (Kind(hero), hero.Name == star || favourites.Contains(hero.Name));
            if (hero.Ascension == TempleRules.ASCENSION_CAP)
            {
                if (spares[(kind._type, (int)RankType.ElitePlus)].FirstOrDefault(copy => copy.Name == hero.Name) is { } copy)
                    return new RaiseLevelCapCall(hero.Id, copy.Id);
                continue;
            }
            if (
                PromotionRules.IsRankMaxedOut(player.Tuning, kind, hero.Standing, isTempleOpen: kind.IsElite)
                || kind.IsElite && hero.Rank > (int)RankType.Elite && !leaders.Contains(hero)
                || player.Wallet[Currency.Candles] < PromotionRules.GetCandleCost(player.Tuning, hero.Standing)
                || IsLocked(player, hero, kind)
            )
                continue;
            var recipe = new HeroRecipe(kind, hero.Rank);
            var first = Fodder(hero, recipe.Rank, recipe.IsFirst, recipe.Amount);
            if (first.Count < recipe.Amount && IsUrgent(hero))
                first = Fodder(
                    hero,
                    recipe.Rank,
                    (other, rank) => recipe.AcceptsAsFirst(other, rank) && !kept.Contains(other._name),
                    recipe.Amount
                );
            var second = Fodder(hero, recipe.Rank2, recipe.IsSecond, recipe.Amount2);
            var needsStrangers = recipe.Name == HeroName.None;
            if (isFavourite && needsStrangers && first.Count < recipe.Amount && second.Count == recipe.Amount2)
                waiting.Add(kind._type);
            if (hero.Name == star && needsStrangers)
                keptForStar = kind._type;
            else if (kind.IsElite && needsStrangers && (kind._type == keptForStar || !isFavourite && waiting.Contains(kind._type)))
                continue;
            if (first.Count + second.Count == recipe.TotalAmount)
                return new AscendHeroesCall([new(hero.Id, [.. first, .. second])]);
        }
        return null;

        HeroDataRaw Kind(Hero hero) => player.Content.Hero(hero.Name);

        bool IsUrgent(Hero hero) =>
            Kind(hero)._type == keptForStar && IsLastWeekOfCard(player)
                ? hero.Name == star || IsFodder(hero)
                : locked.Contains(Kind(hero)._type) && IsFodder(hero);

        bool IsFodder(Hero hero) => !Kind(hero).IsElite && hero.Rank == (int)RankType.ElitePlus;

        List<string> Fodder(Hero hero, RankType rank, Func<HeroDataRaw, int, bool> fits, int count) =>
            [
                .. spares[(Kind(hero)._type, (int)rank)]
                    .Where(other => other != hero && fits(Kind(other), other.Rank))
                    .Take(count)
                    .Select(other => other.Id),
            ];
    }

    /// <summary>Whether a fighter of the team waits for this currency to reach their next level.</summary>
    static bool Lacks(Player player, Currency currency) =>
        BestSix(player)
            .Exists(hero => IsBelowCap(player, hero) && HeroCosts.FindLacking(player.Tuning, hero.Level, player.Wallet.Total) == currency);

    static bool IsBelowCap(Player player, Hero hero) => hero.Level < HeroLevels.GetLevelCap(player.Tuning, hero.Standing);

    /// <summary>The lowest of the team first. Whoever has left the team gives their levels back when the team is short of gold.</summary>
    void RaiseTeam()
    {
        while (Look(player => NextLevel(player, BestSix(player), 0) ?? Refund(player)) is { } call && Send(call)) { }

        static ICall? Refund(Player player)
        {
            var team = BestSix(player);
            return
                player.Heroes.Except(team).MaxBy(hero => hero.Level) is { } former
                && former.Level > team.Min(hero => hero.Level) + 10
                && Lacks(player, Currency.Gold)
                ? new ResetHeroCall(former.Id)
                : null;
        }
    }

    /// <summary>The faction teams get what the main team cannot use.</summary>
    void RaiseFighters()
    {
        RaiseTeam();
        while (Look(NextOfFactions) is { } call && Send(call)) { }

        static ICall? NextOfFactions(Player player) =>
            NextLevel(player, factionSewers.SelectMany(faction => BestOf(player, faction)), GoldKept(player), levels: 5);
    }

    /// <summary>Gold for the team's next levels: twenty for each who may rise, five for the others.</summary>
    static long GoldKept(Player player) =>
        BestSix(player)
            .Sum(hero => (IsBelowCap(player, hero) ? 20L : 5) * HeroCosts.GetLevelUpGoldCost(player.Tuning, hero.Level - hero.Level % 5));

    static ICall? NextLevel(Player player, IEnumerable<Hero> heroes, long goldKept, int levels = 1) =>
        player.Wallet.Total(Currency.Gold) >= goldKept
        && heroes
            .Where(hero =>
                IsBelowCap(player, hero) && HeroCosts.FindLacking(player.Tuning, hero.Level, Spare(player, goldKept > 0)) is null
            )
            .MinBy(hero => hero.Level)
            is { } lowest
            ? new LevelUpHeroCall(lowest.Id, levels)
            : null;

    /// <summary>Others than the team leave some silver alone, and use at most a quarter of what is there for one level.</summary>
    static Func<Currency, long> Spare(Player player, bool isForOthers) =>
        isForOthers
            ? currency => Math.Max(0, player.Wallet.Total(currency) - (currency == Currency.Silver ? SilverKept : 0)) / 4
            : player.Wallet.Total;
}
