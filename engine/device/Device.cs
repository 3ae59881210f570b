using System.Net.NetworkInformation;
using System.Reflection;
using static SDL.SDL3;

namespace Vorna.Engine;

/// <summary>Information about the machine, and its services.</summary>
public static class Device
{
    /// <summary>The platform name that the game's rules use. A setting, because the game was made for phones.</summary>
    public static string Platform { get; set; } = "Android";
    public static string Version { get; set; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";
    public static string System => global::System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    public static string Model => Environment.MachineName;

    /// <summary>Screen units per inch.</summary>
    public static float UnitsPerInch => 96 * Window.Density / Screen.Scale;

    public static long MemoryInMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>Whether the machine has a network. It says nothing about the server; the loopback address is always reachable.</summary>
    public static bool IsNetworkReachable { get; private set; } = true;

    static Device()
    {
        IsNetworkReachable = NetworkInterface.GetAllNetworkInterfaces().Any(n => n.OperationalStatus == OperationalStatus.Up);
        NetworkChange.NetworkAvailabilityChanged += (_, change) => IsNetworkReachable = change.IsAvailable;
    }

    /// <summary>Two letters, and for Chinese the script or region as well: "en", "ko", "zh-Hant".</summary>
    public static unsafe string Language
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            if (locales == null || count == 0) return "en";
            string language = global::System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)locales[0]->language) ?? "en";
            string? country = global::System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)locales[0]->country);
            SDL_free((nint)locales);
            return country == null ? language : $"{language}-{country}";
        }
    }

    /// <summary>Opens a URL. Tests replace it.</summary>
    public static Func<string, bool> Browser { get; set; } = address => SDL_OpenURL(address);

    /// <summary>Shows a page in the browser. Only absolute http and https addresses; anything else could start a program.</summary>
    public static bool OpenLink(string address)
    {
        if (!IsWebAddress(address))
        {
            Log.Warning("This link is not opened, because it is not a web address.");
            return false;
        }
        return Browser(address);
    }

    public static void CopyToClipboard(string text) => SDL_SetClipboardText(text);

    public static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";
}
