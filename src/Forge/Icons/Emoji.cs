/*
 * Produces the chat pictures emoji_0 to emoji_165 in one run of numbers: 36 lantern faces first,
 * then 130 signs. All walks the numbers and chooses the way of drawing. A face is two words, one
 * for Eye and one for Mouth, which Face paints onto a lantern in coordinates around its centre. A
 * sign is a short text that becomes a single-layer IconEntry for the given painter. Numbers come
 * from positions in the two lists, so a new face shifts every sign.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>What one sends in the chat: lanterns with faces, and signs.</summary>
static class Emoji
{
    const float Size = 72;

    /// <summary>Eyes and mouth of each face, in the order of the picker; the colours of the lanterns take turns.</summary>
    static readonly string[] faces =
    [
        "open smile", "happy laugh", "happy smile", "tears laugh", "wink smile", "wink tongue", "hearts smile", "hearts laugh", "stars laugh", "stars o", "shades smile", "shades flat",
        "open flat", "flat flat", "flat sad", "open sad", "tears sad", "tears wave", "wide o", "wide sad", "wide grin", "angry flat", "angry sad", "angry grin", "angry wave", "shut smile",
        "shut flat", "shut o", "spiral wave", "spiral o", "happy tongue", "open tongue", "open grin", "happy grin", "wink grin", "flat wave",
    ];

    /// <summary>
    /// Picked by face number modulo 4; the empty entry stands for the lantern's own red ramp, set
    /// in Face. Face 5 has 5 % 4 = 1 and turns out amber.
    /// </summary>
    static readonly string[] papers = ["", "amber", "jade", "pink"];

    /// <summary>
    /// An entry is "icon:colour" or "text:words:colour". The colon must stay even where the colour
    /// is empty, as in "pizza:", because All reads the part after it.
    /// </summary>
    static readonly string[] signs =
    [
        "thumb-up:amber", "thumb-down:steel", "high-five:amber", "fist:amber", "shaking-hands:amber", "pointing:cream", "biceps:skin", "prayer:rose", "hearts:alert", "broken-heart:alert",
        "flame:orange", "star:amber", "lightning-trio:amber", "check-mark:leaf", "cross-mark:vermilion", "text:!:vermilion", "text:?:sky", "text:GG:amber", "text:OK:leaf", "text:HI:pink",
        "text:LOL:amber", "text:WOW:sky", "text:KO:vermilion", "text:ZZZ:blue", "party-popper:pink", "firework-rocket:vermilion", "present:rose", "trophy-cup:amber", "medal:amber", "crown:amber",
        "crossed-swords:vermilion", "shield:teal", "skull-crossed-bones:bone", "ghost:white", "horned-skull:purple", "unlit-bomb:lacquer", "dynamite:vermilion", "target-arrows:vermilion", "hourglass:amber", "alarm-clock:rose",
        "pizza:", "donut:pink", "noodles:orange", "sushis:rose", "dumpling-bao:bone", "hamburger:orange", "ice-cream-cone:pink", "cupcake:rose", "coffee-cup:wood", "beer-stein:amber",
        "teapot:cream", "banana:yellow", "cherry:vermilion", "watermelon:leaf", "carrot:orange", "chili-pepper:vermilion", "mushroom:vermilion", "coconuts:wood", "honeypot:amber", "fish-cooked:sky",
        "cat:orange", "frog:lime", "rabbit-head:white", "fox-head:orange", "panda:white", "tiger-head:orange", "bear-head:wood", "owl:wood", "rooster:vermilion", "duck:yellow",
        "penguin:sky", "shark-fin:steel", "octopus:pink", "snail:wood", "bee:yellow", "butterfly:purple", "spider-alt:lacquer", "dragon-head:jade", "dinosaur-rex:leaf", "elephant-head:steel",
        "sun:amber", "moon:yellow", "snowflake-1:sky", "rainbow-star:pink", "umbrella:blue", "linden-leaf:leaf", "lotus:rose", "rose:vermilion", "acorn:wood", "pine-tree:leaf",
        "musical-notes:amber", "guitar:wood", "drum:vermilion", "microphone:silver", "headphones:sky", "game-console:teal", "rolling-dices:white", "coin:amber", "gem:pink", "scroll:vermilion",
        "lantern:", "orb:amber", "pumpkin-lantern:orange", "paper-crane:cream", "katana:silver", "ninja-head:lacquer", "samurai-helmet:vermilion", "pagoda:vermilion", "shinto-shrine:blue", "anchor:sky",
        "sailboat:sky", "rocket:vermilion", "race-car:vermilion", "magnifying-glass:sky", "light-bulb:yellow", "padlock:amber", "key:amber", "soap:rose", "poison-bottle:lime", "bathtub:white",
        "sleepy:blue", "brain:rose", "eyeball:white", "kite:rose", "footprint:skin", "lips:rose", "mustache:wood", "top-hat:lacquer", "sunglasses:lacquer", "boxing-glove:vermilion",
    ];

    public static IEnumerable<Picture> All(IconPainter painter)
    {
        // The bound is faces plus signs, 36 + 130, and must move with the lists: too high, and the
        // index into signs runs past its end; too low, and the last signs are left out.
        for (var i = 0; i < 166; i++)
        {
            // The face lambda runs later, when i has moved on, so it captures this copy, which is
            // new in each round.
            var number = i;
            if (i < faces.Length)
                yield return new($"emoji_{i}", Size, Size, g => Face(g, faces[number], papers[number % papers.Length]));
            else
            {
                var words = signs[i - faces.Length].Split(':');
                // Three parts led by "text" give a lettered layer: "text:GG:amber" becomes
                // "text:GG" in amber. Anything else is read as icon and colour, so the words
                // themselves cannot hold a colon.
                var layer = words is ["text", var text, var colour] ? new Layer("text:" + text, colour, "", "") : new Layer(words[0], words[1], "", "");
                yield return painter.Picture(new IconEntry($"emoji_{i}", Size, Size, [layer]));
            }
        }
    }

    /// <summary>
    /// Paints back to front: cap and foot, paper body, ribs, then eyes, mouth and cheeks. The body
    /// comes after the cap and hides its lower edge.
    /// </summary>
    static void Face(Brush g, string face, string paper)
    {
        // The empty name is caught here and does not reach Palette.Tone.
        var k = paper == "" ? Ramp.Of(0xFFC890, 0xFF7244, 0xB8202A) : Palette.Tone(paper);
        // From here on (0, 0) is the middle of the picture, which the fixed numbers below, and
        // those in Mouth, count on.
        g.C.Translate(Size / 2, Size / 2);
        // A round lantern: a cap, a foot, and the paper between them.
        foreach (var (y, h) in new[] { (-34f, 9f), (26f, 8f) })
        {
            // The ink plate is 3 units larger than the gold one on each side, which leaves an even
            // outline.
            g.Fill(Shape.Round(-14, y - 3, 28, h + 6, 4), Palette.Ink);
            g.Fill(Shape.Round(-11, y, 22, h, 2), Palette.Gold);
        }
        var body = Shape.Oval(0, -1, 32, 28);
        g.Rim(body, 3.4f, 2);
        // The light's centre lies up and to the left of the middle, so the paper darkens towards
        // the lower right.
        using (var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(-6, -8), 44, [Brush.Mix(k.Light, SKColors.White, .55f), k.Light, k.Mid, k.Dark], [0, .35f, .8f, 1], SKShaderTileMode.Clamp) })
            g.C.DrawPath(body, paint);
        // The ribs are ovals 34 high in each direction, more than the body's 28, so the clip cuts
        // their ends off and they seem to run on behind the cap and foot.
        g.Clip(body, () => { foreach (var w in new[] { 12f, 24f }) g.Line(Shape.Oval(0, -1, w, 34), k.Dark.WithAlpha(38), 2); });
        var words = face.Split(' ');
        // Each eye has its own origin, 11.5 to the side and 5 up. The flip mirrors the left one,
        // so shapes in Eye are written once, with negative x towards the nose.
        foreach (var side in new[] { -1, 1 }) g.At(side * 11.5f, -5, () => Eye(g, words[0], side), flip: side < 0);
        Mouth(g, words[1]);
        foreach (var side in new[] { -1, 1 }) g.Fill(Shape.Oval(side * 20, 5, 5, 3), Brush.Hex(0xFF3F6C, .35f));
    }

    /// <summary>The right eye; the left one is its mirror image.</summary>
    static void Eye(Brush g, string look, int side)
    {
        void Stroke(string d, float width = 3.6f) => g.Line(Shape.Svg(d), Palette.Ink, width);
        // White is half the width of the eyeball, and pupil that of the pupil. Both ovals beneath
        // grow by 2 each way, so the ink ring is even: for white = 5, ink of 7 by 8 lies under
        // white of 5 by 6.
        void Ball(float white, float pupil)
        {
            g.Fill(Shape.Oval(0, 0, white + 2, white + 3), Palette.Ink);
            g.Fill(Shape.Oval(0, 0, white, white + 1), SKColors.White);
            g.Fill(Shape.Oval(0, 1, pupil, pupil + .5f), Palette.Ink);
            g.Fill(Shape.Oval(-1.5f, -1.5f, 1.6f, 1.6f), SKColors.White);
        }
        switch (look)
        {
            case "happy": Stroke("M-6,2 Q0,-8 6,2"); break;
            case "shut": Stroke("M-6,-1 Q0,5 6,-1"); break;
            case "flat": Stroke("M-6,0 H6"); break;
            // The one look that needs side: the eye on the right of the picture is squeezed shut
            // and the other stays open.
            case "wink": if (side > 0) Stroke("M-6,1 L5,-4 M-6,1 L5,4"); else Ball(5, 3.4f); break;
            case "hearts": g.Icon("hearts", 0, 0, 19, Palette.Alert, 1.6f); break;
            case "stars": g.Star(0, 0, 17); break;
            case "wide": Ball(7, 2.6f); break;
            // The brow is drawn over the ball, and its lower end is at negative x, so both brows
            // slope down to the nose.
            case "angry": Ball(4.6f, 3.2f); Stroke("M-8,-4 L7,-10", 4); break;
            case "tears":
                Stroke("M-6,0 Q0,-7 6,0");
                var tear = Shape.Svg("M5,3 C12,10 9,17 5,17 C1,17 -1,11 5,3 Z");
                // The fill follows the stroke and covers its inner half, which leaves ink outside
                // the shape. The open mouth, teeth and tongue are layered the same way.
                g.Line(tear, Palette.Ink, 3);
                g.Fill(tear, Brush.Hex(0x8FDCFF));
                break;
            case "spiral": Stroke("M0,0 C3,-2 4,3 0,3 C-5,3 -5,-5 1,-5 C8,-5 8,7 0,7", 2.6f); break;
            case "shades":
                // The glass reaches x = -12 while the eye sits 11.5 from the middle, so it crosses
                // the centre line by half a unit and meets its mirror image, which makes the
                // bridge.
                var glass = Shape.Svg("M-12,-6 H9 C10,3 5,8 -1,8 C-7,8 -9,3 -10,-1 H-12 Z");
                g.Fill(glass, Palette.Ink);
                g.Fill(Shape.Poly(-5, -3, 0, -3, -4, 4, -7, 2), Brush.Hex(0x8A6FD0));
                break;
            // Draws "open", and also any word not listed above, so a misspelt look gives plain
            // eyes and no error.
            default: Ball(5, 3.4f); break;
        }
    }

    /// <summary>
    /// Works around the lantern's centre, not an eye's, and is not mirrored, so both halves of a
    /// mouth are spelled out.
    /// </summary>
    static void Mouth(Brush g, string look)
    {
        void Stroke(string d) => g.Line(Shape.Svg(d), Palette.Ink, 3.6f);
        void Open(string d, bool tongue)
        {
            var p = Shape.Svg(d);
            g.Line(p, Palette.Ink, 4);
            g.Fill(p, Brush.Hex(0x7A1530));
            // The tongue is an oval from y = 12 to 26, and the clip trims it to the mouth, whose
            // bottom is at 20.
            if (tongue) g.Clip(p, () => g.Fill(Shape.Oval(0, 19, 8, 7), Brush.Hex(0xFF6F7C)));
        }
        switch (look)
        {
            case "laugh": Open("M-11,6 H11 C11,16 5,20 0,20 C-5,20 -11,16 -11,6 Z", true); break;
            case "flat": Stroke("M-7,12 H7"); break;
            case "sad": Stroke("M-8,15 Q0,6 8,15"); break;
            case "o": Open("M0,7 C5,7 6,11 6,14 C6,18 3,20 0,20 C-3,20 -6,18 -6,14 C-6,11 -5,7 0,7 Z", false); break;
            case "grin":
                var teeth = Shape.Round(-11, 7, 22, 10, 4);
                g.Line(teeth, Palette.Ink, 4);
                g.Fill(teeth, SKColors.White);
                foreach (var x in new[] { -5.5f, 0, 5.5f }) g.Line(x, 7, x, 17, Palette.Ink.WithAlpha(150), 1.4f);
                break;
            case "tongue":
                Stroke("M-9,9 Q0,15 9,9");
                // The smile's curve is lowest at y = 12, and the tongue hangs from that height, a
                // little to the right, over the line.
                var tongue = Shape.Svg("M-1,12 H8 V18 C8,24 -1,24 -1,18 Z");
                g.Line(tongue, Palette.Ink, 4);
                g.Fill(tongue, Brush.Hex(0xFF6F7C));
                break;
            // Each T mirrors the bend before it, so the line goes up, down and up again.
            case "wave": Stroke("M-10,12 Q-6,8 -3,12 T4,12 T10,12"); break;
            // Draws "smile", and any word without a case of its own.
            default: Stroke("M-9,8 Q0,18 9,8"); break;
        }
    }
}
