/*
 * Checks several services against the running game loop: heart reminders, the waiting indicator,
 * snapshots, sound volumes and step-by-step processes. Each test sets up its service, advances a
 * counted number of frames at 60 per second, and looks at the visible result or at recorded calls.
 * The frame counts lie closely on both sides of a time limit, so a changed duration fails.
 */
using System.Numerics;
using Quartzfen;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>The small services that live as long as the game.</summary>
public sealed class SystemTests : EngineTest
{
    /// <summary>
    /// Records the delay in place of showing a notification.
    /// </summary>
    private sealed class Reminders(List<string> recorded) : AbstractNativeService
    {
        public override bool SendNotification(NotificationData notification)
        {
            recorded.Add($"{notification.delay}");
            return true;
        }
    }

    /// <summary>
    /// The delay is the rest of the current interval plus a full interval for each further missing
    /// heart: with 3 of 5 it is 120 + 1800 = 1920 seconds, with 4 just 120. Full or unlimited
    /// hearts, or notifications switched off, announce nothing.
    /// </summary>
    [Theory]
    [InlineData(3, false, true, "1920")]
    [InlineData(4, false, true, "120")]
    [InlineData(5, false, true, "")]
    [InlineData(3, true, true, "")]
    [InlineData(3, false, false, "")]
    public void Full_hearts_are_announced_while_the_game_is_away(int hearts, bool isUnlimited, bool isPushOn, string seconds)
    {
        NativePluginProxy.Instance.NativeService = new Reminders(Recorded);
        _ = App;
        Loop.Advance(1);
        OptionData.IsPushOn = isPushOn;
        User.UpdateData(new HeartInfo
        {
            count = hearts,
            chargeMaxCount = 5,
            remainTime = 120,
            intervalTime = 1800,
            isTimeLimitedHeart = isUnlimited,
        });
        Input.HasFocus = false;   // behind another window
        Loop.Advance(1);
        Assert.Equal(seconds, string.Join(' ', Recorded));
    }

    [Fact]
    public void The_wait_for_the_server_is_seen_after_three_seconds()
    {
        ResourceSystem.InitailizeSceneLoad();
        Loop.Advance(1);
        var view = Find.First<DLoadingIndicatorView>(inactive: true)!;
        bool IsSeen() => view.GameObject.Find("View")!.ActiveInHierarchy;
        view.CheckIndicator(0, null);
        // 170 frames are about 2.8 seconds; the 20 that follow pass the limit of three.
        Loop.Advance(170);
        Assert.True(view.GameObject.ActiveInHierarchy && !IsSeen());   // it is invisible and only blocks input
        Loop.Advance(20);
        Assert.True(IsSeen());
        view.EndIndicator();
        Loop.Advance(2);
        Assert.False(view.GameObject.ActiveInHierarchy);

        bool isOver = false;
        // Opened this way, the indicator is visible at once, and the callback comes after one
        // second: not yet after 55 frames, but after 65.
        DLoadingIndicator.Instance.OpenIndicator(1, () => isOver = true);
        Assert.True(IsSeen());
        Loop.Advance(55);
        Assert.False(isOver);
        Loop.Advance(10);
        Assert.True(isOver);
    }

    [Fact]
    public void Quitting_needs_no_answer_from_the_server()
    {
        DLoadingIndicator.Instance.OpenIndicator(1, null);
        // Names the topmost element in the middle of the screen, the one that would receive a tap.
        string Touched() => Pointer.ElementsAt(new(320, 568))[0].Path;
        Loop.Advance(1);
        Assert.Contains("LoadingView", Touched());
        DTopMostUI.Instance.OpenAppQuitUI();
        Loop.Advance(1);
        Assert.DoesNotContain("LoadingView", Touched());
    }

    [Fact]
    public void Snapshots_show_one_object_each()
    {
        var cameras = DApplicationVorna.At<DSnapShotManager>();
        var made = Enumerable.Range(0, 11).Select(_ => cameras.GetController()).ToList();
        // Controllers stand on a grid ten wide with a spacing of 10, starting one place after the
        // corner at 2000. Number 9 is the tenth place, so it begins the next row at (2000, 2010).
        Assert.Equal([new(2010, 2000, 0), new(2000, 2010, 0), new(2010, 2010, 0)],
            new[] { 0, 9, 10 }.Select(i => made[i].Transform.LocalPosition));
        cameras.Return(made[4]);
        // A returned controller is handed out again before a new one is made.
        Assert.Same(made[4], cameras.GetController());

        // Photographs a sprite of the given colour and returns the middle pixel. The test leaves
        // the sprite in place, so a later picture must not show an earlier one.
        Vector3 Shown(SnapShotController camera, Color color)
        {
            var thing = new GameObject("thing").Add<SpriteRenderer>();
            (thing.Sprite, thing.Color) = (Sprite.Of(Texture.White) with { TexelsPerUnit = 1 }, color);
            camera.ChangeTextureSize(20, 20);
            using var picture = SkiaSharp.SKBitmap.FromImage(camera.TakeSnapshot(thing.GameObject, Vector3.Zero, -1)!.Image);
            return new(picture.GetPixel(10, 10).Red, picture.GetPixel(10, 10).Green, picture.GetPixel(10, 10).Blue);
        }
        Assert.Equal(new(255, 0, 0), Shown(made[0], new(1, 0, 0)));
        Assert.Equal(new(0, 0, 255), Shown(made[1], new(0, 0, 1)));
        cameras.Dispose();
        // Disposing the manager also releases the textures of controllers that were never
        // returned.
        Assert.All(made, camera => Assert.Null(camera.RenderTexture));
    }

    [Fact]
    public void Volumes_are_kept()
    {
        DSoundPlayer.SetBGMVolume(1.7f, save: true);
        DSoundPlayer.SetSFXVolume(0.4f, save: true);
        DSoundPlayer.SetSFXVolume(-0.2f, save: false);
        // Values are clamped to the range from 0 to 1: 1.7 becomes 1 and -0.2 becomes 0.
        Assert.Equal((1, 0), (DSoundPlayer.GetBGMVolume(), DSoundPlayer.GetSFXVolume()));
        // Goes back to the saved volumes, so the unsaved 0 gives way to 0.4.
        DSoundPlayer.RefreshVolume();
        Assert.Equal(0.4f, DSoundPlayer.GetSFXVolume());
    }

    private sealed class SampleProcess : DProcessBase<SampleProcess>
    {
        public override void Initialize()
        {
            base.Initialize();
            processCount = 9;
        }
    }

    [Fact]
    public void A_process_passes_over_missing_steps()
    {
        var steps = new List<int>();
        for (int run = 0; run < 2; run++)
        {
            SampleProcess.Instance.Initialize();
            // The keys are added out of order and with gaps, yet run in ascending order. Three
            // updates suffice only because missing keys take none; the 9 comes from the end
            // callback. The second run shows that Initialize drops the old steps.
            foreach (int key in new[] { 5, 0, 2 }) SampleProcess.Instance.AddProcess(key, () => steps.Add(key));
            SampleProcess.Instance.StartProcess(() => steps.Add(9));
            for (int i = 0; i < 3; i++) SampleProcess.Instance.UpdateProcess();
        }
        Assert.Equal([0, 2, 5, 9, 0, 2, 5, 9], steps);
    }
}
