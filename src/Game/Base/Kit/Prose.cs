using System.Text.RegularExpressions;

namespace Game;

public static partial class Kit
{
    /// <summary>
    /// Reading text that is as high as it needs to be. It is dark on paper and light elsewhere, and its numbers stand out. Change it
    /// through its <c>Text</c>.
    /// </summary>
    public static Label Prose(string text, float width = DialogWidth, float size = Token.Body)
    {
        var label = Paragraph(text, width, 0, size);
        label.Node.Add<Prose>();
        return label;
    }

    /// <summary>This piece of a text in another colour.</summary>
    public static string In(this string text, Colour colour) =>
        $"[{Channel(colour.R):X2}{Channel(colour.G):X2}{Channel(colour.B):X2}]{text}[-]";

    static int Channel(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);

    /// <summary>
    /// Colours the numbers of a rule, not those in a player's name. What has a colour already keeps it, so a second call changes nothing.
    /// </summary>
    public static string WithNumbersIn(this string text, Colour colour) =>
        MarkupOrNumber().Replace(text, found => found.Value[0] == '[' ? found.Value : found.Value.In(colour));

    [GeneratedRegex(
        @"\[[0-9A-Fa-f]{6,8}\].*?(\[-\]|$)|\[[^\]]*\]|(?<![A-Za-z\d_])[+\-x×]?\d+([.,:/-]\d+)*(\u00A0?%|[xKM]\b)?",
        RegexOptions.Singleline
    )]
    private static partial Regex MarkupOrNumber();
}

/// <summary>Gives its label the colours that suit the ground it stands on.</summary>
public sealed class Prose : Component
{
    static readonly HashSet<string> papers = ["panel_paper", "sheet_paper", "well_paper", "card", "card_on", "card_gold", "speech"];

    string? written;
    bool? isOnPaper;

    protected override void Awake()
    {
        var label = Get<Label>()!;
        isOnPaper = Node.GetAbove<Sprite>() is { } ground && papers.Contains(ground.Name);
        if (isOnPaper == false && label.Colour == Token.TextDark)
            label.Colour = Token.TextLight;
        else if (isOnPaper == false && label.Colour == Token.TextMuted)
            label.Colour = Token.TextSoft;
        Write();
    }

    protected override void LateUpdate() => Write();

    internal void Write()
    {
        if (isOnPaper is { } paper && Get<Label>() is { } label && label.Text != written)
            label.Text = written = label.Text.WithNumbersIn(paper ? Token.NumberOnPaper : Token.Gold);
    }
}
