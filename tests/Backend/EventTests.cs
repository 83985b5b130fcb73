/*
 * Checks the event calendar and the claims of its events: which events run in a week, what can be
 * claimed from them and when, and what passes, cards and packs are worth. In puts a client at noon
 * on the first day of a fitting week, Wait moves it on by days and logs in again, and Claim builds
 * the call that collects prizes by index. Logging in is what brings the saved events up to date,
 * so tests that need a late call move the clock without it. The methods marked JunkExample each
 * prepare a player and return a call that should succeed, or null where no such event is ready.
 */
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class EventTests
{
    /// <summary>
    /// Builds the JSON by hand so that forged indexes pass through unchanged: MonthlyOrbs with 0, 0
    /// becomes {"MonthlyOrbs":[0,0]}.
    /// </summary>
    static CollectFromEventsCall Claim(EventType type, params int[] indexes) => new($$"""{"{{type}}":[{{string.Join(',', indexes)}}]}""");

    static EventBook Events(TestClient client) => EventBook.Key.Read(client.Record(UserDataType.EventsData));

    /// <summary>
    /// One jump and one login, so for the player the days between are an absence.
    /// </summary>
    static void Wait(TestClient client, int days)
    {
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
    }

    /// <summary>A player on the first day of the next such week.</summary>
    internal static TestClient In(Func<int, bool> fits)
    {
        var client = new TestClient();
        // The search starts with next week, so the client meets the week from its beginning; First
        // throws if none of the 60 weeks fits. The clock then stands 12 hours after the end of the
        // week before, and tests that aim at midnight count on that noon.
        var week = Enumerable.Range(GameCalendar.Week(client.Clock.UtcNow) + 1, 60).First(fits);
        client.Clock.Advance(GameCalendar.EndOfWeek(week - 1).AddHours(12) - client.Clock.UtcNow);
        return client.Enter().Reach(Unlock.Events);
    }

    [JunkExample]
    static CollectFromEventsCall LoginCardDay(Player player) => Claim(EventType.BiWeeklyCard, 0);

    /// <summary>
    /// The event runs in one week of four, hence the null. The orbs must be counted before Ready is
    /// asked, as they are what makes a prize ready.
    /// </summary>
    [JunkExample]
    static CollectFromEventsCall? EventMedal(Player player)
    {
        player.Counters[MivvoStats.Count_Orbs] += 1000;
        return player.Events.Find(EventType.NewCurrencyDailies) is { } record
            ? Claim(record.EventType, Ready(player, record)!.Value)
            : null;
    }

    [JunkExample]
    static CollectFromEventsCall MonthlyTask(Player player)
    {
        player.Counters[MivvoStats.Count_ArenaWins] += 10_000;
        return new("""{"MonthlyMiscArena":[0,1,2,3,4],"MonthlyMiscAll":[0]}"""); // five tasks reach the medley's first milestone
    }

    /// <summary>
    /// Two ascension cards can be held at once, so the call names its hero in Value.
    /// </summary>
    [JunkExample]
    static CollectFromEventsCall AscensionRank(Player player)
    {
        var hero = player.Events.Find(EventType.AscensionCard)!.Extra<AscensionCardData>().AscensionCardIndex;
        player.GrantHero(hero, (int)RankType.GrandMaster);
        return Claim(EventType.AscensionCard, 0) with { Value = (int)hero };
    }

    /// <summary>
    /// The free days have the indexes 0 to PassDays - 1, so PassDays itself is the first paid one.
    /// The purchase carries the ending week of the card it belongs to.
    /// </summary>
    [JunkExample]
    static CollectFromEventsCall PaidPassDay(Player player)
    {
        var card = player.Events.Find(EventType.BiWeeklyCard)!;
        player.Purchases.Add(PurchaseType.GoldenSealPass, new(card.EndingWeekId, player.Now));
        return Claim(card.EventType, EventRules.PassDays(player.Tuning, card.EventType));
    }

    [JunkExample]
    static CollectFromEventsCall? HolidayChest(Player player) =>
        player.Events.Values.FirstOrDefault(record => $"{record.EventType}".StartsWith("Holiday") && Ready(player, record) is not null)
            is { } holiday
            ? Claim(holiday.EventType, Ready(player, holiday)!.Value)
            : null;

    /// <summary>
    /// The index of the first prize that can be claimed now, or null if there is none.
    /// </summary>
    static int? Ready(Player player, GameEventData record) => player.EventProgress.Prizes(record).Find(prize => prize.IsReady)?.Index;

    [JunkExample]
    static HolidayGiftCall HiddenGift(Player player) => new(0);

    [Fact]
    public void Every_week_of_ten_years_is_complete()
    {
        using var client = In(week => week % 4 == 0);
        List<(int Year, HolidayType)> holidays = [];
        var bingos = new List<BingoType>();
        // 522 weeks are ten years. The step of the loop logs in once a week, so each pass sees the
        // events as a returning player would.
        for (var i = 0; i < 522; i++, Wait(client, 7))
        {
            var (events, week) = (Events(client), GameCalendar.Week(client.Clock.UtcNow));
            var (isHoliday, isBingo, isCapsule) = (
                EventCalendar.IsHolidayWeek(week),
                EventCalendar.IsBingoWeek(week),
                EventCalendar.IsCapsuleWeek(week)
            );
            EventType[] own = (week % 4) switch
            {
                0 => [EventType.MonthlyOrbs, EventType.Monopoly, EventType.ValuePackageOrbs],
                1 => [EventType.MonthlySummons, EventType.Battleship, EventType.ValuePackageSummons],
                2 => [EventType.MonthlyPokerChips, EventType.CarSmash, EventType.ValuePackagePoker],
                _ => [EventType.MonthlyMiscAll, EventType.NewCurrencyDailies, EventType.ValuePackageMisc],
            };
            // The types 1 to 9 are expected in each week and include the monthly list that stands
            // first in own, so only the rest of own is added.
            EventType[] expected =
            [
                .. Enumerable.Range(1, 9).Select(type => (EventType)type),
                EventType.BiWeeklyCard,
                EventType.AscensionCard,
                EventType.OneTimeOnlyCustomSale,
                .. own[1..],
                .. isCapsule ? (EventType[])[EventType.CapsuleWeek] : [],
                .. isHoliday ? (EventType[])[EventType.HolidayWeek, EventType.HolidayChests] : [],
            ];
            Assert.Equal(expected.Order(), events.Values.Select(record => record.EventType).Order());
            // All monthly lists are present at once, but only the one whose turn it is ends this
            // week. The line after allows the others up to three weeks more, the length of the
            // cycle of four.
            Assert.All(own, type => Assert.Equal(week, events.Find(type)!.EndingWeekId));
            Assert.All(events.Values, record => Assert.InRange(record.EndingWeekId, week, week + 3));
            Assert.False(isHoliday && isBingo);
            if (week % 4 == 0)
                client.Edit(player => Assert.NotNull(events.FindCard(player.Content.FeaturedHeroes.Single()._name)));
            if (isHoliday)
                holidays.Add((client.Clock.UtcNow.Year, EventCalendar.GetHoliday(week)));
            if (isBingo)
                bingos.Add(EventCalendar.GetBingo(week));
        }
        // Distinct counts a holiday that covers several weeks of a year once, which leaves 40 in
        // ten years, four a year on average.
        Assert.Equal(40, holidays.Distinct().Count());
        Assert.Equal([10, 10, 10, 10], bingos.CountBy(kind => kind).Select(count => count.Value));
    }

    [Theory, InlineData(0), InlineData(3), InlineData(7), InlineData(13)]
    public void A_new_player_reaches_the_last_day_of_the_login_card_whenever_they_begin(int begins)
    {
        using var client = new TestClient();
        client.Clock.Advance(TimeSpan.FromDays(begins));
        client.Enter().Reach(Unlock.Events);
        // Indexes count from 0, so the last free day opens after PassDays - 1 further days. The
        // loop logs in on each of them.
        var last = EventRules.PassDays(client.Tuning, EventType.BiWeeklyCard) - 1;
        for (var day = 0; day < last; day++)
            Wait(client, 1);
        client.Call(Claim(EventType.BiWeeklyCard, last));
    }

    [Fact]
    public void What_is_not_earned_is_refused_and_changes_nothing()
    {
        using var client = In(EventCalendar.IsHolidayWeek);
        client.Edit(player =>
        {
            player.Counters[MivvoStats.Count_Summon] += 14;
            player.Grant(Currency.Gems, 5000);
        });
        var before = client.Load().ToJsonString();
        // The first claim mixes an earned prize with one that is not. The whole call must fail,
        // and the comparison with the snapshot shows that the earned half was not paid either.
        ICall[] forged =
        [
            Claim(EventType.MonthlySummons, 0, 1), // the first is earned, the second is not
            Claim(EventType.MonthlySummons, 9), // of the next round
            Claim(EventType.MonthlySummons, -1),
            Claim(EventType.MonthlyMiscAll, 0),
            Claim(EventType.HolidayWeek, 1), // tomorrow's
            Claim(EventType.HolidayWeek, 7), // without the pass
            Claim(EventType.CapsuleWeek, 0), // not this week
            Claim(EventType.AscensionCard, 0),
            Claim(EventType.HolidayChests, 1), // out of order
            Claim(EventType.HolidayChests, 0, 1, 2), // before its day
            Claim(EventType.HolidayChests, 0, 7), // over the limit
            Claim(EventType.OneTimeOnlyCustomSale, 0),
            new CollectFromEventsCall("[0]"),
            new EventBountiesMilestoneCall(),
            new HolidayGiftCall(0),
        ];
        foreach (var call in forged)
            client.Refused(call);
        Assert.False(client.Buy(PurchaseType.HolidayGemBundle2));
        Assert.False(client.Buy(PurchaseType.CapsuleWeekPass));
        Assert.False(client.Buy(PurchaseType.ValuePackage4));
        Assert.Equal(before, client.Load().ToJsonString());

        // From noon on the first day, six days and 12 hours reach the end of the week, and the
        // extra minute lies in the next one. As there is no login yet, the claim still counts for
        // the old week; after Enter the same event is over.
        Wait(client, 6);
        client.Clock.Advance(TimeSpan.FromHours(12) + TimeSpan.FromMinutes(1));
        client.Call(Claim(EventType.HolidayWeek, 0)); // tapped just before midnight
        client.Enter();
        Assert.Contains("not running", client.Refused(Claim(EventType.HolidayWeek, 1)));
    }

    [Fact]
    public void Gifts_that_arrive_just_after_midnight_leave_those_of_the_new_day_and_week()
    {
        using var client = In(static _ => true);
        Wait(client, 6);
        client.Clock.Advance(TimeSpan.FromHours(12) + TimeSpan.FromSeconds(1));
        // In the first round the day has changed but the player has not logged in, so the gifts
        // are those of the old day. After the login each must be there once more, which shows that
        // the late claims did not use up the new ones.
        for (var login = 0; login < 2; login++)
        {
            foreach (var gift in (ICall[])[new EventDailyGiftCall(), new EventWelcomeCall(), new WelcomeBackCall()])
            {
                client.Call(gift);
                Assert.Contains("already", client.Refused(gift));
            }
            client.Enter();
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void After_weeks_away_the_daily_gift_still_fits_the_weeks_game(int place)
    {
        using var client = In(week => week % 4 == place);
        // The stored roll was made for the week in which the player left. After 15 days the game
        // is two places further on, from place 1 to 3 for example, and the gift must still pay in
        // the currency of the present week.
        client.Edit(player => player.Records.Get(DailyGiftRecord.Key).EventDailyGiftRollTomorrow = 19 + place);
        Wait(client, 15);
        var currency = EventCalendar.GetCurrency(GameCalendar.Week(client.Clock.UtcNow));
        var before = client.Balance(currency);
        client.Call(new EventDailyGiftCall());
        Assert.True(client.Balance(currency) > before);
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void The_packs_of_a_week_beat_plain_gems(int place)
    {
        using var client = In(week => week % 4 == place);
        client.Edit(player =>
        {
            var packs = EventRules.ValuePackages(player.Tuning, player.Week, vipLevel: 6);
            // The packs come in the order of their purchase types, so the position is added to
            // ValuePackage0. A value above 100 percent means better than buying with gems.
            Assert.All(packs, (goods, i) => Assert.True(Products.ValuePercent(player.Buyer, PurchaseType.ValuePackage0 + i, goods) > 100));
        });
    }

    [Fact]
    public void A_task_list_pays_once_and_begins_again_three_times()
    {
        using var client = In(_ => true);
        client.Edit(player => player.Counters[MivvoStats.Count_Orbs] += 10_000);
        var gems = client.Balance(Currency.Gems);
        // A repeated index is accepted but pays once, both within a call and when index 0 comes
        // again below. The 36 indexes are four rounds of nine, worth 4 * 180 = 720 gems, and 36
        // would begin a fifth.
        client.Call(Claim(EventType.MonthlyOrbs, 0, 0));
        client.Call(Claim(EventType.MonthlyOrbs, [.. Enumerable.Range(0, 36)]));
        Assert.Equal(gems + 4 * (30 + 50 + 100), client.Balance(Currency.Gems));
        client.Refused(Claim(EventType.MonthlyOrbs, 36));
    }

    [Fact]
    public void A_bought_pass_outlasts_its_week_and_its_rest_is_paid_out()
    {
        using var client = In(EventCalendar.IsCapsuleWeek);
        Assert.True(client.Buy(PurchaseType.CapsuleWeekPass));
        Assert.False(client.Buy(PurchaseType.CapsuleWeekPass));
        var gems = client.Balance(Currency.Gems);
        // Eight days later the week is over, yet the pass still lets prizes be claimed. Four
        // claims bring 120 gems; the other 600 of the 720 arrive unclaimed during the long
        // absence, after which no record with collected prizes remains.
        Wait(client, 8);
        client.Call(Claim(EventType.CapsuleWeek, 0, 7, 1, 8));
        Assert.Equal(gems + 2 * 60, client.Balance(Currency.Gems));
        Wait(client, 60);
        Assert.Equal(gems + 12 * 60, client.Balance(Currency.Gems));
        Assert.DoesNotContain(Events(client).Values, record => record.Collections.Count > 0);
    }

    [Fact]
    public void A_bought_ascension_card_stays_beside_the_next_one()
    {
        using var client = In(week => week % 4 == 0);
        var hero = (int)Events(client).Find(EventType.AscensionCard)!.Extra<AscensionCardData>().AscensionCardIndex;
        // The premium card is refused before the plain one is bought, and again a week after it.
        Assert.False(client.Buy(PurchaseType.AscensionCardPremium, value: hero));
        Assert.True(client.Buy(PurchaseType.AscensionCard, value: hero));
        client.Edit(player => Assert.Equal((int)RankType.Elite, player.Heroes.Single(own => (int)own.Name == hero).Rank));
        Wait(client, 7);
        Assert.False(client.Buy(PurchaseType.AscensionCardPremium, value: hero));
        Wait(client, 70);
        var cards = Events(client).Values.Where(record => record.EventType == EventType.AscensionCard);
        // Single also checks that exactly one other card is there. Claims are then judged by card:
        // the same index 0 is refused for the new hero and paid for the bought one.
        var other = cards.Select(card => (int)card.Extra<AscensionCardData>().AscensionCardIndex).Single(index => index != hero);
        client.Refused(Claim(EventType.AscensionCard, 0) with { Value = other });
        client.Refused(Claim(EventType.AscensionCard, 10) with { Value = hero });
        client.Call(Claim(EventType.AscensionCard, 0, 1) with { Value = hero });
    }
}
