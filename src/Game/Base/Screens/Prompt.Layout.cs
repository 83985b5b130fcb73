namespace Game;

public sealed partial class Prompt
{
    const float Width = 640,
        Inner = 540,
        Top = 84,
        Bottom = 56,
        SignSize = 72,
        Gap = 32;

    /// <summary>How far the speaker's portrait is hidden behind the window.</summary>
    internal const float VendorSinks = 104;

    Widget overall = null!,
        dim = null!;
    Sprite panel = null!,
        icon = null!;
    Label title = null!,
        message = null!,
        clock = null!,
        free = null!;
    Node holdings = null!,
        clockNode = null!,
        stars = null!,
        price = null!;
    ItemDrop youHave = null!,
        reward = null!,
        priceItem = null!;
    ButtonHelper yes = null!,
        no = null!;
    Node? fighter;

    /// <summary>What the player has too little of to say yes.</summary>
    object? lacking;
    readonly List<ItemDrop> several = [];

    /// <summary>The speaker and the title ribbon, for callers that restyle them.</summary>
    public Sprite Vendor { get; private set; } = null!;
    public Sprite Ribbon { get; private set; } = null!;

    [Layout("UI/Prompt")]
    static Node Build(Prompt prompt)
    {
        prompt.dim = Kit.Dim(tapped: prompt.BackClicked);
        prompt.Vendor = Kit.Picture("Portraits", "vendor_settings_turtle").Pivoted(0.5f, 0).Off();
        prompt.panel = Kit.Paper(Width, 400)
            .Named("window")
            .Holding(
                prompt.message = Kit.Paragraph("", Inner, 40, 26).Named("message"),
                prompt.clockNode = Kit.Plate("pill", 220, 40).Named("clock").Holding(prompt.clock = Kit.Loud("", Token.Body)),
                prompt.stars = Kit.Cells(
                        5,
                        52,
                        52,
                        8,
                        Kit.Part("star_big"),
                        Kit.Part("star_big"),
                        Kit.Part("star_big"),
                        Kit.Part("star_big"),
                        Kit.Part("star_big")
                    )
                    .Named("stars"),
                prompt.reward = Kit.Item(120).Explained().Named("reward"),
                prompt.no = Kit.Button("btn_cancel", prompt.OnNo, Style.Secondary, 272, Token.ButtonPrompt).Named("no"),
                prompt.yes = Kit.Button("btn_confirm", prompt.OnYes, Style.Primary, 272, Token.ButtonPrompt).Named("yes")
            );
        prompt.panel.Node.Add(new Button()); // a tap on the window is no answer
        prompt.message.Node.Add(new Button(prompt.OnMessageTapped));
        prompt.title = Kit.Ribbon("", 420);
        prompt.Ribbon = prompt.title.Node.Parent!.Get<Sprite>()!;
        prompt.panel.Holding(prompt.Ribbon, prompt.icon = Kit.Icon(Kit.Atlas, "check", 56).Named("sign"));
        prompt.price = new Node("price", prompt.priceItem = Kit.Cost(38), prompt.free = Kit.Loud("free", Token.Body)).At(0, -24);
        prompt.yes.Face.Holding(prompt.price);
        prompt.holdings = Kit.Plate("pill", 190, 48).Named("holdings").Holding(prompt.youHave = Kit.Cost(44).At(-60, 0));
        return new Node("prompt", prompt.dim, new Node("body", prompt.Vendor, prompt.panel), prompt.holdings).With(
            prompt.overall = new Panel { Layer = Layers.Prompt, Size = ScreenX.Size }
        );
    }

    void ShowPromptNow()
    {
        title.Text = data.Title ?? "";
        message.Text = data.Message ?? "";
        clockNode.Active = data.RefreshTimerType is not null;
        if (data.RefreshTimerType is { } timer)
            RefreshTimer.AddLabelToTimer(clock, timer);
        stars.Active = data.PromptType == PromptType.ReviewGame;
        ShowSign();
        ShowVendor();
        ShowFighter();
        ShowButtons();
        ShowOffer();
        Arrange();
    }

    void ShowSign()
    {
        var (name, colour) = data switch
        {
            { IconName: { Length: > 0 } own } => (own, Colour.White),
            { PromptType: PromptType.Error } => ("cross", Token.Bad),
            { PromptType: PromptType.Warning } => ("cone", Colour.White),
            { PromptType: PromptType.ReLogin } => ("account_icon", Colour.White),
            _ => ("", Colour.White),
        };
        icon.Node.Active = name.Length > 0;
        if (!icon.Node.Active)
            return;
        icon.Show(Kit.Atlas, name, SignSize);
        icon.Colour = colour;
        Core.PunchMe(icon, 0.5f, 0.2f);
    }

    void ShowVendor()
    {
        var (atlas, name) = data.HeroShow is { } hero
            ? ("Portraits", "portrait_full_" + hero.Prefix)
            : ("Portraits", StringX.WeGucci(data.VendorName) ? data.VendorName : Host);
        Vendor.Node.Active = Pictures.Exists(atlas, name);
        if (!Vendor.Node.Active)
            return;
        (Vendor.Atlas, Vendor.Name) = (atlas, name);
        Vendor.Fit(560, 430);
    }

    /// <summary>The card says what the portrait cannot: the rank of the fighter in question.</summary>
    void ShowFighter()
    {
        if (data.HeroShow is not { } hero)
            return;
        var card = Kit.HeroCard();
        panel.Holding(fighter = card.Named("fighter"));
        card.SetupHeroWidget(hero, hero.TeamIndex);
        card.HideLevel();
    }

    /// <summary>The default speaker: the current screen's keeper, or the guide.</summary>
    static string Host =>
        StateManager.ScreenState switch
        {
            ScreenState.Market => "vendor_fatcat",
            ScreenState.Guild => "guild_vendor",
            ScreenState.Arena => "rabbit_vendor",
            _ => "vendor_settings_turtle",
        };

    void ShowButtons()
    {
        no.Node.Active = data.NoCallBack is not null;
        yes.Say(
            StringX.WeGucci(data.ButtonText) ? data.ButtonText
            : data.NoCallBack is null && !data.IsPricedType ? "btn_continue"
            : "btn_confirm"
        );
        no.Say(data.CancelText ?? "btn_cancel");
        var (apart, wide) = (no.Node.Active ? 144 : 0, no.Node.Active ? 272 : 320);
        yes.Node.X = apart;
        no.Node.X = -apart;
        yes.Face.Width = yes.Get<TouchArea>()!.Width = wide;
    }

    // ---------- offers ----------

    void ShowOffer()
    {
        var offer = data.Exchange;
        foreach (var item in several)
            if (item != reward)
                item.Node.Destroy();
        several.Clear();
        price.Active = offer is not null && (offer.Price > 0 || !offer.IsCost && !StringX.WeGucci(data.ButtonText));
        yes.Text!.Node.Y = price.Active ? 20 : 4;
        reward.Node.Active = false;
        holdings.Active = data.TopCurrency != Currency.None;
        if (holdings.Active)
            youHave.UpdateMyVisuals(data.TopCurrency, Inventory.GetCurrency(data.TopCurrency));
        if (offer is null)
            return;

        var held = HeldOf(offer);
        if (offer.PriceCurrency is not (null or Currency.HeroCard or Currency.None))
        {
            holdings.Active = true;
            youHave.SetItem(offer.PriceCurrency, offer.CurrencyIndex ?? -1, held);
            youHave.AmountLabel!.Node.Active = true;
        }
        free.Node.Active = offer.Price < 1;
        priceItem.Node.Active = offer.Price > 0;
        if (offer.Price > 0)
        {
            priceItem.SetItem(offer.PriceCurrency, offer.CurrencyIndex ?? -1, offer.Price);
            priceItem.Node.X = -(TextMeasure.Width(priceItem.AmountLabel!) + 24) / 2;
            // Every offer is refused when the player cannot afford it.
            if (held < offer.Price)
                Refuse(offer.PriceCurrency, priceItem);
        }
        ShowRewards(offer);
    }

    static int HeldOf(Data.ExchangeData offer) =>
        offer.PriceCurrency switch
        {
            Currency currency => Inventory.GetCurrency(currency),
            UserDataType record => offer.CurrencyIndex is { } index ? UserData.GetIntValue(record, index) : UserData.GetIntValue(record),
            LocalPrize.BingoPoint => UserData.MyBingoData.Points,
            _ => 0,
        };

    void Refuse(object? kind, ItemDrop shown)
    {
        lacking ??= kind;
        shown.AmountLabel!.Colour = Token.Bad;
    }

    void ShowRewards(Data.ExchangeData offer)
    {
        switch (offer.Reward, offer.RewardAmount)
        {
            case (HeroData hero, _):
                Show(hero.Name, 1);
                break;
            case (string pendant, int amount) when pendant.StartsWith("pendant", StringComparison.Ordinal):
                reward.ShowPendant(pendant, amount);
                reward.Node.Active = true;
                break;
            case (IReadOnlyList<Currency> currencies, IReadOnlyList<int> amounts):
                ShowSeveral(currencies, amounts, offer.IsCost);
                break;
            case ({ } kind, int amount and > 0):
                Show(kind, amount, offer.CurrencyIndex ?? -1);
                break;
        }

        void Show(object kind, int amount, int index = -1)
        {
            reward.SetItem(kind, index, amount);
            reward.Node.Active = true;
            reward.HighlightMe();
        }
    }

    void ShowSeveral(IReadOnlyList<Currency> currencies, IReadOnlyList<int> amounts, bool isCost)
    {
        var wanted = new List<(Currency currency, long amount)>();
        for (var i = 0; i < Math.Min(currencies.Count, amounts.Count); i++)
            if (amounts[i] > 0)
                wanted.Add((currencies[i], amounts[i]));
        // Gold is stored in two balances but shown as one.
        if (
            wanted.FindIndex(static item => item.currency == Currency.GoldMillions) is var millions and >= 0
            && wanted.FindIndex(static item => item.currency == Currency.Gold) is var gold and >= 0
        )
        {
            wanted[gold] = (Currency.Gold, wanted[gold].amount + wanted[millions].amount * Inventory.ONE_MILLION);
            wanted.RemoveAt(millions);
        }
        foreach (var (currency, amount) in wanted)
        {
            var item = several.Count == 0 ? reward : reward.Duplicate();
            item.Node.Active = true;
            item.UpdateMyVisuals(currency, (int)Math.Min(amount, int.MaxValue));
            if (isCost && Inventory.Owned(currency) < amount)
                Refuse(currency, item);
            several.Add(item);
        }
    }

    /// <summary>Several currencies that the player receives fly to the wallet. The caller's model pays them.</summary>
    void FlySeveral()
    {
        if (data.Exchange is not { IsCost: false })
            return;
        foreach (var item in several)
            item.ShowCollectionFX_NEW(false);
    }

    // ---------- places ----------

    /// <summary>Stacks what is shown, and makes the window as high as that.</summary>
    void Arrange()
    {
        message.Height = 600; // high enough to measure the whole text
        message.Height = message.Text.Length == 0 ? 0 : TextMeasure.Size(message).Y;
        var rows = new List<(Node node, float height)>();
        if (icon.Node.Active)
            rows.Add((icon, SignSize));
        if (message.Height > 0)
            rows.Add((message, message.Height));
        if (fighter is not null)
            rows.Add((fighter, 178));
        if (stars.Active)
            rows.Add((stars, 60));
        if (reward.Node.Active)
            rows.Add((reward, 120));
        if (clockNode.Active)
            rows.Add((clockNode, 40));
        rows.Add((yes, Token.ButtonPrompt));

        var height = Top + Bottom + rows.Sum(static row => row.height) + (rows.Count - 1) * Gap;
        panel.Height = height;
        Ribbon.Node.Y = height / 2 - 8;
        Vendor.Node.Y = height / 2 - VendorSinks;
        var y = height / 2 - Top;
        foreach (var (node, high) in rows)
        {
            node.Y = y - high / 2;
            y -= high + Gap;
        }
        no.Node.Y = yes.Node.Y;
        for (var i = 0; i < several.Count; i++)
            several[i].Node.Position = new((i - (several.Count - 1) / 2f) * 132, reward.Node.Y);
        panel.Node.Parent!.Y = Vendor.Node.Active ? -90 : 0;
        holdings.Y = ScreenX.Height / 2 - 60;
    }
}
