namespace Game.Ascension;

static class TempleExplanations
{
    [Explains("ascendPerkLock")]
    static string PerkLock(string rest) =>
        LanguageManager.Get("feedback_ascension_perk_locked", TempleData.GetPerkFullName())
        + "\n\n"
        + LanguageManager.Get("ascend_upgrade_info", TempleData.GetPerkUnlockLevel());
}
