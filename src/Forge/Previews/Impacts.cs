/*
 * Reads the effects table and draws each effect twice over a hurt fighter, early and late in its
 * run, on pages of 5 by 9 cells. Write filters the rows and gives each one a clipped cell; Show
 * paints the cell, with Put for scaling and Tint for the colour.
 */
using System.Globalization;
using Engine.Art;
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Previews;

/// <summary>Every kind of effect over a fighter who is being hit, in the moments that one sees most.</summary>
static class Impacts
{
    const int Across = 5, Wide = 360, High = 270;

    static readonly string[] victims = ["Joe", "Okami", "Elena", "Baron", "Pixie", "Vex"];

    static readonly Dictionary<string, float[]> colours = new()
    {
        [""] = [1, 1, 1, 1], ["red"] = [1, 0, 0, 1], ["green"] = [0, 1, 0, 1], ["magenta"] = [1, 0, 1, 1], ["cyan"] = [0, 1, 1, 1],
        ["yellow..red"] = [1, .5f, 0, 1], ["paleyellow"] = [1, .96f, .51f, 1], ["sand"] = [.95f, .8f, .55f, 1],
        ["current"] = [.4f, .8f, 1, 1], ["font_purple"] = [.78f, .5f, 1, 1],
    };

    public static void Write(IReadOnlyList<string> words)
    {
        using var gallery = new Gallery();
        // Comment lines are dropped before Skip(1), so the heading goes even if comments stand
        // above it. Lines must not be empty, as their first character is read, and cells cannot
        // hold commas. Rows without a frame name are left out.
        var kinds = File.ReadLines(Repo.PathOf("assets/tables/fx.csv")).Where(line => line[0] != '#').Skip(1).Select(line => line.Split(','))
            .Where(kind => kind[1] != "" && (words.Count == 0 || words.Any(kind[0].Contains))).ToList();
        // The row count is rounded up: 7 effects take (7 + 4) / 5 = 2 rows, so the page is 540
        // high.
        foreach (var (page, number) in kinds.Chunk(Across * 9).Select((page, number) => (page, number)))
            Console.WriteLine(Gallery.Save($"impacts_{number + 1}", Across * Wide, (page.Length + Across - 1) / Across * High, canvas =>
            {
                canvas.Clear(new SKColor(0xFF6A5A86));
                for (var i = 0; i < page.Length; i++)
                {
                    canvas.Save();
                    canvas.Translate(i % Across * Wide, i / Across * High);
                    canvas.ClipRect(SKRect.Create(Wide, High));
                    Show(canvas, gallery, page[i], victims[i % victims.Length]);
                    canvas.Restore();
                }
            }));
    }

    static void Show(SKCanvas canvas, Gallery gallery, string[] kind, string victim)
    {
        var frames = gallery.Art.Atlas("Effects")!.StartingWith(kind[1].Split('|')[0] + "_").ToArray();
        var scale = float.Parse(kind[3], CultureInfo.InvariantCulture);
        var marks = kind[6].Split(' ');
        foreach (var (part, moment) in new[] { (0, .2f), (1, .6f) })
        {
            canvas.Save();
            canvas.Translate(Wide * (.26f + .48f * part), High - 40);
            // The fighter is drawn before the origin is raised and mirrored, so those two steps
            // touch only the effect.
            Put(canvas, gallery, gallery.Art.Find("Figures", $"{victim}_hurt")!, 3, null);
            if (!marks.Contains("foot")) canvas.Translate(0, -60);
            if (marks.Contains("mirror")) canvas.Scale(-1, 1);
            using var paint = new SKPaint { ColorFilter = Tint(kind[5], marks), BlendMode = kind[4] == "add" ? SKBlendMode.Plus : SKBlendMode.SrcOver };
            // Ten frames give numbers 2 and 6. The moments are below 1, so the index stays in
            // range as long as there is a frame at all.
            Put(canvas, gallery, frames[(int)(frames.Length * moment)], scale, paint);
            canvas.Restore();
        }
        using var font = new SKFont(Drawing.Icons.Black, 13);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawText($"{kind[0]}  {frames.Length}", 8, High - 8, SKTextAlign.Left, font, white);
    }

    static void Put(SKCanvas canvas, Gallery gallery, ArtSprite sprite, float scale, SKPaint? paint)
    {
        canvas.Save();
        canvas.Scale(scale);
        gallery.Draw(canvas, sprite, paint);
        canvas.Restore();
    }

    static SKColorFilter Tint(string tint, string[] marks)
    {
        // A known colour is copied, because the alpha mark below writes into the array and would
        // otherwise change the shared table. Other tints are numbers parted by slashes, and all
        // four are needed.
        float[] c = colours.TryGetValue(tint, out var known) ? [.. known] : [.. tint.Split('/').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
        if (marks.FirstOrDefault(mark => mark.StartsWith("alpha:")) is { } alpha) c[3] = float.Parse(alpha[6..], CultureInfo.InvariantCulture);
        // Four rows of five for red, green, blue and alpha; with only the diagonal set, each
        // channel is multiplied by its own factor.
        return SKColorFilter.CreateColorMatrix([c[0], 0, 0, 0, 0, 0, c[1], 0, 0, 0, 0, 0, c[2], 0, 0, 0, 0, 0, c[3], 0]);
    }
}
