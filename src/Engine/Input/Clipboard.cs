namespace Engine;

/// <summary>The system's clipboard in a window; without one, a memory of its own.</summary>
public static class Clipboard
{
    static string kept = "";

    /// <summary>Set by the window.</summary>
    internal static (Func<string> read, Action<string> write)? System { get; set; }

    public static string Text
    {
        get => System?.read() ?? kept;
        set
        {
            kept = value;
            System?.write(value);
        }
    }
}
