/*
 * Shows a notification by adding an icon to the taskbar's notification area, with the text
 * attached to it. _isShown remembers whether that icon exists, so that Clear removes it once and
 * Show can replace it.
 */
using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>Windows shows a notification for an icon beside the clock, so there is one until the player is back.</summary>
internal static unsafe partial class WindowsNotification
{
    private const uint Add = 0, Delete = 2;
    private const uint HasIcon = 2, HasTip = 4, HasInfo = 16, UsesOwnIcon = 4;
    private const uint GetIcon = 0x7F;

    private static bool _isShown;

    public static void Show(string title, string text)
    {
        // An icon with the same window and id can't be added twice, so the previous one goes
        // first.
        Clear();
        nint window = Window.SystemHandle;
        // Fields not named here become zero, which also gives the texts written below their
        // terminators. The shell recognizes the struct's version by Size.
        var data = new Data
        {
            Size = (uint)sizeof(Data),
            Window = window,
            Id = 1,
            Parts = HasIcon | HasTip | HasInfo,
            Icon = SendMessage(window, GetIcon, 0, 0),
            InfoKind = UsesOwnIcon,
            LargeIcon = SendMessage(window, GetIcon, 1, 0),
        };
        // Longer texts are cut: a field of 128 keeps 127 characters.
        Write(Runner.Name, new(data.Tip, 128));
        Write(title, new(data.Title, 64));
        Write(text, new(data.Info, 256));
        _isShown = ShellNotifyIcon(Add, &data);
    }

    public static void Clear()
    {
        if (!_isShown) return;
        _isShown = false;
        // The shell finds the icon by window and id, so both must match those in Show.
        var data = new Data { Size = (uint)sizeof(Data), Window = Window.SystemHandle, Id = 1 };
        ShellNotifyIcon(Delete, &data);
    }

    // The last character stays zero.
    private static void Write(string text, Span<char> field) => text.AsSpan(0, Math.Min(text.Length, field.Length - 1)).CopyTo(field);

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool ShellNotifyIcon(uint what, Data* data);

    [LibraryImport("user32", EntryPoint = "SendMessageW")]
    private static partial nint SendMessage(nint window, uint message, nint first, nint second);

    /// <summary>NOTIFYICONDATAW.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Data
    {
        /// <summary>
        /// Order, types and lengths must match the native struct, because the shell reads this
        /// memory directly.
        /// </summary>
        public uint Size;
        public nint Window;
        public uint Id, Parts, Message;
        public nint Icon;
        public fixed char Tip[128];
        public uint State, StateMask;
        public fixed char Info[256];
        public uint Version;
        public fixed char Title[64];
        public uint InfoKind;
        public Guid Item;
        public nint LargeIcon;
    }
}
