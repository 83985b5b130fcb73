using Rules;

namespace BackendTests;

public class AccountTests
{
    [Fact]
    public void A_registered_account_moves_to_another_device()
    {
        using var client = new TestClient();
        client.Enter();
        var id = client.PlayerId;
        // Until there is another way in, the device cannot be untied.
        Assert.True(client.Ask(Requests.UnlinkDevice, new() { ["deviceId"] = client.Device }).ContainsKey("code"));
        Assert.Equal(
            1005,
            (int)
                client.Ask(
                    Requests.AddUserNamePassword,
                    new()
                    {
                        ["userName"] = id,
                        ["email"] = "no address",
                        ["password"] = "lanterns",
                    }
                )["code"]!
        );
        Assert.Equal(
            1008,
            (int)
                client.Ask(
                    Requests.AddUserNamePassword,
                    new()
                    {
                        ["userName"] = id,
                        ["email"] = "a@street.example",
                        ["password"] = "short",
                    }
                )["code"]!
        );
        Assert.Empty(
            client.Ask(
                Requests.AddUserNamePassword,
                new()
                {
                    ["userName"] = id,
                    ["email"] = "A@street.example",
                    ["password"] = "lanterns",
                }
            )
        );

        client.Device = "device-two";
        client.Enter();
        Assert.NotEqual(id, client.PlayerId);
        Assert.Equal(
            1142,
            (int)client.Ask(Requests.LoginEmail, new() { ["email"] = "a@street.example", ["password"] = "Lanterns" })["code"]!
        );
        var session = client.Ask(Requests.LoginEmail, new() { ["email"] = "a@street.example", ["password"] = "lanterns" });
        Assert.Equal(id, (string)session["playerId"]!);
        Assert.Equal(
            id,
            (string)
                client.Ask(Requests.LoginUserName, new() { ["userName"] = id.ToLowerInvariant(), ["password"] = "lanterns" })["playerId"]!
        );
        var ticket = (string)session["ticket"]!;
        Assert.True(client.Ask(Requests.LinkDevice, new() { ["deviceId"] = client.Device }, ticket).ContainsKey("code")); // it has an account
        Assert.Empty(client.Ask(Requests.LinkDevice, new() { ["deviceId"] = client.Device, ["force"] = true }, ticket));
        client.Restart();
        Assert.Equal(id, client.PlayerId);

        // After logging out the device starts anew.
        Assert.Empty(client.Ask(Requests.UnlinkDevice, new() { ["deviceId"] = client.Device }));
        client.Login();
        Assert.NotEqual(id, client.PlayerId);
    }

    [Fact]
    public void No_password_stands_in_the_database()
    {
        using var client = new TestClient();
        client.Enter();
        client.Ask(
            Requests.AddUserNamePassword,
            new()
            {
                ["userName"] = client.PlayerId,
                ["email"] = "a@street.example",
                ["password"] = "lanterns-in-the-rain",
            }
        );
        client.Close();
        foreach (var file in Directory.GetFiles(client.Folder))
            Assert.DoesNotContain("lanterns-in-the-rain", File.ReadAllText(file));
    }

    [Fact]
    public void A_deleted_account_lets_nobody_in_until_the_device_is_untied()
    {
        using var client = new TestClient();
        client.Enter();
        var id = client.PlayerId;
        client.Ask(Requests.SetDisplayName, new() { ["displayName"] = "Gone_Soon" });
        client.Call("SETTINGS_SAVE", new() { ["name"] = "DeleteAccountConfirmed", ["CALL_ID"] = 1 });
        client.Login();
        Assert.Equal(id, client.PlayerId);
        Assert.False(client.Load()["userData"]!.AsObject().ContainsKey("MivvoStats"));
        Assert.Equal("MIVVO_ERRORACCOUNT_DELETED", (string)client.CallRaw("LOGIN_AUTH")!);
        Assert.Empty(client.Ask(Requests.UnlinkDevice, new() { ["deviceId"] = client.Device }));
        client.Enter();
        Assert.NotEqual(id, client.PlayerId);
        Assert.False(client.Ask(Requests.SetDisplayName, new() { ["displayName"] = "Gone_Soon" }).ContainsKey("code"));
    }

    [Fact]
    public void A_machine_finds_its_player_whatever_became_of_its_id()
    {
        using var client = new TestClient();
        Assert.Null(client.FindDevice("device-one"));
        client.Enter();
        Begin("device-two");
        Assert.Equal("device-one", client.FindDevice("damaged-id", "device-one"));
        Assert.Equal("device-two", client.FindDevice("damaged-id")); // whoever played last
        Assert.Equal("device-two", client.FindDevice());

        // After a log-out the machine still waits for a new player, even if the game ends before that one begins.
        client.Ask(
            Requests.AddUserNamePassword,
            new()
            {
                ["userName"] = client.PlayerId,
                ["email"] = "a@street.example",
                ["password"] = "lanterns",
            }
        );
        Assert.Empty(client.Ask(Requests.UnlinkDevice, new() { ["deviceId"] = client.Device }));
        Assert.Equal("device-two", client.FindDevice("device-two"));
        Assert.Equal("device-one", client.FindDevice("damaged-id"));
        var left = client.PlayerId;
        Begin("device-two");
        Assert.NotEqual(left, client.PlayerId);

        void Begin(string device)
        {
            client.Clock.Advance(TimeSpan.FromHours(1));
            client.Device = device;
            client.Enter();
        }
    }
}
