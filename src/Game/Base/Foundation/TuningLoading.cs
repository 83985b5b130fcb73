namespace Game;

/// <summary>The game's balance as the login brought it. Empty before the login and after a relaunch.</summary>
public static class TuningLoading
{
    static TuningDB table = TuningDB.Empty;

    extension(TuningDB)
    {
        /// <summary>The client's own table.</summary>
        public static TuningDB Table => table;

        /// <summary>A table that does not fit is reported on the login's error screen, and none is loaded.</summary>
        public static void Init(string? db)
        {
            TuningDB.Clear();
            try
            {
                table = TuningDB.Parse(db, checkNames: MivvoHelper.IsDevEnviro);
            }
            catch (TableException fault)
            {
                Core.LogAlways(LogKind.Error, fault.Message);
                LoginErrorHandler.Instance?.ShowMsg(fault.Message, "", false);
            }
        }

        public static void Clear() => table = TuningDB.Empty;
    }

    [TitleTable("TuningDB", Order = -1)]
    static void Load(string? db) => TuningDB.Init(db);

    [Reset]
    static void Forget() => TuningDB.Clear();
}
