/*
 * Adds up the bytes of each sheet's pages, in millions, and prints the 40 largest with the biggest
 * last. The totals per family, the name up to the first slash, count all chosen sheets, including
 * those not printed.
 */
using Engine.Art;
using Forge.Build;

namespace Forge.Previews;

/// <summary>What the sheets cost when they are loaded.</summary>
static class Memory
{
    public static void Write(IReadOnlyList<string> words)
    {
        var sheets = ArtManifest.Load(Repo.Output).Pages.Where(page => words.Count == 0 || words.Any(page.Sheet.Contains))
            .GroupBy(page => page.Sheet).Select(sheet => (Name: sheet.Key, Size: sheet.Sum(page => page.Bytes) / 1e6)).OrderBy(sheet => sheet.Size).ToList();
        foreach (var (name, size) in sheets.TakeLast(40))
            Console.WriteLine($"{size,7:0.0} MB  {name}");
        foreach (var family in sheets.GroupBy(sheet => sheet.Name.Split('/')[0]))
            Console.WriteLine($"{family.Sum(sheet => sheet.Size),7:0.0} MB  {family.Key}: {family.Count()} sheets, {family.Average(sheet => sheet.Size):0.0} MB each");
    }
}
