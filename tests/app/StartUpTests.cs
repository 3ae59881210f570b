/*
 * Plays the whole start-up, from the logo to the lobby, and checks what a first start, a second
 * start, a new day and a run of the real program do. Progress is read from the event log in the
 * data folder, which keeps growing across starts. The inherited helpers press the buttons and
 * advance the loop, so each test reads as a player's visit.
 */
using Microsoft.AspNetCore.Http;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StartUpTests : PlayerTest
{
    [Fact]
    public void From_the_logo_to_the_lobby_and_back_the_next_day()
    {
        double begun = 0;
        // Keeps the time of the latest loading scene and ignores other scenes, so the range below
        // measures from there to the finished lobby.
        void Note(Scene scene) => begun = scene.Name == VornaSceneName.Loading ? Clock.Time : begun;
        Scenes.Loaded += Note;
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        Scenes.Loaded -= Note;
        Assert.InRange(Clock.Time - begun, 1.2, 1.3);
        Until(() => Find.ByName("TopUI") != null);
        const string steps = "SPLASH SDK_INIT_S SDK_INIT_E INTRO_S LANG_SEL_S LANG_SEL_E SDK_LOGIN_S SDK_LOGIN_E "
            + "CDN_DOWNLOAD_S CDN_DOWNLOAD_E LOGIN_S LOGIN_E NICKNAME_S NICKNAME_E SDK_NOTICE_S SDK_NOTICE_E INTRO_E";
        Assert.Equal(steps.Split(' '), Steps());
        Fetched.Clear();
        EndGame();

        StartGame();
        SkipMovie();
        Until(() => IsInLobby);
        // The bundles are cached by now, so only the manifest and the version list are fetched
        // again.
        Assert.Equal(["Android", "versions.json"], Fetched);
        // The first start wrote 17 steps, so the slice holds only those of the second.
        Assert.DoesNotContain("LANG_SEL_S", Steps()[17..]);
        Assert.DoesNotContain("NICKNAME_S", Steps()[17..]);
    }

    private string[] Steps() =>
        [.. File.ReadAllLines(Path.Combine(Data, "publisher", "events.log")).Select(line => line.Split(' ')[^1])];

    [Fact]
    public void A_new_day_begins_behind_the_shutter()
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby && Find.ByName("TopUI") != null);
        var yesterday = SceneController.Instance.CurrSceneHandler;
        var day = App.DailyActionProcessor;

        day.IsNeedDailyReset = true;
        // An open popup holds the daily reset back; closing it lets the reset begin without
        // another call.
        var popup = PopupManager.OpenCommonPopup("Wait for me.");
        Assert.False(day.IsCheckDailyResetDirection());
        Until(() => popup.IsOpenComplete);
        popup.Close();   // the last popup that was in the way
        Until(() => Find.First<DDailyResetUI>() != null);
        Loop.Advance(40);
        Find.First<DDailyResetUI>()!.GetBelow<Button>()!.Click();
        Until(() => Scenes.IsLoaded(VornaSceneName.DailyReset));
        Until(() => !Scenes.IsLoaded(VornaSceneName.DailyReset));
        // A different handler proves that the lobby was loaded anew and not merely uncovered.
        Assert.NotSame(yesterday, SceneController.Instance.CurrSceneHandler);
        Assert.True(IsInLobby && Find.ByName("TopUI") != null);
    }

    /// <summary>Runs the real executable, as CI does.</summary>
    [Fact]
    public void The_program_runs_without_a_window()
    {
        EnterAsNewPlayer();
        Until(() => IsInLobby);
        // The program opens its own loop and services on the same data folder, so those of the
        // test must be gone first. The player already exists, so no question stops the unattended
        // run.
        Loop.Close();
        LocalServices.Current!.Dispose();
        string picture = Path.Combine(Data, "lobby.png");
        typeof(DApplicationVorna).Assembly.EntryPoint!.Invoke(null, [new[]
        {
            "--frames", "780", "--seed", "1", "--data", Data, "--capture", picture,
        }]);
        using var shown = SkiaSharp.SKBitmap.Decode(picture);
        Assert.Equal((640, 1136), (shown.Width, shown.Height));
        Assert.Equal("INTRO_E", Steps()[^1]);
        Assert.False(File.Exists(Path.Combine(Data, "publisher", "reports.log")));
    }
}
