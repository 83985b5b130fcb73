namespace Game;

// What happens when the reward is taken or asked about.
public sealed partial class ItemDrop
{
    /// <summary>A line that the tooltip adds after the description: a text or its key.</summary>
    public string tooltipPosTip { get; set; } = "";

    /// <summary>The reward pops out of its icon and flies to where it is kept.</summary>
    /// <param name="addToInventory">Credits it too; only for currencies.</param>
    /// <param name="showAmount">Off where the amount would lie on a window that opens at the same time.</param>
    public void ShowCollectionFX_NEW(bool addToInventory, bool showAmount = true)
    {
        var pos = (ItemSprite ?? (Component)this).Node.WorldPosition;
        if (FXManager.Instance is { } effects)
        {
            if (showAmount)
                effects.ShowLootFX(pos, this);
            effects.ShowTaken(pos);
            effects.GlowIt(pos, 0.5f, 500, 1);
        }
        SoundManager.Plin();
        if (addToInventory && DType is Currency currency)
            Inventory.AddToCurrency(currency, Amount);
        if (DType is { } kind)
            FXManager.Instance?.ShowFlyingItemFX(pos, FXManager.GetTarget(kind), Amount, kind, keyIndex: KeyIndex);
    }

    /// <summary>Shows the reward's tooltip.</summary>
    public void LaunchToolTip()
    {
        if (DType is not null)
            UI_ToolTipWidget.Launch()?.Init(this);
    }

    /// <summary>Picture and colour of a kind of reward, for what shows it without an icon.</summary>
    internal static (string picture, Colour colour) LookOf(object kind, int keyIndex = -1)
    {
        if (ItemLooks.Find(kind) is { Sprite.Length: > 0 } look)
            return (Complete(look.Sprite, kind, keyIndex), look.Colour);
        if (!Pictures.Exists("Interface", kind.ToString() ?? ""))
            Core.LogError("Nobody knows how {0} flies.", kind);
        return (kind.ToString() ?? "", Token.Gold);
    }

    /// <summary>Pendants are drawn by the name of their picture.</summary>
    public void ShowPendant(string picture, int amount)
    {
        UpdateReward(picture, amount);
        ShowPicture("Interface", picture);
    }
}
