/*
 * Turns Escape into a step back or a question about quitting, and answers failures that the log
 * reports. Update leaves the key to a focused text field, then tries the tooltip, then the quit
 * question, and otherwise passes it to the screens as an event. While the component is enabled,
 * OnFailure listens to Log.Failed, and a tuning value picks the Answer.
 */
using System.Globalization;
using Game.Lobby;

namespace Game;

/// <summary>The back key (Escape), and what happens when something in the game fails that nobody has caught.</summary>
public sealed class AndroidBackButton : Component
{
    /// <summary>
    /// The order matters: OnFailure casts a tuning number to this enum, and Apologise has to stay
    /// last because it is the upper limit there.
    /// </summary>
    enum Answer
    {
        None,
        Restart,
        RestartAfterFrame,
        /// <summary>
        /// Shows the source and the raw exception, where Apologise shows only a general text.
        /// </summary>
        Report,
        Apologise,
    }

    Ref<Node> quitPrompt;
    /// <summary>
    /// Set from a failure until the end of the frame, so that several failures in one frame get one
    /// answer.
    /// </summary>
    bool isAnswering;

    // ---------- back key ----------

    protected override void Update()
    {
        if (!Keys.WentDown(Key.Escape) || TextField.Focused is not null)
            return;
        // The tooltip uses up the key press, so the screen below it stays open.
        if (UI_ToolTipWidget.Instance is { } tooltip)
        {
            tooltip.Close();
            return;
        }
        // Screens listen themselves: the topmost one goes back. In the lobby there is nothing to go back to but the desktop.
        if (quitPrompt.Exists || IsAloneInLobby)
            AskToQuit();
        else
            Events.Instance?.TRIGGER_ANDROID_BACK_CLICKED();
    }

    /// <summary>
    /// A missing main screen counts as one with nothing open.
    /// </summary>
    static bool IsAloneInLobby =>
        StateManager.ScreenState == ScreenState.MainLobby
        && Prompt.Instance is null
        && PopupCount == 0
        && UI_MainScreen.Instance is not { IsAnythingOpen: true };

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
                Message = LanguageManager.Get("quit_app_msg"),
                ButtonText = LanguageManager.Get("btn_confirm"),
                YesCallBack = QuitApp,
                NoCallBack = static () => { },
            }
        );
    }

    /// <summary>
    /// Does nothing while no Close is set.
    /// </summary>
    public static void QuitApp() => Stage.Close?.Invoke();

    // ---------- failures ----------

    protected override void OnEnable() => Log.Failed += OnFailure;

    protected override void OnDisable() => Log.Failed -= OnFailure;

    void OnFailure(Exception error, string source)
    {
        // Failures before the login, during a pending answer or under an open prompt get no answer
        // here, which keeps one failure from piling prompts on another.
        if (!PlayFabLogin.IsLoggedIn || isAnswering || Prompt.Instance is not null || error is CultureNotFoundException)
            return;
        // Numbers outside the enum are pulled to its ends: 9 becomes 4, Apologise, and -1 becomes
        // 0, None.
        var answer = (Answer)Math.Clamp(TuningDB.GetValue(TuningStats.MivvoChecks, 3, true), 0, (int)Answer.Apologise);
        if (answer == Answer.None)
            return;
        // Relaunches inside the failure event itself; the remaining answers wait for the end of
        // the frame.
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
            // Cleared before the answer is given, so the flag does not stay set if the relaunch or
            // the message fails as well.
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
