using Microsoft.Data.Sqlite;

namespace Backend.Host;

/// <summary>One title's SQLite file. Used by one thread at a time.</summary>
sealed class Database : IDisposable
{
    /// <summary>Raise it with every change of the schema, and add the step to <see cref="Migrate"/>.</summary>
    const int Version = 1;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    Database(SqliteConnection connection) => this.connection = connection;

    /// <summary>Why the player does not find his progress where he left it, until he has been told.</summary>
    public DatabaseNotice? Notice { get; set; }

    /// <summary>
    /// Opens the file, or a new one when it is missing. A damaged file is moved aside, one of a newer game
    /// is left untouched and this game plays in a file of its own beside it: neither is ever written to.
    /// </summary>
    public static Database Open(string path, DateTime now)
    {
        DatabaseNotice? notice = null;
        for (var attempt = 0; ; attempt++)
        {
            SqliteConnection? connection = null;
            try
            {
                connection = Connect(path);
                var version = (long)Scalar(connection, "PRAGMA user_version")!;
                if (version <= Version)
                {
                    Examine(connection);
                    Prepare(connection, version);
                    return new Database(connection) { Notice = notice };
                }
                connection.Dispose();
                notice = new("newer", path);
                path = Path.ChangeExtension(path, $".v{Version}.db");
            }
            catch (Exception damage) when (attempt < 2 && IsDamage(damage))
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
            Scalar(connection, """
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
                """);
    }

    static bool IsDamage(Exception exception) =>
        exception is DamageException or SqliteException { SqliteErrorCode: 11 or 26 }; // corrupt, not a database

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
            try { Execute("ROLLBACK"); }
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

/// <summary>Kind: "damaged" or "newer". File: where the earlier progress is kept.</summary>
sealed record DatabaseNotice(string Kind, string File);
