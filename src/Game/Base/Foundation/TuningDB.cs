namespace Game;

/// <summary>The game's balance as the login brought it. Empty before the login and after a relaunch.</summary>
public static class TuningDB
{
    /// <summary>The rows as the shared rules take them.</summary>
    public static TuningTable Table { get; private set; } = TuningTable.Empty;

    public static bool IsLoaded => Table.IsLoaded;

    /// <summary>A table that does not fit is reported on the login's error screen, and none is loaded.</summary>
    [TitleTable("TuningDB", Order = -1)]
    public static void Init(string? db)
    {
        Clear();
        try
        {
            Table = TuningTable.Parse(db, checkNames: MivvoHelper.IsDevEnviro);
        }
        catch (TableException fault)
        {
            Core.LogAlways(LogKind.Error, fault.Message);
            LoginErrorHandler.Instance?.ShowMsg(fault.Message, "", false);
        }
    }

    [Reset]
    public static void Clear() => Table = TuningTable.Empty;

    /// <summary>The XP that the player's next account level takes.</summary>
    public static int GetXpRequired() => Table.GetXpRequired(Statistics.XpLevel);

    public static int AscendedLastLevel => Table.AscendedLastLevel;
}
