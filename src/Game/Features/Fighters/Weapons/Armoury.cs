using Game.Heroes;
using Game.Stall;

namespace Game.Weapons;

/// <summary>The look and the words of the weapons.</summary>
public static class Armoury
{
    public static readonly Theme Look = new("BATTLE_SPAR", 0xD2483C)
    {
        Keeper = "vendor_rat",
        Pattern = "swords",
        Air = Air.Embers,
    };

    static readonly (string Mark, SkillDataRaw.KEY Key)[] numbers =
    [
        ("_X_", SkillDataRaw.KEY.STAT_VALUES),
        ("_Y_", SkillDataRaw.KEY.ROUNDS),
        ("_Z_", SkillDataRaw.KEY.CHANCE),
        ("_W_", SkillDataRaw.KEY.STAT_VALUES_2),
    ];

    public static int StarsOf(WeaponType weapon) => StoreManager.StoresData.GetValueOrDefault(weapon)?.Stars ?? 0;

    public static string PictureOf(WeaponType weapon) => $"weapon_large_{(int)weapon:00}";

    public static string NameOf(WeaponType weapon) => LanguageManager.Get("weapon_" + weapon.ToString().ToLowerInvariant());

    public static string NameOf(WeaponType weapon, int stars) => $"{NameOf(weapon)} {Core.ToRoman(stars)}";

    public static string ZoneName(int zone) => LanguageManager.Get($"globe_shop_tab{zone + 1}");

    /// <summary>The effect in a word or two.</summary>
    public static string KindOf(WeaponType weapon) => LanguageManager.Get($"Weapon_Stat_Title_{(int)weapon:00}");

    /// <summary>What it does at a number of stars, with the numbers of the table that the battle reads.</summary>
    public static string EffectOf(WeaponType weapon, int stars)
    {
        var text = LanguageManager.GetUnfilled($"Weapon_Passive_{(int)weapon:00}");
        foreach (var (mark, key) in numbers)
            if (text.Contains(mark))
                text = text.Replace(mark, HeroSkillDB.GetWeaponStatValue(weapon, key, stars).ToString());
        return UI_SkillWidget.WithArticles(text);
    }
}
