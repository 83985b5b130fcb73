using System.Text.RegularExpressions;

namespace Rules.Tests.Tables;

/// <summary>A value that nothing reads misleads whoever tunes it.</summary>
public sealed class SettingReaderTests
{
    /// <summary>The game's code without comments, and without the members that enumerations declare.</summary>
    static readonly string Code = Regex.Replace(
        string.Join(
            '\n',
            from file in Directory.EnumerateFiles(Path.Combine(Assets.Folder, "..", "src"), "*.cs", SearchOption.AllDirectories)
            select File.ReadAllText(file)
        ),
        @"//.*|\benum \w+\s*\{[^}]*\}",
        ""
    );

    [Theory]
    [InlineData("tuning")]
    [InlineData("constants")]
    public void Every_setting_has_a_reader(string table)
    {
        // Some constants list tuning rows by name.
        var listed = Assets.Table("constants").Lines.SelectMany(row => row["value"].Split('/'));
        var named = Regex.Matches(Code, @"\w+").Select(word => word.Value).Concat(listed).ToHashSet();

        // Numbered rows are read from their first one: Bingo_Bundle_0 + i.
        var series = Regex.Matches(Code, @"\b(\w+)[01] \+ ").Select(start => start.Groups[1].Value).ToHashSet();

        Assert.Empty(
            from row in Assets.Table(table).Lines
            let name = row["name"]
            where !named.Contains(name) && !(char.IsDigit(name[^1]) && series.Contains(name[..^1]))
            where !row["note"].StartsWith("unread: keeps the later rows", StringComparison.Ordinal)
            select name
        );
    }
}
