using Game.LiveEvents;
using static Game.Battleship.UI_EventsPopup_Battleship_Tile;

namespace Game.Battleship;

/// <summary>The bay. A shot is paid and decided at the tap; then its rocket flies, and no other before it has landed.</summary>
public sealed partial class UI_EventsPopup_Battleship : BoardGameScreen, IPausesForServer
{
    UI_EventsPopup_Battleship_Tile[] tiles = [];
    ShipView[] boats = [];
    Sprite[] fleet = [];
    UI_EventsPopup_Battleship_Rocket rocket = null!;
    Label progressLabel = null!;
    Node sea = null!;

    /// <summary>The finished board is still shown, while the model has the next one already.</summary>
    bool isBetweenBoards;

    bool isFiring;

    /// <summary>The next shot is followed by a pause.</summary>
    public bool IsServerChillin { private get; set; }

    public override bool IsBusy => isBetweenBoards || isFiring;
    protected override BattleshipGame Model => BattleshipGame.Instance;
    BattleshipData Board => Model.MyBoardData;

    protected override void Setup() => NewBoard();

    void NewBoard()
    {
        isBetweenBoards = false;
        Withhold(null);
        RefreshBoard(animate: false);
        foreach (var tile in tiles)
            tile.RollIn();
    }

    void RefreshBoard(bool animate)
    {
        var tuning = TuningDB.Table;
        foreach (var tile in tiles)
            tile.ChangeStatus(StateOf(tile.Index), animate);
        for (var ship = 0; ship < boats.Length; ship++)
        {
            var isSunk = Board.IsSunk(tuning, ship);
            boats[ship].Show(isSunk ? [.. Board.Hits[ship].Select(PlaceOf)] : [], Board.CollectedShips.Contains(ship), animate);
            fleet[ship].Colour = isSunk ? Colour.White : Token.Ink.WithAlpha(0.6f);
        }
        progressLabel.Text =
            Board.GetKilledBoats(tuning).Count > 0
                ? LanguageManager.Get("battleship_salvage")
                : LanguageManager.Get("battleship_sunk", Board.CompletionCount(tuning), BattleshipRules.Ships);
    }

    State StateOf(int tile) =>
        Board.GetTileBoatIndex(tile) is var ship and >= 0 ? (Board.IsSunk(TuningDB.Table, ship) ? State.Boat : State.Hit)
        : Board.IsClickable(TuningDB.Table, tile) ? State.Idle
        : State.Water;

    void OnTileClicked(int index)
    {
        if (IsBusy)
            return;
        if (Board.GetKilledBoats(TuningDB.Table).Contains(Board.GetTileBoatIndex(index)))
            CollectShips();
        else if (!Board.IsClickable(TuningDB.Table, index))
            tiles[index].Ripple();
        else if (BattleshipGame.AntiCheat.Count == 0 || PlayFabController.IsQueueLagging)
            BufferManager.ShowQueueLagFeedback();
        else if (Inventory.GetCurrency(Model.Currency) < 1)
            OutOfCurrency();
        else
        {
            var isSuspect = BattleshipGame.IsShipCheataroo;
            if (Model.Shoot(index) is { } ship) // else a new day begins
                StartRoutine(Fire(index, ship, isSuspect));
        }
    }

    IEnumerator Fire(int index, int ship, bool isSuspect)
    {
        isFiring = true;
        tiles[index].ShowClicked();
        Withhold(ship >= 0 ? BattleshipRules.HitReward(TuningDB.Table) : null);
        if (isSuspect)
            yield return Wait.Seconds(1);
        yield return WaitForBackend(isSuspect);
        yield return rocket.BombIt(
            tiles[index].Node,
            0.25f + BattleshipRules.RocketWaitingTime(Statistics.XpLevel, Statistics.GetValue(MivvoStats.BattleshipMisses))
        );
        Withhold(null);
        Land(index, ship);
        if (IsServerChillin)
        {
            IsServerChillin = false;
            yield return BufferManager.ShowReload();
        }
        isFiring = false;
    }

    void Land(int index, int ship)
    {
        var place = tiles[index].Node.WorldPosition;
        RefreshBoard(animate: true);
        UI_EventsPopup_Battleship_Rocket.ShowHit(place, isHit: ship >= 0);
        if (ship < 0)
            return;
        Fly(BattleshipRules.HitReward(TuningDB.Table), place);
        var isSunk = Board.IsSunk(TuningDB.Table, ship);
        Core.ShakeMe(sea, isSunk ? 22 : 9, 0.5f);
        if (!isSunk)
            return;
        SoundManager.PlaySFX(SFX.GoodExplosion);
        Core.PunchMe(fleet[ship], 0.5f, 0.4f);
    }

    void CollectShips()
    {
        var (ships, isBoardDone) = Model.CollectShips();
        if (ships.Count == 0)
            return;
        SoundManager.CollectSuper(false);
        foreach (var ship in ships)
        {
            boats[ship].Sink();
            Fly(BattleshipRules.ShipReward(TuningDB.Table), boats[ship].Node.WorldPosition);
        }
        RefreshTrack();
        if (isBoardDone)
            StartRoutine(LaunchNextBoardPopup());
        else
            RefreshBoard(animate: true);
    }

    IEnumerator LaunchNextBoardPopup()
    {
        isBetweenBoards = true;
        var rewards = BattleshipRules.BoardRewards(TuningDB.Table);
        Withhold(Array.Find(rewards, reward => Model.Currency.Equals(reward.Kind)));
        progressLabel.Text = LanguageManager.Get("battleship_cleared");
        yield return Wait.Seconds(1.1f);
        UI_EventsAnnouncement.Show(EventLooks.Week, "battleship_cleared", "event_ship_breaker_board_done", rewards, NewBoard);
    }

    static void Fly(Reward reward, Vector2 from) =>
        FXManager.Instance?.ShowFlyingItemFX(from, FXManager.GetTarget(reward.Kind), reward.Amount, reward.Kind!, showFeedback: true);
}
