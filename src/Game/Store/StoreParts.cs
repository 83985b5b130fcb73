namespace Game.Store;

/// <summary>What every screen that sells for money is made of.</summary>
public static class StoreParts
{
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
        new Node(
            "shining",
            Kit.Part("rays_gold").Sized(size * 1.5f, size * 1.5f).Faded(0.55f).Spinning(14),
            Kit.Icon(Pictures.Exists("Portraits", picture) ? "Portraits" : Kit.Atlas, picture, size).Node.With(new Sway(2))
        ).With(new Widget { Size = new(size) });

    /// <summary>Draws a red line through a finished label.</summary>
    public static Label Struck(Label label) =>
        label.Holding(Kit.Part("white").Sized(TextMeasure.Width(label) + Token.S12, 4).Tinted(Token.Of(Style.Vermilion)).Turned(3));
}

/// <summary>Keeps no state of a purchase, so no failure can leave it dead.</summary>
public sealed class BuyButton : Component
{
    PurchaseType product;
    string name = "",
        why = "";

    public PushButton Button { get; internal set; } = null!;

    /// <summary>Asked at the tap. Null: the player has not chosen yet, and has been told so.</summary>
    public Func<PurchaseChoice?>? Choice { get; set; }

    internal Action Bought = null!;
    internal Label Points = null!;
    internal Stack Tag = null!;

    /// <param name="name">What the store's window calls it.</param>
    /// <param name="unavailable">Instead of the price, on a grey button: "already_purchased", "sold_out", a condition.</param>
    public void Show(PurchaseType product, string name = "", string unavailable = "")
    {
        (this.product, this.name, why) = (product, name, Kit.Translate(unavailable));
        Button.Show(why.Length > 0 ? PriceTag.Money(why) : PurchaseManager.Price(product));
        Button.Usable(why.Length == 0);
        Tag.Node.Active = why.Length == 0;
        Points.Text = LanguageManager.Get("store_vip_points", PurchaseManager.VipPoints(product).Amount);
    }

    internal void Tapped()
    {
        if (why.Length > 0)
            Core.Refuse(why);
        else if ((Choice is null ? new PurchaseChoice() : Choice()) is { } choice)
            PurchaseManager.AttemptMivvoPurchase(product, Bought, choice: choice, name: name);
    }
}
