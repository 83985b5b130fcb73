/*
 * Compares the texts of each language folder with the English ones and reports what is missing,
 * doubled, left in English or damaged. Read joins the csv files of a folder into pairs of key and
 * text; Faults then checks one text against the English text of the same key, using the patterns
 * at the end and those of Texts. Another test holds the mottos against the guild rules.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Shell;

/// <summary>What every language must keep of the English texts. Its own words are its own business.</summary>
public partial class TranslationTests
{
    static readonly string folder = Path.Combine(Tables.Assets, "texts");
    /// <summary>
    /// Has to stand below folder, which Read uses, since static fields are set in the order of the
    /// text. A key that stands twice in English makes ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, string> english = Read("English").ToDictionary(line => line.Key, line => line.Text);

    /// <summary>
    /// The folders themselves are the list, so a new language is tested as soon as its folder
    /// exists. English is among them and is checked against itself.
    /// </summary>
    public static TheoryData<string> Languages => [.. Directory.GetDirectories(folder).Select(path => Path.GetFileName(path))];

    static IEnumerable<(string Key, string Text)> Read(string language) =>
        from file in Directory.GetFiles(Path.Combine(folder, language), "*.csv").Order()
        from line in new TableFile(file).Lines
        select (line["key"], line["text"]);

    [Theory]
    [MemberData(nameof(Languages))]
    public void A_language_says_what_the_English_says(string language)
    {
        Assert.True(Enum.TryParse<LanguageManager.Locations>(language, out _), $"The settings offer no {language}.");
        var texts = Read(language).ToList();
        var keys = texts.Select(line => line.Key).ToHashSet();
        var missing = from key in english.Keys where !keys.Contains(key) select $"{key} is not translated";
        var faults = from line in texts from fault in Faults(line.Key, line.Text) select $"{line.Key}: {fault}: {line.Text}";
        // English is left out here, as each of its sentences would count as a copy of itself.
        var copies =
            from line in texts
            where language != "English" && english.TryGetValue(line.Key, out var original) && HasCopiedSentence(line.Text, original)
            select $"{line.Key} still has an English sentence: {line.Text}";
        var doubles = from key in texts.CountBy(line => line.Key) where key.Value > 1 select $"{key.Key} stands twice";
        // The queries run only now, and their results are joined so that one failure shows all
        // faults of the language at once.
        var all = string.Join('\n', missing.Concat(faults).Concat(copies).Concat(doubles));
        Assert.True(all == "", all);
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void A_guilds_new_leader_may_keep_its_motto(string language) =>
        Assert.Empty(
            from line in Read(language)
            where line.Key.StartsWith("motto_") && GuildRules.FaultOf("GUILD", line.Text, language) is not null
            select line.Text
        );

    /// <summary>Names, numbers and words like "Bonus" may be equal. Three words in a row are none of these.</summary>
    static bool HasCopiedSentence(string text, string original) =>
        SentenceEnd().Split(original).Any(sentence => Word().Count(Place().Replace(sentence, "")) > 2 && text.Contains(sentence));

    /// <summary>
    /// Yields each fault found in one text. Only an unknown key ends the search early, because
    /// there is then nothing to compare with.
    /// </summary>
    static IEnumerable<string> Faults(string key, string text)
    {
        if (!english.TryGetValue(key, out var original))
        {
            yield return "English has no such text";
            yield break;
        }
        if (text.Trim() != text || text.Length == 0 || text.Contains("  "))
            yield return "a space too many, or no word";
        if (LooseMark().IsMatch(text))
            yield return "a line may begin with its mark, unless the space before it is a no-break space";
        // Compared as sets without regard to case: a translation may move or repeat a place, but
        // not drop or invent one.
        if (!Places(text).SetEquals(Places(original)))
            yield return "other _x_ than in English";
        // Colours must come in the same order. Counting brackets also catches a damaged code such
        // as "[FF00", which the Colour pattern passes over.
        if (!Colours(text).SequenceEqual(Colours(original)) || text.Count(letter => letter == '[') != text.Count(letter => letter == ']'))
            yield return "other colours than in English";

        // A numbered entry n in a translation points to the nth list of the English text, counted
        // from 1. With two lists, 3 is a fault, and so is a list with letters in it, which would
        // stay English.
        var lists = Texts.List().Matches(original).Select(list => list.Value).ToList();
        foreach (Match wish in Texts.NumberedList().Matches(text))
            if (int.Parse(wish.Groups[1].ValueSpan) is var n && (n < 1 || n > lists.Count))
                yield return $"{wish} is no list of the English text";
            else if (lists[n - 1].Any(char.IsLetter))
                yield return $"{wish} has words, write it out";
        foreach (Match list in Texts.List().Matches(text))
            if (!lists.Any(known => Numbers(known).SequenceEqual(Numbers(list.Value))))
                yield return $"{list} has other numbers than in English";
        // Looks only outside lists and colour codes. Except works on sets: with "2" and "10" in
        // English, a text with just "10" lacks 2, while repeated or additional numbers pass.
        if (Numbers(Bare(original)).Except(Numbers(Bare(text))).ToList() is { Count: > 0 } lost)
            yield return $"{string.Join(", ", lost)} is missing";

        // "\n" and "\-" stand in the texts as two characters each. They are taken out first, or
        // their backslash would be looked up as a letter.
        if (text.Replace("\\n", "").Replace("\\-", "").Where(letter => !Draws(letter)).Distinct().ToArray() is { Length: > 0 } unknown)
            yield return $"no font draws '{new string(unknown)}'";
    }

    /// <summary>
    /// The capital is needed too: a text with "é" passes only if "É" can also be drawn.
    /// </summary>
    static bool Draws(char letter) =>
        Fonts.Find(letter, false, false).glyph > 0 && Fonts.Find(char.ToUpperInvariant(letter), true, false).glyph > 0;

    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(place => place.Value.ToLowerInvariant())];

    static IEnumerable<string> Colours(string text) => Colour().Matches(text).Select(colour => colour.Value);

    static IEnumerable<string> Numbers(string text) => Number().Matches(text).Select(number => number.Value);

    /// <summary>
    /// Colours go because their digits, as in [00FF00], would otherwise count as numbers of the
    /// text.
    /// </summary>
    static string Bare(string text) => Texts.NumberedList().Replace(Texts.List().Replace(Colour().Replace(text, ""), ""), "");

    /// <summary>
    /// Matches a plain space before a mark or after «, where a line could break. A no-break space
    /// does not match.
    /// </summary>
    [GeneratedRegex(@" ([:;!?%»]|\.\.\.)|« ")]
    private static partial Regex LooseMark();

    [GeneratedRegex("_[a-z]+_", RegexOptions.IgnoreCase)]
    private static partial Regex Place();

    [GeneratedRegex(@"\[([0-9A-F]{6,8}|-)\]")]
    private static partial Regex Colour();

    /// <summary>
    /// The mark must be followed by a space, so "3.5" is not split.
    /// </summary>
    [GeneratedRegex(@"[.!?:]+ |\\n")]
    private static partial Regex SentenceEnd();

    /// <summary>
    /// Needs two characters at least, so "a" and "I" do not count towards the three words of a
    /// copied sentence.
    /// </summary>
    [GeneratedRegex(@"\p{L}[\p{L}']+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
