using System.Text.RegularExpressions;

namespace Forge.Build;

/// <summary>
/// Knows which of our files a maker reaches, so that a change to the code makes only those jobs again that it can change. It reads names,
/// not meaning: a file is reached if a type or an extension method of it is mentioned, directly or through others.
/// </summary>
static partial class Code
{
    sealed record Source(string Folder, string Text, HashSet<string> Words, HashSet<string> Declares, HashSet<string> Usings);

    /// <summary>By their paths from the repository's root, with slashes on every system.</summary>
    static readonly Lazy<Dictionary<string, Source>> sources = new(() => Directory
        .GetFiles(Repo.PathOf("src/Forge"), "*.cs", SearchOption.AllDirectories)
        .ToDictionary(file => Path.GetRelativePath(Repo.Root, file).Replace('\\', '/'), Read));

    /// <summary>Stands for all the code that makes the jobs of this maker.</summary>
    public static string HashFor(Type maker)
    {
        var reached = new SortedSet<string>(StringComparer.Ordinal);
        var next = new Stack<string>(Declaring(maker.Name, "src/Forge/" + maker.Namespace!["Forge.".Length..].Replace('.', '/')));
        // Whatever is drawn goes through these.
        foreach (var name in new[] { "Output", "Cutting" })
            next.Push($"src/Forge/Build/{name}.cs");
        while (next.TryPop(out var file))
        {
            if (!reached.Add(file)) continue;
            var source = sources.Value[file];
            foreach (var (other, target) in sources.Value)
                if (!reached.Contains(other) && (target.Folder == source.Folder || source.Usings.Contains(target.Folder)) && target.Declares.Overlaps(source.Words))
                    next.Push(other);
        }
        return Repo.HashText(string.Concat(reached.Select(file => sources.Value[file].Text)));
    }

    static IEnumerable<string> Declaring(string type, string folder) =>
        sources.Value.Where(source => source.Value.Declares.Contains(type) && source.Key.Contains(folder)).Select(source => source.Key);

    static Source Read(string file)
    {
        var text = File.ReadAllText(file);
        return new Source(
            Namespace().Match(text).Groups[1].Value,
            text,
            [.. Word().Matches(text).Select(word => word.Value)],
            [.. Declaration().Matches(text).Select(match => match.Groups["name"].Value)],
            [.. Using().Matches(text).Select(match => match.Groups[1].Value), "Forge.Drawing"]);
    }

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    [GeneratedRegex(@"^using (?:static )?(Forge\.\w+)", RegexOptions.Multiline)]
    private static partial Regex Using();

    [GeneratedRegex(@"\b(?:class|struct|record|enum|interface) (?<name>[A-Z]\w+)|public static [^=;(]+ (?<name>\w+)\(this ")]
    private static partial Regex Declaration();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
