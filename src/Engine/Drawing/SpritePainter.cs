/*
 * Draws sprites by adding textured, coloured quads to a shared batch, and tells the caller
 * beforehand which pictures are needed and which sprite hides the rest. Pictures are asked for
 * first, since Draw adds nothing for one whose page has no texture yet. Draw puts the sprite's
 * state into fields and picks a way to fill; Simple, Sliced and Tiled then end in Piece, which
 * trims, colours and flips each rectangle, while Radial sends its own quads to the batch. Because
 * of those fields, one sprite must be finished before the next begins.
 */
using System.Numerics;
using Engine.Art;

namespace Engine;

/// <summary>Turns a sprite into quads: simple, sliced, tiled, filled, flipped, with a gradient, adding light.</summary>
sealed class SpritePainter(QuadBatch batch, Textures textures, GlyphAtlas glyphs)
{
    /// <summary>From here on it pays to draw the solid middle of a panel by itself.</summary>
    const float LargeMiddle = 150;

    /// <summary>In pixels of the window.</summary>
    const float LargeArea = 200 * 200;

    /// <summary>
    /// Already premultiplied by its alpha of 1, so one factor dims colour and opacity together.
    /// </summary>
    static readonly Vector4 placeholder = new(1, 0, 0.8f, 1);

    // What is being drawn; set anew for each sprite.
    Texture texture = null!;
    Matrix3x2 matrix;
    /// <summary>
    /// The sprite's bounds and cuts are in its own units, with Y upwards. The cuts count only while
    /// cuts is true. The corner is the picture's top left on the texture in texels, and uvScale
    /// brings texels into the range 0 to 1.
    /// </summary>
    Vector2 min,
        max,
        cutMin,
        cutMax,
        corner,
        uvScale;
    /// <summary>
    /// Premultiplied colours at the upper and lower edge of the bounds; additive sprites have a W
    /// of 0 here.
    /// </summary>
    Vector4 top,
        bottom;
    bool mirrorX,
        mirrorY,
        cuts,
        solid;
    /// <summary>
    /// May be null: Simple then draws the picture in one piece, and Sliced does not mark its middle
    /// as opaque.
    /// </summary>
    PictureShape? shape;

    /// <summary>Asks for the sprite's picture, so that it is there when it is drawn.</summary>
    public void Ask(Sprite sprite, in Matrix3x2 toPixels, in Clip clip)
    {
        // An unknown picture is passed over here; Draw reports it later by returning false.
        if (PictureOf(sprite) is { } picture && !textures.IsShown(picture) && !IsOutside(sprite, picture.Art, toPixels, clip))
            textures.Use(picture);
    }

    /// <summary>Whether the sprite hides the whole window. Known once its picture has been loaded.</summary>
    public bool Fills(Sprite sprite, in Matrix3x2 toPixels, float alpha, in Clip clip, in Clip window)
    {
        // A wrong yes would leave holes, as the renderer skips what lies behind. So anything that
        // lets the background through, or whose page is not known yet, answers no.
        if (alpha < 1 || sprite is not { Picture: { Shape.IsSolid: true, Page: not null, Art: var art }, Additive: false, Blurs: false })
            return false;
        if (sprite.Fill == SpriteFill.Filled || sprite.Gradient is { top.A: < 1 } or { bottom.A: < 1 })
            return false;
        // Only a picture without empty margins reaches the edges of its sprite.
        if (toPixels.M12 != 0 || toPixels.M21 != 0 || art.Offset is { X: > 0 } or { Y: > 0 } || !Reaches(art.Offset + art.Drawn, art.Size))
            return false;
        // The matrix may turn Y around, which swaps lower and upper corner; Min and Max below put
        // them in order again.
        Vector2 a = Vector2.Transform(sprite.Bounds.min, toPixels),
            b = Vector2.Transform(sprite.Bounds.max, toPixels);
        return Reaches(new(window.Left, window.Top), Vector2.Min(a, b))
            && Reaches(Vector2.Max(a, b), new(window.Right, window.Bottom))
            && clip.Holds(window.Left, window.Top, window.Right, window.Bottom);

        // Forgives less than 0.4: an edge at 0.3 still reaches a window that begins at 0, one at
        // 0.5 does not.
        static bool Reaches(Vector2 point, Vector2 goal) => point.X > goal.X - 0.4f && point.Y > goal.Y - 0.4f;
    }

    Picture? PictureOf(Sprite sprite)
    {
        // The picture found last is kept as long as name and atlas still match, so a sprite that
        // is given another name is looked up again. A failed search is repeated at each call.
        if (sprite.Picture is { } known && known.Art.Name == sprite.Name && known.Art.Atlas == sprite.Atlas)
            return known;
        if ((sprite.Picture = textures.Find(sprite.Atlas, sprite.Name)) is { Art: var art })
            (sprite.Atlas, sprite.Name) = (art.Atlas, art.Name); // the same texts, which are faster to compare with themselves
        return sprite.Picture;
    }

    static bool IsOutside(Sprite sprite, ArtSprite art, in Matrix3x2 toPixels, in Clip clip)
    {
        var (min, max) = sprite.Bounds;
        var size = Vector2.Abs(max - min);
        // Light, shadow and weapons reach beyond the size.
        var beyond = Vector2.Max(Vector2.Zero, Vector2.Max(-art.Offset, art.Offset + art.Drawn - art.Size));
        // Stretched pictures enlarge what reaches beyond, sliced ones do not, so the larger factor
        // is taken. With 10 units beyond a picture of 100, a sprite of 200 gets a half of 100 +
        // 20, and one of 50 gets 25 + 10.
        var half = size / 2 + beyond * Vector2.Max(Vector2.One, size / art.Size);
        var middle = Vector2.Transform((min + max) / 2, toPixels);
        // Half the upright box around the turned sprite: each axis adds its share without its
        // sign. A square with halves of 10, turned by 45 degrees, reaches about 14.1.
        var reach = Vector2.Abs(new(toPixels.M11, toPixels.M12)) * half.X + Vector2.Abs(new(toPixels.M21, toPixels.M22)) * half.Y;
        return clip.Misses(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y);
    }

    /// <summary>False when there is no such picture.</summary>
    public bool Draw(Sprite sprite, in Matrix3x2 toPixels, float alpha)
    {
        var picture = PictureOf(sprite);
        (matrix, (min, max)) = (toPixels, sprite.Bounds);
        if (picture is null)
        {
            var spot = glyphs.White;
            // Both corners get this same point, so the rectangle has one even colour from the
            // white spot.
            var uv = new Vector2(spot.X + 2, spot.Y + 2) / new Vector2(spot.Texture.Width, spot.Texture.Height);
            batch.Rectangle(spot.Texture, toPixels, min, max, uv, uv, placeholder * 0.55f * alpha, placeholder * 0.85f * alpha);
            return false;
        }
        // The picture exists but has no texture yet. True keeps the renderer from writing its name
        // as missing.
        if (picture.Page?.Texture is not { } ready)
            return true;

        (texture, corner) = (ready, new Vector2(picture.X, picture.Y));
        uvScale = new Vector2(1f / ready.Width, 1f / ready.Height);
        Vector4 above = Premultiply(sprite.Colour, alpha),
            below = above;
        if (sprite.Gradient is { } gradient)
            (above, below) = (
                Premultiply(sprite.Colour * gradient.top, alpha * gradient.top.A),
                Premultiply(sprite.Colour * gradient.bottom, alpha * gradient.bottom.A)
            );
        // One visible end of a gradient is enough to go on.
        if (above.W <= 0 && below.W <= 0)
            return true;
        // Premultiplied colour without alpha is added to what lies below, in the same batch.
        if (sprite.Additive)
            above.W = below.W = 0;
        (top, bottom) = (above, below);
        (mirrorX, mirrorY) = (sprite.Flip is Flip.Horizontal or Flip.Both, sprite.Flip is Flip.Vertical or Flip.Both);
        // Tiled and Filled leave this set; without the reset their cuts would trim the next
        // sprite.
        cuts = false;
        // Must come after the additive case has set W to 0, or added light would be drawn as
        // opaque.
        solid = above.W > 0.999f && below.W > 0.999f;
        shape = picture.Shape;

        var art = picture.Art;
        switch (sprite.Fill)
        {
            case SpriteFill.Sliced:
                Sliced(art);
                break;
            case SpriteFill.Tiled:
                Tiled(art);
                break;
            // A full amount needs no cut and falls through to the default, which still slices a
            // picture with a border.
            case SpriteFill.Filled when sprite.Amount < 1:
                Filled(art, sprite);
                break;
            default:
                if (art.Border != default && sprite.Fill == SpriteFill.Filled)
                    Sliced(art);
                else
                    Simple(art, min, max - min);
                break;
        }
        // Patches and solid middles may leave this set, and whatever is drawn next would lose its
        // transparency.
        batch.IsOpaque = false;
        return true;
    }

    /// <summary>
    /// Opacity comes from the alpha given; the colour's own A is not read, so a caller has to
    /// multiply it in, as the gradient does.
    /// </summary>
    static Vector4 Premultiply(Colour colour, float alpha) => new(colour.R * alpha, colour.G * alpha, colour.B * alpha, alpha);

    void Simple(ArtSprite art, Vector2 at, Vector2 size)
    {
        // Size means the whole picture with its empty margins. With a picture of 100, an offset of
        // 10 and a size of 200, the stretch is 2 and the drawn part begins 20 units in.
        var stretch = size / art.Size;
        var from = at + art.Offset * stretch;
        // The patches of a turned picture would leave gaps between them, and those of a small one cost more than they save.
        var isLarge = MathF.Abs(size.X * size.Y * matrix.M11 * matrix.M22) > LargeArea;
        if (!isLarge || shape is not { Patches.Length: > 0 } || matrix.M12 != 0 || matrix.M21 != 0)
        {
            Piece(art, from, from + art.Drawn * stretch, Vector2.Zero, art.Drawn);
            return;
        }
        // The patches replace the whole picture, so what lies in none of them is not drawn.
        foreach (var patch in shape.Patches)
        {
            batch.IsOpaque = solid && patch.IsOpaque;
            // Patches count texels from the top, Piece counts units from the bottom. With a height
            // of 100 and a density of 2, rows 10 to 30 become 35 to 45.
            Vector2 low = new Vector2(patch.Left, art.Height - patch.Bottom) / art.Density,
                high = new Vector2(patch.Right, art.Height - patch.Top) / art.Density;
            Piece(art, from + low * stretch, from + high * stretch, low, high);
        }
    }

    /// <summary>Corners keep their size, and so does the light or shadow that reaches beyond the picture.</summary>
    void Sliced(ArtSprite art)
    {
        // The border holds left, bottom, right and top. Two borders of 20 in a width of 30 give a
        // fit of 0.75: each corner becomes 15 wide and no middle is left. The Max below avoids
        // dividing by zero without a border.
        var (size, border, end) = (max - min, art.Border, art.Offset + art.Drawn);
        // Too small for its corners: they shrink together.
        float fitX = Math.Min(1, size.X / Math.Max(1, border.X + border.Z)),
            fitY = Math.Min(1, size.Y / Math.Max(1, border.Y + border.W));
        // Four lines on each axis bound three columns and three rows. The outer lines follow what
        // is drawn, not the size, so that light and shadow belong to the corners and edges.
        Span<float> sourceX = [art.Offset.X, border.X, art.Size.X - border.Z, end.X],
            sourceY = [art.Offset.Y, border.Y, art.Size.Y - border.W, end.Y];
        Span<float> placeX =
        [
            min.X + art.Offset.X * fitX,
            min.X + border.X * fitX,
            max.X - border.Z * fitX,
            max.X + (end.X - art.Size.X) * fitX,
        ];
        Span<float> placeY =
        [
            min.Y + art.Offset.Y * fitY,
            min.Y + border.Y * fitY,
            max.Y - border.W * fitY,
            max.Y + (end.Y - art.Size.Y) * fitY,
        ];
        // The spans are handed in because a local function cannot capture them.
        void Part(int x, int y, Span<float> sourceX, Span<float> sourceY, Span<float> placeX, Span<float> placeY)
        {
            // Empty or reversed parts are skipped, such as a middle without room, which also keeps
            // Piece from dividing by zero.
            if (sourceX[x + 1] > sourceX[x] && sourceY[y + 1] > sourceY[y] && placeX[x + 1] > placeX[x] && placeY[y + 1] > placeY[y])
                Piece(
                    art,
                    new(placeX[x], placeY[y]),
                    new(placeX[x + 1], placeY[y + 1]),
                    new Vector2(sourceX[x], sourceY[y]) - art.Offset,
                    new Vector2(sourceX[x + 1], sourceY[y + 1]) - art.Offset
                );
        }
        for (var i = 0; i < 9; i++)
            if (i != 4)
                Part(i % 3, i / 3, sourceX, sourceY, placeX, placeY);
        // Set only after the eight outer parts, which may be transparent, have been queued. The
        // limit is in the sprite's units, not in pixels.
        batch.IsOpaque = solid && size is { X: > LargeMiddle, Y: > LargeMiddle } && shape is { HasSolidMiddle: true };
        Part(1, 1, sourceX, sourceY, placeX, placeY);
    }

    void Tiled(ArtSprite art)
    {
        // A step of zero would never end the loops below.
        if (art.Size.X < 1 || art.Size.Y < 1)
            return;
        (cuts, cutMin, cutMax) = (true, min, max);
        // Tiles keep their own size from the bottom left, and the cut trims the last ones: a width
        // of 250 with tiles of 100 ends in half a tile.
        for (var y = min.Y; y < max.Y; y += art.Size.Y)
        for (var x = min.X; x < max.X; x += art.Size.X)
            Simple(art, new(x, y), art.Size);
    }

    void Filled(ArtSprite art, Sprite sprite)
    {
        var amount = Math.Clamp(sprite.Amount, 0, 1);
        if (amount == 0)
            return;
        if (sprite.FillDirection == FillDirection.Radial)
        {
            Radial(art, amount);
            return;
        }
        // Light and shadow beyond the size are shown together with the end next to them.
        var far = new Vector2(1000);
        (cuts, cutMin, cutMax) = (true, min - far, max + far);
        var size = max - min;
        // The picture is cut, not squeezed: a quarter of a width of 200 shows its first 50 units.
        // Piece cuts before it mirrors, so a flipped sprite fills from the opposite side.
        switch (sprite.FillDirection)
        {
            case FillDirection.LeftToRight:
                cutMax.X = min.X + size.X * amount;
                break;
            case FillDirection.RightToLeft:
                cutMin.X = max.X - size.X * amount;
                break;
            case FillDirection.BottomToTop:
                cutMax.Y = min.Y + size.Y * amount;
                break;
            case FillDirection.TopToBottom:
                cutMin.Y = max.Y - size.Y * amount;
                break;
        }
        if (art.Border != default)
            Sliced(art);
        else
            Simple(art, min, size);
    }

    /// <summary>Clockwise from the top, like a clock that runs out.</summary>
    void Radial(ArtSprite art, float amount)
    {
        var stretch = (max - min) / art.Size;
        var (low, size) = (min + art.Offset * stretch, art.Drawn * stretch);
        var middle = low + size / 2;
        // Only the position is mirrored; texture place and colour stay with the unflipped point,
        // which is what turns the picture around.
        Vertex At(Vector2 place)
        {
            var share = (place - low) / size;
            var uv = new Vector2(corner.X + share.X * art.Width, corner.Y + (1 - share.Y) * art.Height) * uvScale;
            return new Vertex(Vector2.Transform(Mirror(place), matrix), Vector4.Lerp(bottom, top, share.Y), uv);
        }
        // Follows a ray from the middle to the side it meets first; turn 0 points up, 0.25 right.
        // In 100 by 60, a turn of 0.125 ends 30 right and 30 up, on the top edge.
        Vector2 Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = Math.Min(
                sin == 0 ? float.MaxValue : size.X / 2 / MathF.Abs(sin),
                cos == 0 ? float.MaxValue : size.Y / 2 / MathF.Abs(cos)
            );
            return middle + new Vector2(sin, cos) * reach;
        }
        // The turn at which the ray meets the top right corner, 0.125 for a square. Stopping at
        // each corner keeps a triangle from cutting it off.
        var first = MathF.Atan2(size.X, size.Y) / MathF.Tau;
        ReadOnlySpan<float> corners = [first, 0.5f - first, 0.5f + first, 1 - first, 1];
        var from = 0f;
        foreach (var next in corners)
        {
            // Half of a square gives the steps 0.125, 0.375 and 0.5; the next one makes no
            // progress and ends the loop.
            var to = Math.Min(next, amount);
            if (to <= from)
                break;
            var last = At(Edge(to));
            // The last corner is given twice, which makes the quad a triangle.
            batch.Quad(texture, At(middle), At(Edge(from)), last, last);
            from = to;
        }
    }

    Vector2 Mirror(Vector2 place) => new(mirrorX ? min.X + max.X - place.X : place.X, mirrorY ? min.Y + max.Y - place.Y : place.Y);

    /// <param name="from">The part of the picture, in units from the bottom left of what is drawn.</param>
    /// <param name="to">Its top right corner.</param>
    void Piece(ArtSprite art, Vector2 low, Vector2 high, Vector2 from, Vector2 to)
    {
        var drawn = art.Drawn;
        if (from.X < 0 || from.Y < 0 || to.X > drawn.X || to.Y > drawn.Y)
        {
            // Only what lies inside the picture is drawn: its empty margins were cut away, and other pictures lie beside it on the texture.
            var stretch = (high - low) / (to - from);
            // A part from -5 to 20 placed at 0 to 50 has a stretch of 2: it now starts at 0 in the
            // picture and at 10 in the sprite, so the rest does not shift.
            Vector2 newFrom = Vector2.Max(from, Vector2.Zero),
                newTo = Vector2.Min(to, drawn);
            if (newTo.X <= newFrom.X || newTo.Y <= newFrom.Y)
                return;
            (low, high) = (low + (newFrom - from) * stretch, high - (to - newTo) * stretch);
            (from, to) = (newFrom, newTo);
        }
        if (cuts)
        {
            // The other way round than above, from place to picture: 100 units shown over 200 and
            // cut at 50 keep the first 25. An empty piece returns before this value is used.
            var stretch = (to - from) / (high - low);
            Vector2 newLow = Vector2.Max(low, cutMin),
                newHigh = Vector2.Min(high, cutMax);
            if (newHigh.X <= newLow.X || newHigh.Y <= newLow.Y)
                return;
            (from, to) = (from + (newLow - low) * stretch, to - (high - newHigh) * stretch);
            (low, high) = (newLow, newHigh);
        }
        // Texture rows run downwards, so the upper edge of the piece gives the smaller coordinate.
        var uvMin = new Vector2(corner.X + from.X * art.Density, corner.Y + art.Height - to.Y * art.Density) * uvScale;
        var uvMax = new Vector2(corner.X + to.X * art.Density, corner.Y + art.Height - from.Y * art.Density) * uvScale;
        var (above, below) = (top, bottom);
        if (top != bottom)
        {
            var height = max.Y - min.Y;
            // Colours are taken where the unflipped edges lie within the bounds: a piece from 25
            // to 50 of 100 gets a quarter below and half above. Light beyond the bounds keeps the
            // end colour.
            above = Vector4.Lerp(bottom, top, Math.Clamp((high.Y - min.Y) / height, 0, 1));
            below = Vector4.Lerp(bottom, top, Math.Clamp((low.Y - min.Y) / height, 0, 1));
        }
        // Low and high trade roles so that low stays the smaller: in bounds of 0 to 100, 10 to 30
        // becomes 70 to 90. Swapping the texture edges turns the picture itself.
        if (mirrorX)
        {
            (low.X, high.X) = (min.X + max.X - high.X, min.X + max.X - low.X);
            (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X);
        }
        if (mirrorY)
        {
            (low.Y, high.Y) = (min.Y + max.Y - high.Y, min.Y + max.Y - low.Y);
            (uvMin.Y, uvMax.Y) = (uvMax.Y, uvMin.Y);
        }
        batch.Rectangle(texture, matrix, low, high, uvMin, uvMax, above, below);
    }
}
