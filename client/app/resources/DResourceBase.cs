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

    /// <summary>Reads a whole bundle while the game goes on. What isn't on this device is left out.</summary>
    public IEnumerator<Wait> LoadAllAsync(EDAssetBundle kind, string bundleName = "",
        EDResourceUnloadType unloadType = EDResourceUnloadType.SceneMoveUnload)
    {
        var load = Source(kind).LoadAllAsync(kind, bundleName);
        if (!load.IsCompleted) yield return Wait.For(load);
        if (load.Exception?.InnerException is { } error) ExceptionDispatchInfo.Throw(error);
    }

    /// <summary>The asset, or of an object template the component. Its bundle is read at once, if it hasn't been yet.</summary>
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

    /// <summary>What was taken from the bundle lives on.</summary>
    public void Unload(EDAssetBundle kind, string bundleName) => Source(kind).Unload(kind, bundleName, unloadAllLoadedObject: false);

    public void UnloadAllByBundleType(EDAssetBundle kind, bool unloadAllLoadedObject) =>
        Source(kind).UnloadAllByBundleType(kind, unloadAllLoadedObject);

    public void UnloadAll(bool unloadAllLoadedObject)
    {
        _builtIn.UnloadAll(unloadAllLoadedObject);
        _downloaded.UnloadAll(unloadAllLoadedObject);
    }
}

public enum EDownLoadType { Resources, AssetBundle, Max }

/// <summary>How long a caller wants what it loads. It only says so: what goes when is decided by <see cref="DResourceSystem"/>.</summary>
public enum EDResourceUnloadType { SceneMoveUnload, DontDestroy, Max }

public sealed class DTextResource : DResourceBase<TextAsset>;
public sealed class DSpriteAtlasResource : DResourceBase<SpriteAtlas>;
public sealed class DEffectResource : DResourceBase<DEffectEmitter>;
public sealed class DBehaviorTreeAssetResource : DResourceBase<TextAsset>;
public sealed class DSkeletonAssetResource : DResourceBase<SkeletonData>;
public sealed class DSpineAtlasResource : DResourceBase<SpriteAtlas>;
public sealed class DGameObjectResource : DResourceBase<GameObject>;
public sealed class DAnimationClipResource : DResourceBase<Clip>;
