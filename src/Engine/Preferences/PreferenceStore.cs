using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Hairpin.Engine;

/// <summary>
/// The SQLite file behind <see cref="Preferences"/>. With a write-ahead log a commit is an append that survives the process
/// without waiting for the disk; folding the log back into the file does wait, so that happens on another thread.
/// Only the commit after that waits, for the log's new header: without it a power cut could bring old pages back. The same thread keeps
/// a copy beside the file, from which a damaged one starts again.
/// </summary>
sealed partial class PreferenceStore : IDisposable
{
    public const string FileName = "preferences.db";

    const string CopySuffix = ".copy";
    const int Version = 1;
    const int WritesPerCheckpoint = 500;
    const int Busy = 5, Corrupt = 11, NotADatabase = 26, ShortRead = 522;

    readonly string _path;
    readonly SqliteConnection _connection;

    // Bare statements: the library's commands make garbage at every run, and would wait for a foreign lock, the frame with them.
    readonly sqlite3_stmt _begin, _set, _delete, _commit;
    Task _checkpoint = Task.CompletedTask;
    int _writes;
    bool _isUseless;

    PreferenceStore(string path, int foldedSeries, SqliteConnection connection)
    {
        _path = path;
        _foldedSeries = foldedSeries;
        _connection = connection;
        _begin = Prepare("BEGIN IMMEDIATE");
        _set = Prepare("INSERT INTO preferences VALUES (?1, ?2) ON CONFLICT (key) DO UPDATE SET value = ?2");
        _delete = Prepare("DELETE FROM preferences WHERE key = ?1");
        _commit = Prepare("COMMIT");
        _series = SeriesOf(connection);
    }

    /// <summary>The file was deleted or damaged while the game ran: open another, and write everything to it.</summary>
    public bool IsLost => _isUseless || !File.Exists(_path);

    /// <summary>The saved game in <paramref name="folder"/>, or else its copy, or else a new one.</summary>
    public static PreferenceStore Open(string folder, out Dictionary<string, string> values, out SaveLoss loss)
    {
        var path = PathIn(folder);
        try
        {
            SetForeignLogAside(path);
            if (TryOpen(path, out values) is { } store)
            {
                loss = SaveLoss.None;

                // However short the sessions are, the copy is never older than the last one. And the file begins a series at once, so that
                // what this session adds belongs to no backup that was made before.
                if (values.Count > 0)
                {
                    store.WriteTransaction([]);
                    store._checkpoint = Task.Run(store.Checkpoint);
                }
                return store;
            }

            var (isMissing, hasCopy) = (!File.Exists(path), File.Exists(path + CopySuffix));
            if (isMissing && !hasCopy)
            {
                // The disk behind a link may be away for the moment, and a new game would look like a loss.
                if (path != Path.Combine(folder, FileName))
                    throw new FileNotFoundException($"{FileName} in {folder} is a link to {path}, which is missing");

                loss = SaveLoss.None;
                return OpenNew(path, out values);
            }

            var trouble = isMissing ? $"The saved game {path} is missing" : $"The saved game {path} is damaged, and kept as {MoveAside(path)}";
            if (hasCopy)
            {
                var date = File.GetLastWriteTime(path + CopySuffix);
                CopyWhole(path + CopySuffix, path);
                if (TryOpen(path, out values) is { } copy)
                {
                    Log.Error($"[Preferences] {trouble}. The game goes on from its copy of {date:g}.");
                    loss = isMissing ? SaveLoss.Missing : SaveLoss.SinceCopy;
                    return copy;
                }
                trouble += $"; its copy is damaged, too, and kept as {MoveAside(path)}";
            }

            Log.Error($"[Preferences] {trouble}. The game starts afresh; if you have a backup, close the game and save it as {path}.");
            loss = SaveLoss.Everything;
            return OpenNew(path, out values);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw Explain(path, error);
        }
    }

    /// <summary>For a game whose store was lost while it ran, and that still has all values: an empty one, or what has come back.</summary>
    public static PreferenceStore Replace(string folder, out Dictionary<string, string> values)
    {
        var path = PathIn(folder);
        try
        {
            if (TryOpen(path, out values) is { } back) return back;
            MoveAside(path);
            return OpenNew(path, out values);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw Explain(path, error);
        }
    }

    /// <summary>Writes all of <paramref name="changes"/> or none; a null value deletes its key.</summary>
    public void Write(Dictionary<string, string?> changes)
    {
        var checkpoint = _checkpoint.IsCompleted ? null : _checkpoint;
        try
        {
            WriteTransaction(changes);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Busy && checkpoint is not null)
        {
            // Our own checkpoint takes the write lock for an instant when it has looked at the log in the middle of a commit.
            checkpoint.Wait();
            Write(changes);
            return;
        }
        catch (SqliteException error)
        {
            _isUseless = IsDamage(error);
            throw Explain(_path, error);
        }

        if (++_writes % WritesPerCheckpoint == 0 && _checkpoint.IsCompleted) _checkpoint = Task.Run(Checkpoint);
    }

    /// <summary>Waits until the log is folded in and the copy renewed, if that is under way.</summary>
    public void FinishCheckpoint() => _checkpoint.Wait();

    public void Dispose()
    {
        _isUseless = true;
        _checkpoint.Wait();
        foreach (var statement in (sqlite3_stmt[])[_begin, _set, _delete, _commit]) statement.Dispose();
        _connection.Dispose();
    }

    sqlite3_stmt Prepare(string sql)
    {
        Check(raw.sqlite3_prepare_v2(_connection.Handle, sql, out var statement));
        return statement;
    }

    void WriteTransaction(Dictionary<string, string?> changes)
    {
        var series = _series == _foldedSeries ? _series + 1 : _series;
        Run(_begin);
        try
        {
            if (series != _series) Check(raw.sqlite3_exec(_connection.Handle, $"PRAGMA application_id = {series}"));
            foreach (var (key, value) in changes)
            {
                var statement = value is null ? _delete : _set;
                Check(raw.sqlite3_bind_text(statement, 1, key));
                if (value is not null) Check(raw.sqlite3_bind_text(statement, 2, value));
                Run(statement);
            }

            Run(_commit);
            _series = series;
        }
        catch (SqliteException)
        {
            raw.sqlite3_exec(_connection.Handle, "ROLLBACK");
            throw;
        }
    }

    void Run(sqlite3_stmt statement)
    {
        var result = raw.sqlite3_step(statement);
        raw.sqlite3_reset(statement);
        Check(result);
    }

    void Check(int result) => SqliteException.ThrowExceptionForRC(result, _connection.Handle);

    void Checkpoint()
    {
        try
        {
            var series = _series;
            using var connection = Connect(_path);
            Execute(connection, "PRAGMA wal_checkpoint(PASSIVE)");
            if (FoldsAll(connection)) _foldedSeries = series;
            Copy(connection);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            // Nothing is lost: the log keeps the data, and a disk in trouble is reported by the next write.
        }
    }

    /// <summary>
    /// The log starts over only once it is folded in completely; this second pass takes what was written during the first. One that came in
    /// the middle of a commit has folded in nothing, says so in the first column, and -1 in both others.
    /// </summary>
    static bool FoldsAll(SqliteConnection connection)
    {
        using var command = new SqliteCommand("PRAGMA wal_checkpoint(PASSIVE)", connection);
        using var row = command.ExecuteReader();
        return row.Read() && row.GetInt32(0) == 0 && row.GetInt32(1) == row.GetInt32(2);
    }

    /// <summary>The old copy stays until the new one is whole. A damaged store can't be copied, so it never replaces a sound copy.</summary>
    void Copy(SqliteConnection connection)
    {
        var unfinished = _path + CopySuffix + "-new";
        File.Delete(unfinished);
        try
        {
            using var command = new SqliteCommand("VACUUM INTO $target", connection);
            command.Parameters.AddWithValue("$target", unfinished);
            command.ExecuteNonQuery();
            BeginSeries(unfinished);
            File.Move(unfinished, _path + CopySuffix, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    /// <summary>Where the file itself lies, if its name is only a link: SQLite keeps the log there, and a link has a length of its own.</summary>
    static string PathIn(string folder)
    {
        var path = Path.Combine(folder, FileName);
        return new FileInfo(path).LinkTarget is null ? path : Follow(Path.GetFullPath(path));
    }

    /// <summary>A relative link counts from where its folder itself lies, so the folders are followed first.</summary>
    static string Follow(string path, int mostLinks = 40)
    {
        if (Path.GetDirectoryName(path) is not { } parent) return path;

        var folder = Follow(parent, mostLinks);
        path = Path.Combine(folder, Path.GetFileName(path));
        return mostLinks > 0 && new FileInfo(path).LinkTarget is { } target ? Follow(Path.GetFullPath(target, folder), mostLinks - 1) : path;
    }

    /// <summary>The file appears whole or not at all, so that an empty one is always a damaged one.</summary>
    static PreferenceStore OpenNew(string path, out Dictionary<string, string> values)
    {
        var unfinished = path + "-new";
        foreach (var stale in (string[])[unfinished, path + "-wal", path + "-shm"]) File.Delete(stale);
        using (var connection = Connect(unfinished))
        {
            Execute(connection, $"""
                PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;
                CREATE TABLE preferences (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID;
                PRAGMA user_version = {Version}
                """);
        }
        BeginSeries(unfinished);
        File.Move(unfinished, path);
        return new(path, SeriesIn(path) ?? 0, Read(path, out values));
    }

    static void CopyWhole(string from, string to)
    {
        File.Copy(from, to + "-new", overwrite: true);
        File.Move(to + "-new", to);
    }

    /// <summary>Null if the file is missing or damaged.</summary>
    static PreferenceStore? TryOpen(string path, out Dictionary<string, string> values)
    {
        values = [];
        if (new FileInfo(path) is not { Exists: true, Length: > 0 }) return null;
        try
        {
            return new(path, SeriesIn(path) ?? 0, Read(path, out values));
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            return null;
        }
    }

    /// <summary>What is missing of the last page would be read as zeros. After a kill the log may still have the whole page.</summary>
    static bool IsCut(string path, long pageSize) =>
        new FileInfo(path).Length % pageSize != 0 && new FileInfo(path + "-wal") is not { Exists: true, Length: > 0 };

    static bool IsDamage(SqliteException error) =>
        error.SqliteErrorCode is Corrupt or NotADatabase || error.SqliteExtendedErrorCode == ShortRead;

    static SqliteConnection Read(string path, out Dictionary<string, string> values)
    {
        var connection = Connect(path);
        try
        {
            // Nothing is written before all could be read: a damaged file is to be kept as it is.
            if (Execute(connection, "PRAGMA quick_check(1)") is not "ok" || IsCut(path, (long)Execute(connection, "PRAGMA page_size")!))
                throw new SqliteException("Its pages don't fit together.", Corrupt);
            if (Execute(connection, "PRAGMA user_version") is long and > Version)
            {
                throw new SaveException(
                    "Boot/NewerSave", Path.GetDirectoryName(path)!, $"The saved game {path} comes from a newer version of the game: please update.");
            }

            values = ReadAll(connection);

            // Writing the version finds out whether another program has locked the store. The automatic checkpoint is only a backstop, for
            // frames that come faster than the other thread can follow.
            Execute(connection, $"""
                PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 8000; PRAGMA user_version = {Version}
                """);
            if (SeriesOf(connection) == 0) BeginSeries(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static Dictionary<string, string> ReadAll(SqliteConnection connection)
    {
        Dictionary<string, string> values = [];
        using var select = new SqliteCommand("SELECT key, value FROM preferences", connection);
        using var rows = select.ExecuteReader();
        while (rows.Read()) values[rows.GetString(0)] = rows.GetString(1);
        return values;
    }

    static SqliteConnection Connect(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        UnlockLog(path);
        var settings = new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false, DefaultTimeout = 1 };
        var connection = new SqliteConnection(settings.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>
    /// SQLite makes the log and its index with the file's own rights. What it made while the file was read-only would stay so, and keep the
    /// store closed when the player has allowed writing to the file again.
    /// </summary>
    static void UnlockLog(string path)
    {
        if (OperatingSystem.IsWindows() || !File.Exists(path)) return;

        var rights = File.GetUnixFileMode(path);
        if (!rights.HasFlag(UnixFileMode.UserWrite)) return;
        foreach (var file in (string[])[path + "-wal", path + "-shm"])
        {
            if (File.Exists(file) && !File.GetUnixFileMode(file).HasFlag(UnixFileMode.UserWrite)) File.SetUnixFileMode(file, rights);
        }
    }

    /// <summary>Runs every statement of <paramref name="sql"/> and gives the first value that any of them answers.</summary>
    static object? Execute(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var rows = command.ExecuteReader();
        var first = rows.Read() ? rows.GetValue(0) : null;
        while (rows.NextResult())
        {
        }

        return first;
    }

    static string MoveAside(string path)
    {
        var aside = Unused(path, "damaged");
        foreach (var suffix in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(path + suffix)) File.Move(path + suffix, aside + suffix, overwrite: true);
        }

        return aside;
    }

    static string Unused(string path, string reason) =>
        Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.{reason}-{n}").First(name => !File.Exists(name) && !File.Exists(name + "-wal"));

    static SaveException Explain(string path, Exception error)
    {
        var folder = Path.GetDirectoryName(path)!;
        if (FindFileAmong(folder) is { } file)
        {
            return new("Boot/FileInTheWay", file,
                $"The game can't save to {folder}, because {file} is a file: move or rename it, or choose another folder with --data.", error);
        }
        return error is SqliteException { SqliteErrorCode: Busy }
            ? new("Boot/Locked", folder, $"The saved game {path} is locked: close the program that has it open.", error)
            : new("Boot/CantSave", folder,
                $"The game can't save to {folder} ({error.Message}): make room or allow writing there, or choose another folder with --data.", error);
    }

    /// <summary>What has taken the folder's name, or that of one above it. A link whose disk is away hasn't.</summary>
    static string? FindFileAmong(string? folder)
    {
        if (folder is null || Directory.Exists(folder)) return null;
        return File.Exists(folder) && new FileInfo(folder).LinkTarget is null ? folder : FindFileAmong(Path.GetDirectoryName(folder));
    }
}
