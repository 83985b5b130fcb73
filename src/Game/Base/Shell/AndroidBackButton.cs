using System.Globalization;
using Game.Lobby;

namespace Game;

/// <summary>The back key (Escape), and the handler of uncaught exceptions.</summary>
public sealed class AndroidBackButton : Component
{
    enum Answer
    {
        None,
        Restart,
        RestartAfterFrame,
        Report,
        Apologise,
    }

    static Ref<Node> captor;
    Ref<Node> quitPrompt;
    bool isAnswering;

    // ---------- back key ----------

    protected override void Update()
    {
        if (!Keys.WentDown(Key.Escape) || TextField.Focused is not null || captor.Value is { ActiveInTree: true })
            return;
        // In the lobby the back key asks whether to quit.
        if (quitPrompt.Exists || IsAloneInLobby)
            AskToQuit();
        else
            GoBack();
    }

    /// <summary>While this node is switched on, the key is left to its owner.</summary>
    public static void LeaveKeyTo(Node overlay) => captor = overlay;

    /// <summary>Only the topmost thing hears the key. An overlay that has no way back swallows it.</summary>
    public static void GoBack()
    {
        if (IsHeldByBusySign)
            return;
        if (UI_ToolTipWidget.Instance is { } tooltip)
            tooltip.Close();
        else if (Screens.Top is not { } top || IsWaitingForBattle(top))
            Events.Instance?.TRIGGER_ANDROID_BACK_CLICKED();
        else if (top.Get<PopupHelper>() is not { } screen)
            top.Get<IBack>()?.BackClicked();
        else if (!screen.IsBusy && !screen.quitClicked && Time.RealNow >= screen.SeenAt && !Store.PurchaseManager.IsDelivering)
            screen.OnBackKey();
    }

    /// <summary>The busy sign blocks the key as it blocks taps. Only prompts and tooltips lie above it.</summary>
    public static bool IsHeldByBusySign =>
        BufferManager.Instance is { IsOn: true } && UI_ToolTipWidget.Instance is null && Screens.Top?.Get<Prompt>() is null;

    /// <summary>The screen that started a battle may stay open, unseen.</summary>
    static bool IsWaitingForBattle(Node screen) =>
        StateManager.ScreenState == ScreenState.InBattle && screen.Get<PopupHelper>()?.fader is { EffectiveAlpha: <= 0 };

    public static bool IsAloneInLobby =>
        StateManager.ScreenState == ScreenState.MainLobby && PopupCount == 0 && UI_MainScreen.Instance is not { IsAnythingOpen: true };

    /// <summary>Screens that are open.</summary>
    public static int PopupCount => PopupHelper.PopupNest?.Children.Count ?? 0;

    /// <summary>A second time closes the question.</summary>
    public void AskToQuit()
    {
        if (quitPrompt.Value is { } open)
        {
            open.Destroy();
            return;
        }
        quitPrompt = GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Warning,
                Title = LanguageManager.Get("confirm_quit_title"),
                // The first stall opens with the first campaign level.
                Message = Statistics.CampaignLevel > 0 ? LanguageManager.Get("quit_app_msg") : "",
                ButtonText = LanguageManager.Get("btn_confirm"),
                YesCallBack = QuitApp,
                NoCallBack = static () => { },
            }
        );
    }

    public static void QuitApp() => Stage.Close?.Invoke();

    // ---------- failures ----------

    protected override void OnEnable() => Log.Failed += OnFailure;

    protected override void OnDisable() => Log.Failed -= OnFailure;

    void OnFailure(Exception error, string source)
    {
        if (!PlayFabLogin.IsLoggedIn || isAnswering || Prompt.Instance is not null || error is CultureNotFoundException)
            return;
        if (DamagedFiles.IsDamage(error))
            return; // the game goes on without the picture, and would only miss it again after a new start
        var answer = (Answer)Math.Clamp(TuningDB.Table.Switches.CrashAnswer, 0, (int)Answer.Apologise);
        if (answer == Answer.None)
            return;
        if (answer == Answer.Restart)
        {
            GeneralManager.RelaunchGame(true);
            return;
        }
        isAnswering = true;
        GeneralManager.Instance!.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.EndOfFrame;
            isAnswering = false;
            if (answer == Answer.RestartAfterFrame)
                GeneralManager.RelaunchGame(true);
            else
                GeneralManager.ShowError(
                    answer == Answer.Report ? $"{source}: {error}" : LanguageManager.Get("exception_error"),
                    answer == Answer.Report
                );
        }
    }
}
