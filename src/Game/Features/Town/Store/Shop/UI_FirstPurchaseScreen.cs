namespace Game.Store;

/// <summary>The fighter, gold and elixir that a new player gets for a first purchase.</summary>
public sealed class UI_FirstPurchaseScreen : PopupHelper
{
    static readonly Theme Look = new("MENU_VICTORY", 0x3F62D8) { Pattern = "banners", Air = Air.Petals };

    FirstPurchaseBonus bonus = FirstPurchaseBonus.Any;
    RewardRow rewards = null!;
    ButtonHelper action = null!;

    bool IsPremium => bonus == FirstPurchaseBonus.Premium;
    HeroData Hero => field ??= StoreParts.Display(bonus.Hero(PurchaseManager.Buyer));

    public static void Open()
    {
        if (FirstPurchaseData.Current is { } current)
            Screens.Open<UI_FirstPurchaseScreen>(s => s.bonus = current);
    }

    [Layout("UI/FirstPurchaseScreen")]
    static Node Build(UI_FirstPurchaseScreen s) =>
        Kit.StageScreen(
            s,
            new Page(Look, s.IsPremium ? "hype_bonus" : "beginners_bonus")
            {
                Timer = Kit.Countdown(() => FirstPurchaseData.End(s.bonus), ended: s.QuitPopup),
                Actions = [s.action = Kit.Button("", s.OnCollectClicked, height: Token.ButtonBig).Named("claim")],
            },
            StoreParts
                .Poster("portrait_full_" + s.Hero.Prefix, "")
                .Holding(Kit.Loud(s.Hero.DisplayName, Token.Show, 600).Golden().At(0, 64)),
            StoreParts.PosterHeight,
            Kit.Scroll(
                Kit.Prose(
                    s.IsPremium
                        ? LanguageManager.Get("store_bonus_premium", PurchaseManager.GetFormattedPrice(PurchaseType.GemsPackage5))
                        : "beginners_bonus_info",
                    660,
                    Token.Heading
                ),
                Kit.Down(0, s.rewards = Kit.Rewards(150, 660)).On("well", Kit.PageWidth)
            )
        );

    protected override void Setup() => Refresh();

    void Refresh()
    {
        rewards.Show(bonus.Rewards(PurchaseManager.Buyer));
        action.Say(FirstPurchaseData.IsReady(bonus) ? "kit_claim" : "menu_hub_gemshop");
        action.Style = FirstPurchaseData.IsReady(bonus) ? Style.Leaf : Style.Primary;
    }

    void OnCollectClicked()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (!FirstPurchaseData.IsReady(bonus))
        {
            BackClicked();
            Shops.Open(Currency.Gems);
            return;
        }
        Kit.Claim(() => FirstPurchaseData.Claim(bonus), rewards.Tiles.Skip(1));
        StoreParts.Reveal(Hero, QuitPopup);
    }
}
