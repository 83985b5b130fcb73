/*
 * Lets the player choose two drawers of a surprise box and pays out both. The picker alone holds
 * the choice, in selectedBoxes: a drawer reports a tap through Toggle and draws itself from
 * IsChosen. LaunchMe opens or closes the picker and forgets the choice either way, while
 * ConfirmClicked pays through BagItems.OpenBox and then closes back into the bag. A drawer's index
 * is its place in CurrencyBoxRules.Prizes throughout.
 */
using Game.Stall;

namespace Game.Bag;

/// <summary>A surprise box has eight drawers, and the player empties two of them.</summary>
public sealed class UI_ItemConfirmationPrompt_BoxPicker : Component
{
    /// <summary>
    /// The keys of the two refusal texts, must_select_2 and bag_choose_two, name this number too,
    /// so a change here needs other texts.
    /// </summary>
    const int Picks = 2;

    readonly List<int> selectedBoxes = [];
    UI_InventoryPopup inventoryPopup = null!;
    UI_ItemConfirmationPrompt_BoxPicker_Widget[] widgets = [];
    Widget fader = null!;
    Sprite window = null!,
        top = null!;
    PushButton confirmButton = null!;

    /// <summary>
    /// The fader's alpha is the only record of whether the picker is open.
    /// </summary>
    public bool IsOn => fader.Alpha > 0;

    internal static UI_ItemConfirmationPrompt_BoxPicker Build(UI_InventoryPopup popup)
    {
        var s = new UI_ItemConfirmationPrompt_BoxPicker { inventoryPopup = popup, fader = new Widget() };
        s.widgets = [.. CurrencyBoxRules.Prizes.Select((_, index) => UI_ItemConfirmationPrompt_BoxPicker_Widget.Build(s, index))];
        s.top = Kit.Icon(Kit.Atlas, "currency_box_icon", 150).At(0, 400);
        s.window = Kit.Night(680, 640)
            .Named("window")
            .Holding(
                Kit.Ribbon("currency_box", 420).Node.Parent!.At(0, 312),
                Kit.Loud("currency_box_info", Token.Body, 560).Soft().Wrapped().Sized(560, 70).At(0, 226),
                Kit.Cells(4, 144, 160, 8, [.. s.widgets.Select(static widget => widget.Node)]).At(0, 30),
                (s.confirmButton = Kit.Button("consume", s.ConfirmClicked, Style.Primary, 400, Token.ButtonBig)).Named("take").At(0, -222),
                Kit.Key("cross", s.CancelClicked, size: 64).Named("cancel").At(310, 294)
            );
        s.window.Node.Add(new Button());
        return new Node("box", Kit.Dim(tapped: s.CancelClicked).Node, s.top.Node, s.window.Node).With(s.fader).Add(s);
    }

    protected override void Start() => fader.Alpha = 0;

    public void LaunchMe(bool on)
    {
        // A tween still running on the fader would overwrite the alpha set on the next line.
        Tweens.Kill(fader);
        fader.Alpha = on ? 1 : 0;
        // Has to come before the widgets refresh, because each asks IsChosen for its mark.
        selectedBoxes.Clear();
        foreach (var widget in widgets)
            widget.Refresh();
        confirmButton.Usable(false);
        if (!on)
            return;
        SoundManager.Slide();
        Motion.Pop(window);
        Core.ShakeMe(top, 10, 0.7f);
        Core.GlowMe(top);
        Motion.Follow([.. widgets.Select(static widget => widget.Node)]);
    }

    /// <summary>False: two are chosen already.</summary>
    internal bool Toggle(int index)
    {
        // Remove both tests and undoes: it returns true if the drawer was chosen and now no longer
        // is. With 3 and 5 chosen, a tap on 3 leaves 5, a tap on 1 then gives 5 and 1, and a tap
        // on 6 is refused.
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
        // The payout and the effects below read selectedBoxes, so they must run before Close,
        // which empties it.
        BagItems.OpenBox(selectedBoxes);
        // The effects play in drawer order, not in the order of the taps: a choice of 5 and 2
        // plays 2 first.
        foreach (var index in selectedBoxes.Order())
        {
            widgets[index].Drop.ShowCollectionFX_NEW(false);
            inventoryPopup.RefreshMisc(CurrencyBoxRules.Prizes[index]);
        }
        UI_InventoryPopup.CheckForNotiClear(Currency.CurrencyBox);
        Close();
    }

    internal void CancelClicked()
    {
        // Without this check a cancel on a closed picker would still click and send the player
        // back to the bag.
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
    UI_ItemConfirmationPrompt_BoxPicker picker = null!;
    Sprite ground = null!,
        lockSprite = null!;
    int index;

    public ItemDrop Drop { get; private set; } = null!;

    /// <summary>What a player cannot use yet would be a wasted choice.</summary>
    string Condition =>
        CurrencyBoxRules.Prizes[index] switch
        {
            Currency.Silver => "rank_grandmaster",
            Currency.Candles => "rank_grandmaster4",
            _ => "fight_hard_mode",
        };

    bool IsUnlocked =>
        CurrencyBoxRules.Prizes[index] switch
        {
            Currency.Silver => Inventory.HasGm,
            Currency.Candles => Inventory.Heroes.Exists(static hero => hero.IsGrandMasterIV),
            Currency.Mutagens => Statistics.Progress.HardMode.IsHardModeUnlocked,
            _ => true,
        };

    /// <summary>
    /// The component is added to the button's own node, which is what the picker lays out in its
    /// cells.
    /// </summary>
    internal static UI_ItemConfirmationPrompt_BoxPicker_Widget Build(UI_ItemConfirmationPrompt_BoxPicker picker, int index)
    {
        var s = new UI_ItemConfirmationPrompt_BoxPicker_Widget
        {
            picker = picker,
            index = index,
            Drop = Kit.Item(116),
        };
        s.ground = Kit.Card(140, 148).Named("ground");
        s.lockSprite = Kit.Icon(Kit.Atlas, "padlock_gold", 42).At(50, 54).Off();
        s.Drop.isDisplayOnly = true;
        var button = Kit.Bare(s.ground, 140, 156, s.OnItemClicked).Named("drawer").Explains(s.Drop);
        button.Face.Holding(s.Drop, s.lockSprite);
        return button.Node.Add(s);
    }

    internal void Refresh()
    {
        var prize = BagItems.BoxPrize(index);
        // Without a prize the item keeps the look it had.
        if (prize is { } reward)
            Drop.UpdateMyVisuals(reward);
        lockSprite.Node.Active = !IsUnlocked;
        ShowChoice();
    }

    void ShowChoice()
    {
        var isChosen = picker.IsChosen(index);
        ground.Name = isChosen ? "card_on" : "card";
        if (Drop.CheckMark is { } mark)
            mark.Node.Active = isChosen;
    }

    void OnItemClicked()
    {
        // Locked drawers stop here and never reach the picker, so a choice holds only unlocked
        // ones. The fallback text of Condition is shown for mutagens alone, since IsUnlocked is
        // true for the other currencies that reach it.
        if (!IsUnlocked)
        {
            Core.Refuse(LanguageManager.Get("box_unlocks_with", LanguageManager.Get(Condition)));
            Core.PunchMe(lockSprite, 0.4f, 0.3f);
            return;
        }
        // On false the picker has refused the tap with a message and the choice is unchanged, so
        // nothing is redrawn.
        if (!picker.Toggle(index))
            return;
        // Toggle returns true for choosing and for undoing alike; only IsChosen tells which of
        // them happened.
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
