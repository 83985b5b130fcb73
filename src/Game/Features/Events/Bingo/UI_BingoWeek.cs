using Game.LiveEvents;

namespace Game.Bingo;

/// <summary>The bingo: balls roll out of the drum, and four cards are stamped.</summary>
public sealed class UI_BingoWeek : PopupHelper
{
    UI_BingoWeek_Reveal reveal = null!;
    UI_BingoWeek_Card[] cards = [];
    PrizeTrack track = null!;
    ButtonHelper spinButton = null!,
        collectButton = null!,
        starButton = null!;

    /// <summary>Balls are rolling.</summary>
    public bool IsDrawing { get; private set; }

    static BingoData Data => UserData.MyBingoData;

    [Layout("UI/BingoWeek")]
    static Node Build(UI_BingoWeek s)
    {
        s.cards = [.. Enumerable.Range(0, BingoRules.BOARD_COUNT).Select(board => UI_BingoWeek_Card.Build(board, s.OnCardClicked))];
        var keys = new Node(
            "keys",
            (s.starButton = Kit.Key("star_new", s.OnStarClicked, "bingo_stars", size: 84).Named("stars")).At(-290, 12),
            s.spinButton = Kit.PricedButton("", s.OnSpinClicked, width: 400, height: 120).Named("spin"),
            s.collectButton = Kit.Button("bingo_claim_cards", s.OnCollectClicked, Style.Leaf, 400, 120).Named("claim"),
            Kit.Key(ItemDrop.LookOf(Currency.BingoHard).picture, () => s.OpenMarket(0), "bingo_market", size: 84)
                .Named("market")
                .At(290, 12)
        ).With(new Widget { Size = new(Kit.PageWidth, 120) });
        return Kit.StageScreen(
            s,
            new Page(BingoLooks.Theme, "event_bingo_title_thanksgiving")
            {
                Help = s.OnInfoButtonClicked,
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly).Short(),
                Balances = [Kit.Balance(Currency.BingoTicket, () => s.OpenMarket(UI_BingoWeek_Market.BundlesPage))],
            },
            s.reveal = UI_BingoWeek_Reveal.Build(BingoLooks.Theme),
            376,
            s.track = Kit.PrizeTrack(BingoLooks.Point),
            Kit.Across(Token.S12, s.cards[0], s.cards[1]),
            Kit.Across(Token.S12, s.cards[2], s.cards[3]),
            keys
        );
    }

    protected override void Setup()
    {
        Listen(Inventory.Changed, _ => RefreshButtons());
        UpdateBoard();
        reveal.ShowDrawn(Data.Rolls[Math.Max(0, Data.SpinIndex - BingoRules.MAX_SPINS)..Data.SpinIndex]);
    }

    protected override void Start()
    {
        base.Start();
        var isFirstDay = Data.DailyRewardIndex == 0;
        if (BingoGame.ClaimDaily() is [_, ..] gift)
            UI_EventsAnnouncement.Show(
                BingoLooks.Theme,
                isFirstDay ? "event_bingo_title_thanksgiving" : "welcome_back_title",
                isFirstDay ? "bingo_welcome" : "bingo_welcome_back",
                gift
            );
    }

    void UpdateBoard()
    {
        foreach (var card in cards)
            card.Show(Data);
        RefreshTrack(Data.Points);
        RefreshButtons();
    }

    void RefreshTrack(int points) =>
        track.ShowLooping(
            points,
            [.. BingoGame.Track.Round.Select(static step => new Milestone(step.Needs, step.Reward))],
            Data.Milestones,
            ClaimMilestone
        );

    bool ClaimMilestone()
    {
        if (BingoGame.ClaimMilestone() is [])
            return false;
        RefreshTrack(Data.Points);
        return true;
    }

    protected override void OnReturn() => RefreshButtons();

    void RefreshButtons()
    {
        var isReady = collectButton.Node.Active = !IsDrawing && Data.IsAnyCardReady;
        spinButton.Node.Active = !isReady;
        spinButton.Say(LanguageManager.Get("bingo_draw", BingoGame.SpinSize));
        spinButton.Cost(
            Kit.Atlas,
            ItemDrop.LookOf(Currency.BingoTicket).picture,
            Kit.Amount(BingoGame.SpinSize),
            Inventory.BingoTickets > 0
        );
        starButton.Say(LanguageManager.Get("bingo_stars_count", Data.BoardCollections));
        starButton.Note(BingoGame.IsStarRewardReady ? "!" : "");
    }

    void OnSpinClicked()
    {
        if (Hurries() || MivvoHelper.CheckForDailyReset())
            return;
        if (Data.NumbersLeft == 0)
            Core.Refuse(LanguageManager.Get("bingo_no_numbers"));
        else if (Inventory.BingoTickets < 1)
        {
            Core.Refuse(Kit.NotEnough(Currency.BingoTicket));
            OpenMarket(UI_BingoWeek_Market.BundlesPage);
        }
        else
        {
            SoundManager.ClickPositive();
            IsDrawing = true;
            StartRoutine(ShowSpin(BingoGame.Spin()));
        }
    }

    /// <summary>While balls are rolling, a tap on the game's own buttons speeds them up.</summary>
    bool Hurries()
    {
        if (!IsDrawing)
            return false;
        SoundManager.TickTiny();
        reveal.IsHurried = true;
        return true;
    }

    IEnumerator ShowSpin(List<BingoBall> balls)
    {
        var points = Data.Points - balls.Sum(static ball => ball.Hits.Count);
        yield return reveal.SummonBalls(
            balls,
            (ball, place) =>
            {
                foreach (var board in ball.Hits)
                    cards[board].Stamp(ball.Number);
                foreach (var board in ball.Finished)
                    cards[board].Finish(Data);
                if (ball.Hits.Count == 0)
                    return;
                FXManager.Instance?.ShowFlyingItemFX(place, track.Points, ball.Hits.Count, LocalPrize.BingoPoint);
                RefreshTrack(points += ball.Hits.Count);
            }
        );
        IsDrawing = false;
        RefreshButtons();
    }

    void OnCardClicked()
    {
        if (!Hurries() && Data.IsAnyCardReady)
            OnCollectClicked();
    }

    void OnCollectClicked()
    {
        var ready = cards.Where(static card => card.BingoTier > 0).ToList();
        if (BingoGame.ClaimCards() is not [_, ..] rewards)
            return;
        SoundManager.PlaySFX(SFX.SpecialPowerUp);
        UI_EventsAnnouncement.Show(
            BingoLooks.Theme,
            $"bing_result_{ready.Max(static card => card.BingoTier)}",
            LanguageManager.Get("bingo_cards_claimed", ready.Sum(static card => card.BingoTier), ready.Count),
            rewards,
            closed: () => ready.ForEach(card => card.Deal(Data))
        );
    }

    void OnStarClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_BingoWeek_StarMilestone>();
    }

    void OpenMarket(int page)
    {
        SoundManager.Click(true);
        Screens.Open<UI_BingoWeek_Market>(s => s.AutoScrollIndex = page);
    }

    void OnInfoButtonClicked() => Screens.Open<UI_InfoScreen>(s => s.FastLoad = this);
}
