using K4os.Compression.LZ4;

namespace Forge.Build;

readonly record struct Place(int Page, int X, int Y);
readonly record struct PageSize(int Width, int Height);

/// <summary>Arranges cuttings on as little texture as it can find, along a skyline, the tallest first.</summary>
static class Packer
{
    public const int Largest = 2048;
    const int Gap = 2;   // room for the repeated edges of two neighbours

    public static (List<PageSize> Pages, Place[] Places) Pack(IReadOnlyList<Cutting> cuttings)
    {
        var places = new Place[cuttings.Count];
        var first = new Dictionary<(ulong, int, int, bool), int>();
        var left = new List<int>();
        for (var i = 0; i < cuttings.Count; i++)
        {
            if (cuttings[i].Width > 4096 || cuttings[i].Height > 4096)
                throw new InvalidOperationException($"A picture of {cuttings[i].Width}x{cuttings[i].Height} fits no texture: draw it in pieces.");
            if (first.TryAdd(cuttings[i].Key, i)) left.Add(i);
        }
        left.Sort((a, b) => (cuttings[b].Height, cuttings[b].Width, a).CompareTo((cuttings[a].Height, cuttings[a].Width, b)));

        var pages = new List<PageSize>();
        while (left.Count > 0)
        {
            var best = (Waste: double.MaxValue, Size: default(PageSize), Placed: new List<(int, int, int)>());
            var widest = left.Max(i => cuttings[i].Width) + Gap;
            for (var width = Math.Min(widest, Largest); ; width = Math.Min(Math.Max(width * 9 / 8, width + 32), Largest))
            {
                var (size, placed) = Fill(cuttings, left, Math.Max(width, widest));
                var used = placed.Sum(p => (double)cuttings[p.Item1].Width * cuttings[p.Item1].Height);
                // A page that takes everything beats any page that does not.
                var waste = (double)size.Width * size.Height / used + (placed.Count < left.Count ? 100 - used / 1e6 : 0);
                if (waste < best.Waste) best = (waste, size, placed);
                if (width >= Largest) break;
            }
            foreach (var (i, x, y) in best.Placed)
                places[i] = new Place(pages.Count, x, y);
            var done = best.Placed.Select(p => p.Item1).ToHashSet();
            left.RemoveAll(done.Contains);
            pages.Add(best.Size);
        }
        for (var i = 0; i < cuttings.Count; i++)
            places[i] = places[first[cuttings[i].Key]];
        return (pages, places);
    }

    static (PageSize, List<(int, int, int)>) Fill(IReadOnlyList<Cutting> cuttings, List<int> order, int width)
    {
        var sky = new List<(int X, int Y, int Width)> { (0, 0, width) };
        var placed = new List<(int, int, int)>();
        int right = 0, bottom = 0;
        foreach (var i in order)
        {
            int w = cuttings[i].Width + Gap, h = cuttings[i].Height + Gap;
            var (at, y) = (-1, int.MaxValue);
            for (var s = 0; s < sky.Count && sky[s].X + w <= width; s++)
            {
                int top = 0, reach = sky[s].X + w;
                for (var t = s; t < sky.Count && sky[t].X < reach; t++)
                    top = Math.Max(top, sky[t].Y);
                if (top < y) (at, y) = (s, top);
            }
            if (at < 0 || (y + h > Largest && placed.Count > 0)) continue;

            var x = sky[at].X;
            placed.Add((i, x + Gap / 2, y + Gap / 2));
            (right, bottom) = (Math.Max(right, x + w), Math.Max(bottom, y + h));
            sky.Insert(at, (x, y + h, w));
            for (var t = at + 1; t < sky.Count;)
            {
                var covered = x + w - sky[t].X;
                if (covered <= 0) break;
                if (covered < sky[t].Width)
                {
                    sky[t] = (sky[t].X + covered, sky[t].Y, sky[t].Width - covered);
                    break;
                }
                sky.RemoveAt(t);
            }
        }
        return (new PageSize(right, bottom), placed);
    }

    public static void Write(PageSize page, IReadOnlyList<Cutting> cuttings, Place[] places, int number, string file)
    {
        var pixels = new byte[page.Width * page.Height * 4];
        var stride = page.Width * 4;
        for (var i = 0; i < places.Length; i++)
        {
            var (cutting, place) = (cuttings[i], places[i]);
            if (place.Page != number) continue;
            var row = cutting.Width * 4;
            var at = place.Y * stride + place.X * 4;
            for (var y = 0; y < cutting.Height; y++)
                cutting.Pixels.AsSpan(y * row, row).CopyTo(pixels.AsSpan(at + y * stride));
            if (!cutting.Whole) continue;

            for (var y = 0; y < cutting.Height; y++)
            {
                pixels.AsSpan(at + y * stride, 4).CopyTo(pixels.AsSpan(at + y * stride - 4));
                pixels.AsSpan(at + y * stride + row - 4, 4).CopyTo(pixels.AsSpan(at + y * stride + row));
            }
            pixels.AsSpan(at - 4, row + 8).CopyTo(pixels.AsSpan(at - 4 - stride));
            pixels.AsSpan(at - 4 + (cutting.Height - 1) * stride, row + 8).CopyTo(pixels.AsSpan(at - 4 + cutting.Height * stride));
        }
        var packed = new byte[LZ4Codec.MaximumOutputSize(pixels.Length)];
        var length = LZ4Codec.Encode(pixels, packed, LZ4Level.L03_HC);
        using var stream = File.Create(file);
        stream.Write(packed, 0, length);
    }
}
