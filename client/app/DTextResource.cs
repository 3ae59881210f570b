/*
 * Reads text assets from the built-in resources or from bundles, depending on the kind, and keeps
 * each bundle it has opened.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The loaded texts. Bundles are opened where the build leaves them.</summary>
public sealed class DTextResource
{
    private readonly Dictionary<string, Bundle?> _bundles = [];

    /// <summary>
    /// Only looks at what GetResource has already opened, and opens nothing itself.
    /// </summary>
    public bool Has(EDAssetBundle kind, string bundleName) => _bundles.GetValueOrDefault(Key(kind, bundleName)) != null;

    public TextAsset? GetResource(EDAssetBundle kind, string assetName, string bundleName)
    {
        if (kind is >= 0 and <= EDAssetBundle.RESOURCE_MAX) return Resources.Load<TextAsset>($"{kind}/{assetName}");
        string key = Key(kind, bundleName);
        // A failed opening is stored as null too, so it isn't tried again.
        if (!_bundles.TryGetValue(key, out var bundle)) _bundles.Add(key, bundle = Bundle.Open(ContentFolder.File("server", "Android", "AssetBundles", key)));
        return bundle?.Load<TextAsset>(assetName);
    }

    private static string Key(EDAssetBundle kind, string bundleName) => (bundleName == "" ? kind.ToString() : bundleName).ToLowerInvariant();
}
