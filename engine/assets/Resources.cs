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

    /// <summary>The same without a warning, for optional assets.</summary>
    public static T? Find<T>(string path) where T : class => Has(path) ? Bundle.Value!.Load<T>(path) : null;

    public static bool Has(string path) => Bundle.Value?.HasPath(path) == true;

    /// <summary>Reads an asset with all that it refers to on another thread, so that loading it takes no time afterwards.</summary>
    public static Task Prepare(string path) => Has(path) ? Bundle.Value!.LoadAsync(path) : Task.CompletedTask;

    /// <summary>The same for all assets below a folder, one after the other.</summary>
    public static void PrepareAll(string folder) => Work.Run(() => { LoadAll<object>(folder); });

    /// <summary>All assets below a folder that are a T.</summary>
    public static T[] LoadAll<T>(string folder) where T : class =>
        Bundle.Value is { } bundle ? [.. bundle.AssetNames.Where(path => IsBelow(path, folder)).Select(bundle.Load<T>).OfType<T>()] : [];

    private static bool IsBelow(string path, string folder) =>
        folder.Length == 0 || path.Length > folder.Length && path[folder.Length] == '/'
            && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase);
}
