using System.Security.Cryptography;
using Game;

namespace Desktop;

/// <summary>What the game keeps on this machine: settings, the player's databases, and the key by which the backend knows the machine.</summary>
sealed class PlayerFolder
{
    /// <summary>The second one takes the place of a file that is gone or damaged: without the id, nobody would find their player again.</summary>
    static readonly string[] deviceFiles = ["device", "device.copy"];

    /// <param name="path">Another place than the usual one.</param>
    public PlayerFolder(string? path)
    {
        Path =
            path
            ?? System.IO.Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
                GameStart.Title
            );
        Directory.CreateDirectory(Path);
    }

    public string Path { get; }
    public string Reports => System.IO.Path.Combine(Path, "reports.txt");
    public string Settings => System.IO.Path.Combine(Path, "settings.json");

    /// <summary>
    /// The id is not among the settings, since a change of account clears those. Read it only while this process holds the save: two
    /// first starts at once would each make one.
    /// </summary>
    /// <param name="findLast">Tells the id that the save knows, for a folder without one.</param>
    public string ReadDeviceId(Func<string?> findLast)
    {
        var files = deviceFiles.Select(name => System.IO.Path.Combine(Path, name)).ToList();
        var known = files.ConvertAll(Read);
        var id = known.Find(static found => found is not null) ?? findLast() ?? Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        foreach (var (file, found) in files.Zip(known))
            if (found != id)
            {
                // Whole or not at all: half an id would be another player.
                File.WriteAllText(file + ".new", id);
                File.Move(file + ".new", file, overwrite: true);
            }
        return id;
    }

    static string? Read(string file) =>
        File.Exists(file) && File.ReadAllText(file).Trim() is { Length: >= 8 and <= 200 } id && id.All(char.IsAsciiLetterOrDigit)
            ? id
            : null;
}
