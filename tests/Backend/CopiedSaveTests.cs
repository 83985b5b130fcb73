using System.Text.Json.Nodes;
using Backend;
using Microsoft.Data.Sqlite;
using Rules;
using Saves;

namespace BackendTests;

/// <summary>A player brings a save from elsewhere, or an earlier one of their own. The game there may have been killed, or be open.</summary>
public class CopiedSaveTests
{
    const string Backup = "own backup",
        OneFile = "file",
        Folder = "folder",
        KilledFolder = "folder of a killed game",
        FirstRelease = "file of the first release",
        Closed = "closed",
        Killed = "killed",
        Open = "open",
        OpenToTheEnd = "open, and closed at once";

    public static TheoryData<string, string> Ways() =>
        new MatrixTheoryData<string, string>([Closed, Killed, Open, OpenToTheEnd], [Backup, OneFile, Folder, KilledFolder, FirstRelease]);

    [Theory, MemberData(nameof(Ways))]
    public void It_opens_as_it_is_and_the_one_before_is_kept(string game, string save)
    {
        using var client = new TestClient(mode: BackendMode.OwnThread);
        var wanted = Play(client, 1);
        client.Close();
        var files = Read(client.Folder, "production.db");
        client.Open();
        Play(client, 10);
        client.Restart(); // leaves a copy that is newer than the backup
        var before = Play(client, 0);
        if (game != Killed) // the copy of a killed game is from its start, or a few minutes old
            before = Play(client, 10);
        if (save != Backup)
        {
            var elsewhere =
                save == FirstRelease ? OldSaves.Copy(OldSaves.FirstRelease) : Directory.CreateTempSubdirectory("market-").FullName;
            using var other = new TestClient(elsewhere);
            files = Read(other.Folder, "production.db");
            wanted = Play(other, save == FirstRelease ? 0 : 100); // its file is from before this
            if (save != KilledFolder)
                other.Close();
            if (save != FirstRelease)
                files = Read(other.Folder, save == OneFile ? "production.db" : "production.*");
            other.Close();
            Directory.Delete(elsewhere, recursive: true);
        }

        if (game == Closed)
            client.Close();
        if (game == Killed)
            Kill(client);
        Write(client.Folder, files);
        if (game == Open)
        {
            client.Ask(Requests.ForgetNotice, new() { ["kind"] = "restored" }); // an earlier one was on the screen meanwhile
            Assert.Equal($"{Refusals.Mark}{Refusals.TicketExpired}", $"{client.CallRaw("LOGIN_CHECK")}");
        }
        client.Close();

        for (var start = 0; start < 2; start++)
        {
            client.Open();
            Assert.Equal(wanted, Play(client, 0));
            var kept = client.Login()["notice"]!["files"]!.AsArray().Select(file => GemsIn($"{file}", before.Player));
            Assert.Contains(before.Gems, kept);
            client.Close();
        }
    }

    /// <summary>File managers write a new file and give it the name of the old one, which the open game goes on with.</summary>
    [Fact]
    public void A_backup_that_is_moved_over_the_open_game_does_not_cost_what_is_played_afterwards()
    {
        using var client = new TestClient(mode: BackendMode.OwnThread);
        Play(client, 1);
        client.Restart();
        var wanted = Play(client, 10);
        var file = Path.Combine(client.Folder, "production.db");
        File.Copy(file, file + ".part");
        Play(client, 10);
        File.Move(file + ".part", file, overwrite: true);
        var before = Play(client, 100);
        client.Close();
        AssertBothAreThere(client, wanted, before);
    }

    /// <summary>Nothing else tells then that the copy in the folder is of a later state.</summary>
    [Theory, InlineData("-wal"), InlineData(".sums")]
    public void A_file_that_comes_with_its_log_or_sums_leaves_the_save_before_whole(string companion)
    {
        using var client = new TestClient(mode: BackendMode.OwnThread);
        Play(client, 1);
        client.Restart();
        var wanted = Play(client, 10);
        if (companion == ".sums")
            client.Close();
        var files = Read(client.Folder, "production.*").Where(file => file.Key == "production.db" || file.Key.EndsWith(companion));
        var backup = files.ToDictionary();
        if (companion == ".sums")
            client.Open();
        client.Restart();
        var before = Play(client, 100);
        if (companion == ".sums")
            client.Close();
        Write(client.Folder, backup);
        client.Close();
        AssertBothAreThere(client, wanted, before);
    }

    [Fact]
    public void An_emptied_folder_into_which_another_save_comes_costs_the_open_game_nothing()
    {
        using var other = new TestClient();
        var wanted = Play(other, 100);
        other.Close();
        using var client = new TestClient(mode: BackendMode.OwnThread);
        Play(client, 1);
        client.Restart();
        var before = Play(client, 10);
        foreach (var copy in Directory.GetFiles(client.Folder, "production.copy-*")) // Windows keeps the open files
            File.Delete(copy);
        Write(client.Folder, Read(other.Folder, "production.*"));
        client.Close();
        AssertBothAreThere(client, wanted, before);
    }

    [Fact]
    public void A_folder_of_which_only_the_open_save_is_refused_is_no_news()
    {
        using var other = new TestClient();
        Play(other, 100);
        other.Close();
        using var client = new TestClient();
        var wanted = Play(client, 1);
        Write(client.Folder, Read(other.Folder, "production.*").Where(file => file.Key != "production.db").ToDictionary());
        client.Restart();
        Assert.Equal(wanted, Play(client, 0));
        Assert.Null(client.Login()["notice"]);
    }

    [Fact]
    public void A_name_that_was_chosen_since_the_backup_is_kept()
    {
        using var client = new TestClient();
        Play(client, 1);
        client.Restart();
        Play(client, 1);
        var backup = Read(client.Folder, "production.*");
        client.Ask(Requests.SetDisplayName, new() { ["displayName"] = "Lantern_7" });
        client.Close();
        Write(client.Folder, backup);
        client.Open();
        Assert.NotNull(client.Login()["notice"]);
    }

    [Fact]
    public void A_killed_games_save_does_not_swallow_a_later_one()
    {
        using var client = new TestClient();
        Play(client, 1);
        client.Restart();
        var wanted = Play(client, 10);
        Kill(client);
        var backup = Read(client.Folder, "production.db*");
        client.Open();
        var before = Play(client, 100);
        client.Close();
        Write(client.Folder, backup);

        AssertBothAreThere(client, wanted, before);
    }

    [Fact]
    public void A_killed_game_of_an_earlier_version_goes_on_without_a_word()
    {
        using var client = new TestClient();
        var (player, gems) = Play(client, 1);
        client.Close();
        var copy = Assert.Single(Directory.GetFiles(client.Folder, "production.copy-*"));
        File.Move(copy, Path.Combine(client.Folder, "production.copy.db"));
        using (var killed = new SqliteConnection($"Data Source={Path.Combine(client.Folder, "production.db")};Pooling=False"))
        {
            killed.Open();
            const string start =
                "PRAGMA journal_mode = WAL; PRAGMA application_id = 7; PRAGMA wal_checkpoint(TRUNCATE); PRAGMA application_id = 8; UPDATE currencies SET amount = amount + 5";
            using var command = new SqliteCommand(start, killed);
            command.ExecuteNonQuery();
            var left = Read(client.Folder, "production.*");
            killed.Close();
            Write(client.Folder, left);
        }
        client.Open();
        Assert.Equal((player, gems + 5), Play(client, 0));
        Assert.Null(client.Login()["notice"]);
    }

    [Fact]
    public void A_game_that_was_killed_inside_a_call_undoes_nothing_in_a_save_that_is_copied_in()
    {
        using var other = new TestClient();
        var wanted = Play(other, 100);
        other.Close();
        using var client = new TestClient();
        Play(client, 1);
        client.Close();
        var file = Path.Combine(client.Folder, "production.db");
        byte[] journal;
        using (var killed = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            killed.Open();
            using var call = new SqliteCommand(
                "PRAGMA cache_size = 1; BEGIN; UPDATE records SET value = value || ' '; UPDATE currencies SET amount = amount + 1; UPDATE world SET value = value || ' '; UPDATE accounts SET state = state",
                killed
            );
            call.ExecuteNonQuery();
            journal = File.ReadAllBytes(file + "-journal");
        }
        Write(client.Folder, Read(other.Folder, "production.db"));
        File.WriteAllBytes(file + "-journal", journal);
        client.Open();
        Assert.Equal(wanted, Play(client, 0));
    }

    [Fact]
    public void A_start_that_fails_half_way_loses_neither()
    {
        using var client = new TestClient();
        var wanted = Play(client, 1);
        client.Close();
        var backup = Read(client.Folder, "production.db");
        client.Open();
        Play(client, 10);
        client.Close();
        client.Open();
        var before = Play(client, 100);
        client.Close();
        Write(client.Folder, backup);

        var obstacle = Directory.CreateDirectory(Path.Combine(client.Folder, "production.notice")); // as if the disk were full
        client.Open();
        Assert.Contains(Refusals.DiskTrouble, $"{client.Ask(Requests.LoginDevice, new() { ["deviceId"] = client.Device })}");
        client.Close();
        obstacle.Delete();
        AssertBothAreThere(client, wanted, before);
    }

    /// <summary>The one that was copied in opens, and the one before is in the file that the player reads of.</summary>
    static void AssertBothAreThere(TestClient client, (string, int) wanted, (string, int) before)
    {
        client.Open();
        Assert.Equal(wanted, Play(client, 0));
        var kept = $"{client.Login()["notice"]!["files"]![0]}";
        client.Close();
        File.Copy(kept, Path.Combine(client.Folder, "production.db"), overwrite: true);
        client.Open();
        Assert.Equal(before, Play(client, 0));
    }

    static void Kill(TestClient client)
    {
        var left = Read(client.Folder, "production.*");
        client.Close();
        foreach (var name in Read(client.Folder, "production.*").Keys)
            File.Delete(Path.Combine(client.Folder, name));
        Write(client.Folder, left);
    }

    static int? GemsIn(string file, string player)
    {
        using var save = new SqliteConnection($"Data Source={file};Pooling=False");
        save.Open();
        using var command = new SqliteCommand("SELECT amount FROM currencies WHERE code = 'GE' AND account = @player", save);
        command.Parameters.AddWithValue("@player", player);
        return (int?)(long?)command.ExecuteScalar();
    }

    static (string Player, int Gems) Play(TestClient client, int gems)
    {
        client.Device = client.FindDevice(client.Device) ?? client.Device;
        client.Enter().Edit(player => player.Grant(Enums.Currency.Gems, gems));
        return (client.PlayerId, client.Balance(Enums.Currency.Gems));
    }

    static Dictionary<string, byte[]> Read(string folder, string names) =>
        Directory
            .GetFiles(folder, names)
            .Where(file => !file.EndsWith(".lock"))
            .ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);

    static void Write(string folder, Dictionary<string, byte[]> files)
    {
        foreach (var (name, bytes) in files)
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
    }
}
