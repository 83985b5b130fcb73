/*
 * Sends malformed, mistyped or out-of-range requests through a TestClient and asserts that they
 * are refused while the same client stays usable. Raw text goes through AskRaw, named functions
 * through CallRaw or Refused, and typed requests through Ask, so different layers of the backend
 * are reached. A client has to Enter before there is a player to load or edit. Clock and Device
 * are changed in the middle of a test, to let a ticket run out or to carry on as a second player.
 */
using System.Text.Json.Nodes;
using Rules;

namespace BackendTests;

public class ForgeryTests
{
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("""{"request": 7}""")]
    [InlineData("""{"request": "DropTables"}""")]
    [InlineData("""{"request": "LoginDevice", "data": {"deviceId": {"a": 1}, "create": "yes"}}""")]
    [InlineData("""{"request": "LoginDevice", "data": {"deviceId": "\ud800aaaaaaaaaaa", "create": true}}""")]
    [InlineData("""{"request": "LoginEmail", "data": {"email": "' OR 1=1 --", "password": "' OR 1=1 --"}}""")]
    [InlineData("""{"request": "GetPlayerInfo", "ticket": "0", "data": {"dataKeys": ["Teams"]}}""")]
    [InlineData("""{"request": "SetDisplayName", "ticket": null, "data": {"displayName": "Somebody"}}""")]
    public void A_broken_or_forged_request_is_an_error_and_the_next_one_works(string request)
    {
        using var client = new TestClient();
        client.Enter();
        // Kept as text so that the last assertion compares the whole save and notices even a
        // partial write. The second Load also proves that the next request is served.
        var before = client.Load().ToJsonString();
        Assert.True(client.AskRaw(request).ContainsKey("error"));
        Assert.Empty(client.Log); // refused, not broken
        Assert.Equal(before, client.Load().ToJsonString());
    }

    [Theory]
    [InlineData("COLLECT_ACTION", """{"name":"campaignAchievement","index":107374182}""")] // the level it asks for would wrap below 0
    [InlineData("COLLECT_ACTION", """{"name":"sewerAchievement","index":214748364}""")]
    [InlineData("COLLECT_ACTION", """{"name":"sewerAchievement","index":4,"value":-1}""")] // no such faction
    [InlineData("COLLECT_ACTION", """{"name":"sewerAchievement","index":4,"value":"-2"}""")]
    [InlineData("COLLECT_ACTION", """{"name":"sewerAchievement","index":4,"value":"Red, Blue"}""")]
    [InlineData("SETTINGS_SAVE", """{"settingsData":"{\"a\":[[[[[[[[[[[[[[[[[[[[1]]]]]]]]]]]]]]]]]]]]}"}""")]
    [InlineData("SETTINGS_SAVE", """{"settingsData":"{\"a\":\"\\ud800\"}"}""")]
    [InlineData("SETTINGS_SAVE", """{"settingsData":"{\"\\ud800\":1}"}""")]
    public void What_no_client_would_send_is_refused(string function, string parameters)
    {
        using var client = new TestClient().Enter();
        // Level and faction statistics are raised first, so that a refusal comes from the
        // parameters and not from a player who is simply too low.
        client.Edit(player =>
        {
            player.Statistics[Enums.StatisticsType.XpLevel] = 60;
            foreach (var faction in Enum.GetValues<Enums.ColorType>())
                player.Statistics[SewerRules.GetStatType(faction)] = 60;
        });
        // The outer JSON parses here. The settingsData value is itself JSON inside a string, so
        // its deep nesting or lone surrogate is first met when the function reads that inner text.
        client.Refused(function, JsonNode.Parse(parameters)!.AsObject());
    }

    [Fact]
    public void A_ticket_opens_one_account_for_a_day()
    {
        using var client = new TestClient();
        client.Enter();
        Assert.Equal("MIVVO_ERRORPLAYFAB_TOKEN_EXPIRED", (string)client.CallRaw("LOGIN_CHECK", withTicket: new string('0', 64))!);
        // One hour more than the day a ticket lasts. The ticket from Enter then gets the same
        // answer as an unknown one, until Login fetches another.
        client.Clock.Advance(TimeSpan.FromHours(25));
        Assert.Equal("MIVVO_ERRORPLAYFAB_TOKEN_EXPIRED", (string)client.CallRaw("LOGIN_CHECK")!);
        client.Login();
        client.Call("LOGIN_CHECK");
    }

    [Fact]
    public void Names_and_records_cannot_carry_sql_or_reach_other_players()
    {
        using var client = new TestClient();
        client.Enter();
        // Remembered now, because PlayerId belongs to the second account once Device changes and
        // Enter runs.
        var victim = client.PlayerId;
        Assert.Equal("Lantern_7", (string)client.Ask(Requests.SetDisplayName, new() { ["displayName"] = "Lantern_7" })["displayName"]!);

        client.Device = "device-two";
        client.Enter();
        Assert.NotEqual(victim, client.PlayerId);
        foreach (
            var name in (string[])["lantern_7", "x'); DROP TABLE accounts; --", "ab", "Sh1t_Happens", "", new string('a', 41), "two words"]
        )
            Assert.True(client.Ask(Requests.SetDisplayName, new() { ["displayName"] = name }).ContainsKey("code"), name);
        Assert.True(
            client.Ask(Requests.GetUserData, new() { ["playerId"] = victim, ["keys"] = new JsonArray("Teams") }).ContainsKey("code")
        );
        Assert.True(client.Ask(Requests.UnlinkDevice, new() { ["deviceId"] = "device-one" }).ContainsKey("code"));
        // The capitals show that lookup ignores case, and the id shows that the second player's
        // attempt at "lantern_7" did not take the name over.
        Assert.Equal(victim, (string)client.Ask(Requests.FindUser, new() { ["displayName"] = "LANTERN_7" })["playerId"]!);
    }
}
