using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorna.Server;

/// <summary>
/// The players' file. Whatever one request changes is written in one transaction before it is answered, so that a process
/// that is killed takes no answered request with it.
/// </summary>
sealed class PlayerStore : IDisposable
{
    private const string Tables = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS players (userNo INTEGER PRIMARY KEY AUTOINCREMENT, userKey TEXT NOT NULL UNIQUE, nickname TEXT UNIQUE COLLATE NOCASE, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS stages (stageSeq INTEGER PRIMARY KEY AUTOINCREMENT, userNo INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS answers (userNo INTEGER NOT NULL, request TEXT NOT NULL, key INTEGER NOT NULL, answer BLOB NOT NULL, PRIMARY KEY (userNo, request));
        CREATE TABLE IF NOT EXISTS reports (no INTEGER PRIMARY KEY AUTOINCREMENT, userNo INTEGER NOT NULL, at TEXT NOT NULL, request TEXT NOT NULL, content TEXT NOT NULL);
        """;

    private const int KeptReports = 1000;

    private readonly SqliteConnection _file;
    private SqliteTransaction? _transaction;

    public PlayerStore(string folder)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "players.db");
        try
        {
            _file = Open(path);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_CORRUPT)
        {
            // A game that can't start helps nobody; the file stays for whoever can mend it.
            string aside = path + ".damaged";
            Console.Error.WriteLine($"{path} can't be read ({error.Message}). It is now {aside}, and all players begin anew.");
            foreach (string part in (string[])["", "-wal", "-shm"]) // the latest changes may stand in the file beside
            {
                File.Delete(aside + part);
                if (File.Exists(path + part))
                    File.Move(path + part, aside + part);
            }
            _file = Open(path);
        }
    }

    public Transaction Begin()
    {
        _transaction = _file.BeginTransaction();
        return new Transaction(this);
    }

    /// <summary>The player with this number, if there is one.</summary>
    public Player? Find(long userNo) => Run("SELECT state FROM players WHERE userNo = $1", userNo) is string state
        ? JsonSerializer.Deserialize(state, PlayerText.Default.Player)
        : null;

    public Player? FindByKey(string userKey) =>
        Run("SELECT userNo FROM players WHERE userKey = $1", userKey) is long userNo ? Find(userNo) : null;

    public Player Create(string userKey) =>
        new() { UserNo = (long)Run("INSERT INTO players (userKey, state) VALUES ($1, '') RETURNING userNo", userKey)! };

    public void Save(Player player) => Run("UPDATE players SET state = $1, nickname = $2 WHERE userNo = $3",
        JsonSerializer.Serialize(player, PlayerText.Default.Player), player.Nickname.Length == 0
            ? DBNull.Value
            : player.Nickname, player.UserNo);

    public bool IsNicknameTaken(string nickname, long butFor) =>
        Run("SELECT 1 FROM players WHERE nickname = $1 AND userNo <> $2", nickname, butFor) != null;

    /// <summary>A number that no stage has had before.</summary>
    public long NewStage(long userNo) => (long)Run("INSERT INTO stages (userNo) VALUES ($1) RETURNING stageSeq", userNo)!;

    /// <summary>The answer that a request had already, if it was the last of its kind.</summary>
    public byte[]? Answered(long userNo, string request, long key) =>
        (byte[]?)Run("SELECT answer FROM answers WHERE userNo = $1 AND request = $2 AND key = $3", userNo, request, key);

    public void KeepAnswer(long userNo, string request, long key, byte[] answer) =>
        Run("REPLACE INTO answers VALUES ($1, $2, $3, $4)", userNo, request, key, answer);

    /// <summary>Keeps what a watched player's game reports, the latest of it.</summary>
    public void Report(long userNo, DateTimeOffset at, string request, string content)
    {
        long no = (long)Run("INSERT INTO reports (userNo, at, request, content) VALUES ($1, $2, $3, $4) RETURNING no",
            userNo, at.ToString("O"), request, content)!;
        Run("DELETE FROM reports WHERE no <= $1", no - KeptReports);
    }

    public void Dispose() => _file.Dispose();

    private static SqliteConnection Open(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = Tables;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>The first value of what the statement gives, if it gives any.</summary>
    private object? Run(string sql, params ReadOnlySpan<object> values)
    {
        using var command = _file.CreateCommand();
        command.Transaction = _transaction;
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("$" + (char)('1' + i), values[i]);
        return command.ExecuteScalar();
    }

    /// <summary>What isn't committed when this ends has never been.</summary>
    public readonly struct Transaction(PlayerStore store) : IDisposable
    {
        public void Commit() => store._transaction!.Commit();

        public void Dispose()
        {
            store._transaction!.Dispose();
            store._transaction = null;
        }
    }
}
