/*
 * Builds the prompt that asks before an item of the bag is used: a window with the item, a counter
 * and the action buttons, a vendor behind it, and the box picker beside them. Build is called from
 * the bag's layout and keeps the widgets in fields. The fader belongs to the question node alone,
 * so fading the question out leaves the box picker visible.
 */
namespace Game.Bag;

public sealed partial class UI_ItemConfirmationPrompt
{
    UI_InventoryPopup inventoryPopup = null!;
    internal UI_ItemConfirmationPrompt_BoxPicker boxPicker = null!;
    Widget fader = null!;
    Sprite window = null!,
        vendor = null!;
    Node ribbon = null!,
        counter = null!;
    ItemDrop shown = null!;
    Label title = null!,
        description = null!,
        amountLabel = null!,
        countLabel = null!;
    PushButton confirmButton = null!,
        goButton = null!,
        dragonDustButton = null!,
        arrowMinus = null!,
        arrowPlus = null!;

    internal static UI_ItemConfirmationPrompt Build(UI_InventoryPopup popup)
    {
        var s = new UI_ItemConfirmationPrompt { inventoryPopup = popup, fader = new Widget() };
        s.boxPicker = UI_ItemConfirmationPrompt_BoxPicker.Build(popup);
        s.title = Kit.Ribbon("", 440);
        // Kit.Ribbon returns the label; the ribbon to place or hide is the parent of its node.
        s.ribbon = s.title.Node.Parent!;
        s.vendor = Kit.Picture("Portraits", "vendor_rat_2").Pivoted(0.5f, 0).Scaled(0.62f).At(-190, 270);
        s.shown = Kit.Item(160).At(0, 150);
        s.shown.isDisplayOnly = true;
        // The item's own label is hidden and then detached, so the item no longer has one to write
        // to. The window shows the amount in amountLabel instead.
        s.shown.AmountLabel!.Node.Active = false;
        s.shown.AmountLabel = null;
        s.arrowMinus = Kit.Key("minus", s.ArrowMinusClicked, size: 76).Named("fewer");
        s.arrowPlus = Kit.Key("plus", s.ArrowPlusClicked, size: 76).Named("more");
        s.counter = new Node("count", s.arrowMinus.At(-120, 0), (s.countLabel = Kit.Loud("1x", Token.Title)).Node, s.arrowPlus.At(120, 0));
        s.description = Kit.Paragraph("", 520, 96, 26).Light();
        // The confirm and go buttons share the position (0, -248), so only one of them may be
        // active at a time.
        s.window = Kit.Night(640, 680)
            .Named("window")
            .Holding(
                s.ribbon.At(0, 332),
                s.shown,
                (s.amountLabel = Kit.Loud("", Token.Heading, 300)).At(0, 40),
                s.description.At(0, -32),
                s.counter.At(0, -132),
                (s.dragonDustButton = Kit.Key("amulet_dust", s.OnDragonDustClicked, style: Style.Teal, size: 92))
                    .Named("grind")
                    .At(240, 150),
                (s.confirmButton = Kit.Button("consume", s.ConfirmClicked, Style.Primary, 400, Token.ButtonBig)).Named("open").At(0, -248),
                (s.goButton = Kit.Button("bag_go_recruit", s.GoClicked, Style.Primary, 400, Token.ButtonBig)).Named("go").At(0, -248),
                Kit.Key("cross", s.CancelClicked, size: 64).Named("cancel").At(290, 314)
            );
        // This button has no handler. It takes taps on the window that would otherwise reach the
        // dim behind it, which cancels.
        s.window.Node.Add(new Button());
        return new Node(
            "opening",
            new Node("question", Kit.Dim(tapped: s.CancelClicked).Node, s.vendor.Node, s.window.Node).With(s.fader),
            s.boxPicker.Node
        ).Add(s);
    }
}
