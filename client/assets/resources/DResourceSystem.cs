using Vorna.Engine;
using static Vorna.EDAssetBundle;

namespace Vorna;

/// <summary>
/// Looks up assets by kind, name and, for kinds with several bundles, bundle name. Missing assets are null. The other parts of this
/// class handle preloading and unloading.
/// </summary>
public sealed partial class DResourceSystem : DSingleton<DResourceSystem>
{
    private const string DioramaEffectBundle = "dio_eff_";

    public DTextResource TextResource { get; } = new();
    public DSpriteAtlasResource SpriteAtlasResource { get; } = new();
    public DEffectResource EffectResource { get; } = new();
    public DBehaviorTreeAssetResource BehaviorTreeAssetResource { get; } = new();
    public DSkeletonAssetResource SkeletonAssetResource { get; } = new();
    public DSpineAtlasResource SpineAtlasResource { get; } = new();
    public DGameObjectResource GameObjectResource { get; } = new();
    public DAnimationClipResource AnimationClipResource { get; } = new();

    public TextAsset? GetTextResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        TextResource.GetResource(kind, assetName, bundleName);

    /// <summary>Each kind of sprites has one atlas in its own bundle, so the bundle name is ignored.</summary>
    public SpriteAtlas? GetSpriteAtlasResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        SpriteAtlasResource.GetResource(kind, assetName, "");
    public SkeletonData? GetSkeletonAssetResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        SkeletonAssetResource.GetResource(kind, assetName, bundleName);
    public SpriteAtlas? GetSpineAtlasResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        SpineAtlasResource.GetResource(kind, assetName, bundleName);
    /// <summary>The template, to be instantiated by the caller.</summary>
    public GameObject? GetGameObjectResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        GameObjectResource.GetResource(kind, assetName, bundleName);
    public Clip? GetAnimationClipResource(EDAssetBundle kind, string assetName, string bundleName = "") =>
        AnimationClipResource.GetResource(kind, assetName, bundleName);

    /// <summary>
    /// A character's own effect wins over a common one of the same name. For an effect of a diorama, the bundle's name is its series.
    /// </summary>
    public DEffectEmitter? GetEffectResource(EDAssetBundle kind, string assetName, string bundleName = "") => kind switch
    {
        InGameCharacter =>
            EffectResource.GetResource(kind, assetName, bundleName) ?? EffectResource.GetResource(InGameCommonEffect, assetName, ""),
        DioramaEffect => GetDioramaEffect(assetName, bundleName),
        _ => EffectResource.GetResource(kind, assetName, bundleName)
    };

    /// <summary>Without a series, it uses the series of the diorama object that has this effect.</summary>
    public DEffectEmitter? GetDioramaEffect(string effectName, string series = "")
    {
        if (string.IsNullOrEmpty(series))
            series = GameData.DioramaDescriptorManager.GetEffectEnvObjectDatas()
                .FirstOrDefault(row => row.ResourceID == effectName)?.Series ?? "";
        return EffectResource.GetResource(DioramaEffect, effectName, DioramaEffectBundle + series);
    }

    /// <summary>A diorama's own behaviour tree, else the one that all share.</summary>
    public TextAsset? GetBehaviorAssetResource(string dioramaResourceId, string behaviorName) =>
        BehaviorTreeAssetResource.GetResource(DioramaBehavior, behaviorName, dioramaResourceId)
            ?? BehaviorTreeAssetResource.GetResource(DioramaCommonBehavior, behaviorName, "");

    public TextAsset? GetDioramaStageInfo(string dioramaResourceId) =>
        TextResource.GetResource(DioramaStageInfo, dioramaResourceId + "_stage", dioramaResourceId);

    /// <summary>The names of the loaded assets of a kind.</summary>
    public List<string> GetAssetNames(EDAssetBundle kind) => kind switch
    {
        CharacterSkeletonData or DioramaEnvobjAsset or UI_Spines or TutorialSpine or EDAssetBundle.DioramaLandData =>
            SkeletonAssetResource.GetAssetNames(kind),
        DioramaBehavior => BehaviorTreeAssetResource.GetAssetNames(kind),
        DioramaStageInfo or InGameCharacter or Table => TextResource.GetAssetNames(kind),
        SpriteAtlasCommonUI or Sprite_InGame_UI or Sprite_InGame_UI_Icon or Sprite_CharacterThumbnail
            or Sprite_CharacterThumbnailFace or Sprite_Tutorial or Sprite_Loading
            => SpriteAtlasResource.GetAssetNames(kind),
        DioramaEffect or InGameCommonEffect or UICommonEffect or CollectEvent_Common_Effect or CollectEvent_001_Effect
            or CollectEvent_002_Effect
            => EffectResource.GetAssetNames(kind),
        DioramaLandFilter => SpineAtlasResource.GetAssetNames(kind),
        _ => []
    };

    /// <summary>Creates the objects that every scene needs, whichever scene the game started in.</summary>
    public void InitailizeSceneLoad()
    {
        Ensure("LoadingIndicator");
        Ensure("TutorialSystem");

        static void Ensure(string name)
        {
            if (Find.ByName(name) != null || Resources.Load<GameObject>("Prefabs/" + name)?.Instantiate() is not { } made)
                return;
            made.Name = name;
            made.Persist();
        }
    }
}
