/*
 * Keeps players, stage numbers, reports and the features' own tables in one SQLite file behind a
 * single connection. The constructor opens it, brings the tables up to date and checks the data,
 * so a store that exists has passed all of that. Queries go through Run or Rows, whose commands
 * join the transaction that Begin has left in _transaction. A player is one JSON text in the state
 * column; the key and the names have columns of their own, so that SQL can search them.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vorna.Server;

/// <summary>
/// The player database. A request's changes are committed in one transaction before it is answered, so killing the process never loses
/// an answered request.
/// </summary>
sealed class PlayerStore : IDisposable
{
    // The first step must tolerate existing tables, for databases from before versioning.
    private static readonly string[] Migrations =
    [
        """
        CREATE TABLE IF NOT EXISTS players (
            userNo INTEGER PRIMARY KEY AUTOINCREMENT, userKey TEXT NOT NULL UNIQUE, nickname TEXT UNIQUE COLLATE NOCASE,
            state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS stages (stageSeq INTEGER PRIMARY KEY AUTOINCREMENT, userNo INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS reports (
            no INTEGER PRIMARY KEY AUTOINCREMENT, userNo INTEGER NOT NULL, at TEXT NOT NULL, request TEXT NOT NULL, content TEXT NOT NULL);
        DROP TABLE IF EXISTS answers;
        CREATE TABLE answers (
            no INTEGER PRIMARY KEY, userNo INTEGER NOT NULL, request TEXT NOT NULL, key TEXT NOT NULL, answer BLOB NOT NULL,
            UNIQUE (userNo, request, key));
        """,
        """
        ALTER TABLE players ADD foldedName TEXT;
        UPDATE players SET foldedName = fold(nickname);
        CREATE INDEX playersByName ON players (foldedName);
        """,
    ];

    private const int KeptReports = 1000;

    private readonly SqliteConnection _file;
    /// <summary>
    /// Set from Begin until the Transaction is disposed, otherwise null. There is one slot, so
    /// transactions can't be nested.
    /// </summary>
    private SqliteTransaction? _transaction;

    /// <summary>Throws for a damaged file; <see cref="PlayersFile"/> handles that.</summary>
    public PlayerStore(string path, IEnumerable<Feature> features)
    {
        Path = path;
        // Without pooling, Dispose really closes the file. PlayersFile relies on that when it
        // renames a database that it has just closed.
        _file = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            _file.Open();
            // The functions must be registered before the migrations run, because a step calls
            // fold. Null stays null, for players without a nickname.
            _file.CreateFunction("fold", (string? name) => name == null ? null : Nicknames.Fold(name));
            _file.CreateFunction("guestKey", (string secret) => AccountService.GuestKey(secret));
            // Stays outside the transaction, since SQLite can't switch to write-ahead logging
            // within one. With that log, NORMAL keeps commits through a killed process, though a
            // power cut may undo the latest.
            Run("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                CREATE TABLE IF NOT EXISTS versions (owner TEXT PRIMARY KEY, steps INTEGER NOT NULL);
                """);
            // All steps, their recorded counts and the check share one transaction. If any of them
            // throws, it is rolled back and the tables stay as they were.
            using var transaction = Begin();
            Migrate(nameof(PlayerStore), Migrations);
            foreach (var feature in features)
                Migrate(feature.Name, feature.Migrations);
            Check();
            transaction.Commit();
        }
        catch
        {
            // The caller gets no store to dispose when the constructor throws, and an open
            // connection would hold on to the file.
            _file.Dispose();
            throw;
        }
    }

    public string Path { get; }

    public bool IsEmpty => Run("SELECT 1 FROM players") == null;

    /// <summary>Throws unless every page and every player can be read, and the indexes find them all.</summary>
    public void Check()
    {
        // The argument 1 stops the check at the first problem. SQLite answers with the text ok for
        // an intact file and with a description otherwise.
        if (Run("PRAGMA integrity_check(1)") is string found and not "ok")
            throw new InvalidDataException(found);
        // The numbers are thrown away; the point is that Read throws for a state that can't be
        // deserialized.
        Rows("SELECT state FROM players", row => Read(row.GetString(0)).UserNo);
    }

    public Transaction Begin()
    {
        _transaction = _file.BeginTransaction();
        return new Transaction(this);
    }

    /// <summary>The player with this number, if there is one.</summary>
    public Player? Find(long userNo) => Run("SELECT state FROM players WHERE userNo = $1", userNo) is string state ? Read(state) : null;

    /// <summary>
    /// Null if the key is unknown. The key only leads to the number; the state is then read by
    /// Find.
    /// </summary>
    public Player? FindByKey(string userKey) =>
        Run("SELECT userNo FROM players WHERE userKey = $1", userKey) is long userNo ? Find(userNo) : null;

    /// <summary>
    /// The insert claims the key and draws the number; the new player's state reaches the row only
    /// with Save. A key that is already there breaks the UNIQUE rule and throws.
    /// </summary>
    public Player Create(string userKey) =>
        new() { UserNo = (long)Run("INSERT INTO players (userKey, state) VALUES ($1, '') RETURNING userNo", userKey)! };

    /// <summary>
    /// A player without a nickname is stored with NULL, because a UNIQUE column accepts many NULLs
    /// but no text twice. The three columns are written together, so the names can't drift from the
    /// state.
    /// </summary>
    public void Save(Player player) => Run("UPDATE players SET state = $1, nickname = $2, foldedName = fold($2) WHERE userNo = $3",
        JsonSerializer.Serialize(player, PlayerText.Default.Player), player.Nickname.Length == 0 ? null : player.Nickname, player.UserNo);

    /// <summary>
    /// Compares folded names, so spellings that fold alike count as the same. The player's own row
    /// is left out, so that they may keep or respell their name.
    /// </summary>
    public bool IsNicknameTaken(string nickname, long exceptUserNo) =>
        Run("SELECT 1 FROM players WHERE foldedName = fold($1) AND userNo <> $2", nickname, exceptUserNo) != null;

    /// <summary>Allocates a unique stage number.</summary>
    public long NewStage(long userNo) => (long)Run("INSERT INTO stages (userNo) VALUES ($1) RETURNING stageSeq", userNo)!;

    /// <summary>Stores a watched player's report. Only the latest reports are kept.</summary>
    public void Report(long userNo, DateTimeOffset at, string request, string content)
    {
        long no = (long)Run("INSERT INTO reports (userNo, at, request, content) VALUES ($1, $2, $3, $4) RETURNING no",
            userNo, at.ToString("O"), request, content)!;
        // Numbers only rise, so after report 1500 all up to 500 go, and 501 to 1500 remain.
        Run("DELETE FROM reports WHERE no <= $1", no - KeptReports);
    }

    /// <summary>Runs SQL in which $1, $2 … stand for the values. Returns its first value or null; whole numbers are longs.</summary>
    public object? Run(string sql, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values);
        // Both a missing row and an SQL NULL come back as null, so callers can't tell them apart.
        return command.ExecuteScalar() is var first and not DBNull ? first : null;
    }

    /// <summary>Runs a query and returns all rows.</summary>
    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        // The reader moves on after each call, so read must take its values out of the row and not
        // keep the reader.
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public void Dispose() => _file.Dispose();

    private static Player Read(string state) =>
        JsonSerializer.Deserialize(state, PlayerText.Default.Player) ?? throw new InvalidDataException("A player's state is null.");

    private void Migrate(string owner, string[] steps)
    {
        int done = (int)(Run("SELECT steps FROM versions WHERE owner = $1", owner) as long? ?? 0);
        // Also leaves the record alone when the file has had more steps than this list holds.
        if (done >= steps.Length) return;
        // With 1 step done of 2, only the second runs. Steps are counted and not compared, so new
        // ones belong at the end, and editing one that has run changes nothing in existing files.
        foreach (string step in steps[done..])
            Run(step);
        Run("REPLACE INTO versions VALUES ($1, $2)", owner, steps.Length);
    }

    private SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        var command = _file.CreateCommand();
        // The library refuses a command that lacks the connection's pending transaction.
        command.Transaction = _transaction;
        command.CommandText = sql;
        // The first value becomes $1, the second $2. A parameter needs DBNull to store NULL, as a
        // plain null counts as no value.
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        return command;
    }

    /// <summary>Rolls back when disposed without a commit.</summary>
    public readonly struct Transaction(PlayerStore store) : IDisposable
    {
        public void Commit() => store._transaction!.Commit();

        public void Dispose()
        {
            store._transaction!.Dispose();
            // Otherwise later commands would carry a transaction that has ended.
            store._transaction = null;
        }
    }
}
