using System.Text.Json.Nodes;
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>Ladders that are climbed over weeks: bounties, achievements, summoning missions.</summary>
public class QuestTests
{
    [JunkExample]
    static DailyQuestsCall DailyQuest(Player player)
    {
        player.Counters[MivvoStats.Count_Summon] += 1000;
        return new([nameof(QuestDailyType.UseSummon)], 1);
    }

    [JunkExample]
    static WeeklyQuestsCall WeeklyQuest(Player player)
    {
        player.Counters[MivvoStats.Count_ArenaWins] += 1000;
        return new([nameof(QuestWeeklyType.ArenaWins)], 1);
    }

    [JunkExample]
    static DailySaleCall QuestBundle(Player player)
    {
        player.Counters[MivvoStats.DailyPoints] += DailySaleRules.Required(player.Tuning, 0);
        return new([0]);
    }

    [Fact]
    public void The_next_welcome_shows_what_a_new_day_has_paid_for_the_last()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Tavern);
        List<Reward> left = [QuestPeriod.Daily.GetReward(client.Tuning, 0)];
        client.Edit(player =>
        {
            player.Counters[MivvoStats.Count_Summon] += 1000;
            left.AddRange(
                from slot in player.Records.Get(TavernRules.Board).Index().Skip(1)
                where TavernRules.IsOpen(player.Tuning, slot.Index, player.XpLevel)
                select TavernRules.GetPrize(player.Tuning, slot.Item, player.XpLevel)
            );
        });
        client.Call(new TavernCall([0]));
        for (var days = 0; days < 2; days++) // the window does not open on every day
        {
            client.Clock.Advance(TimeSpan.FromDays(1));
            client.Restart();
            Assert.Equal(MailRewards.Write(left).OrderBy(static one => one.Key).Select(Text), Shown());
        }
        client.Call(new WelcomeBackCall());
        Assert.Empty(Shown());

        IEnumerable<string> Shown() =>
            client.Record(UserDataType.DailyGiftData)["Unclaimed"]!.AsObject().OrderBy(static one => one.Key).Select(Text);
        static string Text(KeyValuePair<string, JsonNode?> reward) => $"{reward}";
    }

    [Fact]
    public void A_beginner_hears_nothing_of_quests_that_they_cannot_see_yet()
    {
        using var client = new TestClient().Enter();
        client.Edit(static player => player.Counters[MivvoStats.Count_Summon] += 1000);
        client.Clock.Advance(TimeSpan.FromDays(7));
        client.Restart();
        client.Edit(static player => Assert.False(player.Records.Has(UserDataType.MailData)));
        Assert.Empty(client.Record(UserDataType.DailyGiftData)["Unclaimed"]!.AsObject());
    }

    [Fact]
    public void Bounties_pay_once_and_the_full_page_once_more()
    {
        using var client = new TestClient().Enter();
        Assert.Contains("earned", client.Refused("BOUNTY_COLLECT", Claim(0)));
        client.Edit(player =>
            player.Statistics[StatisticsType.Progress_Campaign] = player.Tuning.GetValue(TuningStats.Bounties_CampaignLevels, 0)
        );
        Assert.Contains("earned", client.Refused("BOUNTY_COLLECT", Claim(0, 1)));
        client.Call("BOUNTY_COLLECT", Claim(0, 0));
        client.Call("BOUNTY_COLLECT", Claim(0));
        Assert.Equal(BountyRules.GetPrize(client.Tuning, BountyRules.BountyPage.Campaign, 0).Amount, client.Balance(Currency.Gold));

        Assert.Contains("not there", client.Refused("BOUNTY_HERO_COLLECT", Final()));
        client.Edit(player =>
            player.Statistics[StatisticsType.Progress_Campaign] = player.Tuning.GetMax(TuningStats.Bounties_CampaignLevels)
        );
        client.Call("BOUNTY_COLLECT", Claim([.. Enumerable.Range(0, client.Tuning.GetCount(TuningStats.Bounties_CampaignLevels))]));
        client.Call("BOUNTY_HERO_COLLECT", Final());
        Assert.Equal(BountyRules.GetFinalPrize(client.Tuning, BountyRules.BountyPage.Campaign).Amount, client.Balance(Currency.PokerChips));
        Assert.Contains("not there", client.Refused("BOUNTY_HERO_COLLECT", Final()));

        static JsonObject Claim(params int[] nodes) => new() { ["bountyType"] = "Campaign", ["bounties"] = $"[{string.Join(',', nodes)}]" };
        static JsonObject Final() => new() { ["bountyType"] = "Campaign", ["bountyIndex"] = 0 };
    }

    [Fact]
    public void Achievements_pay_every_tier_between_then_and_now()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 34);
        Assert.Contains("not reached", client.Refused("ACHIEVEMENTS_ACTION", Tiers(AchievementType.XpLevel10, 4)));
        client.Call("ACHIEVEMENTS_ACTION", Tiers(AchievementType.XpLevel10, 3));
        client.Call("ACHIEVEMENTS_ACTION", Tiers(AchievementType.XpLevel10, 3)); // arrives twice
        var tier = AchievementRules.GetRewards(client.Tuning, AchievementType.XpLevel10, 0, 10);
        Assert.Equal((5 + 3 * tier[0].Amount, 3 * tier[1].Amount), (client.Balance(Currency.SummonScrolls), client.Balance(Currency.VIP)));

        var milestone = new JsonObject { ["attempts"] = 1 };
        Assert.Contains("not reached", client.Refused("ACHIEVEMENTS_ACTION", milestone));
        client.Edit(player => player.Statistics[StatisticsType.Progress_Sewer] = 20);
        client.Call("ACHIEVEMENTS_ACTION", Tiers(AchievementType.Sewer10, 2, milestones: 1)); // five points
        Assert.Contains("not reached", client.Refused("ACHIEVEMENTS_ACTION", milestone));
        client.Refused("ACHIEVEMENTS_ACTION", Tiers((AchievementType)99, 1));

        static JsonObject Tiers(AchievementType type, int tiers, int milestones = 0) =>
            new()
            {
                ["attempts"] = milestones,
                ["attemptDict"] = new JsonObject { [((int)type).ToString()] = tiers },
            };
    }

    [Fact]
    public void No_achievement_can_be_claimed_by_a_new_player()
    {
        using var client = new TestClient().Enter();
        foreach (var type in Enum.GetValues<AchievementType>())
            client.Refused("ACHIEVEMENTS_ACTION", new() { ["attemptDict"] = new JsonObject { [((int)type).ToString()] = 1 } });
    }

    [Fact]
    public void Summoning_missions_count_from_their_opening_and_start_anew_after_four_weeks()
    {
        using var client = new TestClient().Enter().WithLargeBag();
        client.Edit(player => player.Grant(Currency.SummonScrolls, 1000));
        client.Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(100) });
        Assert.Contains("no missions", client.Refused("COLLECT_ACTION", Steps("Red", 0)));
        client.Call("COLLECT_ACTION", new() { ["name"] = "CreateMissions" });
        Assert.Contains("not finished", client.Refused("COLLECT_ACTION", Steps("Red", 0)));

        client.Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(100, 100, 100, 100, 100) });
        client.Call("COLLECT_ACTION", Steps("Red", 0, 1, 2));
        client.Call("COLLECT_ACTION", Steps("Red", 0, 1, 2));
        Assert.Equal(
            Enumerable.Range(0, 3).Sum(step => RecruitMissionRules.GetReward(client.Tuning, ColorType.Red, step).Amount),
            client.Balance(Currency.Gems)
        );
        Assert.Contains("not finished", client.Refused("COLLECT_ACTION", Steps("Red", 9)));
        client.Call("COLLECT_ACTION", Milestones(0));
        Assert.Contains("not reached", client.Refused("COLLECT_ACTION", Milestones(4)));

        client.Clock.Advance(TimeSpan.FromDays(20));
        client.Restart();
        Assert.Single(client.Record(UserDataType.RecruitMissions)["Milestones"]!.AsArray());
        client.Clock.Advance(TimeSpan.FromDays(14));
        client.Restart();
        Assert.Empty(client.Record(UserDataType.RecruitMissions)["Milestones"]!.AsArray());

        static JsonObject Steps(string page, params int[] steps) =>
            new()
            {
                ["name"] = "RecruitMissions",
                ["attemptDictRaw"] = new JsonObject { [page] = new JsonArray([.. steps.Select(step => (JsonNode)step)]) },
            };
        static JsonObject Milestones(int milestone) =>
            new() { ["name"] = "CollectMissionsMilestones", ["attemptList"] = new JsonArray(milestone) };
    }

    [Theory]
    [InlineData(14, PurchaseType.MissionsSale1, false)]
    [InlineData(15, PurchaseType.MissionsSale1, true)]
    [InlineData(45, PurchaseType.MissionsSale2, false)]
    public void A_mission_tier_is_sold_once_in_order_and_only_when_its_first_reward_is_reached(int medals, PurchaseType tier, bool isSold)
    {
        using var client = new TestClient().Enter();
        client.Call(new CreateMissionsCall());
        client.Edit(player =>
        {
            for (var medal = 0; medal < medals; medal++)
                player.Records.Get(MissionsRecord.Key).Collect((ColorType)(medal / 9), medal % 9);
        });
        Assert.Contains("not reached", client.Refused(new MissionMilestonesCall([4])));
        Assert.Equal(isSold, client.Buy(tier));
        Assert.False(client.Buy(tier));
        if (isSold)
            client.Call(new MissionMilestonesCall([4]));
    }
}
