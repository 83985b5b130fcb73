/*
 * Shows the player's plate in the lobby and, in a second component, a note about the next pizza
 * refill. Build on the plate makes the parts with placeholder values, and Init and the Update
 * methods then fill them from Statistics, Inventory and UserProfile whenever they are called;
 * nothing here polls for changes. The note registers its clock in Awake, after which ToggleIt is
 * the one place that opens or closes it, whether the request comes from Close, a tap elsewhere or
 * leaving the lobby.
 */
using Game.Account;

namespace Game.Lobby;

/// <summary>The player: face, name, level and how far the next one is. Leads to the settings.</summary>
public sealed class UI_XpAndAvatarWidget : Component
{
    internal UI_AvatarWidget avatar = null!;
    Widget fader = null!;
    Bar xpbar = null!;
    Badge level = null!;
    Label name = null!,
        power = null!;
    Badge noti = null!;

    internal static UI_XpAndAvatarWidget Build()
    {
        var own = new UI_XpAndAvatarWidget { avatar = Kit.Avatar("gold", "purple"), level = Kit.Badge("1", "teal") };
        own.avatar.Callback = own.OnClick;
        own.noti = Kit.Badge().At(-277, -26).Off();
        own.xpbar = Kit.Bar(146, Style.Teal, 0, 20).At(-48, -82);
        var tooltipIcon = Kit.Icon(Kit.Atlas, "icon_xp_small", 20).Off();
        own.xpbar.Tube.Named("xp bar").Holding(tooltipIcon).Explained("xp_bar", tooltipIcon); // not a text
        own.xpbar.Tube.Get<Button>()!.Margin = new(0, 12);
        return new Node(
            "player",
            own.avatar.At(-315, -62),
            own.level.At(-315, -106),
            own.noti,
            own.name = Kit.Loud("", Token.Body, 128).Left().At(-251, -82),
            own.xpbar,
            Kit.Group(Kit.Icon(Kit.Atlas, "nav_battle_icon", 36), own.power = Kit.Loud("", Token.Body).Left().Golden().At(24, 0))
                .At(56, -82)
        )
            .With(own.fader = new Widget())
            .Add(own);
    }

    /// <summary>
    /// Leaves the notification badge alone; RefreshNoti has to be called for that.
    /// </summary>
    public void Init()
    {
        UpdateIcon();
        UpdateBar();
    }

    public void UpdateBar()
    {
        // The cast keeps the fraction, so 30 of 120 gives 0.25, and the floor of 1 prevents a
        // division by zero.
        xpbar.Run((float)Inventory.XP / Math.Max(Statistics.XpRequired, 1));
        level.Show(Statistics.XpLevel.ToString());
        name.Text = Label.Escape(UserProfile.DisplayName ?? "");
        UpdatePower();
        // Without a name, the bar moves left into its place.
        xpbar.Node.X = (name.Text.Length > 0 ? -121 : -251) + xpbar.Tube.Width / 2;
        // Puts the power group 31 right of the bar's end. With a tube 146 wide the bar is centred
        // at -121 + 73 = -48 and the group at 56, as in Build; without a name they move to -178
        // and -74.
        power.Node.Parent!.X = xpbar.Node.X + xpbar.Tube.Width / 2 + 31;
    }

    public void UpdatePower()
    {
        var strength = Statistics.GetValue(StatisticsType.AttackTeamPower);
        power.Text = IntX.GuccifyMe(strength);
        // The parent is the group that also holds the icon, so at zero strength both disappear.
        power.Node.Parent!.Active = strength > 0;
    }

    public void UpdateIcon()
    {
        avatar.RefreshMe(Statistics.AvatarIndex);
        UI_SettingsPopup.RefreshAvatarFrame(avatar);
    }

    public void RefreshNoti() => noti.Show(Notices.IsOn(LobbySpot.Avatar) ? "!" : "");

    public bool Active
    {
        set => Core.FadeMe(fader, value, 0.2f);
    }

    /// <summary>
    /// Taps in other screen states are ignored, so the settings open from the main lobby only.
    /// </summary>
    void OnClick()
    {
        if (StateManager.ScreenState == ScreenState.MainLobby)
            StateManager.GoTo(ScreenState.Settings);
    }
}

/// <summary>Tells when the next pizzas come. It only has something to say while some are missing.</summary>
public sealed class UI_PizzaTooltip : Component, ILobbyNote
{
    /// <summary>
    /// Set in Awake, so Instance is null before that.
    /// </summary>
    static Ref<UI_PizzaTooltip> instance;
    Widget fader = null!;
    Label clock = null!,
        plus = null!;

    public static UI_PizzaTooltip? Instance => instance.Value;
    public bool IsOn { get; private set; }

    internal static UI_PizzaTooltip Build()
    {
        var own = new UI_PizzaTooltip();
        var plate = Kit.Plate("tooltip", 190, 84)
            .Named("pizza note")
            .Holding(
                Kit.Icon(Kit.Atlas, "icon_pizza_small", 40).At(-66, 0),
                own.plus = Kit.Loud("", Token.Heading).Golden().Left().At(-34, 16),
                own.clock = Kit.Loud("", Token.Caption).Left().At(-34, -18)
            );
        // The plate serves as the fader too, so the tap test in Update covers its whole area.
        own.fader = plate;
        return plate.Node.Add(own);
    }

    protected override void Awake()
    {
        instance = this;
        fader.Alpha = 0;
        // Pizzas that are due are credited only while a label is registered for this timer.
        RefreshTimer.AddLabelToTimer(clock, RefreshTimer.TimerType.TicketRefill);
        Listen(Events.UI_On_Lobby, OnMainLobby);
    }

    public void OnMainLobby(bool on)
    {
        if (!on)
            Close();
    }

    /// <summary>
    /// Checks IsOn first, because ToggleIt on a closed note would open it.
    /// </summary>
    public void Close()
    {
        if (IsOn)
            ToggleIt();
    }

    public void ToggleIt()
    {
        // Full tickets block only the opening. A note that is open when the last pizza arrives can
        // still be closed. While IsGucci is false, it moves neither way.
        if (!GeneralManager.IsGucci || !IsOn && Inventory.Tickets >= UserData.GetTicketMax())
            return;
        IsOn = !IsOn;
        SoundManager.Tick();
        Core.FadeMe(fader, IsOn, 0.2f);
        if (!IsOn)
            return;
        plus.Text = $"+{UserData.TimeStamps.TicketsPerRefill}";
        // Fills in the clock at the moment of opening, so that it does not show an older text.
        RefreshTimer.UpdateClockLabel([clock], RefreshTimer.TimerType.TicketRefill);
        Core.PunchMeSoft(this);
    }

    /// <summary>A tap elsewhere closes it; the counter closes it by itself.</summary>
    protected override void Update()
    {
        // Taps on the ticket counter are left out, since closing here as well would let the
        // counter's own toggle open the note again. The var pattern matches null too, so without a
        // counter a tap outside the note closes it.
        if (
            IsOn
            && PressUtil.GetPressDown()
            && !fader.Contains(PressUtil.PressPosition)
            && UI_HUD.Instance?.GetTicketIcon().Node.Parent?.Get<Widget>() is var counter
            && counter?.Contains(PressUtil.PressPosition) != true
        )
            ToggleIt();
    }
}
