using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>Frees what only an earlier scene needed. A loading screen calls the first three methods in order.</summary>
public static class Memory
{
    /// <summary>Before the next scene is loaded: unloads the sounds, and starts tracking which textures that scene loads.</summary>
    public static void BeginSceneChange()
    {
        Texture.MarkAllUnused();
        Sound.UnloadWaves();
    }

    /// <summary>Once the scene is loaded: collects garbage and returns free memory to the system. It takes several frames' time.</summary>
    public static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        TrimNativeHeap();
    }

    /// <summary>When the loading screen is gone: packs the pictures that the new scene hasn't loaded.</summary>
    public static void EndSceneChange()
    {
        if (!Window.IsOpen) return;
        Texture.PackUnused();
        Screen.GpuContext?.Flush(submit: true, synchronous: true);
        Screen.GpuContext?.PurgeUnlockedResources(scratchResourcesOnly: true);
    }

    /// <summary>By default, glibc holds on to freed blocks even if they are as large as whole textures.</summary>
    public static unsafe void ReturnLargeBlocksAtOnce()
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
