namespace Game;

// Bingo Night. The draws, claims and purchases are paid already: these calls report them.
public static partial class PlayFabManager
{
    public static void SendBingoAttempts(int attempts) => Send(new BingoDrawCall(attempts));

    public static void SendBingoCollectCard() => Send(new BingoCardsCall());

    public static void SendBingoStarCollection() => Send(new BingoStarsCall());

    public static void SendBingoMilestoneAttempts(int attempts) => Send(new BingoMilestonesCall(attempts));

    public static void CollectBingoDaily() => Send(new BingoDailyCall());

    public static void BuyBingoHero(int index) => Send(new MarketBuyCall("bingoHero", index));

    public static void SendBingoMarketAttempts(List<int> attemptList) => Send(new MarketBuyCall("bingo", AttemptList: [.. attemptList]));
}
