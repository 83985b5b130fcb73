using System.Collections.Concurrent;
using Backend.Battle;

namespace Backend;

/// <summary>
/// The names of generated players, made from the styles and words of assets/tables/world_names.csv. The list is the same for every
/// installation, so a test can read all of it, and no account may take a name from it.
/// </summary>
sealed class NameList
{
    public const int Count = 12_000;
    const int Longest = 16;

    static readonly ConcurrentDictionary<string, NameList> lists = [];

    readonly List<string> names = new(Count);
    readonly Dictionary<string, int> places = new(Count, StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string[]> words;
    Dice dice = new(26);

    NameList(string folder)
    {
        words = new TableFile(Path.Combine(folder, "world_names.csv"))
            .Lines.GroupBy(line => line["kind"], line => line["words"].Split(' '))
            .ToDictionary(kind => kind.Key, kind => kind.SelectMany(line => line).ToArray());
        var styles = Array.ConvertAll(words["style"], style => style.Split('+'));
        while (names.Count < Count)
        {
            var name = string.Concat(Array.ConvertAll(styles[dice.Below(styles.Length)], Spell));
            if (name.Length is >= DisplayNames.Shortest and <= Longest && places.TryAdd(name, 0))
                names.Add(name);
        }
        // Short names are used up early in the list, so it is shuffled.
        for (var i = Count - 1; i >= 0; i--)
        {
            var other = dice.Below(i + 1);
            (names[i], names[other]) = (names[other], names[i]);
            places[names[i]] = i;
        }
    }

    public static NameList Of(string folder) => lists.GetOrAdd(folder, static folder => new NameList(folder));

    /// <summary>Two harmless words can meet in a rude one. The filter is slow, so only names that are shown go through it.</summary>
    public string this[int index] => DisplayNames.IsAllowed(names[index]) ? names[index] : "Player" + (70_000 + index);

    /// <summary>-1 for a name that no generated player ever has. Case does not count.</summary>
    public int IndexOf(string name) =>
        places.TryGetValue(name, out var place) ? place
        : name.StartsWith("Player", StringComparison.OrdinalIgnoreCase)
        && int.TryParse(name.AsSpan(6), out var number)
        && number - 70_000 is >= 0 and < Count and var index
        && this[index] != names[index]
            ? index
        : -1;

    /// <summary>A kind of word in the case in which the style writes it; anything else stands for itself.</summary>
    string Spell(string part)
    {
        if (part == "#")
            return (1 + dice.Below(99) is var number and not (14 or 18 or 69 or 88) ? number : 7).ToString(); // those four are codes for worse things
        if (!words.TryGetValue(part.ToLowerInvariant(), out var choices))
            return part;
        var word = choices[dice.Below(choices.Length)];
        return char.IsLower(part[0]) ? word.ToLowerInvariant()
            : char.IsUpper(part[1]) ? word.ToUpperInvariant()
            : word;
    }
}
