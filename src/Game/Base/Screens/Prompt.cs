namespace Game;

/// <summary>
/// The one modal question: confirmations, warnings, errors and priced offers. Fill a <see cref="Data"/> and hand it to
/// <see cref="GeneralManager.ShowPromptMessage"/>. While one is open, a second one closes itself at once.
/// </summary>
public sealed partial class Prompt : Component, IBack, ITapShield
{
    public enum PromptType
    {
        None,
        Neutral,
        Error,
        Warning,
        ReLogin,
        Confirmation,
        ReviewGame,
    }

    /// <summary>What to ask. Everything may be left out.</summary>
    public sealed class Data
    {
        public string? Title,
            Message,
            ButtonText,
            CancelText;

        /// <summary>The sign above the message, a picture of the interface. Without it, the type decides.</summary>
        public string? IconName;

        /// <summary>Who asks: a picture of the portraits.</summary>
        public string? VendorName;
        public HeroData? HeroShow;
        public PromptType PromptType;

        /// <summary>Shows how much the player has of it.</summary>
        public Currency TopCurrency;

        /// <summary>Makes it an offer.</summary>
        public ExchangeData? Exchange;
        public RefreshTimer.TimerType? RefreshTimerType;
        public Action? YesCallBack;

        /// <summary>Without it there is nothing but one button to go on.</summary>
        public Action? NoCallBack;

        public bool IsPricedType => Exchange is not null;

        /// <summary>What is paid, and what it brings.</summary>
        public sealed class ExchangeData
        {
            /// <summary>A currency, a record or the bingo's points.</summary>
            public object? PriceCurrency;

            /// <summary>Below 1 it is free.</summary>
            public int Price;

            /// <summary>A kind of reward, a hero, the name of a pendant's picture, or several currencies.</summary>
            public object? Reward;

            /// <summary>A number, or one for each of several currencies.</summary>
            public object? RewardAmount;

            /// <summary>The several currencies are paid, not received.</summary>
            public bool IsCost;
            public int? CurrencyIndex;
        }
    }

    static Ref<Prompt> instance;

    /// <summary>The open prompt.</summary>
    public static Prompt? Instance => instance.Value;

    /// <summary>Closes the open one without an answer.</summary>
    public static void DestroySelf() => Instance?.Node.Destroy();

    Data data = new();
    string? debugMsg;
    int debugTaps;
    bool clicked;
    double shownAt;

    bool ITapShield.ShieldsItself =>
        Time.RealNow < shownAt + (data.Exchange is null ? PopupHelper.UnseenSeconds : PopupHelper.UnreadSeconds);
    bool ITapShield.ShieldsWhatIsBehind => false;

    public void ShowPrompt(Data shown)
    {
        data = shown;
        StartRoutine(WhenTheStageIsFree(ShowPromptNow));
    }

    /// <summary>The prompt waits until a summon reveal has ended, unless the reveal may itself be waiting for a lost answer.</summary>
    IEnumerator WhenTheStageIsFree(Action callback)
    {
        for (; IsHeldBack(); IsWaiting = true)
            yield return null;
        IsWaiting = false;
        overall.Alpha = 1;
        callback();
    }

    /// <summary>The prompt is still hidden; the reveal must not wait for it, or both would wait for ever.</summary>
    public bool IsWaiting { get; private set; }

    static bool IsHeldBack() =>
        !GeneralManager.IsDisconnected
        && PopupHelper.PopupNest?.Children.Any(static screen => screen.Get<PopupHelper>() is { HoldsPrompts: true }) == true;

    protected override void Start()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        overall.Alpha = 0;
        StartRoutine(WhenTheStageIsFree(PlayIntro));
    }

    void PlayIntro()
    {
        shownAt = Time.RealNow;
        SoundManager.Jump();
        Motion.Fade(dim);
        Motion.Pop(panel);
        Motion.Drop(Ribbon.Node);
        if (!Vendor.Node.Active)
            return;
        Vendor.Node.MoveYTo(Vendor.Node.Y - 120, 0.35f).From().Delay(0.06f).Ease(Ease.BackOut(1)).RealTime();
        Core.GlowMe(Vendor, 0.25f, 1.6f);
    }

    // ---------- answers ----------

    /// <summary>Enter goes on where there is nothing to decide.</summary>
    protected override void Update()
    {
        if (data.NoCallBack is null && shownAt > 0 && !((ITapShield)this).ShieldsItself && Keys.WentDown(Key.Enter) && !Keys.Held(Key.Alt))
            OnYes();
    }

    /// <summary>The answer is being carried out. The prompt is still open then, but no longer asks anything.</summary>
    public bool IsAnswering { get; private set; }

    void OnYes() => YesClicked(data.YesCallBack);

    void OnNo() => NoClicked(data.NoCallBack);

    public void YesClicked(Action? callback)
    {
        if (clicked)
            return;
        if (lacking is not null)
        {
            Core.Refuse(Kit.NotEnough(lacking));
            Core.ShakeMe(yes, 10, 0.4f);
            return;
        }
        clicked = true;
        SoundManager.ClickPositive();
        IsAnswering = true;
        if (data.Exchange is { Price: > 0 } && MivvoHelper.CheckForDailyReset())
            return; // the offer was yesterday's, and the question about the new day has taken this one's place
        IsAnswering = false;
        FlySeveral();
        StartRoutine(Leave(callback));
    }

    public void NoClicked(Action? callback)
    {
        if (clicked)
            return;
        clicked = true;
        SoundManager.Click(false);
        StartRoutine(Leave(callback));
    }

    /// <summary>The back key and a tap beside the window give the harmless answer, if there is one.</summary>
    public void BackClicked()
    {
        if (data.NoCallBack is not null)
            OnNo();
    }

    IEnumerator Leave(Action? callback)
    {
        yield return null;
        SoundManager.FastShoosh(false);
        IsAnswering = true;
        callback?.Invoke();
        IsAnswering = false;
        while (UI_BlackoutTransition.IsOn)
            yield return null;
        Node.Destroy();
    }

    // ---------- for whoever has opened it ----------

    /// <summary>Six taps on the message show the raw error instead.</summary>
    public void RegisterDebugAccess(string text) => (debugMsg, debugTaps) = (text, 0);

    void OnMessageTapped()
    {
        if (debugMsg is null || ++debugTaps < 6)
            return;
        message.Text = Label.Escape(debugMsg);
        debugMsg = null;
        Arrange();
    }

    public void ShowRewardCollection() => reward.ShowCollectionFX_NEW(false);
}
