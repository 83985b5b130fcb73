namespace Game.Lobby;

public sealed partial class UI_HUD
{
    internal UI_XpAndAvatarWidget avatarHUD = null!;
    internal UI_HUD_widget coinsHUD = null!,
        gemsHUD = null!,
        ticketHUD = null!;
    internal UI_SideHUD leftHUD = null!,
        rightHUD = null!;
    Panel wallet = null!;

    UI_HUD_widget[] Counters => field ??= [coinsHUD, gemsHUD, ticketHUD];

    /// <summary>Fades the whole group.</summary>
    public Widget TopHUDFader { get; private set; } = null!;

    internal static UI_HUD Build()
    {
        var hud = new UI_HUD();
        var counters = new Node(
            "wallet",
            hud.coinsHUD = Counter(Currency.Gold, "new_coin_small", hud.OnGoldClicked, -122, 236),
            hud.gemsHUD = Counter(Currency.Gems, "new_gem_small", hud.OnGemsClicked, 100, 184),
            hud.ticketHUD = Counter(Currency.Tickets, "icon_pizza_small", null, 286, 164)
        );
        // The market has pizzas only now and then, so there is no plus: a tap tells when the next ones come.
        hud.ticketHUD.pill.Plate.Holding(Kit.Touch(164, Token.Touch, hud.OnTicketsClicked).Once());
        hud.wallet = new Panel { Size = ScreenX.Size };
        return new Node(
            "hud",
            Kit.Plate("top_bar", ScreenX.Width, 150).Pivoted(0.5f, 1).Node,
            ShortcutColumn.Build(right: false),
            ShortcutColumn.Build(right: true),
            hud.leftHUD = UI_SideHUD.Build("left", -321, UI_MainScreen.LeftEntries()),
            hud.rightHUD = UI_SideHUD.Build("right", 321, UI_MainScreen.RightEntries()),
            (hud.avatarHUD = UI_XpAndAvatarWidget.Build()).Node,
            counters.At(0, -34).With(hud.wallet),
            UI_PizzaTooltip.Build().At(272, -112)
        )
            .With(hud.TopHUDFader = new Widget(), new Anchor(Edge.Top))
            .Add(hud);
    }

    static UI_HUD_widget Counter(Currency currency, string icon, Action? more, float x, float width)
    {
        var pill = Kit.Pill(Kit.Atlas, icon, width, more);
        return pill.At(x, 0)
            .Named(currency.ToString().ToLowerInvariant())
            .Node.Add(
                new UI_HUD_widget
                {
                    pill = pill,
                    currency = currency,
                    Home = new(x, 0),
                }
            );
    }
}
