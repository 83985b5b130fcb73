namespace Saves;

/// <summary>The data folders beside this file, as earlier versions of the game left them.</summary>
static class OldSaves
{
    public const string FirstRelease = "first-release",
        FirstYear = "first-year";

    /// <summary>A few minutes after that save was last played.</summary>
    public static readonly DateTime SameMorning = new(2026, 5, 14, 8, 10, 0, DateTimeKind.Utc);

    /// <summary>A fresh folder with a copy of the save. The caller deletes it.</summary>
    public static string Copy(string name)
    {
        var root = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(root, "tests", "Saves")))
            root = Path.GetDirectoryName(root)!;
        var folder = Directory.CreateTempSubdirectory("old-save-").FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(root, "tests", "Saves", name)))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        return folder;
    }
}
