namespace Game.Bag;

/// <summary>One thing in the bag. Cards of the first page carry a name and a bar to the next use; the others are plain.</summary>
public sealed class InventoryItem : Component
{
    internal const float CardWidth = 228,
        CardHeight = 268;

    UI_InventoryPopup inventoryPopup = null!;
    ItemDrop drop = null!;
    Label? name;

    public ItemDrop.Data Data => drop.Shown!;
    public ItemDrop Drop => drop;

    /// <summary>A card for what can be opened.</summary>
    internal static InventoryItem BuildCard(UI_InventoryPopup popup)
    {
        var s = new InventoryItem { inventoryPopup = popup, drop = Kit.ShardItem(148).At(0, 44) };
        s.name = Kit.Heading("", Token.Body, 196).Wrapped().Sized(196, 60).At(0, -88);
        var card = Kit.Bare(Kit.Card(CardWidth, CardHeight), CardWidth, CardHeight, s.Clicked).Named("item").Explains(s.drop);
        card.Face.Holding(s.drop, s.name);
        return card.Node.Add(s);
    }

    internal static InventoryItem Build(UI_InventoryPopup popup)
    {
        var s = new InventoryItem { inventoryPopup = popup, drop = Kit.Item(UI_InventoryPopup.TileSize) };
        s.drop.isDisplayOnly = true;
        s.drop.Node.Add(new Button(s.Clicked).Explains(s.drop));
        return s.drop.Node.Add(s);
    }

    public void UpdateWidget(object type, int amount, int keyIndex = -1)
    {
        drop.showOufOfSlash = name is not null;
        drop.UpdateReward(type, amount, false, keyIndex);
        if (name is not null)
            name.Text = MivvoHelper.GetEnumName(type, true);
    }

    /// <summary>For what is opened elsewhere: its dot is yellow and blinks, since it does not light the bag's own badge.</summary>
    public void MakeNotiYellow()
    {
        var dot = drop.Notification!.Plate;
        dot.Name = "badge_amber";
        Core.BlinkMe(dot, 0.5f, 1.4f);
    }

    void Clicked() => inventoryPopup.ItemClicked(this);
}
