namespace Game.Progression;

public sealed partial class UI_UnlockPopup
{
    Widget fader = null!;
    Sprite blackout = null!,
        guide = null!,
        more = null!;
    Node slider = null!,
        bubble = null!;
    Typewriter writer = null!;

    [Layout("Prefabs/UnlockPopup")]
    static Node Build(UI_UnlockPopup s)
    {
        // The talk is about the screen behind it: nothing is blurred, and only the lower edge is in shade.
        s.blackout = Kit.Plate("fade_up", ScreenX.Width, 620).Pivoted(0.5f, 0).Tinted(Token.Dim.WithAlpha(0)).Named("shade");
        var text = Kit.Paragraph("", 630, 130, Token.Heading).At(0, -6);
        text.Align = Align.Left;
        text.Node.Add(s.writer = new Typewriter());
        s.bubble = Kit.Plate("speech", 714, 210)
            .Holding(text, s.more = Kit.Icon(Kit.Atlas, "angle_down_amber", 34).At(320, -74))
            .Holding(Kit.Plate("name_plate_legend", 220, 52).At(10, 104).Holding(Kit.Loud("talk_guide_name", Token.Heading, 190).At(0, 2)))
            .Node;
        s.more.Node.Add(new Bob(4, 1));
        s.slider = new Node(
            "talk",
            s.guide = Kit.Picture("Portraits", "guild_vendor_3").Fit(480, 640).Pivoted(0.5f, 0).At(-236, 40),
            s.bubble.At(0, 130)
        );
        return new Node(
            "announcement",
            Kit.Touch(ScreenX.Width * 3, ScreenX.MaxHeight, null),
            new Node("edge", s.blackout, s.slider).With(new Anchor(Edge.Bottom))
        ).With(s.fader = new Widget());
    }
}
