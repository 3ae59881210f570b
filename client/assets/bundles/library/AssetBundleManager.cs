using GAssetBundle.Web;
using Vorna.Engine;

namespace GAssetBundle;

/// <summary>
/// Downloads bundles and their dependencies on demand, with reference counting. Only tools use it; the game downloads all content at
/// the start, through <see cref="Vorna.DAssetBundleManager"/>.
/// </summary>
public sealed class AssetBundleManager
{
    private const string Platform = "Android";

    private sealed class LoadedAssetBundle(Bundle? assetBundle)
    {
        public Bundle? AssetBundle => assetBundle;
        public int RefCount { get; set; } = 1;
    }

    private readonly Dictionary<string, LoadedAssetBundle> _loadedAssetBundleMap = [];
    private string _assetBundleUrl = "";
    private Dictionary<string, string>? _headers;

    public static AssetBundleManager Instance { get; } = new();

    public BundleManifest? Manifest { get; private set; }

    /// <param name="url">The parent of the platform folders, ending in a slash.</param>
    /// <param name="headers">Sent with every download.</param>
    public async Task ConnectToServer(string url, Dictionary<string, string>? headers = null)
    {
        (_assetBundleUrl, _headers) = ($"{url}{Platform}/", headers);
        var bundle = await WebRequestProcedure.GetAssetBundle(_assetBundleUrl + Platform, headers);
        Manifest = bundle?.Load<BundleManifest>("AssetBundleManifest");
        bundle?.Unload(withObjects: false);
    }

    /// <summary>Calls must not overlap.</summary>
    public async Task<Bundle?> GetAssetBundle(string name, IProgress<float>? downloadProgress = null)
    {
        var missing = WithDependencies(name).Distinct().Where(one => !AssetBundleCache.IsCached(one, Manifest!.Hash(one)));
        await Download([.. missing], downloadProgress ?? EmptyProgress.Default);
        foreach (string one in WithDependencies(name))
        {
            if (_loadedAssetBundleMap.TryGetValue(one, out var loaded)) loaded.RefCount++;
            else _loadedAssetBundleMap.Add(one, new(await AssetBundleCache.Load(one)));
        }
        return _loadedAssetBundleMap[name].AssetBundle;
    }

    public async Task<T?> GetAsset<T>(string bundleName, string assetName, IProgress<float>? downloadProgress = null) where T : class =>
        await GetAssetBundle(bundleName, downloadProgress) is { } bundle ? await bundle.LoadAsync(assetName) as T : null;

    /// <summary>Releases the references of one call of <see cref="GetAssetBundle"/>.</summary>
    public void UnloadAssetBundle(string name)
    {
        foreach (string one in WithDependencies(name))
        {
            if (!_loadedAssetBundleMap.TryGetValue(one, out var loaded) || --loaded.RefCount > 0)
                continue;
            loaded.AssetBundle?.Unload(withObjects: false);
            _loadedAssetBundleMap.Remove(one);
        }
    }

    public void UnloadAllAssetBundle()
    {
        foreach (var loaded in _loadedAssetBundleMap.Values) loaded.AssetBundle?.Unload(withObjects: false);
        _loadedAssetBundleMap.Clear();
    }

    private async Task Download(List<string> names, IProgress<float> downloadProgress)
    {
        var progress = new AssetBundleDownloadProgress(downloadProgress, names.Count);
        foreach (string name in names)
        {
            AssetBundleCache.Save(name, Manifest!.Hash(name),
                await WebRequestProcedure.GetAndGetBytes(_assetBundleUrl + name, _headers, progress));
            progress.Next();
        }
        progress.Complete();
    }

    // The bundle's dependencies, with repeats if they are reached by several paths, and then the bundle itself.
    private IEnumerable<string> WithDependencies(string name) =>
        (Manifest?.Dependencies(name) ?? []).SelectMany(WithDependencies).Append(name);

    // Agreed names that nothing uses at present.
    public async Task<object?[]> GetAllAssets(string name, IProgress<float>? downloadProgress = null) =>
        await GetAssetBundle(name, downloadProgress) is { } bundle ? await Task.WhenAll(bundle.AssetNames.Select(bundle.LoadAsync)) : [];
}
