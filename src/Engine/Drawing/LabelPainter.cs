/*
 * Draws a label into the batch, and repeats its earlier quads while nothing about it has changed.
 * The public Draw compares a fresh LabelLook with the last one; if the quads cannot be repeated,
 * it picks the scale at which letters are rasterised and runs the private Draw for each pass over
 * the glyphs. What must last from one drawing to the next is stored on the label: DrawnLook, Kept,
 * DrawnAt, DrawnScale and RasterScale.
 */
using System.Numerics;

namespace Engine;

/// <summary>All that decides how a label is drawn. While it stays the same, its quads do too.</summary>
readonly record struct LabelLook(
    TextLayout Layout,
    Matrix3x2 ToPixels,
    Vector2 Anchor,
    float Alpha,
    Colour Colour,
    (Colour top, Colour bottom)? Gradient,
    float Outline,
    Colour OutlineColour,
    Vector2 Shadow,
    Colour ShadowColour,
    int Edition
);

/// <summary>Turns a label into quads: shadow, then rims, then faces, so that no rim covers its neighbour.</summary>
sealed class LabelPainter(QuadBatch batch, GlyphAtlas glyphs)
{
    /// <summary>Letters drawn for another scale are good enough while a text grows or shrinks.</summary>
    const float Smallest = 0.7f,
        Largest = 1.4f;

    /// <param name="screen">Pixels to the unit of the stage.</param>
    public void Draw(Label label, in Matrix3x2 toPixels, float alpha, float screen)
    {
        var layout = TextLayout.Of(label);
        // An empty text still goes on if it has a caret.
        if (layout.Glyphs.Length == 0 && layout.Caret is null)
            return;
        var (min, max) = label.Bounds;
        var anchor = new Vector2(
            label.Align switch
            {
                Align.Left => min.X,
                Align.Right => max.X,
                _ => (min.X + max.X) / 2,
            },
            (min.Y + max.Y) / 2
        );

        var look = new LabelLook(
            layout,
            toPixels,
            anchor,
            alpha,
            label.Colour,
            label.Gradient,
            label.Outline,
            label.OutlineColour,
            label.Shadow,
            label.ShadowColour,
            glyphs.Edition
        );
        // The caret blinks with time, which the look does not contain, so a label with a caret is
        // drawn afresh.
        var looksTheSame = look == label.DrawnLook && layout.Caret is null;
        if (looksTheSame && batch.Repeat(label.Kept))
            return;
        (label.DrawnLook, label.Kept) = (look, null);
        // Keep needs this count to check that the whole label lies in one piece.
        var first = batch.Quads;

        // The root of the determinant is the mean scale of both axes and ignores rotation: scales
        // of 2 and 8 give 4.
        var scale = MathF.Sqrt(MathF.Abs(toPixels.M11 * toPixels.M22 - toPixels.M12 * toPixels.M21));
        // Leaves before anything is divided by a raster scale close to zero.
        if (scale < 0.01f)
            return;
        var place = toPixels.Translation;
        var rests = place == label.DrawnAt && scale == label.DrawnScale;
        // A resting label gets letters of its exact scale. A moving one keeps its old letters
        // within the limits, which saves rasterising at every step. With screen at 2 and letters
        // at 2, a scale of 2.7 keeps them; 2.9 is a ratio of 1.45, so new ones are made at 2.9.
        if (rests)
            label.RasterScale = scale;
        else if (label.RasterScale == 0 || scale / label.RasterScale is < Smallest or > Largest)
            label.RasterScale = scale / screen is > Smallest and < Largest ? screen : scale;
        (label.DrawnAt, label.DrawnScale) = (place, scale);

        // At rest the letters stand on whole pixels and are sharp; in motion they glide.
        var snaps = rests && toPixels is { M12: 0, M21: 0, M11: > 0, M22: < 0 } && toPixels.M11 == -toPixels.M22;
        // The passes copy this and set only what differs. Shift and Rim start at zero, and Face at
        // null.
        var pass = new Pass
        {
            Layout = layout,
            Matrix = toPixels,
            Anchor = anchor,
            Raster = label.RasterScale,
            Snaps = snaps,
        };

        var rim = label.Outline;
        // The shadow takes the rim as well, so that it is as wide as the outlined letters.
        if (label.Shadow != default)
            Draw(
                pass with
                {
                    Shift = label.Shadow,
                    Rim = rim,
                    Top = label.ShadowColour,
                    Bottom = label.ShadowColour,
                    Alpha = alpha * label.ShadowColour.A,
                }
            );
        if (rim > 0)
            Draw(pass with { Rim = rim, Top = label.OutlineColour, Bottom = label.OutlineColour, Alpha = alpha * label.OutlineColour.A });
        // White is neutral here, because the face colour is multiplied in later.
        var (top, bottom) = label.Gradient ?? (Colour.White, Colour.White);
        Draw(pass with { Top = top, Bottom = bottom, Alpha = alpha, Face = label.Colour });
        // Visible while the time since CaretMoved has a fraction below 0.5: on at 0.2, off at 0.7.
        // A caret that has just moved therefore shows at once.
        if (layout.Caret is { } caret && (Time.RealNow - label.CaretMoved) % 1 < 0.5)
            DrawCaret(anchor + caret, layout.FontSize, toPixels, Premultiply(label.Colour, alpha));
        // Quads are kept only from the second drawing with the same look on, so a label that
        // changes constantly never pays for the copy. The third drawing can then repeat them.
        if (looksTheSame)
            label.Kept = batch.Keep(first);
    }

    void DrawCaret(Vector2 pen, float size, in Matrix3x2 toPixels, Vector4 colour)
    {
        var spot = glyphs.White;
        // Both uv corners get this one point, so the caret has a flat colour.
        var uv = new Vector2(spot.X + 2, spot.Y + 2) / new Vector2(spot.Texture.Width, spot.Texture.Height);
        batch.Rectangle(
            spot.Texture,
            toPixels,
            pen + new Vector2(0, -size * 0.2f),
            pen + new Vector2(Math.Max(2, size * 0.08f), size * 0.9f),
            uv,
            uv,
            colour,
            colour
        );
    }

    record struct Pass
    {
        public TextLayout Layout;
        public Matrix3x2 Matrix;
        public Vector2 Anchor,
            Shift;
        public float Raster,
            Rim,
            Alpha;
        public bool Snaps;
        public Colour Top,
            Bottom;
        /// <summary>
        /// Null for shadow and rim, which then ignore the letters' own colours and the gradient.
        /// </summary>
        public Colour? Face;
    }

    void Draw(in Pass pass)
    {
        var size = pass.Layout.FontSize;
        var top = Premultiply(pass.Top, pass.Alpha);
        var bottom = Premultiply(pass.Bottom, pass.Alpha);
        foreach (ref readonly var letter in pass.Layout.Glyphs.AsSpan())
        {
            var pen = pass.Anchor + pass.Shift + new Vector2(letter.X, letter.Y);
            // When snapping, the whole pixel of x places the quad and the fraction picks the glyph
            // picture: x = 10.6 gives pixel 10 and part 2.
            var at = Vector2.Transform(pen, pass.Matrix);
            // Quarter pixels keep the letters evenly apart.
            var part = pass.Snaps ? (int)MathF.Floor((at.X - MathF.Floor(at.X)) * 4) : 0;
            if (glyphs.Get(letter.Font, letter.Glyph, size * pass.Raster, pass.Rim * pass.Raster, part) is not { } glyph)
                continue;

            var (above, below) = (top, bottom);
            if (pass.Face is { } face)
            {
                // The alpha of the face is replaced by 1, since pass.Alpha is already in top and
                // bottom. A letter's own colour does bring its alpha, which scales all four
                // channels because colours are premultiplied.
                var colour = letter.Colour is { } own ? own : face with { A = 1 };
                var tint = new Vector4(colour.R, colour.G, colour.B, 1) * colour.A;
                if (top != bottom)
                {
                    // The gradient runs from the top of the capitals to the foot of the line.
                    var high = -glyph.Top / (pass.Raster * size * 0.73f);
                    // With letters of 100 pixels, a glyph that rises 73 above the baseline starts
                    // at the full top colour; one that rises 36.5 starts halfway. Parts below the
                    // baseline are clamped to the bottom colour.
                    above = Vector4.Lerp(bottom, top, Math.Clamp(high, 0, 1));
                    below = Vector4.Lerp(bottom, top, Math.Clamp(high - glyph.Height / (pass.Raster * size * 0.73f), 0, 1));
                }
                (above, below) = (above * tint, below * tint);
            }
            var texture = glyph.Texture;
            Vector2 uvMin = new Vector2(glyph.X, glyph.Y) / texture.Width,
                uvMax = new Vector2(glyph.X + glyph.Width, glyph.Y + glyph.Height) / texture.Width;
            if (pass.Snaps)
            {
                // Rounds x down because its fraction is already in the glyph picture; y has no
                // such part and goes to the nearest pixel.
                float left = MathF.Floor(at.X) + glyph.Left,
                    up = MathF.Round(at.Y) + glyph.Top;
                if (!letter.Italic)
                {
                    batch.Upright(texture, left, up, left + glyph.Width, up + glyph.Height, uvMin, uvMax, above, below);
                    continue;
                }
            }
            // Glyph measures are raster pixels with y down; dividing and negating brings them back
            // to the label's units with y up.
            var low = new Vector2(glyph.Left, -glyph.Top - glyph.Height) / pass.Raster;
            var high2 = new Vector2(glyph.Left + glyph.Width, -glyph.Top) / pass.Raster;
            // The slant is applied before the move to the pen, so a letter leans about its own
            // baseline: a point 10 above it shifts 2 to the right.
            var matrix = new Matrix3x2(1, 0, letter.Italic ? 0.2f : 0, 1, pen.X, pen.Y) * pass.Matrix;
            batch.Rectangle(texture, matrix, low, high2, uvMin, uvMax, above, below);
        }
    }

    /// <summary>
    /// Does not read colour.A; callers that want it multiply it into alpha first.
    /// </summary>
    static Vector4 Premultiply(Colour colour, float alpha) => new(colour.R * alpha, colour.G * alpha, colour.B * alpha, alpha);
}
