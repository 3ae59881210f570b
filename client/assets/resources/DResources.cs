/*
 * Caches whole bundles of assets and hands out single assets by name. A request turns kind and
 * bundle name into a key; if the key is unknown, a subclass reads the bundle, and its assets are
 * pushed into a DResources entry. Each entry is held both by key, for look-ups, and by kind, for
 * unloading a whole kind. The two subclasses differ only in where they read from and whether there
 * is a bundle to release.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The loaded assets of one bundle, by name. If two share a name, the first is kept.</summary>
public sealed class DResources(EDAssetBundle bundleType, string bundleName)
{
    public EDAssetBundle BundleType => bundleType;
    /// <summary>
    /// Made by the same function as the cache's keys, so unloading by kind can use it to find the
    /// entry again.
    /// </summary>
    public string BundleKey { get; } = DAssetDownBase.GenerateBundleKey(bundleType, bundleName);
    public Dictionary<string, object> AssetDict { get; } = [];

    public void Add(string resourceName, object resource) => AssetDict.TryAdd(resourceName, resource);
    /// <summary>
    /// Asset names are case-sensitive, unlike bundle names, which the key puts in lower case. An
    /// unknown name gives null.
    /// </summary>
    public object? Get(string resourceName) => AssetDict.GetValueOrDefault(resourceName);

    // Agreed names that nothing uses at present.
    public string BundleName => bundleName;
    public bool Has(string resourceName) => AssetDict.ContainsKey(resourceName);
}

/// <summary>A source of assets. Each bundle is read once as a whole; after that, getting an asset is a look-up.</summary>
public abstract class DAssetDownBase
{
    /// <summary>
    /// Both dictionaries hold the same DResources objects and must change together. A given bundle
    /// name alone makes the key: Table with an empty name gives "table", but with "Abc" it gives
    /// "abc", without the kind. Within one source, a name therefore stands for one bundle,
    /// whichever kind asks.
    /// </summary>
    private readonly Dictionary<string, DResources> _resourcesDict = [];
    private readonly Dictionary<EDAssetBundle, List<DResources>> _resourcesListDictByBundleType = [];

    /// <summary>The bundle's key and file name.</summary>
    public static string GenerateBundleKey(EDAssetBundle kind, string bundleName) =>
        (string.IsNullOrEmpty(bundleName) ? kind.ToString() : bundleName).ToLowerInvariant();

    /// <summary>
    /// Must return an empty array, not null, when the bundle is absent, since the result is looped
    /// over directly.
    /// </summary>
    protected abstract object[] ReadAll(EDAssetBundle kind, string key);
    protected abstract Task<object[]> ReadAllAsync(EDAssetBundle kind, string key);
    protected virtual void Release(string key, bool unloadAllLoadedObject) { }

    public bool HasBundle(EDAssetBundle kind, string bundleName) => _resourcesDict.ContainsKey(GenerateBundleKey(kind, bundleName));

    /// <param name="kind">The bundle's kind.</param>
    /// <param name="bundleName">Its name, where the kind has several.</param>
    /// <param name="refSkip">Makes no difference.</param>
    public async Task LoadAllAsync(EDAssetBundle kind, string bundleName, bool refSkip = false)
    {
        // The check comes before the await. If GetResource reads the same bundle meanwhile, both
        // results go into one entry, where the first asset of each name stays.
        if (!HasBundle(kind, bundleName))
            PushToResourceDictAssets(kind, bundleName, await ReadAllAsync(kind, GenerateBundleKey(kind, bundleName)));
    }

    public object? GetResource(EDAssetBundle kind, string assetName, string bundleName)
    {
        string key = GenerateBundleKey(kind, bundleName);
        // Reads synchronously if nothing was preloaded, so the caller waits for the whole bundle,
        // not just one asset.
        if (!_resourcesDict.ContainsKey(key)) PushToResourceDictAssets(kind, bundleName, ReadAll(kind, key));
        object? asset = _resourcesDict.GetValueOrDefault(key)?.Get(assetName);
        // Unpacking waits until an asset is asked for, so loading a bundle does not unpack
        // everything in it.
        if (asset != null) Bundle.Unpack(asset);
        return asset;
    }

    // A bundle without assets is not remembered, so the next call tries again.
    public void PushToResourceDictAssets(EDAssetBundle kind, string bundleName, object[] assets)
    {
        foreach (object asset in assets) PushToResource(kind, bundleName, asset);
    }

    public void PushToResource(EDAssetBundle kind, string bundleName, object asset)
    {
        string key = GenerateBundleKey(kind, bundleName);
        // An existing entry is added to and stays listed under the kind that created it.
        if (!_resourcesDict.TryGetValue(key, out var resources))
        {
            _resourcesDict.Add(key, resources = new(kind, bundleName));
            if (!_resourcesListDictByBundleType.TryGetValue(kind, out var list)) _resourcesListDictByBundleType.Add(kind, list = []);
            list.Add(resources);
        }
        resources.Add(Bundle.NameOf(asset), asset);
    }

    /// <summary>
    /// Builds a new list from bundles already loaded and reads nothing. A name found in two bundles
    /// appears twice, and the assets are not unpacked here.
    /// </summary>
    public List<KeyValuePair<string, object>> GetAllAssets(EDAssetBundle kind) =>
        [.. (_resourcesListDictByBundleType.GetValueOrDefault(kind) ?? []).SelectMany(bundle => bundle.AssetDict)];

    public void Unload(EDAssetBundle kind, string bundleName, bool unloadAllLoadedObject)
    {
        string key = GenerateBundleKey(kind, bundleName);
        // Release is called even if the bundle was not cached.
        Release(key, unloadAllLoadedObject);
        // Uses the entry's own kind rather than the argument, because that is the list it was put
        // in.
        if (_resourcesDict.Remove(key, out var resources)) _resourcesListDictByBundleType[resources.BundleType].Remove(resources);
    }

    public void UnloadAllByBundleType(EDAssetBundle kind, bool unloadAllLoadedObject)
    {
        // A kind with nothing cached ends here, without any Release.
        if (!_resourcesListDictByBundleType.Remove(kind, out var list)) return;
        foreach (var resources in list)
        {
            Release(resources.BundleKey, unloadAllLoadedObject);
            _resourcesDict.Remove(resources.BundleKey);
        }
    }

    public void UnloadAll(bool unloadAllLoadedObject)
    {
        // The dictionaries are cleared only after the loop, which runs over their keys.
        foreach (string key in _resourcesDict.Keys) Release(key, unloadAllLoadedObject);
        _resourcesDict.Clear();
        _resourcesListDictByBundleType.Clear();
    }
}

/// <summary>Built-in assets, in one folder per kind.</summary>
public sealed class DAssetDownResources : DAssetDownBase
{
    /// <summary>
    /// The key plays no part: two bundle names of one kind give two entries with the same assets.
    /// </summary>
    protected override object[] ReadAll(EDAssetBundle kind, string key) => Resources.LoadAll<object>(kind.ToString());
    /// <summary>
    /// Reads at once and returns a finished task, so LoadAllAsync does not pause here.
    /// </summary>
    protected override Task<object[]> ReadAllAsync(EDAssetBundle kind, string key) => Task.FromResult(ReadAll(kind, key));

    // Agreed names that nothing uses at present.
    public static bool IsIncludeBundleType(EDAssetBundle kind, EDAssetBundle min, EDAssetBundle max) => kind > min && kind < max;
}

/// <summary>Downloaded assets.</summary>
public sealed class DAssetDownAssetBundle : DAssetDownBase
{
    /// <summary>
    /// The empty result for a bundle not yet there is not cached, so a request after the download
    /// finds it.
    /// </summary>
    protected override object[] ReadAll(EDAssetBundle kind, string key) =>
        DAssetBundleManager.Instance.HasBundle(key) ? DAssetBundleManager.Instance.GetAllAssets(key) : [];
    protected override async Task<object[]> ReadAllAsync(EDAssetBundle kind, string key) =>
        DAssetBundleManager.Instance.HasBundle(key) ? await DAssetBundleManager.Instance.GetAllAssetsAsync(key) : [];
    protected override void Release(string key, bool unloadAllLoadedObject) =>
        DAssetBundleManager.Instance.UnloadAssetBundle(key, unloadAllLoadedObject);
}
