/*
 * Runs a drawing action under a temporary clip or transform, with Save and Restore around it.
 */
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>Drawing at a place and within a shape, for every pen.</summary>
static class Canvases
{
    public static void Clip(this SKCanvas canvas, SKPath shape, Action inside)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        inside();
        canvas.Restore();
    }

    public static void At(this SKCanvas canvas, float x, float y, Action draw, float scale, float turn, bool flip)
    {
        canvas.Save();
        // Points are scaled and mirrored first, then turned, then moved, so the drawing turns
        // about its own origin.
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(flip ? -scale : scale, scale);
        draw();
        canvas.Restore();
    }
}
