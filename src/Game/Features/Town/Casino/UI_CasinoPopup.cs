using Game.LiveEvents;
using Game.Progression;
using Game.Store;

namespace Game.Casino;

/// <summary>The capsule machine, with a changing preview of its better prizes.</summary>
public sealed class UI_CasinoPopup : PopupHelper
{
    const float PreviewSeconds = 2.4f;

    static readonly Theme Look = new("MENU_CASINO", 0xD8348C)
    {
        Keeper = "vendor_zebra",
        Ribbon = Style.Pink,
        Pattern = "dice",
        Air = Air.Confetti,
    };

    UI_CasinoItem[] previewItems = [];
    Sprite machine = null!,
        rays = null!,
        chip = null!;
    Node bubble = null!;
    Label speech = null!;
    UI_TabHelper modes = null!;
    ButtonHelper useButton = null!;
    bool summonin;

    public override bool IsBusy => summonin;
    public override bool HoldsPrompts => summonin;

    [Screen(ScreenState.Casino)]
    static void Launch(object? pass) => Screens.Open<UI_CasinoPopup>();

    [Layout("Popups/CasinoPopup")]
    static Node Build(UI_CasinoPopup s)
    {
        s.previewItems =
        [
            .. Enumerable.Range(0, 3).Select(static i => UI_CasinoItem.Build(UI_CasinoItem.Capsule, 170).At((i - 1) * 228, 18)),
        ];
        s.machine = Kit.Icon(Kit.Atlas, "casino_machine", 640).Pivoted(0.5f, 0).Named("machine");
        s.bubble = new Node(
            "bubble",
            Kit.Down(0, s.speech = Kit.Prose("", 190, Token.Caption)).On("speech", padding: 14).Pivoted(0.5f, 0),
            Kit.Part("speech_tip").At(0, -8)
        );
        var stage = Kit.Group(
            (s.rays = Kit.Part("rays_gold").Sized(900, 900).Faded(0.4f).Spinning(10)).At(70, 400),
            Kit.Part("shadow_floor").Sized(480, 80).At(70, 24),
            s.machine.At(70, 0),
            Kit.Touch(380, 560, s.OnUseClicked).At(70, 300),
            Kit.Figure(Look.Keeper, 300, 440).At(-246, -30),
            s.bubble.At(-250, 450),
            (s.chip = Kit.Icon(Kit.Atlas, "pokerChip_icon", 72)).Off()
        );
        var page = new Page(Look, "menu_hub_casino")
        {
            Help = static () => Screens.Open<UI_InfoScreen>(),
            Balances = [Kit.Balance(Currency.PokerChips, () => Shops.Open(Currency.PokerChips, s.Welcome))],
        };
        return Kit.StageScreen(
            s,
            page,
            stage,
            810,
            Kit.Well(Kit.PageWidth, 240).Holding([.. s.previewItems.Select(static item => item.Node)]),
            s.modes = Kit.Tabs(
                520,
                s.OnModeChosen,
                [.. CapsuleMachine.Modes.Select(static chips => new UI_TabHelper.TabInfo(chips + "x"))]
            ),
            s.useButton = Kit.PricedButton("btn_use", s.OnUseClicked, width: 400).Named("use")
        );
    }

    protected override void Setup()
    {
        useButton.Note(CapsuleMachine.IsNotifiable ? "!" : "");
        CapsuleMachine.NoteVisit();
        modes.Show(CapsuleMachine.Modes.ToList().IndexOf(CapsuleMachine.Mode));
        Welcome();
        StartRoutine(TurnPreviews());
        UI_HolidayGift.HideIn(this, GiftPlaces.Casino);
    }

    IEnumerator TurnPreviews()
    {
        for (var turn = 0; ; turn++)
        {
            foreach (var (i, item) in previewItems.Index())
            {
                var rolls = CasinoRules.RollsOfTier(i + 1);
                var prize = CapsuleMachine.ParseReward(rolls[turn % rolls.Length]);
                item.DisplayItem(prize.Reward, prize.Tier);
            }
            yield return Wait.RealSeconds(PreviewSeconds);
        }
    }

    void RefreshChips()
    {
        modes.Node.Active = Inventory.PokerChips > 1;
        useButton.Cost(Kit.Atlas, "pokerChip_icon", Kit.Amount(CapsuleMachine.PullAmount), Inventory.PokerChips > 0);
    }

    void Welcome()
    {
        RefreshChips();
        Speak(Inviting("casino_says_welcome"));
    }

    void OnModeChosen(int index)
    {
        CapsuleMachine.Mode = CapsuleMachine.Modes[index];
        Core.PunchMeSoft(useButton);
        RefreshChips();
    }

    void OnUseClicked()
    {
        if (useButton.Bounces(CapsuleMachine.PullAmount > 10))
            return;
        if (Inventory.PokerChips < 1)
            Shops.OfferMore(Currency.PokerChips, Welcome);
        else if (CapsuleMachine.Pull() is { } prizes)
            StartRoutine(ShowResults(prizes));
        else
            BufferManager.RefuseForLag();
    }

    IEnumerator ShowResults(List<CapsulePrize> prizes)
    {
        summonin = true;
        if (!CapsuleMachine.HasFullPull)
            useButton.Note("");
        SoundManager.PlaySFX(SFX.TokenUsed);
        chip.At(-200, 220).Node.Active = true;
        yield return chip.Node.JumpTo(new(70, 190), 160, 0.3f).Wait();
        chip.Node.Active = false;
        SoundManager.PlaySFX(SFX.SlotsPullSlot);
        Core.GlowMe(machine, 0.7f, 2);
        Core.PunchMe(rays, 0.7f, 0.4f);
        yield return machine.Node.PunchRotate(5, 0.65f, 22).Wait();
        summonin = false;
        UI_CapsuleResults.Show(Look, prizes, UI_CasinoItem.Capsule, "casino_results", "casino_tap_capsules", () => OnResultsSeen(prizes));
    }

    void OnResultsSeen(List<CapsulePrize> prizes)
    {
        RefreshChips();
        Speak(
            prizes.Exists(static prize => prize.Tier == UI_CasinoItem.Legendary) ? "casino_says_legendary" : Inviting("casino_says_again")
        );
    }

    /// <summary>Whoever has no chips hears of the tavern, once they can go there.</summary>
    static string Inviting(string key) =>
        Inventory.PokerChips > 0 || XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Tavern) ? key : "casino_says_empty";

    void Speak(string key)
    {
        speech.Text = LanguageManager.Get(key);
        Core.PunchMeSoft(bubble);
    }

    public override void BackClicked()
    {
        CapsuleMachine.CheckForServerAttempts();
        LeaveTo(StateManager.WayBack);
    }
}
