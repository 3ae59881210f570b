namespace Vorna.Engine;

/// <summary>The game loop: one call of <see cref="Step"/> is one frame, whether in a window or stepped manually.</summary>
public static class Loop
{
    public const float FrameTime = 1 / 60f;

    /// <summary>The window is minimised: frames and game time are suspended.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>
    /// Counts the calls of <see cref="Open"/>. Tests run the loop many times in one process and use this to discard stale state.
    /// </summary>
    public static int Run { get; private set; }

    /// <summary><see cref="Quit"/> or <see cref="Close"/> has been called.</summary>
    public static bool IsEnding { get; private set; }

    public static void Quit() => IsEnding = true;

    /// <summary>Asked when the player closes the window. If it returns false, the program goes on.</summary>
    public static Func<bool>? MayQuit { get; set; }

    /// <summary>What the window's own button does.</summary>
    public static void AskToQuit()
    {
        if (MayQuit?.Invoke() != false) Quit();
    }

    /// <summary>Makes the calling thread the main thread.</summary>
    public static void Open()
    {
        Run++;
        MainThread.Open();
        Clock.Reset();
        Streams.Reset();
        IsPaused = IsEnding = false;
    }

    /// <summary>Runs one frame, including collecting its draw list.</summary>
    public static void Step(float seconds = FrameTime)
    {
        int posted = MainThread.Waiting;   // anything posted after this line runs in the next frame
        Scenes.RunDue();
        Clock.Advance(seconds);
        Input.NextFrame();
        Pointer.Run();
        MainThread.RunPosted(posted);
        Lifecycle.RunStarts();
        while (Clock.NextStep())
        {
            Streams.FixedStep.Run();
            Lifecycle.FixedStep.Run();
        }
        Streams.Time.Run();
        Streams.Frame.Run();
        Lifecycle.Frame.Run();
        Tweens.Run();
        Routines.Run();
        Lifecycle.Animate.Run();
        Streams.LateFrame.Run();
        Lifecycle.LateFrame.Run();
        Lifecycle.RunStarts();
        Guard.Run(Layout.Run);
        Guard.Run(Picture.Collect);
        Routines.RunEndOfFrame();
        Lifecycle.RunDestroys();
    }

    /// <summary>Steps manually. Each frame first waits for pending loads and requests.</summary>
    public static void Advance(int frames, float seconds = FrameTime)
    {
        for (int i = 0; i < frames && !IsEnding; i++)
        {
            WaitForLoads();
            Step(seconds);
        }
    }

    internal static void WaitForLoads() => Work.WaitForAll(TimeSpan.FromMinutes(1));

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Sound.SetPaused(paused);
        Lifecycle.Paused.Run();
    }

    /// <summary>While minimised, only actions posted from other threads are run.</summary>
    internal static void Idle() => MainThread.RunPosted(MainThread.Waiting);

    /// <summary>Shuts down, calling the pause, quit and destroy hooks in that order.</summary>
    public static void Close()
    {
        IsEnding = true;
        SetPaused(true);
        Lifecycle.Quit.Run();
        Routines.Clear();
        Tweens.Clear();
        Scenes.Clear();
        Lifecycle.RunDestroys();
        Sound.Close();
        MainThread.Close();
        Lifecycle.Clear();
        Streams.Reset();
        Picture.Clear();
        Input.Clear();
        Pointer.Clear();
        Layout.Clear();
        Screen.ToolSize = null;
        MayQuit = null;
        StoredSettings.Save();
    }
}
