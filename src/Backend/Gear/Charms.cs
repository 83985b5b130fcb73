using System.Globalization;
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's charms: levels by kind of hero, perks by class, and what they have selected for their spins.</summary>
static class Charms
{
    const int HeroPicks = 2;

    /// <summary>Charm levels by the hero's number.</summary>
    public static Dictionary<int, int> Levels(Player player) =>
        player
            .Records.Object(UserDataType.CharmsPerks)
            .Select(entry => (Key: int.Parse(entry.Key, CultureInfo.InvariantCulture), entry.Value))
            .Where(entry => entry.Key < CharmRules.CLASS_PERK_KEY)
            .ToDictionary(entry => entry.Key, entry => (int)entry.Value!);

    public static int LevelOf(Player player, HeroName hero) => player.Records.Object(UserDataType.CharmsPerks).Int(((int)hero).ToString());

    /// <summary>The charm levels of all elite heroes that the filter lets through.</summary>
    static int Sum(Player player, Func<HeroDataRaw, bool> filter) => Elites(player).Where(filter).Sum(hero => LevelOf(player, hero._name));

    static IEnumerable<HeroDataRaw> Elites(Player player) => player.Content.Heroes.Where(hero => hero.IsElite);

    static JsonObject Record(Player player) => player.Records.Object(UserDataType.CharmsData);

    [ServerFunction]
    static Claims LevelUp(Player player, LevelUpCharmCall request)
    {
        var hero = player.Heroes.Get(request.Id);
        if (hero.Rank < (int)RankType.GrandMaster)
            throw new Refusal("Only Grand Masters carry charms.");
        var pendants = player.Records.Object(UserDataType.PendantsData);
        for (var i = 0; i < request.Attempts; i++)
        {
            var needed = CharmRules.GetPendantRequirements(player.Tuning, player.Content.Hero(hero.Name), LevelOf(player, hero.Name));
            if (needed is null || needed.Any(pendant => pendants.Int(pendant.Key.ToString()) < pendant.Value))
            {
                player.AskForRelaunch();
                break;
            }
            foreach (var (pendant, count) in needed)
                pendants.Raise(pendant.ToString(), -count);
            player.Records.Object(UserDataType.CharmsPerks).Raise(((int)hero.Name).ToString(), 1);
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims LevelUpClassPerk(Player player, LevelUpCharmPerkCall request)
    {
        if (request.Index < 0 || request.Index >= (int)HeroClass.None * CharmRules.TierLeng)
            throw new Refusal("There is no such perk.");
        var perks = player.Records.Object(UserDataType.CharmsPerks);
        var key = (CharmRules.CLASS_PERK_KEY + request.Index).ToString();
        var (kind, level) = ((HeroClass)(request.Index / CharmRules.TierLeng), perks.Int(key));
        if (
            level >= CharmRules.GetClassPerkMaxLevel(player.Tuning, request.Index, Elites(player).Count(hero => hero._class == kind))
            || Sum(player, hero => hero._class == kind) < CharmRules.GetClassPerkRequirement(player.Tuning, request.Index, level)
        )
            throw new Refusal("The charms of this class are not strong enough.");
        perks[key] = level + 1;
        Record(player).Raise("milestonePoints", CharmRules.GetPointsPerUpgrade(player.Tuning));
        return player.Claims;
    }

    [ServerFunction]
    static Claims Spin(Player player, CharmsSpinCall request)
    {
        if (request.AttemptList.Length != HeroPicks + CharmRules.PrizeSlots || request.Attempts < 0)
            throw new Refusal("A spin has two heroes and six prizes.");
        var (heroes, slots) = (request.AttemptList[..HeroPicks], request.AttemptList[HeroPicks..]);
        CheckChoice(player, heroes, slots, isComplete: request.Attempts > 0);
        player.Charge(Currency.CharmSpins, request.Attempts);
        foreach (var roll in player.Rolls.Take(MivvoRolls.CharmSpins, checked(request.Attempts * CharmRules.PrizesPerSpin)))
            Pay(player, CharmRules.GetSpinResultIndex(player.Tuning, roll, heroes, slots), heroes);
        var record = Record(player);
        record["heroSelections"] = heroes.ToJsonArray();
        record["slotSelections"] = slots.ToJsonArray();
        record.Raise("milestonePoints", request.Attempts * CharmRules.GetPointsPerSpin(player.Tuning));
        record.Raise("spinCount", request.Attempts);
        return player.Claims;
    }

    static void CheckChoice(Player player, int[] heroes, int[] slots, bool isComplete)
    {
        var collected = Record(player).Array("heroCollections").Ints();
        foreach (var hero in heroes)
            if (hero == -1 ? isComplete : collected.Contains(hero) || Elites(player).All(elite => elite._index != hero))
                throw new Refusal("This hero's pendant cannot be won.");
        for (var slot = 0; slot < slots.Length; slot++)
            if (slots[slot] == -1 ? isComplete : !CharmRules.IsPrizeOfSlot(slot, slots[slot]))
                throw new Refusal("This prize is not for this slot.");
        if (
            heroes[0] == heroes[1] && heroes[0] != -1
            || slots.Where(prize => prize >= 0).GroupBy(prize => prize).Any(same => same.Count() > 1)
        )
            throw new Refusal("Nothing can be chosen twice.");
    }

    static void Pay(Player player, int result, int[] heroes)
    {
        if (result < CharmRules.Prizes)
        {
            player.Pay(
                CharmRules.GetSpinPrize(
                    player.Tuning,
                    result,
                    Stalls.GoldPackage(player, isPremium: false),
                    Core.GetOozePackage(player.Tuning, player.XpLevel, 0)
                )
            );
            return;
        }
        player.Records.Object(UserDataType.PendantsData).Raise(result.ToString(), 1);
        if (result < PendantData.HERO_PENDANT_ADD_ON)
            return;
        // A hero's own pendant is won once a week; then another hero has to be chosen.
        var won = PendantData.GetHeroFromPendantRaw(result);
        Record(player).Array("heroCollections").Add(won);
        heroes[Array.IndexOf(heroes, won)] = -1;
    }

    [NewDay]
    static void ForgetWonPendants(Player player, NewDay day)
    {
        if (day.IsNewWeek && player.Records.Has(UserDataType.CharmsData))
            Record(player).Remove("heroCollections");
    }

    [ServerFunction, EarnedReward]
    static Claims CollectAchievements(Player player, CharmAchievementsCall request)
    {
        var claimed = Record(player).Object("AchievementCollections");
        foreach (var achievement in request.AttemptList)
        {
            if (achievement is < 0 or >= CharmRules.Achievements)
                throw new Refusal("There is no such achievement.");
            var claims = claimed.Int(achievement.ToString());
            var current = CharmRules.GetAchievementFaction(achievement) is { } faction
                ? Sum(player, hero => StringX.IsOfFactionType(hero._type, faction))
                : Levels(player).Values.Count(level => level >= CharmRules.GetAchievementLevel(player.Tuning, achievement));
            if (current < CharmRules.GetAchievementRequirement(player.Tuning, achievement, claims))
                throw new Refusal("This achievement is not reached yet.");
            player.Pay(CharmRules.GetAchievementReward(player.Tuning, achievement, claims));
            Record(player).Raise("milestonePoints", CharmRules.GetAchievementPoints(player.Tuning, achievement));
            claimed[achievement.ToString()] = claims + 1;
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectTopMilestones(Player player, CharmMilestonesCall request)
    {
        var record = Record(player);
        for (var i = 0; i < request.Attempts; i++)
        {
            var cost = CharmRules.GetTopMilestoneCost(player.Tuning, record.Int("milestoneCols"));
            if (record.Int("milestonePoints") < cost)
                throw new Refusal("This milestone is not reached yet.");
            record.Raise("milestonePoints", -cost);
            record.Raise("milestoneCols", 1);
            player.Pay(CharmRules.GetTopMilestoneReward(player.Tuning));
        }
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectWelcome(Player player, WelcomeCharmsCall _)
    {
        Ledger.CollectOnce(player, "WelcomeCharms");
        player.Pay(CharmRules.GetWelcomeGift(player.Tuning));
        return player.Claims;
    }
}
