/*
 * Shows one guild bundle with its goods, a weekly countdown and a buy button. The bundle is chosen
 * once, when the dialog is created; Build lays out the empty widgets and Setup fills them for that
 * bundle. The end of the countdown acts like going back.
 */
using Game.Store;

namespace Game.Guild;

/// <summary>Sells the boss week's bundle.</summary>
public sealed class UI_GuildShopSaleScreen : PopupHelper
{
    /// <summary>
    /// Without a current sale the third bundle stands in.
    /// </summary>
    readonly PurchaseType purchaseType = GuildData.GuildSaleType ?? PurchaseType.GuildBundle3;
    RewardRow goods = null!;
    BuyButton buy = null!;

    /// <summary>
    /// Relies on the bundles being consecutive enum values: GuildBundle1 gives 1, and
    /// store_package_3 in Build.
    /// </summary>
    string Title => LanguageManager.Get("club_bundle", Core.ToRoman(purchaseType - PurchaseType.GuildBundle1 + 1));

    [Layout("UI/GuildShopSaleScreen")]
    static Node Build(UI_GuildShopSaleScreen s) =>
        Kit.Dialog(
            s,
            GuildHall.Theme with
            {
                Keeper = "guild_vendor_2",
            },
            s.Title,
            StoreParts.Spotlight($"store_package_{3 + s.purchaseType - PurchaseType.GuildBundle1}"),
            Kit.Prose("guild_bundle_text"),
            Kit.Down(0, s.goods = Kit.Rewards(112, Kit.DialogWidth - Token.S48)).On("well_paper", Kit.DialogWidth),
            Kit.Countdown(RefreshTimer.TimerType.Weekly, ended: s.BackClicked),
            Kit.Space(Token.S4),
            (s.buy = StoreParts.BuyButton(s.QuitPopup, height: Token.ButtonPrompt)).Button
        );

    protected override void Setup()
    {
        goods.Show(GuildBundleRules.Goods(TuningDB.Table, purchaseType));
        buy.Show(purchaseType, Title);
    }
}
