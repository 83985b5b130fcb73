/*
 * Keeps the player's bingo points, adds BingoPoint rewards to them and starts a new record on
 * reset.
 */
namespace Game;

public static partial class UserData
{
    public static BingoData MyBingoData { get; private set; } = new();

    [StandIn("Bingo record")]
    public sealed class BingoData
    {
        public int Points;

        [Pays(LocalPrize.BingoPoint)]
        static void PayPoints(Reward reward) => MyBingoData.Points += reward.Amount;
    }

    [Reset]
    static void ClearBingo() => MyBingoData = new();
}
