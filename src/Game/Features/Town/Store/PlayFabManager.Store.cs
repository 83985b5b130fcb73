using System.Text.Json;

namespace Game;

public static partial class PlayFabManager
{
    public static void BuyCurrencyPackage(Currency currency, int dataIndex) =>
        Send(new MarketBuyCall(currency.ToString().ToLowerInvariant(), dataIndex));

    public static void BuyMarketItem(List<int> slots) => Send(new MarketBuyCall(MarketAttempts: JsonSerializer.Serialize(slots)));

    public static void BuyRelicHero(int index) => Send(new MarketBuyCall("relic", index));

    public static void BuyEventPacks(EventPack pack, int count) =>
        Send(pack == EventPack.Rockets ? new BuyRocketsCall(count) : new BuyDiceDustCall(count));

    public static void CollectVipDailyPrizes() => Send(new VipDailyCall());

    public static void CollectDailyGamePass() => Send(new GamePassCall());

    public static void CollectFirsPurchaseBonus(bool isPremium) =>
        Send(isPremium ? new FirstPurchasePremiumCall() : new FirstPurchaseCall());

    public static void CollectDiamondFunds(List<int> chapters) => Send(new DiamondFundCall([.. chapters]));

    public static void CollectDailySale(List<int> tasks) => Send(new DailySaleCall([.. tasks]));
}
