using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Backend.Host;

/// <summary>One title's SQLite file. Used by one thread at a time.</summary>
sealed class Database : IDisposable
{
    /// <summary>Raise it with every change of the schema, and add the step to <see cref="Migrate"/>.</summary>
    const int Version = 2;

    /// <summary>In bytes. Reading and writing become slower with a long log.</summary>
    const int LongestLog = 4_000_000;

    readonly string path;
    readonly SaveNotice notice;
    readonly bool isAlone;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    SqliteConnection connection;

    /// <summary>The file's number since its log was begun, and when the game last wrote into the file itself.</summary>
    int number;
    DateTime written;

    /// <summary>How long the log was after the last transaction: it only grows until the next one is begun.</summary>
    long logged;

    /// <summary>The copy's name changes whenever it is written, so that no folder which is copied in has a file of that name.</summary>
    string? copy;

    /// <summary>Holds the same as the log, see <see cref="CopyLog"/>.</summary>
    string? logCopy;

    Database(SqliteConnection connection, string path, SaveNotice notice, bool isAlone) =>
        (this.connection, this.path, this.notice, this.isAlone) = (connection, path, notice, isAlone);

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
                foreach (var log in LogCopiesOf(path).Where(log => !LogFile.BeginsWith(path + "-wal", log)))
                {
                    PlayLogIntoCopy(path, log, Path.ChangeExtension(log, ".db"));
                    File.Delete(log);
                }
                if (LogFile.IsOfAnother(path))
                {
                    LeftFile.NoteReplaced(path);
                    if (!PlayLogIntoCopy(path, path + "-wal"))
                        File.Move(path + "-wal", Aside(path, "replaced", now) + "-wal");
                }
                if (IsEmpty(path))
                    foreach (var empty in CopiesOf(path).Where(IsEmpty))
                        MoveAside(empty, path, "damaged", now, notice); // nothing can be restored from it
                var copies = CopiesOf(path);
                if (!File.Exists(path) && copies.Count > 0)
                {
                    notice.Add("restored", copyFrom: File.GetLastWriteTimeUtc(copies[0]));
                    DeleteLog(path);
                    File.Move(copies[0], path); // moved, not copied: if it is damaged too, the next attempt takes another or starts a new file
                    copies.RemoveAt(0);
                }
                var left = LeftFile.Compare(path);
                if (left == LeftFile.State.Damaged)
                    throw new DamageException("A byte has changed since the game closed the file.");
                connection = Connect(path, isAlone);
                var version = (long)Scalar(connection, "PRAGMA user_version")!;
                // SQLite takes an empty file for a new database. That of a killed first game has empty tables: the rest is in its log.
                if (copies.Count > 0 && (version == 0 || version <= Version && Scalar(connection, "SELECT id FROM accounts") is null))
                    throw new DamageException("The file is empty.");
                if (version is > 0 and <= Version)
                    Examine(connection, version, isKnown: left == LeftFile.State.Unchanged);
                var (oldest, newest) = version is > 0 and <= Version ? VersionsOf(connection) : (null, null);
                if (version <= Version && !(newest > recordsVersion))
                {
                    if (oldest is not null && (version < Version || oldest < recordsVersion))
                        KeepOlder(connection, Path.ChangeExtension(path, $".before-v{Version}-{recordsVersion}.db"));
                    Prepare(connection, version);
                    var database = new Database(connection, path, notice, isAlone);
                    database.MoveOthersAside(copies, now, wasKilled: left == LeftFile.State.Unknown);
                    database.copy = copies.FirstOrDefault();
                    LeftFile.Forget(path);
                    database.BeginLog();
                    return database;
                }
                connection.Dispose();
                notice.Add("newer", path);
                path = Path.ChangeExtension(path, $".v{Version}.db");
            }
            catch (Exception damage) when (attempt < 3 && IsDamage(damage))
            {
                LeaveLog(connection);
                connection?.Dispose();
                PlayLogIntoCopy(path, path + "-wal");
                MoveAside(path, path, "damaged", now, notice);
            }
            catch
            {
                connection?.Dispose();
                throw;
            }
        }
    }

    /// <param name="isAlone">SQLite shares no memory through a file then. The system would end the process there when the disk becomes read-only.</param>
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
        if (isAlone)
            Scalar(connection, "PRAGMA locking_mode = EXCLUSIVE");
        return connection;
    }

    /// <summary>Throws at any damage. All pages are in memory then, from where they can be kept when somebody overwrites the file.</summary>
    static void Examine(SqliteConnection connection, long version, bool isKnown = false)
    {
        Scalar(connection, "PRAGMA cache_size = -10000"); // in KB: a whole save
        if ((string?)Scalar(connection, "PRAGMA integrity_check(1)") is var verdict && verdict != "ok")
            throw new DamageException(verdict);
        if (isKnown)
            return;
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
        // NORMAL: a killed process loses nothing that was answered, since the log is with the operating system by then.
        // Only a power cut can take the last seconds, and it never leaves half a call.
        Scalar(connection, "PRAGMA journal_mode = WAL");
        Scalar(connection, "PRAGMA synchronous = NORMAL");
        Scalar(connection, "PRAGMA wal_autocheckpoint = 0"); // BeginLog does it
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

    static bool IsEmpty(string file) => new FileInfo(file) is not { Exists: true, Length: > 0 };

    /// <summary>Earlier versions always used this name.</summary>
    static string OldCopyOf(string path) => Path.ChangeExtension(path, ".copy.db");

    static string NewCopyOf(string path) => CopyOf(path, RandomNumberGenerator.GetInt32(int.MaxValue));

    static string CopyOf(string path, int number) => Path.ChangeExtension(path, $".copy-{number:x8}.db");

    /// <summary>One, or more if a folder was copied in. The newest is first.</summary>
    static List<string> CopiesOf(string path) =>
        [
            .. Directory
                .GetFiles(Path.GetDirectoryName(path)!, Path.ChangeExtension(Path.GetFileName(path), ".copy-????????.db"))
                .Append(OldCopyOf(path))
                .Where(File.Exists)
                .OrderByDescending(File.GetLastWriteTimeUtc),
        ];

    static string[] LogCopiesOf(string path) =>
        Directory.GetFiles(Path.GetDirectoryName(path)!, Path.ChangeExtension(Path.GetFileName(path), ".copy-????????.log"));

    /// <summary>Once for each version, and never replaced. If it cannot be written, nothing is migrated.</summary>
    static void KeepOlder(SqliteConnection connection, string file)
    {
        if (!File.Exists(file))
            WriteTo(connection, file);
    }

    /// <summary>Leaves one copy at most, the one that the next takes the place of.</summary>
    void MoveOthersAside(List<string> copies, DateTime now, bool wasKilled)
    {
        // The file's own copy has its number in the name, and may be older. A game that was killed while it changed the number has left two.
        int?[] numbers = [LogFile.NumberOf(path), (int)(long)Scalar(connection, "PRAGMA application_id")!];
        string?[] own = [wasKilled ? OldCopyOf(path) : null, .. numbers.Select(number => CopyOf(path, number ?? 0))];
        foreach (var file in copies.ToArray())
        {
            var all = own.Contains(file)
                ? "SELECT id FROM accounts"
                : """
                    SELECT account || kind || value FROM records UNION SELECT account || code || amount FROM currencies
                    UNION SELECT concat_ws(' ', id, email, contact_email, display_name) FROM accounts
                    """;
            if (!TextsOf(file, all).Except(Texts(connection, all)).Any())
                continue;
            MoveAside(file, path, "replaced", now, notice); // it may be all that is left of that save: if this fails, nothing is opened
            copies.Remove(file);
        }
        foreach (var file in copies.Skip(1))
            File.Delete(file);
    }

    /// <summary>Into the place of the last one.</summary>
    /// <param name="isOwn">It is named after the file, and has the same pages: together with the next log it is a whole save, too.</param>
    void KeepCopy(bool isOwn)
    {
        if (Scalar(connection, "SELECT id FROM accounts") is null)
            return;
        var next = isOwn ? CopyOf(path, number) : NewCopyOf(path);
        try
        {
            WriteTo(connection, next);
            DeleteLogCopies();
            if (copy is not null && copy != next)
                File.Delete(copy);
            copy = next;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            RenameCopy(next); // no room for another is no reason not to play
        }
    }

    void RenameCopy(string next)
    {
        try
        {
            if (File.Exists(copy))
                File.Move(copy, next, overwrite: true);
            copy = next;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>For a save whose file and log somebody has overwritten: the last copy lacks what was played since.</summary>
    void KeepFromMemory()
    {
        var earlier = copy;
        copy = null;
        KeepCopy(isOwn: false);
        if (copy is not null && (LogFile.NumberOf(copy) == number && HoldsPlayer(copy) ? earlier : copy) is { } worse)
            File.Delete(worse);
    }

    static List<string> TextsOf(string file, string sql)
    {
        if (!File.Exists(file))
            return [];
        try
        {
            using var connection = Connect(file);
            return Texts(connection, sql);
        }
        catch (SqliteException unreadable) when (IsDamage(unreadable) || unreadable.SqliteErrorCode == 1) // 1: no such table
        {
            return [];
        }
    }

    /// <summary>One name for all: what a killed game leaves there, the next one overwrites.</summary>
    static string Unfinished(string file) => Path.Combine(Path.GetDirectoryName(file)!, Path.GetFileName(file).Split('.')[0] + ".new");

    /// <summary>The file appears whole or not at all. Takes each page from memory if it is there, and leaves it in its place.</summary>
    static void WriteTo(SqliteConnection connection, string file)
    {
        var unfinished = Unfinished(file);
        try
        {
            File.Delete(unfinished);
            DeleteLog(unfinished);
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

    /// <summary>The write-ahead log of a file that is gone must not be played into the one that takes its place.</summary>
    static void DeleteLog(string path)
    {
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        File.Delete(path + "-journal");
    }

    /// <summary>
    /// Writes the log back into the file and begins a new one, whose first page names the file. Each gets a new number, so that no other
    /// save has it, nor an earlier state of this one.
    /// </summary>
    void BeginLog()
    {
        try
        {
            // The old log names both numbers: until it is written back, and if that fails, the file has the earlier one.
            Scalar(connection, $"PRAGMA application_id = {Scalar(connection, "PRAGMA application_id")}");
            Renumber();
            KeepCopy(isOwn: true); // before the log goes: the game may be killed meanwhile
            var isWritten = Scalar(connection, "PRAGMA wal_checkpoint(TRUNCATE)") is 0L;
            if (isWritten && File.Exists(path) && LogFile.NumberOf(path) != number)
            {
                // A backup was moved to this place, and all play went into a file that has no name any more.
                File.Move(path, Aside(path, "replaced", written));
                ReturnIfGone();
                return;
            }
            Scalar(connection, $"PRAGMA application_id = {number}");
        }
        catch (SqliteException) { } // the old log goes on
        written = File.GetLastWriteTimeUtc(path);
        logged = LengthOfLog;
        logCopy = null;
        CopyLog();
    }

    void Renumber()
    {
        number = RandomNumberGenerator.GetInt32(int.MaxValue);
        Scalar(connection, $"PRAGMA application_id = {number}");
    }

    void DeleteLogCopies()
    {
        foreach (var log in LogCopiesOf(path))
            File.Delete(log);
        logCopy = null;
    }

    /// <summary>
    /// When the game was killed, a folder that is copied in may bring a log of its own, which takes the place of this one. So there is a
    /// second. Its name changes with each transaction, and no folder has a file of that name, not even one that was copied from here.
    /// </summary>
    void CopyLog()
    {
        var next = Path.ChangeExtension(NewCopyOf(path), ".log");
        try
        {
            if (logCopy is null)
                DeleteLogCopies();
            if (File.Exists(logCopy))
                File.Move(logCopy, next);
            logCopy = next;
            using var log = new FileStream(path + "-wal", FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            using var copy = new FileStream(next, FileMode.Append);
            var part = new byte[Math.Max(0, LogFile.EndOf(path + "-wal") - copy.Position)];
            log.Position = copy.Position;
            log.ReadExactly(part);
            copy.Write(part);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the next transaction tries again
    }

    long LengthOfLog => new FileInfo(path + "-wal") is { Exists: true } log ? log.Length : 0;

    /// <summary>An earlier state of this same session has come to this place, log and all. Its file has the same number.</summary>
    public bool IsPutBack
    {
        get
        {
            const int hasMoved = 20;
            var isMoved = 0; // stays so on Windows, which lets nobody move an open file
            _ = FileControl(connection.Handle!, 0, hasMoved, ref isMoved);
            return isMoved != 0 || LengthOfLog < logged;
        }
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    static extern int FileControl(sqlite3 database, nint main, int operation, ref int result);

    /// <summary>Somebody has put another save in this place while it was open.</summary>
    public bool IsReplaced
    {
        get
        {
            try
            {
                return File.Exists(path) && File.GetLastWriteTimeUtc(path) != written && LogFile.NumberOf(path) != number;
            }
            catch (Exception unreadable) when (IsWriteFailure(unreadable))
            {
                return true; // then the log stays beside it, and the next start looks again
            }
        }
    }

    /// <summary>
    /// Somebody may delete the file while it is open, and some systems allow it: then all play would go into a file that nobody finds
    /// again. So it is written anew.
    /// </summary>
    public void ReturnIfGone()
    {
        if (File.Exists(path))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        WriteTo(connection, path);
        DeleteLog(path); // not before: with the copy it is all that is left if the game is killed now
        Dispose();
        prepared.Clear();
        connection = Connect(path, isAlone);
        Prepare(connection, Version);
        BeginLog();
    }

    public static bool IsDamage(Exception exception) =>
        exception is DamageException or SqliteException { SqliteErrorCode: 11 or 26 } or SqliteException { SqliteExtendedErrorCode: 522 }; // corrupt, not a database, cut

    /// <summary>Another program holds the file.</summary>
    public static bool IsBusy(Exception exception) =>
        exception is SqliteException { SqliteErrorCode: 5 or 6 } || DatabaseLock.IsHeld(exception); // busy, locked

    /// <summary>The disk is full, locked or gone.</summary>
    public static bool IsWriteFailure(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 8 or 10 or 13 or 14 }; // read-only, input or output, full, cannot open

    static string Aside(string path, string why, DateTime now)
    {
        var aside = Path.ChangeExtension(path, $".{why}-{now:yyyyMMdd-HHmmss}.db");
        for (var number = 2; File.Exists(aside) || File.Exists(aside + "-wal"); number++)
            aside = Path.ChangeExtension(path, $".{why}-{now:yyyyMMdd-HHmmss}-{number}.db");
        return aside;
    }

    static void MoveAside(string file, string path, string why, DateTime now, SaveNotice notice)
    {
        var aside = Aside(path, why, now);
        notice.Add(why, aside);
        foreach (var suffix in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + suffix))
                File.Move(file + suffix, aside + suffix);
    }

    /// <summary>The copy then holds all of that save's last session. A first session has left no copy, and its log holds all.</summary>
    /// <param name="to">Another name for the copy: the number may be that of the file, too, which then is of an earlier state.</param>
    static bool PlayLogIntoCopy(string path, string log, string? to = null)
    {
        if (!File.Exists(log))
            return false;
        var number = LogFile.NumberIn(log);
        var copy = CopyOf(path, number ?? 0);
        var isBase = File.Exists(copy) && LogFile.NumberOf(copy) == number; // otherwise it is of an earlier state: there was no room for another
        var whole = Unfinished(path); // gets its name when all is in it: the game may be killed before, or the disk be full
        File.Delete(whole);
        DeleteLog(whole);
        if (isBase)
            File.Copy(copy, whole);
        else
            using (var empty = Connect(whole))
            {
                Prepare(empty, 0);
                Scalar(empty, "PRAGMA wal_checkpoint"); // closing does it too, but says nothing of a full disk
            }
        if (isBase || LogFile.HoldsAll(log, whole))
        {
            File.Copy(log, whole + "-wal");
            if (HoldsPlayer(whole))
            {
                File.SetLastWriteTimeUtc(whole, File.GetLastWriteTimeUtc(log));
                File.Move(whole, to ?? copy, overwrite: true);
                if (to is not null)
                {
                    File.Delete(copy);
                    DeleteLog(copy); // empty ones, if a start was killed while it read the copy
                }
                File.Delete(log);
                return true;
            }
        }
        File.Delete(whole);
        return false;
    }

    /// <summary>Writes the log back into the file, too.</summary>
    static bool HoldsPlayer(string path)
    {
        try
        {
            using var connection = Connect(path);
            Scalar(connection, "PRAGMA wal_checkpoint");
            if (Scalar(connection, "SELECT id FROM accounts") is null)
                return false;
            Examine(connection, (long)Scalar(connection, "PRAGMA user_version")!);
            return true;
        }
        catch (Exception damage) when (IsDamage(damage))
        {
            return false;
        }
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
        var earlier = logged;
        logged = LengthOfLog;
        if (logged > LongestLog && !IsReplaced)
            BeginLog();
        else if (logged != earlier)
            CopyLog();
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
            {
                ReturnIfGone();
                Examine(connection, Version);
                var isOwn = !IsPutBack;
                if (isOwn)
                    Renumber();
                KeepCopy(isOwn);
                foreach (var file in CopiesOf(path).Where(file => file != copy))
                    File.Move(file, Aside(path, "replaced", written)); // Windows has let a folder in, but not over the open file: that is no news
                Release();
                LeftFile.Note(path);
            }
            else if (!File.Exists(logCopy) || !File.Exists(copy)) // or the next start plays the one into the other
                KeepFromMemory();
        }
        catch (Exception error) when (IsDamage(error) || IsBusy(error) || IsWriteFailure(error))
        {
            // The next start examines the file, and has the copy of an earlier one.
        }
        Dispose();
    }

    /// <summary>Without <see cref="Close"/> the log stays: the file in this place may be damaged or another save's by now.</summary>
    public void Dispose()
    {
        LeaveLog(connection);
        Release();
    }

    void Release()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }

    /// <summary>Otherwise SQLite writes it into the file in that place and deletes it, at the end.</summary>
    static void LeaveLog(SqliteConnection? connection)
    {
        if (connection?.Handle is { } open)
            raw.sqlite3_db_config(open, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
    }

    sealed class DamageException(string? verdict) : Exception(verdict);
}
