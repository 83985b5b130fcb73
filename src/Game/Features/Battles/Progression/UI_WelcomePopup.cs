using Game.Lobby;

namespace Game.Progression;

/// <summary>The welcome-back gift of a new day. It is granted as soon as this opens.</summary>
public sealed partial class UI_WelcomePopup : PopupHelper
{
    static Ref<UI_WelcomePopup> instance;
    bool clicked;

    public static UI_WelcomePopup? Instance => instance.Value;

    [Screen(ScreenState.Welcome)]
    static void Launch(object? pass) => Screens.Open<UI_WelcomePopup>();

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void Setup()
    {
        var days = WelcomeBackData.DaysAway;
        string[] greetings = ["welcome_back_day", "welcome_back_day2", "welcome_back_day3"];
        daysLabel.Text =
            WelcomeBackData.IsFirst ? LanguageManager.Get("events_daily_reward_msg")
            : days > 1 ? LanguageManager.Get("welcome_back_days", days)
            : LanguageManager.Get(greetings[CloudStats.MivvoNow.DayOfYear % greetings.Length]);
        var rewards = WelcomeBackData.GetRewards();
        for (var i = 0; i < icons.Length; i++)
        {
            Core.SetActive(icons[i], i < rewards.Count);
            if (i < rewards.Count)
                icons[i].UpdateMyVisuals(rewards[i]);
        }
        WelcomeBackData.Claim();
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.SlideMe(vendor, -160, 0.5f);
        Core.GlowMe(vendor);
        Core.BunchPunch(icons, -1, 0.5f);
        StartRoutine(Chime());

        static IEnumerator Chime()
        {
            foreach (var pause in (float[])[0.1f, 0.1f, 0.15f])
            {
                SoundManager.PlayPitchedSfx(SFX.GemCollect, -1, 0.85f);
                yield return MivvoHelper.MivvoWait(pause);
            }
        }
    }

    /// <summary>The back key does nothing: the gift has to be collected.</summary>
    protected internal override void OnBackKey() { }

    internal void OnCollectClicked()
    {
        if (clicked)
            return;
        clicked = true;
        SoundManager.CollectSuper(false);
        StartRoutine(Collect());
    }

    IEnumerator Collect()
    {
        Core.SetActive(collectButton, false);
        foreach (var icon in icons.Concat(unclaimed.SelectMany(static row => row.Tiles)))
        {
            if (icon.Node.Active)
                icon.ShowCollectionFX_NEW(false);
            yield return MivvoHelper.MivvoWait(0.08f);
        }
        yield return MivvoHelper.MivvoWait(0.35f);
        QuitPopup();
    }

    /// <summary>It comes over the lobby without a state of its own, but one can go to it too.</summary>
    public override void QuitPopup()
    {
        if (StateManager.ScreenState == ScreenState.Welcome)
            StateManager.GoTo(StateManager.WayBack);
        base.QuitPopup();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (GeneralManager.IsGucci)
            UI_MainScreen.Instance?.ReloadAllNotis();
    }
}
