/*
 * Checks the hall of fame: the trophies and achievements a best place earns, the all-time records,
 * and how places are settled when weeks end. Visitor gives a client with the hall unlocked, and
 * Pass moves the clock and logs in, which is when ended weeks are counted. Places count from 0, so
 * 0 is the winner and a smaller number is better. Several tests write scores or places straight
 * into the saved player or the shared world, then compare the profiles that the calls return.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;
using static Rules.Enums.HofAchievements;

namespace BackendTests;

public class FameTests
{
    static TestClient Visitor() => new TestClient().Enter().Reach(Unlock.HallOfFame);

    static void Pass(TestClient client, int days)
    {
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
    }

    /// <summary>
    /// Badge and medal add up to 7 wherever there is a medal: place 9 has medal 3 and badge 4.
    /// Place 499 is the last that earns anything, and a stored value that is negative or not a
    /// number counts as no place.
    /// </summary>
    [Theory]
    [InlineData("0", 0, 0, 7)]
    [InlineData("2", 0, 2, 5)]
    [InlineData("9", 0, 3, 4)]
    [InlineData("10", 1, 4, 3)]
    [InlineData("499", 3, 6, 1)]
    [InlineData("500", null, null, 0)]
    [InlineData("-1", null, null, 0)]
    [InlineData("\"first\"", null, null, 0)]
    public void A_position_earns_its_trophy_medal_badge_and_achievements(string stored, int? trophy, int? medal, int badge)
    {
        using var client = new TestClient().Enter();
        var hall = new FameRecord(FameCounts.Key.Read(new JsonObject { ["arena"] = JsonNode.Parse(stored) }), client.Tuning, 400);
        Assert.Equal((trophy, medal, badge), (hall.GetTrophyTier(HofEvents.Arena), hall.GetMedalTier(HofEvents.Arena), hall.ChatBadge));
        // The badge is expected to equal the number of achievements that are ready, so one column
        // serves for both.
        Assert.Equal((badge, 81), (FameRules.Achievements.Count(hall.IsAchievementReady), hall.CollectionsMax));
    }

    [Fact]
    public void Only_what_is_earned_is_paid_and_only_once()
    {
        using var client = Visitor();
        client.Edit(static player =>
        {
            // Arena gets place 40 and the other events place 300, which is good for one Gold,
            // eleven Bronze and one SetBronze. The lists below each ask for something better than
            // that or for one too many.
            foreach (var ranked in FameRules.All)
                BestRanks.Record(player, ranked.Event, player.Week - 1, ranked.Event == HofEvents.Arena ? 40 : 300, 5);
        });
        var gems = client.Balance(Currency.Gems);
        foreach (
            var forged in (List<HofAchievements>[])
                [
                    [SetSilver],
                    [Platinum],
                    [Gold, Gold],
                    [SetBronze, SetBronze],
                    [None],
                    [.. Enumerable.Repeat(Bronze, 12)],
                ]
        )
            Assert.Contains("not earned", client.Refused(new FameAchievementsCall(forged)));
        client.Call(new FameAchievementsCall([SetBronze, Gold, .. Enumerable.Repeat(Bronze, 11)]));
        client.Call(new FameWelcomeCall());
        client.Refused(new FameWelcomeCall());
        // 200 + 220 + 100 = 520 gems. The refused lists must have added nothing, though some of
        // them held achievements that were earned.
        Assert.Equal(gems + 200 + 11 * 20 + 100, client.Balance(Currency.Gems));
    }

    [Fact]
    public void Generated_players_have_the_trophies_and_records_of_the_past_boards()
    {
        using var client = Visitor();
        var first = GameCalendar.Week(client.Clock.UtcNow) - PastBoards.WeeksBeforeJoining;
        // The records are asked for once before the 15 days and once after, so the second answer
        // must also take in the weeks that ended in between.
        client.Call(new AllTimeRecordsCall());
        Pass(client, 15);
        var records = client.Call(new AllTimeRecordsCall())[AllTimeRecordsCall.Records]!["entries"]!.AsArray();
        Assert.Equal(FameRules.All.Count, records.Count);
        foreach (var (ranked, record) in FameRules.All.Zip(records))
        {
            var expected = new Dictionary<string, int>();
            client.Edit(player =>
            {
                // Rebuilds the boards of the past weeks in which this event ended, with only the
                // residents who had joined by then, as an independent source for the expected
                // values.
                var boards = Enumerable
                    .Range(first, player.Week - first)
                    .Where(week => ranked.EndsIn(player.Tuning, week))
                    .Select(week => PastBoards.AtEndOf(player.World, week))
                    .Select(then => new Board(then.Residents.Where(who => who.Joined <= then.Now), ranked.Board).All)
                    .ToList();
                Assert.Equal(boards.Max(board => board[0][ranked.Board]), StatisticsRules.ParseWeekly((int)record!["rawScore"]!).Score);
                // Takes the first, a middle and a low place of the latest board, or its last row
                // if it is shorter. The place expected for each is the best they had on any of the
                // boards, not the latest.
                foreach (var id in ((int[])[0, 30, 150]).Select(place => boards[^1][Math.Min(place, boards[^1].Count - 1)].Id))
                    expected[id] = boards.SelectMany(board => board.Index()).Where(row => row.Item.Id == id).Min(static row => row.Index);
            });
            foreach (var (id, place) in expected)
            {
                var profile = client.Call(new ProfileCall(id, "fetchHoF"));
                var hall = new FameRecord(FameCounts.Key.Read(profile["HallOfFame"]), client.Tuning, first);
                Assert.Equal(place, hall.GetPosition(ranked.Event));
                // The profile may lack the badge, which then counts as 0.
                Assert.Equal(hall.ChatBadge, (int?)profile["MivvoStats"]!["ChatBadgeIndex"] ?? 0);
            }
        }
    }

    [Theory]
    [InlineData(HofEvents.Battleship)]
    [InlineData(HofEvents.CarSmash)]
    [InlineData(HofEvents.SoloBoss)]
    public void Who_beats_the_best_of_a_week_is_first_and_pushes_them_to_second(HofEvents type)
    {
        using var client = Visitor();
        var ranked = FameRules.Of(type);
        // A score counts only if the event ends in the current week, so the client moves on until
        // that is so.
        while (!ranked.EndsIn(client.Tuning, GameCalendar.Week(client.Clock.UtcNow)))
            Pass(client, 7);
        var (rival, score) = ("", 0);
        client.Edit(player =>
        {
            var best = new Board(PastBoards.AtEndOf(player.World, player.Week).Residents, ranked.Board).All[0];
            (rival, score) = (best.Id, best[ranked.Board] + 1);
            // The solo boss is ranked by the level in its own record, the other events by a weekly
            // statistic that carries the week number with the score.
            if (type == HofEvents.SoloBoss)
                player.Records.Get(SoloBossData.Key).SoloLevel = score;
            else
                player.Statistics[ranked.Board] = StatisticsRules.FormatWeekly(player.Week, score);
            player.World.Store.Set("fame", "week", player.Week - 1); // earlier weeks count for nothing here
        });
        Pass(client, 7);
        var own = client.Call(new ProfileCall(client.PlayerId, "fetchHoF"));
        Assert.Equal((0, score), ((int)own["HallOfFame"]![$"{type}"]!, (int)own["MivvoStats"]![$"{ranked.Best}"]!));
        Assert.Equal(1, (int)client.Call(new ProfileCall(rival, "fetchHoF"))["HallOfFame"]![$"{type}"]!);
    }

    [Fact]
    public void A_slots_winner_gets_a_letter_for_each_week_of_the_record_also_after_an_absence()
    {
        using var client = Visitor();
        while (!SlotsRules.IsOn(GameCalendar.Week(client.Clock.UtcNow)))
            Pass(client, 7);
        client.Edit(static player => player.Statistics[StatisticsType.EventSlots] = 900_000);
        // The 0 is a second login on the same day and must not bring another letter, while the 22
        // days must bring one for each week missed. Together they are 36 days, five weeks and a
        // day.
        foreach (var days in (int[])[7, 0, 7, 22])
            Pass(client, days);
        Assert.Equal(0, (int)client.Record(UserDataType.HallOfFame)["Slots"]!);
        // The rival's higher score belongs to next week, so the player holds the record for one
        // more week: five letters and this one make six. The place in the hall stays 0 because it
        // is the best ever reached.
        client.Edit(static player =>
            PastBoards.AddAccount(player.World, player.World.Residents[0].Id, HofEvents.Slots, player.Week + 1, place: 0, score: 950_000)
        );
        Pass(client, 21);
        Assert.Equal(6, client.Record(UserDataType.MailData).AsArray().Count(static mail => mail!.ToJsonString().Contains("msg_Slots")));
        Assert.Equal(0, (int)client.Call(new ProfileCall(client.PlayerId, "fetchHoF"))["HallOfFame"]!["Slots"]!);
    }

    [Fact]
    public void After_a_record_holder_is_deleted_every_event_has_a_record_again()
    {
        using var client = Visitor();
        client.Call(new AllTimeRecordsCall());
        client.Edit(static player => BestRanks.Record(player, HofEvents.Slots, player.Week - 1, 0, 900_000));
        Assert.Contains(client.PlayerId, Holders());
        client.Call(new DeleteAccountCall());
        // Another device logs in as a new player, so the records are asked for by someone other
        // than the deleted account.
        client.Device = "device-two";
        client.Enter().Reach(Unlock.HallOfFame);
        Assert.Equal(FameRules.All.Count, Holders().Count);

        List<string?> Holders() =>
            [
                .. client.Call(new AllTimeRecordsCall())[AllTimeRecordsCall.Records]!["entries"]!
                    .AsArray()
                    .Select(one => (string?)one!["PlayFabId"]),
            ];
    }
}
