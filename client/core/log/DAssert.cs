using System.Diagnostics;
using M;

namespace Vorna;

/// <summary>
/// Checks that exist only in builds with ENABLE_TEST. A failure is logged with its location, and most break into the debugger.
/// </summary>
public static class DAssert
{
    private const string Symbol = "ENABLE_TEST";

    [Conditional(Symbol)] public static void IsNull(object? obj, string message) => MAssert.AssertNull(obj, message);
    [Conditional(Symbol)]
    public static void IsNotNull(object? obj, string message) =>
        MAssert.AssertNotNull(obj, message, pauseEnable: true);
    [Conditional(Symbol)]
    public static void IsTrue(bool condition, string message) =>
        MAssert.Assert(() => condition, message, pauseEnable: true);
    [Conditional(Symbol)]
    public static void IsFalse(bool condition, string message) =>
        MAssert.Assert(() => !condition, message, pauseEnable: true);
    [Conditional(Symbol)]
    public static void IsNotEmpty(string? str, string message) =>
        MAssert.Assert(() => !string.IsNullOrEmpty(str), message, pauseEnable: true);
    [Conditional(Symbol)] public static void IsNotNullOrEmpty(string? str, string message) => IsNotEmpty(str, message);
    [Conditional(Symbol)] public static void Failure() => MAssert.WriteStackTrace("failed", pauseEnable: true);
    [Conditional(Symbol)] public static void Success() { }
}
