using System.Text.RegularExpressions;
using static Game.LanguageManager;

namespace Game;

/// <summary>
/// The texts that the game brings along, from one folder for each language. What a language lacks is read in English.
/// In them \n begins a line, and \- is where a long word may go on in the next one.
/// </summary>
[SurvivesRelaunch("Nothing of the player: the screens before the login need texts too")]
public static partial class Texts
{
    static readonly Dictionary<Locations, Dictionary<string, string>> loaded = [];
    static Dictionary<string, string> current = [],
        english = [];

    /// <summary>The folder with a folder for each language. Set by whoever starts the game.</summary>
    public static string Folder
    {
        get;
        set
        {
            if (field != value)
                loaded.Clear();
            field = value;
        }
    } = "";

    /// <summary>Set by whoever starts the game.</summary>
    public static Locations SystemLanguage { get; set; }

    public static bool Exists(Locations language) => Directory.Exists(Path.Combine(Folder, language.ToString()));

    public static string? Find(string key) => current.GetValueOrDefault(key) ?? english.GetValueOrDefault(key);

    /// <summary>What the player reads for an English text. One that is not among these keys was written by a player, and stays.</summary>
    public static string Translate(string startOfKeys, string text) =>
        english.FirstOrDefault(line => line.Value == text && line.Key.StartsWith(startOfKeys, StringComparison.Ordinal)).Key is { } key
            ? Find(key)!
            : text;

    public static void Use(Locations language)
    {
        english = Load(Locations.English);
        current = Load(language);
        TextHand.IsChinese = language == Locations.Chinese;
        var (groups, tenths) = language switch
        {
            Locations.German or Locations.Spanish or Locations.Portuguese or Locations.Italian => (".", ","),
            Locations.French or Locations.Russian or Locations.Polish => ("\u00A0", ","),
            _ => (",", "."),
        };
        Core.Numerals = new() { NumberGroupSeparator = groups, NumberDecimalSeparator = tenths };
    }

    static Dictionary<string, string> Load(Locations language)
    {
        if (loaded.TryGetValue(language, out var texts))
            return texts;
        texts = [];
        if (!Exists(language))
            return texts;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Folder, language.ToString()), "*.csv"))
            try
            {
                foreach (var line in new TableFile(file).Lines)
                    texts[line["key"]] = WithNumbers(line["text"], english.GetValueOrDefault(line["key"]))
                        .Replace("\\n", "\n")
                        .Replace("\\-", "\u200B");
            }
            catch (Exception damage) when (damage is TableException or IOException)
            {
                Log.Error(damage, file); // the other files are whole
            }
        return loaded[language] = texts;
    }

    /// <summary>Translations write {1} for the first list of numbers ([10/20/30]) of the English text, so that only one language has to be retuned.</summary>
    static string WithNumbers(string text, string? inEnglish)
    {
        if (inEnglish is null || !text.Contains('{'))
            return text;
        var lists = List().Matches(inEnglish);
        return NumberedList()
            .Replace(
                text,
                wish => int.Parse(wish.Groups[1].ValueSpan) is > 0 and var n && n <= lists.Count ? lists[n - 1].Value : wish.Value
            );
    }

    /// <summary>What grows with a skill's step: [10/20/30].</summary>
    [GeneratedRegex(@"\[[^][]*/[^][]*\]")]
    public static partial Regex List();

    [GeneratedRegex(@"\{(\d)\}")]
    public static partial Regex NumberedList();
}
