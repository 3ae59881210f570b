/*
 * Drops loaded assets at three scopes: the character and diorama kinds, one character with its
 * diorama, or everything. No cache is kept here; each method passes the call on to the resource
 * objects that the class holds, and each of those is asked separately. A kind or bundle name must
 * therefore go to the same resource object that loaded it.
 */
using Vorna.Engine;
using static Vorna.EDAssetBundle;

namespace Vorna;

// Unloading. With unloadAllLoadedObject, the assets loaded from the bundles are disposed too.
public sealed partial class DResourceSystem
{
    /// <summary>Unloads the assets of all characters and dioramas; the next scene loads those that it shows.</summary>
    public void UnloadSpecificResources(bool unloadAllLoadedObject)
    {
        BehaviorTreeAssetResource.UnloadAllByBundleType(DioramaBehavior, unloadAllLoadedObject);
        // InGameCharacter recurs in the next two loops because its skeletons, texts and effects
        // are held by three separate resource objects, and unloading from one leaves the others
        // loaded.
        foreach (var kind in new[] { CharacterSkeletonData, DioramaEnvobjAsset, InGameCharacter })
            SkeletonAssetResource.UnloadAllByBundleType(kind, unloadAllLoadedObject);
        foreach (var kind in new[] { DioramaStageInfo, InGameCharacter }) TextResource.UnloadAllByBundleType(kind, unloadAllLoadedObject);
        foreach (var kind in new[] { DioramaEffect, InGameCharacter }) EffectResource.UnloadAllByBundleType(kind, unloadAllLoadedObject);
        GameObjectResource.UnloadAllByBundleType(SkillSound, unloadAllLoadedObject);
    }

    /// <summary>The bundles of one character and its diorama.</summary>
    public void UnloadDioramaResource(DCharacterDescriptor characterDescriptor)
    {
        // The character supplies the skeleton and sound names, its diorama the rest.
        // InGameCharacter bundles are not touched here.
        var diorama = characterDescriptor.DioramaDataDescriptor;
        SkeletonAssetResource.Unload(CharacterSkeletonData, characterDescriptor.ResourceId);
        TextResource.Unload(DioramaStageInfo, diorama.ResourceID);
        // The prefix must be the one that GetDioramaEffect puts before the series, or the name
        // would not match the loaded bundle. Dioramas of one series share this bundle.
        EffectResource.Unload(DioramaEffect, DioramaEffectBundle + diorama.Series);
        BehaviorTreeAssetResource.Unload(DioramaBehavior, diorama.ResourceID);
        SkeletonAssetResource.Unload(DioramaEnvobjAsset, diorama.ResourceID);
        GameObjectResource.Unload(SkillSound, DSoundPlayer.SkillBundleName(characterDescriptor.Series));
    }

    /// <summary>Unloads all assets before a restart.</summary>
    public void ForceUnloadAll()
    {
        // With false, objects already loaded from the bundles are not disposed along with them.
        TextResource.UnloadAll(false);
        SpriteAtlasResource.UnloadAll(false);
        EffectResource.UnloadAll(false);
        BehaviorTreeAssetResource.UnloadAll(false);
        SkeletonAssetResource.UnloadAll(false);
        SpineAtlasResource.UnloadAll(false);
        AnimationClipResource.UnloadAll(false);
        GameObjectResource.UnloadAll(false);
        // The sprite manager has its own dictionary and skips any atlas found there, so without
        // this it would go on handing out the old sprites.
        DSpritePackManager.Instance.ClearAll();
        foreach (var bank in Find.All<SoundBank>(inactive: true)) bank.GameObject.DestroyNow();
    }

    // Agreed names that nothing uses at present.
    public void UnloadResource(EDAssetBundle kind, bool unloadAllLoadedObject)
    {
        // The kinds are grouped as in GetAssetNames, so a change to one switch belongs in both. A
        // kind not listed, such as SkillSound, does nothing.
        switch (kind)
        {
            case CharacterSkeletonData or DioramaEnvobjAsset or UI_Spines or TutorialSpine
                or EDAssetBundle.DioramaLandData:
                SkeletonAssetResource.UnloadAllByBundleType(kind, unloadAllLoadedObject); break;
            case DioramaBehavior: BehaviorTreeAssetResource.UnloadAllByBundleType(kind, unloadAllLoadedObject); break;
            case DioramaStageInfo or InGameCharacter or Table: TextResource.UnloadAllByBundleType(kind, unloadAllLoadedObject); break;
            case SpriteAtlasCommonUI or Sprite_InGame_UI or Sprite_InGame_UI_Icon or Sprite_CharacterThumbnail
                or Sprite_CharacterThumbnailFace or Sprite_Tutorial or Sprite_Loading:
                SpriteAtlasResource.UnloadAllByBundleType(kind, unloadAllLoadedObject);
                break;
            case DioramaEffect or InGameCommonEffect or UICommonEffect or CollectEvent_Common_Effect
                or CollectEvent_001_Effect or CollectEvent_002_Effect:
                EffectResource.UnloadAllByBundleType(kind, unloadAllLoadedObject);
                break;
            case DioramaLandFilter: SpineAtlasResource.UnloadAllByBundleType(kind, unloadAllLoadedObject); break;
        }
    }
}
