/*
 * Runs the whole game against a content server and a game server that the tests can break, and
 * checks that each trouble ends in a popup or notice from which the player gets on. A test spoils
 * something (an answer from Content.Page, a file in the Cache or Data folder, or the game server),
 * starts the game, waits with Until for the message, repairs the cause and answers. The repair
 * comes before the answer, because the answer is what makes the game try again. Fetched records
 * the requests that Serve has answered, so it is cleared before the part that a test counts.
 */
using Microsoft.AspNetCore.Http;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

/// <summary>Unreachable servers and damaged files: the game always asks the player, and the answer recovers it.</summary>
public sealed class TroubleTests : PlayerTest
{
    /// <summary>
    /// The first 12 requests are served whole: the manifest, the list and ten bundles. Later ones
    /// promise 1000 bytes, send 300 and break off. Ten .info files must then be in the cache, so a
    /// bundle that broke off has left none.
    /// </summary>
    [Fact]
    public void An_interrupted_download_resumes()
    {
        int left = 12;
        Content.Page = async context =>
        {
            if (left-- > 0)
            {
                await Serve(context);
                return;
            }
            context.Response.ContentLength = 1000;
            await context.Response.Body.WriteAsync(new byte[300]);
            // Without the flush the 300 bytes might still be buffered when the connection is cut,
            // and the game would see no partial download.
            await context.Response.Body.FlushAsync();
            context.Abort();
        };
        StartAsGuest();
        Press("CommonTitlePopup", "Yes");
        Until(() => PopupManager.IsOpenedPopup("CommonPopup"));
        int saved = Directory.GetFiles(Cache, "*.info").Length;
        Assert.Equal(10, saved);   // the manifest and the list came first

        Fetched.Clear();
        Content.Page = Serve;
        Press("CommonPopup", "Yes");
        SkipMovie();
        Until(() => PopupManager.IsOpenedPopup("NicknamePopup"));   // no other popup has opened
        int all = DAssetBundleManager.Instance.CDNVersions!.bundles.Count;
        // The manifest and the list are asked for again, plus the bundles without an .info file.
        // With 50 bundles in the list that would be 2 + 50 - 10 = 42 requests.
        Assert.Equal(2 + all - saved, Fetched.Count);
    }

    /// <summary>
    /// The cases cover an error status as well as answers with status 200 whose text is useless: no
    /// bundle, a web page instead of JSON, JSON without the list, an empty entry, and an entry with
    /// only a name.
    /// </summary>
    [Theory]
    [InlineData("Android", 500, "")]
    [InlineData("Android", 200, "no bundle")]
    [InlineData("versions.json", 404, "")]
    [InlineData("versions.json", 200, "<html>Please sign in to the hotel's network</html>")]
    [InlineData("versions.json", 200, "{}")]
    [InlineData("versions.json", 200, "{ \"bundles\": [null] }")]
    [InlineData("versions.json", 200, "{ \"bundles\": [{ \"bundleName\": \"table\" }] }")]
    public void An_invalid_answer_is_requested_again(string file, int status, string text)
    {
        Content.Page = context =>
        {
            if (!context.Request.Path.Value!.EndsWith(file, StringComparison.Ordinal))
                return Serve(context);
            context.Response.StatusCode = status;
            return context.Response.WriteAsync(text);
        };
        StartAsGuest();
        Until(() => PopupManager.IsOpenedPopup("CommonPopup"));
        // The good answers have to be back before the button is pressed, or the retry would meet
        // the same bad one.
        Content.Page = Serve;
        Press("CommonPopup", "Yes");
        SkipMovie();
        Until(() => PopupManager.IsOpenedPopup("NicknamePopup"));
    }

    [Fact]
    public void Wrong_bytes_of_the_right_length_are_not_kept()
    {
        byte[] table = File.ReadAllBytes(ContentFolder.File("server", "Android", "AssetBundles", "table"));
        // One flipped bit leaves the length as it was, so a check of the size alone would let this
        // file through.
        table[^100] ^= 1;
        Content.Page = context => context.Request.Path.Value!.EndsWith("/table", StringComparison.Ordinal)
            ? context.Response.Body.WriteAsync(table).AsTask()
            : Serve(context);
        StartAsGuest();
        Press("CommonTitlePopup", "Yes");
        Until(() => PopupManager.IsOpenedPopup("CommonPopup"), 30);
        Assert.False(File.Exists(Path.Combine(Cache, "table")));
    }

    /// <summary>
    /// Each kind of damage is done between two runs, after EndGame, and the next run has to reach
    /// the lobby with no question beyond the usual title popup.
    /// </summary>
    [Fact]
    public void Damaged_files_are_fetched_again()
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        EndGame();

        byte[] Bytes(string file) => File.ReadAllBytes(Path.Combine(Cache, file));
        void Damage(string file, byte[] bytes)
        {
            File.Delete(Path.Combine(Cache, file));   // on Windows, a file that the game has open can be replaced but not written
            File.WriteAllBytes(Path.Combine(Cache, file), bytes);
        }
        Damage("table", Bytes("table")[..^100]);                                // cut short
        Damage("spriteatlascommonui", [.. Bytes("spriteatlascommonui")[..^100], .. new byte[100]]);   // the right length, and it opens
        // Here the bundle itself is untouched and only its .info file is spoilt, which must be
        // enough to have the bundle fetched again.
        Damage("sprite_loading.info", [1, 2, 3]);
        File.Delete(Path.Combine(Cache, "rulo"));
        // The folder has something in it, so neither deleting it as a file nor removing it as an
        // empty folder would clear the way for the bundle.
        Directory.CreateDirectory(Path.Combine(Cache, "rulo", "in the way"));
        Damage("leftover.new", [4]);
        Fetched.Clear();
        StartGame();
        SkipMovie();
        Press("CommonTitlePopup", "Yes");
        Until(() => IsInLobby);
        // The manifest, the list and the four damaged bundles, and nothing else: a whole bundle
        // that was fetched again would make the list longer. Ordinal order puts the capital A
        // first.
        Assert.Equal(["Android", "rulo", "sprite_loading", "spriteatlascommonui", "table", "versions.json"],
            Fetched.Order(StringComparer.Ordinal));
        EndGame();

        // Only reaching the lobby is asked for here, not how much is fetched again. The stray
        // leftover.new from the earlier damage must be gone by then.
        Damage("versions.json", [5]);   // the cache's index is lost
        StartGame();
        SkipMovie();
        Press("CommonTitlePopup", "Yes");
        Until(() => IsInLobby);
        Assert.False(File.Exists(Path.Combine(Cache, "leftover.new")));
    }

    [Fact]
    public void A_folder_of_downloads_that_cant_be_used_is_named_until_it_can()
    {
        // A plain file takes the place of the cache folder, so the folder can't be made. This has
        // to happen before the game starts, since writing a file fails where a folder already
        // exists.
        File.WriteAllText(Cache, "in the way");
        StartAsGuest();
        Until(() => PopupManager.IsOpenedPopup("CommonPopup"));
        // The last popup in the list has to show the full path, so that the player knows what to
        // clear away.
        Assert.Contains(Cache, Read(PopupManager.ActivePopupList[^1]));
        File.Delete(Cache);
        Press("CommonPopup", "Yes");
        SkipMovie();
        Until(() => PopupManager.IsOpenedPopup("NicknamePopup"));
    }

    [Fact]
    public void The_game_server_is_away_for_a_while()
    {
        // A first visit creates the player, so that the second start leads to the lobby and not to
        // the nickname question.
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        EndGame();

        StartGame();
        int port = StopGameServer();
        SkipMovie();
        Until(() => Find.First<DSystemErrorNoticeUI>() != null);
        // The server comes back on the port it had before, where the game looks for it.
        StartGameServer(port);
        Tap("SystemErrorNoticeUI", "Yes");
        Until(() => IsInLobby);
    }

    /// <summary>As for somebody who once ran the game as administrator; a folder in the way shows it to an administrator too.</summary>
    [Theory]
    [InlineData("publisher/guest.json")]
    [InlineData("accounts.json")]
    [InlineData("players.db")]
    public void A_file_that_cant_be_written_is_named_until_it_can(string name)
    {
        string file = Path.Combine(Data, name);
        // A folder with the file's name stops the file from being opened for writing.
        // CreateDirectory also makes the parent folder where that is missing, as for
        // publisher/guest.json.
        Directory.CreateDirectory(file);
        LogWatch.Expect(nameof(VORNA_REQ_Login));
        StartAsGuest();
        // The trouble with players.db shows only after the title popup has been answered. The
        // other two files stop the player earlier, so after the repair the guest login is chosen
        // again and the title popup follows.
        if (name == "players.db") Press("CommonTitlePopup", "Yes");
        Until(() => Find.All<TextBlock>().Exists(text => text.Text.Contains(file, StringComparison.Ordinal)));

        // This deletes only an empty folder, so the test also fails if something was put into it
        // in the meantime.
        Directory.Delete(file);
        if (name == "players.db") Press("RetryPopup", "Yes");
        else
        {
            Tap("SystemErrorNoticeUI", "Yes");
            ChooseGuest();
            Press("CommonTitlePopup", "Yes");
        }
        Until(() => PopupManager.IsOpenedPopup("NicknamePopup"));
    }

    [Theory]
    [InlineData("VORNA_REQ_Login=error:20021 x1")]
    [InlineData("VORNA_REQ_EnterLobby=error:20054 x1")]
    public void A_refusal_on_the_way_in_is_offered_for_another_try_whatever_its_reason(string fault)
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        EndGame();

        // The fault is set after the first visit has ended, otherwise it would be used up there.
        // It strikes once, so a single Yes has to be enough.
        GameServer.Faults.Set(fault);
        StartGame();
        SkipMovie();
        Press("RetryPopup", "Yes");
        Until(() => IsInLobby);
    }

    /// <summary>
    /// In both cases the first answer is given while the server is still away, so the question must
    /// come back: after Yes in the lobby scene, after No in the intro of a restarted game.
    /// </summary>
    [Theory]
    [InlineData("Yes", VornaSceneName.Lobby)]   // behind the loading screen
    [InlineData("No", VornaSceneName.Intro)]    // restarted
    public void The_game_server_stops_answering_at_the_lobby_entry(string answer, string place)
    {
        int port = 0;
        // Subscribed before the player enters, so that the server stops when the loading scene on
        // the way to the lobby has loaded.
        Scenes.Loaded += Stop;
        EnterAsNewPlayer();
        Press("RetryPopup", answer);
        if (answer == "No") SkipMovie();
        Until(() => PopupManager.IsOpenedPopup("RetryPopup"));
        Assert.Equal(place, Scenes.Active.Name);
        StartGameServer(port);
        Press("RetryPopup", "Yes");
        Until(() => IsInLobby);

        void Stop(Scene scene)
        {
            if (scene.Name != VornaSceneName.Loading) return;
            // The handler removes itself, so that loading that scene again does not stop the
            // server a second time and overwrite the port that is needed to start it.
            Scenes.Loaded -= Stop;
            port = StopGameServer();
        }
    }
}
