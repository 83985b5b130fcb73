using static Rules.Enums;

namespace Rules;

/// <summary>Which heroes a promotion consumes. It depends on the rank that the hero holds.</summary>
public class HeroRecipe
{
    public HeroRecipe(HeroDataRaw hero, int rank)
    {
        Type = hero._type;
        switch ((RankType)rank)
        {
            case RankType.Base or RankType.BasePlus or RankType.SuperPlus or RankType.ElitePlus:
                (Rank, Amount) = ((RankType)rank, 2);
                break;
            case RankType.Super:
                (Name, Rank, Amount) = (hero._name, RankType.Super, 2);
                break;
            case RankType.Elite:
                (Name, Rank) = (hero._name, RankType.Elite);
                break;
            case RankType.Ultra:
                (Name, Rank) = (hero._name, RankType.ElitePlus);
                break;
            case RankType.UltraPlus:
                Rank = RankType.UltraPlus;
                break;
            case RankType.MasterPlus:
                (Name, Rank, Amount) = (hero._name, RankType.ElitePlus, 2);
                break;
            case RankType.Master or (>= RankType.GrandMaster and <= RankType.GrandMaster4):
                Rank = RankType.UltraPlus;
                (Name2, Rank2, Amount2) = (hero._name, RankType.ElitePlus, rank == (int)RankType.GrandMaster4 ? 2 : 1);
                break;
        }
    }

    /// <summary>The first ingredient: a copy of this hero, or with None a hero of the faction below Elite.</summary>
    public HeroName Name { get; } = HeroName.None;
    public RankType Rank { get; } = RankType.None;
    public ColorType Type { get; }
    public int Amount { get; } = 1;

    public RankType Rank2 { get; } = RankType.None;
    public HeroName Name2 { get; } = HeroName.None;
    public ColorType Type2 { get; } = ColorType.None;

    /// <summary>0: there is no second ingredient.</summary>
    public int Amount2 { get; }

    public int TotalAmount => Amount + Amount2;

    /// <summary>Whether the player may use a hero as the first ingredient. Unlike <see cref="IsFirst"/> this allows another Elite.</summary>
    public bool AcceptsAsFirst(HeroDataRaw hero, int rank) =>
        rank == (int)Rank && hero._type == Type && (Name == HeroName.None || hero._name == Name);

    /// <summary>Whether a hero counts as the first ingredient when the game says that a promotion is ready.</summary>
    public bool IsFirst(HeroDataRaw hero, int rank) =>
        rank == (int)Rank
        && (Rank != RankType.UltraPlus || !hero.IsElite)
        && (Name != HeroName.None ? hero._name == Name : Type == ColorType.None || hero._type == Type && !hero.IsElite);

    /// <summary>Whether a hero can be the second ingredient.</summary>
    public bool IsSecond(HeroDataRaw hero, int rank) =>
        Amount2 > 0
        && rank == (int)Rank2
        && (Name2 == HeroName.None || hero._name == Name2)
        && (Type2 == ColorType.None || hero._type == Type2);

    /// <summary>Whether the game itself would use this hero. It asks before the player uses up an Elite that the recipe does not name.</summary>
    public bool Proposes(HeroDataRaw hero, int rank) => IsFirst(hero, rank) || IsSecond(hero, rank);

    /// <summary>Whether these heroes, the promoted one not among them, can pay for the promotion.</summary>
    public bool CanBePaidBy(IEnumerable<(HeroDataRaw Hero, int Rank)> others)
    {
        int first = 0,
            second = 0;
        foreach (var (hero, rank) in others)
        {
            if (IsFirst(hero, rank))
                first++;
            if (IsSecond(hero, rank))
                second++;
            if (first >= Amount && second >= Amount2)
                return true;
        }
        return false;
    }
}

/// <summary>How far a hero can be promoted.</summary>
public static class PromotionRules
{
    public static int GetMaxRank(TuningDB tuning, HeroDataRaw hero) => tuning.GetValue(TuningStats.Hero_MaxRanks, (int)hero._rarity);

    public static int GetStartingRank(TuningDB tuning, HeroDataRaw hero) => GetStartingRank(tuning, hero._rarity);

    public static int GetStartingRank(TuningDB tuning, RarityType rarity) => tuning.GetValue(TuningStats.Hero_StartingRanks, (int)rarity);

    /// <summary>Ascensions past Grand Master IV exist only while the temple is open.</summary>
    public static bool IsRankMaxedOut(TuningDB tuning, HeroDataRaw hero, HeroStanding standing, bool isTempleOpen) =>
        isTempleOpen && standing.Rank >= (int)RankType.GrandMaster4
            ? standing.Ascension >= TempleRules.ASCENSION_CAP
            : standing.Rank >= GetMaxRank(tuning, hero);

    /// <summary>The hero after a promotion.</summary>
    public static HeroStanding RankUp(HeroStanding hero) =>
        hero.Rank >= (int)RankType.GrandMaster4 ? hero with { Ascension = hero.Ascension + 1 } : hero with { Rank = hero.Rank + 1 };

    /// <summary>Candles for the next promotion; nothing before Grand Master IV.</summary>
    public static int GetCandleCost(TuningDB tuning, HeroStanding hero) =>
        hero.Rank >= (int)RankType.GrandMaster4 ? tuning.GetValue(TuningStats.AscensionCoins_Tuning, hero.Ascension + 1) : 0;

    /// <summary>An elite stays behind while another copy of it stands higher: the copies are that one's fodder.</summary>
    public static bool IsOutranked(HeroDataRaw hero, int rank, IEnumerable<(HeroDataRaw Hero, int Rank)> owned) =>
        hero._rarity == RarityType.Elite
        && rank >= (int)RankType.ElitePlus
        && owned.Any(other => other.Hero._name == hero._name && other.Rank > rank);
}
