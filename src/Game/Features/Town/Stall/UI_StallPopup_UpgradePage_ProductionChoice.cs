namespace Game.Stall;

/// <summary>From six stars on a stall can make silver instead of gold. The choice counts when the stall's screen is left.</summary>
public sealed class UI_StallPopup_UpgradePage_ProductionChoice : Component
{
    StallData data = null!;
    bool isGold,
        isGold_original;
    ButtonHelper gold = null!,
        silver = null!;

    internal bool IsSilverChosen => !isGold;

    internal static UI_StallPopup_UpgradePage_ProductionChoice Build(StallData data)
    {
        var own = new UI_StallPopup_UpgradePage_ProductionChoice { data = data };
        own.gold = Choice("new_coin", MivvoHelper.GetEnumName(Currency.Gold), own.OnGoldClicked);
        own.silver = Choice("plat_coin_big", MivvoHelper.GetEnumName(Currency.Silver), own.OnSilverClicked);
        return UI_StallPopup
            .Page(data, "coins")
            .Named("coins")
            .Holding(Kit.Loud("stall_choice", Token.Heading, 620).At(0, 146), own.gold.At(-166, -30), own.silver.At(166, -30))
            .Add(own);

        static ButtonHelper Choice(string coin, string name, Action choose)
        {
            var card = Kit.Tile(coin, name, choose, Style.Night, 300, 240, 96);
            card.Icon!.At(0, 44);
            card.Text!.At(0, -28);
            card.Price = Kit.Loud("", Token.Title, 260).At(0, -78);
            card.Face.Holding(card.Price);
            return card;
        }
    }

    /// <summary>As it stands when the screen opens.</summary>
    internal void Refresh()
    {
        isGold = isGold_original = !data.IsSilverPayout;
        RefreshAmounts();
        Paint();
    }

    internal void RefreshAmounts()
    {
        gold.Price!.Text = Core.ConvertIntToAbbreviatedString(data.GoldPayout);
        silver.Price!.Text = Core.ConvertIntToAbbreviatedString(data.SilverPayout);
    }

    void Paint() => (gold.Style, silver.Style) = (isGold ? Style.Amber : Style.Night, isGold ? Style.Night : Style.Teal);

    void OnGoldClicked() => Choose(true, gold);

    void OnSilverClicked() => Choose(false, silver);

    void Choose(bool wantsGold, ButtonHelper card)
    {
        if (isGold == wantsGold)
            return;
        isGold = wantsGold;
        SoundManager.ClickPositive();
        Paint();
        Core.PunchMe(card, 0.4f, 0.06f);
        Core.GlowMe(card.Icon);
    }

    internal void CheckForSilverSwitch()
    {
        if (isGold == isGold_original)
            return;
        data.ChoosePayout(isSilver: !isGold);
        StoreManager.SelectedStore?.storeWidget?.ToggleSilverGold();
    }
}
