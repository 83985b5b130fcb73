using System.Numerics;

namespace Engine;

/// <summary>
/// Something with a size, a colour and a place in depth. Drawn by layer (that of the nearest <see cref="Panel"/> with one),
/// then depth, then tree order. Alpha multiplies down the tree: that of each Widget on a node above counts.
/// </summary>
public class Widget : Component
{
    public Vector2 Size = new(100, 100);

    /// <summary>Which point of the widget lies on the node's place: (0,0) bottom left, (0.5,0.5) centre.</summary>
    public Vector2 Pivot = new(0.5f, 0.5f);
    public int Depth;
    public Colour Colour = Colour.White;
    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    public float Width
    {
        get => Size.X;
        set => Size.X = value;
    }
    public float Height
    {
        get => Size.Y;
        set => Size.Y = value;
    }

    /// <summary>Its own alpha times that of every widget on the nodes above. At 0 it takes no tap.</summary>
    public float EffectiveAlpha
    {
        get
        {
            var alpha = Alpha;
            for (var node = Node.Parent; node is not null; node = node.Parent)
                foreach (var component in node.Components)
                    if (component is Widget widget)
                        alpha *= widget.Alpha;
            return alpha;
        }
    }

    /// <summary>Bottom left and top right corner in the node's own space.</summary>
    public (Vector2 min, Vector2 max) Bounds => (-Size * Pivot, Size * (Vector2.One - Pivot));

    public bool Contains(Vector2 stagePoint)
    {
        if (!Matrix3x2.Invert(Node.StageMatrix, out var inverse))
            return false;
        var (at, (min, max)) = (Vector2.Transform(stagePoint, inverse), Bounds);
        return at.X >= min.X && at.Y >= min.Y && at.X <= max.X && at.Y <= max.Y;
    }
}

/// <summary>Takes taps without a picture.</summary>
public sealed class TouchArea : Widget;

public enum SpriteFill
{
    Simple,
    Sliced,
    Tiled,
    Filled,
}

public enum Flip
{
    None,
    Horizontal,
    Vertical,
    Both,
}

/// <summary>A picture by atlas and name.</summary>
public class Sprite : Widget
{
    public Sprite() { }

    public Sprite(string atlas, string name)
    {
        Atlas = atlas;
        Name = name;
        UsePictureSize();
    }

    public string Atlas = "";
    public string Name = "";
    public SpriteFill Fill;
    public Flip Flip;

    /// <summary>For <see cref="SpriteFill.Filled"/>: the share shown, in <see cref="FillDirection"/>.</summary>
    public float Amount = 1;
    public FillDirection FillDirection;

    /// <summary>Multiplies the colour at the top and the bottom.</summary>
    public (Colour top, Colour bottom)? Gradient;

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;

    /// <summary>Everything that was drawn before it is out of focus. For what covers the whole screen.</summary>
    public bool Blurs;

    internal Picture? Picture;

    /// <summary>Takes the logical size of the picture. A picture that does not exist leaves the size as it is.</summary>
    public void UsePictureSize()
    {
        if (Pictures.SizeOf(Atlas, Name) is { } size)
            Size = size;
    }
}

public enum FillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
    Radial,
}

public enum Overflow
{
    Shrink,
    Grow,
    Wrap,
    Cut,
}

public enum Align
{
    Left,
    Centre,
    Right,
}

/// <summary>Text. Understands [RRGGBB], [RRGGBBAA], [-], [b], [/b], [i], [/i].</summary>
public class Label : Widget
{
    public Label() { }

    public Label(string text, float fontSize)
    {
        Text = text;
        FontSize = fontSize;
    }

    /// <summary>For texts that players write: what looks like a colour code shows as it was typed. Nobody sees the mark behind the bracket.</summary>
    public static string Escape(string text) => text.Replace("[", "[\u200B");

    public string Text = "";
    public float FontSize = 24;

    /// <summary>ExtraBold for reading, Black for headings and numbers.</summary>
    public bool Heavy;
    public Align Align = Align.Centre;

    /// <summary>Shrink (down to 17 units) to stay inside the size; grow the widget with the text; wrap and then shrink; cut with an ellipsis.</summary>
    public Overflow Overflow = Overflow.Shrink;
    public float LineStep;
    public (Colour top, Colour bottom)? Gradient;

    /// <summary>Width of the rim in units; 0 is none.</summary>
    public float Outline;
    public Colour OutlineColour = Colour.Hex(0x1D1033);
    public Vector2 Shadow;
    public Colour ShadowColour = Colour.Hex(0x1D1033, 0.6f);

    /// <summary>Before which letter the typing mark stands; −1 is none.</summary>
    internal int Caret = -1;
    internal double CaretMoved;

    internal TextLayout? Layout;

    /// <summary>How it was last drawn: letters are sharpened when the label rests.</summary>
    internal Vector2 DrawnAt;
    internal float DrawnScale,
        RasterScale;
    internal LabelLook DrawnLook;

    /// <summary>The quads of a label that looks as in the frame before. They never change: copies of a label may share them.</summary>
    internal KeptPiece? Kept;
}

/// <summary>A layer of the screen, a window onto its content, or both.</summary>
public class Panel : Widget
{
    /// <summary>Null: the layer of the panel above.</summary>
    public int? Layer;

    /// <summary>Nothing below is drawn or touched outside its size.</summary>
    public bool Clips;

    /// <summary>How far content fades out inside the edges.</summary>
    public Vector2 SoftEdge;
}
