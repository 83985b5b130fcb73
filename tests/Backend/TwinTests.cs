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
    /// <summary>Still lost at an event's end. Whoever mends one deletes its line.</summary>
    static readonly string[] lost = ["ClaimExamples.Donuts", "ClaimExamples.HammersSent"];

    static readonly Dictionary<string, MethodInfo> examples = (
        from function in ServerFunctions.FindMarked<ServerFunctionAttribute>()
        where function.IsDefined(typeof(EarnedRewardAttribute))
        from type in typeof(TwinTests).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where method.GetCustomAttribute<JunkExampleAttribute>() is { IsMove: false }
        where method.ReturnType == function.GetParameters()[1].ParameterType
        select (Name: $"{type.Name}.{method.Name}", method)
    ).ToDictionary();

    public static TheoryData<string> Rewards => [.. examples.Keys.Except(lost).Order()];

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
            Assert.Empty(twins.Differences());
            return;
        }
        Assert.Fail("It could be claimed in none of the weeks.");
    }

    /// <summary>A guild's member on the last day of each kind of week.</summary>
    public sealed class Members : IDisposable
    {
        internal IReadOnlyList<TestClient> ByWeek { get; } =
        [
            Member(static week => week % 4 == 0),
            Member(static week => week % 4 == 1),
            Member(static week => week % 4 == 2),
            Member(static week => week % 4 == 3),
            Member(EventCalendar.IsHolidayWeek),
        ];

        static TestClient Member(Func<int, bool> fits)
        {
            var client = EventTests.In(fits);
            client.Edit(player =>
            {
                Forger.Advance(player, Standing.Rich);
                Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(60), player.Now);
            });
            client.Clock.Advance(TimeSpan.FromDays(6));
            return client.Enter().WithLargeBag();
        }

        public void Dispose()
        {
            foreach (var member in ByWeek)
                member.Dispose();
        }
    }
}
