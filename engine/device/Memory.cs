using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>Keeps the program from holding what only an earlier scene needed.</summary>
public static class Memory
{
    /// <summary>
    /// Lets go of decoded pictures and sounds and gives free memory back to the system. It takes some frames' time: call it between
    /// scenes, before the next one is loaded.
    /// </summary>
    public static void Release()
    {
        if (Screen.Card != null) Texture.PackAll();
        Sound.ForgetWaves();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Screen.Card?.Flush(submit: true, synchronous: true);
        Screen.Card?.PurgeUnlockedResources(scratchResourcesOnly: true);
        TrimNativeHeap();
    }

    /// <summary>Left to itself, the C library of Linux keeps freed blocks as large as whole pictures.</summary>
    internal static unsafe void ReturnLargeBlocksAtOnce()
    {
        const int trimThreshold = -1, mapThreshold = -3, megabyte = 1 << 20;
        if (!TryFindOnLinux("mallopt", out nint address)) return;
        var set = (delegate* unmanaged<int, int, int>)address;
        set(mapThreshold, megabyte);
        set(trimThreshold, 4 * megabyte);
    }

    private static unsafe void TrimNativeHeap()
    {
        if (TryFindOnLinux("malloc_trim", out nint trim)) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    private static bool TryFindOnLinux(string function, out nint address)
    {
        address = 0;
        return OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out address);
    }
}
