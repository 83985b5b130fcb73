/*
 * Runs the lobby's hourly gift through waiting, ready and being collected. Build makes the nodes,
 * and UpdateWidget sets them from UserData.Hourly at the start, on an XP level-up and after a
 * collection. UpdateClock polls in between and calls it when the time is up. The active state of
 * readyNode doubles as the record that readiness is already shown, and isCollecting holds the
 * clock back while a taken gift fades out.
 */
using Game.Lobby;

namespace Game.Progression;

/// <summary>The gift on the street: a parcel with a clock while it waits, the prize itself when it can be taken.</summary>
public sealed class UI_HourlyWidget : Component, ILobbyNote
{
    Widget fader = null!,
        tooltipFader = null!;
    ButtonHelper gift = null!;
    ItemDrop prize = null!,
        dropItem = null!;
    Node readyNode = null!;
    Label timer = null!;
    bool isCollecting;

    /// <summary>The note about the next gift is open.</summary>
    public bool IsOn { get; private set; }

    internal static Node Build()
    {
        var own = new UI_HourlyWidget
        {
            prize = Kit.Item(92),
            dropItem = Kit.Item(76),
            timer = Kit.Tag("00:00", 112),
        };
        own.gift = Kit.Bare(Kit.Icon(Kit.Atlas, "hourly_gift", 92), 100, 110, own.OnGift).Named("gift");
        var collect = Kit.Touch(110, 110, own.Collect).Named("collect gift");
        own.readyNode = new Node(
            "ready",
            Kit.Part("glow_gold").Sized(230, 230).Node,
            new Node("prize", own.prize.Node).With(new Bob()),
            collect.Node
        );
        own.prize.isDisplayOnly = own.dropItem.isDisplayOnly = true;
        var note = Kit.Plate("tooltip", 250, 96)
            .Holding(Kit.Part("tooltip_tip").At(-80, -54), own.dropItem.At(-78, 0), Kit.Loud("hourly_next", Token.Caption, 146).At(36, 0))
            .At(80, 126);
        own.tooltipFader = note;
        return new Node("hourly", own.gift.Node, own.timer.Node.Parent!.At(0, -62), own.readyNode, note.Node)
            .With(own.fader = new Widget())
            .Add(own);
    }

    protected override void Awake()
    {
        tooltipFader.Alpha = 0;
        Listen(Events.On_XpLevelUp, UpdateWidget);
    }

    protected override void Start()
    {
        UpdateWidget();
        StartRoutine(UpdateClock());
    }

    void UpdateWidget()
    {
        fader.Alpha = UserData.Hourly.IsAvailable ? 1 : 0;
        if (!UserData.Hourly.IsAvailable)
            return;
        var isReady = UserData.Hourly.IsReady;
        readyNode.Active = isReady;
        // The label's parent is switched, not the label, so that what surrounds the time hides
        // with it.
        gift.Node.Active = timer.Node.Parent!.Active = !isReady;
        foreach (var icon in (ItemDrop[])[prize, dropItem])
            icon.UpdateMyVisuals(UserData.Hourly.RewardType, UserData.Hourly.RewardAmount);
        Write();
    }

    void Write() => timer.Text = Core.TimerFromSeconds(Math.Max(0, UserData.Hourly.RemainingTime));

    /// <summary>Ticks as long as the street exists, and says when the time has come.</summary>
    IEnumerator UpdateClock()
    {
        for (; ; )
        {
            yield return MivvoHelper.MivvoWait(0.2f);
            // Passes over a gift that is unavailable, being taken or already shown as ready. The
            // last check also limits the sound and effect below to once per gift.
            if (!UserData.Hourly.IsAvailable || isCollecting || readyNode.Active)
                continue;
            Write();
            if (!UserData.Hourly.IsReady)
                continue;
            ToggleToolTip(false);
            UpdateWidget();
            // On other screens the gift turns ready silently. As readyNode is active by now, the
            // sound is not made up for later.
            if (StateManager.ScreenState != ScreenState.MainLobby)
                continue;
            SoundManager.Plin();
            FXManager.Instance?.ShowFX(FXtype.n_Plin, Node.WorldPosition);
            Core.PunchMe(prize, 0.3f, 0.2f);
        }
    }

    protected override void Update()
    {
        // A press on the gift itself is left to OnGift; if the note were closed here first, OnGift
        // would open it again.
        if (IsOn && PressUtil.GetPressDown() && Pointer.Over != gift.Node)
            ToggleToolTip(false);
    }

    void OnGift() => ToggleToolTip(!IsOn);

    public void Close() => ToggleToolTip(false);

    void ToggleToolTip(bool on)
    {
        // Callers may ask for the state the note already has; without this check the tick and the
        // punch would play though nothing changes.
        if (on == IsOn)
            return;
        IsOn = on;
        SoundManager.Tick();
        Core.FadeMe(tooltipFader, on, 0.12f);
        if (on)
            Core.PunchMeSoft(dropItem);
        Core.PunchMe(gift.Face, 0.5f, 0.2f);
    }

    internal void Collect()
    {
        if (isCollecting || !UserData.Hourly.IsReady || StateManager.ScreenState != ScreenState.MainLobby)
            return;
        // Set before anything is taken, so that neither a second press nor UpdateClock interferes
        // until Restart clears it.
        isCollecting = true;
        PlayFabManager.CheckForStallAction();
        SoundManager.Collect();
        UserData.Hourly.CollectLocally();
        UI_MainScreen.Instance?.ReloadAllNotis();
        prize.ShowCollectionFX_NEW(false);
        StartRoutine(Restart());

        IEnumerator Restart()
        {
            Core.FadeMeOut(fader, 0.2f);
            // Outlasts the fade of 0.2 seconds, so the change from prize to clock happens out of
            // sight.
            yield return MivvoHelper.MivvoWait(0.6f);
            isCollecting = false;
            UpdateWidget();
            Core.FadeMeIn(fader, 0.4f, force: true);
        }
    }
}
