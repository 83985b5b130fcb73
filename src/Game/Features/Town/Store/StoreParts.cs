namespace Game.Store;

/// <summary>What every screen that sells for money is made of.</summary>
public static class StoreParts
{
    /// <summary>The offer as a product for money: a tap on it opens the confirmation.</summary>
    /// <param name="bought">As the success of <see cref="PurchaseManager.AttemptMivvoPurchase"/>.</param>
    public static OfferInfo SoldAs(this OfferInfo offer, PurchaseType product, Action bought) =>
        offer with
        {
            Buy = () => UI_Market_BundleConfirmation.Ask(product, offer, bought),
        };

    /// <summary>A price with the product's VIP points on a tag. It buys by itself; fill it with <see cref="BuyButton.Show"/>.</summary>
    /// <param name="bought">As the success of <see cref="PurchaseManager.AttemptMivvoPurchase"/>.</param>
    public static BuyButton BuyButton(Action bought, float width = 300, float height = Token.ButtonNormal)
    {
        var own = new BuyButton { Bought = bought, Points = Kit.Loud("", Token.Caption) };
        own.Button = Kit.PriceButton(own.Tapped, width, height).Named("buy");
        own.Tag = Kit.Across(Token.S4, Kit.Icon(Kit.Atlas, "vip_icon_small", 30), own.Points).On("pill").At(0, height / 2 + 2);
        own.Tag.Padding = new(10, 0);
        own.Button.Face.Holding(own.Tag);
        return own.Button.Node.Add(own);
    }

    /// <summary>A picture of the interface or a portrait, floating before turning rays.</summary>
    public static Node Shining(string picture, float size) =>
        new Node("shining", Kit.Part("rays_gold").Sized(size * 1.5f, size * 1.5f).Faded(0.55f).Spinning(14), Floating(picture, size)).With(
            new Widget { Size = new(size) }
        );

    /// <summary>The same as the head of a dialog.</summary>
    public static Node Spotlight(string picture) => Kit.Spotlight(230, Floating(picture, 190));

    static Node Floating(string picture, float size) =>
        Kit.Icon(Pictures.Exists("Portraits", picture) ? "Portraits" : Kit.Atlas, picture, size).Node.With(new Sway(2));

    public const float PosterHeight = 820;

    /// <summary>The stage of a sale: a large vendor or fighter before rays, and the value if there is one to tell.</summary>
    public static Node Poster(string portrait, string value, float height = PosterHeight) =>
        new(
            "poster",
            Kit.Part("rays_gold").Sized(900, 900).Faded(0.7f).Spinning(8).At(0, 320),
            Kit.Part("glow").Sized(640, 640).Tinted(static theme => theme.Light).At(0, 300),
            Kit.Figure(portrait, 660, height - 190).At(0, -20),
            value.Length > 0 ? Burst(Kit.Loud(value)).At(262, 150) : null
        );

    /// <summary>A large burst around a label that holds a <see cref="PurchaseManager.ValueTag"/>.</summary>
    public static Node Burst(Label percent)
    {
        (percent.FontSize, percent.Overflow, percent.Size) = (Token.Title, Overflow.Shrink, new(130, 48));
        return Kit.Part("burst")
            .Fit(190, 190)
            .Turned(-8)
            .Holding(percent.At(0, 12), Kit.Loud("store_value", Token.Caption, 110).At(0, -24));
    }

    /// <summary>A fighter as a purchase brings it.</summary>
    public static HeroData Display(HeroName hero) =>
        new((int)hero, 1, PromotionRules.GetStartingRank(TuningDB.Table, HeroDB.GetRawData(hero)!), 0);

    public static void Reveal(HeroData hero, Action closed, bool twice = false) =>
        Screens.Open<Summon.UI_HeroReveal>(s => (s.heroData, s.showDouble) = (hero, twice), closed);

    /// <summary>Goods that have no tile pop up at a place of the world and fly to their counter.</summary>
    public static void Fly(Vector2 place, Currency currency, int amount)
    {
        FXManager.Instance?.ShowTaken(place);
        FXManager.Instance?.ShowLootFX(place, amount, currency);
        FXManager.Instance?.ShowFlyingItemFX(place, FXManager.GetTarget(currency), amount, currency);
    }

    /// <summary>Draws a red line through a finished label.</summary>
    public static Label Struck(Label label) =>
        label.Holding(Kit.Part("white").Sized(TextMeasure.Width(label) + Token.S12, 4).Tinted(Token.Of(Style.Vermilion)).Turned(3));
}

/// <summary>Keeps no state of a purchase, so no failure can leave it dead.</summary>
public sealed class BuyButton : Component
{
    PurchaseType product;
    string name = "",
        why = "",
        refusal = "";

    public ButtonHelper Button { get; internal set; } = null!;

    /// <summary>Asked at the tap. Null: the player has not chosen yet, and has been told so.</summary>
    public Func<PurchaseChoice?>? Choice { get; set; }

    internal Action Bought = null!;
    internal Label Points = null!;
    internal Stack Tag = null!;

    /// <param name="name">What the store's window calls it.</param>
    /// <param name="unavailable">Instead of the price, on a grey button: "already_purchased", "kit_sold_out", a condition.</param>
    /// <param name="refusal">What a tap answers then, if the button has no room for it.</param>
    public void Show(PurchaseType product, string name = "", string unavailable = "", string refusal = "")
    {
        (this.product, this.name, why) = (product, name, Kit.Translate(unavailable));
        this.refusal = refusal.Length > 0 ? Kit.Translate(refusal) : why;
        Button.Show(why.Length > 0 ? PriceTag.Money(why) : PurchaseManager.Price(product));
        Button.Usable(why.Length == 0);
        Tag.Node.Active = why.Length == 0;
        Points.Text = LanguageManager.Get("store_vip_points", PurchaseManager.VipPoints(product).Amount);
    }

    internal void Tapped()
    {
        if (why.Length > 0)
            Core.Refuse(refusal);
        else if ((Choice is null ? new PurchaseChoice() : Choice()) is { } choice)
            PurchaseManager.AttemptMivvoPurchase(product, Bought, choice: choice, name: name);
    }
}
