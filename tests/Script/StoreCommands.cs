using System.Collections;
using Engine;
using Game;
using Game.Store;
using static Rules.Enums;

namespace Script;

static class StoreCommands
{
    /// <summary>Opens the confirmation of a product, with made-up goods.</summary>
    [Command("bundle PRODUCT")]
    static void Bundle(string product) =>
        UI_Market_BundleConfirmation.Ask(
            Enum.Parse<PurchaseType>(product, true),
            new(PriceTag.Free, new(Currency.Gems, 200), new(Currency.Orbs, 5)) { Title = "bundle", Picture = "store_package_2" },
            null
        );

    /// <summary>Claims the VIP levels that a purchase has brought, if any.</summary>
    [Command("vip")]
    static IEnumerator Vip(string rest)
    {
        while (UserData.IsVipUpgradeReady)
        {
            yield return Wait.RealSeconds(2.5f);
            (
                Stage.Root.Find("collect level")?.Get<Button>()
                ?? throw new InvalidOperationException("the new VIP level is not announced.")
            ).Clicked!();
        }
        yield return Wait.RealSeconds(0.6f);
    }
}
