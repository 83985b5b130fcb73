using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Forge.Build;

/// <summary>Where things stand in the repository, and what they contained when last seen.</summary>
public static class Repo
{
    static readonly ConcurrentDictionary<string, string> hashes = new();

    public static string Root { get; } = FindRoot();

    /// <summary>MARKET_ART names another folder, for measuring a build from nothing.</summary>
    public static string Output { get; } = Environment.GetEnvironmentVariable("MARKET_ART") ?? PathOf("artifacts/forge");

    public static string PathOf(string relative) => Path.Combine(Root, relative);

    /// <summary>A file of a package that assets/package.json names.</summary>
    public static string Package(string file) => PathOf($"assets/node_modules/{file}");

    /// <summary>Stands for the content of a file, or of all files below a folder.</summary>
    public static string Hash(string relative) => hashes.GetOrAdd(relative, static relative =>
    {
        var path = PathOf(relative);
        if (File.Exists(path))
            return Hash(File.ReadAllBytes(path));
        if (!Directory.Exists(path))
            throw new FileNotFoundException($"The art build needs {relative}, which does not exist.");
        var files = Directory.GetFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        return HashText(string.Concat(files.Select(file => Path.GetRelativePath(path, file) + Hash(File.ReadAllBytes(file)))));
    });

    public static string HashText(string text) => Hash(Encoding.UTF8.GetBytes(text));

    static string Hash(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes), 0, 16);

    static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "LanternRow.slnx")))
                return folder.FullName;
        throw new DirectoryNotFoundException("The art build must run inside the repository.");
    }
}
