using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

static class EventFunctions
{
    /// <summary>Pays the client's claim queue, in its order. An index that was sent twice is paid once.</summary>
    [ServerFunction, EarnedReward]
    static Claims Collect(Player player, CollectFromEventsCall request)
    {
        var progress = player.EventProgress;
        foreach (
            var (name, indexes) in Json.TryParse(request.EventCollections) as JsonObject ?? throw new Refusal("This is no list of claims.")
        )
        {
            if (!Enum.TryParse<EventType>(name, out var type) || indexes is not JsonArray list)
                throw new Refusal("This is no list of claims.");
            var card = type == EventType.AscensionCard ? (HeroName?)request.Value : null;
            var record = player.RunningEvent(card is { } hero ? player.Events.FindCard(hero) : player.Events.Find(type));
            foreach (var index in list.Ints().Where(index => !record.Collections.Contains(index)))
            {
                if (progress.Prizes(record).Find(prize => prize.Index == index) is not { IsReady: true } prize)
                    throw new Refusal("This reward is not earned yet.");
                player.Charge(Currency.Gems, prize.Price);
                player.Pay(prize.Rewards);
                prize.MarkClaimed();
            }
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectBountyMilestones(Player player, EventBountiesMilestoneCall _)
    {
        var bounties = player.RunningEvent(EventType.NewCurrencyDailies).Extra<NewCurrencyEventData>();
        var rewards = EventRules.ReadyBountyMilestones(player.Tuning, bounties);
        if (rewards.Count == 0)
            throw new Refusal("This reward is not earned yet.");
        player.Pay(rewards);
        bounties.EventBountiesMilestone += rewards.Count;
        return player.Claims;
    }

    [ServerFunction, FreeGift(HolidayRules.Gifts)]
    static Claims CollectHolidayGift(Player player, HolidayGiftCall request)
    {
        if (
            !EventCalendar.IsGiftDay(player.Day)
            || player.XpLevel < HolidayRules.GiftLevel
            || request.Index is < 0 or >= HolidayRules.Gifts
        )
            throw new Refusal("No gift is hidden here.");
        var found = player.Today.ListOf<int>(HolidayRules.GiftGrant);
        if (found.Contains(request.Index))
            throw new Refusal("This gift was collected already.");
        found.Add(request.Index);
        player.Today.SetList(HolidayRules.GiftGrant, found);
        player.Grant(Currency.Gems, player.Content.Constant("HolidayGiftGems"));
        return player.Claims;
    }
}
