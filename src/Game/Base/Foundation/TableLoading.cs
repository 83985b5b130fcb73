using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>Reads a table of the title data for its store. A fault is logged, and the store stays empty: half a table never counts as loaded.</summary>
internal static class TableLoading
{
    public static bool TryRead<T>(Func<string?, T> parse, string? text, [MaybeNullWhen(false)] out T table)
    {
        try
        {
            table = parse(text);
            return true;
        }
        catch (TableException fault)
        {
            Core.LogAlways(LogKind.Error, fault.Message);
            table = default;
            return false;
        }
    }
}
