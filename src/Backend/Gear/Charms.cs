/*
 * Runs the charms, from spins to the rewards for high levels. Spins pay prizes or pendants,
 * pendants raise charms, summed charm levels open class perks and achievements, and each perk
 * level adds milestone points that CollectTopMilestones spends. CharmsRecord.Levels holds two
 * things in one dictionary: charm levels keyed by hero, and perk levels keyed from CLASS_PERK_KEY
 * upwards, so code that goes through it must keep them apart, as Levels does.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>The player's charms: levels by kind of hero, perks by class, and what they have selected for their spins.</summary>
static class Charms
{
    /// <summary>
    /// A spin's AttemptList starts with this many heroes; the prizes for the slots follow.
    /// </summary>
    const int HeroPicks = 2;

    /// <summary>The levels of all charms.</summary>
    public static IEnumerable<int> Levels(Player player) =>
        player.Records.Get(CharmsRecord.Levels).Where(entry => entry.Key < CharmRules.CLASS_PERK_KEY).Select(entry => entry.Value);

    /// <summary>
    /// A hero without an entry counts as level 0.
    /// </summary>
    public static int LevelOf(Player player, HeroName hero) => player.Records.Get(CharmsRecord.Levels).GetValueOrDefault((int)hero);

    /// <summary>The charm levels of all elite heroes that the filter lets through.</summary>
    static int Sum(Player player, Func<HeroDataRaw, bool> filter) => Elites(player).Where(filter).Sum(hero => LevelOf(player, hero._name));

    /// <summary>
    /// Taken from the game's content, not from the heroes the player owns, so class sizes are the
    /// same for everybody on the same content.
    /// </summary>
    static IEnumerable<HeroDataRaw> Elites(Player player) => player.Content.Heroes.Where(hero => hero.IsElite);

    static CharmsRecord Record(Player player) => player.Records.Get(CharmsRecord.Key);

    [ServerFunction]
    static Claims LevelUp(Player player, LevelUpCharmCall request)
    {
        var hero = player.Heroes.Get(request.Id);
        if (hero.Rank < (int)RankType.GrandMaster)
            throw new Refusal("Only Grand Masters carry charms.");
        var pendants = player.Records.Get(CharmsRecord.Pendants);
        for (var i = 0; i < request.Attempts; i++)
        {
            // Read anew in each round, because the requirement depends on the level just raised.
            var needed = CharmRules.GetPendantRequirements(player.Tuning, player.Content.Hero(hero.Name), LevelOf(player, hero.Name));
            // Every pendant is checked before any is taken, so a level is never half paid. When
            // they run short, the levels already raised stay: 5 attempts with pendants for 3 give
            // three levels and a request to relaunch.
            if (needed is null || needed.Any(pendant => pendants.GetValueOrDefault(pendant.Key) < pendant.Value))
            {
                player.AskForRelaunch();
                break;
            }
            foreach (var (pendant, count) in needed)
                pendants.Raise(pendant, -count);
            player.Records.Get(CharmsRecord.Levels).Raise((int)hero.Name, 1);
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims LevelUpClassPerk(Player player, LevelUpCharmPerkCall request)
    {
        // The index packs the class and its tier together, TierLeng tiers to a class. If TierLeng
        // were 3, index 7 would belong to class 2. Classes from HeroClass.None on are refused.
        if (request.Index < 0 || request.Index >= (int)HeroClass.None * CharmRules.TierLeng)
            throw new Refusal("There is no such perk.");
        var perks = player.Records.Get(CharmsRecord.Levels);
        var key = CharmRules.CLASS_PERK_KEY + request.Index;
        var (kind, level) = ((HeroClass)(request.Index / CharmRules.TierLeng), perks.GetValueOrDefault(key));
        // The limit depends on how many elite heroes the class has. The summed charm levels are
        // only compared with the requirement, not spent.
        if (
            level >= CharmRules.GetClassPerkMaxLevel(player.Tuning, request.Index, Elites(player).Count(hero => hero._class == kind))
            || Sum(player, hero => hero._class == kind) < CharmRules.GetClassPerkRequirement(player.Tuning, request.Index, level)
        )
            throw new Refusal("The charms of this class are not strong enough.");
        perks[key] = level + 1;
        Record(player).MilestonePoints += CharmRules.GetPointsPerUpgrade(player.Tuning);
        return player.Claims;
    }

    [ServerFunction]
    static Claims Spin(Player player, CharmsSpinCall request)
    {
        if (request.AttemptList.Length != HeroPicks + CharmRules.PrizeSlots || request.Attempts < 0)
            throw new Refusal("A spin has two heroes and six prizes.");
        var record = Record(player);
        (record.HeroSelections, record.SlotSelections) = (request.AttemptList[..HeroPicks], request.AttemptList[HeroPicks..]);
        // With zero attempts the call only stores the selection, and -1 may mark an open place. A
        // real spin needs every place filled.
        CheckChoice(player, record, isComplete: request.Attempts > 0);
        player.Charge(Currency.CharmSpins, request.Attempts);
        // Each spin uses PrizesPerSpin rolls, and every roll pays separately. The checked product
        // throws on overflow.
        foreach (var roll in player.Rolls.Take(MivvoRolls.CharmSpins, checked(request.Attempts * CharmRules.PrizesPerSpin)))
        {
            var result = CharmRules.GetSpinResultIndex(player.Tuning, roll, record.HeroSelections, record.SlotSelections);
            // Results below CharmRules.Prizes are prizes; a higher one is itself the pendant's id,
            // and one such pendant is paid.
            player.Pay(result < CharmRules.Prizes ? Prize(player, result) : new(UserDataType.PendantsData, 1, result));
            record.WinPendant(result);
        }
        record.CountSpins(player.Tuning, request.Attempts);
        return player.Claims;
    }

    /// <summary>
    /// Refuses a selection that breaks a rule. In both loops -1 is an error only when the choice
    /// must be complete.
    /// </summary>
    static void CheckChoice(Player player, CharmsRecord record, bool isComplete)
    {
        var (heroes, slots) = (record.HeroSelections, record.SlotSelections);
        // A chosen hero must be an elite one and must not be in HeroCollections, which
        // ForgetWonPendants empties for a new week.
        foreach (var hero in heroes)
            if (hero == -1 ? isComplete : record.HeroCollections.Contains(hero) || Elites(player).All(elite => elite._index != hero))
                throw new Refusal("This hero's pendant cannot be won.");
        for (var slot = 0; slot < slots.Length; slot++)
            if (slots[slot] == -1 ? isComplete : !CharmRules.IsPrizeOfSlot(slot, slots[slot]))
                throw new Refusal("This prize is not for this slot.");
        // Open places are left out of the comparison: heroes -1 and -1 pass, 7 and 7 are refused.
        if (
            heroes[0] == heroes[1] && heroes[0] != -1
            || slots.Where(prize => prize >= 0).GroupBy(prize => prize).Any(same => same.Count() > 1)
        )
            throw new Refusal("Nothing can be chosen twice.");
    }

    static Reward Prize(Player player, int result) =>
        CharmRules.GetSpinPrize(
            player.Tuning,
            result,
            Stalls.GoldPackage(player, isPremium: false),
            Core.GetOozePackage(player.Tuning, player.XpLevel, 0)
        );

    /// <summary>
    /// Clearing the collection lets CheckChoice accept those heroes again.
    /// </summary>
    [NewDay]
    static void ForgetWonPendants(Player player, NewDay day)
    {
        if (day.IsNewWeek)
            Record(player).HeroCollections.Clear();
    }

    [ServerFunction, EarnedReward]
    static Claims CollectAchievements(Player player, CharmAchievementsCall request)
    {
        var record = Record(player);
        foreach (var achievement in request.AttemptList)
        {
            if (achievement is < 0 or >= CharmRules.Achievements)
                throw new Refusal("There is no such achievement.");
            // The number of earlier claims selects both the requirement and the reward, so one
            // achievement can be claimed in steps.
            var claims = record.AchievementCollections.GetValueOrDefault(achievement);
            // Faction achievements add up the charm levels of that faction's elite heroes. The
            // others count charms that have reached a level: levels 3, 5 and 8 against level 5
            // give 2.
            var current = CharmRules.GetAchievementFaction(achievement) is { } faction
                ? Sum(player, hero => StringX.IsOfFactionType(hero._type, faction))
                : Levels(player).Count(level => level >= CharmRules.GetAchievementLevel(player.Tuning, achievement));
            if (current < CharmRules.GetAchievementRequirement(player.Tuning, achievement, claims))
                throw new Refusal("This achievement is not reached yet.");
            player.Pay(CharmRules.GetAchievementReward(player.Tuning, achievement, claims));
            record.ClaimAchievement(player.Tuning, achievement);
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectTopMilestones(Player player, CharmMilestonesCall request)
    {
        var record = Record(player);
        for (var i = 0; i < request.Attempts; i++)
        {
            // The cost is looked up again after each claim, since it depends on how many were
            // collected. With 100 points and costs of 30 and 40, two attempts leave 30.
            var cost = CharmRules.GetTopMilestoneCost(player.Tuning, record.MilestoneCollections);
            if (record.MilestonePoints < cost)
                throw new Refusal("This milestone is not reached yet.");
            record.MilestonePoints -= cost;
            record.MilestoneCollections++;
            player.Pay(CharmRules.GetTopMilestoneReward(player.Tuning));
        }
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectWelcome(Player player, WelcomeCharmsCall _)
    {
        // Comes before the payment, because nothing else in this method limits the gift to one
        // time.
        Ledger.CollectOnce(player, CollectionType.WelcomeCharms);
        player.Pay(CharmRules.GetWelcomeGift(player.Tuning));
        return player.Claims;
    }
}
