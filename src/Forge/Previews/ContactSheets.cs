/*
 * Lays finished sprites out in rows on PNG sheets, with their names below, in artifacts/sheets.
 * The two public methods choose and group sprites from the manifest, and the private Write turns
 * each group into one or more pages. For a page, Layout decides which sprites fit and where, and
 * Draw then paints exactly those. Scales are settled for the whole group beforehand, so a move
 * keeps its size across pages.
 */
using System.Text.RegularExpressions;
using Engine.Art;
using Forge.Build;
using SkiaSharp;

namespace Forge.Previews;

/// <summary>Everything that was made, side by side with its names.</summary>
static class ContactSheets
{
    const int Width = 1800, Margin = 10, Caption = 16, Tallest = 260, Longest = 2400;

    /// <summary>One picture for each job.</summary>
    public static void Write(IReadOnlyList<string> words) =>
        Write(All().GroupBy(Builder.JobOf).Where(sheet => words.Count == 0 || words.Any(sheet.Key.Contains)));

    /// <summary>All sprites whose "Atlas/Name" fits a pattern, to compare them: the same frame of everybody, or one move of some.</summary>
    public static void Compare(string pattern)
    {
        // Old pages go first, because a new comparison may need fewer of them and the rest would
        // remain beside it.
        foreach (var old in Directory.GetFiles(Directory.CreateDirectory(Repo.PathOf("artifacts/sheets")).FullName, "compare*"))
            File.Delete(old);
        // The constant key puts all matches in one group; if nothing matches there is no group and
        // no file.
        Write(All().Where(sprite => Regex.IsMatch(sprite.ToString(), pattern)).GroupBy(_ => "compare"));
    }

    static IEnumerable<ArtSprite> All() => ArtManifest.Load(Repo.Output).Atlases.SelectMany(atlas => atlas.Sprites.ToArray());

    static void Write(IEnumerable<IGrouping<string, ArtSprite>> sheets)
    {
        var folder = Repo.PathOf("artifacts/sheets");
        Directory.CreateDirectory(folder);
        var files = sheets.AsParallel().SelectMany(sheet =>
        {
            var files = new List<string>();
            var sprites = sheet.ToList();
            // The smallest scale of a move counts for all its frames: with heights of 260 and 520
            // the scales are 1 and 0.5, and both are shown at 0.5.
            var scales = sprites.GroupBy(Move).ToDictionary(move => move.Key, move => move.Min(Scale));
            // Layout returns the index after the last sprite it placed. Scale keeps a sprite small
            // enough for an empty page, so each round moves on by at least one and the loop ends.
            for (int first = 0, number = 1; first < sprites.Count; number++)
            {
                var end = Layout(sprites, first, scales, out var places, out var height);
                // Pages are numbered only if the group needs more than one.
                files.Add(Path.Combine(folder, sheet.Key.Replace('/', '_') + (first == 0 && end == sprites.Count ? "" : $"_{number}") + ".png"));
                Draw(files[^1], sprites, first, places, height);
                first = end;
            }
            return files;
        }).Order().ToList();
        files.ForEach(Console.WriteLine);
    }

    /// <summary>The name without its number: frames of one move are shown at one scale.</summary>
    static string Move(ArtSprite sprite) => sprite.Name.TrimEnd([.. "0123456789"]);

    /// <summary>
    /// Never enlarges. A sprite of 400 by 520 gets 260 / 520 = 0.5, since the width alone would
    /// allow more than 1.
    /// </summary>
    static float Scale(ArtSprite sprite) => Math.Min(1, Math.Min(Tallest / (float)sprite.Height, (Width - 2 * Margin) / (float)sprite.Width));

    static int Layout(List<ArtSprite> sprites, int first, Dictionary<string, float> scales, out List<SKRect> places, out int height)
    {
        places = [];
        float x = Margin, y = Margin, row = 0;
        var i = first;
        for (; i < sprites.Count; i++)
        {
            var scale = scales[Move(sprites[i])];
            // A cell is at least 70 wide, to leave room for the name under a narrow sprite.
            float w = sprites[i].Width * scale, h = sprites[i].Height * scale, cell = Math.Max(w, 70);
            // The right side is worked out before anything is assigned, so y still grows by the
            // height of the finished row.
            if (x + cell > Width - Margin) (x, y, row) = (Margin, y + row + Caption + Margin, 0);
            if (y + h > Longest) break;
            places.Add(new SKRect(x, y, x + w, y + h));
            x += cell + Margin;
            row = Math.Max(row, h);
        }
        height = (int)(y + row + Caption + Margin);
        return i;
    }

    static void Draw(string file, List<ArtSprite> sprites, int first, List<SKRect> places, int height)
    {
        using var sheet = new SKBitmap(Width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0xFF6A5A86));
        using var face = SKTypeface.FromFile(Repo.Package("@expo-google-fonts/m-plus-rounded-1c/700Bold/MPLUSRounded1c_700Bold.ttf"));
        using var font = new SKFont(face, 11);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < places.Count; i++)
        {
            var sprite = sprites[first + i];
            using var image = Gallery.Read(sprite);
            // Only the inside of the image is copied, without the frame around the sprite.
            canvas.DrawImage(image, Gallery.Inside(sprite), places[i], new SKSamplingOptions(SKCubicResampler.Mitchell));
            canvas.DrawText(sprite.Name, places[i].Left, places[i].Bottom + 12, SKTextAlign.Left, font, paint);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
    }
}
