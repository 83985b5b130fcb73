using System.Text.Json;
using System.Text.Json.Nodes;
using static Rules.CarSmashRules;
using static Rules.Enums;

namespace Backend;

static class CarSmashFunctions
{
    [ScoreCurve(StatisticsType.EventCarSmash)]
    static int Score(Resident who) => who.BoardGameScore(WeekType.CarSmashPokerChips, typical: 17);

    /// <summary>How the week begins: with a plain car.</summary>
    public static JsonNode FirstCar(Player player)
    {
        var (first, next) = (Roll(player.Tuning, player.Random), Roll(player.Tuning, player.Random));
        return JsonSerializer.SerializeToNode(
            new CarSmashData
            {
                RewardRolls = first.RewardRolls,
                CritRolls = first.CritRolls,
                CarRolls = first.CarRolls,
                NextRollData = next,
            }
        )!;
    }

    /// <summary>Draws four gifts, two to four critical hits out of twenty, and the three different cars that are offered next.</summary>
    static CarSmashRolls Roll(TuningDB tuning, Random random)
    {
        var hits = Enumerable.Range(0, CarSmashData.CritCycle).ToArray();
        random.Shuffle(hits);
        var cars = new HashSet<CarSmashData.PerkTypes>();
        while (cars.Count < 3)
            cars.Add(random.GetItems(Perks[random.Pick(CarOdds(tuning))], 1)[0]);
        return new()
        {
            RewardRolls = [.. Enumerable.Range(0, CarSmashData.GIFTS_PER_CAR).Select(_ => random.Next(RewardOrder.Length))],
            CritRolls = [.. hits.Take(random.Next(2, 5))],
            CarRolls = [.. cars],
        };
    }

    static CarSmashData Running(Player player) => player.RunningEvent(EventType.CarSmash).Extra<CarSmashData>();

    [ServerFunction, EarnedReward]
    static Claims Smash(Player player, CarSmashAttemptCall request)
    {
        var car = Running(player);
        if (request.Attempts < 0)
            throw new Refusal("This is no number of hits.");
        player.Charge(Currency.EventHammers, request.Attempts);
        for (var hit = 0; hit < request.Attempts; hit++)
            if (car.IsWrecked)
                throw new Refusal("This car is wrecked already.");
            else
                car.Hit();
        foreach (var gift in request.AttemptList ?? [])
            if (car.ReadyGifts().Contains(gift))
                player.Pay(car.CollectGift(player.Tuning, gift));
            else
                throw new Refusal("This reward is not earned yet.");
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims PickCar(Player player, CarSmashPickCarCall request)
    {
        var (car, perk) = (Running(player), (CarSmashData.PerkTypes)request.Index);
        if (!car.IsAllCollected || !car.CarRolls.Contains(perk))
            throw new Refusal("This car is not on offer.");
        player.AddEventScore(player.RunningEvent(EventType.CarSmash), StatisticsType.EventCarSmash, car.PickCar(perk));
        player.Pay(InstantRewards(perk));
        car.NextRollData = Roll(player.Tuning, player.Random);
        player.Claims[CarSmashPickCarCall.NextRolls] = JsonSerializer.SerializeToNode(car.NextRollData);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, CarSmashMilestonesCall request)
    {
        var (claimed, track) = (player.RunningEvent(EventType.CarSmash).Collections, Track(player.Tuning));
        player.PayMilestones(track, Running(player).Index, claimed.Count, request.Attempts);
        claimed.AddRange(Enumerable.Range(claimed.Count, request.Attempts).Select(index => index % track.Count));
        return player.Claims;
    }

    [Unclaimed(EventType.CarSmash, HofEvents.CarSmash, "event_car_smash")]
    static IEnumerable<Reward> TakeRest(Player player, GameEventData record)
    {
        var car = record.Extra<CarSmashData>();
        var gifts = car.ReadyGifts().ConvertAll(gift => car.CollectGift(player.Tuning, gift));
        if (car.IsAllCollected) // a wreck counts, though no other car was picked after it
            player.AddEventScore(record, StatisticsType.EventCarSmash, car.CountWreck());
        return
        [
            .. gifts,
            .. Track(player.Tuning).Waiting(car.Index, record.Collections.Count),
            .. car.IsFriendsMilestoneReady(player.Tuning) ? (Reward[])[SendAllPrize(player.Tuning)] : [],
        ];
    }

    [ServerFunction]
    static Claims SendHammers(Player player, CarSmashSendHammersCall request)
    {
        var (car, friends) = (Running(player), Circle.Of(player.World, player.Id).Friends);
        foreach (var id in request.NameList)
            if (id is not null && friends.ContainsKey(id) && car.CanSendHammer(player.Tuning, id))
                car.HammersSentByMe.Add(id);
            else
                throw new Refusal("No drink can be sent to this player.");
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ReceiveHammers(Player player, CarSmashReceiveHammersCall request)
    {
        var car = Running(player);
        var since = GameCalendar.StartOfDay(player.Day + 1) - SenderSeen;
        var senders = Friends.Of(player).Where(friend => friend.LastSeen >= since).Select(friend => friend.Id).ToHashSet();
        foreach (var id in request.NameList)
        {
            if (!senders.Contains(id) || !car.CanReceiveHammer(player.Tuning, id))
                throw new Refusal("No drink is waiting from this player.");
            car.HammersCollected.Add(id);
            player.Pay(ReceivingHammers(player.Tuning));
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectFriendsMilestone(Player player, CarSmashFriendsMilestoneCall _)
    {
        var car = Running(player);
        if (!car.IsFriendsMilestoneReady(player.Tuning))
            throw new Refusal("This reward is not earned yet.");
        car.MilestoneCollected = true;
        player.Pay(SendAllPrize(player.Tuning));
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectDaily(Player player, CarSmashDailyCall _) => player.CollectDailyGift(Running(player));
}
