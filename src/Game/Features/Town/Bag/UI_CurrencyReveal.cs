/*
 * Presents a single reward in large with turning rays, sound and effects, and plays the collection
 * effect when it is dismissed. Callers use one of the RevealMe overloads, which open the screen
 * and pass kind and amount to Init. PlayIntro then animates what Init has filled in, and both the
 * collect button and the back action end in BackClicked. No balance is changed here.
 */
namespace Game.Bag;

/// <summary>Shows one reward large. It is the player's already: whoever opens this has paid it.</summary>
public sealed class UI_CurrencyReveal : PopupHelper
{
    /// <summary>The light behind it, where its kind has a colour of its own.</summary>
    static readonly Dictionary<Currency, Style> lights = new()
    {
        [Currency.Gems] = Style.Pink,
        [Currency.Gold] = Style.Amber,
        [Currency.Ooze] = Style.Leaf,
        [Currency.Mutagens] = Style.Leaf,
        [Currency.Silver] = Style.Cream,
        [Currency.ShardsHeroPurple] = Style.Purple,
        [Currency.ShardsArtifactPurple] = Style.Purple,
        [Currency.ShardsHeroBlue] = Style.Blue,
        [Currency.ShardsArtifactBlue] = Style.Blue,
        [Currency.SummonScrolls] = Style.Purple,
        [Currency.Orbs] = Style.Amber,
        [Currency.Candles] = Style.Vermilion,
    };

    ItemDrop itemDrop = null!;
    Sprite rays = null!,
        glow = null!;
    Label nameLabel = null!;
    ButtonHelper collectButton = null!;

    [Layout("UI/CurrencyReveal")]
    static Node Build(UI_CurrencyReveal s)
    {
        // Gold is the colour that stays for kinds without an entry in lights.
        s.rays = Kit.Part("rays").Sized(900, 900).Tinted(Token.Gold).Spinning(-10);
        s.rays.Additive = true;
        s.glow = Kit.Part("glow_gold").Sized(900, 900);
        s.itemDrop = Kit.Item(260);
        s.itemDrop.isDisplayOnly = true;
        return new Node(
            "reveal",
            Kit.Fanfare(Theme.Gifts, 80),
            s.rays.At(0, 80).Node,
            s.glow.At(0, 80).Node,
            s.itemDrop.At(0, 80).Node,
            (s.nameLabel = Kit.Loud("", Token.Show, 620).Golden()).At(0, -130).Node,
            new Node(
                "edge",
                (s.collectButton = Kit.Button("btn_collect", s.BackClicked, Style.Primary, 400, Token.ButtonBig))
                    .Named("collect reveal")
                    .At(0, 190)
            ).With(new Anchor(Edge.Bottom))
        );
    }

    /// <summary>
    /// Init is skipped when Open returns null. The closed callback is handed to the screen system
    /// and not called here.
    /// </summary>
    public static void RevealMe(ItemDrop item, Action? closed) =>
        Screens.Open<UI_CurrencyReveal>(closed: closed)?.Init(item.DType, item.Amount);

    public static void RevealMe(Reward reward, Action? closed = null) =>
        Screens.Open<UI_CurrencyReveal>(closed: closed)?.Init(reward.Kind, reward.Amount);

    /// <summary>
    /// The kind may be null or something other than a Currency; the rays then keep the colour from
    /// Build.
    /// </summary>
    public void Init(object? dType, int amount)
    {
        if (dType is Currency currency && lights.TryGetValue(currency, out var style))
            rays.Colour = Token.Of(style);
        itemDrop.UpdateMyVisuals(dType, amount);
        // The flag is false only for an amount of exactly 1, so 0 and 5 both ask for the other
        // form of the name.
        nameLabel.Text = MivvoHelper.GetEnumName(dType, amount != 1);
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        SoundManager.PlaySFX(SFX.PurpleShimmer);
        Core.SlideMe(collectButton, -300, 0.7f);
        Core.ShakeMe(itemDrop, 30, 0.7f);
        Core.GlowMe(itemDrop.ItemSprite, 1, 3);
        // Both effects start at the item's place in the world and are left out when there is no
        // FXManager; the rest of the intro plays regardless.
        FXManager.Instance?.GlowIt(itemDrop.Node.WorldPosition, 0.5f, 500, 1);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, itemDrop.Node.WorldPosition);
    }

    public override void BackClicked()
    {
        // Once quitting has begun, further taps are ignored, so the sound and the collection
        // effect do not play twice.
        if (quitClicked)
            return;
        SoundManager.CollectSuper(false);
        // Started before QuitPopup, while the item is still on screen to start from.
        itemDrop.ShowCollectionFX_NEW(false);
        QuitPopup();
    }
}
