namespace Game;

public sealed partial class UI_ToolTipWidget
{
    const float Width = 540,
        IconBox = 84,
        TextWidth = Width - IconBox - 92;

    Sprite blackout = null!,
        bubble = null!,
        tip = null!,
        icon = null!;
    Label title = null!,
        owned = null!,
        description = null!;

    [Layout("Prefabs/ItemToolTip")]
    static Node Build(UI_ToolTipWidget s)
    {
        const float left = -Width / 2 + IconBox + 56;
        s.blackout = Kit.Plate("white", ScreenX.Width * 3, ScreenX.MaxHeight + 8).Tinted(Token.Dim).Named("dim");
        s.blackout.Node.Add(new Button()); // the tap that closes it means nothing else
        s.icon = Kit.Part("white").Fit(IconBox, IconBox).Named("icon").At(-Width / 2 + IconBox / 2 + 30, 0);
        s.title = Kit.Loud("", Token.Heading, TextWidth).Golden().Left().At(left, 0);
        s.owned = Kit.Loud("", Token.Caption, TextWidth).Left().At(left, 0);
        s.description = Kit.Paragraph("", TextWidth, 400).Light().Left().At(left, 0);
        s.tip = Kit.Part("tooltip_tip");
        s.bubble = Kit.Plate("tooltip", Width, 160).Named("bubble").Holding(s.tip, s.icon, s.title, s.owned, s.description);
        return new Node("tooltip", s.blackout, s.bubble).With(new Panel { Layer = Layers.Tooltip, Size = ScreenX.Size });
    }
}
