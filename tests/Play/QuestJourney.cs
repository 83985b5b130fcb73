using Game;
using Game.Quests;
using Game.Stall;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

public sealed class QuestJourney
{
    /// <summary>Taps Claim on the first row until there is none, and celebrates the VIP levels that come of it.</summary>
    static void ClaimRows(Journey game, Func<bool> isAnyReady)
    {
        for (var taps = 0; isAnyReady(); taps++)
        {
            Assert.True(taps < 60, "A claim does not take.");
            game.Play("tap claim", "wait 0.1", "vip");
        }
    }

    static bool IsReady(bool daily) => UserData.Quests.Load(daily).Any(quest => quest.IsReady);

    [Fact]
    public void Eight_days_of_quests_are_played_claimed_and_dealt_anew()
    {
        using var game = new Journey();
        game.Play(
            "give Joe 20 4, Smith 20 4, Sarah 5, Stone 5, Sasuke 5, Kasumi 5, XpLevel 11, Progress_Campaign 3, Gold 9000000, Gems 5000, Ooze 3000, SummonScrolls 60, Orbs 5",
            "rooms 200",
            "guild member",
            "give Tickets 200"
        );
        var week = UserData.CurrentWeekIndex;
        for (var day = 1; day <= 8; day++)
        {
            Assert.Equal(
                (day, 0, 0),
                (UserData.Daily.DayStreak, UI_QuestsPopup.DailyPoints, UserData.Quests.CurrentCollection(daily: true))
            );
            Assert.Equal(UserData.CurrentWeekIndex == week && day > 1, UserData.Quests.CurrentPoints(daily: false) > 0);
            Assert.All(UserData.Quests.Load(daily: true).Where(quest => !quest.IsHidden), quest => Assert.True(quest.Place.IsOpen));

            game.Play("stalls 1 2 5");
            for (var run = 0; run < 5; run++)
            {
                game.Play("tap open stall", "wait 1");
                game.World.Clock.Advance(StoreManager.StoresData[WeaponType.Nunchucks].Duration);
                game.Play("wait 1", "tap collect stall");
                CampaignJourney.ClearTheWay(game);
            }
            if (day is 1 or 8)
            {
                CampaignJourney.Fight(game);
                game.Play("leave", "wait 1");
            }
            Assert.Equal(
                day is 1 or 8,
                UserData.Quests.Load(daily: true).Single(quest => quest.Type is QuestDailyType.BattleCampaign).IsReady
            );
            game.Play("tap quests", "wait 0.5");
            Assert.True(IsReady(daily: true));
            ClaimRows(game, () => IsReady(daily: true));
            GoTo(game, QuestDailyType.UseSummon);
            if (UserData.IsFreeSummonAvailable)
                Summon(game, "free");
            Summon(game, "x5");
            if (day == 1)
            {
                game.Play("tap recruit_orbs_title", "wait 1");
                Summon(game, "x5");
            }
            game.Play("tap back", "wait 0.5");
            Assert.Equal(ScreenState.Quests, StateManager.ScreenState);
            ClaimRows(game, () => IsReady(daily: true));

            GoTo(game, QuestDailyType.MarketPurchase);
            game.Play("listen", "tap offer#2", "tap confirm", "wait 1", "tap back", "wait 0.5");
            Assert.True(IsReady(daily: true));
            ClaimRows(game, () => IsReady(daily: true));

            GoTo(game, QuestDailyType.GuildShopRoll);
            game.Play("listen", "tap dojo", "tap spin", "wait 8", "leave", "tap quests", "wait 0.5");
            Assert.True(IsReady(daily: true));
            ClaimRows(game, () => IsReady(daily: true));

            GoTo(game, QuestDailyType.LevelUpHero);
            game.Play("tap cards/card", "wait 1", "tap level up", "tap back", "wait 0.5", "tap back", "wait 0.5");
            Assert.True(IsReady(daily: true));
            ClaimRows(game, () => IsReady(daily: true));
            game.Play("tap track/prize");
            Assert.Equal(UI_QuestsPopup.DailyPoints / QuestRules.DailyStep, UserData.Quests.CurrentCollection(daily: true));
            if (day == 1)
            {
                game.Play("tap tab#2", "wait 0.5");
                ClaimRows(game, () => IsReady(daily: false));
                game.Play("tap track/prize");
                Assert.Equal(1, UserData.Quests.CurrentCollection(daily: false));
            }
            game.Play("tap back", "wait 0.5");
            game.Restart();
            game.World.Clock.Advance(GameCalendar.StartOfDay(UserData.CurrentDayIndex + 1).AddMinutes(5) - CloudStats.MivvoNow);
            game.Play("restart", "wait 1", "tap collect welcome", "wait 1.5");
        }
    }

    [Fact]
    public void The_quests_of_the_later_places_are_played_and_claimed_in_two_weeks()
    {
        using var game = new Journey();
        game.Play("give Smith 40, Sarah 40, Stone 40, Sasuke 40, Kasumi 40, Mohawk 40, XpLevel 60, Progress_Campaign 30, Unlocks 65535");
        for (var week = 0; week < 2; week++)
        {
            game.Play(
                "give PokerChips 10, TavernRolls 40, ShardsHeroBlue 250, ShardsHeroPurple 250",
                "rolls Tavern 305 305 305 305 305 305 305"
            );
            Finish(game, [QuestDailyType.UseClawMachine], () => game.Play("open Casino", "wait 1", "tap use", "wait 3"));
            Finish(
                game,
                [QuestDailyType.GetTavern3Star, QuestWeeklyType.GetTavern4Star],
                () =>
                {
                    game.Play("open Tavern", "wait 1", "tap tab#2", "wait 1", "tap reveal", "wait 3");
                    if (UserData.Tavern.Rerolled.Count > 0)
                        game.Play("tap reroll", "wait 4");
                    game.Play("tap tv#1", "tap tv#2", "tap tv#3", "tap tv#4", "tap tv#5", "tap tv#6", "tap tv#7", "wait 3");
                }
            );
            Finish(
                game,
                [QuestDailyType.HeroSpawnBlue, QuestWeeklyType.HeroSpawnPurple],
                () =>
                {
                    game.Play("open Recruit", "wait 1", "tap recruit_cartridges_title", "wait 1", "tap super shards", "wait 0.5");
                    Summon(game, "summon");
                    game.Play("tap elite shards", "wait 0.5");
                    Summon(game, "summon");
                }
            );
            Finish(
                game,
                [QuestDailyType.BattleSewer],
                () =>
                {
                    game.Play("open Sewer", "listen", "tap enter", "tap fight", "tap auto");
                    SewerJourney.Fight(game);
                }
            );
            game.Play("give " + string.Join(", ", Enumerable.Repeat("Joe", 15)));
            Finish(
                game,
                [QuestWeeklyType.HeroFusion],
                () => game.Play("open Ascend", "tap promote all", "wait 0.4", "tap confirm", "until continue", "key escape", "wait 0.5")
            );
            game.Play("stalls 1 2 1 30", "give Gold 9000000, SteelBeam 5, Hammer 5", "wait 1");
            Finish(
                game,
                [QuestWeeklyType.ZoneShopPurchase],
                () =>
                {
                    game.Play("tap stall key", "tap level up", "wait 0.5", "tap level up", "wait 0.5");
                    Assert.Equal(3, StoreManager.StoresData[WeaponType.Nunchucks].Level);
                    game.Play("tap globe shop", "wait 1", $"tap offer#{week + 1}", "tap yes", "wait 0.5");
                }
            );
            game.Play("day +7", "restart");
        }
    }

    /// <summary>The quests are open before the play, done after it, and their claims outlast a restart.</summary>
    static void Finish(Journey game, Enum[] types, Action play)
    {
        IEnumerable<QuestData> Quests() =>
            types.Select(static type => UserData.Quests.Load(type is QuestDailyType).Single(quest => quest.Type.Equals(type)));

        Assert.All(Quests(), static quest => Assert.False(quest.IsHidden || quest.IsReady || quest.IsCollected, $"{quest.Type}"));
        play();
        Assert.All(Quests(), static quest => Assert.True(quest.IsReady, $"{quest.Type}: {quest.Current} of {quest.Required}"));
        game.Restart();
        game.Play("wait 1", "tap quests", "wait 1");
        ClaimRows(game, () => IsReady(daily: true));
        game.Play("tap tab#2", "wait 0.5");
        ClaimRows(game, () => IsReady(daily: false));
        game.Play("tap back", "wait 0.5");
        game.Restart();
        Assert.All(Quests(), static quest => Assert.True(quest.IsCollected, $"{quest.Type}"));
    }

    internal static void GoTo(Journey game, Enum type)
    {
        var shown = UserData
            .Quests.Load(daily: true)
            .Where(quest => !quest.IsCollected && !quest.IsHidden)
            .OrderByDescending(quest => quest.CompletionRate);
        var row = shown.ToList().FindIndex(quest => quest.Type.Equals(type));
        var list = UI_QuestsPopup.Instance!.Node.Find<Listing<TaskRow>>()!;
        list.Get<Engine.ScrollView>()!.Offset = row * list.Rows.CellHeight;
        game.Play("wait 0.5");
        list.Rows.RowOf(row)!.Node.Name = "wanted";
        game.Play("tap wanted/go", "wait 1.5");
        list.Rows.RowOf(row)!.Node.Name = "task";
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
        game.World.Clock.Advance(GameCalendar.StartOfDay(UserData.CurrentDayIndex + 1).AddSeconds(-1) - CloudStats.MivvoNow);
        game.Tap("claim", "track/prize");
        var (points, prize) = (Statistics.GetValue(MivvoStats.DailyPoints), UserData.Quests.GetMilestoneReward(daily: true, 0));
        var owned = Inventory.GetCurrency((Currency)prize.Kind!);
        game.World.Clock.Advance(TimeSpan.FromSeconds(5));
        game.Play("tap back", "wait 1", "tap yes", "wait 1");
        game.ToLobby();
        Assert.Equal((20, 0), (points, UI_QuestsPopup.DailyPoints));
        Assert.Equal(owned, Inventory.GetCurrency((Currency)prize.Kind!));
    }

    [Fact]
    public void Achievements_are_climbed_tier_by_tier_and_fill_their_track()
    {
        using var game = new Journey();
        game.Play("give Joe 30, XpLevel 21, Progress_Campaign 26, Count_Summon 60", "tap quests", "tap tab#3", "wait 0.5");
        ClaimRows(game, () => UserData.Achievements.Load().Any(ladder => ladder.IsReady));
        Assert.Equal(5, UserData.Achievements.Load().Single(ladder => ladder.Type == AchievementType.CampaignLevel).ProgressIndex);
        game.Tap("track/prize");
        Assert.True(UserData.Achievements.MilestoneProgress > 0);
        Assert.False(UserData.Achievements.WantsPlayer);
        game.Restart();

        // Also the ladders of the late game have a text, a picture and a reward.
        foreach (var ladder in Enum.GetValues<AchievementType>().Skip(1).Select(type => new AchievementData(type, 1)))
        {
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
            ClaimRows(game, () => !UserData.Bounties.Record.IsFinalPrizeReady(TuningDB.Table, page));
            game.Tap("take");
        }
        Assert.False(UserData.Bounties.CollectLocally(BountyRules.BountyPage.Campaign, 0));
        game.Play("tap back", "wait 1", "tap bounties", "wait 1", "listen");
        Assert.Equal(ScreenState.Missions, StateManager.ScreenState);
        game.Play("tap back", "open Recruit", "wait 1");
        Summon(game, "x5");
        Assert.Equal(5, RecruitMissionRules.Pages.Sum(page => UserData.RecruitMissions.Record.GetCurrent(page, 0)));
        game.Restart();

        game.Play("recruits 35", "tap missions", "wait 1");
        foreach (var page in RecruitMissionRules.Pages.Take(2))
        {
            game.Play($"tap tab#{(int)page + 1}", "wait 0.5");
            ClaimRows(game, () => UserData.RecruitMissions.Record.GetCurrent(page, RecruitMissionRules.Steps) < RecruitMissionRules.Steps);
            game.Tap("take");
        }
        game.Play("tap milestones", "wait 1");
        ClaimRows(game, () => UserData.RecruitMissions.CountReadyMilestones() > 0);
        Assert.Equal([0, 1, 2, 3], UserData.RecruitMissions.Record.Milestones);
        game.Play("tap unlock", "wait 0.5", "tap buy", "tap pay", "wait 1", "vip");
        ClaimRows(game, () => UserData.RecruitMissions.CountReadyMilestones() > 0);
        Assert.Equal([0, 1, 2, 3, 4, 5], UserData.RecruitMissions.Record.Milestones);
        game.Restart();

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
        game.Play("leave", "open Settings");
        for (var i = 0; i < 2; i++)
            game.Play("tap level rewards", "wait 2", "key Escape", "wait 1");
        Assert.Equal((2, false), (UserData.Daily.XpMilestone, UserData.Daily.IsXpMilestoneReady));
        game.Restart();
    }
}
