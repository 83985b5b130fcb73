using System.Security.Cryptography;
using Game;

namespace Desktop;

/// <summary>What the game keeps on this machine: settings, the player's databases, and the key by which the backend knows the machine.</summary>
sealed class PlayerFolder
{
    const string DeviceFile = "device";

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
        DeviceId = ReadDeviceId();
    }

    public string Path { get; }
    public string Reports => System.IO.Path.Combine(Path, "reports.txt");
    public string Settings => System.IO.Path.Combine(Path, "settings.json");

    /// <summary>Not among the settings: a change of account clears those.</summary>
    public string DeviceId { get; }

    string ReadDeviceId()
    {
        var file = System.IO.Path.Combine(Path, DeviceFile);
        if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: >= 8 } known)
            return known;
        var made = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        // Whole or not at all: half an id would be another player.
        File.WriteAllText(file + ".new", made);
        File.Move(file + ".new", file, overwrite: true);
        return made;
    }
}
