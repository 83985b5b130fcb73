using System.Text;

namespace Engine;

/// <summary>Lets the player type into a label. Enter submits and, in a field of one line, leaves it.</summary>
public class TextField : Touch
{
    const string MarkedColour = "D2450C";

    static Ref<TextField> focused;
    string text = "";

    public TextField() { }

    public TextField(Label label) => Label = label;

    /// <summary>Shows the text; its own text is the hint while the field is empty.</summary>
    public Label? Label;

    /// <summary>Most characters; 0 is no limit.</summary>
    public int Limit;
    public bool ManyLines;

    /// <summary>Shows dots and hands nothing to the clipboard.</summary>
    public bool Secret;

    /// <summary>Where the tabulator key leads.</summary>
    public TextField? Next;

    /// <summary>Turns each typed character into another one, or into '\0' to refuse it. Gets the text so far.</summary>
    public Func<string, char, char>? Filter;
    public Action? Submitted;

    /// <summary>The field that gets what is typed.</summary>
    public static TextField? Focused => focused.Value;
    public bool IsFocused => Focused == this;

    /// <summary>After Ctrl+A the next character, or a key that deletes, takes the place of the whole text.</summary>
    bool isMarked;

    string? hint;
    string Hint => hint ??= Label?.Text ?? "";

    /// <summary>Setting it by code passes neither filter nor limit.</summary>
    public string Text
    {
        get => text;
        set
        {
            _ = Hint;
            if (text == value)
                return;
            (text, isMarked) = (value, false);
            Show();
        }
    }

    /// <summary>Where the next character goes.</summary>
    public int Caret { get; private set; }

    public void Focus()
    {
        if (IsFocused || !Running)
            return;
        Focused?.Leave();
        focused = this;
        Caret = text.Length;
        Show();
    }

    public void Leave()
    {
        if (!IsFocused)
            return;
        focused = default;
        isMarked = false;
        Show();
    }

    /// <summary>A press elsewhere ends the typing.</summary>
    internal static void Leave(Node? pressed)
    {
        if (Focused is { } field && field.Node != pressed)
            field.Leave();
    }

    protected internal override void Awake() => Show();

    protected internal override void OnClick()
    {
        Focus();
        isMarked = false;
        Show();
    }

    protected internal override void OnDisable() => Leave();

    /// <summary>Types a text as the player would: filtered and cut to the limit.</summary>
    public void Type(string typed)
    {
        if (isMarked && typed.Length > 0)
            Clear();
        var before = text;
        Caret = Math.Min(Caret, text.Length);
        foreach (var character in typed)
        {
            if (Limit > 0 && text.Length + (char.IsHighSurrogate(character) ? 2 : 1) > Limit)
                break; // an emoji is two characters, and half of one is broken text
            if (char.IsLowSurrogate(character) && (Caret == 0 || !char.IsHighSurrogate(text[Caret - 1])))
                continue; // its first half had no room
            var kept =
                character == '\r' ? '\0'
                : character == '\n'
                    ? ManyLines ? '\n'
                        : '\0'
                : char.IsControl(character) ? '\0'
                : character;
            if (kept != '\0' && Filter is { } filter)
                kept = filter(text, kept);
            if (kept != '\0')
                text = text.Insert(Caret++, kept.ToString());
        }
        if (text == before)
            return;
        Show();
    }

    internal void Press(Key key)
    {
        Caret = Math.Min(Caret, text.Length);
        if (key is Key.Left or Key.Right or Key.Home or Key.End)
            isMarked = false;
        switch (key)
        {
            case Key.A when Keys.Held(Key.Control):
                isMarked = text.Length > 0;
                Show();
                break;
            case Key.Backspace or Key.Delete when isMarked:
                Clear();
                break;
            case Key.V when Keys.Held(Key.Control):
                Type(Clipboard.Text);
                break;
            case Key.C when Keys.Held(Key.Control):
                if (!Secret)
                    Clipboard.Text = text;
                break;
            case Key.X when Keys.Held(Key.Control) && !Secret:
                Clipboard.Text = text;
                Clear();
                break;
            case Key.Enter when ManyLines:
                Type("\n");
                break;
            case Key.Enter:
                var submitted = Submitted;
                Leave();
                submitted?.Invoke();
                break;
            case Key.Escape:
                Leave();
                break;
            case Key.Tab:
                Next?.Focus();
                break;
            case Key.Left:
                Caret = Before(Caret);
                Show();
                break;
            case Key.Right:
                Caret = After(Caret);
                Show();
                break;
            case Key.Home:
                Caret = 0;
                Show();
                break;
            case Key.End:
                Caret = text.Length;
                Show();
                break;
            case Key.Backspace when Caret > 0:
                Cut(Before(Caret), Caret);
                break;
            case Key.Delete when Caret < text.Length:
                Cut(Caret, After(Caret));
                break;
        }
    }

    void Clear()
    {
        isMarked = false;
        Cut(0, text.Length);
    }

    // A character beyond the first 65,536, such as an emoji, is two chars that belong together.
    int Before(int at) => at > 1 && char.IsSurrogatePair(text, at - 2) ? at - 2 : Math.Max(0, at - 1);

    int After(int at) => at + 1 < text.Length && char.IsSurrogatePair(text, at) ? at + 2 : Math.Min(text.Length, at + 1);

    void Cut(int from, int to)
    {
        text = text.Remove(from, to - from);
        Caret = from;
        Show();
    }

    /// <summary>What players type is text, never a colour code. A character that no font has is a box, so that they see it.</summary>
    static string Shown(string typed) =>
        Label.Escape(
            Ascii.IsValid(typed)
                ? typed
                : string.Concat(typed.EnumerateRunes().Select(static one => one.IsAscii || TextMeasure.CanDraw(one.Value) ? $"{one}" : "□"))
        );

    void Show()
    {
        if (Label is null)
            return;
        var text = Secret ? new string('•', this.text.Length) : this.text;
        Label.Alpha = text.Length == 0 ? 0.55f : 1;
        if (!IsFocused || text.Length == 0)
        {
            (Label.Text, Label.Caret, Label.CaretMoved) = (text.Length == 0 ? Hint : Shown(text), IsFocused ? 0 : -1, Time.RealNow);
            return;
        }
        // A line that is too long shows the part before the caret.
        var start = 0;
        if (!ManyLines && Label is { Overflow: not Overflow.Grow, Width: > 0 })
            while (start < Caret && TextMeasure.Width(Shown(text[start..]), Label.FontSize, Label.Heavy) > Label.Width)
                start = After(start);
        Label.Text = isMarked ? $"[{MarkedColour}]{Shown(text[start..])}[-]" : Shown(text[start..]);
        var letters = 0;
        for (var i = start; i < Caret; i = After(i))
            letters++;
        (Label.Caret, Label.CaretMoved) = (letters, Time.RealNow);
    }
}
