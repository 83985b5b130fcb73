using Game.Battle;
using Game.Progression;
using Game.Store;

namespace Game.Lobby;

/// <summary>A small window over the street that a tap elsewhere closes. The back key closes it before it asks to quit.</summary>
public interface ILobbyNote
{
    bool IsOn { get; }
    void Close();
}

/// <summary>The lobby: the first screen of the game, and the frame in which all others open. It lives as long as the game's scene.</summary>
public sealed partial class UI_MainScreen : Component
{
    static Ref<UI_MainScreen> instance;
    Vector2 bottomPos,
        bottomHiddenPos;

    public static UI_MainScreen? Instance => instance.Value;

    protected override void Awake()
    {
        instance = this;
        PopupHelper.PopupNest = popupNest;
        PopupManager.BattleNest = battleNest;
        bottomPos = bottomNode.Position;
        bottomHiddenPos = bottomPos - new Vector2(0, 400);
        bottomNode.Position = bottomHiddenPos;
        Listen(Inventory.Changed, OnWalletChanged);
        Listen(Events.UI_On_Lobby, OnLobby);
        Listen(Events.On_XpLevelUp, ReloadAllNotis);
        Listen(UserData.Friends.Changed, _ => OnNews());
        Listen(Guild.Guilds.Changed, OnNews);
        Listen(Events.On_AndroidBackClicked, () => OpenNote?.Close());
    }

    protected override void Start()
    {
        StartRoutine(RefreshTimer.TickTimers());
        StartRoutine(GuardSpeed());
        StartRoutine(Begin());

        static IEnumerator Begin()
        {
            yield return MivvoHelper.MivvoWaitNull;
            StateManager.GoTo(ScreenState.MainLobby);
        }
    }

    /// <summary>Resets the time scale if a failed battle has left it raised.</summary>
    static IEnumerator GuardSpeed()
    {
        for (; ; )
        {
            if (BattleManager.Instance is null && Time.Scale > 1)
                Time.Scale = 1;
            yield return MivvoHelper.MivvoWait(3);
        }
    }

    // ---------- opening and closing ----------

    void OnLobby(bool on)
    {
        if (!GeneralManager.IsGucci)
            return;
        var isBusy = on && OfferLevelUp();
        if (on)
        {
            Core.SetFaderOn(fader, true);
            ShowBottomHUD(true);
            ReloadAllNotis();
        }
        else
        {
            hub.LaunchMe(false, true);
            StartRoutine(HideSoon());
        }
        LobbyVisits.Tell(on);
        if (on && !isBusy)
            StartRoutine(Greet());

        // The next screen covers the lobby first.
        IEnumerator HideSoon()
        {
            yield return null;
            yield return null;
            if (StateManager.ScreenState != ScreenState.MainLobby)
                ShowBottomHUD(false);
        }
    }

    bool wasHere;

    /// <summary>At once when the game starts. Later, the player's finger may be on its way to the next thing.</summary>
    IEnumerator Greet()
    {
        if (wasHere)
            yield return MivvoHelper.MivvoWaitForRest();
        if (!wasHere || AndroidBackButton.IsAloneInLobby)
            LobbyVisits.Greet();
        wasHere = true;
    }

    /// <summary>A new level is celebrated before anything else.</summary>
    static bool OfferLevelUp()
    {
        var isXp = Statistics.IsXpLevelUpReady;
        return (isXp || VipData.IsLevelUpReady) && OpenLevelUpScreen(isVip: !isXp);
    }

    /// <summary>Experience can come anywhere; only a fight is not interrupted.</summary>
    static void OnWalletChanged(Currency currency)
    {
        if (!GeneralManager.IsGucci || BattleManager.Instance is not null || Store.PurchaseManager.IsBusy)
            return;
        if (currency == Currency.XP && Statistics.IsXpLevelUpReady || currency == Currency.VIP && VipData.IsLevelUpReady)
            OpenLevelUpScreen(isVip: currency == Currency.VIP);
    }

    /// <summary>False when one of them is open.</summary>
    public static bool OpenLevelUpScreen(bool isVip) =>
        Screens.Open<UI_XpLevelUpPopup>(layout: isVip ? "VipLevelUpPopup" : "XpLevelUpPopup") is not null;

    /// <summary>The navigation bar slides in or out.</summary>
    public void ShowBottomHUD(bool state)
    {
        Tweens.Complete(bottomNode);
        if (state)
            bottomNode.Position = bottomHiddenPos;
        bottomNode.MoveTo(state ? bottomPos : bottomHiddenPos, state ? 0.65f : 0.15f).Ease(state ? Ease.OutExpo : Ease.OutQuart).RealTime();
    }

    /// <summary>The street is neither drawn nor animated under a battle, however that ends.</summary>
    protected override void LateUpdate()
    {
        var isSeen = BattleManager.Instance is null;
        if (restaurantFader.Alpha > 0 != isSeen)
            ToggleRestaurantAlpha(isSeen);
        Stall.StoreManager.Instance?.SetAsleep(!isSeen);
    }

    public void ToggleRestaurantAlpha(bool on) => Core.SetFaderOn(restaurantFader, on);

    /// <summary>The hub, a tray or a note lies over the street: the back key closes that first.</summary>
    public bool IsAnythingOpen => hub.IsOn || UI_HUD.Instance is { IsTrayOpen: true } || OpenNote is not null;

    ILobbyNote? OpenNote => Node.FindAll<ILobbyNote>().Find(static note => note.IsOn);

    // ---------- badges ----------

    /// <summary>Every place asks its feature anew.</summary>
    public void ReloadAllNotis()
    {
        UI_HUD.Instance?.RefreshSideNotis();
        hub.RefreshAllNotis();
    }

    /// <summary>Friends and the guild answer after the player has come here.</summary>
    void OnNews()
    {
        if (IsHere)
            ReloadAllNotis();
    }

    public void RefreshFightersNoti() => naviController.RefreshFightersNoti();

    public Sprite GetHeroesSprite() => naviController.GetButtonSprite(UI_NaviController.NaviType.Fighters);

    // ---------- navigation ----------

    static bool IsHere => StateManager.ScreenState == ScreenState.MainLobby;

    // A second tap on the same place closes it, but not one of many fast ones, whose end would be left to chance.
    public void GoToZoneSelection()
    {
        if (IsHere)
            hub.LaunchMe(!hub.IsOn || hub.IsHubView || Pointer.IsFast, isHub: false);
    }

    public void OpenHub()
    {
        if (IsHere)
            hub.LaunchMe(!hub.IsOn || !hub.IsHubView || Pointer.IsFast, isHub: true);
    }

    public void OpenHeroes() => Enter(LobbySpot.Fighters);

    public void OpenGuild() => Enter(LobbySpot.Guild);

    public void OnEventsClicked() => Enter(LobbySpot.Events);

    public void OnChatClicked() => Enter(LobbySpot.Chat);

    static void Enter(LobbySpot spot)
    {
        if (!IsHere)
            return;
        var door = LobbyDoor.At(spot);
        if (XpUnlocksManager.IsLocked(door.Lock))
        {
            MivvoHelper.ShowUnlocksAtWarning(XpUnlocksManager.GetUnlocksAtLevel(door.Lock));
            SoundManager.Deny();
            return;
        }

        SoundManager.StrongClick();
        door.Enter();
    }

    // ---------- greetings that belong to no feature ----------

    [LobbyGreeting(0)]
    static bool BeginNewDay()
    {
        if (!UserData.IsOldData)
            return false;
        GeneralManager.ShowWelcomeBackRefresh();
        return true;
    }

    [LobbyGreeting(10)]
    static bool SuggestNewVersion()
    {
        if (!GeneralManager.SuggestNewVersion || !LinksManager.HasStorePage)
            return false;
        GeneralManager.SuggestNewVersion = false;
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = "vendor_settings_turtle",
                Title = LanguageManager.Get("prompt_newupdate_title"),
                Message = LanguageManager.Get("prompt_newupdate_msg"),
                ButtonText = LanguageManager.Get("prompt_newupdate_ok"),
                YesCallBack = static () =>
                {
                    LinksManager.GoToTheStorePage();
                    LobbyVisits.Greet();
                },
                NoCallBack = LobbyVisits.Greet,
            }
        );
        return true;
    }

    [LobbyGreeting(20)]
    static bool WelcomeBack()
    {
        if (!IsHere || !WelcomeBackData.IsReady)
            return false;
        Events.Instance?.UI_LAUNCH_WELCOME_BACK(true);
        return true;
    }
}
