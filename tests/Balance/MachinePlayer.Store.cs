using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>It spends no money: it takes the market's gift, the free part of the quest bundle and a VIP's gift, and trades its relics.</summary>
    void VisitMarket()
    {
        Try(new MarketBuyCall(MarketAttempts: "[0]"));
        Try(new VipDailyCall());
        for (var task = 0; task < Look(player => DailySaleRules.Tasks(player.Tuning)); task++)
            Try(new DailySaleCall([task]));
        Try(new MarketBuyCall("relic", Look(player => (int)player.Records.Object(UserDataType.RelicData)["PromoHeroes"]![0]!)));

        void Try(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));
    }
}
