using Game.LiveEvents;
using static Game.Battleship.UI_EventsPopup_Battleship_Tile;

namespace Game.Battleship;

/// <summary>The bay. A shot counts when its rocket lands, so several may fly at once, and leaving before that costs nothing.</summary>
public sealed partial class UI_EventsPopup_Battleship : BoardGameScreen, IPausesForServer
{
    /// <summary>The tiles that a rocket is flying to.</summary>
    readonly HashSet<int> aimedAt = [];

    UI_EventsPopup_Battleship_Tile[] tiles = [];
    ShipView[] boats = [];
    Sprite[] fleet = [];
    UI_EventsPopup_Battleship_Rocket rocket = null!;
    Label progressLabel = null!;
    Node sea = null!;

    /// <summary>The finished board is still shown, while the model has the next one already.</summary>
    bool isBetweenBoards;

    bool isReloading;

    /// <summary>The next shot is followed by a pause.</summary>
    public bool IsServerChillin { private get; set; }

    public override bool IsBusy => isBetweenBoards || isReloading;
    protected override BattleshipGame Model => BattleshipGame.Instance;
    BattleshipData Board => Model.MyBoardData;

    protected override void Setup() => NewBoard();

    void NewBoard()
    {
        isBetweenBoards = false;
        RefreshBoard(animate: false);
        foreach (var tile in tiles)
            tile.RollIn();
    }

    void RefreshBoard(bool animate)
    {
        var tuning = TuningDB.Table;
        foreach (var tile in tiles.Where(tile => !aimedAt.Contains(tile.Index)))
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
        if (isBetweenBoards || aimedAt.Contains(index))
            return;
        if (Board.GetKilledBoats(TuningDB.Table).Contains(Board.GetTileBoatIndex(index)))
            CollectShips();
        else if (!Board.IsClickable(TuningDB.Table, index))
            tiles[index].Ripple();
        else if (BattleshipGame.AntiCheat.Count == 0 || PlayFabController.IsQueueLagging)
            BufferManager.ShowQueueLagFeedback();
        else if (Inventory.GetCurrency(Model.Currency) > aimedAt.Count)
            StartRoutine(Fire(index));
        else if (aimedAt.Count == 0)
            OutOfCurrency();
        else
            SoundManager.Deny();
    }

    IEnumerator Fire(int index)
    {
        aimedAt.Add(index);
        tiles[index].ShowClicked();
        if (BattleshipGame.IsShipCheataroo)
            yield return Wait.Seconds(aimedAt.Count); // a second for each shot
        yield return WaitForBackend(BattleshipGame.IsShipCheataroo);
        var seconds = 0.25f + BattleshipRules.RocketWaitingTime(Statistics.XpLevel, Statistics.GetValue(MivvoStats.BattleshipMisses));
        rocket.BombIt(tiles[index].Node, seconds, () => Land(index));
        if (!IsServerChillin)
            yield break;
        (IsServerChillin, isReloading) = (false, true);
        yield return BufferManager.ShowReload();
        isReloading = false;
    }

    void Land(int index)
    {
        aimedAt.Remove(index);
        if (isBetweenBoards)
        {
            tiles[index].ChangeStatus(State.Water, animate: true);
            return;
        }
        var ship = Model.Shoot(index);
        var place = tiles[index].Node.WorldPosition;
        RefreshBoard(animate: true);
        if (ship is null)
            return; // a new day begins
        UI_EventsPopup_Battleship_Rocket.ShowHit(place, isHit: ship >= 0);
        if (ship is not (>= 0 and var hit))
            return;
        Fly(BattleshipRules.HitReward(TuningDB.Table), place);
        var isSunk = Board.IsSunk(TuningDB.Table, hit);
        Core.ShakeMe(sea, isSunk ? 22 : 9, 0.5f);
        if (!isSunk)
            return;
        SoundManager.PlaySFX(SFX.GoodExplosion);
        Core.PunchMe(fleet[hit], 0.5f, 0.4f);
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
        progressLabel.Text = LanguageManager.Get("battleship_cleared");
        yield return Wait.Seconds(1.1f);
        var rewards = BattleshipRules.BoardRewards(TuningDB.Table);
        UI_EventsAnnouncement.Show(EventLooks.Week, "battleship_cleared", "event_ship_breaker_board_done", rewards, NewBoard);
    }

    static void Fly(Reward reward, Vector2 from) =>
        FXManager.Instance?.ShowFlyingItemFX(from, FXManager.GetTarget(reward.Kind), reward.Amount, reward.Kind!, showFeedback: true);
}
