using Game.Account;
using Game.Lobby;

namespace Game.Stall;

/// <summary>
/// One stall on the street: its building, the people before it and the controls at their feet. A tap opens it, and pays out what it
/// has earned. Its widgets are built only when the street is scrolled near it.
/// </summary>
public sealed partial class UI_Stall : Component
{
    public enum StoreStage
    {
        ToUnlock,
        ToCollect,
        Open,
        Closed,
        Locked,
    }

    internal UI_Stall_HUD? storeWidget;
    int shownSecond = -1;
    bool isNear;

    public StallData Data { get; private set; } = null!;
    public StoreStage State { get; private set; } = StoreStage.Locked;

    /// <summary>A stall gets its star before the player's eyes. Meanwhile none of them takes a tap.</summary>
    public static bool IsUpgrading { get; private set; }

    public bool IsSelected => StoreManager.SelectedStore == this;
    bool IsAwake => isNear && StoreManager.Instance is not { IsAsleep: true };
    static bool IsInLobby => StateManager.ScreenState == ScreenState.MainLobby;

    protected override void OnEnable()
    {
        Listen(Events.On_Ticket_Spent, UpdateStatus, whileRunning: true);
        Listen(Events.UI_On_Stall, OnStallPopup, whileRunning: true);
    }

    protected override void OnDestroy() => IsUpgrading = false;

    /// <summary>The street slides: parts that cannot be seen sleep.</summary>
    /// <param name="away">How far the stall is from the middle of the screen.</param>
    internal void Slide(float away)
    {
        var near = MathF.Abs(away) < ScreenX.Width + StoreManager.DividerGap;
        if (near && storeWidget is null)
            Furnish();
        if (near != isNear)
        {
            isNear = near;
            view.Active = IsAwake;
            if (near)
                UpdateStatus();
        }
        if (near)
            storeWidget!.Slide(away);
    }

    /// <summary>The street has gone to sleep under a battle, or has woken.</summary>
    internal void RefreshSleep()
    {
        if (storeWidget is null)
            return;
        view.Active = IsAwake;
        ShowPeople();
    }

    /// <summary>The street falls into place, its signs and its people with it.</summary>
    internal void PlayEntrance()
    {
        if (!isNear)
            return;
        storeWidget!.PlayEntrance();
        Rise(signs);
        Rise(people);
    }

    /// <summary>What stands on the pavement comes up from below.</summary>
    internal static void Rise(Node node)
    {
        Tweens.Complete(node);
        node.Y = -420;
        node.MoveYTo(0, 0.7f).Ease(Ease.OutExpo);
    }

    void Furnish()
    {
        BuildView();
        storeWidget!.SetupStore();
        CreatePeasants();
    }

    // ---------- what one sees ----------

    static StoreStage StageOf(StallData data) =>
        data switch
        {
            { IsOpen: true } => data.IsDone ? StoreStage.ToCollect : StoreStage.Open,
            { IsUnlocked: true } => StoreStage.Closed,
            { IsReadyToUnlock: true } => StoreStage.ToUnlock,
            _ => StoreStage.Locked,
        };

    /// <summary>Everything at once, as the stall stands now.</summary>
    public void UpdateStatus()
    {
        if (!GeneralManager.IsGucci || IsUpgrading)
            return;
        var before = State;
        State = StageOf(Data);
        if (!isNear)
            return;
        Refresh(before != State);
        if (!IsSelected)
            return;
        StoreManager.Instance?.ShowWeather();
        if (State != StoreStage.ToUnlock)
            return;
        UI_AppReviewManager.OnStallReadyToUnlock(Data.Type);
        Inaugurate();
    }

    void Refresh(bool animate)
    {
        var unlocked = Data.IsUnlocked;
        nameTag.Node.Parent!.Active = unlocked;
        levelBadge.Text.Text = unlocked ? $"{LanguageManager.Get("level_short")} {Data.Level}" : "";
        ShowStars(Data.Stars);

        lockNode.Active = !unlocked && !isOpening && Inventory.HeroCount > 0; // shown only once the player has fighters
        var ready = Data.IsReadyToUnlock;
        lockMark.Show(Kit.Atlas, ready ? "checkmark" : "nope", 34);
        lockText.Text =
            Data.Type == WeaponType.Nunchucks
                ? LanguageManager.Get("stall_first_lock")
                : LanguageManager.Get("beat_chapter", Data.TypeIndex);
        lockText.Colour = ready ? checkColor : Token.TextLight;

        UINode.Node.Active = unlocked;
        openNode.Active = State == StoreStage.Open;
        collectButton.Node.Active = collectBubble.Node.Active = State == StoreStage.ToCollect;
        readyButton.Node.Active = State == StoreStage.Closed;
        if (State == StoreStage.Closed)
        {
            // A level that waits comes first: the next run will be longer and pay more.
            var (rises, affordable) = (Data.IsReadyToLevelUp, Data.IsReadyToOpen);
            readyButton.Say(rises ? "stall_level_up" : "stall_open");
            readyButton.Usable(rises || affordable, rises ? Style.Leaf : Style.Primary);
            if (rises)
                readyButton.Cost(Kit.Atlas, $"zone_token_{Data.StageIndex:00}", "+" + Data.ZoneDropsRewards);
            else
                readyButton.Cost(Kit.Atlas, "icon_pizza_small", Data.TicketCost.ToString(), affordable);
        }
        if (State == StoreStage.ToCollect)
        {
            var coin = Data.IsSilverPayout ? "plat_coin_small" : "new_coin_small";
            var amount = Core.ConvertIntToAbbreviatedString(Data.Payout);
            collectButton.Cost(Kit.Atlas, coin, amount);
            bubbleCoin.Show(Kit.Atlas, Data.IsSilverPayout ? "silver_heap_medium" : "gold_heap_medium", 84);
        }
        shownSecond = -1;
        UpdateUpgradeUI();
        storeWidget!.UpdateVisuals(animate);
        storeWidget.RefreshCoins();
        ShowPeople();
    }

    void ShowPeople()
    {
        ShowLineUp(IsAwake && Data.IsDay);
        ShowAnimals(IsAwake && Data.IsNight);
    }

    void ShowStars(int count)
    {
        var picture = (count, Data.IsSilverPayout) switch
        {
            (< StallRules.SilverFromStars, _) => "star_small",
            (StallRules.SilverFromStars, true) => "plat_star2",
            (StallRules.SilverFromStars, _) => "plat_star3",
            (_, true) => "7_star_plat",
            _ => "7_star_gold",
        };
        foreach (var (i, star) in stars.Index())
        {
            if (!(star.Node.Active = i < count))
                continue;
            star.Show(Kit.Atlas, picture, starWidth);
            star.Node.X = (i - (count - 1) / 2f) * starWidth;
        }
        halo.Node.Active = count >= StallRules.LanternStars;
    }

    /// <summary>The key to the stall's own screen says what waits there.</summary>
    public void UpdateUpgradeUI()
    {
        if (!isNear)
            return;
        storeKey.Note(Data.IsLevelUpNotifiable ? "!" : "");
        upgradeNoti.Node.Active = !Data.IsLevelUpNotifiable && Data.IsReadyToUpgrade;
    }

    protected override void Update()
    {
        if (State == StoreStage.ToCollect && !Data.IsReadyToCollect)
            UpdateStatus(); // the run had only looked finished until the backend corrected the device's clock
        if (State != StoreStage.Open || IsUpgrading || !GeneralManager.IsGucci)
            return;
        if (Data.IsDone)
        {
            EndRun();
            return;
        }
        if (!IsAwake)
            return;
        var left = (int)Math.Ceiling((Data.Duration - Data.LapsedTime).TotalSeconds);
        if (left == shownSecond)
            return;
        shownSecond = left;
        timeLabel.Text = Core.TimerFromSeconds(left, false);
        progressBar.Set((float)(Data.LapsedTime / Data.Duration));
    }

    void EndRun()
    {
        UpdateStatus();
        if (IsInLobby && IsSelected)
        {
            storeWidget!.AnimateFXs();
            SoundManager.PlaySFX(SFX.CollectShimmer);
            Core.PunchMe(collectBubble, 0.5f, 0.3f);
        }
        StoreManager.Instance?.RefreshShortcuts();
    }

    // ---------- taps ----------

    /// <summary>What a tap on the stall does: opens it, collects, or says why not.</summary>
    public void StoreClicked()
    {
        if (IsUpgrading || isOpening || !isNear || !IsInLobby)
            return;
        switch (State)
        {
            case StoreStage.ToCollect:
                CollectSales();
                break;
            case StoreStage.Open:
                storeWidget!.AnimateClick(0.4f);
                UpdateUpgradeUI();
                break;
            case StoreStage.Closed when Data.IsReadyToLevelUp:
                OpenStorePopupUpgrade();
                break;
            case StoreStage.Closed when Data.IsReadyToOpen:
                OpenStore();
                break;
            case StoreStage.Closed:
                SoundManager.Deny();
                Core.ShowFeedback(Kit.NotEnough(Currency.Tickets));
                if (UI_PizzaTooltip.Instance is { IsOn: false } tooltip)
                    tooltip.ToggleIt();
                break;
            case StoreStage.Locked when Inventory.HeroCount == 0:
                Core.Refuse(LanguageManager.Get("YOU MUST FIRST RECRUIT FIGHTERS"));
                break;
            case StoreStage.Locked:
                SoundManager.Deny();
                Core.PunchMe(lockText, 0.3f, 0.3f);
                Tweens.Complete(lockText);
                lockText.ColourTo(Token.Bad, 1.4f).From();
                break;
        }
    }

    /// <summary>The building itself only answers where it leads somewhere at once: whoever swipes along the street must not spend anything.</summary>
    void OnStallClicked()
    {
        if (State is StoreStage.ToCollect or StoreStage.Locked or StoreStage.Open || State == StoreStage.Closed && Data.IsReadyToOpen)
            StoreClicked();
    }

    void OpenStore()
    {
        Data.OpenStore(unlocking: false);
        UpdateStatus();
        SoundManager.PlaySFX(SFX.StallOpen);
        storeWidget!.AnimateFXs("stall_open_cheer");
        storeWidget.AnimateClick(1);
        StoreManager.Instance?.RefreshShortcuts();
    }

    void CollectSales()
    {
        var (payout, xp, coin) = (Data.Payout, Data.XpReward, Data.IsSilverPayout ? Currency.Silver : Currency.Gold);
        Data.CollectStore();
        LevelUpWidget.ShowMe(); // before the top prize, which empties its bar
        if (Data.IsLanternUnlocked)
            storeWidget!.CollectLanterns();
        if (Data.IsReadyToCollectTopPrize)
            TakeTopPrize();
        UpdateStatus();
        storeWidget!.AnimateCollecting(payout, xp, coin);
        storeWidget.building.Bounce(1);
        UI_MainScreen.Instance?.RefreshFightersNoti();
        StoreManager.Instance?.RefreshShortcuts();
    }

    /// <summary>After the last level each round of collections pays its tokens by itself.</summary>
    void TakeTopPrize()
    {
        FXManager.Instance?.ShowFlyingItemFX(
            Node.WorldPosition,
            storeKey.Face,
            Data.ZoneDropsRewards,
            UserDataType.ZoneDrops,
            true,
            Data.StageIndex,
            storeWidget!.Effects
        );
        UI_StallPopup.LevelUpShop(Data);
    }

    public void OpenStorePopupUpgrade()
    {
        if (IsUpgrading || !IsInLobby)
            return;
        if (Data.IsLocked)
        {
            StoreClicked();
            return;
        }
        SoundManager.Click(true);
        StateManager.GoTo(ScreenState.Stall);
    }

    /// <summary>The controls make room for the stall's own screen, and come back.</summary>
    public void OnStallPopup(bool on)
    {
        if (on)
            PlayFabManager.CheckForStallAction();
        if (!isNear)
            return;
        Core.FadeMe(UINode, !on, on ? 0.1f : 0.3f);
        Tweens.Kill(UINode.Node);
        UINode.Node.MoveYTo(on ? PanelY - 160 : PanelY, on ? 0.15f : 0.2f).Ease(on ? Ease.InQuint : Ease.OutQuint);
        if (!on)
            UpdateStatus();
    }

    // ---------- relaunch ----------

    [Reset]
    static void EndUpgrade() => IsUpgrading = false;
}
