/*
 * Plays the logo while the login runs, and opens the title scene when both are done. Awake starts
 * PlayLogo, which starts WaitForLogin beside it; that routine polls the login's State and sets
 * GoodToGo, on which PlayLogo and SplashTobble wait. A failure goes to HandleFailedLogin, which
 * tries again by itself once and then sets waitingForRetry. From there Update takes over: a tap
 * clears the flag and starts another attempt.
 */
using static Game.PlayFabLogin;

namespace Game;

/// <summary>The logo, which covers the login: it waits until the player is known, tries again when that fails, and says so when it fails for good.</summary>
public sealed partial class SplashSupport : Component
{
    const string LAST_LOGIN = "LAST_LOGIN";
    const int AUTO_RETRY_ATTEMPTS = 1;

    /// <summary>Seconds until the spinner appears.</summary>
    const float LongWait = 5;

    Widget feedbackFader = null!,
        NoConnection = null!,
        logoFader = null!,
        logGlow = null!,
        Loading = null!;
    Sprite curtain = null!;
    Node head = null!,
        splashNest = null!;
    TitleSign sign = null!;
    SoundSource audioSourceSkippy = null!;
    Label reason = null!;

    /// <summary>
    /// HandleFailedLogin sets waitingForRetry and a tap in Update clears it; meanwhile WaitForLogin
    /// stands still. Once hasMadeRoom is set, PlayLogo no longer fades in the loading text or the
    /// spinner.
    /// </summary>
    bool showFullAnim,
        waitingForRetry,
        hasMadeRoom;
    /// <summary>
    /// Counts automatic attempts only. It returns to 0 when the player is asked to tap, so each tap
    /// earns another automatic attempt.
    /// </summary>
    int auto_retry_attempts;

    /// <summary>The player is logged in: the logo may go.</summary>
    public static bool GoodToGo { get; private set; }

    protected override void Awake()
    {
        curtain.AlphaTo(0, 0.25f);
        feedbackFader.Alpha = logoFader.Alpha = NoConnection.Alpha = Loading.Alpha = 0;
        GoodToGo = false;
        showFullAnim = GeneralManager.MinWaitTime is not null || !WasHereInLastHour;
        StartRoutine(PlayLogo());
        StartRoutine(FetchTitle());
    }

    /// <summary>
    /// The distance counts in both directions, so a stored time that lies ahead of the clock works
    /// too: 40 minutes either way gives the short logo, 61 minutes the full one.
    /// </summary>
    static bool WasHereInLastHour =>
        Settings.Has(LAST_LOGIN)
        && (CloudStats.MivvoNow - Core.TryParseDateTimeUTC(Settings.GetText(LAST_LOGIN))).Duration().TotalHours < 1;

    /// <summary>The login takes a moment anyway: meanwhile the title's pictures come from the disk.</summary>
    static IEnumerator FetchTitle()
    {
        yield return Wait.EndOfFrame; // the logo's own come first
        while (Pictures.OnTheirWay > 0)
            yield return null;
        // Built only to tell Pictures what to load; it is not put on screen here.
        if (Layouts.Build("Scenes/TitleIntro") is { } title)
            Pictures.Prepare(title);
    }

    IEnumerator PlayLogo()
    {
        var start = Time.RealNow;
        StartRoutine(WaitForLogin());
        var tobble = showFullAnim ? Screens.Spawn<SplashTobble>(splashNest) : null;
        if (tobble is not null)
        {
            // From here on the lantern that goes out on a failure is the one on screen, not the
            // hidden one under logoFader.
            sign = tobble.Sign;
            while (!tobble.IsIntroCompleted)
                yield return null;
        }
        else
        {
            logoFader.AlphaTo(1, 0.15f);
            Core.FadeMeOut(logGlow, 0.3f, true);
            var punch = Core.PunchMeSoft(logoFader)!;
            if (SoundManager.IsSfxOn)
                audioSourceSkippy.Play();
            yield return punch.Wait();
        }
        if (BufferManager.ThrottlyDoo)
        {
            yield return MivvoHelper.MivvoWait(3);
            BufferManager.ThrottlyDoo = false;
        }
        if (!GoodToGo && !hasMadeRoom && !waitingForRetry)
            feedbackFader.AlphaTo(1, 0.15f);

        // The time runs from the start of the logo, intro included. The spinner is decided on
        // once: if a failure or the error window holds it back at that moment, this loop does not
        // show it later.
        for (var waitedTooLong = false; !GoodToGo; )
        {
            if (!waitedTooLong && Time.RealNow - start > LongWait)
            {
                waitedTooLong = true;
                if (!HasFailed && !hasMadeRoom)
                    Loading.AlphaTo(1, 0.05f);
            }
            yield return null;
        }
        Settings.SetText(LAST_LOGIN, MivvoHelper.FormatDateTime(CloudStats.MivvoNow)); // only now: the first login clears the settings
        FenwoldIntro.Intro = true;
        var title = Scenes.Prepare((int)Boot.Scenes.TitleIntro);
        feedbackFader.AlphaTo(0, 0.1f);
        Loading.AlphaTo(0, 0.05f);
        if (tobble is not null)
            while (!tobble.IsOutroCompleted)
                yield return null;
        // The sign moves to where the title scene shows it.
        yield return head.MoveYTo(FenwoldIntro.SignHeight, 0.2f).Ease(Ease.InOutCubic).Wait();
        while (title.Progress < 0.9f)
            yield return null;
        // Activated last, so that the scene changes only after the sign has arrived.
        title.Activate = true;
    }

    // ---------- login ----------

    /// <summary>Whatever ended the login without an explanation on the error screen.</summary>
    static bool HasFailed =>
        State is LoginSteps.AuthenticatedFailed or LoginSteps.LoginFailed or LoginSteps.CallError or LoginSteps.Disconnected;

    IEnumerator WaitForLogin()
    {
        // The grace runs down from the start, whether or not something has failed. A failure after
        // 1 second is therefore handled at about 3 seconds, a failure after 4 seconds at once.
        for (var grace = 3f; State != LoginSteps.LoginCompletedSuccessfully; grace -= Time.Delta)
        {
            if (HasFailed && grace <= 0)
            {
                HandleFailedLogin();
                while (waitingForRetry)
                    yield return null;
                // Gives the new attempt time before a failure counts: 3 * 1 + 6 = 9 seconds after
                // an automatic one, 6 after a tap. During a panic it is also 6, after which the
                // message is set again.
                grace = 3 * auto_retry_attempts + 6;
            }
            yield return null;
        }
        GoodToGo = true;
    }

    void HandleFailedLogin()
    {
        // Comes first, because a panic is explained on the error screen and must not lead to
        // another attempt. A lost connection skips the automatic attempt as well and goes straight
        // to the tap.
        if (IsPanicking)
        {
            (auto_retry_attempts, waitingForRetry) = (0, false);
            LoginErrorHandler.Instance?.ShowMsg(PanicMessage, "", false);
        }
        else if (auto_retry_attempts < AUTO_RETRY_ATTEMPTS && State != LoginSteps.Disconnected)
        {
            if (auto_retry_attempts++ == 0)
                Loading.AlphaTo(1, 0.05f);
            Core.LogAlways(LogKind.Info, $"trying login attempt #{auto_retry_attempts}");
            AttemptConnection();
        }
        else
        {
            (auto_retry_attempts, waitingForRetry) = (0, true);
            Loading.AlphaTo(0, 0.05f);
            feedbackFader.AlphaTo(0, 0.1f);
            reason.Text = Trouble is { } trouble ? LanguageManager.Get(trouble) : "";
            NoConnection.AlphaTo(1, 0.15f);
            sign.Light.AlphaTo(0, 0.6f).Ease(AnimationList.FlashingFade); // the lantern goes out when the login has failed
            SoundManager.PlayPitchedSfx(Enums.SFX.Error, 0.8f, 0.5f);
        }
    }

    static void AttemptConnection()
    {
        // Clears the old failure before the call; otherwise HasFailed would stay true and the new
        // attempt would be judged by it.
        State = LoginSteps.PreLoad;
        GeneralManager.Instance?.LoginWithPlayFab();
    }

    protected override void Update()
    {
        if (!hasMadeRoom && LoginErrorHandler.Instance is { IsShown: true })
            MakeRoom();
        // A tap anywhere tries again.
        if (!waitingForRetry || !HasFailed || GeneralManager.Instance is null || !PressUtil.GetPress())
            return;
        // Releases WaitForLogin, which goes on with a fresh grace. AttemptConnection resets State
        // within the same call, so that routine does not meet the old failure again.
        waitingForRetry = false;
        SoundManager.Click(true);
        sign.Light.AlphaTo(1, 0.4f).Ease(AnimationList.FlashingFade);
        Core.PunchMeSoft(head);
        NoConnection.AlphaTo(0, 0.15f);
        Loading.AlphaTo(1, 0.15f);
        AttemptConnection();
    }

    /// <summary>Moves the sign up to make room for the login error.</summary>
    void MakeRoom()
    {
        hasMadeRoom = true;
        foreach (var waiting in (ReadOnlySpan<Widget>)[feedbackFader, Loading, NoConnection])
            Core.FadeMeOut(waiting, 0.1f);
        head.MoveYTo(545, 0.3f).Ease(Ease.OutCubic);
        head.ScaleTo(0.55f, 0.3f).Ease(Ease.OutCubic);
    }

    /// <summary>
    /// GoodToGo is static and outlives the scene; left true, it would let the next logo go before
    /// its login is complete.
    /// </summary>
    [Reset]
    static void ForgetLogin() => GoodToGo = false;
}
