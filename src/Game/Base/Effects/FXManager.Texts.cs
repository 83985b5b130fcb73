namespace Game;

// Floating texts that appear letter by letter.
public sealed partial class FXManager
{
    Pool<TextFXobj> letters = null!;

    /// <summary>One letter of a floating text.</summary>
    sealed class TextFXobj : Component
    {
        public required Label Face { get; init; }

        public static TextFXobj Build()
        {
            var face = new Label
            {
                Heavy = true,
                FontSize = 52,
                Overflow = Overflow.Grow,
                Outline = Kit.Rim(52),
                Shadow = new Vector2(0, -4),
                ShadowColour = Token.Ink,
            };
            return new Node("letter", new Node("face").With(face)).Add(new TextFXobj { Face = face });
        }
    }

    /// <param name="pos">In the world; the text rises from there.</param>
    /// <param name="nest">As for an effect.</param>
    public void ShowText(string text, Vector2 pos, TextTypes type, Node? nest = null)
    {
        var duration = type == TextTypes.Yellow ? 2f : 1.5f;
        var start = pos * ScreenX.UnitsPerWorld + new Vector2(0, 60);
        var width = TextMeasure.Width(text, 52, heavy: true);
        var colour = type switch
        {
            TextTypes.Yellow => Token.Gold,
            TextTypes.Red => Token.Bad,
            TextTypes.Green => Token.Good,
            TextTypes.Teal => ColorList.Teal,
            _ => Token.TextLight,
        };
        var x = -width / 2;
        for (var i = 0; i < text.Length; i++)
        {
            var step = TextMeasure.Width(text[..(i + 1)], 52, heavy: true) - width / 2 - x;
            if (text[i] != ' ')
                Rise(text[i], start + new Vector2(x + step / 2, 0), i * 0.035f);
            x += step;
        }

        void Rise(char letter, Vector2 at, float delay)
        {
            var one = letters.Take();
            Lay(one, nest ?? FxNest);
            Tweens.Kill(one.Face);
            Tweens.Kill(one.Node);
            one.Face.Text = letter.ToString();
            one.Face.Colour = colour.WithAlpha(0);
            one.Node.StagePosition = at;
            one.Node.Scale = Vector2.One;
            one.Face.AlphaTo(1, 0.12f).Delay(delay);
            one.Node.PunchScale(new Vector2(0.4f), 0.4f, 5, 0.5f).Delay(delay);
            one.Node.MoveYTo(one.Node.Y + 120, duration).Delay(delay).Ease(Ease.OutCubic);
            one.Face.AlphaTo(0, 0.3f).Delay(delay + duration - 0.3f).OnComplete(() => letters.GiveBack(one));
        }
    }
}
