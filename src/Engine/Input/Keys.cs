namespace Engine;

public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Shift,
    Control,
    Alt,
    Period,
    D0,
    D1,
    D2,
    D3,
    D4,
    D5,
    D6,
    D7,
    D8,
    D9,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
}

/// <summary>The keyboard. While a text field is focused it gets all text, and all keys but function keys and those pressed with Alt.</summary>
public static class Keys
{
    static readonly Queue<(Key key, bool down, string? text)> reports = new();
    static readonly HashSet<Key> held = [],
        pressed = [];

    public static bool WentDown(Key key) => pressed.Contains(key);

    public static bool Held(Key key) => held.Contains(key);

    /// <summary>Hosts tell each change here, and repeat the press of a key that stays down.</summary>
    public static void Report(Key key, bool down) => reports.Enqueue((key, down, null));

    /// <summary>What the system's keyboard layout made of the keys.</summary>
    public static void ReportText(string text) => reports.Enqueue((Key.None, true, text));

    internal static void Run()
    {
        pressed.Clear();
        while (reports.TryDequeue(out var report))
        {
            if (!report.down)
            {
                held.Remove(report.key);
                continue;
            }
            var repeated = report.text is null && !held.Add(report.key);
            // Text also counts while Alt is held: many layouts type @ or accented letters with AltGr.
            if (TextField.Focused is { } field && (report.text is not null || report.key < Key.F1 && !held.Contains(Key.Alt)))
                try
                {
                    if (report.text is null)
                        field.Press(report.key);
                    else
                        field.Type(report.text);
                }
                catch (Exception error)
                {
                    Log.Error(error, field);
                }
            else if (report.text is null && !repeated)
                pressed.Add(report.key);
        }
    }

    internal static void Clear()
    {
        reports.Clear();
        held.Clear();
        pressed.Clear();
    }
}
