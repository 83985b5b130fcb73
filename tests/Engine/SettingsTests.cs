/*
 * Checks that the static Settings keep their values in a file across restarts, damage, a deleted
 * folder and constant saving. Each test opens a file in a temporary folder of its own, and opening
 * it again plays the part of a restart.
 */
namespace Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("market-settings-").FullName;
    /// <summary>
    /// Hides System.IO.File, which is why the tests write that name in full. The folder "player"
    /// does not exist at first, so saving has to create it.
    /// </summary>
    string File => Path.Combine(folder, "player", "settings.json");

    public void Dispose()
    {
        // Lets go of the file before its folder is deleted, and leaves no values to the next test.
        Settings.Open(null);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Values_survive_a_restart_and_a_damaged_file_costs_only_them()
    {
        Settings.Open(File);
        Settings.SetText("name", "Jo \"ü\" 夜");
        Settings.SetInteger("level", -7);
        Settings.SetFloat("volume", 1);
        Settings.SetInteger("old", 1);
        Settings.Delete("old");
        Settings.Open(null); // as if the program ended
        Assert.False(Settings.Has("name"));

        Settings.Open(File);
        Assert.Equal(
            ("Jo \"ü\" 夜", -7, 1f, 3, false),
            (
                Settings.GetText("name"),
                Settings.GetInteger("level"),
                Settings.GetFloat("volume"),
                Settings.GetInteger("none", 3),
                Settings.Has("old")
            )
        );

        var text = System.IO.File.ReadAllText(File);
        // Without its last five characters the JSON has no proper end. Opening it gives empty
        // settings, which can be filled and saved again.
        System.IO.File.WriteAllText(File, text[..^5]);
        Settings.Open(File);
        Assert.False(Settings.Has("name"));
        Settings.SetInteger("fresh", 1);
        Settings.Open(File);
        Assert.Equal(1, Settings.GetInteger("fresh"));
        Settings.DeleteAll();
        Settings.Open(File);
        Assert.False(Settings.Has("fresh"));
    }

    [Fact]
    public void A_folder_that_is_deleted_during_play_gets_them_back_at_the_end()
    {
        Settings.Open(File);
        using var host = new HeadlessHost();
        Settings.SetText("language", "French");
        host.Step();
        Directory.Delete(Path.GetDirectoryName(File)!, true);
        host.Step();
        // Nothing has changed since the folder went, so the end must write the values even without
        // a new change.
        Stage.End();
        Settings.Open(File);
        Assert.Equal("French", Settings.GetText("language"));
    }

    [Fact]
    public void Each_frame_saves_what_changed_and_never_leaves_half_a_file()
    {
        Settings.Open(File);
        using var host = new HeadlessHost();
        var stop = false;
        var torn = 0;
        var reader = new Thread(() =>
        {
            while (!Volatile.Read(ref stop))
                try
                {
                    if (System.IO.File.Exists(File))
                        System.Text.Json.JsonDocument.Parse(System.IO.File.ReadAllText(File));
                }
                catch (System.Text.Json.JsonException)
                {
                    // Counts only text that does not parse. A file that cannot be opened at that
                    // moment is no torn file and is passed over.
                    torn++;
                }
                catch (IOException) { }
        });
        reader.Start();
        for (var i = 0; i < 300; i++)
        {
            // The length jumps up and down: 19,983 at i = 206, then 80 at i = 207. A short text
            // written over a long one would leave a tail that the reader notices.
            Settings.SetText("notes", new string('x', 1 + i * 97 % 20_000));
            Settings.SetInteger("frame", i);
            host.Step();
        }
        stop = true;
        reader.Join();
        Assert.Equal(0, torn);
        Settings.Open(File);
        Assert.Equal(299, Settings.GetInteger("frame"));
    }
}
