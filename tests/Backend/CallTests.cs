using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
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
    /// Calls that an older version has saved on a player's device are sent after the update, in their old form. Add the line of each call
    /// that ships, and never change one: where a form has changed, an <see cref="OldFormAttribute"/> method reads the old one.
    /// </summary>
    [Fact]
    public void Released_calls_are_still_understood() =>
        Assert.All(
            File.ReadLines(Path.Combine(AppContext.BaseDirectory, "released-calls.txt")),
            static line =>
            {
                var (name, sent) = (line[..line.IndexOf('{')].Split(' '), line[line.IndexOf('{')..]);
                var parameters = JsonNode.Parse(sent)!.AsObject();
                if (name[1] != "")
                    parameters["name"] = name[1];
                var read = Calls.Write((ICall)ServerFunctions.Read(name[0], parameters));
                Assert.True(Values(read.ToJsonString()) >= Values(sent), $"Of {line} only {read.ToJsonString()} is read.");
            }
        );

    static int Values(string json) => Regex.Count(json, @"text\b|\b7\b|true|2028-02-29");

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

    /// <summary>Another backend must understand our client. After a wanted change, take over the lines that the test prints.</summary>
    [Fact]
    public void Calls_keep_their_form_on_the_wire()
    {
        var lines = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "wire.txt")).ToList();
        var now = WireForms.All.ToList();
        Assert.True(
            lines.SequenceEqual(now),
            $"Gone from wire.txt:\n{string.Join('\n', lines.Except(now))}\nNew:\n{string.Join('\n', now.Except(lines))}"
        );
    }
}
