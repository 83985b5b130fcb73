/*
 * Holds the local side of two markets, daily offers and weekly fighters. Both turn the stored
 * record into fresh lists for display and keep no list of their own, so a purchase must be written
 * back with Change to be seen at the next read. Buying also reports to the backend, in batches for
 * offers and one by one for fighters.
 */
using Game.Store;

namespace Game;

public static partial class UserData
{
    /// <summary>The day's offers for gems.</summary>
    public static class Market
    {
        static readonly Batch<int> purchases = new(PlayFabManager.BuyMarketItem) { Delay = 3 };

        /// <summary>
        /// Builds new items at each read, so marking one of them as sold out does not change the
        /// record. The slot is the offer's position in the record, by which Buy finds it again.
        /// </summary>
        public static List<MarketItemData> Slots =>
            [
                .. Read(MarketOffer.Key)
                    .Select(
                        static (offer, slot) =>
                            new MarketItemData
                            {
                                Type = offer.Currency,
                                Amount = offer.Amount,
                                Cost = offer.Price,
                                IsSoldOut = offer.IsPurchased,
                                SlotIndex = slot,
                            }
                    ),
            ];

        /// <summary>
        /// Looks only at the first free offer; without one Find gives null and the answer is false.
        /// </summary>
        public static bool IsFreeItemReady => Slots.Find(static item => item.IsFree) is { IsSoldOut: false };

        /// <summary>The caller has checked the price.</summary>
        public static bool Buy(MarketItemData item)
        {
            // The item may come from an older list, so the record is asked again.
            if (Slots[item.SlotIndex].IsSoldOut)
                return false;
            purchases.Add(item.SlotIndex);
            Change(MarketOffer.Key, offers => offers[item.SlotIndex].IsPurchased = true);
            MivvoHelper.ClaimAnyReward(item.Type, item.Amount, item.Index);
            // A gift ends here: it costs no gems and counts neither for the statistic nor for the
            // quest.
            if (item.IsFree)
                return true;
            Inventory.ChargeCurrency(Currency.Gems, item.Cost);
            Statistics.AddToStatisticsLocally(MivvoStats.Count_MarketPurchases, 1);
            Statistics.Quests.CompleteQuestLocally(QuestDailyType.MarketPurchase);
            return true;
        }
    }

    /// <summary>The week's fighters for relics.</summary>
    public static class RelicData
    {
        public sealed record Offer(HeroDataRaw Hero, bool IsNewer, bool IsPromo, int Price, int Limit, int Bought);

        /// <summary>The newest first, then those on promotion.</summary>
        public static List<Offer> GetAll()
        {
            var heroes = HeroDB.GetAllHeroDataRaw();
            var newer = RelicShopRules.GetNewerHeroes(heroes);
            var relics = Read(RelicRecord.Key);
            // A newer fighter never gets the promotion flag: with promotions 7, 9 and 4, of which
            // 9 is newer, and two promoted places, 7 and 4 get it. Those beyond the places are
            // still listed, but without the flag.
            return
            [
                .. from hero in heroes
                let isNewer = newer.Contains(hero._index)
                let isPromo = relics.PromoHeroes.Except(newer).Take(RelicShopRules.Promoted).Contains(hero._index)
                where isNewer || relics.PromoHeroes.Contains(hero._index)
                orderby isNewer descending, isPromo descending, hero._index descending
                select new Offer(
                    hero,
                    isNewer,
                    isPromo,
                    RelicShopRules.GetPrice(TuningDB.Table, hero._type, isNewer, isPromo, CloudStats.RelicPromoDiscount),
                    RelicShopRules.GetLimit(CloudStats.RelicPurchaseLimit, isNewer),
                    relics.Purchases.Count(index => index == hero._index)
                ),
            ];
        }

        /// <summary>The fighter comes with the backend's answer.</summary>
        public static void Buy(Offer offer)
        {
            PlayFabManager.BuyRelicHero(offer.Hero._index);
            Inventory.ChargeCurrency(Currency.Relics, offer.Price);
            Change(RelicRecord.Key, relics => relics.Purchases.Add(offer.Hero._index));
        }
    }
}
