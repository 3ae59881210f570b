using System.Diagnostics;
using Vorna.Engine;

namespace M;

/// <summary>Checks that log a failure with its location and return whether they passed. They never throw.</summary>
public static class MAssert
{
    public static bool Assert(Func<bool> test, string assertString, bool pauseEnable = false) => test() || Fail(assertString, pauseEnable);
    public static bool AssertNotNull(object? obj, string assertString, bool pauseEnable = false) =>
        obj != null || Fail(assertString, pauseEnable);
    public static bool AssertNull(object? obj, string assertString, bool pauseEnable = false) =>
        obj == null || Fail(assertString, pauseEnable);

    public static void WriteStackTrace(string assertString, bool pauseEnable = false)
    {
        var frame = new StackTrace(fNeedFileInfo: true).GetFrames()
            .First(one => one.GetMethod()?.DeclaringType is not { Name: nameof(MAssert) or nameof(Vorna.DAssert) });
        var method = frame.GetMethod();
        Log.Warning(
            $"[{method?.DeclaringType?.FullName}] {method?.Name}() : {assertString}\n"
            + $"File -> {Path.GetFileName(frame.GetFileName())} ({frame.GetFileLineNumber()})");
        if (pauseEnable) Vorna.Debug.Break();
    }

    private static bool Fail(string text, bool pauseEnable)
    {
        WriteStackTrace(text, pauseEnable);
        return false;
    }

    // Agreed names that nothing uses at present.
    public static bool Assert(Func<bool> test, Exception e, bool pauseEnable = false) => test() || Fail(e.Message, pauseEnable);
}
