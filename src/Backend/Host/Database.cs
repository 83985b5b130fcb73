using System.Buffers.Binary;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Backend.Host;

/// <summary>One title's SQLite file. Used by one thread at a time.</summary>
sealed class Database : IDisposable
{
    /// <summary>Raise it with every change of the schema, and add the step to <see cref="Migrate"/>.</summary>
    const int Version = 2;

    /// <summary>So much play can be lost with the file, if somebody overwrites or the disk damages it and the game is killed.</summary>
    static readonly TimeSpan copyEvery = TimeSpan.FromMinutes(10);

    /// <summary>Where SQLite keeps what it calls the application's id.</summary>
    const int PlaceOfNumber = 68;

    readonly SqliteConnection connection;
    readonly string path;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>Stands in the file and in the name of its copy. No other save has it, nor an earlier state of this one.</summary>
    int number;
    long copiedAt;

    Database(SqliteConnection connection, string path) => (this.connection, this.path, number) = (connection, path, NumberOf(path) ?? 0);

    /// <summary>
    /// Opens the file, or a new one when it is missing. A damaged file is moved aside, one of a newer game
    /// is left untouched and this game plays in a file of its own beside it: neither is ever written to.
    /// A copy made at the start and end of each session takes the place of a file that is damaged or gone. A file of an older game is kept as it was, too.
    /// </summary>
    /// <param name="recordsVersion">The number of the last upgrade of JSON records that this game knows.</param>
    /// <param name="notice">Hears why the player does not find their progress where they left it.</param>
    /// <param name="isAlone">Nobody else may read the file while it is open.</param>
    public static Database Open(string path, DateTime now, int recordsVersion, SaveNotice notice, bool isAlone)
    {
        for (var attempt = 0; ; attempt++)
        {
            SqliteConnection? connection = null;
            try
            {
                Unprotect(Path.GetDirectoryName(path)!);
                var copies = FilesBeside(path, ".copy*.db").OrderByDescending(File.GetLastWriteTimeUtc).ToArray();
                if (!File.Exists(path) && copies.Length > 0)
                {
                    notice.Add("restored", copyFrom: File.GetLastWriteTimeUtc(copies[0]));
                    File.Delete(path + "-journal"); // of the file that is gone
                    File.Move(copies[0], path); // moved, not copied: if it is damaged too, the next attempt takes another or starts a new file
                }
                var others = OthersThan(path);
                if (others.Length > 0)
                    File.Delete(path + "-journal"); // of a killed game: SQLite would undo its last call in the save that has taken the place
                CheckSum(path);
                connection = Connect(path, isAlone);
                var version = (long)Scalar(connection, "PRAGMA user_version")!;
                if (version == 0 && copies.Length > 0)
                    throw new DamageException("The file is empty."); // SQLite takes it for a new database
                if (version is > 0 and <= Version)
                    Examine(connection, version);
                var (oldest, newest) = version is > 0 and <= Version ? VersionsOf(connection) : (null, null);
                if (version <= Version && !(newest > recordsVersion))
                {
                    if (oldest is not null && (version < Version || oldest < recordsVersion))
                        KeepOlder(connection, Path.ChangeExtension(path, $".before-v{Version}-{recordsVersion}.db"));
                    Prepare(connection, version);
                    foreach (var other in others)
                        MoveAside(other, path, "replaced", now, notice); // if this fails, nothing is opened
                    var database = new Database(connection, path);
                    database.KeepCopy();
                    return database;
                }
                connection.Dispose();
                notice.Add("newer", path);
                path = Path.ChangeExtension(path, $".v{Version}.db");
            }
            catch (Exception damage) when (attempt < 3 && IsDamage(damage))
            {
                connection?.Dispose();
                MoveAside(path, path, "damaged", now, notice);
            }
            catch
            {
                connection?.Dispose();
                throw;
            }
        }
    }

    /// <param name="isAlone">Otherwise writes do not wait for the disk: nobody cuts the power of a test, and a copy is flushed when it is whole.</param>
    static SqliteConnection Connect(string path, bool isAlone = false)
    {
        // Without pooling, closing really closes: a pooled handle would keep a moved file open.
        // Another program may be reading the file. Its player should hear of that soon.
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = 2,
            }.ToString()
        );
        connection.Open();
        Scalar(connection, isAlone ? "PRAGMA locking_mode = EXCLUSIVE" : "PRAGMA synchronous = OFF");
        return connection;
    }

    /// <summary>Throws at any damage. All pages are in memory then, from where they can be kept when somebody overwrites the file.</summary>
    static void Examine(SqliteConnection connection, long version)
    {
        Scalar(connection, "PRAGMA cache_size = -10000"); // in KB: a whole save
        if ((string?)Scalar(connection, "PRAGMA integrity_check(1)") is var verdict && verdict != "ok")
            throw new DamageException(verdict);
        // SQLite checks its own structure only: a wrong byte inside a text passes.
        foreach (var record in Texts(connection, "SELECT value FROM records"))
            Parse(record);
        if (version >= 2 && Scalar(connection, "SELECT kind FROM world WHERE NOT json_valid(value) LIMIT 1") is string kind)
            throw new DamageException($"An entry of the world cannot be read: {kind}.");
    }

    /// <summary>The lowest and highest version of records among the players, nothing when there are none.</summary>
    static (long? Oldest, long? Newest) VersionsOf(SqliteConnection connection)
    {
        const string versions = $"""
            (SELECT max(iif(kind = '.{LoginHooks.Record}', ifnull(value ->> '{LoginHooks.VersionKey}', 0), 0)) AS version
             FROM records GROUP BY account)
            """;
        return (
            Scalar(connection, $"SELECT min(version) FROM {versions}") as long?,
            Scalar(connection, $"SELECT max(version) FROM {versions}") as long?
        );
    }

    /// <summary>A stored record. One that cannot be read is damage: taken for missing, it would be dealt anew and the progress in it lost.</summary>
    public static JsonNode Parse(string record) => Json.TryParseStored(record) ?? throw new DamageException("A record cannot be read.");

    static void Prepare(SqliteConnection connection, long version)
    {
        // Between two transactions the file is whole: it can be copied while the game runs, or after it was killed.
        Scalar(connection, "PRAGMA journal_mode = TRUNCATE");
        // Also where nothing is to migrate: SQLite opens a file that another program holds, but only to read.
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

    /// <summary>A save that was copied from a write-protected disk has brought the protection along.</summary>
    public static void Unprotect(string folder)
    {
        foreach (var file in new DirectoryInfo(folder).GetFiles())
            try
            {
                if (file.IsReadOnly)
                    file.IsReadOnly = false;
            }
            catch (Exception error) when (IsWriteFailure(error)) { } // somebody else's: the game may not need it
    }

    static string CopyOf(string path, int number) => Path.ChangeExtension(path, $".copy-{number:x8}.db");

    static string[] FilesBeside(string path, string ending) =>
        Directory.GetFiles(Path.GetDirectoryName(path)!, Path.ChangeExtension(Path.GetFileName(path), ending));

    /// <summary>Once for each version, and never replaced. If it cannot be written, nothing is migrated.</summary>
    static void KeepOlder(SqliteConnection connection, string file)
    {
        if (!File.Exists(file))
            WriteTo(connection, file);
    }

    /// <summary>A copy with another number is all that is left of a save which somebody has overwritten.</summary>
    static string[] OthersThan(string path)
    {
        const int head = 100; // a game that was killed while it changed the number has left a copy that differs nowhere else
        string[] own = [CopyOf(path, NumberOf(path) ?? 0), Path.ChangeExtension(path, ".copy.db")]; // earlier versions always used the second
        return
        [
            .. FilesBeside(path, ".copy*.db")
                .Except(own)
                .Where(copy => !File.ReadAllBytes(copy).Skip(head).SequenceEqual(File.ReadAllBytes(path).Skip(head))),
        ];
    }

    /// <summary>In place of the last one. The number changes, so that no folder which is copied in overwrites it.</summary>
    void KeepCopy()
    {
        copiedAt = Stopwatch.GetTimestamp();
        try
        {
            var copy = CopyOf(path, number);
            WriteTo(connection, copy);
            if (IsReplaced)
                return; // the next start tells the player
            var next = RandomNumberGenerator.GetInt32(int.MaxValue);
            File.Move(copy, CopyOf(path, next)); // first: another program may hold it, and then both keep their number
            Scalar(connection, $"PRAGMA application_id = {next}");
            number = next;
            foreach (var rest in FilesBeside(path, ".copy*").Where(file => file != CopyOf(path, number)))
                File.Delete(rest);
        }
        catch (Exception error) when (IsWriteFailure(error)) { } // no room for another is no reason not to play
    }

    /// <summary>The file appears whole or not at all. Takes each page from memory if it is there, and leaves it in its place.</summary>
    static void WriteTo(SqliteConnection connection, string file)
    {
        var unfinished = file + ".new";
        try
        {
            File.Delete(unfinished);
            using (var target = Connect(unfinished))
                connection.BackupDatabase(target);
            using (var written = File.Open(unfinished, FileMode.Open))
                written.Flush(flushToDisk: true); // or a power cut could leave the new name without its contents
            File.Move(unfinished, file, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    /// <summary>Somebody has put another save in this place while it was open, or deleted it.</summary>
    public bool IsReplaced => NumberOf(path) != number;

    /// <summary>As it stands in the file. Nothing if that is gone or too short.</summary>
    static int? NumberOf(string path)
    {
        if (!File.Exists(path))
            return null;
        Span<byte> bytes = stackalloc byte[4];
        using var file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        return RandomAccess.Read(file, bytes, PlaceOfNumber) == bytes.Length ? BinaryPrimitives.ReadInt32BigEndian(bytes) : null;
    }

    public static bool IsDamage(Exception exception) =>
        exception
            is DamageException
                or SqliteException { SqliteErrorCode: 11 or 26 } // corrupt, not a database
                or SqliteException { SqliteExtendedErrorCode: 522 }; // cut

    /// <summary>Another program holds the file.</summary>
    public static bool IsBusy(Exception exception) =>
        exception is SqliteException { SqliteErrorCode: 5 or 6 } || DatabaseLock.IsHeld(exception); // busy, locked

    /// <summary>The disk is full, locked or gone.</summary>
    public static bool IsWriteFailure(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 8 or 10 or 13 or 14 }; // read-only, input or output, full, cannot open

    static string Aside(string path, string why, DateTime now)
    {
        var aside = Path.ChangeExtension(path, $".{why}-{now:yyyyMMdd-HHmmss}.db");
        for (var number = 2; File.Exists(aside); number++)
            aside = Path.ChangeExtension(path, $".{why}-{now:yyyyMMdd-HHmmss}-{number}.db");
        return aside;
    }

    static void MoveAside(string file, string path, string why, DateTime now, SaveNotice notice)
    {
        var aside = Aside(path, why, now);
        notice.Add(why, aside);
        File.Move(file, aside);
    }

    static object? Scalar(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    static List<string> Texts(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        var texts = new List<string>();
        while (reader.Read())
            texts.Add(reader.GetString(0));
        return texts;
    }

    /// <summary>Runs the work whole or not at all.</summary>
    public T Transaction<T>(Func<T> work)
    {
        T result;
        Execute("BEGIN IMMEDIATE");
        try
        {
            result = work();
            Execute("COMMIT");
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
        if (Stopwatch.GetElapsedTime(copiedAt) > copyEvery)
            KeepCopy();
        return result;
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

    /// <summary>The end of a session: leaves a copy that equals the file, and notes what the file looks like.</summary>
    public void Close()
    {
        try
        {
            if (!IsReplaced)
                Examine(connection, Version);
            KeepCopy();
            Dispose();
            File.WriteAllBytes(SumOf(path), Sum(path));
        }
        catch (Exception error) when (IsDamage(error) || IsBusy(error) || IsWriteFailure(error))
        {
            Dispose(); // the next start examines the file, and has the copy of an earlier one
        }
    }

    static string SumOf(string path) => Path.ChangeExtension(path, ".sums");

    /// <summary>The file's number, and what tells whether anything in it has changed.</summary>
    static byte[] Sum(string path)
    {
        var file = File.ReadAllBytes(path);
        return [.. file.Skip(PlaceOfNumber).Take(4), .. SHA256.HashData(file)];
    }

    /// <summary>Finds a byte that the disk has changed since the game closed the file, even where the value stays valid.</summary>
    static void CheckSum(string path)
    {
        if (!File.Exists(SumOf(path)) || !File.Exists(path))
            return;
        var (left, now) = (File.ReadAllBytes(SumOf(path)), Sum(path));
        File.Delete(SumOf(path)); // the game writes into the file from now on
        if (left.AsSpan().StartsWith(now.AsSpan(..4)) && !left.SequenceEqual(now))
            throw new DamageException("A byte has changed since the game closed the file.");
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }

    sealed class DamageException(string? verdict) : Exception(verdict);
}
