using static Rules.Enums;

namespace Rules;

/// <summary>A fighter of the team whose gear is handed out.</summary>
/// <param name="Power">At the fighter's own level.</param>
public sealed record TeamMember(string Id, HeroDataRaw Raw, HeroStanding Standing, int Power);

/// <param name="IsAuto">Nobody chose it: auto-equip has filled an empty slot.</param>
public readonly record struct HeldWeapon(WeaponType Weapon, int Stars, int Slot, bool IsAuto = false);

/// <summary>What the fighters of a team take into battle. Their pages and the backend both ask here, so they agree.</summary>
public static class TeamGear
{
    /// <summary>The weapons by the fighter's id. A weapon in a slot that has closed again, after a level reset, does nothing.</summary>
    /// <param name="usable">See <see cref="WeaponRules.Usable"/>.</param>
    /// <param name="autoEquip">Empty slots get what nobody in the team holds: the best weapons go to the highest fighters.</param>
    public static ILookup<string, HeldWeapon> Weapons(
        TuningDB tuning,
        IReadOnlyList<TeamMember> team,
        WeaponFormation formation,
        IReadOnlyDictionary<WeaponType, int> usable,
        int chapter,
        bool autoEquip
    )
    {
        var free = usable
            .Keys.Where(weapon => autoEquip && !team.Any(member => member.Id == formation.HolderOf(weapon)))
            .OrderBy(WeaponRules.ZoneOf)
            .ThenByDescending(weapon => usable[weapon])
            .ThenBy(static weapon => weapon)
            .ToList();
        var held = new List<(string Id, HeldWeapon Weapon)>();
        foreach (
            var member in team.OrderByDescending(static member => member.Standing.Level).ThenByDescending(static member => member.Power)
        )
            for (var slot = 0; slot < WeaponRules.OpenSlots(tuning, member.Standing.Level, chapter); slot++)
                if (formation.In(member.Id, slot) is { } own && usable.TryGetValue(own, out var stars))
                    held.Add((member.Id, new(own, stars, slot)));
                else if (free.FindIndex(weapon => WeaponRules.Fits(weapon, slot)) is >= 0 and var place)
                {
                    held.Add((member.Id, new(free[place], usable[free[place]], slot, IsAuto: true)));
                    free.RemoveAt(place);
                }
        return held.ToLookup(static entry => entry.Id, static entry => entry.Weapon);
    }

    public static int DragonSlots(HeroStanding standing) => standing.Rank >= (int)RankType.GrandMaster ? 2 : 1;

    /// <summary>The dragons that auto-equip adds, by the fighter's id: the best that nobody in the team holds, no kind twice.</summary>
    /// <param name="describe">Gives the dragon's kind, its level and who in this team holds it.</param>
    public static ILookup<string, T> AutoDragons<T>(
        IReadOnlyList<TeamMember> team,
        IEnumerable<T> dragons,
        Func<T, (ArtifactDataRaw Kind, int Level, string? Holder)> describe
    )
    {
        var all = dragons.Select(dragon => (Dragon: dragon, Is: describe(dragon))).ToList();
        var free = all.Where(dragon => !team.Any(member => member.Id == dragon.Is.Holder))
            .OrderByDescending(static dragon => ArtifactRules.GetStars(dragon.Is.Level))
            .ThenByDescending(static dragon => dragon.Is.Kind.RankIndex)
            .ThenByDescending(static dragon => dragon.Is.Kind.Index)
            .ThenByDescending(static dragon => dragon.Is.Level)
            .ToList();
        var given = new List<(string Id, T Dragon)>();
        foreach (
            var member in team.OrderByDescending(static member =>
                (
                    member.Standing.Level,
                    member.Standing.Ascension,
                    member.Standing.Rank,
                    member.Raw.GetTierPriority(2),
                    member.Raw.GetTierPriority(0),
                    member.Raw._index
                )
            )
        )
        {
            var kinds = all.Where(dragon => dragon.Is.Holder == member.Id).Select(static dragon => dragon.Is.Kind).ToList();
            var room = DragonSlots(member.Standing);
            while (kinds.Count < room && free.FindIndex(dragon => !kinds.Contains(dragon.Is.Kind)) is >= 0 and var place)
            {
                kinds.Add(free[place].Is.Kind);
                given.Add((member.Id, free[place].Dragon));
                free.RemoveAt(place);
            }
        }
        return given.ToLookup(static entry => entry.Id, static entry => entry.Dragon);
    }
}
