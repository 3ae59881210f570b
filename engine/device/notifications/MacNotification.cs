/*
 * Delivers a notification through the Objective-C runtime, without a binding library. Classes and
 * selectors are looked up by name and passed to Send; IsAvailable tells whether there is a
 * notification center to deliver to.
 */
using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>macOS shows notifications of apps only. A message to an object that isn't there does nothing and returns zero.</summary>
internal static partial class MacNotification
{
    private const string Runtime = "/usr/lib/libobjc.dylib";

    private static nint Center => Send(Class("NSUserNotificationCenter"), Selector("defaultUserNotificationCenter"));

    public static bool IsAvailable => Center != 0;

    public static void Show(string title, string text)
    {
        // The object from alloc belongs to this method, hence the release at the end.
        nint notification = Send(Send(Class("NSUserNotification"), Selector("alloc")), Selector("init"));
        Send(notification, Selector("setTitle:"), Text(title));
        Send(notification, Selector("setInformativeText:"), Text(text));
        Send(Center, Selector("deliverNotification:"), notification);
        Send(notification, Selector("release"));
    }

    private static nint Text(string text)
    {
        nint bytes = Marshal.StringToCoTaskMemUTF8(text);
        // The string copies the bytes, so they can be freed at once. It is autoreleased, so
        // callers don't release it.
        nint made = Send(Class("NSString"), Selector("stringWithUTF8String:"), bytes);
        Marshal.FreeCoTaskMem(bytes);
        return made;
    }

    [LibraryImport(Runtime, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Class(string name);

    [LibraryImport(Runtime, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Selector(string name);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint target, nint selector);

    /// <summary>
    /// objc_msgSend has to be called with the target method's exact signature, so each number of
    /// arguments has its own declaration.
    /// </summary>
    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint target, nint selector, nint argument);
}
