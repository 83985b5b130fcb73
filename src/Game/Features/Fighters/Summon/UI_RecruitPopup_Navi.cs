/*
 * Runs the summoning panel: draws the scroll and orb buttons from the inventory, keeps the two
 * switches for large summons, and raises badges when a multi summon can be paid. Start draws
 * everything first and only then raises badges and slides the panel in. A switch writes its
 * setting and a cached copy, after which the toggle method slides the buttons and redraws. The
 * shard picker and the faction chooser lie over this panel, which fades out for them through
 * LaunchMe(false) and is brought back by ReturnFromOverlayPopup.
 */
using Game.Lobby;

namespace Game.Summon;

/// <summary>
/// The panel of the summoning screen: its buttons with their prices, the choice between five and very many, and the badges that
/// say when many can be paid. What the buttons do stands in <c>UI_RecruitPopup_Navi.Summons.cs</c>, how fighters are drawn in <c>.Attempts.cs</c>.
/// </summary>
public sealed partial class UI_RecruitPopup_Navi : Component
{
    /// <summary>
    /// The first two keys hold 1 or 0 for the switches, and SUMMON_100X is the one behind the
    /// scroll switch named 50x elsewhere. Of the last two only the presence counts: while the key
    /// exists, the badge is held back.
    /// </summary>
    const string SUMMON_100X = "SUMMON_100X",
        ORB_50X = "ORB_50X",
        SUMMON_SCROLL_CHECK = "SUMMON_SCROLL_CHECK",
        SUMMON_ORBS_CHECK = "SUMMON_ORBS_CHECK";

    /// <summary>
    /// Null until the first read, which takes the saved value; after that only the setters change
    /// them.
    /// </summary>
    bool? _isSummon100xOn,
        _isOrb50xOn;

    /// <summary>A new player begins with five fighters, not with one.</summary>
    bool isFirstSummon;

    // ---------- settings and badges, also for the lobby ----------

    public static bool GetSavedIsSummon50x => Is50xUnlocked && Settings.GetInteger(SUMMON_100X) == 1;
    public static bool GetSavedIsOrb50x => Is50xUnlocked && Settings.GetInteger(ORB_50X) == 1;
    /// <summary>
    /// Follows the saved switch, so with the large summon chosen, scrolls for a small one no longer
    /// count as enough for a badge.
    /// </summary>
    public static int ScrollMultiReq => GetSavedIsSummon50x ? FITTY_BOMB_SCROLLS : SummonRules.Multi;
    public static int OrbMultiReq => GetSavedIsOrb50x ? FITTY_BOMB_ORB : SummonRules.Multi;

    /// <summary>A large summon can be paid, and the player has not seen the badge for it.</summary>
    public static bool IsScrollMultiNotifiable => Inventory.SummonScrolls >= ScrollMultiReq && !Settings.Has(SUMMON_SCROLL_CHECK);
    public static bool IsOrbsMultiNotifiable => Inventory.Orbs >= OrbMultiReq && !Settings.Has(SUMMON_ORBS_CHECK);

    public bool IsSummon100xOn
    {
        get => _isSummon100xOn ??= GetSavedIsSummon50x;
        set
        {
            Settings.SetInteger(SUMMON_100X, value ? 1 : 0);
            _isSummon100xOn = value;
        }
    }

    public bool IsOrb50xOn
    {
        get => _isOrb50xOn ??= GetSavedIsOrb50x;
        set
        {
            // While the large summon is locked the stored choice is left untouched and the switch
            // reads as off.
            if (Is50xUnlocked)
                Settings.SetInteger(ORB_50X, value ? 1 : 0);
            _isOrb50xOn = value && Is50xUnlocked;
        }
    }

    // ---------- life ----------

    protected override void Start()
    {
        RefreshTimer.AddLabelsToTimer(clockLabels, RefreshTimer.TimerType.Daily);
        // Low and transparent, the position from which LaunchMe(true) slides the panel in.
        fader.Node.Y = -500;
        fader.Alpha = 0;
        for (var i = 0; i < shardWidgets.Length; i++)
            shardWidgets[i].Init(i);
        CreateOrbSelectionFactionTicks();
        RefreshStuff();
        // Has to come after RefreshStuff. That one calls CheckForNotis(false), which would at once
        // put out a single-summon badge raised here for a few scrolls.
        CheckForFirstSummons();
        LaunchMe(true);
    }

    protected override void OnEnable()
    {
        Listen(Events.On_Gems_Spent, OnGemsSpent, whileRunning: true);
    }

    /// <summary>
    /// Runs on gaining and on losing the focus alike, since the argument is not looked at.
    /// </summary>
    protected override void OnFocus(bool focused) => CheckForServerAttempts(false);

    protected override void OnDestroy()
    {
        if (GeneralManager.IsGucci)
            Summons.SendAll();
    }

    /// <summary>Shows the panel, or makes room for a summon.</summary>
    public void LaunchMe(bool on)
    {
        // A hide may still be running when the panel is shown again; without stopping both tweens
        // the two would pull the same values in opposite directions.
        Tweens.Kill(fader);
        Tweens.Kill(fader.Node);
        fader.AlphaTo(on ? 1 : 0, 0.15f).Ease(Ease.OutQuart);
        fader.Node.MoveYTo(on ? 0 : -500, on ? 0.2f : 0.1f).Ease(on ? Ease.OutQuart : Ease.InQuart);
        _popup.Dress(on);
    }

    // ---------- drawing ----------

    /// <summary>The end of a summon, and whenever something of the panel has changed.</summary>
    public void RefreshStuff()
    {
        clicked = false;
        RefreshSummonButtons();
        RefreshOrbButtons();
        // During the first summon the badge on the multi button stays until a fighter is owned;
        // only then is the single button released.
        if (!isFirstSummon)
            CheckForNotis(false);
        else if (Inventory.HeroCount > 0)
            ToggleFirstSummon(false);
    }

    /// <summary>
    /// Orb buttons need no redraw here, as they are never priced in gems.
    /// </summary>
    void OnGemsSpent() => RefreshSummonButtons();

    public void RefreshSummonButtons()
    {
        // Exactly one of the three nodes is shown. A free summon comes before the switch and also
        // hides it; otherwise the switch decides between the ordinary buttons and the large one.
        var (free, large) = (IsSummonFree, IsSummon100xOn);
        FreeSummonNode.Active = free;
        clock.Active = UserData.IsFreeSummonTomorrow;
        PaidSummonNode.Active = !free && !large;
        FiftySummonNode.Active = !free && large;
        summon50x.Node.Parent!.Active = Is50xUnlocked && !free;
        summon50x.Set(large, false);
        ShowPrice(summonButton, 1, ScrollPrice);
        ShowPrice(summonMultiButton, SummonRules.Multi, ScrollPrice5x);
        ShowPrice(summonMultiButton50x, FITTY_BOMB_SCROLLS, ScrollPrice50x);
        // Lights up when a large summon can be paid in scrolls or in gems, whichever way the
        // switch stands.
        summon50xGlow.Node.Active = Inventory.SummonScrolls >= FITTY_BOMB_SCROLLS || Inventory.Gems >= ScrollPrice50x;
    }

    /// <summary>Scrolls when there are enough, else gems; red when these are missing too.</summary>
    static void ShowPrice(ButtonHelper button, int size, int gems)
    {
        // The currencies are not mixed: with 3 scrolls for a summon of 5, the full gem price is
        // shown and the 3 scrolls are not deducted from it.
        if (Inventory.SummonScrolls >= size)
            button.Cost(Kit.Atlas, "scroll_icon", IntX.GuccifyMe(size));
        else
            button.Cost(Kit.Atlas, "new_gem_small", IntX.GuccifyMe(gems), Inventory.Gems >= gems);
    }

    public void RefreshOrbButtons()
    {
        var (large, orbs) = (IsOrb50xOn, Inventory.Orbs);
        // The large button replaces the single and the multi button together, so the two sides are
        // opposites of one value.
        orbButton.Node.Active = orbButtonMulti.Node.Active = !large;
        summonMultiButton50xOrb.Node.Active = large;
        summon50xOrb.Node.Parent!.Active = Is50xUnlocked;
        summon50xOrb.Set(large, false);
        // There is no second currency to fall back on: a button keeps its orb price and is only
        // told whether the orbs suffice.
        foreach (
            var (button, size) in (ReadOnlySpan<(ButtonHelper, int)>)
                [(orbButton, 1), (orbButtonMulti, SummonRules.Multi), (summonMultiButton50xOrb, FITTY_BOMB_ORB)]
        )
            button.Cost(Kit.Atlas, "orb_icon", IntX.GuccifyMe(size), orbs >= size);
        summon50xGlowOrb.Node.Active = orbs >= FITTY_BOMB_ORB;
    }

    /// <summary>A choice that lay over the panel is closed.</summary>
    public void ReturnFromOverlayPopup()
    {
        // Counterpart of OrbSelectClicked and LaunchShardPicker, which took the bottom anchor away
        // and faded this panel.
        clicked = false;
        _popup.StartRoutine(_popup.DelayedBottomAnchorReveal(0.2f));
        _popup.AnimUIintro(true);
        LaunchMe(true);
    }

    // ---------- five or very many ----------

    public void Toggle50xClick(bool on)
    {
        // The side already chosen is ignored, so nothing is saved again and no button slides
        // without a change.
        if (on == IsSummon100xOn)
            return;
        CheckForServerAttempts(false);
        SoundManager.Tick();
        IsSummon100xOn = on;
        if (on)
            Core.SlideMeX(summonMultiButton50x, 30, 0.2f);
        else
        {
            Core.SlideMeX(summonMultiButton, -30, 0.2f);
            Core.SlideMeX(summonButton, -25, 0.15f);
        }
        // Must follow the assignment above, because ScrollMultiReq reads the saved switch. Going
        // to the large size with scrolls for a small summon only makes the balance too low, and
        // the badges go out.
        RefreshSummonMultiNoti(false);
        RefreshSummonButtons();
    }

    public void Toggle50xClickOrb(bool on)
    {
        if (on == IsOrb50xOn)
            return;
        CheckForServerAttempts(false);
        // When the check reports a reset, the tap is dropped and the redraw puts the toggle back
        // to the unchanged choice.
        if (MivvoHelper.CheckForDailyReset())
        {
            RefreshOrbButtons();
            return;
        }
        SoundManager.Tick();
        IsOrb50xOn = on;
        if (on)
            Core.SlideMeX(summonMultiButton50xOrb, 30, 0.2f);
        else
        {
            Core.SlideMeX(orbButtonMulti, -30, 0.2f);
            Core.SlideMeX(orbButton, -25, 0.15f);
        }
        RefreshSummonMultiNotiOrb(false);
        RefreshOrbButtons();
    }

    /// <summary>The choice slides in when a page with one is shown.</summary>
    public void Slide50x(bool scrollTab)
    {
        if (Is50xUnlocked)
            Core.SlideMeX((scrollTab ? summon50x : summon50xOrb).Node.Parent, 50, 0.6f);
    }

    // ---------- badges ----------

    public void RefreshSummonMultiNoti(bool autoOff)
    {
        // With too few scrolls the seen mark is deleted, so the badge may come again once they
        // suffice, and both badges go out. With enough scrolls they go out only if autoOff is set.
        if (Inventory.SummonScrolls < ScrollMultiReq)
            Settings.Delete(SUMMON_SCROLL_CHECK);
        else if (!autoOff)
            return;
        noti5x.Off();
        noti50x.Off();
    }

    public void RefreshSummonMultiNotiOrb(bool autoOff)
    {
        // The same rule as for scrolls, measured against the orb switch.
        if (Inventory.Orbs < OrbMultiReq)
            Settings.Delete(SUMMON_ORBS_CHECK);
        else if (!autoOff)
            return;
        orbButtonNoti.Off();
        orbButtonNoti50x.Off();
    }

    void CheckForFirstSummons()
    {
        if (Inventory.HeroCount > 0)
        {
            CheckForNotis(true);
            return;
        }
        ToggleFirstSummon(true);
    }

    void ToggleFirstSummon(bool on)
    {
        if (on)
            Blink(noti5x);
        else
            noti5x.Off();
        isFirstSummon = on;
        // The hub is refreshed only when the first summon is over, and may not exist at that
        // moment.
        if (!on)
            UI_Hub.Instance?.RefreshAllNotis();
        // Goes with the badge above: as long as the first summon is pending, the single button
        // cannot be used and the multi button is marked.
        summonButton.Usable(!on, Style.Secondary);
    }

    /// <summary>
    /// With firstsy, as on opening, badges may be raised. Without it the method can only put them
    /// out.
    /// </summary>
    void CheckForNotis(bool firstsy)
    {
        var achieved = UI_Hub_Widget.IsRecruitBeginnersQuestAchieved;
        if (firstsy)
        {
            if (IsScrollMultiNotifiable)
            {
                // The badge goes to the button that the switch makes visible.
                Blink(IsSummon100xOn ? noti50x : noti5x);
                // Marked as seen in the moment it is shown. It stays so until the balance falls
                // below the size and RefreshSummonMultiNoti deletes the mark.
                Settings.SetInteger(SUMMON_SCROLL_CHECK, 1);
            }
            if (IsOrbsMultiNotifiable)
            {
                Blink(IsOrb50xOn ? orbButtonNoti50x : orbButtonNoti);
                Settings.SetInteger(SUMMON_ORBS_CHECK, 1);
            }
            if (!achieved)
            {
                // While the beginners' quest is open and a multi summon is five, seven scrolls
                // blink both badges, three blink the single one and leave the other as it is, and
                // none puts both out.
                if (Inventory.SummonScrolls > 0)
                    Blink(noti1x);
                else
                    noti1x.Off();
                if (Inventory.SummonScrolls >= SummonRules.Multi)
                    Blink(noti5x);
                else if (Inventory.SummonScrolls == 0)
                    noti5x.Off();
                return;
            }
        }
        // An inactive noti1x means that no beginner badge is up, so a badge raised on noti5x for
        // another reason is spared. During the open quest both stay while a multi summon can be
        // paid.
        if (!noti1x.Node.Active || !achieved && Inventory.SummonScrolls >= SummonRules.Multi)
            return;
        noti1x.Off();
        noti5x.Off();
    }

    static void Blink(Badge badge)
    {
        badge.Show("!");
        Core.BlinkMe(badge.Plate, 0.35f, 1.6f);
    }

    // ---------- shards ----------

    public void RefreshShardValues()
    {
        foreach (var widget in shardWidgets)
            widget.RefreshValues();
    }

    public void CheckForNotificationBlink()
    {
        foreach (var widget in shardWidgets)
            widget.CheckForNotiBlink();
    }

    /// <summary>
    /// Depends on the order of the widgets and needs at least three of them.
    /// </summary>
    public Sprite GetHeroCardIcon() => shardWidgets[2].GetIcon();

    public void LaunchShardPicker(UI_RecruitPopup_ShardWidget widget)
    {
        if (IsTaken || IsPanelOn)
            return;
        _shardPicker.Init(widget);
        _popup.ToggleBottomAnchor(false);
        LaunchMe(false);
    }

    public bool IsShardsSelectOn => _shardPicker.IsOn;

    /// <summary>This panel fades away below another one and would still take a tap.</summary>
    bool IsPanelOn => IsShardsSelectOn || IsOrbSelectOn;

    public void CancelShardsSelection()
    {
        if (IsShardsSelectOn)
            _shardPicker.CancelClicked();
    }

    // ---------- factions of the orbs ----------

    public void OrbSelectClicked()
    {
        if (IsTaken || IsPanelOn)
            return;
        _orbSelect.LaunchMe(true);
        _popup.ToggleBottomAnchor(false);
        LaunchMe(false);
    }

    public bool IsOrbSelectOn => _orbSelect.IsOn;

    public void CancelOrbsSelection()
    {
        // The chooser's own cancel also brings this panel back, so nothing more is needed here.
        if (IsOrbSelectOn)
            _orbSelect.OnCancelClicked();
    }

    void CreateOrbSelectionFactionTicks()
    {
        // The place in the array is taken as the ColorType, so the ticks must stand in the order
        // of that enum.
        for (var i = 0; i < orbFactionTicks.Length; i++)
            orbFactionTicks[i].Show(Kit.Atlas, UI_RecruitPopup_FactionWidget.PictureOf((ColorType)i), 44);
        RefreshFactionTicks();
    }

    public void RefreshFactionTicks()
    {
        // Shows the stored choice and not the ticks of an open chooser, hence the call after a
        // confirmed selection has been handed on.
        for (var i = 0; i < orbFactionTicks.Length; i++)
            orbFactionTicks[i].Alpha = UI_RecruitPopup_FactionWidget.IsFactionOn((ColorType)i) ? 1 : 0.25f;
    }
}
