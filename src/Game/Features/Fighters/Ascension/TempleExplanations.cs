namespace Game.Ascension;

static class TempleExplanations
{
    [Explains("ascendPerkLock")]
    static string PerkLock(string rest) =>
        UI_AscendPopup.Instance?.selectedHero is { } hero
            ? LanguageManager.Get("feedback_ascension_perk_locked", TempleData.GetPerkFullName(hero))
                + "\n\n"
                + LanguageManager.Get("ascend_upgrade_info", TempleData.GetPerkUnlockLevel(hero))
            : "";
}
