using System.Runtime.ExceptionServices;
using Vorna.Engine;

namespace Vorna;

/// <summary>The loaded assets of one type, by their kind, their name and, where a kind has several, their bundle.</summary>
public abstract class DResourceBase<T> where T : class
{
    private readonly DAssetDownResources _builtIn = new();
    private readonly DAssetDownAssetBundle _downloaded = new();

    public static EDownLoadType GetDownloadType(EDAssetBundle kind) =>
        (uint)kind > (uint)EDAssetBundle.RESOURCE_MAX ? EDownLoadType.AssetBundle : EDownLoadType.Resources;

    private DAssetDownBase Source(EDAssetBundle kind) => GetDownloadType(kind) == EDownLoadType.AssetBundle ? _downloaded : _builtIn;

    /// <summary>Loads a whole bundle in the background. Does nothing if it hasn't been downloaded.</summary>
    public IEnumerator<Wait> LoadAllAsync(EDAssetBundle kind, string bundleName = "",
        EDResourceUnloadType unloadType = EDResourceUnloadType.SceneMoveUnload)
    {
        var load = Source(kind).LoadAllAsync(kind, bundleName);
        if (!load.IsCompleted) yield return Wait.For(load);
        if (load.Exception?.InnerException is { } error) ExceptionDispatchInfo.Throw(error);
    }

    /// <summary>The asset, or for an object template its component. Loads the bundle synchronously if necessary.</summary>
    public T? GetResource(EDAssetBundle kind, string assetName, string bundleName) =>
        Source(kind).GetResource(kind, assetName, bundleName) switch
        {
            T asset => asset,
            GameObject template => template.Get<T>(),
            _ => null
        };

    public List<string> GetAssetNames(EDAssetBundle kind) =>
        [.. Source(kind).GetAllAssets(kind).Where(asset => asset.Value is T or GameObject).Select(asset => asset.Key)];

    public bool Has(EDAssetBundle kind, string bundleName) => Source(kind).HasBundle(kind, bundleName);

    /// <summary>Assets that were loaded from the bundle stay valid, whatever the last argument says.</summary>
    public void Unload(EDAssetBundle kind, string bundleName, bool unloadAllLoadedObject = false) =>
        Source(kind).Unload(kind, bundleName, unloadAllLoadedObject: false);

    public void UnloadAllByBundleType(EDAssetBundle kind, bool unloadAllLoadedObject) =>
        Source(kind).UnloadAllByBundleType(kind, unloadAllLoadedObject);

    public void UnloadAll(bool unloadAllLoadedObject)
    {
        _builtIn.UnloadAll(unloadAllLoadedObject);
        _downloaded.UnloadAll(unloadAllLoadedObject);
    }
}

public enum EDownLoadType { Resources, AssetBundle, Max }

/// <summary>
/// How long a caller needs what it loads. This is informational: <see cref="DResourceSystem"/> decides when assets are unloaded.
/// </summary>
public enum EDResourceUnloadType { SceneMoveUnload, DontDestroy, Max }

public sealed class DTextResource : DResourceBase<TextAsset>;
public sealed class DSpriteAtlasResource : DResourceBase<SpriteAtlas>;
public sealed class DEffectResource : DResourceBase<DEffectEmitter>;
public sealed class DBehaviorTreeAssetResource : DResourceBase<TextAsset>;
public sealed class DSkeletonAssetResource : DResourceBase<SkeletonData>;
public sealed class DSpineAtlasResource : DResourceBase<SpriteAtlas>;
public sealed class DGameObjectResource : DResourceBase<GameObject>;
public sealed class DAnimationClipResource : DResourceBase<Clip>;
