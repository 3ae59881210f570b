/*
 * Sends a notification as a D-Bus method call through libdbus. The connection is opened on first
 * use and shared by later calls; IsAvailable has to be true before Show, which neither checks the
 * connection nor handles a missing library. Show builds a message, appends its arguments through a
 * cursor, sends it and releases it.
 */
using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>Linux desktops have a service for notifications on the session's message bus.</summary>
internal static unsafe partial class LinuxNotification
{
    private const string Bus = "libdbus-1.so.3", Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";
    private const int Session = 0;
    /// <summary>
    /// D-Bus names its types by ASCII characters, so 's' is passed as the integer 115.
    /// </summary>
    private const int Text = 's', Number = 'u', SignedNumber = 'i', List = 'a';

    /// <summary>
    /// Connect runs once, at the first read. A result of 0 is kept too, so a failed attempt isn't
    /// repeated.
    /// </summary>
    private static readonly Lazy<nint> Connection = new(Connect);

    public static bool IsAvailable => Connection.Value != 0;

    public static void Show(string title, string text)
    {
        nint message = NewCall(Service, Path, Service, "Notify");
        var arguments = new Cursor();
        BeginArguments(message, &arguments);
        // The service expects these eight arguments in exactly this order and with these types.
        Add(&arguments, Runner.Name);
        Add(&arguments, Number, 0);           // replaces no other
        Add(&arguments, "");                  // its icon
        Add(&arguments, title);
        Add(&arguments, text);
        AddEmptyList(&arguments, "s");        // buttons
        AddEmptyList(&arguments, "{sv}");     // hints
        Add(&arguments, SignedNumber, -1);    // stays as long as the desktop likes
        Send(Connection.Value, message, null);
        // Sending only queues the message; flushing blocks until it has been written to the bus.
        Flush(Connection.Value);
        Release(message);
    }

    private static nint Connect()
    {
        // Loading the library here first turns its absence into 0, where calling an import would
        // throw.
        if (!NativeLibrary.TryLoad(Bus, out _)) return 0;
        nint connection = Open(Session, 0);
        // By default libdbus ends the whole process when a connection to the session bus is lost.
        if (connection != 0) SetExitOnDisconnect(connection, 0);
        return connection;
    }

    private static void Add(Cursor* arguments, string value)
    {
        nint bytes = Marshal.StringToCoTaskMemUTF8(value);
        // libdbus wants the address of the value, which for a string is the address of its
        // pointer. It copies the characters, so they can be freed right after.
        AddValue(arguments, Text, &bytes);
        Marshal.FreeCoTaskMem(bytes);
    }

    private static void Add(Cursor* arguments, int type, int value) => AddValue(arguments, type, &value);

    private static void AddEmptyList(Cursor* arguments, string type)
    {
        // An empty list still needs its element type: "{sv}" makes the argument a{sv}. The outer
        // cursor can't be used again until the list is closed.
        var list = new Cursor();
        BeginList(arguments, List, type, &list);
        EndList(arguments, &list);
    }

    /// <summary>DBusMessageIter, of which only the size is public.</summary>
    private struct Cursor
    {
        /// <summary>
        /// libdbus writes its own state into this stack memory, so it mustn't become smaller than
        /// the native struct. These are 128 bytes.
        /// </summary>
        public fixed long Fields[16];
    }

    [LibraryImport(Bus, EntryPoint = "dbus_bus_get")]
    private static partial nint Open(int bus, nint error);

    [LibraryImport(Bus, EntryPoint = "dbus_connection_set_exit_on_disconnect")]
    private static partial void SetExitOnDisconnect(nint connection, int exits);

    [LibraryImport(Bus, EntryPoint = "dbus_message_new_method_call", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewCall(string service, string path, string part, string method);

    [LibraryImport(Bus, EntryPoint = "dbus_message_iter_init_append")]
    private static partial void BeginArguments(nint message, Cursor* arguments);

    [LibraryImport(Bus, EntryPoint = "dbus_message_iter_append_basic")]
    private static partial int AddValue(Cursor* arguments, int type, void* value);

    [LibraryImport(Bus, EntryPoint = "dbus_message_iter_open_container", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int BeginList(Cursor* arguments, int type, string content, Cursor* list);

    [LibraryImport(Bus, EntryPoint = "dbus_message_iter_close_container")]
    private static partial int EndList(Cursor* arguments, Cursor* list);

    [LibraryImport(Bus, EntryPoint = "dbus_connection_send")]
    private static partial int Send(nint connection, nint message, uint* serial);

    [LibraryImport(Bus, EntryPoint = "dbus_connection_flush")]
    private static partial void Flush(nint connection);

    [LibraryImport(Bus, EntryPoint = "dbus_message_unref")]
    private static partial void Release(nint message);
}
