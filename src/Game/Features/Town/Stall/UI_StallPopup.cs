namespace Game.Stall;

/// <summary>
/// The stall's own screen: what a run costs and pays, how far it is to the next level, and, on further pages, the next star and the
/// choice between gold and silver.
/// </summary>
public sealed partial class UI_StallPopup : PopupHelper
{
    const int OutputPage = 2;

    static Ref<UI_StallPopup> instance;

    public static UI_StallPopup? Instance => instance.Value;

    /// <summary>The street whose shop is to open at once: somebody was sent here to spend its tokens.</summary>
    int? JumpToStall { get; set; }

    /// <summary>What the stars of the open stall add, as a factor; 0 while none is open.</summary>
    public static float CurrentStarBonus => Instance?.data.StarCollectionBonus ?? 0;

    StallData data = null!;

    /// <summary>The level that is looked at. The stall itself keeps its own.</summary>
    int level;
    int page;

    /// <summary>An action is under way; further taps are ignored.</summary>
    bool clicked;

    [Screen(ScreenState.Stall)]
    static void Launch(object? pass)
    {
        StoreManager.Instance?.LeaveLockedStall();
        Screens.Open<UI_StallPopup>(s => s.JumpToStall = pass as int?);
    }

    protected override void Awake()
    {
        base.Awake();
        instance = this;
    }

    protected override void Setup()
    {
        level = data.Level;
        choicePage?.Refresh();
        RefreshStats();
        RefreshStars();
        upgradePage.Refresh();
        pager.Centred = OnPageCentred;
        if (JumpToStall >= 0)
            OnGlobeClicked();
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        scenery.PlayEntrance();
        Core.SlideMe(building.Node, -260, 0.6f);
        Motion.Follow([.. facts.Select(static fact => fact.Node)]);
    }

    public override void BackClicked()
    {
        if (GeneralManager.IsShuttingDown)
            return;
        SaveCoinChoice();
        LeaveTo(StateManager.WayBack);
    }

    /// <summary>Before the screen is left, by the back button or with a new star.</summary>
    internal void SaveCoinChoice() => choicePage?.CheckForSilverSwitch();

    // ---------- pages ----------

    void OnTab(int index) => pager.Centre(index);

    void OnPageCentred(Node centred)
    {
        if (centred.Index == page)
            return;
        page = centred.Index;
        SoundManager.FastShoosh(true);
        tabs.Show(page);
        level = data.Level;
        RefreshStats();
        RefreshStars();
    }

    /// <summary>On the page of the next star one sees the house that it would build.</summary>
    bool IsPreviewing => page == 1 && data.IsUpgradeable;

    void RefreshStars()
    {
        var stars = data.Stars + (IsPreviewing ? 1 : 0);
        building.Show(data, stars);
        // The highest houses are shown smaller, so that their roofs stay below the ribbon.
        building.Node.Parent!.Scale = new Vector2(
            stars >= StallRules.SilverFromStars ? 0.6f
            : stars > 3 ? 0.68f
            : 0.74f
        );
        building.Light(true, true, false, StallBuilding.ToneOf(true, false), 0, 0);
        starRow.Show(data.Stars, IsPreviewing);
        levelButton.Node.Active = page == 0;
        starButton.Node.Active = page == 1 && data.Stars < StallRules.LanternStars;
        starButton.Usable(data.IsReadyToUpgrade);
        if (!IsPreviewing)
            return;
        building.Flash();
        building.Bounce(0.6f);
    }

    // ---------- what it earns ----------

    /// <summary>The choice on the third page shows at once, although it counts only when the screen is left.</summary>
    bool PaysSilver => choicePage?.IsSilverChosen ?? false;

    void RefreshStats()
    {
        var shown = data.AtLevel(level);
        shown.IsGoldOn = !PaysSilver;
        pizzaFact.Show(shown.TicketCost.ToString());
        timeFact.Show(Core.TimerFromMinutes((int)shown.Duration.TotalMinutes));
        payFact.Icon.Show(Kit.Atlas, shown.IsSilverPayout ? "plat_coin_small" : "new_coin_small", 52);
        payFact.Caption.Text = MivvoHelper.GetEnumName(shown.IsSilverPayout ? Currency.Silver : Currency.Gold, true);
        payFact.Show(
            Core.ConvertIntToAbbreviatedString(shown.Payout)
                + Bonus(
                    shown.StarCollectionBonus
                        * VipRules.ShopBonus(TuningDB.Table, Statistics.VipLevel)
                        * Statistics.GamePass.GamePassBonusGold
                )
        );
        xpFact.Show(shown.XpReward + Bonus(shown.StarCollectionBonus * Statistics.GamePass.ShopAdditionalBonusXp));
        upgradePage.ShowCoin(shown.IsSilverPayout);
        tokens.Amount.Text = IntX.GuccifyMe(UserData.GetZoneDrops(data.StageIndex));
        RefreshLevel(shown);

        // In brackets, because the amount before it has it already.
        static string Bonus(float factor) => factor > 1.001f ? $" [B8EE62](+{Core.ShowPercentage(factor - 1, 0)})" : "";
    }

    void RefreshLevel(StallData shown)
    {
        var ready = data.IsLevelUpNotifiable;
        var atCap = data.Level >= data.LevelCap;
        var step = data.LevelUpCost;
        var span = ready ? step : step * (1 + level - data.Level);
        var progress = ready ? step : data.CollectCount % step;
        levelLabel.Text =
            LanguageManager.Get(level == data.Level ? "xp_pop_level" : "stall_level_current", level)
            + (level == data.Level ? $" {level}" : "")
            + $"[C9B6EC]/{data.LevelCap}";
        levelBar.Paint(ready ? Style.Leaf : Style.Amber);
        levelBar.Run(progress / (float)span);
        levelBar.Text!.Text = $"{progress}[C9B6EC]/{span}";
        levelHint.Text = ready
            ? LanguageManager.Get(atCap ? "stall_prize_ready" : "stall_level_ready")
            : LanguageManager.Get(atCap ? "stall_collect_info_top" : "stall_collect_info", span - progress);
        leftArrow.Node.Active = !ready && level > data.Level;
        rightArrow.Node.Active = !ready && level < data.LevelCap;
        levelButton.Usable(ready, Style.Leaf);
        levelButton.Say(atCap ? "btn_collect" : "stall_level_up");
        levelButton.Cost(Kit.Atlas, $"zone_token_{data.StageIndex:00}", "+" + shown.ZoneDropsRewards);
        levelButton.Note(ready ? "!" : "");
        tabs.Tabs[0].ToggleNotification(ready);
        tabs.Tabs[1].ToggleNotification(data.IsReadyToUpgrade);
    }

    void OnLeftArrow() => LookAtLevel(level - 1);

    void OnRightArrow() => LookAtLevel(level + 1);

    void LookAtLevel(int other)
    {
        SoundManager.Tick();
        var side = other > level ? 1 : -1;
        level = other;
        RefreshStats();
        foreach (var fact in facts)
            Core.SlideMeX(fact.Value, side * 40, 0.25f);
    }

    // ---------- levels ----------

    void OnLevelUpClicked()
    {
        if (clicked)
            return;
        if (!data.IsLevelUpNotifiable)
        {
            SoundManager.Deny();
            Core.PunchMe(levelHint, 0.3f, 0.15f);
            Core.GlowMe(levelHint);
            return;
        }
        clicked = true;
        var (reward, isNewLevel) = (data.ZoneDropsRewards, data.Level < data.LevelCap);
        LevelUpShop(data);
        level = data.Level;
        RefreshStats();
        upgradePage.Refresh(); // the lantern waits for the last level
        choicePage?.RefreshAmounts();
        SoundManager.CollectSuper(false);
        building.Flash();
        building.Bounce(1);
        if (FXManager.Instance is { } effects)
        {
            if (isNewLevel)
                effects.ShowText(
                    LanguageManager.Get("stall_level_cheer"),
                    building.Node.WorldPosition + new Vector2(0, 0.25f),
                    TextTypes.Green
                );
            effects.ShowFX(FXtype.n_SparklesGreen, levelLabel.Node.WorldPosition);
            effects.ShowFX(FXtype.n_Plin, levelLabel.Node.WorldPosition);
            effects.ShowFlyingItemFX(
                levelButton.Node.WorldPosition,
                tokens.Sign,
                reward,
                UserDataType.ZoneDrops,
                keyIndex: data.StageIndex
            );
        }
        StartRoutine(Unlock());

        System.Collections.IEnumerator Unlock()
        {
            yield return MivvoHelper.MivvoWait(0.25f);
            clicked = false;
        }
    }

    /// <summary>One more level, or the next prize after the last one; tokens of its stage in each case.</summary>
    public static void LevelUpShop(StallData data)
    {
        data.LevelUp();
        StoreManager.Instance?.RefreshAllStatus();
    }

    // ---------- other screens ----------

    void OnGlobeClicked()
    {
        if (clicked)
            return;
        clicked = true;
        SoundManager.Click(true);
        Core.SetFaderOn(overall, false);
        ToggleBottomAnchor(false);
        Screens.Open<UI_StallPopup_Market>(s => s.FirstStreet = JumpToStall, OnMarketClosed);
        JumpToStall = null;
    }

    void OnMarketClosed()
    {
        if (Destroyed)
            return;
        clicked = false;
        Core.FadeMeIn(overall, 0.15f);
        PlayIntro();
    }

    protected override void OnReturn() => RefreshStats();

    void OnInfoClicked()
    {
        if (clicked)
            return;
        SoundManager.Click(true);
        Screens.Open<UI_InfoScreen>(s =>
            (s.SelectedIndex, s.SelectedFace) = (tabs.IndexSelected, tabs.IndexSelected == OutputPage ? "Output" : null)
        );
    }
}
