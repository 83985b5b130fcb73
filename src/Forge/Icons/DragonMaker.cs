/*
 * Turns each row of a text list into one job that paints 18 frames, six for each of three looks,
 * and a small portrait.
 */
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>Every dragon breathes in six frames, in three looks: as found, merged once, and golden.</summary>
sealed class DragonMaker : IMaker
{
    const string List = "assets/art/dragons.txt";
    const int Frames = 6;

    public IEnumerable<Job> Jobs()
    {
        var rows = File.ReadLines(Repo.PathOf(List)).Select(line => line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(row => row.Length > 0).ToList();
        for (var number = 0; number < rows.Count; number++)
        {
            // The number counts the rows left once remarks and blank lines are gone, so a row put
            // in the middle renames the portraits after it. The name is part of the Recipe, which
            // therefore changes with it.
            var (row, name) = (rows[number], $"artifact_{number:00}");
            yield return Pictures.Job("dragons/" + row[0], () => Draw(row, name)) with { Recipe = name + string.Join(' ', row) };
        }
    }

    static IEnumerable<Picture> Draw(string[] row, string icon)
    {
        for (var look = 0; look < 3; look++)
            for (var frame = 0; frame < Frames; frame++)
            {
                // The fraction runs 0, 1/6 and so on to 5/6; it stops short of 1.
                var dragon = new Dragon(row, look, (float)frame / Frames);
                yield return new Picture($"{row[0]}_{look:00}_idle_{frame + 1:00}", 190, 190, dragon.Draw) { Margin = 14 };
            }
        var still = new Dragon(row, 0, 0);
        yield return new Picture(icon, 84, 84, still.Portrait);
    }
}
