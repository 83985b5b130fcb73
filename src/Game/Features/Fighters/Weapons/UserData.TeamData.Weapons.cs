using Game.Stall;
using Game.Teams;

namespace Game;

public static partial class UserData
{
    // Who holds which weapon. Every operation is about the current team key, and the record is the only copy.
    public static partial class TeamData
    {
        /// <summary>The keys of the teams whose weapons have changed. The whole record goes out.</summary>
        static readonly Batch<string> rearmed = new(static keys =>
            PlayFabManager.SaveWeaponFormation(
                GetStringValue(UserDataType.WeaponsFormation_v2),
                keys.Exists(static key => IsArenaSave(key, false))
            )
        );

        /// <summary>The weapons that the player's stalls lend, with their stars.</summary>
        public static Dictionary<WeaponType, int> UsableWeapons =>
            WeaponRules.Usable(
                StoreManager.StoresData.Select(static stall => (stall.Key, stall.Value.Stars)),
                Statistics.Progress.Campaign.ChapterIndex
            );

        /// <summary>A copy of a team's formation; of the current team's without a key.</summary>
        public static WeaponFormation GetWeapons(string? teamKey = null) =>
            ReadWeapons(Read(WeaponFormation.Key).GetValueOrDefault(teamKey ?? UI_TeamPopup.GetCurrentTeamKey()));

        static WeaponFormation ReadWeapons(Dictionary<string, string>? team) =>
            WeaponFormation.Read(team, static id => FindHero(id) is not null);

        static HeroData? FindHero(string? id) => string.IsNullOrEmpty(id) ? null : Inventory.Heroes.Find(hero => hero.InstanceID == id);

        public static HeroData? GetHeroByEquippedWeapon(WeaponType weapon) => FindHero(GetWeapons().HolderOf(weapon));

        public static void ChangeWeapon(WeaponType weapon, HeroData hero, int slot) =>
            SaveWeaponFormation(formation => formation.Equip(weapon, hero.InstanceID!, slot));

        public static void UnequipWeapon(WeaponType weapon) => SaveWeaponFormation(formation => formation.Unequip(weapon));

        public static void UnequipAllWeapons() => SaveWeaponFormation(static formation => formation.Clear());

        public static void CheckForWeaponSaveData() => rearmed.Flush();

        static void SaveWeaponFormation(Action<WeaponFormation> change)
        {
            var current = UI_TeamPopup.GetCurrentTeamKey();
            UserData.Change(
                WeaponFormation.Key,
                teams =>
                {
                    foreach (var team in teams.Keys.Append(current).Distinct().ToList())
                    {
                        var formation = ReadWeapons(teams.GetValueOrDefault(team)); // without fighters that are gone
                        if (team == current)
                            change(formation);
                        teams[team] = formation.ToStored();
                    }
                }
            );
            rearmed.Add(current);
            Game.Events.Instance?.TRIGGER_WEAPON_SWAP();
        }
    }
}
