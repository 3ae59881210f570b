using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>
/// Tells why the program doesn't run. On Windows, a published game has no console of its own, so there it opens a message box.
/// </summary>
public static partial class StartFailure
{
    private const uint ErrorSign = 16, InformationSign = 64;

    private static readonly bool HasConsole = Console.OpenStandardError() != Stream.Null;

    public static void Report(string text)
    {
        Console.Error.WriteLine(text);
        Show(text, ErrorSign);
    }

    /// <summary>For a start that only asked a question, which is no failure.</summary>
    public static void Answer(string text)
    {
        Console.WriteLine(text);
        Show(text, InformationSign);
    }

    /// <summary>From now on, an exception that nobody catches is told too. The runtime itself writes it to the console.</summary>
    public static void ReportCrashes() =>
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Show(((Exception)crash.ExceptionObject).Message, ErrorSign);

    private static void Show(string text, uint sign)
    {
        if (!HasConsole && OperatingSystem.IsWindows()) MessageBox(0, text, Runner.Name, sign);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint signs);
}
