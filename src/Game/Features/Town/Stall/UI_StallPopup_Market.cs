using Game.Store;

namespace Game.Stall;

/// <summary>The globe shop: each street has its own page, where the tokens that its stalls bring buy each thing once a month.</summary>
public sealed partial class UI_StallPopup_Market : PopupHelper, IMarket
{
    /// <summary>By street.</summary>
    readonly List<UI_MarketItem[]> allItems = [];
    UI_MarketItem? selectedItem;
    int index = -1;

    /// <summary>What a street's shop has, and what of it the player has taken this month.</summary>
    public static List<MarketItemData> GetZoneShopItems(int zoneIndex) =>
        [
            .. Enumerable
                .Range(0, ZoneShopRules.Items)
                .Select(slot =>
                {
                    var reward = ZoneShopRules.GetReward(TuningDB.Table, zoneIndex, slot);
                    return new MarketItemData
                    {
                        Type = reward.Kind,
                        Amount = reward.Amount,
                        Cost = ZoneShopRules.GetPrice(TuningDB.Table, slot),
                        SlotIndex = slot,
                        IsSoldOut = UserData.CollectionData.HasCollectedGlobe(zoneIndex, slot),
                    };
                }),
        ];

    /// <summary>Whose goods it shows first. Without it: those of the selected stall.</summary>
    public int? FirstStreet { get; set; }

    protected override void Setup()
    {
        var wanted = FirstStreet ?? StoreManager.SelectedStore?.Data.StageIndex ?? 0;
        for (var zone = 0; zone < allItems.Count; zone++)
            Stock(zone);
        pager.Centred = page => UpdateState(page.Index);
        pager.Centre(wanted < GlobeShop.Streets ? wanted : 0, atOnce: true);
    }

    void Stock(int zone)
    {
        var offers = GetZoneShopItems(zone);
        for (var i = 0; i < offers.Count; i++)
        {
            allItems[zone][i].RegisterItem(offers[i], zone);
            if (GlobeShop.IsLocked(offers[i]))
                allItems[zone][i].ShowAsLocked();
        }
    }

    void OnTab(int zone) => pager.Centre(zone);

    void UpdateState(int zone)
    {
        if (zone == index || zone >= GlobeShop.Streets)
            return;
        index = zone;
        SoundManager.FastShoosh(true);
        tabs.Show(zone);
        tokens.Sign.Show(Kit.Atlas, $"zone_token_{zone:00}", 50);
        RefreshCurrency();
        Motion.Follow([.. allItems[zone].Select(static item => item.Node)]);
        Core.PunchMe(tokens, 0.4f, 0.1f);
    }

    void RefreshCurrency()
    {
        tokens.Amount.Text = IntX.GuccifyMe(UserData.GetZoneDrops(index));
        foreach (var item in allItems[index])
            item.RefreshPrices();
    }

    // ---------- buying ----------

    public void WidgetClicked(UI_MarketItem item)
    {
        if (selectedItem is not null)
            return;
        selectedItem = item;
        ToggleBottomAnchor(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = MivvoHelper.GetEnumName(item.Data.Type, true),
                Message = LanguageManager.Get("gem_shop_confirmation"),
                Exchange = new()
                {
                    Reward = item.Data.Type,
                    RewardAmount = item.Data.Amount,
                    PriceCurrency = UserDataType.ZoneDrops,
                    CurrencyIndex = index,
                    Price = item.Data.Cost,
                },
                YesCallBack = OnConfirm,
                NoCallBack = OnCancel,
            }
        );
    }

    void OnConfirm()
    {
        if (selectedItem is not { Data: var data } item)
            return;
        GlobeShop.Buy(index, data);
        item.CollectMe();
        RefreshCurrency();
        OnCancel();
    }

    void OnCancel()
    {
        selectedItem = null;
        ToggleBottomAnchor(true);
    }

    void OnInfoClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_InfoScreen>(s => s.SelectedIndex = 2);
    }
}
