using Vorna.Engine;

namespace Vorna;

/// <summary>The loaded assets of one type. Bundles are opened where the build leaves them.</summary>
public abstract class DResourceBase<T> where T : class
{
    private readonly Dictionary<string, Bundle?> _bundles = [];

    public bool Has(EDAssetBundle kind, string bundleName) => _bundles.GetValueOrDefault(Key(kind, bundleName)) != null;

    public T? GetResource(EDAssetBundle kind, string assetName, string bundleName)
    {
        if (kind is >= 0 and <= EDAssetBundle.RESOURCE_MAX) return Resources.Load<T>($"{kind}/{assetName}");
        string key = Key(kind, bundleName);
        if (!_bundles.TryGetValue(key, out var bundle)) _bundles.Add(key, bundle = Open(ContentFolder.File("server", "Android", "AssetBundles", key)));
        return bundle?.Load<T>(assetName);
    }

    private static Bundle? Open(string file) => File.Exists(file) ? Bundle.Open(file) : null;
    private static string Key(EDAssetBundle kind, string bundleName) => (bundleName == "" ? kind.ToString() : bundleName).ToLowerInvariant();
}

public sealed class DTextResource : DResourceBase<TextAsset>;
public sealed class DSpriteAtlasResource : DResourceBase<SpriteAtlas>;
public sealed class DSkeletonAssetResource : DResourceBase<SkeletonData>;
