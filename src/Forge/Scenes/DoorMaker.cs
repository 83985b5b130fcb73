using Forge.Build;
using Forge.Drawing;
using Forge.Figures;
using SkiaSharp;

namespace Forge.Scenes;

/// <summary>The picture cards that lead to a feature.</summary>
sealed class DoorMaker : IMaker
{
    const string List = "assets/art/scenes/doors.txt", Scenes = "assets/art/scenes/scenes.txt";

    public IEnumerable<Job> Jobs()
    {
        var scenes = Recipe.Load(Repo.PathOf(Scenes)).ToDictionary(scene => scene.Name);
        var figures = Cast.Rows("fighters.txt").Concat(Cast.Rows("vendors.txt")).Concat(Cast.Bosses).ToLookup(row => row[0]);
        foreach (var words in Notation.Rows(Repo.PathOf(List)))
        {
            var line = string.Join(' ', words);
            if (line.Split('|', StringSplitOptions.TrimEntries) is not [var name, var size, var place, var top, var who]
                || !scenes.TryGetValue(place, out var scene) || who != "-" && !figures.Contains(who))
                throw new FormatException($"{List}: '{line}' needs five columns, a known scene and a known figure.");
            var figure = figures[who].FirstOrDefault();
            var box = Curve.Point(size.Replace('x', ','));
            var picture = new Picture(name, box.X, box.Y, g => Draw(g, SKRect.Create(box.X, box.Y), scene, Curve.Num(top), figure is null ? null : Cast.Read(figure)));
            yield return Pictures.Job("doors/" + name, () => [picture]) with { Sources = Cast.Sources, Recipe = scene.Text + line + (figure is null ? "" : Cast.Text([figure])) };
        }
    }

    /// <summary>The picture ends under the frame that the game lays over it.</summary>
    static void Draw(Brush g, SKRect card, Recipe scene, float top, Fighter? who) => g.Clip(Shape.Round(card.Inset(6), 18), () =>
    {
        g.At(0, 0, () =>
        {
            g.C.Translate(0, -top);
            foreach (var layer in Recipe.Order)
            {
                g.C.SaveLayer();
                Painter.Paint(g.C, scene, layer);
                g.C.Restore();
            }
        }, card.Width / 750);

        var isWide = card.Width > card.Height * 2;
        var night = Palette.Night.Dark;
        if (isWide) g.FillLine(Shape.Box(0, 0, card.Width * .66f, card.Height), 1, 0, night.WithAlpha(215), night.WithAlpha(130), night.WithAlpha(0));

        if (who is null) return;
        var rig = Cast.Stage.Rig(who, who.Class == "Folk" ? "welcome" : "portrait", 0);
        var zoom = card.Height / (isWide ? 150 : 172) / rig.Size;
        var head = new SKPoint(card.Width - card.Height * (isWide ? .62f : .42f), card.Height * (isWide ? .54f : .48f));
        g.Glow(head.X, head.Y, card.Height * .7f, who.Color("glow"), .55f);
        g.At(head.X, head.Y, () =>
        {
            g.C.Translate(-rig.HeadAt.X, -rig.HeadAt.Y);
            rig.Ink.Draw(g.C);
        }, zoom, flip: true);

        if (!isWide) g.FillV(Shape.Box(0, card.Height * .52f, card.Width, card.Height * .48f), night.WithAlpha(0), night.WithAlpha(190), night.WithAlpha(235));
    });
}
