using Game.LiveEvents;
using Game.Lobby;
using Game.Notifications;

namespace Game.Account;

/// <summary>
/// Three pages: who the player is, how the game behaves, and how to reach its makers. What is changed here is sent once, when the
/// screen closes or the game loses the focus.
/// </summary>
public sealed partial class UI_SettingsPopup : UI_SoundMusicButtons
{
    static readonly string[] titles = ["settings_account_and_profile", "settings_btn_settings", "settings_reach_out"];

    static Ref<UI_SettingsPopup> instance;

    public static UI_SettingsPopup? Instance => instance.Value;

    int index,
        rebootTaps;
    bool clicked;

    [Screen(ScreenState.Settings)]
    static void Launch(object? pass) => Screens.Open<UI_SettingsPopup>();

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CheckForServerSave();
        UI_MainScreen.Instance?.ReloadAllNotis();
    }

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.Settings);
        SetupSoundMusicButtons();
        avatar.Callback = LaunchAvatarScreen;
        avatar.RefreshMe(Statistics.AvatarIndex);
        RefreshAvatarFrame(avatar);
        RefreshRateIcon();
        notiButtonNoti.Node.Active = UI_PushNotificationScreen.IsNew;
        pager.Centred = PageTurned;
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        RefreshLanguage();
    }

    /// <summary>The list of languages or the advanced options close first.</summary>
    protected internal override void OnBackKey()
    {
        if (languages.IsOn || advanced.IsOn)
            CloseSubOptions();
        else
            base.OnBackKey();
    }

    public override void BackClicked()
    {
        if (StateManager.ScreenState != ScreenState.Settings)
            return;
        LeaveTo(ScreenState.MainLobby);
    }

    public static void CheckForServerSave()
    {
        if (!GeneralManager.IsRebooting)
            UserData.Settings.SendChanges();
    }

    // ---------- pages ----------

    void TabClicked(int page) => pager.Centre(page);

    void PageTurned(Node page)
    {
        if (page.Index == index)
            return;
        index = page.Index;
        tabs.Show(index);
        SoundManager.FastShoosh(false);
        title.Text = LanguageManager.Get(titles[index]);
        Core.PunchMe(title.Node.Parent, 0.4f, 0.1f);
        CloseSubOptions();
    }

    // ---------- player ----------

    void LaunchAvatarScreen()
    {
        if (index != 0 || clicked || PlayFabController.IsAnyQueued([PlayFabCalls.PROFILE_CHANGE_AVATAR]))
            return;
        clicked = Screens.Open<UI_AvatarScreen>(closed: ReturnedFromScreen) is not null;
    }

    void ReturnedFromScreen() => clicked = false;

    /// <summary>The player has taken another picture.</summary>
    public void ChangeAvatar(UserData.AvatarsData.AvatarInfo info)
    {
        avatar.RefreshMe(info);
        avatar.HighlightMe();
    }

    /// <summary>The player's own frame rises with the chat badge, which the best rank in any event earns.</summary>
    public static void RefreshAvatarFrame(UI_AvatarWidget shown) =>
        shown.frame.Name =
            "avatar_frame_"
            + Statistics.GetValue(MivvoStats.ChatBadgeIndex) switch
            {
                < 1 => "bronze",
                <= 2 => "silver",
                <= 4 => "gold",
                <= 6 => "jade",
                _ => "dragon",
            };

    // ---------- options ----------

    void OnLanguageClicked() => OpenSubOptions(languages.LaunchMe);

    void OnAdvancedClicked() => OpenSubOptions(advanced.LaunchMe);

    void OnNotiClicked()
    {
        SoundManager.Click(false);
        notiButtonNoti.Node.Active = false;
        Screens.Open<UI_PushNotificationScreen>();
    }

    void OpenSubOptions(Action<bool> launch)
    {
        SoundManager.Click(false);
        Core.FadeMeOut(options, 0.1f);
        launch(true);
    }

    public void CloseSubOptions()
    {
        if (!languages.IsOn && !advanced.IsOn)
            return;
        languages.LaunchMe(false);
        advanced.LaunchMe(false);
        Core.FadeMeIn(options, 0.15f);
    }

    void RefreshLanguage()
    {
        languageRow.Text!.Text = UI_SettingsPopup_LanguageWidget.GetCurrentName();
        languageRow.Icon!.Show(Kit.Atlas, UI_SettingsPopup_LanguageWidget.GetCurrentFlag(), 56);
    }

    static void OnFullScreen(bool on)
    {
        if (on != ScreenX.IsFullScreen)
            ScreenX.SwitchFullScreen();
    }

    /// <summary>A key switches it too.</summary>
    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (fullScreen.On != ScreenX.IsFullScreen)
            fullScreen.Set(ScreenX.IsFullScreen);
    }

    void RefreshRateIcon()
    {
        if (rateRow is null)
            return;
        var isOn = HighRefreshRateManager.IsHighRefreshOn;
        rateRow.Icon!.Name = isOn ? "highrefreshIcon_off" : "highrefreshIcon_on";
        rateRow.Text!.Text = $"{HighRefreshRateManager.GetRefreshRate(isOn)}Hz";
    }

    void OnRefreshRateClicked()
    {
        var isOn = HighRefreshRateManager.IsHighRefreshOn;
        var which = isOn ? "_off" : "_on";
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = isOn ? Prompt.PromptType.None : Prompt.PromptType.Confirmation,
                VendorName = isOn ? "vendor_settings_turtle" : "vendor_dog",
                Title = LanguageManager.Get("high_refresh_ratio_popup_title" + which),
                Message = LanguageManager.Get("high_refresh_ratio_popup_msg" + which, HighRefreshRateManager.DeviceMaxRate),
                ButtonText = LanguageManager.Get(isOn ? "btn_disable" : "btn_enable"),
                NoCallBack = static () => { },
                YesCallBack = () =>
                {
                    HighRefreshRateManager.SetPreference(!isOn);
                    RefreshRateIcon();
                    Core.PunchMe(rateRow!.Icon, 0.4f, 0.2f);
                    Core.ShowFeedback(LanguageManager.Get("high_refresh_ratio_feedback" + which));
                },
            }
        );
    }

    // ---------- links and support ----------

    sealed record SocialLink(LinksManager.LinkType Type, string Icon, string Title, string Message);

    static readonly SocialLink[] socialLinks =
    [
        new(LinksManager.LinkType.Reddit, "settings_forum", "settings_social_reddit_title", "settings_social_reddit_msg"),
        new(LinksManager.LinkType.Twitter, "settings_news", "settings_social_twitter_title", "settings_social_twitter_msg"),
        new(LinksManager.LinkType.Discord, "settings_talk", "settings_social_discord_title", "settings_social_discord_msg"),
    ];

    static void SocialClicked(SocialLink link)
    {
        SoundManager.Click(false);
        Confirm(LanguageManager.Get(link.Title), LanguageManager.Get(link.Message), () => LinksManager.OpenWebLink(link.Type), "btn_go");
    }

    static void OnSupportClicked()
    {
        SoundManager.Click(false);
        Screens.Open<UI_SettingsPopup_Support>();
    }

    static void OnTermsClicked()
    {
        SoundManager.Click(false);
        Confirm(
            LanguageManager.Get("settings_terms_and_conditions"),
            LanguageManager.Get("settings_terms_prompt"),
            static () => LinksManager.OpenWebLink(LinksManager.LinkType.TermsAndConditions),
            "settings_terms_btn"
        );
    }

    // ---------- developer tools ----------

    /// <summary>A hidden way to relaunch, for support: three taps on the turtle.</summary>
    void OnRebootClicked()
    {
        SoundManager.Deny();
        if (++rebootTaps <= (MivvoHelper.IsDEV ? 0 : 2))
            return;
        rebootTaps = 0;
        Confirm(LanguageManager.Get("settings_relaunch_title"), LanguageManager.Get("settings_relaunch_msg"), GeneralManager.RelaunchGame);
    }

    /// <summary>Switches between the development and production backends until the program ends.</summary>
    void OnDEVClicked()
    {
        rebootTaps = 0;
        Confirm(
            "Switch servers?",
            "Current: " + (MivvoEnvironment.IsForce_DEV ? "DEV" : "PROD"),
            static () =>
            {
                MivvoEnvironment.ToggleForce_DEV();
                GeneralManager.RelaunchGame();
            }
        );
    }

    internal static void Confirm(string title, string message, Action yes, string button = "btn_confirm", Action? no = null) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = "vendor_settings_turtle",
                Title = title,
                Message = message,
                ButtonText = LanguageManager.Get(button),
                YesCallBack = yes,
                NoCallBack = no ?? (static () => { }),
            }
        );
}
