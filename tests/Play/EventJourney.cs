using Game;
using Game.LiveEvents;
using Game.Lobby;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class EventJourney
{
    const string Player = "give Joe 10, XpLevel 60, Progress_Campaign 30";

    /// <summary>The boards of the minigames are compared by their own journeys.</summary>
    [Belongings]
    static IEnumerable<string> Events() =>
        UserData
            .Events.All.OrderBy(static entry => entry.Key)
            .Select(static entry =>
                entry.Value.EventType switch
                {
                    EventType.Battleship or EventType.Monopoly or EventType.CarSmash => $"{entry.Key}: running",
                    _ => $"{entry.Key}: {string.Join(',', entry.Value.Collections.Order())} {entry.Value.ExtraData?.ToJsonString()}",
                }
            );

    static List<int> Claimed(EventType type) => [.. UserData.Events.GetEventData(type)!.Collections.Order()];

    static bool HasBadge(EventType type) => EventEntry.Listed().Single(entry => entry.Type == type).HasBadge;

    internal static void Claim(Journey game, int times = 1)
    {
        for (var i = 0; i < times; i++)
            game.Play("tap claim", "wait 0.3");
    }

    [Fact]
    public void Every_week_of_a_year_has_its_game_in_the_hub()
    {
        using var game = new Journey();
        game.Play(Player, "week dice");
        EventType[] games = [EventType.Monopoly, EventType.Battleship, EventType.CarSmash, EventType.Slots];
        for (var i = 0; i < 53; i++, game.Play("day +7", "give Gems 0"))
        {
            var (week, listed) = (UserData.CurrentWeekIndex, EventEntry.Listed().Select(static entry => entry.Type).ToList());
            Assert.Equal([games[week % 4]], listed.Intersect(games));
            Assert.Equal(EventCalendar.IsBingoWeek(week), Game.Bingo.BingoGame.IsActive && listed.Contains(EventType.BingoWeek));
            Assert.Contains(EventType.FantasyEvent, listed);
            if (week % 2 == 0)
                Assert.Contains(EventType.TechnoArena, listed);
        }
    }

    /// <summary>Until the next login the screens show the old week, so their clocks may not speak of the new one.</summary>
    [Fact]
    public void Clocks_stop_when_the_week_ends_while_the_player_looks_on()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 120, Progress_Campaign 30, Unlocks 65535", "guild member", "arena 0");
        foreach (var way in (string[])["open Arena", "open Guild; tap tab#3", "open Quests", "open Quests; tap tab#2", "open Market"])
        {
            game.Play($"away {(int)(UserData.WeeklyTime - CloudStats.MivvoNow).TotalHours - 1}");
            game.Play([.. way.Split("; "), "wait 1"]);
            game.World.Clock.Advance(UserData.WeeklyTime.AddSeconds(-5) - CloudStats.MivvoNow);
            game.Play("wait 0.2");
            var clocks = Screens.Top!.FindAll<Countdown>().Where(static clock => clock.Node.ActiveInTree).ToList();
            var left = clocks.ConvertAll(static clock => clock.Seconds());
            Assert.Contains(left, static seconds => seconds is > 0 and <= 5);
            game.World.Clock.Advance(TimeSpan.FromSeconds(10));
            game.Play("wait 0.2");
            Assert.All(clocks.Zip(left), clock => Assert.True(clock.First.Seconds() < clock.Second, $"{way}: {clock.First.Time.Text}"));
            game.Play("leave");
        }
    }

    [Fact]
    public void A_game_left_open_over_the_weeks_end_says_that_it_has_ended()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "event Monopoly", "tap collect", "day +7", "wait 0.2", "expect time = Ended");
    }

    [Fact]
    public void The_guilds_event_is_listed_while_it_is_on()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 120, Progress_Campaign 30, Unlocks 65535", "guild member");
        foreach (var (week, type) in (ReadOnlySpan<(string, EventType)>)[("boss", EventType.GuildBoss), ("smash", EventType.ClubSmash)])
        {
            game.Play("guildweek " + week, "event hub", $"tap {type}", "wait 1");
            Assert.Equal(ScreenState.Guild, StateManager.ScreenState);
            game.Play($"expect {(type == EventType.GuildBoss ? "BossHunt" : "ClubSmashEvent")}", "key Escape", "wait 1", "guildweek pause");
            Assert.DoesNotContain(EventEntry.Listed(), entry => entry.Type == type);
        }
    }

    [Fact]
    public void An_ordinary_week()
    {
        using var game = new Journey();
        game.Play(Player, "week slots", "give Count_Summon 26, Count_ArenaWins 50, Count_Poker 5, Count_Orbs 2, GemsSpent 100");
        Assert.True(LobbyDoor.At(LobbySpot.Events).WantsPlayer);
        var gems = Inventory.Gems;
        game.Play("open Events", "wait 1", "tap collect", "wait 0.6");
        Assert.Equal(gems + 50, Inventory.Gems);
        game.Play("tap claim gift", "tap NewCurrencyDailies", "wait 1");
        Assert.False(EventClaims.IsEventDailyGiftReady);
        Claim(game, 5);
        game.Play("tap prize", "key Escape", "wait 0.6");
        var bounties = UserData.Events.GetEventData(EventType.NewCurrencyDailies)!.Extra<NewCurrencyEventData>();
        Assert.Equal((5, 1, false), (bounties.EventBounties, bounties.EventBountiesMilestone, HasBadge(EventType.NewCurrencyDailies)));

        game.Play("tap tab#2", "wait 0.6", "tap MonthlySummons", "wait 1");
        Claim(game, 2);
        game.Play("key Escape", "wait 0.6", "tap MonthlyMiscAll", "wait 1");
        Claim(game, 5);
        Assert.True(HasBadge(EventType.MonthlyMiscAll));
        game.Play("tap prize", "wait 0.3", "tap go", "wait 1");
        game.Restart();
        Assert.Equal([0, 1], Claimed(EventType.MonthlySummons));
        Assert.Equal([0], Claimed(EventType.MonthlyMiscAll));

        game.Play("day +1", "give Gems 0");
        Assert.Empty(Claimed(EventType.NewCurrencyDailies));
        Assert.Equal((true, false), (EventClaims.IsEventDailyGiftReady, EventClaims.IsEventWelcomeReady));
    }

    [Fact]
    public void The_way_back_from_a_task_leads_to_the_events()
    {
        using var game = new Journey();
        game.Play("roster 10", Player + ", Unlocks 65535", "week slots", "event NewCurrencyDailies");
        foreach (
            var place in (ScreenState[])
                [
                    ScreenState.Market,
                    ScreenState.Recruit,
                    ScreenState.Arena,
                    ScreenState.Casino,
                    ScreenState.Heroes,
                    ScreenState.Tavern,
                    ScreenState.Quests,
                ]
        )
        {
            UI_EventsPopup.GoToTask(Screens.Find<UI_EventsPopup_Bounties>()!, place);
            game.Play("wait 1");
            if (place == ScreenState.Quests) // one errand within another
            {
                QuestJourney.GoTo(game, QuestDailyType.SpendArenaTickets);
                Leave(ScreenState.Arena, ScreenState.Quests);
            }
            Leave(place, ScreenState.Events);
            Screens.Find<UI_EventsPopup>()!.LaunchEventPopup(EventType.NewCurrencyDailies);
            game.Play("wait 1");
        }

        void Leave(ScreenState place, ScreenState back)
        {
            Assert.Equal(place, StateManager.ScreenState);
            for (var keys = 0; keys < 4 && StateManager.ScreenState == place; keys++)
                game.Play("key Escape", "wait 0.6");
            Assert.Equal(back, StateManager.ScreenState);
        }
    }

    [Fact]
    public void The_ladders_of_Club_Smash_are_listed_once_it_is_unlocked()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 120, Progress_Campaign 30", "week slots");
        Assert.Contains(UserData.Achievements.Load(), static ladder => ladder.Type == AchievementType.SmashPoints);
    }

    [Fact]
    public void A_week_of_scrolls_with_a_pass_that_is_bought_late()
    {
        using var game = new Journey();
        game.Play(Player, "week capsule", "event CapsuleWeek");
        Claim(game);
        game.Restart();
        game.Play("day +1", "give Gems 0", "event CapsuleWeek", "tap buy", "wait 0.5", "tap confirm", "wait 0.5", "key Escape", "wait 0.5");
        game.Play("tap confirm", "wait 0.5", "tap pay", "wait 2", "vip"); // a cancelled purchase leaves the button alive
        Claim(game, 2);
        game.Restart();
        Assert.Equal([0, 1, 7, 8], Claimed(EventType.CapsuleWeek));

        game.Play("day +7", "give Gems 0", "event CapsuleWeek");
        Claim(game);
        game.Restart();
        Assert.Equal([0, 1, 2, 7, 8, 9], Claimed(EventType.CapsuleWeek));
    }

    /// <summary>After two logins the third day's reward needs one more day of the week.</summary>
    [Theory, InlineData(5, "events_needs_day"), InlineData(6, "events_needs_pass")]
    public void No_login_is_asked_for_after_the_end(int days, string answer)
    {
        using var game = new Journey();
        game.Play(Player, "week easter", $"day +{days}", "give Gems 0", "event HolidayWeek", "tap later");
        game.Play($"expect toast = {LanguageManager.Get(answer, 3)}");
    }

    [Fact]
    public void A_holiday_with_chests_a_bundle_and_hidden_gifts()
    {
        using var game = new Journey();
        game.Play(Player + ", Gems 500", "week halloween", "wait 1.5", "tap EventBundleShortcut", "wait 1", "tap collect", "wait 1.5");
        BuyChests(2);
        game.Play("tap offer/buy");
        Assert.Null(Screens.Find<PurchaseDialog>()); // the third opens tomorrow
        game.Play("tap bundle", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2", "vip");
        BuyChests(3);
        game.Play("key Escape", "wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
        game.Restart();
        Assert.Equal([0, 1, 2, 7, 8], Claimed(EventType.HolidayChests));
        game.Play("event HolidayWeek", "tap buy", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2", "vip");
        Claim(game);
        game.Restart();

        game.Play("week gifts");
        var gems = Inventory.Gems;
        foreach (var way in (string[])["board Progress_Campaign", "open Inventory", "open Settings"])
        {
            game.Play(way, "wait 1", "tap holiday gift", "key Escape", "wait 1");
            game.Restart();
            game.Play(way, "wait 1", "expect no holiday gift", "key Escape", "wait 1");
        }
        Assert.Equal(gems + 3 * CloudStats.HolidayGiftGems, Inventory.Gems);

        game.Play("day +7", "give Gems 0");
        Assert.True(HasBadge(EventType.HolidayWeek));
        Assert.False(UserData.Events.IsHolidayEventOn);

        void BuyChests(int count)
        {
            for (var i = 0; i < count; i++)
                game.Play("tap offer/buy", "wait 0.5", "tap confirm", "wait 1.5", "vip");
        }
    }

    [Fact]
    public void Cards_packs_and_the_special_bundle()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "event AscensionCard");
        for (var card = 1; card <= 2; card++)
        {
            game.Play(
                $"tap tab#{card}",
                "tap buy",
                "wait 0.5",
                "tap confirm",
                "wait 0.5",
                "tap pay",
                "wait 8",
                "key Escape",
                "wait 2",
                "vip"
            );
            Claim(game);
        }
        game.Restart();
        Assert.Equal([0, 1, 10, 11], Claimed(EventType.AscensionCard));
        var hero = UserData.Events.GetEventData(EventType.AscensionCard)!.Extra<AscensionCardData>().AscensionCardIndex;
        Assert.Equal(3, Inventory.Heroes.Count(own => own.Name == hero));

        var pizzas = Inventory.GetCurrency(Currency.Tickets);
        game.Play("event ValuePackageOrbs", "tap offer/buy", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2", "vip");
        Assert.Equal((pizzas, 20), (Inventory.GetCurrency(Currency.Tickets), Inventory.GetCurrency(Currency.EventDiceDust)));
        game.Restart();
        game.Play("event OneTimeOnlyCustomSale", "tap buy", "wait 0.5", "tap pay", "wait 2", "vip");
        game.Restart();
        Assert.DoesNotContain(EventEntry.Listed(), static entry => entry.Type == EventType.OneTimeOnlyCustomSale);
    }
}
