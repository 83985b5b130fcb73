/*
 * Turns a tooltip key into a title of tier and name; both tooltip hooks share one method, which
 * tries the key as a hero's prefix before reading it as a faction with a digit.
 */
namespace Game;

/// <summary>The titles of pendants in tooltips.</summary>
public static class PendantTitles
{
    extension(PendantData)
    {
        /// <param name="key">A hero's prefix, or a faction with the tier's digit behind it.</param>
        public static string GetPendantTooltipTitle(string key)
        {
            if (HeroDB.GetRawData(key) is { } hero)
                return Write(4, hero._itemID);
            // The slices below would throw on an empty key.
            if (key.Length == 0)
                return "";
            var faction = Core.TryParseEnum(ColorType.None, key[..^1]);
            var name = faction == ColorType.Purple ? "purple_and_white" : faction.ToString().ToLowerInvariant();
            // The digit counts from 0: "Purple2" gives tier 3 and the name key
            // "hero_faction_purple_and_white".
            return Write(Core.TryParseInt(key[^1..]) + 1, "hero_faction_" + name);
        }
    }

    [TooltipTitle("hero_charm_")]
    static string WriteHeroCharm(string key) => PendantData.GetPendantTooltipTitle(key);

    [TooltipTitle("pendant_")]
    static string WritePendant(string key) => PendantData.GetPendantTooltipTitle(key);

    static string Write(int tier, string nameKey) =>
        $"{LanguageManager.Get("pendant_tier", Core.ToRoman(tier))} - {LanguageManager.Get(nameKey)}";
}
