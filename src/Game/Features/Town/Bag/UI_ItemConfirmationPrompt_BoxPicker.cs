/*
 * Lets the player choose two prizes from a currency box. LaunchMe opens the picker with nothing
 * chosen, and each drawer reports its taps to Toggle, which keeps the choice in selectedBoxes and
 * enables the confirm button at exactly two. Confirming opens the box with those indexes, and both
 * confirming and cancelling end in Close, which returns to the inventory popup. Drawers hold no
 * choice of their own but ask the picker through IsChosen, and one index serves for the prize, the
 * drawer and the choice.
 */
namespace Game.Bag;

/// <summary>A surprise box has eight drawers, and the player empties two of them.</summary>
public sealed class UI_ItemConfirmationPrompt_BoxPicker : Component
{
    const int Picks = 2;

    readonly List<int> selectedBoxes = [];
    UI_InventoryPopup inventoryPopup = null!;
    UI_ItemConfirmationPrompt_BoxPicker_Widget[] widgets = [];
    Widget fader = null!;
    Node window = null!;
    Sprite top = null!;
    ButtonHelper confirmButton = null!;

    /// <summary>
    /// Visibility is the only open or closed state, so whatever changes the fader's alpha also
    /// decides whether cancelling works.
    /// </summary>
    public bool IsOn => fader.Alpha > 0;

    internal static UI_ItemConfirmationPrompt_BoxPicker Build(UI_InventoryPopup popup)
    {
        var s = new UI_ItemConfirmationPrompt_BoxPicker { inventoryPopup = popup, fader = new Widget() };
        s.widgets = [.. CurrencyBoxRules.Prizes.Select((_, index) => UI_ItemConfirmationPrompt_BoxPicker_Widget.Build(s, index))];
        // Rows of four: eight prizes give two rows.
        var drawers = s.widgets.Chunk(4).Select(static row => Kit.Across(Token.S8, [.. row.Select(static widget => widget.Node)]).Node);
        s.window = Kit.Dialog(
            UI_InventoryPopup.Look,
            "currency_box",
            Kit.Spotlight(170, s.top = Kit.Icon(Kit.Atlas, "currency_box_icon", 130)),
            Kit.Prose("currency_box_info"),
            Kit.Down(Token.S8, [.. drawers]),
            s.confirmButton = Kit.Button("consume", s.ConfirmClicked, Style.Primary, 400, Token.ButtonPrompt).Named("take")
        );
        return new Node("box", Kit.Dim(tapped: s.CancelClicked).Node, s.window).With(s.fader).Add(s);
    }

    protected override void Start() => fader.Alpha = 0;

    /// <summary>
    /// Serves for closing too. The choice is cleared before the drawers refresh, since they read it
    /// to draw their check marks.
    /// </summary>
    public void LaunchMe(bool on)
    {
        Tweens.Kill(fader);
        fader.Alpha = on ? 1 : 0;
        selectedBoxes.Clear();
        foreach (var widget in widgets)
            widget.Refresh();
        confirmButton.Usable(false);
        if (!on)
            return;
        SoundManager.Slide();
        Motion.Pop(window.Get<Widget>()!);
        Core.ShakeMe(top, 10, 0.7f);
        Core.GlowMe(top);
        Motion.Follow([.. widgets.Select(static widget => widget.Node)]);
    }

    /// <summary>False: two are chosen already.</summary>
    internal bool Toggle(int index)
    {
        // Remove succeeds only for a drawer already chosen, so a second tap takes it back. With 2
        // and 5 chosen, tapping 5 leaves 2 and disables the button, while tapping 7 is refused and
        // changes nothing.
        if (!selectedBoxes.Remove(index))
        {
            if (selectedBoxes.Count == Picks)
            {
                Core.Refuse(LanguageManager.Get("must_select_2"));
                return false;
            }
            selectedBoxes.Add(index);
        }
        confirmButton.Usable(selectedBoxes.Count == Picks);
        return true;
    }

    internal bool IsChosen(int index) => selectedBoxes.Contains(index);

    void ConfirmClicked()
    {
        if (selectedBoxes.Count != Picks)
        {
            Core.Refuse(LanguageManager.Get("bag_choose_two"));
            return;
        }
        SoundManager.SuperClick();
        BagItems.OpenBox(selectedBoxes);
        // Plays the effects in drawer order, so 6 chosen before 1 still gives 1, then 6. This must
        // come before Close, which empties the list.
        foreach (var index in selectedBoxes.Order())
            widgets[index].Drop.ShowCollectionFX_NEW(false);
        Close();
    }

    internal void CancelClicked()
    {
        // The dimmed background also leads here, so a tap after closing must not return to the
        // popup twice.
        if (!IsOn)
            return;
        SoundManager.Click(false);
        Close();
    }

    void Close()
    {
        LaunchMe(false);
        inventoryPopup.ReturnToPopup();
    }
}

/// <summary>One drawer.</summary>
public sealed class UI_ItemConfirmationPrompt_BoxPicker_Widget : Component
{
    const float Width = 139,
        Height = 192;

    UI_ItemConfirmationPrompt_BoxPicker picker = null!;
    Sprite ground = null!,
        lockSprite = null!;
    Label condition = null!;
    int index;

    public ItemDrop Drop { get; private set; } = null!;

    /// <summary>Why the drawer is locked: the player cannot use its currency yet.</summary>
    string Condition => Inventory.ConditionOf(CurrencyBoxRules.Prizes[index]);

    /// <summary>
    /// An empty condition means unlocked. It is worked out anew on each read, so a drawer follows
    /// the player's progress without stored state.
    /// </summary>
    bool IsUnlocked => Condition.Length == 0;

    internal static UI_ItemConfirmationPrompt_BoxPicker_Widget Build(UI_ItemConfirmationPrompt_BoxPicker picker, int index)
    {
        var s = new UI_ItemConfirmationPrompt_BoxPicker_Widget
        {
            picker = picker,
            index = index,
            Drop = Kit.Item(112),
        };
        s.ground = Kit.Card(Width, Height).Named("ground");
        s.lockSprite = Kit.Icon(Kit.Atlas, "padlock_gold", 42).At(50, 76).Off();
        s.condition = Kit.Paragraph("", Width - 14, 52, Token.Caption).Tinted(Token.NumberOnPaper).Named("condition").At(0, -58);
        s.condition.LineStep = 22;
        s.Drop.isDisplayOnly = true;
        var button = Kit.Bare(s.ground, Width, Height, s.OnItemClicked).Named("drawer").Explains(s.Drop);
        button.Face.Holding(s.Drop, s.condition, s.lockSprite);
        return button.Node.Add(s);
    }

    internal void Refresh()
    {
        var prize = BagItems.BoxPrize(index);
        // Without a prize the drop keeps what it showed before.
        if (prize is { } reward)
            Drop.UpdateMyVisuals(reward);
        lockSprite.Node.Active = !IsUnlocked;
        condition.Text = Condition;
        // A locked drawer lifts its icon to make room for the condition text below.
        Drop.Node.Y = IsUnlocked ? 2 : 28;
        ShowChoice();
    }

    void ShowChoice()
    {
        var isChosen = picker.IsChosen(index);
        // The background's name selects its picture, so changing it swaps the card.
        ground.Name = isChosen ? "card_on" : "card";
        if (Drop.CheckMark is { } mark)
            mark.Node.Active = isChosen;
    }

    void OnItemClicked()
    {
        // Locked drawers stop here and never reach Toggle, which does not check for locks itself.
        if (!IsUnlocked)
        {
            Core.Refuse(LanguageManager.Get("box_unlocks_with", Condition));
            Core.PunchMe(lockSprite, 0.4f, 0.3f);
            return;
        }
        if (!picker.Toggle(index))
            return;
        // Toggle also returns true when a drawer was taken back, so the picker is asked which of
        // the two happened.
        if (picker.IsChosen(index))
        {
            SoundManager.StrongClick();
            Core.PunchMe(Drop, 0.5f, 0.2f);
        }
        else
            SoundManager.Tick();
        ShowChoice();
    }
}
