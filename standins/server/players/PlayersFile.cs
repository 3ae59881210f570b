using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorna.Server;

/// <summary>Opens players.db. A damaged file is replaced by its last good copy, or else by a new one.</summary>
static class PlayersFile
{
    public static PlayerStore Open(string folder, IReadOnlyList<Feature> features)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "players.db"), copy = CopyOf(path);
        var store = TryOpen(path, features, aside: path + ".damaged");
        if (store == null && File.Exists(copy))
        {
            Console.Error.WriteLine($"The players go on from {copy}.");
            File.Copy(copy, path);
            store = TryOpen(path, features, aside: copy + ".damaged");
        }
        store ??= new PlayerStore(path, features);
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
            catch (Exception error) when (IsDamage(error))
            {
                Console.Error.WriteLine($"{store.Path} has been damaged ({error.Message}). Its last good copy stays.");
            }
        }
    }

    public static bool IsDamage(Exception error) => error is InvalidDataException or JsonException
        or SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_CORRUPT };

    private static string CopyOf(string path) => path + ".good";

    /// <summary>Returns null for a damaged file, and moves it aside for manual repair.</summary>
    private static PlayerStore? TryOpen(string path, IReadOnlyList<Feature> features, string aside)
    {
        try
        {
            // SQLite would treat an empty file as a new database.
            if (new FileInfo(path) is { Exists: true, Length: 0 })
                throw new InvalidDataException("it is empty");
            return new PlayerStore(path, features);
        }
        catch (Exception error) when (IsDamage(error))
        {
            Console.Error.WriteLine($"{path} can't be read ({error.Message}). It is now {aside}.");
            foreach (string part in (string[])["", "-wal", "-shm"]) // the latest changes may be in the write-ahead log
            {
                File.Delete(aside + part);
                if (File.Exists(path + part))
                    File.Move(path + part, aside + part);
            }
            return null;
        }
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
