/*
 * Plays quests, achievements, bounties, missions and the calendar with the buttons a player would
 * use. The long test deals with eight days: each has its errands and one method of its own, and
 * these hand their deeds to Finish. Finish takes the quest's Go, runs the deed, returns to the
 * list and claims what is ready, with GoTo finding the row and ClaimRows doing the claims. The
 * shorter tests look at conditions, badges, midnight and prize tracks. State is read anew from
 * UserData each time, since a claim, a new day or a restart changes it.
 */
using Game;
using Game.GuildBoss;
using Game.LiveEvents;
using Game.Lobby;
using Game.Quests;
using Game.Stall;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class QuestJourney
{
    /// <summary>Taps Claim on the first row until there is none, and celebrates the VIP levels that come of it.</summary>
    static void ClaimRows(Journey game, Func<bool> isAnyReady)
    {
        // The limit turns a claim that changes nothing into a failure with a message, where the
        // loop would otherwise run for ever.
        for (var taps = 0; isAnyReady(); taps++)
        {
            Assert.True(taps < 60, "A claim does not take.");
            game.Play("tap claim", "wait 0.1", "vip");
        }
    }

    static bool IsReady(bool daily) => UserData.Quests.Load(daily).Any(quest => quest.IsReady);

    /// <summary>
    /// The enum's type picks the list, daily or weekly. Single throws if the quest is missing or
    /// dealt twice.
    /// </summary>
    static QuestData Quest(Enum type) => UserData.Quests.Load(type is QuestDailyType).Single(quest => quest.Type.Equals(type));

    /// <summary>Five days of a guild boss week and three of the next. The script gives the means; every deed is done with the buttons.</summary>
    [Fact]
    public void In_eight_days_every_kind_of_quest_is_played_claimed_and_dealt_anew()
    {
        // The means are given once for all eight days, and a day's own method adds only what its
        // deeds need. The guild week is set so that the first five days fall into the boss week.
        using var game = new Journey();
        game.Play(
            "give Smith 60 6, Ash 60 6, Okami 60 6, Pixie 60 6, King 60 6, Raja 60 6, XpLevel 60, Progress_Campaign 30, Unlocks 65535",
            "give Gold 90000000, Gems 9000, Ooze 30000, SummonScrolls 60, Orbs 5, ArenaPoints 900",
            "rooms 200",
            "guild member",
            "guildweek boss"
        );
        var (firstDay, claimed) = (UserData.Daily.DayStreak, new HashSet<Enum>());
        // The order matters: BossDay has to fall into the first five days, because from day 5 on
        // the guild boss quest is hidden.
        Action<Journey>[] days = [StreetDay, LuckyDay, ShardDay, BossDay, DojoDay, ArenaDay, BuildingDay, OrbDay];
        foreach (var (day, play) in days.Index())
        {
            // Each morning the streak is one longer, while the daily points and the prizes taken
            // from the daily track are back at 0.
            Assert.Equal(
                (firstDay + day, 0, 0),
                (UserData.Daily.DayStreak, UI_QuestsPopup.DailyPoints, UserData.Quests.CurrentCollection(daily: true))
            );
            // The weekly points and the summon count are both 0 on day 0 and day 5 alone. On the
            // other days the week's progress must have survived the night.
            Assert.Equal(day is 0 or 5, UserData.Quests.CurrentPoints(daily: false) == 0 && Quest(QuestWeeklyType.UseSummon).Current == 0);
            Assert.Equal(day >= 5, Quest(QuestWeeklyType.GuildBoss).IsHidden);

            Errands(game, day);
            play(game);

            game.Play("tap quests", "wait 0.5");
            foreach (var daily in (bool[])[true, false])
            {
                game.Play(daily ? "tap tab#1" : "tap tab#2", "wait 0.5");
                // Whole division gives the last milestone reached: with a step of 20, 50 points
                // would make 2. One tap on that prize also takes the earlier ones, as the check
                // below demands.
                var reached = UserData.Quests.CurrentPoints(daily) / UserData.Quests.GetMilestoneIncrement(daily);
                if (reached > UserData.Quests.CurrentCollection(daily))
                    game.Play($"tap track/prize#{reached}", "wait 0.5");
                Assert.Equal(reached, UserData.Quests.CurrentCollection(daily));
            }
            game.Play("leave");
            game.Restart();
            // Collected before the clock moves on, because the next deal clears the marks of the
            // daily quests, and a new week those of the weekly ones.
            claimed.UnionWith(
                from quest in UserData.Quests.Load(daily: true).Concat(UserData.Quests.Load(daily: false))
                where quest.IsCollected
                select quest.Type
            );
            game.World.Clock.Advance(TimeSpan.FromDays(1));
            game.Play("restart", "wait 1", "tap collect welcome", "wait 1.5");
            CampaignJourney.ClearTheWay(game);
        }
        // Whatever is left over was never claimed in the eight days, and the failure lists it by
        // name.
        Assert.Empty(QuestPeriod.Daily.Quests.Concat(QuestPeriod.Weekly.Quests).Except(claimed));
    }

    /// <summary>Day by day they add up to the week's thirty summons and ten purchases.</summary>
    static void Errands(Journey game, int day)
    {
        Finish(
            game,
            [QuestDailyType.UseSummon],
            () =>
            {
                // The free summon counts as well: five days with one free and five paid summons
                // make the 30 of the week.
                if (UserData.IsFreeSummonAvailable)
                    Summon(game, "free");
                Summon(game, "x5");
            }
        );
        // Two offers on each of the first five days make the ten purchases, so the second week
        // needs none.
        if (day < 5)
            Finish(
                game,
                [QuestDailyType.MarketPurchase],
                () => game.Play("tap offer#2", "tap confirm", "wait 1", "tap offer#3", "tap confirm", "wait 1")
            );
    }

    static void StreetDay(Journey game)
    {
        game.Play("stalls 1 2 5", "give Tickets 200");
        Finish(
            game,
            [QuestDailyType.OpenShops],
            () =>
            {
                for (var run = 0; run < 5; run++)
                {
                    game.Play("tap open stall", "wait 1");
                    // Moves the clock by just the time that the stall takes, so the next tap finds
                    // it ready without a real wait.
                    game.World.Clock.Advance(StoreManager.StoresData[WeaponType.Nunchucks].Duration);
                    game.Play("wait 1", "tap collect stall");
                    CampaignJourney.ClearTheWay(game);
                }
            }
        );
        Finish(
            game,
            [QuestDailyType.BattleCampaign],
            () =>
            {
                game.Play("tap campaign", "wait 0.5");
                CampaignJourney.Fight(game);
            }
        );
        Finish(game, [QuestDailyType.LevelUpHero], () => game.Play("tap cards/card", "wait 1", "tap level up", "tap back", "wait 0.5"));
    }

    static void LuckyDay(Journey game)
    {
        game.Play("give PokerChips 10, TavernRolls 40", "rolls Tavern 305 305 305 305 305 305 305");
        Finish(game, [QuestDailyType.UseClawMachine], () => game.Play("tap use", "wait 3"));
        Finish(
            game,
            [QuestDailyType.GetTavern3Star, QuestWeeklyType.GetTavern4Star],
            () =>
            {
                game.Play("tap reveal", "wait 3");
                // The reroll button is of use only when the reveal left something to reroll, so it
                // is tapped on that condition.
                if (UserData.Tavern.Rerolled.Count > 0)
                    game.Play("tap reroll", "wait 4");
                game.Play("tap tv#1", "tap tv#2", "tap tv#3", "tap tv#4", "tap tv#5", "tap tv#6", "tap tv#7", "wait 3");
            }
        );
    }

    static void ShardDay(Journey game)
    {
        game.Play("give ShardsHeroBlue 250, ShardsHeroPurple 250");
        Finish(
            game,
            [QuestWeeklyType.HeroSpawnPurple],
            () =>
            {
                game.Play("tap super shards", "wait 0.5");
                Summon(game, "summon");
                // The blue summon fills a daily quest that is not in the list given to Finish. It
                // is checked here, and claimed later with the rest.
                Assert.Equal(1, Quest(QuestDailyType.HeroSpawnBlue).Current);
                game.Play("tap elite shards", "wait 0.5");
                Summon(game, "summon");
            }
        );
        Finish(
            game,
            [QuestDailyType.BattleSewer],
            () =>
            {
                game.Play("tap sewer", "wait 0.5", "tap enter", "tap fight", "tap auto");
                SewerJourney.Fight(game);
            }
        );
    }

    static void BossDay(Journey game)
    {
        game.Play("give GuildSoloKey 5, GuildKey 2", "hunter 0");
        Finish(
            game,
            [QuestWeeklyType.GuildSoloBoss],
            () =>
            {
                game.Play("tap tab#3", "tap BossHunt", "wait 0.5");
                // An attack may turn up a further boss, which raises this count and opens a
                // question. The count before the attack tells whether there is a "no" to tap.
                var finds = Statistics.GetValue(MivvoStats.Guild_SoloSpawn);
                BossJourney.Attack(game);
                if (Statistics.GetValue(MivvoStats.Guild_SoloSpawn) > finds)
                    game.Play("tap no", "wait 0.4");
            }
        );
        game.Play("leviathan 1");
        Finish(
            game,
            [QuestWeeklyType.GuildBoss],
            () =>
            {
                game.Play("tap tab#3", "tap BossHunt", "wait 0.5", "tap GuildLocalBoss/tab#2", "wait 0.5");
                BossJourney.OpenMine(game, BossState.Open);
                BossJourney.Attack(game);
                game.Play("tap collect", "wait 0.4", "tap claim", "wait 0.6");
            }
        );
    }

    static void DojoDay(Journey game)
    {
        game.Play("give GuildCoins 600");
        // One deed serves two quests. The daily one stands first, so its Go is the one that is
        // followed.
        Finish(
            game,
            [QuestDailyType.GuildShopRoll, QuestWeeklyType.GuildShopRoll],
            () => game.Play("tap dojo", "tap spin", "wait 1", "tap capsule", "wait 0.5", "tap continue", "wait 0.4", "tap spin", "wait 8")
        );
    }

    static void ArenaDay(Journey game)
    {
        game.Play("give ArenaTicket 10", "arena 0");
        Finish(
            game,
            [QuestDailyType.SpendArenaTickets, QuestWeeklyType.ArenaWins],
            () =>
            {
                // A lost fight would leave the weekly wins short, so each attack must report a
                // victory.
                for (var wins = 0; wins < 10; wins++)
                    Assert.True(ArenaJourney.Attack(game));
            }
        );
    }

    static void BuildingDay(Journey game)
    {
        // Fifteen equal fighters give "promote all" something to fuse.
        game.Play("give " + string.Join(", ", Enumerable.Repeat("Joe", 15)));
        Finish(
            game,
            [QuestWeeklyType.HeroFusion],
            () => game.Play("tap promotion", "wait 0.5", "tap promote all", "wait 0.4", "tap confirm", "until continue")
        );
        game.Play("stalls 1 2 1 30", "give SteelBeam 5, Ladder 5", "wait 1");
        game.Play("tap stall key", "tap level up", "wait 0.5", "tap level up", "wait 0.5", "leave"); // earns the tokens
        // The offer is paid with the tokens earned above, so the stall's levels must be bought
        // before Finish begins.
        Finish(game, [QuestWeeklyType.ZoneShopPurchase], () => game.Play("tap offer#1", "tap yes", "wait 0.5"));
    }

    static void OrbDay(Journey game) => Finish(game, [QuestWeeklyType.UseOrbs], () => Summon(game, "x5"));

    /// <summary>From the lobby: the first quest's Go, the play, the back key to the list again, and the claims.</summary>
    static void Finish(Journey game, Enum[] types, Action play)
    {
        // A function, not a list: each call loads the quests again, so the checks before the deed,
        // after it and after the claim see the state of that moment.
        var quests = () => types.Select(Quest);
        Assert.All(quests(), static quest => Assert.False(quest.IsHidden || quest.IsReady || quest.IsCollected, $"{quest.Type}"));
        game.Play("tap quests", "wait 0.5", types[0] is QuestDailyType ? "tap tab#1" : "tap tab#2", "wait 0.5");
        GoTo(game, types[0]);
        // Go either opens a screen over the quest list, which then stays alive below, or closes
        // the list and leads to the lobby. This decides both the expected state and the way back.
        var waits = UI_QuestsPopup.Instance is not null;
        Assert.Equal(waits ? Quest(types[0]).Place.State : ScreenState.MainLobby, StateManager.ScreenState);
        play();
        Assert.All(quests(), static quest => Assert.True(quest.IsReady, $"{quest.Type}: {quest.Current} of {quest.Required}"));

        // With the list closed, the back key has nothing to return to, so it is opened afresh from
        // the lobby.
        if (!waits)
            game.Play("leave", "wait 0.5", "tap quests", "wait 0.5");
        // Deeds end at different depths, so the key is pressed until the list shows. Reaching the
        // lobby means that the list was passed by, and eight presses are the limit.
        for (var keys = 0; StateManager.ScreenState != ScreenState.Quests; keys++)
        {
            Assert.True(keys < 8 && StateManager.ScreenState != ScreenState.MainLobby, $"No way back from {types[0]}.");
            game.Play("key Escape", "wait 0.6");
        }
        // Both lists are claimed in full, as a deed often completes quests other than those it was
        // played for.
        foreach (var daily in (bool[])[true, false])
        {
            game.Play(daily ? "tap tab#1" : "tap tab#2", "wait 0.3");
            ClaimRows(game, () => IsReady(daily));
        }
        Assert.All(quests(), static quest => Assert.True(quest.IsCollected, $"{quest.Type}"));
        game.Play("tap back", "wait 0.5");
        CampaignJourney.ClearTheWay(game);
    }

    /// <summary>
    /// Works out which row shows the quest, scrolls there and taps its Go. The quest must be
    /// neither hidden nor collected, or it has no row.
    /// </summary>
    internal static void GoTo(Journey game, Enum type)
    {
        // Must repeat the filter and the order of the list on the screen. OrderByDescending keeps
        // quests of equal completion in the order in which they were loaded.
        var shown = UserData
            .Quests.Load(daily: type is QuestDailyType)
            .Where(quest => !quest.IsCollected && !quest.IsHidden)
            .OrderByDescending(quest => quest.CompletionRate);
        var row = shown.ToList().FindIndex(quest => quest.Type.Equals(type));
        var list = UI_QuestsPopup.Instance!.Node.Find<Engine.Pager>()!.Page!.Get<Listing<TaskRow>>()!;
        // The rows are equally high, so row 3 begins three cell heights down. The wait after it
        // lets the list settle before the row's node is asked for.
        list.Get<Engine.ScrollView>()!.Offset = row * list.Rows.CellHeight;
        game.Play("wait 0.5");
        var wanted = list.Rows.RowOf(row)!.Node;
        // Rows share one name, so this one gets its own for the tap. It is taken back afterwards,
        // or the next search could find the wrong row.
        wanted.Name = "wanted";
        game.Play("tap wanted/go", "wait 1.5");
        wanted.Name = "task";
    }

    [Fact]
    public void What_cannot_be_done_is_not_asked_and_a_veteran_sees_every_ladder()
    {
        using var game = new Journey();
        // A new player has none of these places open yet, and a quest that nobody can fulfil would
        // block the day's list.
        Assert.All(
            (Enum[])
                [QuestDailyType.BattleSewer, QuestDailyType.SpendArenaTickets, QuestWeeklyType.ZoneShopPurchase, QuestWeeklyType.GuildBoss],
            static type => Assert.True(Quest(type).IsHidden, $"{type}")
        );
        Assert.False(Quest(QuestDailyType.BattleCampaign).IsHidden);

        game.Play("give Joe 315 14 7, XpLevel 120, Progress_Campaign 900, Unlocks 65535");
        // With the campaign at 900 there is no fight left to ask for, so the quest that a beginner
        // sees is hidden from the veteran.
        Assert.True(Quest(QuestDailyType.BattleCampaign).IsHidden);
        // Skip(1) leaves out the enum's first value. The ladders must come complete and in the
        // order of the enum.
        Assert.Equal(Enum.GetValues<AchievementType>().Skip(1), UserData.Achievements.Load().Select(static ladder => ladder.Type));
        Assert.All(UserData.Achievements.Load(), static ladder => Assert.Empty(ladder.Condition));
    }

    [Fact]
    public void The_techno_arenas_ladders_wait_for_the_level_it_opens_at()
    {
        using var game = new Journey();
        game.Play("give XpLevel 18");
        // The same object is asked at level 18 and at 19, so its condition must follow the
        // player's level and not be fixed when it is made.
        var ladder = new AchievementData(AchievementType.TechnoRun, 0);
        Assert.Contains("19", ladder.Condition);
        game.Play("give XpLevel 19");
        Assert.Empty(ladder.Condition);
    }

    [Fact]
    public void The_calendars_day_lights_only_the_tavern_until_it_is_claimed()
    {
        using var game = new Journey();
        game.Play("give Joe 5, XpLevel 14, Unlocks 65535", "week battleship");
        // Marks the event gift as taken today directly in the backend, so it cannot light a badge
        // of its own. The restart below makes the client read the change.
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => player.Records.Get(DailyGiftRecord.Key).EventDailyGiftLastCollected = player.Day
        );
        game.Play("restart", "event BiWeeklyCard");
        EventJourney.Claim(game);
        game.Play("leave", "event Battleship", "wait 2", "leave"); // opening it pays its gift
        Assert.Empty(from entry in EventEntry.Listed() where entry.HasBadge select entry.Type);
        // With the events claimed, their badge must be off while the calendar still wants the
        // player. Claiming the days then ends that as well.
        Assert.Equal((false, true), (Notices.IsOn(LobbySpot.Events), UserData.Daily.WantsPlayer));
        game.Play("open Tavern", "wait 1", "tap claim days", "wait 0.5", "leave");
        Assert.False(UserData.Daily.WantsPlayer);
    }

    static void Summon(Journey game, string button)
    {
        game.Tap(button);
        SummonJourney.Watch(game);
    }

    [Fact]
    public void A_claim_a_second_before_midnight_is_kept()
    {
        using var game = new Journey();
        game.Play("give Joe 5, XpLevel 11, Count_Summon 3", "tap quests", "wait 0.5");
        // Moves to one second before the next day. If the day starts at 00:00 and it is 09:00,
        // that is a step of 14:59:59.
        game.World.Clock.Advance(GameCalendar.StartOfDay(UserData.CurrentDayIndex + 1).AddSeconds(-1) - CloudStats.MivvoNow);
        game.Tap("claim", "track/prize");
        // Read before the day turns, because five seconds later the same statistic belongs to the
        // new day and has to be 0.
        var (points, prize) = (Statistics.GetValue(MivvoStats.DailyPoints), UserData.Quests.GetMilestoneReward(daily: true, 0));
        var owned = Inventory.GetCurrency((Currency)prize.Kind!);
        game.World.Clock.Advance(TimeSpan.FromSeconds(5));
        game.Play("tap back", "wait 1", "tap yes", "wait 1");
        game.ToLobby();
        Assert.Equal((20, 0), (points, UI_QuestsPopup.DailyPoints));
        // The prize must be there once: not lost with the old day's points, and not paid a second
        // time after the message about the new day.
        Assert.Equal(owned, Inventory.GetCurrency((Currency)prize.Kind!));
    }

    [Fact]
    public void Achievements_are_climbed_tier_by_tier_and_fill_their_track()
    {
        using var game = new Journey();
        game.Play("give Joe 30, XpLevel 21, Progress_Campaign 26, Count_Summon 60", "tap quests", "tap tab#3", "wait 0.5");
        // A claim brings the ladder's next tier, which may be ready at once, so the loop goes on
        // until no ladder has one.
        ClaimRows(game, () => UserData.Achievements.Load().Any(ladder => ladder.IsReady));
        Assert.Equal(5, UserData.Achievements.Load().Single(ladder => ladder.Type == AchievementType.CampaignLevel).ProgressIndex);
        game.Tap("track/prize");
        Assert.True(UserData.Achievements.MilestoneProgress > 0);
        Assert.False(UserData.Achievements.WantsPlayer);
        game.Restart();

        // Also the ladders of the late game have a text, a picture and a reward.
        foreach (var ladder in Enum.GetValues<AchievementType>().Skip(1).Select(type => new AchievementData(type, 1)))
        {
            // The keys of texts contain underscores, so one in the description would betray a text
            // that is missing.
            Assert.DoesNotContain("_", ladder.Description);
            Assert.True(Engine.Pictures.Exists(Kit.Atlas, $"quest_icon_{ladder.Type}"), $"{ladder.Type} has no picture.");
            Assert.True(ladder.Current >= 0 && ladder.Required > 0 && ladder.GetRewards()[0].Amount > 0, ladder.Type.ToString());
        }
    }

    [Fact]
    public void The_bounties_give_way_to_the_missions_whose_track_is_opened_by_a_tier()
    {
        using var game = new Journey();
        game.Play(
            "give Joe 120 10, XpLevel 36, Progress_Campaign 300, SummonScrolls 5, Count_Summon 300, Count_Orbs 60, Count_Poker 500",
            "tap bounties"
        );
        foreach (var page in BountyRules.Pages)
        {
            game.Play($"tap tab#{(int)page + 1}", "wait 0.5");
            // Claims until the page's final prize is ready, which is then taken with the button
            // below. The pages count from 0, the tabs from 1.
            ClaimRows(game, () => !UserData.Bounties.Record.IsFinalPrizeReady(TuningDB.Table, page));
            game.Tap("take");
        }
        // The page has been paid out, so a second claim of its first bounty must be refused.
        Assert.False(UserData.Bounties.CollectLocally(BountyRules.BountyPage.Campaign, 0));
        game.Play("tap back", "wait 1", "tap bounties", "wait 1", "listen");
        // The button in the lobby is the same, but with all bounty pages finished it leads to the
        // missions.
        Assert.Equal(ScreenState.Missions, StateManager.ScreenState);
        game.Play("tap back", "open Recruit", "wait 1");
        Summon(game, "x5");
        // A summon of five is spread over the pages by what was recruited, so only the sum over
        // all pages is certain to be 5.
        Assert.Equal(5, RecruitMissionRules.Pages.Sum(page => UserData.RecruitMissions.Record.GetCurrent(page, 0)));
        game.Restart();

        game.Play("recruits 35", "tap missions", "wait 1");
        // Two finished pages are enough to reach the milestones 0 to 3.
        foreach (var page in RecruitMissionRules.Pages.Take(2))
        {
            game.Play($"tap tab#{(int)page + 1}", "wait 0.5");
            ClaimRows(game, () => UserData.RecruitMissions.Record.GetCurrent(page, RecruitMissionRules.Steps) < RecruitMissionRules.Steps);
            game.Tap("take");
        }
        game.Play("tap milestones", "wait 1");
        ClaimRows(game, () => UserData.RecruitMissions.CountReadyMilestones() > 0);
        Assert.Equal([0, 1, 2, 3], UserData.RecruitMissions.Record.Milestones);
        // The bought tier opens milestones 4 and 5, which the finished missions have already
        // earned, so they are ready to claim at once.
        game.Play("tap unlock", "wait 0.5", "tap buy", "tap pay", "wait 1", "vip");
        ClaimRows(game, () => UserData.RecruitMissions.CountReadyMilestones() > 0);
        Assert.Equal([0, 1, 2, 3, 4, 5], UserData.RecruitMissions.Record.Milestones);
        game.Restart();

        // After 28 days a new round begins, in which neither the purchase nor the progress of the
        // old one counts.
        game.Play("day +28", "restart");
        Assert.Equal((0, 0), (UserData.RecruitMissions.PurchaseIndex, UserData.RecruitMissions.Record.GetTotalMissionsCurrent()));
    }

    [Fact]
    public void The_calendar_pays_all_days_that_wait_and_the_tracks_pay_one_by_one()
    {
        using var game = new Journey();
        game.Play(
            "give Joe 5, XpLevel 11",
            "logins 31",
            "open Tavern",
            "wait 1",
            "tap claim days",
            "tap track/prize",
            "tap collect reveal",
            "wait 0.5"
        );
        Assert.Equal((31, 1), (UserData.Daily.DailyLastCollection, UserData.Daily.DailyMilestone));
        // The tap on the third prize also pays the second. Each has a reveal of its own, hence two
        // collects, and the milestone goes from 1 to 3.
        game.Play("tap track/prize#3", "tap collect reveal", "wait 1", "tap collect reveal", "wait 1"); // each is shown
        Assert.Equal(3, UserData.Daily.DailyMilestone);
        game.Play("leave", "open Settings");
        for (var i = 0; i < 2; i++)
            game.Play("tap level rewards", "wait 2", "key Escape", "wait 1");
        // Each visit pays one level reward, so after two of them the count is 2 and no further one
        // is ready.
        Assert.Equal((2, false), (UserData.Daily.XpMilestone, UserData.Daily.IsXpMilestoneReady));
        game.Restart();
    }

    [Fact]
    public void Level_ten_ends_the_beginners_list_and_mails_what_was_ready()
    {
        using var game = new Journey();
        // The XP lifts the player from level 9 to 10 while some beginner's quests are ready but
        // unclaimed. The list has to be seen before that and be gone after it.
        game.Play(
            "give Smith 21, Sarah 5, Stone 5, Sasuke 5, Kasumi 5, Mohawk 5, XpLevel 9, Progress_Campaign 31, Count_Recruit 6",
            "stalls 1 1 1 1",
            "restart",
            "wait 1",
            "expect campaign quest",
            "give XP 910",
            "wait 4",
            "tap collect level",
            "wait 2",
            "expect no campaign quest",
            "expect quests"
        );
        // There must be just one such letter, with the rewards of the unclaimed quests in this
        // order. A second would pay them twice.
        var letter = Assert.Single(UserData.Mail.Inbox, static mail => mail.Title == LanguageManager.Get("menu_quests"));
        Assert.Equal([Currency.SummonScrolls, Currency.Gold, Currency.ShardsHeroBlue], letter.Rewards.Select(static reward => reward.Kind));
        game.Restart();
    }
}
