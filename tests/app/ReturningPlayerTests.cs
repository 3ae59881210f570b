/*
 * Checks that players keep their account and leave no stale state behind when they come back under
 * unusual conditions: with broken settings, after hours away, or with a record from an older
 * table. Each test prepares the data folder or the clock, plays through the real start-up steps,
 * and then compares the user number, the popups or the stored files.
 */
using Microsoft.Data.Sqlite;
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna.Tests;

public sealed class ReturningPlayerTests : PlayerTest
{
    [Fact]
    public void A_damaged_settings_file_costs_no_progress()
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        long userNo = Publisher.UserId;
        Loop.Close();
        File.WriteAllText(Path.Combine(Data, "settings.json"), "rubbish");
        EndGame();
        Storage.Use(Data);

        StartGame();
        SkipMovie();
        Press("LanguagePopup", "Yes");
        Press("CommonTitlePopup", "Yes");   // notifications
        Until(() => IsInLobby);
        // The lost settings bring back the questions about language and notifications, but neither
        // the guest choice nor the nickname, because the account is still found.
        Assert.Equal(userNo, Publisher.UserId);
    }

    [Fact]
    public void A_stage_that_was_left_for_hours_restarts_the_game_without_its_pause_popup()
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        Loop.Advance(120);
        PopupManager.CloseAllPopup();
        BeginStage();
        // Pausing inside a stage opens the option popup, which the restart has to clear away.
        Loop.SetPaused(true);
        Assert.True(DInGameOptionPopup.Address.IsOpen);
        Clock.MoveTo(Clock.UtcNow.AddHours(2));
        Loop.SetPaused(false);
        Until(() => Scenes.Active.Name != VornaSceneName.Game);
        Assert.Empty(PopupManager.ActivePopupList);
    }

    [Fact]
    public void A_player_from_before_the_accounts_is_found()
    {
        StoredSettings.Set("DeviceId", "0123abcd");
        // Without pooling, disposing the connection really closes the database file before the
        // server opens it.
        using (var file = new SqliteConnection($"Data Source={Path.Combine(Data, "players.db")};Pooling=false"))
        {
            file.Open();
            using var old = new SqliteCommand("""
                CREATE TABLE players (userNo INTEGER PRIMARY KEY AUTOINCREMENT, userKey TEXT NOT NULL UNIQUE, nickname TEXT, state TEXT);
                INSERT INTO players VALUES (7, '0123abcd', 'Mia', '{"UserNo":7,"Nickname":"Mia"}');
                """, file);
            old.ExecuteNonQuery();
        }
        StartAsGuest();
        Press("CommonTitlePopup", "Yes");
        Until(() => IsInLobby);
        Assert.Equal(7, Publisher.UserId);
        Assert.DoesNotContain("0123abcd", AuthManager.getInstance()!.getUserKey());

        // Writes pending settings to disk, so the search below sees what a player's folder would
        // hold: neither the old device id nor the access token in readable form.
        StoredSettings.Save();
        var auth = AuthManager.getInstance()!;
        var files = Directory.GetFiles(Path.Combine(Data, "publisher")).Append(Path.Combine(Data, "settings.json"));
        Assert.DoesNotMatch($"0123abcd|{auth.getAccessToken()}", string.Concat(files.Select(File.ReadAllText)));
    }
}
