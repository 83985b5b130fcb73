namespace Forge.Build;

/// <summary>
/// Finished jobs that several checkouts on one machine share. It works as soon as the folder "market-art" exists in the
/// user's local data (on Linux ~/.local/share/market-art); whoever has one checkout only needs none.
/// </summary>
static class SharedResults
{
    static readonly string folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "market-art");

    static string Place(string fingerprint) => Path.Combine(folder, fingerprint);

    /// <summary>Copies the result of an equal job, if another checkout has made it.</summary>
    public static bool Take(string fingerprint, string into)
    {
        if (!Directory.Exists(Place(fingerprint))) return false;
        Copy(Place(fingerprint), into);
        return true;
    }

    public static void Give(string fingerprint, string from)
    {
        if (!Directory.Exists(folder) || Directory.Exists(Place(fingerprint))) return;
        var fresh = Place(fingerprint) + "." + Environment.ProcessId;
        Copy(from, fresh);
        try { Directory.Move(fresh, Place(fingerprint)); }
        catch (IOException) { Directory.Delete(fresh, recursive: true); }   // another checkout was quicker
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }
    }
}
