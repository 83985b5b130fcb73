namespace Game.Ascension;

/// <summary>What the player's own heroes have reached in the temple.</summary>
public static class TempleData
{
    // Asked many times a frame; the answer scans all heroes.
    static int checkedFrame = -1;
    static bool hasGm4;

    [Reset]
    public static void Clear() => (checkedFrame, hasGm4) = (-1, false);

    /// <summary>The temple opens with the first Grand Master IV.</summary>
    public static bool HasGm4
    {
        get
        {
            if (checkedFrame < Time.Frame)
                (checkedFrame, hasGm4) = (Time.Frame, Inventory.Heroes.Exists(hero => hero.Progress.IsGrandMasterIV));
            return hasGm4;
        }
    }

    public static bool IsTempleUnlocked => HasGm4;
    public static bool IsTempleFirstRewardReady => IsTempleUnlocked && Statistics.GetValue(MivvoStats.AscensionUnlockDay) == 0;

    /// <summary>The ascensions of all the player's heroes of a faction.</summary>
    public static int GetPerkUnlocks(ColorType faction) =>
        TempleRules.GetPerkUnlocks(faction, Inventory.Heroes.Select(hero => (hero.Faction, hero.Progress.Ascension)));

    public static int GetPerkRequirement(int index, int level, bool pOrW) => TempleRules.GetPerkRequirement(index, level, pOrW);

    public static int GetPerkLevel(int index, ColorType faction) =>
        TempleRules.GetPerkLevel(index, GetPerkUnlocks(faction), StringX.IsPurpleOrWhite(faction));

    public static int GetPerkArrayIndex(HeroData hero) => TempleRules.GetPerkArrayIndex(hero.Progress.Ascension);

    /// <summary>The hero waits until its faction has a perk.</summary>
    public static bool IsAscensionPerkLocked(HeroData hero) =>
        IsTempleUnlocked && TempleRules.IsAscensionPerkLocked(hero.Progress.Ascension, GetPerkUnlocks(hero.Faction), hero.IsPurpleOrWhite);

    /// <summary>How many ascensions the next perk needs of the hero's faction.</summary>
    public static string GetPerkUnlockLevel(HeroData hero)
    {
        var unlocks = GetPerkUnlocks(hero.Faction);
        for (var index = 0; index < 3; index++)
            if (GetPerkRequirement(index, 0, hero.IsPurpleOrWhite) is var requirement && requirement > unlocks)
                return requirement.ToString();
        return "";
    }

    /// <summary>The perk that the hero waits for.</summary>
    public static string GetPerkFullName(HeroData hero) => GetPerkFullName(hero.Faction, hero.Progress.Ascension / 2, true);

    /// <param name="showPre">With the faction: "Red Perk B".</param>
    public static string GetPerkFullName(ColorType faction, int index, bool showPre)
    {
        var name = $"{LanguageManager.Get("perk")} {Core.ToAlphabet(index + 1)}";
        return showPre ? LanguageManager.Get("temple_perk_of", MivvoHelper.GetFactionName(faction), name) : name;
    }

    /// <summary>The next perk level and the way to it, such as "Perk A3 (10/12)"; nothing when a faction has them all.</summary>
    public static string? GetNextPerkString(ColorType faction)
    {
        var unlocks = GetPerkUnlocks(faction);
        return TempleRules.GetNextPerk(unlocks, StringX.IsPurpleOrWhite(faction)) is { } next
            ? $"{GetPerkFullName(faction, next.Index, false)}{next.Level + 1} {ColorList.GetFontString(faction, formatted: true)}({unlocks}/{next.Requirement})"
            : null;
    }
}
