using Game.Summon;

namespace Game.Guild;

/// <summary>The guild's dojo: lanterns to spin for silver coins, fighters and a weekly market for golden ones.</summary>
public sealed class UI_GuildDojoPopup : PopupHelper
{
    const int SpinTab = 0;

    static readonly Theme theme = new("REVEAL_DOJO", 0xD8443C)
    {
        Keeper = "guild_vendor_3",
        Pattern = "lanterns",
        Air = Air.Petals,
    };

    static readonly string[] greetings = ["dojo_says_spin", "dojo_says_fighters", "dojo_says_market"];

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<OfferCard> fighters = null!,
        market = null!;

    public static UI_GuildDojoPopup? Instance => Screens.Find<UI_GuildDojoPopup>();

    [Layout("UI/GuildDojoPopup")]
    static Node Build(UI_GuildDojoPopup s) =>
        Kit.ShopScreen(
            s,
            new Page(theme, "dojo_title")
            {
                Says = greetings[SpinTab],
                Help = s.OnInfoButtonClicked,
                Balances = [Kit.Balance(Currency.GuildCoins), Kit.Balance(Currency.GuildShekels)],
                Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "dojo_spin_tab", "dojo_fighters_tab", "dojo_market_tab"),
            },
            s.pager = Kit.Pages(
                UI_GuildRoll.Build().Node,
                (s.fighters = Kit.ListOf(Kit.OfferCard())).Node,
                Kit.Down(Token.S12, Kit.Countdown(RefreshTimer.TimerType.Weekly, "kit_resets_in"), s.market = Kit.ListOf(Kit.OfferCard()))
                    .Pivoted(0.5f, 1)
            )
        );

    protected override void Setup()
    {
        pager.Centred = page =>
        {
            tabs.Select(page.Index);
            this.Say(greetings[page.Index]);
        };
        RefreshShop();
    }

    protected override void OnReturn() => RefreshShop();

    void RefreshShop()
    {
        fighters.Show([.. DojoRules.HeroesOnSale(HeroDB.GetAllHeroDataRaw()).Select(HeroOffer)]);
        market.Show([.. Enumerable.Range(0, DojoRules.MarketSlots).Select(SlotOffer)]);
    }

    OfferInfo HeroOffer(HeroDataRaw hero)
    {
        var offer = new OfferInfo(new(Currency.GuildShekels, DojoRules.HeroPrice(TuningDB.Table, hero)), new Reward(hero._name, 1));
        return offer with { Buy = () => PurchaseDialog.Ask(offer, _ => BuyHero(hero)) };
    }

    bool BuyHero(HeroDataRaw hero)
    {
        if (Dojo.Buy(hero))
            Screens.Open<UI_HeroReveal>(reveal => reveal.heroData = new HeroData(hero._index, 1, DojoRules.RankOf(hero), 0));
        return false; // nothing flies: the reveal shows the fighter
    }

    OfferInfo SlotOffer(int slot)
    {
        var (goods, price) = DojoRules.Slot(TuningDB.Table, slot);
        var offer = new OfferInfo(new(Currency.GuildShekels, price), goods)
        {
            Limit = 1,
            Bought = Dojo.IsSold(slot) ? 1 : 0,
            Locked = Dojo.LockOf(slot),
        };
        return offer with { Buy = () => PurchaseDialog.Ask(offer, _ => BuySlot(slot)) };
    }

    bool BuySlot(int slot)
    {
        var isBought = Dojo.Buy(slot);
        RefreshShop();
        return isBought;
    }

    void OnInfoButtonClicked()
    {
        SoundManager.Click(false);
        Screens.Open<UI_InfoScreen>(info => info.SelectedFace = tabs.IndexSelected == SpinTab ? "DojoSpin" : "DojoShop");
    }
}
