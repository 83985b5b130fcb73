/*
 * Follows a device through its first login, a restart of the backend and a second login, and
 * checks what the login calls answer. The client keeps its device and its stored data over the
 * restart, so the same player must come back.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class LoginTests
{
    [Fact]
    public void A_new_device_starts_a_player_and_finds_it_again()
    {
        using var client = new TestClient();
        Assert.True((bool)client.Login()["created"]!);
        var id = client.PlayerId;
        client.Enter();

        var info = client.Load();
        // These exact numbers pin down what a new player is given, so a new currency or a new kind
        // of roll has to be counted here too.
        Assert.Equal(52, info["currencies"]!.AsObject().Count);
        Assert.Equal(5, (int)info["currencies"]!["SC"]!);
        Assert.Equal(30, (int)info["currencies"]!["TI"]!);
        Assert.Equal("{\"0\":{\"Stars\":-1}}", (string)info["userData"]!["Stalls"]!);
        Assert.Equal(21, JsonNode.Parse((string)info["userData"]!["MivvoRolls"]!)!.AsObject().Count);

        client.Restart();
        Assert.False((bool)client.Login()["created"]!);
        // The device alone leads back to the player: same id, nothing created.
        Assert.Equal(id, client.PlayerId);
        Assert.Equal(5, client.Balance(Currency.SummonScrolls)); // not given twice
    }

    [Fact]
    public void The_login_check_brings_constants_and_day()
    {
        using var client = new TestClient();
        client.Login();
        client.Call("LOGIN_AUTH");
        var check = client.Call("LOGIN_CHECK");
        Assert.All(["FriendsMax", "ArenaDivisions", "ServerUTC", "MinLoginWaitSeconds"], name => Assert.NotNull(check["CloudData"]![name]));
        // The day is worked out from the test's own clock, which the backend must use as well.
        Assert.Equal(GameCalendar.Day(client.Clock.UtcNow), (int)check["CURRENT_DAY_INDEX"]!);
        Assert.Equal("none", (string)client.Call("GUILD_CHECK")["GuildData"]!);
    }
}
