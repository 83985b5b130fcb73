/*
 * Turns store actions into calls for the backend: each method packs its arguments into one call
 * object, gives it to Send and returns nothing. Market offers go as two JSON lists of equal
 * length, so slots 2 and 5 become [2,5] with the amounts [1,1]. Charging and granting on the
 * player's side do not happen in these methods.
 */
using System.Text.Json;
using Game.Store;

namespace Game;

public static partial class PlayFabManager
{
    /// <summary>
    /// The currency travels as its lower-case name, so Currency.Gold is sent as gold.
    /// </summary>
    public static void BuyCurrencyPackage(Currency currency, int dataIndex) =>
        Send(new MarketBuyCall(currency.ToString().ToLowerInvariant(), dataIndex));

    /// <summary>Reports the bought items, one piece of each.</summary>
    public static void BuyMarketItem(List<int> items) =>
        Send(
            new MarketBuyCall(
                MarketAttempts: JsonSerializer.Serialize(items),
                MarketAttemptsAmounts: JsonSerializer.Serialize(items.Select(static _ => 1))
            )
        );

    public static void BuyRelicHero(int index) => Send(new MarketBuyCall("relic", index));

    public static void BattleshipBuyRockets(int rockets) => Send(new BuyRocketsCall(rockets));

    public static void MonopolyBuyDiceDust(int attempts) => Send(new BuyDiceDustCall(attempts));

    /// <summary>The store takes the payment.</summary>
    public static void OrderPurchase(string id, PurchaseChoice choice) => Send(new OrderCall(id, choice.Index, choice.Picks, choice.Value));

    /// <summary>Asks for what is paid.</summary>
    public static void ClaimPurchase(string id, PurchaseChoice choice) =>
        Send(new ClaimPurchaseCall(id, choice.Index, choice.Picks, choice.Value));

    public static void CollectVipDailyPrizes() => Send(new VipDailyCall());

    public static void CollectDailyGamePass() => Send(new GamePassCall(UserData.Daily.DayStreak));

    public static void CollectFirsPurchaseBonus(bool isPremium) =>
        Send(isPremium ? new FirstPurchasePremiumCall() : new FirstPurchaseCall());

    /// <summary>
    /// The call gets a new collection, so later changes to the caller's list do not reach it.
    /// </summary>
    public static void CollectDiamondFunds(List<int> chapters) => Send(new DiamondFundCall([.. chapters]));

    public static void CollectDailySale(List<int> tasks) => Send(new DailySaleCall([.. tasks]));
}
