using System.Globalization;

namespace Rules;

/// <summary>The kinds of log lines.</summary>
public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>
/// The everyday functions that client and backend share: reading loose values, rounding, number texts. The client adds its own
/// (motion, toasts) as extensions, so that callers know one <c>Core</c>.
/// </summary>
public static partial class Core
{
    /// <summary>Takes every log line. The program sets it when it starts.</summary>
    public static Action<LogKind, string>? LogSink { get; set; }

    /// <summary>Only a development build writes the development log.</summary>
    public static bool IsDevelopment { get; set; }

    /// <summary>A line that every build writes, also the released one.</summary>
    public static void LogAlways(LogKind kind, string text) => LogSink?.Invoke(kind, text);

    public static void Log(string format, params object?[] arguments) => Write(LogKind.Info, format, arguments);

    public static void LogWarning(string format, params object?[] arguments) => Write(LogKind.Warning, format, arguments);

    /// <summary>A fault of the program. Every build writes it, and it fails the journey in which it happens.</summary>
    public static void LogError(string format, params object?[] arguments) => LogAlways(LogKind.Error, Fill(format, arguments));

    public static void LogRed(string format, params object?[] arguments) => WriteColoured("FF0000", format, arguments);

    static void WriteColoured(string colour, string format, object?[] arguments)
    {
        if (IsDevelopment && LogSink is { } log)
            log(LogKind.Info, $"<color=#{colour}><b>{Fill(format, arguments)}</b></color>");
    }

    static void Write(LogKind kind, string format, object?[] arguments)
    {
        if (IsDevelopment && LogSink is { } log)
            log(kind, Fill(format, arguments));
    }

    // A text without arguments may hold braces of its own, such as JSON.
    static string Fill(string format, object?[] arguments) =>
        arguments.Length == 0 ? format : string.Format(CultureInfo.InvariantCulture, format, arguments);
}
