using Backend;
using Backend.Battle;
using Battles;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>Every fighter among those of their rarity, all at their highest rank and level and with all the gear that they can have.</summary>
static class FullGearReport
{
    const int Fights = 12_000,
        Outfits = 40,
        Lowest = 40,
        Highest = 60;

    /// <returns>Whether everybody wins 40 to 60 of 100.</returns>
    public static bool Print(RandomBattles battles)
    {
        var content = new Content(RandomBattles.Assets(), Title.Production, GameCalendar.Week(new DateTime(2026, 5, 6)));
        var (simulator, random, holds) = (new BattleSimulator(content.Battles), new Random(1), true);
        foreach (var equals in battles.Heroes.GroupBy(hero => hero.IsElite ? RarityType.Elite : hero._rarity))
        {
            var pool = equals.ToArray();
            var rank = PromotionRules.GetMaxRank(content.Tables.Tuning, pool[0]);
            var standing = new HeroStanding(HeroLevels.CapOfRank(content.Tables.Tuning, rank), rank);
            var dressed = pool.ToDictionary(
                hero => hero._name,
                hero => Array.ConvertAll(new int[Outfits], _ => Dress(content, hero._name, standing, random))
            );
            var results = new List<(HeroName Hero, bool Won)>();
            for (var i = 0; i < Fights * pool.Length / 24; i++)
            {
                var setup = battles.Make(i, pool, standing.Level, rank);
                var won = simulator.Run(setup with { Combatants = [.. setup.Combatants.Select(Dressed)] }).IsVictorious;
                results.AddRange(setup.Combatants.Select(fighter => (fighter.Hero, fighter.Slot < 6 == won)));
            }
            var rates = results
                .GroupBy(result => result.Hero, result => result.Won)
                .Select(fights => (Hero: fights.Key, Rate: 100.0 * fights.Count(won => won) / fights.Count()))
                .OrderByDescending(one => one.Rate)
                .ToList();
            holds &= rates[^1].Rate >= Lowest && rates[0].Rate <= Highest;
            Console.WriteLine($"{equals.Key}, level {standing.Level}: {rates[^1].Rate:0.0} to {rates[0].Rate:0.0} wins of 100");
            foreach (var line in rates.Chunk(8))
                Console.WriteLine(string.Concat(line.Select(one => $"{one.Hero, 12} {one.Rate:0}")));

            Combatant Dressed(Combatant bare) =>
                content.Muster.Hero(dressed[bare.Hero][random.Next(Outfits)] with { Slot = bare.Slot, Id = bare.Id });
        }
        return holds;
    }

    public static FighterSnapshot Dress(Content content, HeroName hero, HeroStanding standing, Random random) =>
        FullOutfit(content, standing, random).Dress(content, hero, standing, 0);

    /// <summary>Which weapons, dragons and boost perks is left to chance. Charms and boosts are for Grand Masters.</summary>
    static Outfit FullOutfit(Content content, HeroStanding standing, Random random)
    {
        var (tuning, isGrandMaster) = (content.Tables.Tuning, standing.Rank >= (int)RankType.GrandMaster);
        var dragons = Enumerable
            .Range(0, 100)
            .Select(content.Tables.Artifacts.Find)
            .Where(kind => kind is { IsPurplePlus: true })
            .ToArray();
        random.Shuffle(dragons);
        return new()
        {
            Weapons =
            [
                .. Enumerable
                    .Range(0, WeaponRules.Slots)
                    .Select(slot => (Slot: slot, Zone: random.Next(WeaponRules.Slots + 1) == 0 ? WeaponRules.DesertZone : slot))
                    .Select(place => new HeldWeapon(
                        WeaponRules.OfZone(place.Zone).ElementAt(random.Next(WeaponRules.PerZone)),
                        StallRules.LanternStars,
                        place.Slot
                    ))
                    .DistinctBy(held => held.Weapon),
            ],
            Dragons = [.. dragons.Take(TeamGear.DragonSlots(standing)).Select(kind => (kind!, kind!.MaxLevel))],
            Mastery = _ => TechTreeRules.GetMaxLevelDefault(tuning),
            ClassPerk = _ => tuning.GetCount(TuningStats.Charms_ClassPerkRequirements_Tier1),
            Charm = isGrandMaster ? tuning.GetMax(TuningStats.Charms_SkillsRequirements_Tier4) : 0,
            HardTiers = isGrandMaster ? [.. HardBoostRules.BoostStats.Select(_ => tuning.GetCount(TuningStats.HardBoost_Odds))] : [],
            HardChoices = [.. HardBoostRules.BoostStats.Select(_ => random.Next(3))],
        };
    }
}
