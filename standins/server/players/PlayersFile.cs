using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorna.Server;

/// <summary>
/// Opens players.db. A damaged or missing file is replaced by its last good copy, or else by a new one. The process may be killed at any
/// point: the good copy stays until there is a better one.
/// </summary>
static class PlayersFile
{
    public static PlayerStore Open(string folder, IReadOnlyList<Feature> features)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "players.db"), copy = CopyOf(path);
        var store = TryOpen(path, features);
        if (store == null && HasContent(copy))
        {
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
        string[] parts = ["", "-wal", "-shm"];   // the latest changes may be in the write-ahead log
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

    private static void KeepCopy(PlayerStore store)
    {
        string copy = CopyOf(store.Path), beside = copy + ".new";
        try
        {
            File.Delete(beside);
            store.Run("VACUUM INTO $1", beside);
            File.Move(beside, copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            // For example a full disk, which shouldn't keep anybody from playing.
            Console.Error.WriteLine($"{copy} can't be written ({error.Message}).");
        }
    }
}
