using System.Globalization;

namespace Forge.Sound;

/// <summary>One sound of a pattern: place and length in beats, its steps (digits) or a hit.</summary>
public sealed record Step(double Beat, double Beats, string Notes, double Force, bool Graced);

/// <summary>One instrument of the band. Levels are measured in LU against the whole song, so they tell how loud it is heard.</summary>
public sealed class Player(string name, string patch, IEnumerable<string> words) : Settings(words)
{
    public string Name { get; } = name;
    public string Patch { get; } = patch;
}

public sealed record Chord(string Name, int Root, int[] Tones);

/// <summary>A stretch of the song: its chords bar by bar, and what each player does.</summary>
public sealed class Part(string name, IEnumerable<string> words) : Settings(words)
{
    public string Name { get; } = name;
    public List<Chord[]> Bars { get; set; } = [];
    public Dictionary<string, string> Lines { get; init; } = [];
}

/// <summary>A song as written in its text file; the notation is explained in README.md.</summary>
public sealed class Score
{
    public string Name { get; }
    public string Kind { get; private set; } = "lobby";
    public string Title { get; private set; } = "";
    public string KeyName { get; private set; } = "C";
    public int Key { get; private set; }
    public double Tempo { get; private set; } = 100;
    public int Meter { get; private set; } = 4;
    public double SwingUnit { get; private set; } = .5;
    public double Swing { get; private set; } = .5;
    public bool Loops { get; private set; }
    public double Hall { get; private set; } = 1.8;
    public List<Player> Band { get; } = [];
    public Dictionary<string, Dictionary<string, string>> Beats { get; } = [];
    public Dictionary<string, Part> Parts { get; } = [];
    public List<Part> Order { get; } = [];

    public Score(string file)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        int number = 0;
        Dictionary<string, string>? lines = null;
        bool band = false;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var w = Lines.Words(raw);
            if (w.Length == 0) continue;
            try
            {
                if (!char.IsWhiteSpace(raw[0])) (lines, band) = (Head(w), w[0] == "band");
                else if (band) Band.Add(new Player(w[0], w[1], w.Skip(2)));
                else if (lines is null) throw new FormatException("indented line without a head");
                else if (lines.TryGetValue(w[0], out var before) && before.EndsWith('|')) lines[w[0]] = before + " " + string.Join(' ', w.Skip(1));
                else lines[w[0]] = string.Join(' ', w.Skip(1));
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException) { throw new FormatException($"line {number}: {e.Message}"); }
        }
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    Dictionary<string, string>? Head(string[] w)
    {
        switch (w[0])
        {
            case "title": Title = string.Join(' ', w.Skip(1)); break;
            case "kind": Kind = w[1]; break;
            case "key": KeyName = w[1]; Key = new Dictionary<string, int> { ["C"] = 0, ["D"] = 2, ["E"] = 4, ["F"] = 5, ["G"] = -5, ["A"] = -3, ["Bb"] = -2 }[w[1]]; break;
            case "tempo": Tempo = Number(w[1]); break;
            case "meter": Meter = int.Parse(w[1]); break;
            case "swing": (SwingUnit, Swing) = (4 / Number(w[1]) * 2, Number(w[2]) / 100); break;
            case "end": Loops = w[1] == "loop"; break;
            case "hall": Hall = Number(w[1]); break;
            case "band": break;
            case "beat": return Beats[w[1]] = [];
            case "part": return NewPart(w);
            case "play": Order.AddRange(w.Skip(1).Select(name => Parts[name])); break;
            default: throw new FormatException($"unknown word '{w[0]}'");
        }
        return null;
    }

    /// <summary>part NAME [like OTHER] [setting=value ...] [chords of each bar, parted by |]</summary>
    Dictionary<string, string> NewPart(string[] w)
    {
        int at = 2;
        Part? model = null;
        if (w.Length > 3 && w[2] == "like") (model, at) = (Parts[w[3]], 4);
        var settings = w.Skip(at).TakeWhile(x => x.Contains('=')).ToArray();
        var chords = string.Join(' ', w.Skip(at + settings.Length));
        var part = new Part(w[1], settings) { Lines = new(model?.Lines ?? []) };
        part.Bars = chords == "" ? model!.Bars : [.. chords.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseChord).ToArray())];
        return (Parts[w[1]] = part).Lines;
    }

    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];

    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["M7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["9"] = [0, 4, 7, 14], ["m9"] = [0, 3, 7, 10, 14],
        ["s"] = [0, 5, 7], ["s2"] = [0, 2, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["5th"] = [0, 7], ["dim"] = [0, 3, 6],
    };

    /// <summary>"6m7" = minor seventh chord on the sixth step of the key; "b7" = on the lowered seventh.</summary>
    static Chord ParseChord(string text)
    {
        int at = text[0] is 'b' or '+' ? 1 : 0;
        int root = Major[text[at] - '1'] + (text[0] == 'b' ? -1 : text[0] == '+' ? 1 : 0);
        return new Chord(text, root, Kinds.TryGetValue(text[(at + 1)..], out var tones) ? tones : throw new FormatException($"unknown chord '{text}'"));
    }

    /// <summary>
    /// Reads one bar of a pattern. Words are beats, the characters of a word share its beat evenly.
    /// Digits are steps, ' and , move an octave, b and + alter, ( ) sound together, - holds, . rests, ! stresses, ~ comes with a grace note;
    /// drums: X strong, x normal, o soft, ? soft and only sometimes.
    /// </summary>
    public List<Step> ParseBar(string bar, string where)
    {
        var words = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var steps = new List<Step>();
        if (words.Length == 0 || words is ["."]) return steps;
        if (words.Length != Meter) throw new FormatException($"{where}: bar '{bar.Trim()}' has {words.Length} beats, not {Meter}");
        for (int beat = 0; beat < words.Length; beat++)
        {
            var cells = Cells(words[beat]);
            for (int i = 0; i < cells.Count; i++)
            {
                double at = beat + (double)i / cells.Count, length = 1.0 / cells.Count;
                string cell = cells[i];
                if (cell == ".") continue;
                if (cell == "-") { if (steps.Count > 0 && steps[^1].Beat + steps[^1].Beats > at - .001) steps[^1] = steps[^1] with { Beats = steps[^1].Beats + length }; continue; }
                double force = cell.Contains('!') || cell == "X" ? 1.15 : cell is "o" or "?" ? .5 : 1;
                steps.Add(new Step(at, length, cell.Trim('!', '~'), force, cell.Contains('~')));
            }
        }
        return steps;
    }

    static List<string> Cells(string word)
    {
        var cells = new List<string>();
        string prefix = "";
        for (int i = 0; i < word.Length; i++)
        {
            if (word[i] is 'b' or '+' or '~') { prefix += word[i]; continue; }
            int from = i;
            if (word[i] == '(') i = word.IndexOf(')', i);
            while (i + 1 < word.Length && word[i + 1] is '\'' or ',' or '!') i++;
            cells.Add(prefix + word[from..(i + 1)]);
            prefix = "";
        }
        return cells;
    }
}
