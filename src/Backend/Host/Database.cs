using Microsoft.Data.Sqlite;

namespace Backend.Host;

/// <summary>One title's SQLite file. Used by one thread at a time.</summary>
sealed class Database : IDisposable
{
    /// <summary>Raise it with every change of the schema, and add the step to <see cref="Migrate"/>.</summary>
    const int Version = 2;

    readonly string path;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    SqliteConnection connection;

    Database(SqliteConnection connection, string path) => (this.connection, this.path) = (connection, path);

    /// <summary>Why the player does not find his progress where he left it, until he has been told.</summary>
    public DatabaseNotice? Notice { get; set; }

    /// <summary>
    /// Opens the file, or a new one when it is missing. A damaged file is moved aside, one of a newer game
    /// is left untouched and this game plays in a file of its own beside it: neither is ever written to.
    /// Each start leaves a copy, which takes the place of a file that is damaged or gone.
    /// </summary>
    public static Database Open(string path, DateTime now)
    {
        DatabaseNotice? notice = null;
        for (var attempt = 0; ; attempt++)
        {
            SqliteConnection? connection = null;
            try
            {
                if (!File.Exists(path) && File.Exists(CopyOf(path)))
                {
                    notice = new("restored", path, File.GetLastWriteTimeUtc(CopyOf(path)));
                    File.Move(CopyOf(path), path); // away with it: should it be damaged too, a new file is next
                }
                connection = Connect(path);
                var version = (long)Scalar(connection, "PRAGMA user_version")!;
                if (version <= Version)
                {
                    Examine(connection);
                    Prepare(connection, version);
                    var database = new Database(connection, path) { Notice = notice };
                    database.KeepCopy();
                    return database;
                }
                connection.Dispose();
                notice = new("newer", path);
                path = Path.ChangeExtension(path, $".v{Version}.db");
            }
            catch (Exception damage) when (attempt < 3 && IsDamage(damage))
            {
                connection?.Dispose();
                notice = new("damaged", MoveAside(path, now));
            }
            catch
            {
                connection?.Dispose();
                throw;
            }
        }
    }

    static SqliteConnection Connect(string path)
    {
        // Without pooling, closing really closes: a pooled handle would keep a moved file open.
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    static void Examine(SqliteConnection connection)
    {
        if ((string?)Scalar(connection, "PRAGMA quick_check(1)") is var verdict && verdict != "ok")
            throw new DamageException(verdict);
    }

    static void Prepare(SqliteConnection connection, long version)
    {
        // NORMAL: a killed process loses nothing that was answered, since the log is with the operating system by then.
        // Only a power cut can take the last seconds, and it never leaves half a call.
        Scalar(connection, "PRAGMA journal_mode = WAL");
        Scalar(connection, "PRAGMA synchronous = NORMAL");
        if (version == Version)
            return;
        using var transaction = connection.BeginTransaction();
        Migrate(connection, version);
        Scalar(connection, $"PRAGMA user_version = {Version}");
        transaction.Commit();
    }

    static void Migrate(SqliteConnection connection, long version)
    {
        if (version < 1)
            Scalar(
                connection,
                """
                CREATE TABLE accounts (
                    id TEXT PRIMARY KEY, created INTEGER NOT NULL, state INTEGER NOT NULL DEFAULT 0,
                    user_name TEXT UNIQUE, email TEXT UNIQUE, password TEXT, contact_email TEXT,
                    display_name TEXT, display_key TEXT UNIQUE) STRICT, WITHOUT ROWID;
                CREATE TABLE devices (id TEXT PRIMARY KEY, account TEXT NOT NULL) STRICT, WITHOUT ROWID;
                CREATE TABLE records (account TEXT, kind TEXT, value TEXT NOT NULL, PRIMARY KEY (account, kind)) STRICT, WITHOUT ROWID;
                CREATE TABLE statistics (account TEXT, name TEXT, value INTEGER NOT NULL, PRIMARY KEY (account, name)) STRICT, WITHOUT ROWID;
                CREATE TABLE currencies (account TEXT, code TEXT, amount INTEGER NOT NULL, PRIMARY KEY (account, code)) STRICT, WITHOUT ROWID;
                CREATE TABLE heroes (
                    serial INTEGER PRIMARY KEY, account TEXT NOT NULL, id TEXT NOT NULL UNIQUE, name TEXT NOT NULL,
                    level INTEGER NOT NULL, rank INTEGER NOT NULL, ascension INTEGER NOT NULL, boost INTEGER NOT NULL) STRICT;
                CREATE INDEX heroes_by_account ON heroes (account, serial);
                """
            );
        if (version < 2)
            Scalar(
                connection,
                "CREATE TABLE world (kind TEXT, id TEXT, value TEXT NOT NULL, PRIMARY KEY (kind, id)) STRICT, WITHOUT ROWID"
            );
    }

    static string CopyOf(string path) => Path.ChangeExtension(path, ".copy.db");

    void KeepCopy()
    {
        if (Query("SELECT 1 FROM accounts LIMIT 1", static _ => true).Count == 0)
            return;
        var unfinished = CopyOf(path) + ".new";
        try
        {
            WriteTo(unfinished);
            File.Move(unfinished, CopyOf(path), overwrite: true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            // No room for a copy is no reason not to play.
            try
            {
                File.Delete(unfinished);
            }
            catch (Exception stuck) when (stuck is IOException or UnauthorizedAccessException) { }
        }
    }

    void WriteTo(string file)
    {
        File.Delete(file);
        Execute("VACUUM INTO @1", file);
    }

    /// <summary>
    /// Somebody may delete the file while it is open, and some systems let him: then all play would go into a file that nobody finds
    /// again. So it is written anew.
    /// </summary>
    public void ReturnIfGone()
    {
        if (File.Exists(path))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        foreach (var rest in (string[])["-wal", "-shm"])
            File.Delete(path + rest);
        WriteTo(path);
        Dispose();
        prepared.Clear();
        connection = Connect(path);
        Prepare(connection, Version);
    }

    public static bool IsDamage(Exception exception) => exception is DamageException or SqliteException { SqliteErrorCode: 11 or 26 }; // corrupt, not a database

    /// <summary>The disk is full, locked or gone.</summary>
    public static bool IsWriteFailure(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 8 or 10 or 13 or 14 }; // read-only, input or output, full, cannot open

    static string MoveAside(string path, DateTime now)
    {
        var aside = Path.ChangeExtension(path, $".damaged-{now:yyyyMMdd-HHmmss}.db");
        for (var number = 2; File.Exists(aside); number++)
            aside = Path.ChangeExtension(path, $".damaged-{now:yyyyMMdd-HHmmss}-{number}.db");
        foreach (var suffix in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + suffix))
                File.Move(path + suffix, aside + suffix);
        return aside;
    }

    static object? Scalar(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    /// <summary>Runs the work whole or not at all.</summary>
    public T Transaction<T>(Func<T> work)
    {
        Execute("BEGIN IMMEDIATE");
        try
        {
            var result = work();
            Execute("COMMIT");
            return result;
        }
        catch
        {
            // A full disk or a failed write may have ended the transaction already.
            try
            {
                Execute("ROLLBACK");
            }
            catch (SqliteException) { }
            throw;
        }
    }

    /// <summary>Values travel as @1, @2 … and never as a part of the text.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    public List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = "@" + i });
            prepared.Add(sql, command);
        }
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }

    sealed class DamageException(string? verdict) : Exception(verdict);
}

/// <summary>Kind: "damaged", "newer" or "restored". File: where the earlier progress is kept. CopyFrom: how old the progress is that took its place.</summary>
sealed record DatabaseNotice(string Kind, string File, DateTime? CopyFrom = null);
