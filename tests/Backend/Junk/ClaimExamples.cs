/*
 * Prepares a player so that one particular claim is due, then returns the call that collects it.
 * Forger finds these methods by their attribute and matches the return type to the second
 * parameter of a server function, so the method names serve for reports alone. It invokes them
 * inside an Edit with the player as the sole argument, which means they have to stay static and
 * take just that. It takes stock of the player's goods after the preparation, so what is set here
 * doesn't count as a gain of the call.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests.Junk;

/// <summary>Prizes and purchases that a player has to work towards first.</summary>
static class ClaimExamples
{
    /// <summary>
    /// The right day is enough here, so the record is left as it is.
    /// </summary>
    [JunkExample]
    static FantasyTicketsCall StorybookTickets(Player player) => InStorybook<FantasyTicketsCall>(player, static _ => { });

    [JunkExample]
    static FantasyTierCall StorybookPart(Player player) => InStorybook<FantasyTierCall>(player, static book => book.Level = 200);

    [JunkExample]
    static FantasyMilestonesCall StorybookMilestones(Player player)
    {
        // Run for its effect on the record; the tickets call it returns is dropped.
        InStorybook<FantasyTicketsCall>(player, static book => book.TicketsUsed = 100);
        return new();
    }

    [JunkExample]
    static FantasyPerksCall StorybookPerks(Player player) => InStorybook<FantasyPerksCall>(player, static book => book.PerkPoints = 5000);

    [JunkExample]
    static FantasyWeekCall StorybookWeek(Player player) =>
        InStorybook<FantasyWeekCall>(player, static book => book.WeekPositions = [0, 0, 0, 0]);

    [JunkExample]
    static FantasyFinaleCall StorybookSeason(Player player) =>
        InStorybook<FantasyFinaleCall>(player, static book => book.FinalePosition = 0);

    /// <summary>The player has logged in on the week's first day, on which the event runs.</summary>
    static T InStorybook<T>(Player player, Action<FantasyRecord> prepare)
        where T : new()
    {
        // Days count from 0 and weeks from 1: in week 3 this is (3 - 1) * 7 = 14.
        player.Records.Hidden("Fantasy")["day"] = (player.Week - 1) * 7;
        // The callback changes the record that Get returns in place, and nothing is written back
        // here. It must therefore alter that object, not replace it.
        prepare(player.Records.Get(FantasyRecord.Key));
        return new();
    }

    [JunkExample]
    static FirstPurchaseCall FirstPurchase(Player player)
    {
        player.Counters[MivvoStats.PurchaseTier] = FirstPurchaseBonus.Any.Tier;
        return new();
    }

    [JunkExample]
    static FirstPurchasePremiumCall FirstLargePurchase(Player player)
    {
        player.Counters[MivvoStats.PurchaseTier] = FirstPurchaseBonus.Premium.Tier;
        return new();
    }

    [JunkExample]
    static HardBoostMilestonesCall BoostMilestones(Player player)
    {
        // Adds one round's rolls on top of the first milestone's requirement, and adds both to the
        // spins already counted rather than overwriting them.
        player.Counters[MivvoStats.HardBoostSpins] +=
            HardBoostRules.RollsPerRound(player.Tuning) + HardBoostRules.GetMilestoneRequirement(player.Tuning, 1);
        player.Counters[MivvoStats.HardBoostTopCollectionsLastDay] = player.Day;
        return new();
    }

    [JunkExample]
    static GamePassCall PassGems(Player player)
    {
        // Grants the full number of days and makes today the last day, so the two counters have to
        // be set together.
        player.Counters[MivvoStats.GamePassGranted] = GamePassRules.Days;
        player.Counters[MivvoStats.GamePassLastDay] = player.Day;
        return new();
    }

    [JunkExample]
    static CollectFriendsCall Donuts(Player player)
    {
        player.Records.Get(FriendsRecord.Key).CollectionFriends = ["a friend", "another"];
        return new();
    }

    [JunkExample]
    static OpenFriendCrateCall FriendCrate(Player player)
    {
        // The call carries both the count and the crate level derived from it, so both come from
        // the same reading of the counter. After Forger.Advance, which sets the Count_ counters to
        // 30, the call is for the crate after 30 opened ones.
        var opened = player.Counters[MivvoStats.Count_FriendCratesCollected];
        return new(FriendRules.CrateLevel(player.Tuning, opened), opened);
    }

    [JunkExample]
    static BountyFinalCall BountyPrize(Player player)
    {
        // Marks claims 0 to 99 as made.
        player.Records.Get(BountiesRecord.Key).CampaignClaims = [.. Enumerable.Range(0, 100)];
        return new(BountyRules.BountyPage.Campaign);
    }

    [JunkExample]
    static EventBountiesMilestoneCall BountyMilestones(Player player)
    {
        Begin(player, EventType.NewCurrencyDailies).Extra<NewCurrencyEventData>().EventBounties = 1000;
        return new();
    }

    [JunkExample]
    static BeginnersFinalCall BeginnersPrize(Player player)
    {
        player.Counters[MivvoStats.BeginnersQuests] = BeginnersQuestRules.FinalQuestInteger(player.Tuning);
        return new();
    }

    [JunkExample]
    static MonopolySetsCall DiceSets(Player player)
    {
        // Marks the board's colour tiles as landed on, picked by their type in TileTypesOrder, so
        // the example follows the board if its layout changes.
        Begin(player, EventType.Monopoly).Extra<MonopolyBoard>().LandedSlots =
        [
            .. Enumerable
                .Range(0, MonopolyBoardConsts.BOARD_SIZE)
                .Where(static slot => MonopolyBoardConsts.TileTypesOrder[slot] == MonopolyBoardConsts.TileType.Color),
        ];
        return new();
    }

    [JunkExample]
    static MonopolyMilestonesCall DiceMilestones(Player player)
    {
        // The score goes to the event that Begin returns, so the event has to be started first.
        player.AddEventScore(Begin(player, EventType.Monopoly), StatisticsType.EventMonopoly, 500);
        return new(2);
    }

    [JunkExample]
    static CarSmashFriendsMilestoneCall HammersSent(Player player)
    {
        // Fills the list up to the allowed maximum with distinct names: "friend 0", "friend 1" and
        // so on.
        ShipsAndCarsTests.Car(player, hp: 100).HammersSentByMe =
        [
            .. Enumerable.Range(0, CarSmashRules.SendHammersMax(player.Tuning)).Select(static i => $"friend {i}"),
        ];
        return new();
    }

    static GameEventData Begin(Player player, EventType type) => ShipsAndCarsTests.Begin(player, type);

    [JunkExample]
    static LevelUpStallCall StallLevel(Player player)
    {
        // The count is worked out for level 5 without top prizes, and it is set on stall 1, the
        // same one that the call names.
        Stalls.Get(player, 1).OpenCount = StallRules.LevelUpRequirement(player.Tuning, level: 5, topPrizes: 0);
        return new(1);
    }

    [JunkExample]
    static ZoneShopBuyCall ZoneItem(Player player)
    {
        // The tokens are stored by index, and the 5000 go to index 0.
        player.Records.Get(ZoneShopRules.Tokens)[0] = 5000;
        return new(0, 0);
    }

    [JunkExample]
    static RaiseTechTreeCapCall MasteryCap(Player player)
    {
        // Raises all tracks in Tracks to the maximum for 0, since a single one left lower could
        // keep the cap from being raised.
        foreach (var track in TechTreeRules.Tracks)
            player.Records.Get(TechTreeRules.Key)[$"{track}"] = TechTreeRules.GetMaxLevel(player.Tuning, 0);
        return new();
    }
}
