/*
 * Turns each icon list into one picture job, in order of file name. The jobs share one dictionary
 * of the icons from all lists, so that an entry can refer to another file's.
 */
using Forge.Build;
using Forge.Drawing;

namespace Forge.Icons;

/// <summary>The icons that stand in lists: each file of assets/art/icons is one job.</summary>
sealed class IconMaker : IMaker
{
    const string Folder = "assets/art/icons";

    public IEnumerable<Job> Jobs()
    {
        var files = Directory.GetFiles(Repo.PathOf(Folder), "*.txt").Select(Path.GetFileNameWithoutExtension).Order().ToList();
        // Icons may be parts of others, also of another file's.
        var all = new Lazy<IReadOnlyDictionary<string, IconEntry>>(() =>
        {
            var known = new Dictionary<string, IconEntry>();
            foreach (var entry in files.SelectMany(file => IconText.Read($"{Folder}/{file}.txt")))
                if (!known.TryAdd(entry.Name, entry)) throw new FormatException($"{Folder}: the icon '{entry.Name}' is listed twice.");
            return known;
        });
        foreach (var file in files)
        {
            var job = Pictures.Job("icons/" + file, () =>
            {
                var painter = new IconPainter(all.Value);
                return IconText.Read($"{Folder}/{file}.txt").Select(painter.Picture);
            });
            // The whole folder is a source, since an icon may draw parts from another list.
            yield return job with { Sources = [Folder, PaintedThings.Folder, PaintedThings.Swatches] };
        }
    }
}
