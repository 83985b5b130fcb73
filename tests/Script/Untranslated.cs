using System.Text.RegularExpressions;
using Game;

namespace Script;

/// <summary>Recognises English that stands in for a missing translation. Its room is judged in English only.</summary>
static partial class Untranslated
{
    /// <summary>A shorter part of a line could stand in a translation too.</summary>
    const int ShortestPart = 6;

    static readonly Dictionary<LanguageManager.Locations, (string[] Parts, Dictionary<string, bool> Known)> languages = [];

    public static bool IsIn(string shown)
    {
        if (!languages.TryGetValue(LanguageManager.Language, out var language))
            languages[LanguageManager.Language] = language = (
                [.. Texts.Untranslated.Select(static text => Variable().Split(text).MaxBy(static part => part.Length)!.Trim())],
                []
            );
        if (!language.Known.TryGetValue(shown, out var found))
            language.Known[shown] = found = language.Parts.Any(part =>
                part.Length < ShortestPart
                    ? shown.Equals(part, StringComparison.OrdinalIgnoreCase)
                    : shown.Contains(part, StringComparison.OrdinalIgnoreCase)
            );
        return found;
    }

    /// <summary>What is filled in when a line is shown.</summary>
    [GeneratedRegex(@"_[xyXY]_|\[[^\]]*\]")]
    private static partial Regex Variable();
}
