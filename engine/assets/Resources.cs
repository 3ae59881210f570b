namespace Vorna.Engine;

/// <summary>The content that is built into the program, available before anything has been downloaded.</summary>
public static class Resources
{
    private static readonly Lazy<Bundle?> Bundle = new(() => Engine.Bundle.Open(ContentFolder.File(ContentFolder.BuiltIn)));

    /// <summary>The asset at a path without extension, such as "Fonts/Vorna-Bold"; letter case doesn't matter.</summary>
    public static T? Load<T>(string path) where T : class
    {
        var asset = Find<T>(path);
        if (asset == null) Log.Missing($"{typeof(T).Name} '{path}'");
        return asset;
    }

    /// <summary>Like <see cref="Load"/>, but without a warning if the asset is missing.</summary>
    public static T? Find<T>(string path) where T : class => Has(path) ? Bundle.Value!.Load<T>(path) : null;

    public static bool Has(string path) => Bundle.Value?.HasPath(path) == true;

    /// <summary>Loads an asset and its dependencies on another thread, so that a later Load is instant.</summary>
    public static Task Prepare(string path) => Has(path) ? Bundle.Value!.LoadAsync(path) : Task.CompletedTask;

    /// <summary>Prepares all assets below a folder, one after another.</summary>
    public static void PrepareAll(string folder) => Work.Run(() => { LoadAll<object>(folder); });

    /// <summary>Loads all assets of a type below a folder.</summary>
    public static T[] LoadAll<T>(string folder) where T : class =>
        Bundle.Value is { } bundle ? [.. bundle.AssetNames.Where(path => IsBelow(path, folder)).Select(bundle.Load<T>).OfType<T>()] : [];

    private static bool IsBelow(string path, string folder) =>
        folder.Length == 0 || path.Length > folder.Length && path[folder.Length] == '/'
            && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase);
}
