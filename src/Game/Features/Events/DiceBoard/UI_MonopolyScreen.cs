using Game.LiveEvents;
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>The dice board: a die tumbles, and the dinosaur hops round its island.</summary>
public sealed class UI_MonopolyScreen : BoardGameScreen
{
    internal const string Star = "star_new";

    DiceIsland island = null!;
    UI_MonopolyScreen_DiceReveal die = null!;
    UI_MonopolyScreen_SetMilestone_Mini sets = null!;
    ButtonHelper rollButton = null!,
        swapButton = null!;

    /// <summary>A roll is being shown.</summary>
    public bool IsScreenLocked { get; private set; }

    protected override BoardGame Model => DiceGame.Instance;

    static MonopolyBoard BoardData => DiceGame.Instance.BoardData;

    [Layout("UI/MonopolyScreen")]
    static Node Build(UI_MonopolyScreen s) =>
        s.Frame(
            "dino_dice_title",
            Star,
            new Node("lagoon", Kit.Part("dice_lagoon"), Kit.Ambience(EventLooks.Week, ScreenX.Width, ScreenX.MinHeight)).With(
                new TouchArea { Size = new(ScreenX.Width, ScreenX.MinHeight) },
                new Scenery()
            ),
            Kit.Group(
                (s.island = DiceIsland.Build(s.OnCaveClicked)).At(0, 42),
                (s.sets = UI_MonopolyScreen_SetMilestone_Mini.Build(s.OnSetsClicked)).At(-236, -328),
                (s.die = UI_MonopolyScreen_DiceReveal.Build(s.OnRollClicked)).At(236, -318)
            ),
            s.rollButton = Kit.PricedButton("", s.OnRollClicked, width: 296).Named("roll"),
            s.swapButton = Key("die_d6_icon", "dice_swap", s.OnSwapClicked).Named("swap")
        );

    protected override void Setup()
    {
        SoundManager.Instance?.PlayMusic(Music.DinoDice, 0.1f);
        FXManager.RegisterTarget(StatisticsType.EventMonopoly, TrackIcon.Get<Widget>()!);
        Listen(Inventory.Changed, _ => RefreshRollButton());
        island.Show(BoardData);
        ShowSelectedDie();
        sets.Show(BoardData);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (GeneralManager.IsGucci)
            SoundManager.Instance?.PlayMarketSong(0.1f);
    }

    void ShowSelectedDie()
    {
        die.Show(DiceGame.SelectedDiceType);
        swapButton.Icon!.Name = UI_MonopolyScreen_DiceReveal.IconOf(DiceGame.SelectedDiceType);
        RefreshRollButton();
    }

    void RefreshRollButton()
    {
        var selected = DiceGame.SelectedDiceType;
        var isDone = !IsScreenLocked && BoardData.IsBoardCompleted;
        rollButton.Say(isDone ? "kit_claim" : LanguageManager.Get("dice_roll", UI_MonopolyScreen_DiceChoice.NameOf(selected)));
        if (isDone)
            rollButton.Cost(Kit.Atlas, Star, $"{Sets}/{Sets}");
        else
            rollButton.Cost(Kit.Atlas, "eggIcon", Kit.Amount(Cost(TuningDB.Table, selected)), DiceGame.CanPay(selected));
    }

    void OnRollClicked()
    {
        if (IsShowingMove() || MivvoHelper.CheckForDailyReset())
            return;
        if (BoardData.IsBoardCompleted)
            OnSetsClicked();
        else if (!DiceGame.CanPay(DiceGame.SelectedDiceType))
            OutOfCurrency();
        else if (!DiceGame.HasRolls)
            BufferManager.RefuseForLag();
        else
        {
            SoundManager.ClickPositive();
            IsScreenLocked = true;
            StartRoutine(ShowDiceMovement(DiceGame.Instance.Roll(DiceGame.SelectedDiceType)));
        }
    }

    /// <summary>While a roll is shown, a tap on any key speeds up the walk.</summary>
    protected override bool IsShowingMove()
    {
        if (!IsScreenLocked)
            return false;
        SoundManager.TickTiny();
        island.IsHurried = true;
        return true;
    }

    IEnumerator ShowDiceMovement(DiceMove move)
    {
        island.IsHurried = false;
        Withhold(move.Landing);
        yield return WaitForBackend(AuthManager.IsProbableCheater);
        yield return die.RevealRoll(move.Steps);
        yield return island.Walk(move, Fly);
        var completions = BoardData.GetSetCompletions();
        if (TileTypesOrder[move.To] == TileType.QuestionMark)
            Screens.Open<UI_MonopolyScreen_CaveReveal>(s => s.Prize = move.Landing!.Value, ShowWinnings);
        else
        {
            if (move.Landing is { } reward)
                Fly(island.PawnPlace, reward);
            else
                SoundManager.ButtonDown();
            ShowWinnings();
        }
        island.Land(BoardData);
        if (completions > sets.Completions)
            island.Celebrate(ColorOf(move.To));
        sets.Show(BoardData);
        IsScreenLocked = false;
        RefreshRollButton();
    }

    void ShowWinnings()
    {
        Withhold(null);
        RefreshTrack();
    }

    static void Fly(Vector2 from, Reward reward)
    {
        SoundManager.PlaySFX(reward.Kind is Currency ? SFX.Collect : SFX.StarFly);
        FXManager.Instance?.ShowLootFX(from, reward.Amount, reward.Kind);
        FXManager.Instance?.ShowFlyingItemFX(from, FXManager.GetTarget(reward.Kind), reward.Amount, reward.Kind!);
    }

    void OnSwapClicked()
    {
        if (IsShowingMove())
            return;
        SoundManager.Click(true);
        Screens.Open<UI_MonopolyScreen_DiceChoice>(closed: ShowSelectedDie);
    }

    void OnCaveClicked()
    {
        if (IsShowingMove())
            return;
        SoundManager.Click(true);
        Screens.Open<UI_MonopolyScreen_CaveRewardsInfo>();
    }

    void OnSetsClicked()
    {
        if (IsShowingMove())
            return;
        SoundManager.Click(true);
        var wasCompleted = BoardData.IsBoardCompleted;
        Screens.Open<UI_MonopolyScreen_SetMilestone_Mini_RewardsInfo>(closed: () =>
        {
            RefreshTrack();
            RefreshRollButton();
            sets.Show(BoardData);
            if (wasCompleted && !BoardData.IsBoardCompleted)
                ShowNextBoard();
        });
    }

    void ShowNextBoard()
    {
        SoundManager.PlaySFX(SFX.HeroJingle);
        UI_EventsAnnouncement.Show(
            EventLooks.Week,
            "dice_board_done_title",
            "dice_board_done",
            BoardRewards(TuningDB.Table),
            closed: () =>
            {
                SoundManager.PlaySFX(SFX.AscensionJingle);
                island.Show(BoardData);
            }
        );
    }
}
