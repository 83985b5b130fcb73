using static Rules.Enums;

namespace Rules;

public enum TipKind
{
    /// <summary>New fighters can be had, and may be better.</summary>
    Summon,

    /// <summary>There is enough for levels. Spent on the lowest first, it lifts the fighter to <see cref="TeamTip.Amount"/>.</summary>
    Level,

    /// <summary>The mode lifts all fighters to a common level, and there is enough to raise it: the fighter is the one who holds it back.</summary>
    CommonLevel,

    /// <summary>Weapons or dragons lie unused, and the team has free slots for them.</summary>
    Equip,

    /// <summary>The fighters at home can pay for the next rank.</summary>
    Promote,

    /// <summary>The fighter waits at home and is stronger than <see cref="TeamTip.Other"/>.</summary>
    Join,

    /// <summary>The fighter stands behind, and in front of them <see cref="TeamTip.Other"/>, who takes fewer blows.</summary>
    Front,

    /// <summary>The next level lacks so much of a currency.</summary>
    Save,

    /// <summary>Fighters are missing for the next rank.</summary>
    Gather,

    /// <summary>What is always true, for those who have little left to do: every level helps, and Tanks belong in front.</summary>
    AnyLevel,
    AnyLine,
}

/// <summary>One way to a stronger team.</summary>
/// <param name="Gain">Power that the team wins by it, 0 where the player has to wait.</param>
/// <param name="Amount">The level to reach, the common level, or the amount that is lacking.</param>
public readonly record struct TeamTip(
    TipKind Kind,
    double Gain = 0,
    TeamMember? Fighter = null,
    TeamMember? Other = null,
    int Amount = 0,
    Currency Currency = Currency.Gold
);

/// <summary>What a player can do for a team that has lost. All of it is possible at once, and the most useful comes first.</summary>
/// <param name="power">A fighter's power with this standing.</param>
public sealed class TeamTips(TuningDB tuning, Func<HeroDataRaw, HeroStanding, int> power)
{
    public const int Shown = 3;

    /// <summary>A summon may bring a better fighter, or fodder: what it is worth in parts of a fighter's power.</summary>
    const double SummonWorth = 0.05,
        MostSummons = 10;

    // Measured in fights for the first islands' bosses: what wins as many of them as so much power.
    /// <summary>The right places of two fighters, in parts of the team's power.</summary>
    const double LineWorth = 0.03;

    /// <summary>Levels raise more than the power says.</summary>
    const double LevelWorth = 1.5;

    /// <summary>A weapon or a dragon, in parts of the team's power.</summary>
    const double GearWorth = 0.005;

    /// <summary>Below this somebody's class and skills matter more than their power.</summary>
    public const double ClearlyStronger = 1.1;

    public required IReadOnlyList<TeamMember> Owned { get; init; }

    /// <summary>Who has lost, by place: the first three stand in front.</summary>
    public required IReadOnlyDictionary<int, TeamMember> Team { get; init; }
    public required Func<Currency, long> Balance { get; init; }

    /// <summary>Those that are paid for, or only have to be claimed.</summary>
    public int Summons { get; init; }

    /// <summary>The player has Gems for more. Whatever is free comes first.</summary>
    public bool CanBuySummons { get; init; }

    /// <summary>The player can promote already.</summary>
    public bool HasPromotions { get; init; } = true;

    /// <summary>Weapons and dragons that the team could take along and does not.</summary>
    public int UnusedGear { get; init; }

    /// <summary>The mode lifts all fighters to the player's common level.</summary>
    public bool LiftsHeroes { get; init; }

    /// <summary>Only these may come.</summary>
    public ColorType Faction { get; init; } = ColorType.None;

    /// <summary>One of each kind first, then others that help at once: to wait twice is one tip said twice.</summary>
    public List<TeamTip> Find()
    {
        lifted = LiftsHeroes ? HeroLevels.GetLiftedLevel(Owned.Select(LevelOf)) : null;
        List<TeamTip> all = [];
        foreach (var tip in FindAll().OrderByDescending(static tip => tip.Gain))
            if (!all.Exists(better => Replaces(better, tip) || Replaces(tip, better)))
                all.Add(tip);
        var best = all.DistinctBy(static tip => tip.Kind).ToList();
        return
        [
            .. best,
            .. all.Except(best).Where(static tip => tip.Gain > 0),
            new(TipKind.AnyLine),
            new(TipKind.AnyLevel, Amount: lifted ?? 0),
        ];
    }

    /// <summary>Whoever is to leave needs no better place, rank or level.</summary>
    static bool Replaces(TeamTip join, TeamTip tip) =>
        join.Kind == TipKind.Join && tip.Kind is not TipKind.Join && (tip.Fighter == join.Other || tip.Other == join.Other);

    int? lifted;

    IEnumerable<TeamTip> FindAll()
    {
        List<TeamMember> team = [.. Team.Values];
        if (team.Count == 0)
            return [];
        var ids = team.Select(static member => member.Id).ToHashSet();
        var home = Owned.Where(hero => !ids.Contains(hero.Id)).ToList();
        var joins = FindJoins(team, home).ToList();
        return
        [
            .. FindSummon(team),
            .. FindLevels(team.FindAll(hero => !joins.Exists(join => join.Other == hero))), // not for those who are to leave
            .. FindGear(team),
            .. FindRanks(team, home),
            .. joins,
            .. FindLine(team),
        ];
    }

    /// <summary>No fighter may come twice, so a place stays empty.</summary>
    bool IsShort => Owned.DistinctBy(static hero => hero.Raw._name).Count() < 6;

    IEnumerable<TeamTip> FindSummon(List<TeamMember> team)
    {
        // The further a team has come, the more new fighters one of its ranks takes.
        var worth = SummonWorth * Math.Min(Summons, MostSummons) / (1 + team.Min(static hero => hero.Standing.Rank));
        if (Summons > 0)
            yield return new(TipKind.Summon, team.Min(PowerOf) * (IsShort ? 1 : worth));
        else if (CanBuySummons)
            yield return new(TipKind.Summon, 1);
    }

    IEnumerable<TeamTip> FindLevels(List<TeamMember> team)
    {
        var (before, after) = (Risers(team), Raise(Risers(team)));
        // Among equals the strongest is named: another tip may replace the weakest.
        var (hero, risen) = before
            .Zip(after)
            .Where(hero => LevelOf(hero.Second) > LevelOf(hero.First) && Gains(hero.First))
            .OrderBy(static hero => LevelOf(hero.First))
            .ThenByDescending(hero => PowerOf(hero.First))
            .FirstOrDefault();
        if (hero is not null)
            yield return new(
                LiftsHeroes ? TipKind.CommonLevel : TipKind.Level,
                LevelWorth * (Strength(team, after) - Strength(team, before)),
                hero,
                Amount: LevelOf(risen)
            );
        foreach (var poor in before.Where(hero => !IsCapped(hero.Standing) && IsIn(team, hero)).OrderBy(LevelOf))
            if (HeroCosts.FindLacking(tuning, LevelOf(poor), Balance) is { } currency)
            {
                var price = HeroCosts.LevelUp(tuning, LevelOf(poor)).First(cost => cost.Currency == currency).Amount;
                yield return new(TipKind.Save, 0, poor, Amount: (int)(price - Balance(currency)), Currency: currency);
            }

        // The common level is that of the sixth highest. If they are not in the team, it is worth its price only if most rise with it.
        bool Gains(TeamMember hero) =>
            lifted is null || LevelOf(hero) == lifted && (IsIn(team, hero) || 2 * team.Count(RisesAlong) > team.Count);

        bool RisesAlong(TeamMember member) => LevelOf(member) <= lifted && HeroLevels.GetLevelCap(tuning, member.Standing) > lifted;
    }

    static bool IsIn(List<TeamMember> team, TeamMember hero) => team.Exists(member => member.Id == hero.Id);

    IEnumerable<TeamTip> FindGear(List<TeamMember> team)
    {
        if (UnusedGear > 0)
            yield return new(TipKind.Equip, UnusedGear * GearWorth * team.Sum(PowerOf));
    }

    /// <summary>Nobody of the team is used up for another one's rank.</summary>
    IEnumerable<TeamTip> FindRanks(List<TeamMember> team, List<TeamMember> home)
    {
        var now = Strength(team, Raise(Risers(team)));
        foreach (var hero in team)
        {
            if (PromotionRules.IsRankMaxedOut(tuning, hero.Raw, hero.Standing, isTempleOpen: false))
                continue;
            if (
                !HasPromotions
                || PromotionRules.IsOutranked(hero.Raw, hero.Standing.Rank, Owned.Select(AsFodder))
                || !new HeroRecipe(hero.Raw, hero.Standing.Rank).CanBePaidBy(home.Select(AsFodder))
            )
            {
                if (IsCapped(hero.Standing)) // the others can still level up
                    yield return new(TipKind.Gather, 0, hero);
                continue;
            }
            var promoted = team.ConvertAll(one => one == hero ? one with { Standing = PromotionRules.RankUp(one.Standing) } : one);
            yield return new(TipKind.Promote, Strength(promoted, Raise(Risers(promoted))) - now, hero);
        }
    }

    /// <summary>The strongest at home come for the weakest.</summary>
    IEnumerable<TeamTip> FindJoins(List<TeamMember> team, List<TeamMember> home)
    {
        var kinds = team.Select(static member => member.Raw._name).ToHashSet();
        var strongest = home.Where(hero => !kinds.Contains(hero.Raw._name) && IsAllowed(hero))
            .OrderByDescending(PowerOf)
            .DistinctBy(static hero => hero.Raw._name);
        var places = team.OrderBy(PowerOf).ToList();
        foreach (var hero in strongest)
            if (places.Find(member => IsStronger(Heir(hero, member), member)) is { } other)
            {
                places.Remove(other);
                var heir = Heir(hero, other);
                yield return new(TipKind.Join, PowerOf(heir) - PowerOf(other), hero, other, heir == hero ? 0 : LevelOf(heir));
            }
    }

    /// <summary>The fighter with what a free reset of the other pays for.</summary>
    TeamMember Heir(TeamMember hero, TeamMember other) =>
        !LiftsHeroes && HeroCosts.ResetPrice(tuning, LevelOf(other)) == 0 && LevelOf(other) > LevelOf(hero)
            ? hero with
            {
                Standing = hero.Standing with { Level = LevelOf(other) },
            }
            : hero;

    /// <summary>Tanks have more power than Supports by nature, which is no reason to replace one: there, level and rank must speak too.</summary>
    bool IsStronger(TeamMember hero, TeamMember member) =>
        PowerOf(hero) > PowerOf(member) * ClearlyStronger
        && (
            hero.Raw._class == member.Raw._class
            || PowerOf(hero) / hero.Raw._power_raw > PowerOf(member) / member.Raw._power_raw * ClearlyStronger
        );

    /// <summary>The front row takes most blows: it is for Tanks, then for Brawlers.</summary>
    IEnumerable<TeamTip> FindLine(List<TeamMember> team)
    {
        if (FindWrongPlaces(Team, static hero => hero.Raw) is var (back, front))
            yield return new(TipKind.Front, team.Sum(PowerOf) * LineWorth, Team[back], Team[front]);
    }

    /// <summary>Where somebody sturdy stands behind, and somebody frailer in front.</summary>
    public static (int Back, int Front)? FindWrongPlaces<T>(IReadOnlyDictionary<int, T> team, Func<T, HeroDataRaw> raw)
    {
        var rows = team.Select(place => (Slot: place.Key, Raw: raw(place.Value))).ToLookup(static place => place.Slot < 3);
        if (!rows[true].Any() || !rows[false].Any())
            return null;
        var sturdy = rows[false].MinBy(static place => PlaceOf(place.Raw));
        var frail = rows[true]
            .MinBy(static place => (place.Raw._class <= HeroClass.Brawler, place.Raw._class == HeroClass.Tank, place.Raw._hp_raw));
        return sturdy.Raw._class <= HeroClass.Brawler && sturdy.Raw._class < frail.Raw._class ? (sturdy.Slot, frail.Slot) : null;
    }

    /// <summary>Whoever has the lowest belongs in front.</summary>
    public static (HeroClass, int) PlaceOf(HeroDataRaw hero) => (hero._class, -hero._hp_raw);

    static (HeroDataRaw, int) AsFodder(TeamMember hero) => (hero.Raw, hero.Standing.Rank);

    bool IsAllowed(TeamMember hero) => Faction == ColorType.None || StringX.IsOfFactionType(hero.Raw._type, Faction);

    bool IsCapped(HeroStanding hero) => hero.Level >= HeroLevels.GetLevelCap(tuning, hero);

    // ---------- power ----------

    /// <summary>At the level at which they have fought.</summary>
    double PowerOf(TeamMember hero) => PowerOf(hero, lifted);

    double PowerOf(TeamMember hero, int? lifted) =>
        power(hero.Raw, hero.Standing with { Level = HeroLevels.GetAutoLevel(tuning, hero.Standing, lifted) });

    static int LevelOf(TeamMember hero) => hero.Standing.Level;

    /// <summary>Those whose levels count in this fight.</summary>
    List<TeamMember> Risers(List<TeamMember> team) => LiftsHeroes ? [.. Owned.OrderByDescending(LevelOf).Take(6)] : team;

    double Strength(List<TeamMember> team, List<TeamMember> risers) =>
        LiftsHeroes ? team.Sum(hero => PowerOf(hero, HeroLevels.GetLiftedLevel(risers.Select(LevelOf)))) : risers.Sum(PowerOf);

    /// <summary>The same fighters when all that the player has is spent on them, the lowest first.</summary>
    List<TeamMember> Raise(List<TeamMember> heroes)
    {
        List<TeamMember> risen = [.. heroes];
        var spent = new Dictionary<Currency, long>();
        while (true)
        {
            var lowest = -1;
            for (var i = 0; i < risen.Count; i++)
                if (
                    (lowest < 0 || LevelOf(risen[i]) < LevelOf(risen[lowest]))
                    && !IsCapped(risen[i].Standing)
                    && HeroCosts.FindLacking(tuning, LevelOf(risen[i]), Left) is null
                )
                    lowest = i;
            if (lowest < 0)
                return risen;
            foreach (var (currency, amount) in HeroCosts.LevelUp(tuning, LevelOf(risen[lowest])))
                spent[currency] = spent.GetValueOrDefault(currency) + amount;
            risen[lowest] = risen[lowest] with { Standing = risen[lowest].Standing with { Level = LevelOf(risen[lowest]) + 1 } };
        }

        long Left(Currency currency) => Balance(currency) - spent.GetValueOrDefault(currency);
    }
}
