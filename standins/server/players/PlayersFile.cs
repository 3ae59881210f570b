using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorna.Server;

/// <summary>
/// Opens players.db. A damaged or missing file is replaced by its last good copy, or else by a new one. The process may be killed at any
/// point: the good copy stays until there is a better one.
/// </summary>
static class PlayersFile
{
    /// <summary>What the names of the write-ahead log and its index add. The latest changes may be there alone.</summary>
    private static readonly string[] Log = ["-wal", "-shm"];

    public static PlayerStore Open(string folder, IReadOnlyList<Feature> features)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "players.db"), copy = CopyOf(path);
        Try(path, () => FreeLog(path));
        var store = TryOpen(path, features);
        if (store is null or { IsEmpty: true } && HasContent(copy))   // empty: the players were in a log that is lost
        {
            store?.Dispose();
            Console.Error.WriteLine($"The players go on from {copy}.");
            string beside = path + ".new";
            File.Copy(copy, beside, overwrite: true);
            SetAside(path);
            File.Move(beside, path);
            store = TryOpen(path, features);
        }
        if (store == null)
        {
            SetAside(path);
            store = new PlayerStore(path, features);
        }
        KeepCopy(store);
        WriteBack(store);
        return store;
    }

    public static void Close(PlayerStore store)
    {
        using (store)
        {
            try
            {
                store.Check();
                KeepCopy(store);
            }
            catch (Exception error) when (IsFault(error))
            {
                Console.Error.WriteLine($"{store.Path} can't be read ({error.Message}). Its last good copy stays.");
            }
        }
    }

    /// <summary>Whether opening the file anew may help: it is damaged, or can't be written at present.</summary>
    public static bool IsFault(Exception error) => error is SqliteException || IsDamage(error);

    private static bool IsDamage(Exception error) => error is InvalidDataException or JsonException
        or SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_CORRUPT };

    private static string CopyOf(string path) => path + ".good";

    private static bool HasContent(string path) => new FileInfo(path) is { Exists: true, Length: > 0 };

    /// <summary>Null for a file that is damaged, empty or missing.</summary>
    private static PlayerStore? TryOpen(string path, IReadOnlyList<Feature> features)
    {
        if (!HasContent(path)) return null;   // SQLite would make a new database of it
        try
        {
            return new PlayerStore(path, features);
        }
        catch (Exception error) when (IsDamage(error))
        {
            Console.Error.WriteLine($"{path} can't be read ({error.Message}).");
            return null;
        }
    }

    /// <summary>Renames what there is of a database, for repair by hand. Those of earlier times stay.</summary>
    private static void SetAside(string path)
    {
        string[] parts = ["", .. Log];
        string[] kept = Array.FindAll(parts, part => HasContent(path + part));
        string aside = path + ".damaged";
        for (int number = 2; Array.Exists(kept, part => File.Exists(aside + part)); number++)
            aside = $"{path}.damaged{number}";
        foreach (string part in kept)
        {
            File.Move(path + part, aside + part);
            Console.Error.WriteLine($"{path + part} is now {aside + part}.");
        }
        foreach (string part in parts.Except(kept))
            File.Delete(path + part);
    }

    /// <summary>While the database is read-only, SQLite leaves files beside it that stay read-only when it is no longer so.</summary>
    private static void FreeLog(string path)
    {
        if (new FileInfo(path) is not { Exists: true, IsReadOnly: false }) return;
        foreach (string part in Log)
        {
            if (new FileInfo(path + part) is { Exists: true, IsReadOnly: true } file)
                file.IsReadOnly = false;
        }
    }

    private static void KeepCopy(PlayerStore store)
    {
        if (store.IsEmpty) return;
        string copy = CopyOf(store.Path), beside = copy + ".new";
        Try(copy, () =>
        {
            File.Delete(beside);
            store.Run("VACUUM INTO $1", beside);
            File.Move(beside, copy, overwrite: true);
        });
    }

    /// <summary>
    /// Moves the write-ahead log into the file itself. Otherwise that would wait for a proper end, and with a lost log the file would be
    /// older than its copy.
    /// </summary>
    private static void WriteBack(PlayerStore store) => Try(store.Path, () => store.Run("PRAGMA wal_checkpoint(TRUNCATE)"));

    // A failure, for example of a full disk, shouldn't keep anybody from playing.
    private static void Try(string path, Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            Console.Error.WriteLine($"{path} can't be written ({error.Message}).");
        }
    }
}
