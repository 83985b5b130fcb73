namespace Game;

/// <summary>Writes the label on its node letter by letter. What is still to come already takes its room, so that no word jumps to the next line.</summary>
/// <param name="speed">Letters a second.</param>
public sealed class Typewriter(float speed = 45) : Component
{
    const string Hidden = "[FFFFFF00]";

    string text = "";
    float written;

    public bool IsTyping => written < text.Length;

    public void Type(string text)
    {
        (this.text, written) = (text, 0);
        Show();
    }

    protected override void Update()
    {
        if (!IsTyping)
            return;
        written = Math.Min(written + speed * Time.RealDelta, text.Length);
        Show();
    }

    void Show()
    {
        if (Get<Label>() is not { } label)
            return;
        var count = (int)written;
        // A colour code appears whole.
        if (text.LastIndexOf('[', Math.Max(0, count - 1)) is >= 0 and var open && text.IndexOf(']', open) is var close && close >= count)
            count = close + 1;
        label.Text = count >= text.Length ? text : text[..count] + Hidden + text[count..];
    }
}
