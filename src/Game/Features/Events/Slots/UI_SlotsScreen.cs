using Game.LiveEvents;
using Game.Profiles;

namespace Game.Slots;

[EventCard(EventType.Slots)]
sealed class SlotsEntry() : EventEntry("slots", "slots_card")
{
    public override bool IsListed => SlotMachine.IsOn;
    public override bool IsNotifiable => SlotMachine.IsNotifiable;

    public override EventGoal? Goal
    {
        get
        {
            var slots = UserData.MySlotsData;
            return new(
                slots.Points,
                SlotsRules.GetRequirement(TuningDB.Table, slots.Milestones),
                SlotsRules.GetMilestoneReward(TuningDB.Table, slots.Milestones)
            );
        }
    }

    public override PopupHelper? Open() => Screens.Open<UI_SlotsScreen>();
}

/// <summary>The slots event: the machine, the points track and the faction sets.</summary>
public sealed class UI_SlotsScreen : PopupHelper
{
    public const string PointsIcon = "slots_points_cherry";

    const float StageHeight = 890;

    public static readonly Theme Look = new("MENU_CASINO", 0xA63CD8)
    {
        Keeper = "rabbit_vendor",
        Ribbon = Style.Purple,
        Pattern = "stars",
        Air = Air.Confetti,
    };

    UI_SlotsScreen_Spinner spinner = null!;
    Sprite darkness = null!,
        keeper = null!;
    PrizeTrack topMilestone = null!;
    Pill gems = null!;
    UI_SlotsScreen_Widget[] sets = [];
    ButtonHelper spinButton = null!,
        setsButton = null!;

    /// <summary>Takes every tap while a spin is shown.</summary>
    Button shield = null!;

    bool IsSpinning => shield.Node.Active;

    public override bool HoldsPrompts => IsSpinning;

    [Layout("UI/SlotsScreen")]
    static Node Build(UI_SlotsScreen s)
    {
        s.spinner = UI_SlotsScreen_Spinner.Build(s.OnSpinClicked);
        s.darkness = Kit.Part("white").Sized(ScreenX.Width, StageHeight).Tinted(Token.Ink).Faded(0);
        s.sets = [.. Enumerable.Range(0, SlotsRules.Factions).Select(static _ => UI_SlotsScreen_Widget.Build(56))];
        var page = new Page(Look, "slots")
        {
            Help = s.OnInfoButtonClicked,
            Timer = Kit.Countdown(static () => GameCalendar.EndOfWeek(UserData.LoginWeek)),
            Balances = [Kit.Balance(Currency.SlotsTickets, OpenValuePacks), s.gems = Kit.Balance(Currency.Gems)],
        };
        return Kit.StageScreen(
                s,
                page,
                Kit.Group(
                    s.darkness.At(0, StageHeight / 2),
                    s.spinner.At(34, 0),
                    (s.keeper = Kit.Figure(Look.Keeper, 200, 290)).At(-280, -10)
                ),
                StageHeight,
                s.topMilestone = Kit.PrizeTrack(PointsIcon),
                Kit.Well(Kit.PageWidth, 88).Holding([.. s.sets.Select(static (set, i) => set.At((i - 2.5f) * 114, 8).Node)]),
                Kit.Across(
                    Token.S12,
                    s.setsButton = Kit.Button("slots_sets", s.OnPointMilestoneClicked, Style.Secondary, 190).Named("sets"),
                    s.spinButton = Kit.PricedButton("slots_spin", s.OnSpinClicked, width: 314, height: 116).Named("spin"),
                    Kit.Button("slots_rankings", s.OnLeaderboardClicked, Style.Secondary, 190).Named("rankings")
                )
            )
            .Holding(s.shield = Kit.Touch(ScreenX.Width, ScreenX.MaxHeight, s.spinner.Continue).Named("continue").Off());
    }

    protected override void Setup()
    {
        var isFirstDay = UserData.MySlotsData.DailyRewardIndex == 0;
        if (SlotMachine.ClaimDaily() is { } tickets)
            UI_EventsAnnouncement.Show(
                Look,
                isFirstDay ? "slots" : "welcome_back_title",
                isFirstDay ? "slots_welcome" : "slots_welcome_back",
                [tickets]
            );
        FXManager.RegisterTarget(LocalPrize.SlotsPoints, topMilestone.Points);
        RefreshVisuals();
    }

    /// <summary>The points, and the gems that the spin has withheld.</summary>
    void ShowWinnings()
    {
        gems.Get<Balance>()!.Withhold(0);
        var (slots, tuning) = (UserData.MySlotsData, TuningDB.Table);
        topMilestone.ShowLooping(
            slots.Points,
            [
                .. Enumerable
                    .Range(0, SlotsRules.LoopSize)
                    .Select(i => new Milestone(SlotsRules.GetRequirement(tuning, i), SlotsRules.GetMilestoneReward(tuning, i))),
            ],
            slots.Milestones,
            ClaimMilestone
        );
    }

    protected override void OnReturn() => RefreshVisuals();

    void RefreshVisuals()
    {
        ShowWinnings();
        var slots = UserData.MySlotsData;
        foreach (var (faction, set) in sets.Index())
            set.Show(faction, slots.FactionUpgrades[faction]);
        spinner.RefreshAllStars(slots.FactionUpgrades);
        setsButton.Note(slots.IsPointMilestoneReady() ? "!" : "");
        spinButton.Usable(!IsSpinning);
        spinButton.Cost(Kit.Atlas, ItemDrop.LookOf(Currency.SlotsTickets).picture, "1", Inventory.GetCurrency(Currency.SlotsTickets) > 0);
    }

    bool ClaimMilestone()
    {
        var isClaimed = SlotMachine.ClaimMilestone();
        RefreshVisuals();
        return isClaimed;
    }

    void OnSpinClicked()
    {
        if (IsSpinning || MivvoHelper.CheckForDailyReset())
            return;
        if (UserData.MySlotsData.IsAllSetsCompleted())
        {
            SoundManager.Deny();
            OnPointMilestoneClicked();
        }
        else if (Inventory.GetCurrency(Currency.SlotsTickets) < 1)
            LaunchOutOfTicketsPopup();
        else if (SlotMachine.Spin() is { } spin)
            StartRoutine(Show(spin));
        else
        {
            SlotMachine.CheckForServerAttempts();
            BufferManager.RefuseForLag();
        }
    }

    IEnumerator Show(SlotsSpin spin)
    {
        shield.Node.Active = true;
        gems.Get<Balance>()!.Withhold(spin.Gems);
        spinButton.Usable(false);
        ToggleBottomAnchor(false);
        Darken(0.6f, 0.7f);
        for (var show = spinner.Present(spin, UserData.MySlotsData.FactionUpgrades, ShowWinnings); show.MoveNext(); )
            yield return show.Current;
        shield.Node.Active = false;
        ToggleBottomAnchor(true);
        Darken(0, 0.2f);
        if (spin.Gems > 0)
            keeper.Node.JumpTo(keeper.Node.Position, 30, 0.3f);
        RefreshVisuals();
    }

    void Darken(float alpha, float seconds)
    {
        Tweens.Kill(darkness);
        darkness.AlphaTo(alpha, seconds);
    }

    void LaunchOutOfTicketsPopup()
    {
        SoundManager.Deny();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = Kit.NotEnough(Currency.SlotsTickets),
                Message = LanguageManager.Get("go_to_value_package"),
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = Look.Keeper,
                ButtonText = LanguageManager.Get("btn_go"),
                YesCallBack = OpenValuePacks,
                NoCallBack = static () => { },
            }
        );
    }

    static void OpenValuePacks() => UI_EventsPopup_ValuePackage.LauchMe();

    void OnPointMilestoneClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_SlotsScreen_PointMilestone>();
    }

    void OnLeaderboardClicked()
    {
        SoundManager.Click(true);
        UI_GenericLeaderboard.Open(StatisticsType.EventSlots);
    }

    void OnInfoButtonClicked() =>
        Screens.Open<UI_InfoScreen>(help =>
        {
            help.FastLoad = this;
            help.OpenOdds = static closed => Screens.Open<UI_SlotsScreen_Info>(closed: closed);
        });

    protected internal override void OnBackKey()
    {
        if (IsSpinning)
            spinner.Continue();
        else
            base.OnBackKey();
    }

    public override void BackClicked()
    {
        SlotMachine.CheckForServerAttempts();
        base.BackClicked();
    }
}
