/*
 * Builds the announcement: a dimmed backdrop, then a portrait with a speech bubble anchored to the
 * bottom edge. The fields keep the parts that change while it speaks, and they are null until
 * Build has run.
 */
namespace Game.Progression;

public sealed partial class UI_UnlockPopup
{
    Widget fader = null!;
    Sprite blackout = null!,
        more = null!;
    Node slider = null!,
        bubble = null!;
    Typewriter writer = null!;

    [Layout("Prefabs/UnlockPopup")]
    static Node Build(UI_UnlockPopup s)
    {
        s.blackout = Kit.Dim(0.5f);
        var text = Kit.Paragraph("", 440, 150, Token.Heading);
        text.Align = Align.Left;
        // The text starts empty; the typewriter is added to the text's own node.
        text.Node.Add(s.writer = new Typewriter());
        s.bubble = Kit.Plate("speech", 500, 200)
            .Holding(
                Kit.Part("speech_tip").Turned(-90).At(-256, -20),
                text,
                s.more = Kit.Icon(Kit.Atlas, "angle_down_amber", 34).At(216, -70)
            )
            .Node;
        s.more.Node.Add(new Bob(4, 1));
        // Portrait and bubble hang on one node, so moving the slider moves both together.
        s.slider = new Node(
            "talk",
            Kit.Picture("Portraits", "guild_vendor_3").Fit(300, 400).Pivoted(0.5f, 0).At(-254, 0).Node,
            s.bubble.At(108, 250)
        );
        return new Node("announcement", s.blackout, new Node("edge", s.slider).With(new Anchor(Edge.Bottom, 40))).With(
            s.fader = new Widget()
        );
    }
}
