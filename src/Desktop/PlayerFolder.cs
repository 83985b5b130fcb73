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
    /// <param name="find">Tells which id the save knows, or nothing if it knows none. Gets those that the files hold.</param>
    public string ReadDeviceId(Func<IReadOnlyList<string>, string?> find)
    {
        var files = deviceFiles.Select(name => System.IO.Path.Combine(Path, name)).ToList();
        var known = files.ConvertAll(Read);
        var own = known.OfType<string>().ToList();
        var confirmed = find(own);
        var id = confirmed ?? own.FirstOrDefault() ?? Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        foreach (var (file, found) in files.Zip(known))
            if (found is null || (confirmed is not null && found != id)) // without the save's word, either may be the right one
                try
                {
                    // Whole or not at all: half an id would be another player.
                    File.WriteAllText(file + ".new", id);
                    File.Move(file + ".new", file, overwrite: true);
                }
                catch (Exception failure) when (IsNoAccess(failure)) { } // the save knows the id too
        return id;
    }

    static string? Read(string file)
    {
        try
        {
            return File.Exists(file) && File.ReadAllText(file).Trim() is { Length: >= 8 and <= 200 } id && id.All(char.IsAsciiLetterOrDigit)
                ? id
                : null;
        }
        catch (Exception failure) when (IsNoAccess(failure))
        {
            return null;
        }
    }

    static bool IsNoAccess(Exception failure) => failure is IOException or UnauthorizedAccessException;
}
