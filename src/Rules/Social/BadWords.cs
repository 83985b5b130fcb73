using System.Text.RegularExpressions;

namespace Rules;

/// <summary>Finds insults and web addresses in names and messages. The client asks before it sends, the backend before it stores.</summary>
public static partial class BadWords
{
    // Unmistakable wherever they stand, also inside a name written in one piece.
    static readonly string[] anywhere =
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
    ];

    // Parts of harmless words ("class", "Essex"), so they count only when they stand alone.
    static readonly HashSet<string> alone =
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
    ];

    [GeneratedRegex(
        @"\b(https?://\S+|www\.\S+|[a-z0-9-]+\.(com|net|org|info|biz|xyz|io|gg|me|tv|co|ru|cn|de|uk|fr|app|site|online|shop|link|ly)\b\S*)",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex WebAddress();

    [GeneratedRegex(@"[\p{L}\p{N}@$!]+")]
    private static partial Regex Word();

    [GeneratedRegex(@"(.)\1{2,}")]
    private static partial Regex Stretched();

    public static bool HasBadWords(string text) => CheckForBadWords(text) != text;

    /// <summary>Puts stars in the place of each bad word and web address.</summary>
    public static string CheckForBadWords(string text) =>
        Word().Replace(WebAddress().Replace(text, Stars), match => IsBad(match.Value) ? Stars(match) : match.Value);

    static string Stars(Match match) => new('*', match.Length);

    /// <summary>An exclamation mark at the end may be a disguised letter or punctuation.</summary>
    static bool IsBad(string word) => IsListed(Plain(word)) || word.EndsWith('!') && IsListed(Plain(word.TrimEnd('!')));

    /// <summary>A letter that is written three times or more may stand for one or for two.</summary>
    static bool IsListed(string plain) => Matches(Stretched().Replace(plain, "$1")) || Matches(Stretched().Replace(plain, "$1$1"));

    static bool Matches(string plain) => alone.Contains(plain) || Array.Exists(anywhere, bad => plain.Contains(bad));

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
