/*
 * Checks how FriendProfile reads loosely shaped JSON: scores that expire, keys in several
 * spellings, and values of the wrong type. Each test passes a short text through Read and looks at
 * the resulting properties.
 */
using System.Text.Json.Nodes;
using Game.Profiles;
using static Rules.Enums;

namespace Game.Tests.Profiles;

public class FriendProfileTests
{
    public FriendProfileTests() => Tables.Load();

    static FriendProfile Read(string json) => new(JsonNode.Parse(json));

    /// <summary>
    /// The week stands in the millions: in week 100, a score from one week ago is 99,000,250 and
    /// yields 250 or, when expired, 0. EventSlots last for the current week only, TechnoPoints also
    /// for the one after, and ArenaPoints still count after five.
    /// </summary>
    [Theory]
    [InlineData("EventSlots", StatisticsType.EventSlots, 0, 250)]
    [InlineData("eventSlots", StatisticsType.EventSlots, 1, 0)]
    [InlineData("TechnoPoints", StatisticsType.TechnoPoints, 1, 250)]
    [InlineData("TechnoPoints", StatisticsType.TechnoPoints, 2, 0)]
    [InlineData("arenaPoints", StatisticsType.ArenaPoints, 5, 250)]
    public void A_score_that_carries_its_week_counts_only_in_its_time(string key, StatisticsType statistic, int weeksAgo, int expected) =>
        Assert.Equal(expected, Read($$"""{"{{key}}":{{(MivvoHelper.CurrentWeekIndex - weeksAgo) * 1_000_000 + 250}}}""")[statistic]);

    [Fact]
    public void Other_spellings_are_read_and_wrong_shapes_are_skipped()
    {
        var profile = Read(
            """
            {"titleDisplayName":"Kiki","leaderboardCampaign":"77","LastLoginInMinutes":0,"LastLogin":"2026-01-01T00:00:00Z","tag":"friendrequester",
             "MivvoStats":{"ChatBadgeIndex":3,"Nonsense":1},"Team":"six","HallOfFame":4,"XpLevel":null,"":1,
             "_BestTeamBlue":{"heroes":[{"heroIndex":1,"battleIndex":0}]}}
            """
        );
        Assert.Equal(
            ("Kiki", 77, 3, FriendProfile.TagType.FriendRequester),
            (profile.ShownName, profile.ProgressCampaign, profile.ChatBadge, profile.Tag)
        );
        // The text in LastLogin does not set the date, which stays at ZeroDate with
        // LastLoginInMinutes at 0.
        Assert.Equal(CloudStats.ZeroDate, profile.LastLogin);
        // The unknown statistic is dropped and its valid neighbour is kept.
        Assert.Single(profile.MivvoStats!);
        Assert.Empty(profile.BestFactionTeams);
        Assert.Null(profile.ArenaDefenseTeam);
        Assert.Equal(-1, profile.RankPosition);
        // An array instead of an object still makes a profile, filled with defaults.
        Assert.Equal("[GUEST_0000]", Read("[]").GuestId);
    }
}
