namespace Engine;

/// <summary>Where messages and exceptions go. An exception in a hook, routine or callback ends only that one.</summary>
public static class Log
{
    public static event Action<string>? Written;

    /// <summary>An exception that nobody caught, and where it came from.</summary>
    public static event Action<Exception, string>? Failed;

    public static void Write(string text) => Written?.Invoke(text);

    public static void Error(Exception error, object? source = null) => Failed?.Invoke(error, source?.ToString() ?? "");
}

static class Guard
{
    public static void Run(Action action, object? source)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Error(error, source);
        }
    }
}
