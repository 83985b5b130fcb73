using System.Diagnostics.CodeAnalysis;

namespace Rules;

public static class DisplayNames
{
    /// <summary>What the name field accepts.</summary>
    public const int Shortest = 3,
        Longest = 25;

    /// <summary>A taken name is tried again with "_" and four digits, and a guest's name is a fighter's with a suffix.</summary>
    const int LongestStored = 40;

    /// <summary>The first name is free, and so is the change of one that was taken and therefore got four digits.</summary>
    public static bool IsRenameFree(string? oldName) => oldName is null || oldName.Length > 4 && oldName[^4..].All(char.IsAsciiDigit);

    public static bool IsAllowed([NotNullWhen(true)] string? name) =>
        name is { Length: >= Shortest and <= LongestStored }
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
        && !BadWords.HasBadWords(name.Replace('_', ' '));
}
