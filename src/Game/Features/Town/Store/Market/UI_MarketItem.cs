/*
 * Draws one offer as a tappable card and passes taps on to the screen that sells it. Build puts
 * the card together once; RegisterItem fills it and can be called again for another offer. Changes
 * of state go through Refresh, which picks frame and padlock and calls RefreshPrices for the
 * button. The card itself charges nothing: WidgetClicked lets the IMarket decide, and CollectMe or
 * IsSold then shows the result.
 */
namespace Game.Store;

/// <summary>A screen that sells things shown by <see cref="UI_MarketItem"/>. It stands anywhere above them.</summary>
public interface IMarket
{
    void WidgetClicked(UI_MarketItem item);
}

/// <summary>One offer: what it is, its price, and whether it is gone.</summary>
public sealed class UI_MarketItem : Component
{
    internal const float Width = 230,
        Height = 218;

    Sprite bgFrame = null!,
        button = null!,
        priceSign = null!;
    ItemDrop drop = null!;
    Label nameLabel = null!,
        price = null!;
    Node lockedNode = null!;
    /// <summary>
    /// Lasts until the next RegisterItem, which clears it.
    /// </summary>
    bool isLocked;

    /// <summary>Whose tokens pay; negative for gems.</summary>
    int zone = -1;

    /// <summary>
    /// RegisterItem keeps the caller's object, not a copy, so setting IsSold also marks it there.
    /// </summary>
    public MarketItemData Data { get; private set; } = new();

    internal static UI_MarketItem Build()
    {
        var own = new UI_MarketItem
        {
            drop = Kit.Item(92),
            nameLabel = Kit.Paragraph("", Width - 24, 44, Token.Caption),
            button = Kit.Plate("mini_teal", Width - 28, 48),
            price = Kit.Loud("", Token.Body, 100).At(0, 2),
            priceSign = Kit.Part("white"),
        };
        own.nameLabel.LineStep = 20;
        own.drop.isDisplayOnly = true; // no badge for a toolbox that the player does not have yet
        own.lockedNode = Kit.Icon(Kit.Atlas, "padlock_gold", 42).At(Width / 2 - 24, Height / 2 - 26).Node;
        own.bgFrame = Kit.Plate("store_noti_bg2", Width, Height)
            .Named("offer")
            .Holding(
                Kit.Part("tint_niche").Sized(Width - 20, 104).Tinted(static theme => theme.Colour * 1.25f).At(0, 47),
                own.drop.At(0, 47),
                own.nameLabel.At(0, -28),
                own.button.At(0, -76).Holding(own.priceSign, own.price),
                own.lockedNode
            );
        PopupHelper.RegisterButton(own.bgFrame, own.ItemClicked);
        own.bgFrame.Get<Button>()!.Explains(own.drop);
        return own.bgFrame.Node.Add(own);
    }

    /// <param name="zone">The street whose tokens pay; -1 for gems.</param>
    public void RegisterItem(MarketItemData data, int zone)
    {
        (Data, this.zone, isLocked) = (data, zone, false);
        drop.UpdateReward(data.Type, data.Amount, keyIndex: data.Index);
        nameLabel.Text = MivvoHelper.GetEnumName(data.Type, true);
        Refresh();
    }

    public bool IsSold
    {
        get => Data.IsSoldOut;
        set
        {
            Data.IsSoldOut = value;
            Refresh();
        }
    }

    /// <summary>Shows the offer as locked.</summary>
    public void ShowAsLocked()
    {
        isLocked = true;
        Refresh();
    }

    void Refresh()
    {
        lockedNode.Active = isLocked;
        drop.ChangeAlpha(IsSold ? 0.45f : 1);
        // Sold goes before free: a collected gift gets frame 4, an open gift 3 and an open offer
        // with a price 2.
        bgFrame.Name =
            "store_noti_bg"
            + (
                IsSold ? 4
                : Data.IsFree ? 3
                : 2
            );
        RefreshPrices();
    }

    /// <summary>A price that the player cannot pay is red.</summary>
    public void RefreshPrices()
    {
        // Locked or sold offers show a word in place of the price, so being short of gems or
        // tokens matters only when hasSign is true.
        var (isOver, isShort) = (isLocked || IsSold, (zone < 0 ? Inventory.Gems : UserData.GetZoneDrops(zone)) < Data.Cost);
        var hasSign = !isOver && !Data.IsFree;
        button.Name =
            isOver ? "mini_steel"
            : Data.IsFree ? "mini_leaf"
            : "mini_teal";
        // An open offer with a price shows its cost. Otherwise locked is asked first, then unsold,
        // which can only be a gift here; a sold gift reads collected and a sold offer
        // already_purchased.
        price.Text = hasSign
            ? IntX.GuccifyMe(Data.Cost)
            : LanguageManager.Get(
                isLocked ? (Data.Type is Currency.Mutagens ? "fight_hard_mode" : "locked")
                : !IsSold ? "free"
                : Data.IsFree ? "collected"
                : "already_purchased"
            );
        price.Colour = hasSign && isShort ? Token.Bad : Token.TextLight;
        // Zone 3 gives the sign zone_token_03; an empty name goes with a text that is no price.
        Kit.ArrangePrice(
            price,
            priceSign,
            button.Width,
            !hasSign ? ""
                : zone < 0 ? "new_gem_small"
                : $"zone_token_{zone:00}"
        );
    }

    void ItemClicked()
    {
        // The lock comes first, so an offer both locked and sold gives the warning and not the
        // tooltip.
        if (isLocked)
        {
            ShowLockedWarning();
            return;
        }
        if (IsSold)
        {
            SoundManager.Tick();
            drop.LaunchToolTip();
            return;
        }
        SoundManager.Click(true);
        // Nothing more happens when no IMarket stands above the card.
        Node.GetAbove<IMarket>()?.WidgetClicked(this);
    }

    public void ShowLockedWarning()
    {
        Core.Refuse(LanguageManager.Get(Data.Type is Currency.Mutagens ? "hardmode_locked" : "locked"));
        Core.PunchMe(bgFrame, 0.4f, 0.05f);
        Core.GlowMe(bgFrame);
    }

    /// <summary>Shows the offer as bought.</summary>
    public void CollectMe()
    {
        SoundManager.Collect();
        drop.ShowCollectionFX_NEW(false);
        // The setter also calls Refresh, so frame and button change before the two effects start.
        IsSold = true;
        Core.PunchMe(bgFrame, 0.5f, 0.1f);
        Core.GlowMe(bgFrame);
    }
}
