using static Rules.Enums;

namespace Rules;

/// <summary>
/// Who holds which weapon in one team: a weapon has one holder, a slot one weapon. Stored as texts: the weapon's number gives the
/// holder's id, and a desert weapon's name gives its slot.
/// </summary>
public sealed class WeaponFormation
{
    /// <summary>The formations as they are stored, by team key.</summary>
    public static readonly RecordKey<Dictionary<string, Dictionary<string, string>>> Key = new(UserDataType.WeaponsFormation_v2);

    readonly SortedDictionary<WeaponType, (string Holder, int Slot)> places = [];

    public IReadOnlyDictionary<WeaponType, (string Holder, int Slot)> Places => places;

    /// <summary>What was read named an unknown weapon, a weapon twice, a slot twice, or a desert weapon without a slot. That part is left out.</summary>
    public bool WasFaulty { get; private set; }

    /// <param name="isOwned">Weapons of fighters that are gone are dropped, without setting <see cref="WasFaulty"/>.</param>
    public static WeaponFormation Read(Dictionary<string, string>? stored, Func<string, bool> isOwned)
    {
        var formation = new WeaponFormation();
        foreach (var (key, holder) in stored ?? [])
        {
            if (!int.TryParse(key, out var number) || !isOwned(holder))
                continue;
            var weapon = (WeaponType)number;
            var slot =
                weapon is < 0 or >= WeaponType.None ? -1
                : !WeaponRules.IsDesertWeapon(weapon) ? WeaponRules.ZoneOf(weapon)
                : int.TryParse(stored!.GetValueOrDefault(weapon.ToString()), out var chosen) ? chosen
                : -1;
            if (
                !WeaponRules.Fits(weapon, slot)
                || formation.In(holder, slot) is not null
                || !formation.places.TryAdd(weapon, (holder, slot))
            )
                formation.WasFaulty = true;
        }
        return formation;
    }

    public Dictionary<string, string> ToStored()
    {
        var stored = new Dictionary<string, string>();
        foreach (var (weapon, place) in places)
            stored[((int)weapon).ToString()] = place.Holder;
        foreach (var (weapon, place) in places.Where(static entry => WeaponRules.IsDesertWeapon(entry.Key)))
            stored[weapon.ToString()] = place.Slot.ToString();
        return stored;
    }

    public WeaponType? In(string? holder, int slot) =>
        places.Where(entry => entry.Value == (holder, slot)).Select(static entry => (WeaponType?)entry.Key).FirstOrDefault();

    public string? HolderOf(WeaponType weapon) => places.TryGetValue(weapon, out var place) ? place.Holder : null;

    /// <summary>Equipping would be a swap: the weapon's present holder gets the weapon that it replaces.</summary>
    public bool WouldSwap(WeaponType weapon, string? holder, int slot) =>
        places.TryGetValue(weapon, out var former) && In(holder, slot) is { } replaced && WeaponRules.Fits(replaced, former.Slot);

    /// <summary>Puts a weapon into a slot. The one that was there moves to the weapon's former slot if it fits, otherwise back to its stall.</summary>
    public void Equip(WeaponType weapon, string holder, int slot)
    {
        if (In(holder, slot) is { } replaced)
            if (WouldSwap(weapon, holder, slot))
                places[replaced] = places[weapon];
            else
                places.Remove(replaced);
        places[weapon] = (holder, slot);
    }

    public void Unequip(WeaponType weapon) => places.Remove(weapon);

    public void Clear() => places.Clear();
}
