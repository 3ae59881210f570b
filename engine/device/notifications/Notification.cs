namespace Vorna.Engine;

/// <summary>A short message of the desktop, for a player who has turned to something else.</summary>
public static class Notification
{
    /// <summary>Whether there is a desktop that shows notifications.</summary>
    public static bool IsAvailable =>
        OperatingSystem.IsWindows() ? Window.IsOpen
        : OperatingSystem.IsMacOS() ? MacNotification.IsAvailable
        : OperatingSystem.IsLinux() && LinuxNotification.IsAvailable;

    /// <summary>Shows a notification and flashes the window's button. Can be called on any thread.</summary>
    public static void Show(string title, string text) => MainThread.Post(() =>
    {
        Window.RequestAttention();
        if (!IsAvailable) return;
        if (OperatingSystem.IsWindows()) WindowsNotification.Show(title, text);
        else if (OperatingSystem.IsMacOS()) MacNotification.Show(title, text);
        else LinuxNotification.Show(title, text);
    });

    /// <summary>The player is back: takes away what has to be taken away by the program.</summary>
    internal static void Clear()
    {
        if (OperatingSystem.IsWindows()) WindowsNotification.Clear();
    }
}
