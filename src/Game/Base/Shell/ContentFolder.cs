namespace Game;

/// <summary>Where tables and texts lie: beside the program when it was packed, in the repository otherwise.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            foreach (var name in (ReadOnlySpan<string>)["content", "assets"])
                if (Directory.Exists(Path.Combine(folder.FullName, name, "tables")))
                    return Path.Combine(folder.FullName, name);
        throw new InvalidDataException("The game's tables and texts are missing. Please install the game again.");
    }
}
