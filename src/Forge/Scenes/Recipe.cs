using System.Globalization;
using System.Reflection;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>The hour of a scene: how brightly lamps burn (0 by day), what the air does to colours, the main light, the sky from top to horizon.</summary>
public sealed record Hour(float Lamps, SKColor Ambient, SKColor Haze, SKColor Light, SKColor[] Sky);

/// <summary>One call of a part. "tree*5 0.8 pine" plants five trees across the stage, "pillar*5@150" sets five pillars 150 apart.</summary>
public sealed record Word(string Name, int Count, float Step, string[] Args);

/// <summary>A scene; its floor begins at that height. Text is how it was written, with its hour.</summary>
public sealed record Recipe(string Name, Hour Hour, float Floor, string Text, Dictionary<string, List<Word>> Layers)
{
    public static readonly string[] Order = ["sky", "far", "middle", "near", "floor"];

    /// <summary>Hours stand first, then scenes with one indented line for each layer.</summary>
    public static List<Recipe> Load(string file)
    {
        var hours = new Dictionary<string, (Hour Hour, string Text)>();
        var all = new List<Recipe>();
        foreach (var raw in File.ReadLines(file))
        {
            var line = raw.Split("//")[0].TrimEnd();
            if (line.Length == 0) continue;
            if (line.StartsWith("hour "))
            {
                var c = Split(line, ' ');
                var colours = c.Skip(3).Select(Colour).ToArray();
                hours[c[1]] = (new(Number(c[2]), colours[0], colours[1], colours[2], colours[3..]), line);
            }
            else if (line[0] != ' ')
            {
                // NAME | what it shows | hour | floor
                var c = Split(line, '|');
                var (hour, text) = hours[c[2]];
                all.Add(new(c[0], hour, c.Length > 3 ? Number(c[3]) : 600, text + line, []));
            }
            else
            {
                var layer = Split(line, ' ')[0];
                var words = Split(line.Trim()[layer.Length..], ',').Select(Read).ToList();
                if (!all[^1].Layers.TryAdd(layer, words)) all[^1].Layers[layer].AddRange(words);
                all[^1] = all[^1] with { Text = all[^1].Text + line };
            }
        }
        return all;
    }

    public static Word Read(string call)
    {
        var words = Split(call, ' ');
        var name = words[0].Split('*', '@');
        return new Word(name[0], name.Length > 1 ? int.Parse(name[1]) : 1, name.Length > 2 ? Number(name[2]) : 0, words[1..]);
    }

    static string[] Split(string s, char at) => s.Split(at, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    static float Number(string s) => float.Parse(s, CultureInfo.InvariantCulture);
    static SKColor Colour(string s) => Ramp.Hex(uint.Parse(s[1..], NumberStyles.HexNumber));

    static readonly Dictionary<string, MethodInfo> parts = typeof(Painter)
        .GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        .Where(method => !method.IsSpecialName).ToDictionary(method => method.Name, StringComparer.OrdinalIgnoreCase);

    /// <summary>Every public method of Painter is a word of the scenes. Numbers, colours and names fill its parameters of that type, in order.</summary>
    public static void Say(Painter painter, Word word, float? x = null)
    {
        if (!parts.TryGetValue(word.Name, out var method))
            throw new InvalidDataException($"No part is called '{word.Name}'.");
        var numbers = new Queue<float>();
        var colours = new Queue<SKColor>();
        var names = new Queue<string>();
        if (x is { } at) numbers.Enqueue(at);
        foreach (var value in word.Args)
            if (value[0] == '#') colours.Enqueue(Colour(value));
            else if (float.TryParse(value, CultureInfo.InvariantCulture, out var number)) numbers.Enqueue(number);
            else names.Enqueue(value);
        method.Invoke(painter, [.. method.GetParameters().Select(parameter =>
            parameter.ParameterType == typeof(float) && numbers.Count > 0 ? numbers.Dequeue()
            : parameter.ParameterType == typeof(int) && numbers.Count > 0 ? (int)numbers.Dequeue()
            : parameter.ParameterType == typeof(SKColor?) && colours.Count > 0 ? colours.Dequeue()
            : parameter.ParameterType == typeof(string) && names.Count > 0 ? names.Dequeue()
            : parameter.DefaultValue)]);
        if (numbers.Count + colours.Count + names.Count > 0)
            throw new InvalidDataException($"'{word.Name}' takes fewer values than it was given.");
    }
}
