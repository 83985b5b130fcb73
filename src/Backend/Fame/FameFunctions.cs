/*
 * Serves the hall of fame: pays its achievements and welcome gift, answers with the all-time
 * records, mails rewards to record holders and fills in public profiles. Records is the common
 * source for the records call and for AddTo; it has PastBoards read the ended weeks and then pairs
 * each record with its holder. MailRecordRewards works from the same store at login and keeps a
 * mark per event in the player's hidden "Fame" record. CountOf stands apart and makes up counters
 * for generated players from their days, their luck and the perDay rates.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;
using static Rules.Enums.MivvoStats;

namespace Backend;

static class FameFunctions
{
    /// <summary>What a regular player adds to a counter in a day.</summary>
    static readonly Dictionary<MivvoStats, double> perDay = new()
    {
        [Guild_SoloSpawn] = 0.4, // one win in five finds a boss
        [Guild_SoloDefeat] = 2,
        [Guild_MVP] = 0.15,
        [Count_Summon] = 9,
        [Count_Orbs] = 1.5,
        [Count_Poker] = 4,
        [Count_PurpleShards] = 8,
        [Count_ArtifactSpawnPurple] = 0.08,
        [Count_ShopOpenings] = 12,
        [Count_Tavern5Stars] = 0.4,
        [Count_ArenaWins] = 4,
        [Count_PizzaSpent] = 90,
    };

    [ServerFunction, EarnedReward]
    static Claims ClaimAchievements(Player player, FameAchievementsCall request)
    {
        var hall = BestRanks.Of(player);
        foreach (var type in request.AttemptList)
            player.Pay(hall.Collect(type) ?? throw new Refusal("This achievement is not earned yet."));
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims ClaimWelcome(Player player, FameWelcomeCall _)
    {
        Ledger.Collect(player, CollectionType.HallOfFame, 0);
        player.Pay(FameRules.WelcomeGift(player.Tuning));
        return player.Claims;
    }

    // ---------- all-time records ----------

    [ServerFunction]
    static Claims FetchRecords(Player player, AllTimeRecordsCall _)
    {
        // One list feeds both answers, so entry n and profile n belong together; somebody who
        // holds two records appears twice among the profiles.
        var records = Records(player.World);
        player.Claims[AllTimeRecordsCall.Records] = ToJson(player.World, records);
        player.Claims[AllTimeRecordsCall.Profiles] = new JsonArray([.. records.Select(static one => one.Holder.ToJson())]);
        return player.Claims;
    }

    /// <summary>A generated player who has left the town is still found as they were in their record's week.</summary>
    static List<(HofEvents Event, PastBoards.AllTime Record, Profile Holder)> Records(Population world)
    {
        // RecordOf only reads what is stored, so weeks that ended since the last look would be
        // missing without this.
        PastBoards.CatchUp(world);
        return
        [
            .. from ranked in FameRules.All
            let record = PastBoards.RecordOf(world, ranked.Event)
            where record is not null
            let holder = world.Find(record.Id) ?? PastBoards.AtEndOf(world, record.Week).Find(record.Id)
            where holder is not null
            select (ranked.Event, record, holder),
        ];
    }

    static JsonObject ToJson(Population world, List<(HofEvents Event, PastBoards.AllTime Record, Profile Holder)> records) =>
        new()
        {
            ["WeekId"] = world.Week,
            ["entries"] = new JsonArray([
                .. records.Select(static one => new JsonObject
                {
                    ["event"] = one.Event.ToString(),
                    ["rawScore"] = StatisticsRules.FormatWeekly(one.Record.Week, one.Record.Score),
                    ["PlayFabId"] = one.Holder.Id,
                    ["username"] = one.Holder.Name,
                }),
            ]),
        };

    /// <summary>
    /// A letter for each week of a record, also for those that the player was away. Runs after the new day's hooks, which give the final
    /// ranks. Only a winner's login has to read the past boards.
    /// </summary>
    [EachLogin]
    static void MailRecordRewards(Player player)
    {
        if (player.Counters[ChatBadgeIndex] < FameRules.ChatBadgeOf(0) || !FameRules.AreRecordsLaunched(player.Tuning, player.Week))
            return;
        // CatchUp writes the records and the notes of beaten ones that WeeksHeld reads, so it has
        // to come first.
        PastBoards.CatchUp(player.World);
        var mailed = player.Records.Hidden("Fame");
        foreach (var (ranked, _, _) in FameRules.All)
        {
            // The first version kept one week for all records.
            var last = mailed.Int(mailed.ContainsKey($"{ranked}") ? $"{ranked}" : "mailed");
            // WeeksHeld removes the note of a beaten record as it reads it, so it is asked once
            // per event, in the initializer. A record set in week 10 and still held in week 13,
            // last mailed in week 11, gives at most 13 - 11 = 2 letters. The mark then moves to
            // 13, and another login that week sends none.
            for (var weeks = PastBoards.WeeksHeld(player, ranked, last); weeks > 0; weeks--)
            {
                Mail.Send(player, "hof_records_title", $"mail_alltime_reward_msg_{ranked}", FameRules.RecordReward);
                mailed[$"{ranked}"] = player.Week;
            }
        }
    }

    // ---------- profiles ----------

    /// <summary>Adds the best positions, the public counters and progress, and the all-time records for the medals.</summary>
    public static void AddTo(JsonObject profile, Profile who)
    {
        profile[AllTimeRecordsCall.Records] = ToJson(who.World, Records(who.World));
        var (positions, counters) = (new JsonObject(), new JsonObject());
        foreach (var ranked in FameRules.All)
        {
            // Place 0 is the best one, so a missing position is told by null; Put would drop the
            // zero.
            var (position, score) = who.BestIn(ranked);
            if (position is not null)
                positions[ranked.Event.ToString()] = position;
            // A damage score is split over two counters: with a rounder of 1000, say, 12345
            // becomes 12 and 345. Other scores go whole into the first, and Put leaves out their
            // low part of 0.
            var rounder = StatisticsRules.RounderOf(ranked.Best);
            Put(ranked.Best, ranked.IsDamage ? score / rounder : score);
            Put(StatisticsRules.LowPartOf(ranked.Best), ranked.IsDamage ? score % rounder : 0);
        }
        foreach (var counter in FameRules.GuildStats.Concat(FameRules.Stats))
            Put(counter, who.Count(counter));
        Put(ChatBadgeIndex, who.ChatBadge);
        foreach (var statistic in FameRules.Progress)
            profile[statistic.ToString()] = who[statistic];
        (profile[nameof(UserDataType.HallOfFame)], profile[nameof(MivvoStats)]) = (positions, counters);

        void Put(MivvoStats counter, long value)
        {
            if (value > 0)
                counters[counter.ToString()] = value;
        }
    }

    /// <summary>
    /// Days times daily rate times a luck factor from 0.7 to 1.2, cut to a whole number: 100 days
    /// at 9 summons give 630 to 1080. Guild counters share one luck and are 0 without a guild,
    /// while the others each have their own. Apart from that zero, a counter without a rate in
    /// perDay makes the lookup throw.
    /// </summary>
    internal static int CountOf(Resident who, MivvoStats counter) =>
        FameRules.GuildStats.Contains(counter)
            ? (int)(who.Guild is null ? 0 : who.Days * perDay[counter] * who.Luck.About("guild counters").Between(0.7, 1.2))
            : (int)(who.Days * perDay[counter] * who.Luck.About("counter").About((int)counter).Between(0.7, 1.2));
}
