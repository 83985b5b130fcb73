/*
 * Lets the player choose how many fighters to make from one kind of shard, and starts the payment
 * and the show. Init must come first, as everything else reads the tile it stores; it works out
 * the limit, and each change of the count goes through Change and RefreshValues. A summon is
 * checked, paid for, handed to the summoner (purple) or the results page (blue), and then the
 * panel closes. Hero cards go to the revealer instead, which calls OnHeroCardConfirmed when a
 * fighter is chosen. The clicked flag guards the taps, and LaunchMe sets it.
 */
namespace Game.Summon;

/// <summary>Turns shards into fighters: the player says how many, pays, and the show begins. Hero cards lead on to their offer.</summary>
public sealed partial class UI_RecruitPopup_ShardPicker : Component, IBack
{
    /// <summary>
    /// Upper limits for one summon, applied on top of bag room and shards owned.
    /// </summary>
    const int MAX_BLUE = SummonRules.MostBlueShardSummons,
        MAX_PURPLE = SummonRules.MostPurpleShardSummons;
    const float BT_ALPHA = 0.25f;

    /// <summary>
    /// Both arrays are indexed by the tile's _index: 0 blue, 1 purple, 2 hero card. They must keep
    /// the order of UI_RecruitPopup_ShardWidget.shardTypes.
    /// </summary>
    static readonly string[] titles = ["cartridges_super", "cartridges_elite", "cartridges_special"],
        ribbons = ["blue", "purple", "amber"];

    UI_RecruitPopup_ShardWidget selectedShardWidget = null!;
    /// <summary>
    /// _max can be 0 when nothing can be summoned, while _current never falls below 1, so the panel
    /// still shows the price of one.
    /// </summary>
    int _max,
        _current = 1;
    bool _isCard;

    /// <summary>Taps are ignored: true while the panel is closed.</summary>
    bool clicked = true;

    public bool IsOn => !clicked;
    /// <summary>
    /// Where the revealer lets its flying card icon start.
    /// </summary>
    public Vector2 ShardIconPos => heroCardButtonIcon.Node.WorldPosition;
    Currency Kind => selectedShardWidget._type;

    protected override void Start() => fader.Alpha = 0;

    /// <summary>
    /// Sets the panel up for the tapped tile and opens it with the highest possible count chosen.
    /// </summary>
    public void Init(UI_RecruitPopup_ShardWidget shardWidget)
    {
        selectedShardWidget = shardWidget;
        var index = shardWidget._index;
        _isCard = shardWidget.isHeroCard;
        // The smallest of bag room, the kind's limit and the whole summons the shards pay for.
        // With 230 shards at 50 each and room for 3, 230 / 50 gives 4 and the result is 3, as long
        // as the kind's limit isn't lower. A hero card is always one at a time.
        _max = _isCard
            ? 1
            : Math.Min(Math.Min(Inventory.BagRoom, shardWidget.isPurple ? MAX_PURPLE : MAX_BLUE), shardWidget._amount / shardWidget._req);
        _current = Math.Max(1, _max);
        ribbon.Name = "ribbon_" + ribbons[index];
        summonButton.Node.Active = !_isCard;
        cardInfo.Active = heroCardPickButton.Node.Active = _isCard;
        title.Text = LanguageManager.Get(titles[index]);
        RefreshValues();
        LaunchMe(true, true);
    }

    /// <summary>
    /// Redraws everything that depends on the count or the amount owned, and has the navi refresh
    /// its shard values too.
    /// </summary>
    public void RefreshValues()
    {
        // Affordable means enough for one fighter. The whole count is covered as well, since
        // _current goes above 1 only within _max.
        var (total, affordable) = (_current * selectedShardWidget._req, selectedShardWidget.isAffordable);
        shardItem.UpdateMyVisuals(Kind, selectedShardWidget._amount);
        shardItem.ShowNotification(false, false);
        amountLabel.Text = $"{IntX.GuccifyMe(selectedShardWidget._amount)}[D8D1FF]/{IntX.GuccifyMe(total)}";
        amountLabel.Colour = affordable ? Token.TextLight : Token.Bad;
        countLabel.Text = $"{_current}x";
        summonButton.Say(LanguageManager.Get("recruit_count", _current));
        summonButton.Cost(Kit.Atlas, shardItem.ItemSprite!.Name, IntX.GuccifyMe(total), affordable);
        summonButton.Usable(affordable);
        // Running button effects are brought to their end before the new look is set below.
        foreach (var key in (ReadOnlySpan<ButtonHelper>)[minusButton, plusButton, minButton, maxButton])
            Tweens.Complete(key);
        // With a maximum of 1 there is nothing to choose, so the row disappears.
        counter.Active = affordable && _max > 1;
        plusButton.Face.Alpha = _current < _max ? 1 : BT_ALPHA;
        minusButton.Face.Alpha = _current > 1 ? 1 : BT_ALPHA;
        maxButton.Style = _current == _max ? Style.Amber : Style.Teal;
        minButton.Style = _current == 1 ? Style.Amber : Style.Teal;
        _navi.RefreshShardValues();
        Core.PunchMeSoft(shardItem);
        Core.GlowMe(shardItem.ItemSprite);
        // Comes after the general text on purpose: a hero card shows just the number owned,
        // without a price.
        if (_isCard)
        {
            amountLabel.Text = $"{IntX.GuccifyMe(Inventory.HeroCards)}x";
            amountLabel.Colour = Inventory.HeroCards > 0 ? Token.TextLight : Token.Bad;
        }
        RefreshHeroCardButton();
    }

    /// <summary>
    /// Separate from RefreshValues because the revealer calls it on the way back. An offer already
    /// revealed can be reopened whatever the card count, while a first reveal needs an affordable
    /// card.
    /// </summary>
    public void RefreshHeroCardButton()
    {
        var revealed = BitwiseMivvo.IsHeroCardRevealed;
        heroCardPickButton.Say(revealed ? "recruit_pick_fighter" : "recruit_reveal");
        heroCardPickButton.Usable(revealed || selectedShardWidget.isAffordable);
        herocardButtonGlow.Node.Active = !revealed && Inventory.HeroCards > 0;
        if (!revealed && Inventory.HeroCards > 0)
            Core.BlinkMe(heroCardButtonIcon, 0.5f, 1.5f);
        else
            Core.ResetMeWhite(heroCardButtonIcon);
    }

    // ---------- how many ----------

    internal void MinusClicked() => Change(minusButton, _current - 1, true);

    internal void PlusClicked() => Change(plusButton, _current + 1, true);

    internal void MaxClicked() => Change(maxButton, _max, false);

    internal void MinClicked() => Change(minButton, 1, false);

    /// <summary>
    /// The one way the count changes. It stays between 1 and _max: at 3 of 3, plus asks for 4 and
    /// is ignored, and with _max at 0 no count passes.
    /// </summary>
    void Change(ButtonHelper key, int count, bool step)
    {
        if (clicked || count == _current || count < 1 || count > _max)
            return;
        if (step)
            SoundManager.Tick();
        else
            SoundManager.Click(false);
        _current = count;
        RefreshValues();
        // After RefreshValues, which would otherwise complete these effects at once.
        Core.PunchMeSoft(key);
        Core.GlowMe(key.Face, 0.2f);
    }

    // ---------- shards ----------

    public void SummonClicked()
    {
        if (clicked)
            return;
        if (!selectedShardWidget.isAffordable)
        {
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            Core.ShowFeedback(LanguageManager.Get("confirm_notenough", LanguageManager.Get("cartridges"), 1));
            SoundManager.Deny();
            return;
        }
        if (Inventory.BagRoom < _current)
        {
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            Core.Refuse(LanguageManager.Get("fighter_slots_info"));
            return;
        }
        if (!MivvoRolls.IsReady(selectedShardWidget.isPurple ? MivvoRolls.RecruitShardsPurple : MivvoRolls.RecruitShardsBlue, _current))
        {
            BufferManager.RefuseForLag();
            return;
        }
        if (selectedShardWidget.isPurple)
            SoundManager.Collect();
        else
            SoundManager.ClickPositive();
        // Payment goes first, then the fighters are fetched and shown.
        SendShardSummonAttempt();
        if (selectedShardWidget.isPurple)
        {
            // The fighters must be loaded before the altar show begins, since it plays the
            // summoner's current list. Blue shards skip that show and go to the results page.
            _summoner.LoadPurpleShardHeroes(MivvoRolls.RecruitShardsPurple, _current);
            _summoner.SummonFromAltar();
        }
        else
            _shardsResults.PrepareForBlueShardsResults(_current);
        Close();
    }

    /// <summary>
    /// Clears the last results before buying, so the results page can't take old fighters for new
    /// ones.
    /// </summary>
    void SendShardSummonAttempt()
    {
        UI_RecruitPopup_ShardsResults.resultHeroes = null;
        Summons.BuyWithShards(Kind, _current);
    }

    // ---------- hero cards ----------

    internal void OnHeroCardRevealClicked()
    {
        if (clicked)
            return;
        var refusal =
            Inventory.HeroCards < 1 ? Kit.NotEnough(Currency.HeroCard)
            : !UserData.HasKey(UserDataType.HeroCardData) ? LanguageManager.Get("loading")
            : null; // the offer is still on its way
        if (refusal is not null)
        {
            Core.Refuse(refusal);
            return;
        }
        SoundManager.Collect();
        fader.Alpha = 0;
        heroCardRevealer.Init();
    }

    /// <summary>The player has chosen from the offer. The fighter comes with the backend's answer, and the next offer too.</summary>
    public void OnHeroCardConfirmed(int heroPick)
    {
        UI_RecruitPopup_ShardsResults.resultHeroes = null;
        Summons.TakeFromHeroCard(heroPick);
        _summoner.SummonFromAltar();
        Close();
    }

    /// <summary>The show takes over.</summary>
    void Close()
    {
        popup.ToggleBonusBarsOff();
        LaunchMe(false, false);
        RefreshValues();
        CheckForNotiClear();
    }

    public void CheckForNotiClear() => UI_RecruitPopup_ShardWidget.CheckForNotiClear(Kind);

    void IBack.BackClicked() => CancelClicked();

    /// <summary>
    /// While the offer is open it lies over this panel, so cancelling steps back from the offer
    /// first and leaves the panel open.
    /// </summary>
    public void CancelClicked()
    {
        if (clicked)
            return;
        if (UI_RecruitPopup_HeroCardRevealer.IsOn)
        {
            heroCardRevealer.BackOut();
            return;
        }
        SoundManager.Click(false);
        LaunchMe(false, true);
    }

    /// <param name="autoQuit">The panel comes back.</param>
    public void LaunchMe(bool on, bool autoQuit)
    {
        clicked = !on;
        Tweens.Kill(fader);
        fader.Alpha = on ? 1 : 0;
        if (on)
            Motion.Pop(window.Get<Widget>()!);
        else if (autoQuit)
            _navi.ReturnFromOverlayPopup();
    }
}
