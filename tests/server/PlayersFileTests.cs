/*
 * Damages the players' database in many ways and checks that the server still starts and, where it
 * can, still knows the player Mia. PlayAsMia creates her, then a test stops or kills the server,
 * spoils the files and serves again. LogIn tells the outcome: the name "Mia" means recovery, an
 * empty name a new player. Beside players.db the tests deal with its write-ahead log, its ".good"
 * copy and the ".damaged" files kept for repair.
 */
using System.Text;
using Microsoft.Data.Sqlite;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>However the players' database is damaged, the game starts and recovers as much as possible.</summary>
public sealed class PlayersFileTests : ServerTest
{
    /// <summary>
    /// SQLite counts pages from 1, so page 3 begins at byte 8192.
    /// </summary>
    private const int PageSize = 4096;

    private string PlayersDb => Path.Combine(Data, "players.db");

    private void PlayAsMia()
    {
        Serve();
        LogIn();
        Ask<ChangeNickname>(Client.ReqChangeNickname("Mia"));
    }

    /// <summary>Leaves the files as they are at this moment, with or without the write-ahead log.</summary>
    private void Kill(bool log)
    {
        // The bytes are read before Stop, because a clean close can fold the log into the database
        // and delete it. Writing them back afterwards gives the state of a sudden end.
        var files = Directory.GetFiles(Data, "players.db*").Where(file => log || !file.Contains("-wal", StringComparison.Ordinal))
            .ToDictionary(file => file, File.ReadAllBytes);
        Stop();
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }

    private void Change(string sql)
    {
        using var file = new SqliteConnection($"Data Source={PlayersDb};Pooling=false");
        file.Open();
        using var command = new SqliteCommand(sql, file);
        command.ExecuteNonQuery();
    }

    [Theory]
    [InlineData("page", 1)]
    [InlineData("page", 2)]
    [InlineData("page", 3)]
    [InlineData("page", 6)]
    [InlineData("empty", 0)]
    [InlineData("missing", 0)]
    [InlineData("state", 0)]
    [InlineData("no players", 0)]
    public void A_damaged_file_gives_way_to_its_last_good_copy(string damage, int page)
    {
        PlayAsMia();
        Stop();
        byte[] bytes = File.ReadAllBytes(PlayersDb);
        // The page number is also the seed, so a failing case gets the same garbage again.
        if (damage == "page")
            new Random(page).NextBytes(bytes.AsSpan((page - 1) * PageSize, PageSize));
        File.WriteAllBytes(PlayersDb, damage == "empty" ? [] : bytes);
        if (damage == "missing")
            File.Delete(PlayersDb);
        if (damage == "state")
            Change("UPDATE players SET state = 'no JSON'");
        if (damage == "no players")
            Change("DELETE FROM players");

        Serve();
        Assert.Equal("Mia", LogIn().nickname);
        // Playing shows that the recovered state can be used, not just that the name is there.
        Play();
        // An empty or missing file leaves nothing to keep. The other cases must leave exactly one
        // damaged file.
        Assert.Equal(damage is "empty" or "missing" ? 0 : 1, Directory.GetFiles(Data, "*.damaged").Length);
    }

    [Fact]
    public void A_killed_game_loses_no_player_though_its_log_is_lost_later()
    {
        PlayAsMia();
        Kill(log: true);
        Serve();
        LogIn();
        Kill(log: false);
        // With log and good copy gone, Mia can come from the main file alone. The start after the
        // first kill must therefore have moved her there from the log.
        File.Delete(PlayersDb + ".good");
        Serve();
        Assert.Equal("Mia", LogIn().nickname);
    }

    [Fact]
    public void An_index_that_misses_a_player_is_damage()
    {
        PlayAsMia();
        Stop();
        byte[] bytes = File.ReadAllBytes(PlayersDb);
        // The key stands in the player's row and again in the index on it. Changing one byte of
        // the last occurrence makes the two disagree while the file stays well formed.
        int key = bytes.AsSpan().LastIndexOf(Encoding.UTF8.GetBytes(KeyOf("me")));
        bytes[key]++;
        File.WriteAllBytes(PlayersDb, bytes);
        Serve();
        Assert.Equal("Mia", LogIn().nickname);
    }

    [Fact]
    public void Once_the_file_can_be_written_again_its_log_can_too()
    {
        PlayAsMia();
        Stop();
        foreach (string part in (string[])["-wal", "-shm"])
        {
            // Empty, read-only leftovers of the log would keep SQLite from writing, though the
            // database itself is writable.
            File.WriteAllBytes(PlayersDb + part, []);
            File.SetAttributes(PlayersDb + part, FileAttributes.ReadOnly);
        }
        Serve();
        LogIn();
        Assert.DoesNotContain(Directory.GetFiles(Data, "players.db*"), file => new FileInfo(file).IsReadOnly);
    }

    [Fact]
    public void Each_damaged_file_is_kept_for_repair()
    {
        PlayAsMia();
        foreach (string damage in (string[])["first", "second"])
        {
            Stop();
            File.WriteAllText(PlayersDb, damage);
            Serve();
            Assert.Equal("Mia", LogIn().nickname);
        }
        // The second file gets a number, so it does not replace the first.
        Assert.Equal(("first", "second"), (File.ReadAllText(PlayersDb + ".damaged"), File.ReadAllText(PlayersDb + ".damaged2")));
    }

    [Fact]
    public void Without_a_good_copy_the_game_begins_anew()
    {
        File.WriteAllText(PlayersDb, new string('x', 5000));
        // The copy is spoilt too, so there is nothing to recover from and a new player is the
        // right outcome.
        File.WriteAllText(PlayersDb + ".good", new string('y', 5000));
        Serve();
        Assert.Equal("", LogIn().nickname);
    }

    [Fact]
    public void A_file_that_was_never_written_is_a_new_one()
    {
        // SQLite takes a file of no bytes for an empty database, so it is not set aside as
        // damaged.
        File.WriteAllText(PlayersDb, "");
        Serve();
        Assert.Equal("", LogIn().nickname);
        Assert.Empty(Directory.GetFiles(Data, "*.damaged"));
    }

    [Fact]
    public void Damage_while_the_server_runs_is_mended_for_the_next_try()
    {
        PlayAsMia();
        Serve();
        LogIn();
        // This is valid JSON, so the damage shows up when the state is read and not when it is
        // parsed.
        Change("UPDATE players SET state = 'null'");
        // Announced before the request that causes it, since the failure is logged during that
        // request.
        LogWatch.Expect("A player's state is null");
        Assert.True(Ask(Client.ReqPing()).HasError);
        Assert.Equal("Mia", LogIn().nickname);
    }

    [Fact]
    public void A_toy_that_the_tables_lack_keeps_nobody_from_playing()
    {
        PlayAsMia();
        Change("UPDATE players SET state = json_set(state, '$.Toys[0].Id', 99, '$.EquippedToy', 99)");
        LogIn();
        Assert.True(Play().equippedCharacter.isOwned);
    }
}
