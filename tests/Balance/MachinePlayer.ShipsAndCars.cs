/*
 * Plays whichever of the two event games is running: it takes the daily gift, then makes moves
 * until none is left or one is refused, then claims the track. NextShot and NextBlow choose a
 * single move from the present state of the event, so each choice sees the result of the move
 * before.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Spends the free rockets or hammers of the week's game, and claims its milestones.</summary>
    void PlayShipsAndCars()
    {
        if (IsRunning(EventType.Battleship))
        {
            Play(new BattleshipDailyCall(), NextShot);
            ClaimTrack("battleship", tuning => BattleshipRules.Track(tuning).Count, new BattleshipMilestonesCall(1));
        }
        if (IsRunning(EventType.CarSmash))
        {
            Play(new CarSmashDailyCall(), NextBlow);
            ClaimTrack("car smash", tuning => CarSmashRules.Track(tuning).Count, new CarSmashMilestonesCall(1));
        }

        void Play(ICall daily, Func<Player, ICall?> nextMove)
        {
            Send(daily);
            while (Look(nextMove) is { } move && Send(move)) { }
        }
    }

    /// <summary>Fires beside the hits of a ship that still floats, else at every second square.</summary>
    static ICall? NextShot(Player player)
    {
        const int side = BattleshipRules.GRID_SIZE;
        var board = player.RunningEvent(EventType.Battleship).Extra<BattleshipData>();
        // A sunk ship is claimed before any shot, and this needs no rocket.
        if (board.GetKilledBoats(player.Tuning) is [var wreck, ..])
            return new BattleshipAttemptsCall([BattleshipAttemptsCall.BOAT_ADD_ON + wreck]);
        var hits = board.Hits.Where(ship => !board.IsSunk(player.Tuning, ship.Key)).SelectMany(ship => ship.Value).ToList();
        // Squares at distance 1 from an open hit come first, then those whose row and column add
        // up to an even number. On a board 10 wide, a hit on 23 favours 13, 22, 24 and 33.
        var best = Enumerable
            .Range(0, BattleshipRules.Tiles)
            .Where(tile => board.IsClickable(player.Tuning, tile))
            .OrderByDescending(tile => hits.Exists(hit => Math.Abs(hit / side - tile / side) + Math.Abs(hit % side - tile % side) == 1))
            .ThenBy(tile => (tile / side + tile % side) % 2)
            .First();
        return player.Wallet[Currency.EventRockets] > 0 ? new BattleshipAttemptsCall([best]) : null;
    }

    /// <summary>
    /// The order of the cases matters: a finished car is followed by the pick of the roll with the
    /// highest car type, ready gifts are collected without a hammer, and only then is a hammer
    /// spent.
    /// </summary>
    static ICall? NextBlow(Player player) =>
        player.RunningEvent(EventType.CarSmash).Extra<CarSmashData>() switch
        {
            { IsAllCollected: true } car => new CarSmashPickCarCall((int)car.CarRolls.MaxBy(CarSmashRules.GetCarTypeByIndex)),
            var car when car.ReadyGifts() is [_, ..] gifts => new CarSmashAttemptCall(0, [.. gifts]),
            _ => player.Wallet[Currency.EventHammers] > 0 ? new CarSmashAttemptCall(1) : null,
        };
}
