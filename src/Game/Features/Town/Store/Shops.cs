namespace Game.Store;

/// <summary>The way to more of a currency. A shop opens over whatever is on screen, so closing it is the way back.</summary>
public static class Shops
{
    /// <summary>Only the gem shop's weekly bundles hold these.</summary>
    static readonly Currency[] bundled =
    [
        Currency.Orbs,
        Currency.SummonScrolls,
        Currency.PokerChips,
        Currency.ArtifactDust,
        Currency.GuildShekels,
        Currency.SuperMutagens,
    ];

    public static bool Sell(Currency currency) =>
        currency == Currency.Gems || CurrencyPackRules.IsSold(currency) || bundled.Contains(currency);

    /// <summary>For a green plus: <c>Kit.Balance(Currency.Gold, static () => Shops.Open(Currency.Gold))</c>.</summary>
    public static void Open(Currency currency, Action? closed = null)
    {
        PopupHelper? shop = CurrencyPackRules.IsSold(currency)
            ? Screens.Open<UI_GoldAndOozePopup>(s => s.Currency = currency, closed)
            : Screens.Open<UI_GemsPopup>(s => s.FirstPage = currency == Currency.Gems ? 0 : UI_GemsPopup.BundlesPage, closed);
        if (shop is null)
            closed?.Invoke(); // it is open already
    }

    /// <summary>The first line of a tap that spends: <c>if (Shops.Lacks(Currency.Gems, price)) return;</c> Refuses in red.</summary>
    public static bool Lacks(Currency currency, int price)
    {
        if (Inventory.GetCurrency(currency) >= price)
            return false;
        Core.Refuse(Kit.NotEnough(currency));
        return true;
    }

    /// <summary>
    /// Says that there is not enough and offers the way to its shop, if one sells it. Only for screens that the player cannot use
    /// without more of it.
    /// </summary>
    /// <param name="back">Runs when the player is back, with or without a purchase.</param>
    public static void OfferMore(Currency currency, Action? back = null)
    {
        SoundManager.Deny();
        if (!Sell(currency))
        {
            BufferManager.ShowNotEnoughCurrency(currency);
            back?.Invoke();
            return;
        }
        var name = MivvoHelper.GetEnumName(currency, true);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("confirm_notenough", name),
                Message = CurrencyPackRules.IsSold(currency)
                    ? LanguageManager.Get("store_go_packs", name)
                    : LanguageManager.Get("confirm_gemdesc"),
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = "vendor_gems",
                ButtonText = LanguageManager.Get("btn_go"),
                YesCallBack = () => Open(currency, back),
                NoCallBack = () => back?.Invoke(),
            }
        );
    }
}
