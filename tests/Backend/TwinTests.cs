using System.Reflection;
using Backend;
using Backend.Host;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>Covers every reward that has an example for the junk test, the next one too.</summary>
public sealed class TwinTests(TwinTests.Members members) : IClassFixture<TwinTests.Members>
{
    /// <summary>Friends' Donuts wait for the player, but don't pile up from week to week.</summary>
    static readonly string[] lapsing = ["ClaimExamples.Donuts"];

    static readonly Dictionary<string, MethodInfo> examples = (
        from function in ServerFunctions.FindMarked<ServerFunctionAttribute>()
        where function.IsDefined(typeof(EarnedRewardAttribute))
        from type in typeof(TwinTests).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where method.GetCustomAttribute<JunkExampleAttribute>() is { IsMove: false }
        where method.ReturnType == function.GetParameters()[1].ParameterType
        select (Name: $"{type.Name}.{method.Name}", method)
    ).ToDictionary();

    public static TheoryData<string> Rewards => [.. examples.Keys.Except(lapsing).Order()];

    [Theory, MemberData(nameof(Rewards))]
    public void What_is_ready_at_an_events_end_is_not_lost(string reward)
    {
        foreach (var member in members.ByWeek)
        {
            using var twins = new Twins(member);
            ICall? claim = null;
            twins.Both(twin => twin.Edit(player => claim = (ICall?)examples[reward].Invoke(null, [player])));
            if (claim is null || !twins.Claim(claim))
                continue; // not in this week
            Assert.Equal("", string.Join("; ", twins.Differences()));
            return;
        }
        Assert.Fail("It could be claimed in none of the weeks.");
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void A_week_in_which_all_was_played_ends_alike(int week)
    {
        using var twins = new Twins(members.ByWeek[week]);
        List<ICall> claims = [];
        foreach (var reward in examples.Where(example => !lapsing.Contains(example.Key)))
            twins.Both(twin =>
            {
                ICall? claim = null;
                twin.Edit(player => claim = (ICall?)reward.Value.Invoke(null, [player]));
                if (claim is not null && !claims.Contains(claim))
                    claims.Add(claim);
            });
        for (var round = 0; round < 3; round++) // one claim may make the next one ready
            foreach (var claim in claims)
                twins.Claim(claim);
        Assert.Equal("", string.Join("; ", twins.Differences(isAway: true)));
    }

    /// <summary>A guild's member on the last day of each kind of week, and on a day in the middle of the events that have daily tasks.</summary>
    public sealed class Members : IDisposable
    {
        internal IReadOnlyList<TestClient> ByWeek { get; } =
        [
            Member(static week => week % 4 == 0),
            Member(static week => week % 4 == 1),
            Member(static week => week % 4 == 2),
            Member(static week => week % 4 == 3),
            Member(EventCalendar.IsHolidayWeek),
            Member(static week => week % 4 == 3, day: 4),
        ];

        static TestClient Member(Func<int, bool> fits, int day = 6)
        {
            var client = EventTests.In(fits);
            client.Edit(player =>
            {
                Forger.Advance(player, Standing.Rich);
                Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(60), player.Now);
            });
            client.Clock.Advance(TimeSpan.FromDays(day));
            return client.Enter().WithLargeBag();
        }

        public void Dispose()
        {
            foreach (var member in ByWeek)
                member.Dispose();
        }
    }
}
