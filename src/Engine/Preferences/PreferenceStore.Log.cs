using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Hairpin.Engine;

// Which log belongs to which file.
sealed partial class PreferenceStore
{
    /// <summary>Where a file's header keeps its <see cref="_series"/>.</summary>
    const int SeriesOffset = 68;

    /// <summary>
    /// Goes up by one with the first write after the log was folded in. So the log of a killed game is at most one ahead of its file, and any
    /// other log was left by another file.
    /// </summary>
    volatile int _series;

    /// <summary>The file has got at least this far.</summary>
    volatile int _foldedSeries;

    /// <summary>
    /// A backup that was put in the place of a killed game's file would be spoilt by that game's log, and so would the copy: SQLite folds in
    /// whatever lies there.
    /// </summary>
    static void SetForeignLogAside(string path)
    {
        if (new FileInfo(path + "-wal") is not { Exists: true, Length: > 0 } || IsLogOf(path)) return;

        var aside = Unused(path, "replaced");
        File.Move(path + "-wal", aside + "-wal");
        File.Delete(path + "-shm");
        Log.Warning($"[Preferences] The last changes beside {path} belong to a file that is gone, and are kept as {aside}-wal.");
    }

    /// <summary>True also for a file that can't be read: what is left of it and its log stay together.</summary>
    static bool IsLogOf(string path)
    {
        if (!File.Exists(path)) return false;
        if (SeriesIn(path) is not { } folded) return true;
        try
        {
            using var connection = Connect(path, SqliteOpenMode.ReadOnly);
            return SeriesOf(connection) - folded is 0 or 1;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            return true;
        }
    }

    static int NewSeries() => Random.Shared.Next(1, int.MaxValue / 2);

    static int SeriesOf(SqliteConnection connection) => (int)(long)Execute(connection, "PRAGMA application_id")!;

    /// <summary>
    /// What the file says without its log; 0 if it comes from a game that didn't count yet. Never ask while the store is open: on Linux and
    /// macOS a process that closes a file gives up all its locks there.
    /// </summary>
    static int? SeriesIn(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Span<byte> header = stackalloc byte[SeriesOffset + sizeof(int)];
        file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false);
        return header.StartsWith("SQLite format 3\0"u8) ? BinaryPrimitives.ReadInt32BigEndian(header[SeriesOffset..]) : null;
    }

    /// <summary>
    /// For the store of a game that didn't count yet. The log is folded in before, too: a kill in between leaves one that may be missed.
    /// </summary>
    static void BeginSeries(SqliteConnection connection)
    {
        const string FoldAll = "PRAGMA wal_checkpoint(TRUNCATE)";
        Execute(connection, FoldAll);
        Execute(connection, $"PRAGMA application_id = {NewSeries()}; {FoldAll}");
    }

    /// <summary>No log that lies about belongs to this file.</summary>
    static void BeginSeries(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Write);
        Span<byte> number = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(number, NewSeries());
        file.Position = SeriesOffset;
        file.Write(number);
    }
}
