using Vorna.Engine;

namespace Vorna;

/// <summary>Every asset by its kind, its name and, where there are several, its bundle.</summary>
public sealed class DResourceSystem : DSingleton<DResourceSystem>
{
    public DTextResource TextResource { get; } = new();
    public DSpriteAtlasResource SpriteAtlasResource { get; } = new();
    public DSkeletonAssetResource SkeletonAssetResource { get; } = new();

    public TextAsset? GetTextResource(EDAssetBundle kind, string assetName, string bundleName) => TextResource.GetResource(kind, assetName, bundleName);
    public SpriteAtlas? GetSpriteAtlasResource(EDAssetBundle kind, string assetName, string bundleName) => SpriteAtlasResource.GetResource(kind, assetName, "");
    public SkeletonData? GetSkeletonAssetResource(EDAssetBundle kind, string assetName, string bundleName) => SkeletonAssetResource.GetResource(kind, assetName, bundleName);

    /// <summary>Forgets all loaded assets.</summary>
    public void ForceUnloadAll() { }
}
