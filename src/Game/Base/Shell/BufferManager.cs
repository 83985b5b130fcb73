using Game.Battle;

namespace Game;

/// <summary>A screen that chooses its own moment for a pause that the backend has asked for.</summary>
public interface IPausesForServer
{
    bool IsServerChillin { set; }
}

/// <summary>Shows the busy spinner while calls are awaited, and toasts.</summary>
public sealed partial class BufferManager : Component
{
    const string THROTTLY_DOO = "ThrottlyDoo";
    const float THROTTLE_SOFT = 1.5f,
        THROTTLE_HARD = 4;

    static Ref<BufferManager> instance;

    UI_FeedbackWidget[] feedbackWidgets = [];
    Widget bufferFader = null!,
        blackout = null!,
        purchaseFader = null!;
    Node bufferSlider = null!,
        queueLagNode = null!;
    Widget queueLagPinger = null!;
    bool _isOn,
        _overlayOn,
        purchaseOn;

    public static BufferManager? Instance => instance.Value;

    /// <summary>The busy spinner is blocking input.</summary>
    public bool IsOn => _isOn || _overlayOn;

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        Listen(Events.On_PlayFabCall, OnPlayFabCall);
        purchaseFader.Alpha = bufferFader.Alpha = 0;
        queueLagNode.Active = false;
    }

    /// <summary>A tap during the wait shows a toast, so that the game does not seem frozen.</summary>
    protected override void Update()
    {
        if (IsOn && PressUtil.GetPressDown())
            ShowFeedback(LanguageManager.Get("loading"), UI_FeedbackWidget.Type.Norm);
    }

    // ---------- throttle ----------

    void OnPlayFabCall(bool isSending, PlayFabCalls call)
    {
        if (!GeneralManager.IsGucci)
            return;
        if (isSending)
            Throttle.Count();
        else if (Throttle.IsOn(true) && !_overlayOn)
            StartRoutine(WaitOutThrottle());
    }

    IEnumerator WaitOutThrottle()
    {
        ShowOverlay(true);
        ThrottlyDoo = true;
        yield return MivvoHelper.MivvoWait(2);
        while (Throttle.IsOn(true))
            yield return MivvoHelper.MivvoWaitNull;
        ThrottlyDoo = false;
        ShowOverlay(false);
    }

    public static bool IsThrothling(bool hardCheck) => Instance is not null && Throttle.IsOn(hardCheck);

    /// <summary>Seconds by which a screen waits longer before it sends its next call.</summary>
    public static float GetServerThrottle(bool hardOnly) =>
        IsThrothling(true) ? THROTTLE_HARD
        : !hardOnly && IsThrothling(false) ? THROTTLE_SOFT
        : 0;

    /// <summary>The game was throttled when it ended: the next start takes its time.</summary>
    public static bool ThrottlyDoo
    {
        get => Core.IntToBool(Settings.GetInteger(THROTTLY_DOO));
        set => Settings.SetInteger(THROTTLY_DOO, Core.BoolToInt(value));
    }

    /// <summary>The backend reported too many calls.</summary>
    [OnAnswerKey("DataUpdateRateExceeded")]
    static void OnRateExceeded(System.Text.Json.Nodes.JsonNode? value, ServerAnswer answer)
    {
        ThrottlyDoo = true;
        if (BattleManager.Instance is not null)
            BattleManager.IsServerChillin = true;
        else if (Screens.Top?.Get<IPausesForServer>() is { } screen)
            screen.IsServerChillin = true;
        else
            Instance?.WaitForClearServer(3);
    }

    /// <summary>The backend has asked for a pause. The player is told that things go on.</summary>
    public static IEnumerator ShowReload()
    {
        Core.ShowFeedback(LanguageManager.Get("battle_reloading"));
        yield return MivvoHelper.MivvoWait(3);
        Core.ShowFeedback(LanguageManager.Get("battle_please_wait"));
        yield return MivvoHelper.MivvoWait(3);
        Core.ShowFeedbackGood(LanguageManager.Get("battle_reloaded"));
        yield return MivvoHelper.MivvoWait(2);
    }

    // ---------- busy ----------

    public void ToggleMe(bool on)
    {
        if (_isOn == on)
            return;
        _isOn = on;
        if (on)
            Core.FadeMeIn(blackout, 0.2f, true);
        ShowWheel(on, 0.05f);
    }

    public void ShowOverlay(bool on)
    {
        if (_overlayOn == on)
            return;
        _overlayOn = on;
        ShowWheel(on, 0.15f);
    }

    void ShowWheel(bool on, float seconds)
    {
        if (on)
            Core.SlideMe(bufferSlider, 120, 0.2f);
        Core.FadeMe(bufferFader, IsOn, seconds);
    }

    /// <summary>While a store's own window is open.</summary>
    public void ShowPurchaseFader(bool on)
    {
        if (purchaseOn == on)
            return;
        purchaseOn = on;
        Tweens.Kill(purchaseFader);
        if (on)
            purchaseFader.Alpha = Math.Max(purchaseFader.Alpha, 0.01f); // at alpha 0 it would let the next tap through
        Core.FadeMe(purchaseFader, on, on ? 0.1f : 0.05f);
    }

    public void CancelBuffer()
    {
        ShowOverlay(false);
        ToggleMe(false);
    }

    /// <summary>Hides the spinner, so that it cannot cover a prompt.</summary>
    public static void CloseAll()
    {
        Instance?.CancelBuffer();
        Instance?.ShowPurchaseFader(false);
    }

    /// <summary>Keeps the player waiting until no call of this kind, or none at all, is on its way.</summary>
    public void WaitTillQueueIsEmpty(PlayFabCalls call)
    {
        if (!_isOn)
            StartRoutine(Steps());

        IEnumerator Steps()
        {
            ToggleMe(true);
            while (
                Prompt.Instance is null && (call == PlayFabCalls.None ? PlayFabController.QueueCount > 0 : PlayFabController.IsQueued(call))
            )
                yield return null;
            ToggleMe(false);
        }
    }

    /// <summary>As above; returns whether there was anything to wait for.</summary>
    public bool CheckForDelay(PlayFabCalls call)
    {
        if (!PlayFabController.IsQueued(call))
            return false;
        WaitTillQueueIsEmpty(call);
        return true;
    }

    /// <summary>Holds the next call back for some seconds, then waits until all are answered.</summary>
    public void WaitForClearServer(int? minWait = null)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            ShowOverlay(true);
            PlayFabController.HoldYourHorses = true;
            try
            {
                yield return MivvoHelper.MivvoWait(minWait ?? 2);
            }
            finally
            {
                PlayFabController.HoldYourHorses = false;
            }
            while (PlayFabController.IsAnyQueued() && Prompt.Instance is null)
                yield return null;
            ShowOverlay(false);
        }
    }

    // ---------- a queue that lags ----------

    public static void ShowQueueLagFeedback() => Instance?.ShowQueueLagOverlay();

    /// <summary>A tap cannot be served before the backend has answered: says so, with the deny sound.</summary>
    public static void RefuseForLag()
    {
        ShowQueueLagFeedback();
        SoundManager.Deny();
    }

    public void ShowQueueLagOverlay()
    {
        ShowFeedback(LanguageManager.Get("feedback_wait_for_server"), UI_FeedbackWidget.Type.Norm);
        if (!queueLagNode.Active)
            StartRoutine(Steps());

        IEnumerator Steps()
        {
            queueLagNode.Active = true;
            Core.BlinkMe(queueLagPinger, 0.35f, 3);
            do yield return MivvoHelper.MivvoWait(0.2f);
            while (GeneralManager.IsGucci && PlayFabController.IsQueueLagging);
            Core.ResetMeWhite(queueLagPinger);
            queueLagNode.Active = false;
        }
    }

    // ---------- toasts ----------

    public void ShowFeedback(string text, UI_FeedbackWidget.Type type)
    {
        if (!GeneralManager.IsGucci || feedbackWidgets.Length == 0)
            return;
        // The same sentence once more begins anew in its place. When all are showing, the one that has floated longest stands highest.
        var toast =
            Array.Find(feedbackWidgets, toast => toast.Shows(text))
            ?? Array.Find(feedbackWidgets, static toast => !toast.Node.Active)
            ?? feedbackWidgets.MaxBy(static toast => toast.Node.WorldPosition.Y)!;
        toast.ShowMsg(text, type);
        var others = feedbackWidgets.Where(other => other != toast && other.Node.Active).ToList();
        foreach (var other in others)
            other.MakeRoom(8 + (toast.Height + others.Max(static one => one.Height)) / 2);
    }

    public static void ShowNotEnoughCurrency(object currency) =>
        Instance?.ShowFeedback(Kit.NotEnough(currency), UI_FeedbackWidget.Type.Red);
}
