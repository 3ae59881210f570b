namespace Vorna.Engine;

/// <summary>The frame: one call of <see cref="Step"/> is one frame, in a window or stepped by hand.</summary>
public static class Loop
{
    public const float FrameTime = 1 / 60f;

    /// <summary>The window is minimised: frames and game time stand still.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Which run of this process it is. Tests have many; what ended with one must not count in the next.</summary>
    public static int Run { get; private set; }

    /// <summary>Somebody asked for the end of the program.</summary>
    public static bool IsEnding { get; private set; }

    public static void Quit() => IsEnding = true;

    /// <summary>Makes the calling thread the main thread.</summary>
    public static void Open()
    {
        Run++;
        MainThread.Open();
        Clock.Reset();
        Streams.Reset();
        IsPaused = IsEnding = false;
    }

    /// <summary>One frame, up to the collected picture.</summary>
    public static void Step(float seconds = FrameTime)
    {
        int posted = MainThread.Waiting;   // what comes after this line belongs to the next frame
        Scenes.RunDue();
        Clock.Advance(seconds);
        Input.NextFrame();
        Pointer.Run();
        MainThread.RunPosted(posted);
        Life.RunStarts();
        while (Clock.NextStep())
        {
            Streams.FixedStep.Run();
            Life.FixedStep.Run();
        }
        Streams.Time.Run();
        Streams.Frame.Run();
        Life.Frame.Run();
        Tweens.Run();
        Routines.Run();
        Life.Animate.Run();
        Streams.LateFrame.Run();
        Life.LateFrame.Run();
        Life.RunStarts();
        Guard.Run(Layout.Run);
        Guard.Run(Picture.Collect);
        Routines.RunEndOfFrame();
        Life.RunDestroys();
    }

    /// <summary>Steps by hand: each frame waits for what is being loaded or asked for.</summary>
    public static void Advance(int frames, float seconds = FrameTime)
    {
        for (int i = 0; i < frames && !IsEnding; i++)
        {
            WaitForLoads();
            Step(seconds);
        }
    }

    internal static void WaitForLoads() => Work.WaitForAll(TimeSpan.FromSeconds(10));

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Sound.SetPaused(paused);
        Life.Paused.Run();
    }

    /// <summary>While minimised, only answers are taken in.</summary>
    internal static void Rest() => MainThread.RunPosted(MainThread.Waiting);

    /// <summary>The end of the program: pause, quit hooks, destroyed hooks.</summary>
    public static void Close()
    {
        IsEnding = true;
        SetPaused(true);
        Life.Quit.Run();
        Routines.Clear();
        Tweens.Clear();
        Scenes.Clear();
        Life.RunDestroys();
        Sound.Close();
        MainThread.Close();
        Life.Clear();
        Streams.Reset();
        Picture.Clear();
        Input.Clear();
        Pointer.Clear();
        Layout.Clear();
        Screen.Desk = null;
        StoredSettings.Save();
    }
}
