using System.Diagnostics;

namespace Vorna;

/// <summary>Checks that only builds with ENABLE_TEST have. A failed one is told in the log with its place; nothing stops.</summary>
public static class DAssert
{
    private const string Symbol = "ENABLE_TEST";

    [Conditional(Symbol)] public static void IsNull(object? obj, string message) => Check(obj == null, message);
    [Conditional(Symbol)] public static void IsNotNull(object? obj, string message) => Check(obj != null, message);
    [Conditional(Symbol)] public static void IsTrue(bool condition, string message) => Check(condition, message);
    [Conditional(Symbol)] public static void IsFalse(bool condition, string message) => Check(!condition, message);
    [Conditional(Symbol)] public static void IsNotEmpty(string? str, string message) => Check(!string.IsNullOrEmpty(str), message);
    [Conditional(Symbol)] public static void IsNotNullOrEmpty(string? str, string message) => Check(!string.IsNullOrEmpty(str), message);

    private static void Check(bool holds, string message)
    {
        if (!holds) M.MAssert.WriteStackTrace(message);
    }
}
