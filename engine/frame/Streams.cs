using R3;

namespace Vorna.Engine;

/// <summary>The frame and time providers for streams: fixed step, frame, late frame, and game time.</summary>
public static class Streams
{
    public static FrameStream FixedStep { get; } = new();
    public static FrameStream Frame { get; } = new();
    public static FrameStream LateFrame { get; } = new();
    public static GameTime Time { get; } = new();

    static Streams()
    {
        ObservableSystem.DefaultFrameProvider = Frame;
        ObservableSystem.DefaultTimeProvider = Time;
        ObservableSystem.RegisterUnhandledExceptionHandler(Log.Exception);
    }

    internal static void Reset()
    {
        FixedStep.Clear();
        Frame.Clear();
        LateFrame.Clear();
        Time.Clear();
    }
}
