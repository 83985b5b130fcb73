using System.Globalization;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>One line of a recipe: a verb, what it draws, its material over time, the frames it lives in, numbers and marks.</summary>
sealed record Block(string Verb, string What, Material[] Materials, int Start, int End, IReadOnlyDictionary<string, float> Numbers, IReadOnlySet<string> Marks, int Seed);

/// <summary>One effect sheet. docs/art.md explains how it is written.</summary>
sealed record Recipe(string Name, float Width, float Height, int Frames, IReadOnlySet<string> Options, IReadOnlyList<Block> Blocks, string Text)
{
    const int Ground = 18;

    /// <summary>Sparks and flames may leave the size by this much at every side.</summary>
    public const int Room = 54;

    public bool Additive => Options.Contains("add");
    public SKPoint Origin => new(Width / 2, Options.Contains("ground") ? Height - Ground : Height / 2);

    public SKImage Draw(int frame, Things things)
    {
        using var cell = new Cell(Width + 2 * Room, Height + 2 * Room, Origin + new SKPoint(Room, Room));
        foreach (var b in Blocks)
            if (frame >= b.Start && frame <= b.End)
                Verbs.All[b.Verb](new Moment(this, b, cell, frame, things));
        return cell.Finish(!Additive);
    }

    /// <summary>Reads all fx_*.txt of the folder.</summary>
    public static List<Recipe> Load(string folder, IReadOnlyDictionary<string, Material> materials)
    {
        var written = new Dictionary<string, (string[] Head, List<string[]> Lines)>();
        List<string[]> lines = [];
        foreach (var row in Directory.GetFiles(folder, "fx_*.txt").Order(StringComparer.Ordinal).SelectMany(Notation.Rows))
            if (row[0][0] != '[') lines.Add(row);
            else
            {
                var head = string.Join(' ', row).Trim('[', ']').Split(' ');
                if (!written.TryAdd(head[0], (head, lines = [])))
                    throw new FormatException($"Two effects are called {head[0]}.");
            }
        return [.. written.Keys.Select(name =>
        {
            var (head, body) = Resolve(name);
            var size = head[1].Split('x');
            var frames = int.Parse(head[2]);
            return new Recipe(name, Curve.Num(size[0]), Curve.Num(size[1]), frames, head[3..].ToHashSet(),
                [.. body.Select((line, i) => Line(line, frames, i, materials))],
                string.Join('\n', body.Prepend(head).Select(line => string.Join(' ', line))));
        })];

        // "[name = other fire:ice]" is the other effect with materials exchanged; lines of its own come on top.
        (string[] Head, IEnumerable<string[]> Body) Resolve(string name)
        {
            if (!written.TryGetValue(name, out var found))
                throw new FormatException($"No effect is called {name}.");
            var (head, lines) = found;
            if (head[1] != "=") return (head, lines);
            var swap = head[3..].Select(pair => pair.Split(':')).ToDictionary(pair => pair[0], pair => pair[1]);
            var (other, body) = Resolve(head[2]);
            return (other, body.Select(line => line.Select((word, i) => i == 1 ? Swapped(word, swap) : word).ToArray()).Concat(lines));
        }

        static string Swapped(string words, Dictionary<string, string> swap) =>
            string.Join('>', words.Split('>').Select(material => swap.GetValueOrDefault(material, material)));
    }

    static Block Line(string[] w, int frames, int seed, IReadOnlyDictionary<string, Material> materials)
    {
        try
        {
            var verb = w[0].Split(':');
            var material = w[1].Split('>');
            int i = 2, start = 0, end = frames - 1;
            if (i < w.Length && char.IsDigit(w[i][0]))
            {
                var window = w[i++].Split('-');
                (start, end) = (int.Parse(window[0]), int.Parse(window[^1]));
            }
            var numbers = new Dictionary<string, float>();
            var marks = new HashSet<string>();
            while (i < w.Length)
                if (i + 1 < w.Length && float.TryParse(w[i + 1], CultureInfo.InvariantCulture, out float v)) (numbers[w[i]], i) = (v, i + 2);
                else marks.Add(w[i++]);
            return new(verb[0], verb.Length > 1 ? verb[1] : "", [.. material.Select(x => materials[x])], start, end, numbers, marks, (int)numbers.GetValueOrDefault("seed", seed));
        }
        catch (Exception e) { throw new FormatException($"{string.Join(' ', w)}: {e.Message}", e); }
    }
}

/// <summary>A block at one moment: its numbers, its progress and the cell it draws on.</summary>
sealed class Moment(Recipe recipe, Block block, Cell cell, int frame, Things things)
{
    public Cell Cell => cell;
    public Things Things => things;
    public string What => block.What;
    public int Seed => block.Seed;
    public int Frame => frame;
    public bool Loop { get; } = recipe.Options.Contains("loop");

    /// <summary>Progress through the block's frames; a loop runs from 0 to just below 1, anything else stays between both ends.</summary>
    public float P { get; } = recipe.Options.Contains("loop") ? (frame - block.Start) / (float)(block.End - block.Start + 1) : (frame - block.Start + 1.5f) / (block.End - block.Start + 2.5f);

    public float this[string key, float otherwise] => block.Numbers.GetValueOrDefault(key, otherwise);
    public bool Is(string mark) => block.Marks.Contains(mark);
    public SKPoint At => new(this["x", 0], this["y", 0]);
    public float Rnd(int i, int k) => Chance.Of(block.Seed, i, k);
    /// <summary>A value around 1, up to the given share away from it.</summary>
    public float Vary(int i, int k, float share) => 1 + (Rnd(i, k) * 2 - 1) * share;

    public Material Material => MaterialAt(P);
    /// <summary>"fire>ember>soot" spends a third of its life in each, with quick changes: slow ones look muddy.</summary>
    public Material MaterialAt(float p)
    {
        var all = block.Materials;
        float step = Math.Clamp(p, 0, .999f) * all.Length;
        int i = (int)step;
        return i + 1 < all.Length ? all[i].Toward(all[i + 1], Ease.Smooth((step - i - .6f) / .4f)) : all[i];
    }

    /// <summary>The own life of element i: in loops they follow each other, else the first starts at once and the last after the share "late".</summary>
    public float Life(int i, int n)
    {
        if (Loop) return (P * this["times", 1] + i / (float)n) % 1;
        float late = this["late", .08f];
        return (P - late * (i * 5 % n) / n) / (1 - late);
    }

    /// <summary>Matter gets the common ink rim; "back", "ink" and "bare" choose another sheet than the verb's own.</summary>
    public SKCanvas On(SKCanvas own) => Is("back") ? cell.Back : Is("ink") ? cell.Matter : Is("bare") ? cell.Front : own;
}

static class Ease
{
    /// <summary>Almost there after a third of the time.</summary>
    public static float Out(float p) => p <= 0 ? 0 : 1 - MathF.Pow(2, -9 * p);
    public static float Smooth(float p) { p = Math.Clamp(p, 0, 1); return p * p * (3 - 2 * p); }
    /// <summary>Rises fast, holds, falls away.</summary>
    public static float Swell(float p) => Out(p * 1.6f) * (1 - MathF.Pow(Math.Clamp(p, 0, 1), 2.2f));
    /// <summary>Stamps in: beyond its size, back, then still.</summary>
    public static float Stamp(float p) => p >= 1 ? 1 : 1 + MathF.Pow(1 - p, 3) * .9f * MathF.Cos(p * 7);
}
