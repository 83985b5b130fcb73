using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.RegularExpressions;
using Forge.Build;
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>Icon shapes and typefaces of the packages that assets/package.json names, read once.</summary>
public static partial class Icons
{
    static readonly ConcurrentDictionary<string, Lazy<(SKPath Shape, SKPath Body)>> cache = new();
    static readonly Lazy<JsonElement> all = new(() =>
        JsonDocument.Parse(File.ReadAllBytes(Repo.Package("@iconify-json/game-icons/icons.json"))).RootElement.GetProperty("icons"));
    static readonly Lazy<SKTypeface> black = new(() =>
        SKTypeface.FromFile(Repo.Package("@expo-google-fonts/m-plus-rounded-1c/900Black/MPLUSRounded1c_900Black.ttf")));

    public static SKTypeface Black => black.Value;

    /// <summary>The drawing on its field of 512, and its body with every hole closed (our second colour shows through the holes).</summary>
    public static (SKPath Shape, SKPath Body) Get(string key) => cache.GetOrAdd(key, static k => new(() => Read(k))).Value;

    static (SKPath, SKPath) Read(string key)
    {
        if (!all.Value.TryGetProperty(key, out var icon)) throw new ArgumentException($"The icon package has no shape '{key}'.");
        var svg = icon.GetProperty("body").GetString()!;
        var shape = Shape.Make(b => { foreach (Match m in PathData().Matches(svg)) b.AddPath(Shape.Svg(m.Groups[1].Value), SKPathAddMode.Append); });
        var body = new SKPath();
        using var walk = new SKPathMeasure(shape, true);
        do
        {
            using var one = new SKPathBuilder();
            if (walk.Length <= 0 || !walk.GetSegment(0, walk.Length, one, true)) continue;
            one.Close();
            body = body.Op(one.Detach(), SKPathOp.Union) ?? body;
        } while (walk.NextContour());
        return (shape, body);
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex PathData();
}
