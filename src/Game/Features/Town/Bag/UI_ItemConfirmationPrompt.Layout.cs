/*
 * Builds the node tree of the confirmation prompt and fills the fields that its other half reads
 * and changes. Build runs once per prompt and wires each button to its handler; texts and
 * visibility are left for LaunchConfirmation to set for the tapped item.
 */
namespace Game.Bag;

public sealed partial class UI_ItemConfirmationPrompt
{
    UI_InventoryPopup inventoryPopup = null!;
    internal UI_ItemConfirmationPrompt_BoxPicker boxPicker = null!;
    Widget fader = null!;
    Node window = null!,
        counter = null!;
    ItemDrop shown = null!;
    Label title = null!,
        description = null!,
        amountLabel = null!,
        countLabel = null!;
    ButtonHelper confirmButton = null!,
        goButton = null!,
        dragonDustButton = null!,
        arrowMinus = null!,
        arrowPlus = null!;

    internal static UI_ItemConfirmationPrompt Build(UI_InventoryPopup popup)
    {
        var s = new UI_ItemConfirmationPrompt { inventoryPopup = popup, fader = new Widget() };
        s.boxPicker = UI_ItemConfirmationPrompt_BoxPicker.Build(popup);
        s.shown = Kit.Item(168).At(0, 24);
        s.shown.isDisplayOnly = true;
        // The owned amount is written to the prompt's own amountLabel, so the drop's label is
        // hidden and let go.
        s.shown.AmountLabel!.Node.Active = false;
        s.shown.AmountLabel = null;
        s.arrowMinus = Kit.Key("minus", s.ArrowMinusClicked, size: 76).Named("fewer");
        s.arrowPlus = Kit.Key("plus", s.ArrowPlusClicked, size: 76).Named("more");
        s.counter = Kit.Across(Token.S16, s.arrowMinus, s.countLabel = Kit.Loud("1x", Token.Title, 120), s.arrowPlus).Named("count");
        s.dragonDustButton = Kit.Button("prompt_convert_dragon_dust_title", s.OnDragonDustClicked, Style.Secondary, 400, Token.ButtonRow)
            .Named("grind");
        // The window holds both the open and the go button; LaunchConfirmation leaves just one of
        // them active.
        s.window = Kit.Dialog(
            UI_InventoryPopup.Look,
            " ",
            Kit.Spotlight(270, s.shown, (s.amountLabel = Kit.Loud("", Token.Heading, 300)).At(0, -92)),
            s.description = Kit.Prose("", size: 26),
            s.counter,
            s.confirmButton = Kit.Button("consume", s.ConfirmClicked, Style.Primary, 400, Token.ButtonPrompt).Named("open"),
            s.goButton = Kit.Button("bag_go_recruit", s.GoClicked, Style.Primary, 400, Token.ButtonPrompt).Named("go"),
            s.dragonDustButton
        );
        // The dialog creates its title itself, so the label is looked up by node name.
        s.title = s.window.Find("title")!.Get<Label>()!;
        // The box picker is a sibling of the question, outside its fader, so it stays visible when
        // the question is hidden.
        return new Node(
            "opening",
            new Node("question", Kit.Dim(tapped: s.CancelClicked).Node, s.window).With(s.fader),
            s.boxPicker.Node
        ).Add(s);
    }
}
