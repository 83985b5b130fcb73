/*
 * Asks how many of a tapped item to open and passes the answer on. LaunchConfirmation takes over
 * the item, works out the highest count and sets up the window; the arrows then move current
 * between 1 and max. Confirming opens the box picker or hands the count to the inventory popup,
 * while the go button leaves for another screen. The clicked flag guards the handlers: it is false
 * only while an answer is awaited, so a second tap does nothing.
 */
using Game.Summon;

namespace Game.Bag;

/// <summary>
/// Opens what the player has tapped in the bag: they pick an amount, choose from a box, or are led to where fighters' shards are
/// used. Spare blue dragon shards can be ground to essence.
/// </summary>
public sealed partial class UI_ItemConfirmationPrompt : Component, IBack
{
    const int MAX_SUMMONS = 10,
        MAX_SUMMONS_MATERIALS = 20,
        DRAGON_DUST_XP_REQUIREMENT = ArtifactRules.EssenceLevel;

    /// <summary>
    /// Starts as true, so taps are ignored until LaunchConfirmation has supplied an item.
    /// </summary>
    bool clicked = true;
    int max,
        current;
    ItemDrop.Data data = new(Currency.None, 0);

    static int FreeNests => CloudStats.MaxDragons - UserData.Artifacts.All.Count;
    public static bool IsArtifactSlotsFull => FreeNests < 1;

    /// <summary>
    /// Items whose type is not a Currency count as None.
    /// </summary>
    Currency Kind => data.Type is Currency kind ? kind : Currency.None;
    bool IsBox => Kind == Currency.CurrencyBox;
    bool IsDragon => MivvoHelper.IsDragonShard(Kind);
    bool IsOpenedHere => IsBox || IsDragon || Kind is Currency.ShardsMaterialBlue or Currency.CharmShards;
    bool HasNoRoom => IsDragon && IsArtifactSlotsFull;
    int Cost => MivvoHelper.GetShardCost(Kind);
    bool HasEnough => data.Amount >= Cost;

    protected override void Start() => fader.Alpha = 0;

    public void LaunchConfirmation(InventoryItem item)
    {
        data = item.Data;
        clicked = false;
        // Dragons are also limited by free nests; the clamp turns a negative number of nests into
        // 0.
        var most =
            IsDragon ? Math.Clamp(FreeNests, 0, MAX_SUMMONS)
            : Kind == Currency.ShardsMaterialBlue ? MAX_SUMMONS_MATERIALS
            : MAX_SUMMONS;
        // With 37 shards at a cost of 10 the count is 3, or 2 if only two nests are free. Too few
        // shards still give 1, so that the price of one can be shown; with no free nest the result
        // is 0. Cost is used as a divisor only for shards opened here.
        max = IsBox || !IsOpenedHere ? 1 : Math.Min(Math.Max(data.Amount / Cost, 1), most);
        current = max;
        SoundManager.Jump();
        shown.UpdateMyVisuals(Kind, data.Amount);
        title.Text = MivvoHelper.GetEnumName(Kind, true);
        description.Text = HasNoRoom
            ? LanguageManager.Get("dragons_full", $"({UI_InventoryPopup.GetArtiCountText(false)})").In(Token.NumberOnPaper)
            : UI_InfoScreen.GetItemDescription(Kind);
        counter.Active = HasEnough && max > 1;
        confirmButton.Node.Active = IsOpenedHere;
        confirmButton.Usable(HasEnough && !HasNoRoom);
        goButton.Node.Active = !IsOpenedHere;
        dragonDustButton.Node.Active = Kind == Currency.ShardsArtifactBlue && HasEnough && Statistics.XpLevel >= DRAGON_DUST_XP_REQUIREMENT;
        RefreshCount();
        Show(true);
    }

    void Show(bool on)
    {
        // A tween still running on the fader would overwrite the alpha set next.
        Tweens.Kill(fader);
        fader.Alpha = on ? 1 : 0;
        if (on)
            Motion.Pop(window.Get<Widget>()!);
    }

    void RefreshCount()
    {
        // Counts at least one, because max and current are 0 when no nest is free. At cost 10 and
        // count 3, an owner of 37 sees 37 against 30.
        var total = Cost * Math.Max(current, 1);
        amountLabel.Text = Cost == 1 ? $"{IntX.GuccifyMe(data.Amount)}x" : $"{IntX.GuccifyMe(data.Amount)}[D8D1FF]/{IntX.GuccifyMe(total)}";
        amountLabel.Colour = HasEnough ? Token.TextLight : Token.Bad;
        countLabel.Text = $"{current}x";
        arrowPlus.Face.Alpha = current < max ? 1 : 0.25f;
        arrowMinus.Face.Alpha = current > 1 ? 1 : 0.25f;
        confirmButton.Say(max > 1 && HasEnough ? LanguageManager.Get("consume_count", current) : LanguageManager.Get("consume"));
        Core.PunchMeSoft(countLabel);
        Core.GlowMe(shown.ItemSprite);
    }

    void ArrowPlusClicked() => Change(current + 1);

    void ArrowMinusClicked() => Change(current - 1);

    void Change(int count)
    {
        if (clicked || count < 1 || count > max)
            return;
        SoundManager.Tick();
        current = count;
        RefreshCount();
    }

    // ---------- answers ----------

    void ConfirmClicked()
    {
        if (clicked)
            return;
        // A full set of nests is reported before a lack of shards. After a refusal clicked stays
        // false, so the prompt can still be used.
        if (
            (
                HasNoRoom ? LanguageManager.Get("dragons_full", $"({UI_InventoryPopup.GetArtiCountText(false)})")
                : !HasEnough ? Kit.NotEnough(Kind)
                : null
            ) is
            { } refusal
        )
        {
            Core.Refuse(refusal);
            Core.ShakeMe(confirmButton, 8, 0.4f);
            return;
        }
        // The picker takes over for a box and returns to the popup by itself. For shards, a false
        // from ShardUseConfirmed leaves the prompt open.
        if (IsBox)
            boxPicker.LaunchMe(true);
        else if (!inventoryPopup.ShardUseConfirmed(data, current))
            return;
        clicked = true;
        SoundManager.ClickPositive();
        Show(false);
    }

    internal void CancelClicked()
    {
        if (clicked)
            return;
        clicked = true;
        SoundManager.Click(false);
        Show(false);
        inventoryPopup.ReturnToPopup();
    }

    void IBack.BackClicked() => GoBack();

    /// <summary>The back key closes what lies on top.</summary>
    internal void GoBack()
    {
        // Once the picker has been opened from here clicked is true, so CancelClicked would do
        // nothing and the picker has to be asked first.
        if (boxPicker.IsOn)
            boxPicker.CancelClicked();
        else
            CancelClicked();
    }

    /// <summary>Fighter shards are used on the summoning screen.</summary>
    void GoClicked()
    {
        if (clicked)
            return;
        // Stays open to further taps if LeaveTo returns false.
        clicked = inventoryPopup.LeaveTo(ScreenState.Recruit, UI_RecruitPopup.State.Shards);
    }

    void OnDragonDustClicked()
    {
        if (clicked)
            return;
        SoundManager.Click(false);
        // Leaves clicked false: declining returns to a working prompt, and the CancelClicked call
        // after a conversion gets past its own guard. That call is needed because data still holds
        // the amount from before the conversion.
        var (_, shards, dust) = BagItems.DustOffer();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_convert_dragon_dust_title"),
                Message = LanguageManager.Get("prompt_convert_dragon_dust_msg"),
                VendorName = "vendor_rat_2",
                Exchange = new()
                {
                    PriceCurrency = Currency.ShardsArtifactBlue,
                    Price = shards,
                    Reward = Currency.ArtifactDust,
                    RewardAmount = dust,
                },
                YesCallBack = () =>
                {
                    Prompt.Instance?.ShowRewardCollection();
                    BagItems.ConvertDragonShards();
                    CancelClicked();
                },
                NoCallBack = static () => { },
            }
        );
    }
}
