using System.Text.RegularExpressions;

namespace Rules;

/// <summary>Finds insults and web addresses in names and messages. The client asks before it sends, the backend before it stores.</summary>
public static partial class BadWords
{
    static readonly WordList english = new(
        [
            "fuck",
            "fuk",
            "shit",
            "cunt",
            "nigger",
            "nigga",
            "faggot",
            "bitch",
            "asshole",
            "arsehole",
            "whore",
            "pussy",
            "wank",
            "dildo",
            "blowjob",
            "handjob",
            "jerkoff",
            "cumshot",
            "porn",
            "hentai",
            "pedophil",
            "paedophil",
            "motherf",
            "bastard",
            "retard",
            "tranny",
            "chink",
            "gook",
            "wetback",
            "kike",
            "hitler",
            "nazi",
            "heilh",
            "holocaust",
            "terroris",
            "killyourself",
            "suicide",
            "rapist",
            "molest",
        ],
        [
            "ass",
            "arse",
            "cock",
            "dick",
            "cum",
            "tit",
            "tits",
            "fag",
            "slut",
            "sex",
            "anal",
            "anus",
            "penis",
            "vagina",
            "rape",
            "hoe",
            "jap",
            "spic",
            "coon",
            "dyke",
            "homo",
            "kys",
            "crap",
            "piss",
            "twat",
            "prick",
            "bollocks",
            "boob",
            "boobs",
            "isis",
            "heil",
            "jizz",
            "semen",
            "nude",
            "nudes",
        ]
    );

    [GeneratedRegex(
        @"\b(https?://\S+|www\.\S+|[a-z0-9-]+\.(com|net|org|info|biz|xyz|io|gg|me|tv|co|ru|cn|de|uk|fr|app|site|online|shop|link|ly)\b\S*)",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex WebAddress();

    [GeneratedRegex(@"[\p{L}\p{N}@$!]+")]
    private static partial Regex Word();

    [GeneratedRegex(@"(.)\1{2,}")]
    private static partial Regex Stretched();

    /// <param name="language">Its words count too; by its English name.</param>
    public static bool HasBadWords(string text, string? language = null) => CheckForBadWords(text, language) != text;

    /// <summary>Puts stars in the place of each bad word and web address.</summary>
    public static string CheckForBadWords(string text, string? language = null)
    {
        text = Word().Replace(WebAddress().Replace(text, Stars), match => Hide(match.Value, english));
        return languages.TryGetValue(language ?? "", out var own) ? Word().Replace(text, match => Hide(match.Value, own)) : text;
    }

    static string Stars(Match match) => Stars(match.Value);

    static string Stars(string word) => new('*', word.Length);

    /// <summary>An exclamation mark at the end may be a disguised letter or punctuation.</summary>
    static string Hide(string word, WordList list)
    {
        var isBad = IsListed(Plain(word), list) || word.EndsWith('!') && IsListed(Plain(word.TrimEnd('!')), list);
        if (!isBad || !IsEastAsian(word))
            return isBad ? Stars(word) : word;
        // A whole sentence may be written in one piece.
        foreach (var bad in list.Anywhere)
            word = word.Replace(bad, Stars(bad));
        return word.Contains('*') ? word : Stars(word);
    }

    static bool IsEastAsian(string word) => word.Any(static letter => letter >= '\u3040');

    /// <summary>A letter that is written three times or more may stand for one or for two.</summary>
    static bool IsListed(string plain, WordList list) =>
        Matches(Stretched().Replace(plain, "$1"), list) || Matches(Stretched().Replace(plain, "$1$1"), list);

    static bool Matches(string plain, WordList list) =>
        list.Alone.Contains(plain) || Array.Exists(list.Anywhere, bad => plain.Contains(bad, StringComparison.Ordinal));

    /// <summary>In lower case, with letters for the digits and signs that look like them.</summary>
    static string Plain(string word) =>
        string.Concat(
            word.ToLowerInvariant()
                .Select(static letter =>
                    letter switch
                    {
                        '0' => 'o',
                        '1' or '!' => 'i',
                        '3' => 'e',
                        '4' or '@' => 'a',
                        '5' or '$' => 's',
                        '7' => 't',
                        _ => letter,
                    }
                )
        );
}
