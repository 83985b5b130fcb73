namespace Game.Lobby;

/// <summary>The top of the lobby: wallet, avatar and the trays at both sides.</summary>
public sealed partial class UI_HUD : Component
{
    /// <summary>
    /// The place of a counter that has come in over a screen, seen from its home: below the ribbon, or below the balances that stand
    /// there on screens without a keeper.
    /// </summary>
    const float BelowKeys = -104,
        BelowBalances = -162;

    static Ref<UI_HUD> instance;
    bool areNotisStale;
    bool? ticketsOn;
    Routine? peeking;

    public static UI_HUD? Instance => instance.Value;

    protected override void Awake()
    {
        instance = this;
        Listen(Inventory.Changed, OnWalletChanged);
        Listen(Statistics.Changed, OnStatisticChanged);
        Listen(UI_Hub.Toggled, OnHubToggled);
        Listen(Events.UI_On_Lobby, OnLobby);
        Listen(Events.On_AndroidBackClicked, CloseTrays);
        Listen(Events.On_XpLevelUp, OnXpLevelUp);
    }

    protected override void Start()
    {
        coinsHUD.Value = Inventory.Gold;
        gemsHUD.Value = Inventory.Gems;
        ticketHUD.Value = Inventory.Tickets;
        avatarHUD.Init();
        ShowSides(true);
        FXManager.RegisterTarget(Currency.Gold, coinsHUD.Icon);
        FXManager.RegisterTarget(Currency.GoldMillions, coinsHUD.Icon);
        FXManager.RegisterTarget(Currency.Gems, gemsHUD.Icon);
        FXManager.RegisterTarget(Currency.Tickets, ticketHUD.Icon);
        FXManager.RegisterTarget(Currency.XP, GetXpSprite());
    }

    // ---------- wallet ----------

    void OnWalletChanged(Currency currency)
    {
        if (!GeneralManager.IsGucci)
            return;
        switch (currency)
        {
            case Currency.Gold or Currency.GoldMillions:
                coinsHUD.Value = Inventory.Gold;
                break;
            case Currency.Gems:
                gemsHUD.Value = Inventory.Gems;
                Events.Instance?.REFRESH_GEMS();
                break;
            case Currency.Tickets:
                RefreshPizzas();
                Events.Instance?.REFRESH_TICKETS();
                break;
            case Currency.XP:
                UpdateXpBar();
                break;
        }
    }

    /// <summary>Call it also when only the cap has risen.</summary>
    public void RefreshPizzas() => ticketHUD.Value = Inventory.Tickets;

    public void UpdateXpBar() => avatarHUD.UpdateBar();

    public void UpdateAvatar() => avatarHUD.UpdateIcon();

    public Sprite GetGoldIcon() => coinsHUD.Icon;

    public Sprite GetTicketIcon() => ticketHUD.Icon;

    public Sprite GetXpSprite() => avatarHUD.avatar.frame;

    /// <summary>False when the widget is none of its counters.</summary>
    internal bool Highlight(Widget target)
    {
        foreach (var counter in Counters)
            if (counter.Icon == target)
            {
                counter.Highlight();
                return true;
            }
        return false;
    }

    /// <summary>Clear of what the top screen has in its corner. Above a window there is room at the counter's own height.</summary>
    static float PeekY =>
        Screens.Top switch
        {
            { } top when top.Get<PopupHelper>() is { isWindow: true } => 0,
            { } top when top.Find<Keeper>() is not null || top.Find<Balance>() is null => BelowKeys,
            _ => BelowBalances,
        };

    /// <summary>Over open screens the counter comes in below the corner's key for a moment, so that one sees where a reward flies.</summary>
    public void Peek(Widget target)
    {
        if (PopupHelper.PopupNest is not { Children.Count: > 0 } || Array.Find(Counters, one => one.Icon == target) is not { } counter)
            return;
        peeking?.Stop();
        if (wallet.Layer != Layers.Hud)
        {
            wallet.Layer = Layers.Hud;
            foreach (var other in Counters)
                other.Node.Active = false;
        }
        if (!counter.Node.Active)
        {
            var taken = Counters.Sum(static other => other.Node.Active ? other.pill.Plate.Width + Token.S24 : 0);
            counter.Node.Active = counter.Active = true;
            counter.Node.Position = new((ScreenX.Width - counter.pill.Plate.Width) / 2 - Token.S8 - taken, PeekY);
            Core.SlideMeX(counter, 240, 0.25f);
        }
        peeking = StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (var end = Time.Now + 1.8; Time.Now < end && PopupHelper.PopupNest is { Children.Count: > 0 }; )
            {
                // A window that pays often closes at once.
                foreach (var one in Counters.Where(static one => one.Node.Active))
                    one.Node.Y = PeekY;
                yield return null;
            }
            GoHome();
        }
    }

    /// <summary>A screen has covered the rewards that were on their way.</summary>
    internal void EndPeek()
    {
        if (wallet.Layer is null)
            return;
        peeking?.Stop();
        GoHome();
    }

    void GoHome()
    {
        wallet.Layer = null;
        foreach (var counter in Counters)
        {
            Tweens.Kill(counter.Node);
            (counter.Node.Active, counter.Node.Position) = (true, counter.Home);
        }
        ticketHUD.Active = ticketsOn != false;
    }

    // ---------- what can be seen ----------

    void OnLobby(bool on)
    {
        if (on)
            ShowNormalTops(true);
        avatarHUD.Active = on;
        leftHUD.OnLobby(on);
        rightHUD.OnLobby(on);
        if (on)
            UpdateXpBar();
    }

    void OnXpLevelUp()
    {
        UpdateXpBar();
        RefreshPizzas();
    }

    void OnHubToggled(bool on)
    {
        if (on)
            CloseTrays();
    }

    internal bool IsTrayOpen => leftHUD.IsOn || rightHUD.IsOn;

    void CloseTrays()
    {
        leftHUD.Close();
        rightHUD.Close();
    }

    /// <summary>The trays stay hidden until the beginner's quests are done.</summary>
    public void ShowSides(bool on)
    {
        leftHUD.ShowMe(on && AreSidesOpen);
        rightHUD.ShowMe(on && AreSidesOpen);
    }

    internal static bool AreSidesOpen => Statistics.Quests.IsBeginnersQuestCompleted;

    public void ShowNormalTops(bool on) => Core.SetFaderOn(TopHUDFader, on);

    public void ToggleTickets(bool on)
    {
        if (ticketsOn == on)
            return;
        ticketsOn = on;
        ticketHUD.Active = on;
    }

    /// <summary>Statistics also change in the lobby. Several changes at once refresh the badges once.</summary>
    void OnStatisticChanged()
    {
        if (areNotisStale || StateManager.ScreenState != ScreenState.MainLobby)
            return;
        areNotisStale = true;
        StartRoutine(RefreshSoon());

        IEnumerator RefreshSoon()
        {
            yield return MivvoHelper.MivvoWait(0.2f);
            areNotisStale = false;
            RefreshSideNotis();
            avatarHUD.UpdatePower();
        }
    }

    public void RefreshSideNotis()
    {
        rightHUD.UpdateMyNoti();
        leftHUD.UpdateMyNoti();
        avatarHUD.RefreshNoti();
    }

    void OnGoldClicked() => GoShopping(coinsHUD, ScreenState.Gold);

    void OnGemsClicked() => GoShopping(gemsHUD, ScreenState.Gems);

    static void GoShopping(UI_HUD_widget counter, ScreenState shop)
    {
        // While rewards fly, the wallet lies over the open screens, and one of them may be the shop.
        if (StateManager.ScreenState != ScreenState.MainLobby || AndroidBackButton.PopupCount > 0)
            return;
        counter.Highlight();
        SoundManager.Click(true);
        StateManager.GoTo(shop);
    }

    void OnTicketsClicked()
    {
        ticketHUD.Highlight();
        if (UI_PizzaTooltip.Instance is not { IsOn: true } && Inventory.Tickets >= UserData.GetTicketMax())
        {
            SoundManager.Tick();
            Core.ShowFeedback(LanguageManager.Get("noti_pizzafull_msg_title"));
        }
        else
            UI_PizzaTooltip.Instance?.ToggleIt();
    }
}
