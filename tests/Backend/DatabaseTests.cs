using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;
using Backend;
using Microsoft.Data.Sqlite;
using Rules;

namespace BackendTests;

public class DatabaseTests
{
    [Fact]
    public void A_process_killed_at_any_moment_keeps_what_it_confirmed_and_nothing_by_half()
    {
        const int orbs = 1_000_000;
        using var client = new TestClient().Enter();
        client.Edit(player => player.Grant(Enums.Currency.Orbs, orbs));
        client.Close();
        var random = new Random(7);
        for (var round = 0; round < 8; round++)
        {
            var confirmed = KillVictim(client.Folder, TimeSpan.FromMilliseconds(random.Next(5, 150)));

            client.Restart();
            var info = client.Load();
            var count = (int)JsonNode.Parse((string)info["userData"]!["MivvoStats"]!)!["Count_Orbs"]!;
            Assert.InRange(count, confirmed, confirmed + 1); // one more may have been kept, but not yet printed
            Assert.Equal(orbs - count, (int)info["currencies"]!["OR"]!);
            Assert.Equal(count, info["inventory"]!.AsArray().Count);
            client.Close();
        }
    }

    static int KillVictim(string folder, TimeSpan after)
    {
        using var victim = StartVictim(folder);
        var confirmed = int.Parse(victim.StandardOutput.ReadLine()!); // it works: from now on any moment will do
        Thread.Sleep(after);
        victim.Kill();
        foreach (var line in victim.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries))
            confirmed = Math.Max(confirmed, int.TryParse(line, out var number) ? number : 0);
        victim.WaitForExit();
        return confirmed;
    }

    static Process StartVictim(string folder) =>
        Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Victim).Assembly.Location, "victim", folder]) { RedirectStandardOutput = true }
        )!;

    [Fact]
    public void A_second_process_on_one_database_says_so_and_ends()
    {
        using var client = new TestClient();
        client.Enter();
        using var second = StartVictim(client.Folder);
        Assert.Contains("already running", second.StandardOutput.ReadToEnd());
        second.WaitForExit();
        Assert.Equal(Victim.InUse, second.ExitCode);
        using var otherTitle = new TestClient(client.Folder, Title.Development); // a world of its own
        otherTitle.Enter();
        Assert.NotEqual(client.PlayerId, otherTitle.PlayerId);
    }

    [Theory, InlineData("artifacts.csv"), InlineData("letters.json")]
    public void A_cut_table_is_not_taken_for_a_full_disk_and_leaves_the_save_alone(string table)
    {
        using var client = new TestClient().Enter();
        client.Close();
        var content = Directory.CreateTempSubdirectory("content-").FullName;
        Directory.CreateDirectory(Path.Combine(content, "tables"));
        foreach (var file in Directory.GetFiles(Path.Combine(TestClient.Content, "tables")))
            File.WriteAllText(
                Path.Combine(content, "tables", Path.GetFileName(file)),
                Path.GetFileName(file) == table ? "" : File.ReadAllText(file)
            );
        client.Open(content);
        var login = client.Ask(Requests.LoginDevice, new() { ["deviceId"] = client.Device });
        if (login.ContainsKey("ticket"))
        {
            client.Login();
            client.Call("LOGIN_AUTH", new() { ["build"] = 351 });
        }
        Assert.Contains("client_feedback_error_files", $"{login["message"] ?? client.CallRaw("LOGIN_CHECK")}");
        var player = client.PlayerId;
        client.Restart();
        Assert.Equal(player, client.PlayerId);
        Directory.Delete(content, recursive: true);
    }

    [Theory]
    [InlineData(0)] // no database at all any more
    [InlineData(4096)] // one torn page among healthy ones
    public void A_damaged_database_is_kept_aside_and_the_player_is_told(int from)
    {
        using var client = new TestClient();
        client.Enter();
        client.Close();
        var file = Path.Combine(client.Folder, "production.db");
        File.Delete(CopyIn(client.Folder));
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(from, 4096).Fill(0xA5);
        File.WriteAllBytes(file, bytes);

        client.Open();
        var notice = client.Login()["notice"]!;
        Assert.Equal("damaged", (string)notice["kind"]!);
        Assert.Equal(bytes, File.ReadAllBytes((string)notice["files"]![0]!));
        client.Enter();
        Assert.Equal(5, client.Balance(Enums.Currency.SummonScrolls)); // a new start, and it works
        client.Restart(); // the game may have ended before the player had read it
        Assert.Equal(notice.ToJsonString(), client.Login()["notice"]?.ToJsonString());
        client.Ask(Requests.ForgetNotice, notice.DeepClone().AsObject());
        client.Restart();
        Assert.False(client.Login().ContainsKey("notice"));
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("torn")]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("one wrong byte in a record")]
    [InlineData("one wrong byte in the world")]
    public void The_copy_of_the_last_start_takes_the_place_of_a_lost_database(string damage)
    {
        using var client = new TestClient();
        client.Enter();
        var id = client.PlayerId;
        client.Edit(player => player.Grant(Enums.Currency.Gems, 7));
        var gems = client.Balance(Enums.Currency.Gems);
        client.Restart(); // leaves the copy
        client.Close();
        var file = Path.Combine(client.Folder, "production.db");
        var bytes = File.ReadAllBytes(file);
        if (damage == "gone")
            File.Delete(file);
        else if (damage == "torn")
            Tear(file);
        else if (damage is "empty" or "cut")
            File.WriteAllBytes(file, bytes[..(damage == "cut" ? bytes.Length / 2 : 0)]);
        else if (damage.EndsWith("world"))
            Change(file, "UPDATE world SET value = 'x' || substr(value, 2) WHERE kind = 'clock'");
        else
            Change(file, "UPDATE records SET value = 'x' || substr(value, 2) WHERE kind = 'MivvoStats'");

        client.Open();
        Assert.Equal("restored", (string)client.Login()["notice"]!["kind"]!);
        client.Enter();
        client.Restart();
        Assert.Equal((id, gems), (client.PlayerId, client.Balance(Enums.Currency.Gems)));
        Assert.Equal(damage != "gone", Directory.EnumerateFiles(client.Folder, "*.damaged-*.db").Any());
    }

    [Theory]
    [InlineData(false)] // SQLite's quick check passes it
    [InlineData(true)] // everything can still be read
    public void One_wrong_byte_costs_nothing(bool isInValue)
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Records.Set(Enums.UserDataType.SettingsData, new JsonObject { ["note"] = "lampadella" }));
        var balances = Balances(client);
        client.Close();
        var file = Path.Combine(client.Folder, "production.db");
        if (!isInValue)
            File.Delete(Path.ChangeExtension(file, ".sums")); // as after a killed game
        var bytes = File.ReadAllBytes(file);
        // The key of the currencies' middle row: its account and the code.
        var place = isInValue
            ? bytes.AsSpan().IndexOf("lampadella"u8)
            : bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(client.PlayerId + "GE"));
        bytes[place + 3]++;
        File.WriteAllBytes(file, bytes);

        client.Open();
        Assert.Equal("restored", (string?)client.Login()["notice"]?["kind"] ?? "unnoticed");
        Assert.Equal(balances, Balances(client.Enter()));

        static string Balances(TestClient client) => client.Load()["currencies"]!.ToJsonString();
    }

    [Fact]
    public void A_copy_is_not_lost_to_a_database_that_lacks_its_account()
    {
        using var client = new TestClient().Enter();
        client.Restart();
        client.Close();
        var copy = File.ReadAllBytes(CopyIn(client.Folder));
        Change(
            Path.Combine(client.Folder, "production.db"),
            "UPDATE accounts SET id = 'another'; DELETE FROM devices; PRAGMA application_id = 1"
        );
        client.Restart();
        client.Restart();
        Assert.Contains(Directory.GetFiles(client.Folder, "*.db"), file => File.ReadAllBytes(file).SequenceEqual(copy));
    }

    /// <summary>As after a killed game: what the file looked like at the end is not known.</summary>
    static void Change(string file, string sql)
    {
        File.Delete(Path.ChangeExtension(file, ".sums"));
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    [Fact]
    public void A_database_that_is_deleted_or_torn_during_play_costs_nothing_that_can_be_saved()
    {
        using var client = new TestClient();
        client.Enter();
        var id = client.PlayerId;
        client.Restart();
        client.Enter();
        client.Edit(player => player.Grant(Enums.Currency.Gems, 7));
        Delete();
        client.Enter().Edit(player => player.Grant(Enums.Currency.Gems, 7));
        var gems = client.Balance(Enums.Currency.Gems);
        for (var start = 0; start < 2; start++)
        {
            client.Restart();
            client.Enter();
            Assert.Equal((id, gems), (client.PlayerId, client.Balance(Enums.Currency.Gems)));
            Delete(); // and nothing is played before the end
        }

        void Delete()
        {
            foreach (var file in Directory.EnumerateFiles(client.Folder, "production.*").Where(file => !file.EndsWith(".lock")))
                File.Delete(file);
        }
    }

    [Fact]
    public void An_empty_copy_is_not_called_a_restored_save()
    {
        using var client = new TestClient().Enter();
        client.Restart();
        client.Close();
        foreach (var file in (string[])[Path.Combine(client.Folder, "production.db"), CopyIn(client.Folder)])
            File.WriteAllBytes(file, []);
        client.Open();
        Assert.Equal("damaged", (string?)client.Login()["notice"]?["kind"]);
    }

    static string CopyIn(string folder) => Assert.Single(Directory.GetFiles(folder, "production.copy-*.db"));

    static void Tear(string file)
    {
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(4096, 4096).Fill(0xA5);
        File.WriteAllBytes(file, bytes);
    }

    [Fact]
    public void A_database_that_another_program_holds_is_not_taken_for_a_full_disk()
    {
        using var client = new TestClient().Enter();
        client.Close();
        using (File.Open(Path.Combine(client.Folder, "production.db"), FileMode.Open))
        {
            client.Open();
            Assert.Contains(Refusals.BusyTrouble, $"{client.Ask(Requests.LoginDevice, new() { ["deviceId"] = client.Device })}");
        }
        client.Enter();
    }

    [Theory]
    [InlineData("PRAGMA user_version = 99")]
    [InlineData("UPDATE records SET value = json_set(value, '$.version', 999) WHERE kind = '.Hooks'")]
    public void A_database_of_a_newer_game_is_left_untouched(string newer)
    {
        using var client = new TestClient();
        client.Enter();
        var id = client.PlayerId;
        client.Close();
        var file = Path.Combine(client.Folder, "production.db");
        Change(file, newer);
        var bytes = File.ReadAllBytes(file);

        for (var start = 0; start < 2; start++)
        {
            client.Open();
            Assert.Equal("newer", (string)client.Login()["notice"]!["kind"]!);
            client.Enter();
            Assert.NotEqual(id, client.PlayerId);
            client.Close();
            Assert.Equal(bytes, File.ReadAllBytes(file));
        }
    }
}
