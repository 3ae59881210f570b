using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Runs a program from start to end, in a window or stepped without one.</summary>
public static class Runner
{
    internal const string Name = "Vorna";
    private const string Icon = "Window/icon";
    private const float HighResolutionScale = 1.25f;

    private static readonly TaskCompletionSource StartedUp = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>
    /// Completes when the window shows its first picture, or at once in a stepped run. Heavy background work that begins only then
    /// doesn't delay that picture.
    /// </summary>
    public static Task FirstPicture => StartedUp.Task;

    /// <param name="options">How to run.</param>
    /// <param name="start">Makes the first objects or loads the first scene. It runs before the window opens.</param>
    public static void Run(RunOptions options, Action start)
    {
        Memory.ReturnLargeBlocksAtOnce();
        Loop.Open();
        WarmUp();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        if (options.Seed is { } seed) Chance.Seed(seed);
        if (options.Data != null) Storage.Use(options.Data);
        Screen.Resize(options.Width, options.Height);
        if (options.Frames != null) Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
        if (options.Clock is { } time) Clock.MoveTo(time);
        bool isReal = options.Frames == null;
        Screen.IsHighResolution = Math.Max(Screen.Scale, isReal ? Window.LargestScale() : 1) > HighResolutionScale;
        if (isReal || options.Window) Resources.Prepare(Icon);
        if (!isReal) StartedUp.TrySetResult();
        start();
        if (isReal) Sound.Open();   // meanwhile the first scene is read
        if (isReal || options.Window)
        {
            RunWindow(options, isReal);
            return;
        }
        for (int frame = 0; frame < options.Frames && !Loop.IsEnding;)
        {
            options.Input?.Play(frame);
            Loop.Advance(1);
            Capture(options, ++frame);
        }
        Loop.Close();
    }

    /// <summary>Starts two slow look-ups that the first scene needs, so that they run while the display is opened.</summary>
    private static void WarmUp()
    {
        Work.Run(() => { ComponentNames.Find(nameof(Camera)); });
        Work.Run(() => { _ = SKTypeface.Default; });
    }

    /// <summary>The first signal shuts down cleanly; a second one ends the process immediately.</summary>
    private static void End(PosixSignalContext signal)
    {
        signal.Cancel = !Loop.IsEnding;
        Loop.Quit();
    }

    private static void RunWindow(RunOptions options, bool isReal)
    {
        bool fits = isReal && !options.IsSizeGiven;
        using var window = Window.Open(options.Title, options.Width, options.Height, fits, options.UsesOpenGl);
        if (Resources.Find<Texture>(Icon) is { } icon) window.SetIcon(icon);
        Loop.WaitForLoads();   // loads ran while the window opened; the first frame should show their results
        long frame = 0, shownAt = 0;
        if (isReal) window.WhileHeld = RunFrame;
        while (!Loop.IsEnding && frame < (options.Frames ?? long.MaxValue))
        {
            float seconds = Loop.FrameTime;
            if (!isReal) window.PollEvents();
            else if (!window.NextFrame(out seconds)) continue;
            RunFrame(seconds);
        }
        Loop.Close();   // before disposing the window destroys the GPU context

        void RunFrame(float seconds)
        {
            options.Input?.Play(frame);
            if (isReal) Loop.Step(seconds);
            else Loop.Advance(1);
            if (isReal || Environment.TickCount64 - shownAt >= 16)   // stepped frames run far faster than the display
            {
                window.Present();
                StartedUp.TrySetResult();
                shownAt = Environment.TickCount64;
            }
            Capture(options, ++frame);
        }
    }

    private static void Capture(RunOptions options, long frame)
    {
        if (options.Capture == null) return;
        bool last = frame == options.Frames || Loop.IsEnding;
        if (last) Write(options.Capture);
        else if (options.Every > 0 && frame % options.Every == 0)
            Write(Path.Combine(Path.GetDirectoryName(options.Capture) ?? "",
                $"{Path.GetFileNameWithoutExtension(options.Capture)}-{frame:D5}.png"));
    }

    private static void Write(string file)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using var image = Screen.Capture();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
