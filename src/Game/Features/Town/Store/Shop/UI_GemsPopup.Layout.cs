namespace Game.Store;

public sealed partial class UI_GemsPopup
{
    static readonly Theme Look = new("MENU_SHOP", 0x9446DA) { Keeper = "vendor_gems", Pattern = "stars" };

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<OfferCard> packs = null!,
        bundles = null!;
    OfferSign vip = null!,
        bonus = null!,
        fund = null!;
    Node passPage = null!;
    Label passStatus = null!;
    BuyButton buyPass = null!;
    ButtonHelper claimPass = null!;
    Countdown clock = null!;

    [Layout("Popups/GemsPopup")]
    static Node Build(UI_GemsPopup s)
    {
        s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "gem_shop_gem_packs", "gem_shop_gem_bundles", "gem_shop_game_pass");
        var screen = Kit.ShopScreen(
            s,
            new Page(Look, "menu_hub_gemshop")
            {
                Timer = s.clock = Kit.Countdown(s.Renewal, "kit_resets_in"),
                Balances = [Kit.Balance(Currency.Gems)],
                Tabs = s.tabs,
            },
            s.pager = Kit.Pages(
                (s.packs = Kit.ListOf(Kit.OfferCard())).Named("packs").Node,
                (s.bundles = Kit.ListOf(Kit.BundleCard())).Named("bundles").Node,
                Kit.Down(0, s.passPage = s.BuildPass()).Pivoted(0.5f, 1).Node
            )
        );
        var signs = Kit.Across(
            Token.S24,
            s.fund = Kit.OfferSign(s.OnFund).Named("fund"),
            s.bonus = Kit.OfferSign(s.OnBonus).Named("bonus"),
            s.vip = Kit.OfferSign(s.OnVip).Named("vip")
        );
        s.fader!.Holding(new Node("signs", signs.Right().At(346, -196)).With(new Anchor(Edge.Top)));
        return screen;
    }

    Node BuildPass()
    {
        var tuning = TuningDB.Table;
        static Node Line(string icon, string key, int number, Node? mark = null) =>
            Kit.Across(
                    Token.S12,
                    Kit.Icon(Kit.Atlas, icon, 56).Node,
                    Kit.Prose(LanguageManager.Get(key, number), mark is null ? 330 : 280).Left(),
                    mark
                )
                .On("well", 420, Token.S12);
        // Stalls that pay silver earn more of it, too.
        var silver = Stall.StoreManager.StoresData.Values.Any(static stall => stall.IsSilverPayout)
            ? Kit.Icon(Kit.Atlas, "plat_coin_small", 40).Node
            : null;
        return Kit.ThemeCard(Kit.PageWidth, 660)
            .Named("pass")
            .Holding(
                StoreParts.Shining("store_pass", 220).At(-216, 40),
                Kit.Loud("gem_shop_game_pass", 44, 640).Golden().At(0, 276),
                Kit.Down(
                        Token.S12,
                        Line("gem_pack_2", "store_pass_now", GamePassRules.PurchaseGems(tuning)),
                        Line("gem_pack_0", "store_pass_daily", GamePassRules.DailyGems(tuning)),
                        Line("new_coin", "store_perk_gold", GamePassRules.GoldPercent(tuning), silver),
                        Line(ItemDrop.LookOf(Currency.XP).picture, "store_pass_xp", GamePassRules.XpPercent(tuning))
                    )
                    .At(124, 46),
                (passStatus = Kit.Loud("", Token.Heading, 640)).At(0, -170),
                (buyPass = StoreParts.BuyButton(OnPassBought, 380, Token.ButtonPrompt)).At(0, -262),
                (claimPass = Kit.Button("", OnClaimPass, Style.Leaf, 380, Token.ButtonPrompt)).Named("claim").At(0, -262)
            );
    }
}
