namespace Game;

/// <summary>Keeps a report of each error.</summary>
[StandIn("Error and support reports")]
public static class ErrorReports
{
    public static void Post(string text) { }
}
