using System.Diagnostics;
using Vorna.Engine;

namespace M;

/// <summary>Checks that tell of a failure in the log, with its place, and say whether they held.</summary>
public static class MAssert
{
    public static bool Assert(Func<bool> test, string assertString) => test() || Tell(assertString);
    public static bool Assert(Func<bool> test, Exception e) => test() || Tell(e.Message);
    public static bool AssertNotNull(object? obj, string assertString) => obj != null || Tell(assertString);
    public static bool AssertNull(object? obj, string assertString) => obj == null || Tell(assertString);

    public static void WriteStackTrace(string assertString)
    {
        var frame = new StackTrace(fNeedFileInfo: true).GetFrames().First(one => one.GetMethod()?.DeclaringType is not { Name: nameof(MAssert) or nameof(Vorna.DAssert) });
        var method = frame.GetMethod();
        Log.Warning($"[{method?.DeclaringType?.FullName}] {method?.Name}() : {assertString}\nFile -> {Path.GetFileName(frame.GetFileName())} ({frame.GetFileLineNumber()})");
    }

    private static bool Tell(string text)
    {
        WriteStackTrace(text);
        return false;
    }
}
