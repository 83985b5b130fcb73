using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Backend.Host;
using Rules;

namespace BackendTests;

public class CallTests
{
    [Fact]
    public void Each_call_has_exactly_one_function_or_is_a_stand_in()
    {
        var served = ServerFunctions.All.Select(function => function.Request.Name).Order();
        Assert.Equal(Calls.All.Select(call => call.Name).Order(), served);
        Assert.Distinct(Calls.All.Select(Calls.Describe).Select(call => (call.Function, call.Action)));
    }

    /// <summary>
    /// Both sides read a call's name from its record, so they would agree on a misspelt one. Calls saved on players' devices and
    /// older clients would not. Add a line to released-calls.txt for each call that ships.
    /// </summary>
    [Fact]
    public void Released_calls_keep_their_names()
    {
        var declared = Calls.All.Select(Calls.Describe).Select(call => $"{call.Function} {call.Action}".TrimEnd());
        Assert.Empty(File.ReadLines(Path.Combine(AppContext.BaseDirectory, "released-calls.txt")).Except(declared));
    }

    /// <summary>Registries bind their methods on first use, so a wrong signature would otherwise fail only in front of a player.</summary>
    [Fact]
    public void Every_registry_binds()
    {
        foreach (var type in typeof(ServerFunctions).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters))
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
    }

    /// <summary>A new action of a function that uses up rolls must not forget to be saved. EVENTS_COLLECT serves unrelated events.</summary>
    [Fact]
    public void The_calls_of_a_function_are_all_saved_or_none_is() =>
        Assert.All(
            Calls
                .All.Select(Calls.Describe)
                .Where(call => call.Function != Enums.PlayFabCalls.EVENTS_COLLECT)
                .GroupBy(call => call.Function),
            function => Assert.Single(function.DistinctBy(call => call.Kind.HasFlag(CallKind.Saved)))
        );

    [Theory]
    [InlineData("NO_SUCH_FUNCTION", null)]
    [InlineData("COLLECT_ACTION", "levelbeatCampaign")]
    [InlineData("COLLECT_ACTION", null)]
    [InlineData("XP_LEVEL_UP", "twice")]
    public void An_unknown_function_or_action_is_refused(string function, string? action)
    {
        using var client = new TestClient().Enter();
        Assert.StartsWith("MIVVO_ERRORThere is no call", client.CallRaw(function, new JsonObject { ["name"] = action })!.ToString());
    }

    [Fact]
    public void Calls_keep_their_form_on_the_wire()
    {
        (ICall Call, string Wire)[] cases =
        [
            (new ResetHeroCall("a"), """{"id":"a","name":"reset"}"""),
            (new UpgradeStallCall(0), """{"Index":0}"""),
            (new StallGoldCall(2), """{"index":2,"name":"stallSilverFalse"}"""),
            (new SummonOrbsCall([1, 10]), """{"attemptList":[1,10]}"""),
            (new SummonShardsCall("HeroCard", Index: 0), """{"type":"HeroCard","index":0}"""),
            (new BeatSewerCall(), """{"name":"levelBeatSewer"}"""),
            (new BeatSewerCall(Enums.ColorType.Red), """{"value":0,"name":"levelBeatSewer"}"""),
            (new SaveArtifactsCall(new() { ["Team"] = new() { ["D"] = "H" } }), """{"artifactOwners":{"Team":{"D":"H"}}}"""),
        ];
        Assert.All(cases, each => Assert.Equal(each.Wire, Calls.Write(each.Call).ToJsonString()));
    }
}
