namespace Forge.Sound;

/// <summary>Settings written as key=value; a value may be a list "a/b/c" of curves.</summary>
public class Settings
{
    readonly Dictionary<string, Curve[]> values = [];

    protected Settings(IEnumerable<string> words)
    {
        foreach (var word in words)
        {
            int equals = word.IndexOf('=');
            if (equals < 1) throw new FormatException($"'{word}' should read key=value");
            string key = word[..equals], text = word[(equals + 1)..];
            if (key == "vowel") text = string.Concat(text.Select(c => Shape.Vowels.IndexOf(c) is >= 0 and var i ? $"{i}" : $"{c}"));
            values[key] = [.. text.Split('/').Select(Sound.Curve.Parse)];
        }
    }

    public bool Has(string key) => values.ContainsKey(key);
    public Curve? Curve(string key, int index = 0) => values.TryGetValue(key, out var list) && index < list.Length ? list[index] : null;
    public double Num(string key, double otherwise, int index = 0) => Curve(key, index)?.At(0, 0) ?? otherwise;
    public IEnumerable<double> List(string key) => values.TryGetValue(key, out var list) ? list.Select(c => c.At(0, 0)) : [];
}

/// <summary>One line of a patch: a source, its pitch or pitches, and what is done to it.</summary>
public sealed class Layer : Settings
{
    public string Source { get; }
    public Curve[] Pitches { get; }

    Layer(string source, string pitches, IEnumerable<string> words) : base(words) =>
        (Source, Pitches) = (source, [.. pitches.Split(',').Select(Sound.Curve.Parse)]);

    public static Layer Parse(string[] words)
    {
        bool pitched = words.Length > 1 && !words[1].Contains('=');
        return new Layer(words[0], pitched ? words[1] : "x1", words.Skip(pitched ? 2 : 1));
    }
}

/// <summary>A sound effect, an instrument or a building block of others: layers that start together, mixed, then sent through the settings of the head line.</summary>
public sealed class Patch(string name, IEnumerable<string> words) : Settings(words)
{
    public string Name { get; } = name;
    public List<Layer> Layers { get; } = [];

    /// <summary>Reads a text file: "Name: settings" starts a patch, indented lines are its layers, # starts a comment.</summary>
    public static List<Patch> Read(string file)
    {
        var patches = new List<Patch>();
        int number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var words = Lines.Words(raw);
            if (words.Length == 0) continue;
            try
            {
                if (char.IsWhiteSpace(raw[0])) patches[^1].Layers.Add(Layer.Parse(words));
                else patches.Add(new Patch(words[0].TrimEnd(':'), words.Skip(1)));
            }
            catch (Exception e) when (e is FormatException or ArgumentOutOfRangeException) { throw new FormatException($"{Path.GetFileName(file)}, line {number}: {e.Message}"); }
        }
        return patches;
    }
}

public static class Lines
{
    /// <summary>Words of a line without its comment (a # at the start of a word).</summary>
    public static string[] Words(string line) =>
        [.. line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).TakeWhile(w => w[0] != '#')];
}
