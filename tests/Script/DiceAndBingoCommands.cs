using System.Collections;
using System.Globalization;
using Backend;
using Game;
using Rules;
using static Rules.Enums;
using static Rules.MonopolyBoardConsts;

namespace Script;

static class DiceAndBingoCommands
{
    /// <summary>The dinosaur stands on this slot and has landed on all color tiles up to it. With a new login.</summary>
    [Command("diceboard SLOT")]
    static IEnumerator DiceBoard(string slot) =>
        Edit(player =>
        {
            var board = player.RunningEvent(EventType.Monopoly).Extra<MonopolyBoard>();
            board.OverallSlot = int.Parse(slot, CultureInfo.InvariantCulture);
            board.LandedSlots = [.. Enumerable.Range(0, board.OverallSlot + 1).Where(i => TileTypesOrder[i] == TileType.Color)];
        });

    /// <summary>So many more numbers are drawn for free. With a new login.</summary>
    [Command("bingo BALLS")]
    static IEnumerator Bingo(string balls) =>
        Edit(player =>
        {
            for (var i = int.Parse(balls, CultureInfo.InvariantCulture); i > 0; i--)
                player.Records.Get(BingoData.Key).SaveReveal();
        });

    static IEnumerator Edit(Action<Backend.Player> change)
    {
        World.Current!.Backend.Edit(PlayFabLogin.PlayFabID!, change);
        return GameCommands.Give("Gems 0");
    }
}
