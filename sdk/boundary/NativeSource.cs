using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vorna.Sdk;

/// <summary>Where the six libraries come from. All of them must come from one source, since objects cross between them.</summary>
/// <param name="Load">Returns whether the named library could be loaded.</param>
/// <param name="Find">The address of an export in a loaded library, or null if there is no such export.</param>
public sealed record NativeSource(Func<string, bool> Load, Func<string, string, nint?> Find)
{
    private static readonly Lock Choosing = new();
    private static NativeSource? _chosen;

    /// <summary>Null until <see cref="Choose"/> is called; no library can be loaded before that.</summary>
    internal static NativeSource? Chosen => Volatile.Read(ref _chosen);

    /// <summary>Call it before the first SDK call.</summary>
    /// <exception cref="InvalidOperationException">A different source has already been chosen.</exception>
    public static void Choose(NativeSource source)
    {
        lock (Choosing)
        {
            if (_chosen != null && _chosen != source)
                throw new InvalidOperationException("The SDK's libraries can't be changed while the program runs.");
            _chosen = source;
        }
    }

    /// <summary>
    /// Real libraries, under their usual file names. No other folder is searched: a malicious library could be planted there.
    /// </summary>
    public static NativeSource InFolder(string folder)
    {
        var loaded = new ConcurrentDictionary<string, nint>();
        return new NativeSource(Load, Find);

        bool Load(string library)
        {
            if (!NativeLibrary.TryLoad(Path.GetFullPath(Path.Combine(folder, FileName(library))), out nint handle))
                return false;
            loaded[library] = handle;
            return true;
        }

        nint? Find(string library, string export) => NativeLibrary.TryGetExport(loaded[library], export, out nint address) ? address : null;
    }

    private static string FileName(string library)
    {
        if (OperatingSystem.IsWindows()) return library + ".dll";
        return $"lib{library}.{(OperatingSystem.IsMacOS() ? "dylib" : "so")}";
    }
}
