namespace Game;

/// <summary>What something costs: an amount of a currency, a text such as "$4.99", or nothing.</summary>
public readonly record struct PriceTag(Currency Currency, int Amount, string Text = "")
{
    public static PriceTag Free => default(PriceTag) with { Text = "" };

    public static PriceTag Money(string text) => Free with { Text = text };

    /// <summary>How often the player could pay it.</summary>
    public int Affordable => Amount > 0 ? Inventory.GetCurrency(Currency) / Amount : int.MaxValue;
}

/// <summary>Goods with their price.</summary>
public sealed record OfferInfo(PriceTag Price, params IReadOnlyList<Reward> Goods)
{
    /// <summary>The name of the first of the goods, unless another is given.</summary>
    public string Title { get; init; } = "";

    /// <summary>Instead of the goods' own picture, such as a heap or a chest; on a bundle also a vendor or "portrait_full_NAME".</summary>
    public string Picture { get; init; } = "";

    /// <summary>How often it can be bought in all; 0 for no limit.</summary>
    public int Limit { get; init; }
    public int Bought { get; init; }

    /// <summary>On a burst in the corner: "x5", "-30%".</summary>
    public string Tag { get; init; } = "";

    /// <summary>The condition, while it is locked.</summary>
    public string Locked { get; init; } = "";

    /// <summary>The tap, unless it is locked or sold out. Mostly it opens the <see cref="PurchaseDialog"/>.</summary>
    public Action? Buy { get; init; }

    /// <summary>The tap once it is sold out, where something else raises the limit.</summary>
    public Action? RaiseLimit { get; init; }

    public int Left => Limit > 0 ? Math.Max(0, Limit - Bought) : int.MaxValue;

    public string Name =>
        Title.Length > 0 ? Kit.Translate(Title)
        : Goods.Count > 0 ? Kit.NameOf(Goods[0])
        : "";
}

public static partial class Kit
{
    /// <summary>One kind of goods with its price. Three stand beside each other on a page.</summary>
    public static OfferCard OfferCard()
    {
        const float width = 228,
            height = 312;
        var card = new OfferCard
        {
            Picture = Part("white").At(0, 64),
            Box = 112,
            Amount = Loud("", 30, 190).Named("amount").At(0, 2),
            Title = Heading("", 22, width - 24).Named("name").At(0, -40),
            Left = Loud("", Token.Caption, 150).Left().At(-width / 2 + 20, height / 2 - 26),
        };
        var niche = Part("tint_niche").Tinted(static theme => theme.Colour * 1.25f).At(0, 62);
        var glow = Part("glow").Sized(170, 150).Faded(0.55f).At(0, 66);
        card.Fighter = OfferedFighter().At(0, 62);
        card.Goods = new Node("goods", niche, glow, card.Picture, card.Fighter, card.Amount).Add(new Widget());
        return Offering(card, Card(width, height).Holding(card.Goods, card.Title, card.Left), new(0, -104), width - 24, 62);
    }

    /// <summary>A fighter on sale. They are bought for a place in a team, so it tells their faction and class.</summary>
    public static OfferedFighter OfferedFighter()
    {
        var fighter = new OfferedFighter
        {
            Ground = Part("white"),
            Bust = Part("white"),
            Faction = Part("white").At(-78, -54),
            Class = Part("white").At(78, -54),
        };
        var card = new Node("card", fighter.Ground, fighter.Bust, Part("fighter_frame_gold")).Scaled(0.84f);
        return new Node("fighter", card, fighter.Faction, fighter.Class).Add(fighter);
    }

    /// <summary>Several goods for one price, as wide as the page, with a large picture.</summary>
    public static OfferCard BundleCard()
    {
        const float height = 300,
            left = -PageWidth / 2 + 28;
        var card = new OfferCard
        {
            Picture = Part("white").At(200, -2),
            Box = 256,
            Rewards = Rewards(92, 392).From(0).At(left, 22),
            Title = Loud("", Token.Title, 400).Golden().Left().Named("name").At(left, 106),
            Left = Loud("", Token.Caption, 130).Left().At(left + 276, -88),
        };
        var niche = Part("tint_niche_wide").Tinted(static theme => theme.Colour * 1.25f);
        card.Goods = new Node("goods", card.Picture, card.Rewards).Add(new Widget());
        var face = Plate("picture_frame_gold", PageWidth, height);
        var ground = Plate("white_round", PageWidth - 8, height - 8)
            .Tinted(Token.Ink)
            .Holding(niche, card.Goods, face, card.Title, card.Left);
        return Offering(card, ground, new(left + 130, -88), 260, 0, Style.Primary);
    }

    static OfferCard Offering(OfferCard card, Sprite face, Vector2 price, float priceWidth, float stampY, Style style = Style.Secondary)
    {
        card.Style = style;
        card.Button = PriceButton(card.Tapped, priceWidth, 76).Named("buy").At(price.X, price.Y);
        card.Tag = Loud("", Token.Body, 66).At(0, 1);
        card.Burst = Part("burst").Fit(92, 92).Turned(-8).At(face.Width / 2 - 34, face.Height / 2 - 36).Holding(card.Tag);
        card.Verdict = Loud("", 26, 170).At(0, 2);
        card.Stamp = Plate("button_vermilion", 196, 68).Turned(8).At(0, stampY).Holding(card.Verdict);
        card.Lock = Padlock(face.Width - 24, face.Height - 24);
        face.Holding(card.Button, card.Burst, card.Stamp, card.Lock);
        return Bare(face, face.Width, face.Height, card.Tapped).Named("offer").Node.Add(card);
    }

    /// <summary>A button that shows nothing but a price. Fill it with <see cref="Show(ButtonHelper, PriceTag, int)"/>.</summary>
    public static ButtonHelper PriceButton(Action action, float width = 260, float height = Token.ButtonNormal)
    {
        var button = Button("", action, Style.Primary, width, height);
        button.Face.Holding(button.PriceIcon = Part("white").Off());
        return button;
    }

    /// <summary>Writes a price on a <see cref="PriceButton"/>, in red when the player is short.</summary>
    public static void Show(this ButtonHelper button, PriceTag price, int times = 1)
    {
        var hasSign = price.Amount > 0;
        button.Text!.Text = hasSign
            ? Amount((long)price.Amount * times)
            : Translate(price.Text is { Length: > 0 } text ? text : "kit_free");
        button.Text.Colour = price.Affordable < times ? Token.Bad : Token.TextLight;
        ArrangePrice(button.Text, button.PriceIcon!, button.Face.Width, hasSign ? ItemDrop.LookOf(price.Currency).picture : "");
    }

    /// <summary>Puts a price in the middle of its plate, behind the sign of its currency. A text such as "Free" has no sign.</summary>
    internal static void ArrangePrice(Label price, Sprite icon, float width, string sign)
    {
        var hasSign = icon.Node.Active = sign.Length > 0;
        price.Width = width - (hasSign ? 76 : 32);
        price.Node.X = hasSign ? 23 : 0;
        if (!hasSign)
            return;
        icon.Show(Atlas, sign, 42);
        icon.At(-TextMeasure.Width(price) / 2 - 3, price.Node.Y);
    }
}

public sealed class OfferCard : Component, IShows<OfferInfo>
{
    internal Sprite Picture = null!,
        Burst = null!,
        Stamp = null!;
    internal Label Title = null!,
        Left = null!,
        Tag = null!,
        Verdict = null!;
    internal Label? Amount;
    internal OfferedFighter? Fighter;
    internal RewardRow? Rewards;
    internal Widget Goods = null!;
    internal ButtonHelper Button = null!;
    internal Padlock Lock = null!;
    internal Style Style;
    internal float Box;
    OfferInfo? offer;

    public void Show(OfferInfo data)
    {
        offer = data;
        var (isSoldOut, isLocked) = (data.Left == 0, data.Locked.Length > 0);
        var hero = Fighter?.Show(data);
        if (Picture.Node.Active = hero is null)
        {
            var (atlas, picture) =
                data.Picture.Length == 0 ? ItemDrop.LargePictureOf(data.Goods[0])
                : Pictures.Exists("Portraits", data.Picture) ? ("Portraits", data.Picture)
                : (Kit.Atlas, data.Picture);
            Picture.Show(atlas, picture, Box);
        }
        Rewards?.Show(data.Goods);
        Amount?.Text = data.Goods is [{ Amount: > 1 } goods, ..] ? Kit.Amount(goods.Amount) : "";
        Title.Text = data.Name;
        if (Rewards is null)
            FitName();
        Left.Text =
            data.Limit == 0 || isSoldOut ? ""
            : hero is not null ? $"{data.Left}/{data.Limit}" // a fighter's frame leaves no room for words
            : LanguageManager.Get("kit_left", data.Left, data.Limit);
        Tag.Text = Kit.Translate(data.Tag);
        Burst.Node.Active = data.Tag.Length > 0 && !isSoldOut && !isLocked;
        Stamp.Node.Active = isSoldOut;
        Verdict.Text = LanguageManager.Get(
            data.Price.Amount > 0 ? "kit_sold_out"
            : data.Price == PriceTag.Free ? "collected"
            : "already_purchased"
        );
        Goods.Alpha = isSoldOut ? 0.5f : 1;
        Lock.Show(data.Locked, written: false);
        Button.Show(isLocked ? PriceTag.Money(data.Locked) : data.Price);
        Button.Usable(!isSoldOut && !isLocked, data.Price == PriceTag.Free ? Style.Leaf : Style);
    }

    /// <summary>On the narrow card, a name that cannot shrink enough takes two lines.</summary>
    void FitName()
    {
        (Title.Overflow, Title.FontSize, Title.Height) = (Overflow.Shrink, 22, 29);
        if (!TextMeasure.Fits(Title))
            (Title.Overflow, Title.FontSize, Title.LineStep, Title.Height) = (Overflow.Wrap, Token.Caption, Token.Caption, 48);
    }

    internal void Tapped()
    {
        if (offer is null || Lock.Refuses())
            return;
        if (offer.Left == 0)
        {
            if (offer.RaiseLimit is { } raise)
                raise();
            else if (!MivvoHelper.CheckForDailyReset())
                Core.Refuse(offer.Price.Amount > 0 ? LanguageManager.Get("limit_reached") : Verdict.Text);
            Core.PunchMeSoft(Stamp);
            return;
        }
        SoundManager.Click(vary: true);
        offer.Buy?.Invoke();
    }
}

public sealed class OfferedFighter : Component
{
    public required Sprite Ground { get; init; }
    public required Sprite Bust { get; init; }
    public required Sprite Faction { get; init; }
    public required Sprite Class { get; init; }

    /// <summary>Shows the fighter that is on offer, and returns them. Null, and nothing to be seen, for other goods.</summary>
    public HeroDataRaw? Show(OfferInfo offer)
    {
        var hero = offer.Goods is [{ Kind: HeroName name }] ? HeroDB.GetRawData(name) : null;
        if (!(Node.Active = hero is not null))
            return null;
        Ground.Show(Kit.Atlas, $"fighter_ground_{hero!._type}".ToLowerInvariant());
        Bust.Show("Cards", "portrait_full_" + hero._prefix);
        Faction.Show(Kit.Atlas, $"hero_class_{hero._type}".ToLowerInvariant(), 42);
        Class.Show(Kit.Atlas, $"hero_actual_class_{hero._class}", 38);
        return hero;
    }
}
