/*
 * Dresses bare fighters for strength measurements. The constructor rolls a number of full outfits
 * for each hero in the pool and keeps the snapshots, so Dress only has to pick one by chance and
 * turn it into a Combatant. Both steps draw from the same Random, so a seed repeats its results
 * only while the order of calls stays the same.
 */
using Backend;
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>Fighters with all the gear that they can have.</summary>
/// <param name="outfits">For each fighter. Which weapons, dragons and boost perks they hold is left to chance.</param>
sealed class Wardrobe(Content content, IEnumerable<HeroDataRaw> pool, HeroStanding standing, int outfits, Random random)
{
    /// <summary>
    /// Filled once, on construction. The int array only supplies the count, and a hero name that
    /// occurs twice in the pool makes ToDictionary throw.
    /// </summary>
    readonly Dictionary<HeroName, FighterSnapshot[]> dressed = pool.ToDictionary(
        hero => hero._name,
        hero => Array.ConvertAll(new int[outfits], _ => FullOutfit(content, standing, random).Dress(content, hero._name, standing, 0))
    );

    /// <summary>
    /// The hero must be in the pool, or the lookup throws. Slot and Id come from the bare fighter,
    /// so it keeps its place in the battle.
    /// </summary>
    public Combatant Dress(Combatant bare) =>
        content.Muster.Hero(dressed[bare.Hero][random.Next(outfits)] with { Slot = bare.Slot, Id = bare.Id });

    /// <summary>Charms and boosts are for Grand Masters.</summary>
    static Outfit FullOutfit(Content content, HeroStanding standing, Random random)
    {
        var (tuning, isGrandMaster) = (content.Tables.Tuning, standing.Rank >= (int)RankType.GrandMaster);
        // Ids from 0 to 99 without an artifact, or with one that is not purple plus, drop out
        // here.
        var dragons = Enumerable
            .Range(0, 100)
            .Select(content.Tables.Artifacts.Find)
            .Where(kind => kind is { IsPurplePlus: true })
            .ToArray();
        random.Shuffle(dragons);
        // On average one slot in Slots + 1 draws from the desert zone instead of its own. Two
        // slots can then draw the same weapon, and DistinctBy keeps the first, so an outfit may
        // hold fewer weapons than slots.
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
