using Vorna.Engine;

namespace Vorna;

/// <summary>Loads a tool's assets, since the game's loading screen has not run before it.</summary>
public static class ToolAssets
{
    /// <summary>The bundles that homes and their toys need.</summary>
    public static readonly EDAssetBundle[] OfHomes =
    [
        EDAssetBundle.CharacterSkeletonData, EDAssetBundle.DioramaLandData, EDAssetBundle.DioramaBehavior,
        EDAssetBundle.DioramaCommonBehavior, EDAssetBundle.DioramaEnvobjAsset, EDAssetBundle.DioramaLandFilter, EDAssetBundle.DioramaEffect,
    ];

    /// <summary>The tables come first, since they say which bundles a kind has.</summary>
    public static IEnumerator<Wait> Load(EDAssetBundle[] kinds, Action onLoaded)
    {
        yield return Wait.For(ResourceSystem.LoadAllAsync(EDAssetBundle.Table));
        GameData.InitializeFromAsset();
        foreach (var kind in kinds) yield return Wait.For(ResourceSystem.LoadAllAsync(kind));
        onLoaded();
    }
}
