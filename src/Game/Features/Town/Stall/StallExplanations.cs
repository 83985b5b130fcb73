/*
 * Supplies the tooltip texts for a stall's silver, gold, XP and upgrade lock, each under the key
 * in its Explains attribute. No method reads its rest argument, so the figures come from the
 * player's present state and from what the stall screens last stored.
 */
namespace Game.Stall;

/// <summary>The tooltips of what a stall pays.</summary>
static class StallExplanations
{
    [Explains("shop_silver")]
    static string Silver(string rest) =>
        $"{LanguageManager.Get("item_silver")}\n\n{LanguageManager.Get("stall_plat_production", StallData.SilverGoldRatio)}";

    /// <summary>
    /// IsProgressUnlocked stores this level when read on a stall with at least SilverFromStars
    /// stars; read it for the right stall first, or the text names another's level.
    /// </summary>
    [Explains("stall_upgrade_lock")] // not a text
    static string UpgradeLock(string rest) => LanguageManager.Get("stall_upgrade_lock_info", StallData.LastStallUpgradeLockLevel);

    [Explains("shop_xp")]
    static string Xp(string rest) =>
        LanguageManager.Get("item_xp")
        + ItemDescriptions.Bonuses(
            ("gem_shop_game_pass", Statistics.GamePass.ShopAdditionalBonusXp),
            ("stall_bonus_stars", UI_StallPopup.CurrentStarBonus)
        );

    [Explains("shop_gold")]
    static string Gold(string rest) =>
        LanguageManager.Get("item_gold")
        + ItemDescriptions.Bonuses(
            ("vip", VipRules.ShopBonus(TuningDB.Table, Statistics.VipLevel)),
            ("gem_shop_game_pass", Statistics.GamePass.GamePassBonusGold),
            ("stall_bonus_stars", UI_StallPopup.CurrentStarBonus)
        );
}
