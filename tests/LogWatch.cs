using System.Reflection;
using System.Runtime.CompilerServices;
using Vorna.Engine;
using Vorna.Server;
using Xunit.Sdk;

[assembly: Vorna.Tests.LogWatch]
[assembly: CollectionBehavior(DisableTestParallelization = true)]   // the log is global

namespace Vorna.Tests;

/// <summary>
/// The game logs errors and continues, so a test wouldn't notice them. This fails every test during which an error or a missing name
/// was logged, unless the test expects it.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class LogWatch : BeforeAfterTestAttribute
{
    private static readonly List<LogEntry> Logged = [];
    private static readonly List<string> Expected = [];

    /// <summary>Allows this test to log entries that contain any of these texts.</summary>
    public static void Expect(params string[] texts) => Expected.AddRange(texts);

    /// <summary>Fails if anything unexpected was logged since the last check.</summary>
    public static void Check()
    {
        LogEntry[] entries;
        lock (Logged)
        {
            entries = [.. Logged.Where(entry => !Expected.Exists(entry.Text.Contains)).DistinctBy(entry => entry.Text).Take(10)];
            Logged.Clear();
        }
        if (entries.Length == 0) return;
        string texts = string.Join('\n', entries.Select(entry => entry.Text));
        Assert.Fail($"Logged, and not named in LogWatch.Expect:\n{texts}\n{entries[0].Stack}");
    }

    public override void Before(MethodInfo methodUnderTest) => Expected.Clear();
    public override void After(MethodInfo methodUnderTest) => Check();

    // Subscribes when the module loads, since a test's constructor runs before <see cref="Before"/>.
    [ModuleInitializer]
    internal static void Listen()
    {
        Log.Written += OnLogged;
        GameServer.Failed += (request, error) => OnLogged(new(LogKind.Exception, $"{request}: {error.Message}", error.ToString()));
    }

    private static void OnLogged(LogEntry entry)
    {
        bool isMissing = entry.Text.StartsWith(Log.MissingMark, StringComparison.Ordinal);
        if (entry.Kind == LogKind.Message || entry.Kind == LogKind.Warning && !isMissing) return;
        lock (Logged) Logged.Add(entry);
    }
}
