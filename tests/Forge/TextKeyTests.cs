/*
 * Scans the client's source as plain text for literals that look like text keys and reports those
 * that nothing accounts for. A literal passes if it is an English text key, a name the code uses
 * for something else, or part of a sprite name. Two generated patterns do the reading: Literal
 * finds candidates, OtherName collects the exceptions.
 */
using System.Text.RegularExpressions;
using Engine.Art;
using Forge.Build;

/// <summary>
/// Text keys reach the screen through many helpers, so every snake_case literal in the client is checked, whatever it is passed to.
/// </summary>
public sealed partial class TextKeyTests
{
    [Fact]
    public void Every_text_key_that_code_names_exists()
    {
        // Keyed by path so that a report can name the file.
        var sources = Directory
            .GetFiles(Repo.PathOf("src/Game"), "*.cs", SearchOption.AllDirectories)
            .ToDictionary(file => file, File.ReadAllText);
        // Only the first cell of each line counts as the key.
        var texts = Directory
            .GetFiles(Repo.PathOf("assets/texts/English"), "*.csv")
            .SelectMany(File.ReadLines)
            .Select(line => line.Split(',')[0])
            .ToHashSet();
        var pictures = ArtManifest
            .Load(Repo.Output)
            .Atlases.SelectMany(atlas => atlas.Sprites.ToArray())
            .Select(sprite => sprite.Name)
            .ToList();
        // Collected over all sources before any check, so a name used as a node or JSON key in one
        // file excuses the same literal in every other.
        var otherNames = sources
            .Values.SelectMany(source => OtherName().Matches(source))
            .Select(match => match.Groups["name"].Value)
            .ToHashSet();

        // A key that is continued in code can match just the start of a text:
        // LanguageManager.Get($"rank_{i}") yields "rank_", which passes if some text begins so.
        // Pictures match anywhere in their name.
        bool IsKnown(string key, bool isStart) =>
            texts.Contains(key)
            || otherNames.Contains(key)
            || isStart && texts.Any(text => text.StartsWith(key, StringComparison.Ordinal))
            || pictures.Exists(picture => picture.Contains(key));

        // Works line by line, because the "// not a text" mark excuses its own line only.
        var missing = (
            from source in sources
            from line in source.Value.Split('\n')
            where !line.TrimStart().StartsWith("//") && !line.Contains("// not a text")
            from literal in Literal().Matches(line)
            where !IsKnown(literal.Groups["key"].Value, literal.Groups["more"].Success)
            select $"{Path.GetFileName(source.Key)}: {literal.Groups["key"].Value}"
        ).ToList();
        Assert.True(
            missing.Count == 0,
            $"Neither an English text nor a picture (if it is something else, end its line with '// not a text'):\n{string.Join('\n', missing)}"
        );
    }

    /// <summary>A whole key, or the start of one that is put together.</summary>
    [GeneratedRegex(
        """
            "(?<key>[a-z][a-z0-9]*(?:_[a-zA-Z0-9]+)+)"(?<more> \+)?|LanguageManager\.Get\(\$?"(?<key>\w+)(?:(?<more>\{|" \+)|")
            """
    )]
    private static partial Regex Literal();

    /// <summary>Dictionary and JSON keys, switch cases, and the names of nodes.</summary>
    [GeneratedRegex(
        """
            \["(?<name>\w+)"\] =|[\w?]\["(?<name>\w+)"\]|"(?<name>\w+)" =>|(?:\.Named|new Node|StartsWith)\(\s*"(?<name>\w+)"
            """
    )]
    private static partial Regex OtherName();
}
