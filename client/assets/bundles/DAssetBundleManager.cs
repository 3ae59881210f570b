using GAssetBundle.Web;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Downloads bundles into the cache and opens them from there, each once and after its dependencies. Two loads of the same bundle must
/// not run at the same time.
/// </summary>
public sealed class DAssetBundleManager
{
    private sealed record DLoadedAssetBundle(Bundle? AssetBundle)
    {
        /// <summary>How many loads have ended with it.</summary>
        public int RefCount { get; set; } = 1;
        /// <summary>Requested directly, not just as a dependency.</summary>
        public bool IsRequested { get; set; }
    }

    private const string ManifestName = "AssetBundleManifest";

    private readonly Dictionary<string, DLoadedAssetBundle> _loadedAssetBundleMap = [];
    private string _assetBundleUrl = "";
    private Dictionary<string, string>? _headers;

    private static DAssetBundleManager? _instance;
    private static int _run;

    /// <summary>Begins anew with each run of the loop, like the other singletons.</summary>
    public static DAssetBundleManager Instance
    {
        get
        {
            if (_instance == null || _run != Loop.Run) (_instance, _run) = (new(), Loop.Run);
            return _instance;
        }
    }

    /// <summary>Whether bundles come from the build output and none is downloaded, as in the gallery, tests and tools.</summary>
    public static bool UsesBuildOutput { get; set; }

    /// <summary>The bundles' dependencies; null until the content server has been contacted.</summary>
    public BundleManifest? Manifest { get; internal set; }
    public DAssetBundleCache AssetbundleCache { get; } = new();
    /// <summary>The content server's list as it is now.</summary>
    public DAssetBundleVersion? CDNVersions { get; set; }

    public static string GetPlatformName() => "Android";

    /// <summary>Fetches the manifest.</summary>
    /// <exception cref="WebRequestErrorException">The server can't be reached.</exception>
    /// <exception cref="InvalidDataException">It has no manifest.</exception>
    public Task ConnectToServer(string url, Dictionary<string, string>? headers = null)
    {
        _headers = headers;
        _assetBundleUrl = $"{url}/{GetPlatformName()}/AssetBundles/";
        return DownloadAssetBundleManifest(GetPlatformName());
    }

    public async Task DownloadAssetBundleManifest(string assetBundleName)
    {
        var bundle = await DownloadAssetBundle(assetBundleName);
        Manifest = bundle?.Load<BundleManifest>(ManifestName) ?? throw new InvalidDataException("The content server has no manifest.");
        bundle.Unload(withObjects: false);
    }

    /// <summary>Fetches a bundle without keeping it.</summary>
    public Task<Bundle?> DownloadAssetBundle(string assetBundleName) =>
        WebRequestProcedure.GetAssetBundle(_assetBundleUrl + assetBundleName, _headers);

    /// <summary>Fetches a bundle into the cache. Returns false after an error that it has told to the listener.</summary>
    /// <exception cref="WebRequestErrorException">The server can't be reached, and nobody listens.</exception>
    /// <exception cref="IOException">The download is damaged or can't be written, and nobody listens.</exception>
    public async Task<bool> DownloadAndCacheAsBinary(DAssetBundleVesionData versionData, IProgress<float>? progress = null,
        Action<Exception>? onError = null)
    {
        try
        {
            string url = _assetBundleUrl + versionData.bundleName;
            AssetbundleCache.Save(versionData, await WebRequestProcedure.GetAndGetBytes(url, _headers, progress));
            return true;
        }
        catch (Exception error) when (onError != null)
        {
            onError(error);
            return false;
        }
    }

    /// <summary>Downloads a bundle and its dependencies unless they are cached in the versions of <see cref="CDNVersions"/>.</summary>
    public async Task DownloadAndCacheAllDependenciesAsBinary(DAssetBundleVesionData versionData, IProgress<float> downloadProgress)
    {
        var needed = AllDependencies(versionData.bundleName).ToHashSet();
        var records = (CDNVersions?.bundles ?? []).Where(data => needed.Contains(data.bundleName)).Append(versionData);
        var lacking = FilteringAssetBundleList([.. records]);
        var progress = new AssetBundleDownloadProgress(downloadProgress, lacking.Count);
        foreach (var data in lacking)
        {
            await DownloadAndCacheAsBinary(data, progress);
            progress.Next();
        }
        RefreshMeta();
        progress.Complete();
    }

    private IEnumerable<string> AllDependencies(string name) => Dependencies(name).SelectMany(one => AllDependencies(one).Append(one));

    public bool HasBundle(string bundleName) =>
        UsesBuildOutput ? File.Exists(BuiltFile(bundleName)) : AssetbundleCache.HasBundle(bundleName);
    public void RefreshMeta() => AssetbundleCache.RefreshBundleMetaDict();
    public List<DAssetBundleVesionData> FilteringAssetBundleList(List<DAssetBundleVesionData> versionDataList) =>
        AssetbundleCache.FilterBundleList(versionDataList);

    /// <summary>Everything will be downloaded again at the next start.</summary>
    public void ResetBundleCache()
    {
        IntroSceneHandler.IsConnectedServer = false;
        AssetbundleCache.RemoveVersionFile();
        UnloadAllAssetBundle(false);
    }

    public Bundle? GetAssetBundle(string assetBundleName)
    {
        var loaded = LoadDependencies(assetBundleName);
        loaded.IsRequested = true;
        return loaded.AssetBundle;
    }

    public async Task<Bundle?> GetAssetBundleAsync(string assetBundleName)
    {
        var loaded = await LoadDependenciesAsync(assetBundleName);
        loaded.IsRequested = true;
        return loaded.AssetBundle;
    }

    /// <summary>All assets that can be read, in the bundle's order.</summary>
    public object[] GetAllAssets(string assetBundleName) =>
        GetAssetBundle(assetBundleName) is { } bundle ? [.. bundle.AssetNames.Select(bundle.Load).OfType<object>()] : [];

    /// <summary>Like <see cref="GetAllAssets"/>, but reads on several threads.</summary>
    public async Task<object[]> GetAllAssetsAsync(string assetBundleName) =>
        await GetAssetBundleAsync(assetBundleName) is { } bundle
            ? [.. (await Task.WhenAll(bundle.AssetNames.Select(bundle.LoadAsync))).OfType<object>()]
            : [];

    private DLoadedAssetBundle LoadDependencies(string name)
    {
        if (_loadedAssetBundleMap.TryGetValue(name, out var loaded)) return loaded;
        foreach (string dependency in Dependencies(name)) LoadDependencies(dependency);
        return Keep(name, UsesBuildOutput ? Bundle.Open(BuiltFile(name)) : AssetbundleCache.Load(name));
    }

    private async Task<DLoadedAssetBundle> LoadDependenciesAsync(string name)
    {
        if (_loadedAssetBundleMap.TryGetValue(name, out var loaded)) return loaded;
        foreach (string dependency in Dependencies(name)) await LoadDependenciesAsync(dependency);
        if (_loadedAssetBundleMap.TryGetValue(name, out loaded))   // by another load meanwhile
        {
            loaded.RefCount++;
            return loaded;
        }
        return Keep(name, await (UsesBuildOutput ? Bundle.OpenAsync(BuiltFile(name)) : AssetbundleCache.LoadAsync(name)));
    }

    // One that couldn't be opened is tried again at the next request.
    private DLoadedAssetBundle Keep(string name, Bundle? bundle)
    {
        var loaded = new DLoadedAssetBundle(bundle);
        if (bundle != null) _loadedAssetBundleMap[name] = loaded;
        return loaded;
    }

    private static string BuiltFile(string name) => ContentFolder.File("server", GetPlatformName(), "AssetBundles", name);

    private IReadOnlyList<string> Dependencies(string name) => Manifest?.Dependencies(name) ?? [];

    /// <summary>Closes a bundle, and then its dependencies unless they are still in use.</summary>
    /// <param name="assetBundleName">Its name.</param>
    /// <param name="unloadAllLoadedObject">Also disposes the assets loaded from it.</param>
    public void UnloadAssetBundle(string assetBundleName, bool unloadAllLoadedObject)
    {
        if (!_loadedAssetBundleMap.TryGetValue(assetBundleName, out var loaded)) return;
        loaded.IsRequested = false;
        Release(assetBundleName, unloadAllLoadedObject);
    }

    private void Release(string name, bool unloadAllLoadedObject)
    {
        if (!_loadedAssetBundleMap.TryGetValue(name, out var loaded) || loaded.IsRequested) return;
        if (_loadedAssetBundleMap.Keys.Any(other => Dependencies(other).Contains(name))) return;
        _loadedAssetBundleMap.Remove(name);
        loaded.AssetBundle?.Unload(unloadAllLoadedObject);
        foreach (string dependency in Dependencies(name)) Release(dependency, unloadAllLoadedObject);
    }

    public void UnloadAllAssetBundle(bool unloadAllLoadedObject)
    {
        foreach (var loaded in _loadedAssetBundleMap.Values) loaded.AssetBundle?.Unload(unloadAllLoadedObject);
        _loadedAssetBundleMap.Clear();
    }

    // Agreed names that nothing uses at present.
    public T? GetAsset<T>(string assetBundleName, string assetName) where T : class =>
        GetAssetBundle(assetBundleName) is { } bundle ? LoadAssetFromAssetBundle<T>(bundle, assetName) : null;

    public async Task<T?> GetAssetAsync<T>(string assetBundleName, string assetName) where T : class =>
        await GetAssetBundleAsync(assetBundleName) is { } bundle ? await LoadAssetFromAssetBundleAsync<T>(bundle, assetName) : null;

    public T? LoadAssetFromAssetBundle<T>(Bundle bundle, string assetName) where T : class => bundle.Load<T>(assetName);
    public async Task<T?> LoadAssetFromAssetBundleAsync<T>(Bundle bundle, string assetName) where T : class =>
        await bundle.LoadAsync(assetName) as T;

    /// <summary>Whether the asset has been loaded. The bundle itself keeps it.</summary>
    public bool IsInLookup(string assetBundleName, string assetName) => GetAssetFromLookup(assetBundleName, assetName) != null;
    public T? GetAssetFromLookup<T>(string assetBundleName, string assetName) where T : class =>
        GetAssetFromLookup(assetBundleName, assetName) as T;
    public object? GetAssetFromLookup(string assetBundleName, string assetName) =>
        _loadedAssetBundleMap.GetValueOrDefault(assetBundleName)?.AssetBundle?.Loaded(assetName);
}
