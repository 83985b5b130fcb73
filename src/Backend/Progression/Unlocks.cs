namespace Backend;

/// <summary>The locks of the features. The frame checks the one that a call declares; a function asks here when it depends on a parameter.</summary>
static class Unlocks
{
    public static bool IsOpen(Player player, Unlock feature) =>
        feature switch
        {
            Unlock.None => true,
            Unlock.HardMode => HardMode.IsUnlocked(player),
            Unlock.Temple => TempleRules.IsOpen(player.Heroes.Select(hero => hero.Rank)),
            Unlock.TechnoArena => player.XpLevel >= new TechnoRules(player.Tuning).XP_LOCK,
            _ => player.XpLevel >= XpUnlockRules.GetUnlocksAtLevel(player.Tuning, (XpUnlockRules.XpUnlockType)feature),
        };

    public static void Require(Player player, Unlock feature)
    {
        if (!IsOpen(player, feature))
            throw new Refusal($"{feature} is still locked.");
    }
}
