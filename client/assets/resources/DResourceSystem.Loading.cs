/*
 * Brings assets into memory ahead of use, in routines that spread the work over frames.
 * LoadAllAsync picks the typed resource store that reads a kind, and the startup, lobby and stage
 * routines string such loads together. InitializeCDNDownAfter must wait for the download, since
 * loading a bundle that isn't there does nothing. InitializeLobby and PreLoadForInGame then create
 * the sound controllers and request the atlases of their scene. The public methods return routines
 * that load only while they run, so a caller has to start them or wait for them.
 */
using Vorna.Engine;
using static Vorna.EDAssetBundle;

namespace Vorna;

// Preloading, so that nothing is read from disk during play.
public sealed partial class DResourceSystem
{
    private static readonly EDAssetBundle[] CommonSprites = [SpriteAtlasCommonUI, Sprite_CharacterThumbnail, Sprite_CharacterThumbnailFace];
    private static readonly EDAssetBundle[] StageSprites =
    [
        Sprite_InGame_UI, Sprite_InGame_UI_Icon, Sprite_InGame_Block_Normal_Default, Sprite_InGame_Block_Dusty,
        Sprite_InGame_Block_Bubble, Sprite_InGame_Block_Rainbow, Sprite_InGame_Block_Item, Sprite_InGame_Block_Skill
    ];

    /// <summary>Loads everything of a kind. Kinds that are not listed are read when they are first asked for.</summary>
    public IEnumerator<Wait> LoadAllAsync(EDAssetBundle kind)
    {
        // Read on each call, whatever the kind. The row lists below are also fetched during the
        // call and not when the routine runs, so the diorama kinds need their game data in place
        // before LoadAllAsync is called.
        var dioramas = GameData.DioramaDescriptorManager;
        return kind switch
        {
            ResourcesTable or Table => TextResource.LoadAllAsync(kind),
            DioramaEnvobjAsset =>
                Each(dioramas.GetSpineEnvObjectDatas(), row => SkeletonAssetResource.LoadAllAsync(kind, row.DioramaResourceID)),
            DioramaBehavior => Each(GameData.CharacterDescriptorManager.Values(), row =>
                BehaviorTreeAssetResource.LoadAllAsync(kind, dioramas.GetDioramaData(row.DioramaId).ResourceID)),
            SpriteAtlasCommonUI or Sprite_InGame_UI or Sprite_CharacterThumbnail or Sprite_CharacterThumbnailFace
                or Sprite_Tutorial or Sprite_Loading
                or StampMissionEvent or CollectEvent_001 or CollectEvent_002 or CollectEvent_003 => SpriteAtlasResource.LoadAllAsync(kind),
            Animation_UI => AnimationClipResource.LoadAllAsync(kind),
            outgameSndPrefab or LobbyObjects => GameObjectResource.LoadAllAsync(kind),
            DioramaEffect =>
                Each(dioramas.GetEffectEnvObjectDatas(), row => EffectResource.LoadAllAsync(kind, DioramaEffectBundle + row.Series)),
            InGameCommonEffect or UICommonEffect or CollectEvent_Common_Effect or CollectEvent_001_Effect or CollectEvent_002_Effect =>
                EffectResource.LoadAllAsync(kind),
            EDAssetBundle.DioramaLandData => SkeletonAssetResource.LoadAllAsync(kind),
            DioramaLandFilter => SpineAtlasResource.LoadAllAsync(kind),
            _ => Nothing()
        };

        static IEnumerator<Wait> Each<T>(IEnumerable<T> rows, Func<T, IEnumerator<Wait>> load)
        {
            // One row at a time: the next load is created only when the previous one has ended.
            // For DioramaEffect, rows with the same Series ask for the same bundle again.
            foreach (var row in rows) yield return Wait.For(load(row));
        }

        // An empty routine instead of null lets callers wait for an unlisted kind without a check.
        static IEnumerator<Wait> Nothing() { yield break; }
    }

    public IEnumerator<Wait> LoadGameObject(EDAssetBundle kind, string bundleName) => GameObjectResource.LoadAllAsync(kind, bundleName);
    /// <summary>
    /// The unload type is only passed on; the load itself doesn't depend on it.
    /// </summary>
    public IEnumerator<Wait> LoadCharacterSkeletonAsset(string characterResourceId,
        EDResourceUnloadType unloadType = EDResourceUnloadType.SceneMoveUnload) =>
        SkeletonAssetResource.LoadAllAsync(CharacterSkeletonData, characterResourceId, unloadType);
    /// <summary>
    /// Needs its own method because LoadAllAsync doesn't list DioramaCommonBehavior and would do
    /// nothing for it.
    /// </summary>
    public IEnumerator<Wait> LoadDioramaCommonBehavior() => BehaviorTreeAssetResource.LoadAllAsync(DioramaCommonBehavior);

    public IEnumerator<Wait> LoadCharacterDiorama(DDioramaDataDescriptor dioramaDescriptor)
    {
        string id = dioramaDescriptor.ResourceID;
        // The result is dropped, as the call is only meant to load the bundle, which happens
        // synchronously. The ID serves as both asset and bundle name. The frame between the two
        // reads keeps them from adding up to one long pause.
        BehaviorTreeAssetResource.GetResource(DioramaBehavior, id, id);
        yield return Wait.Frame;
        TextResource.GetResource(DioramaStageInfo, id, id);
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> InitializeIntroScenePreLoad() =>
        TextResource.LoadAllAsync(ResourcesTable, "", EDResourceUnloadType.DontDestroy);

    /// <summary>Loads the assets that the whole game uses, right after the download.</summary>
    public IEnumerator<Wait> InitializeCDNDownAfter()
    {
        // These atlases are needed last; they are read on other threads meanwhile.
        EDAssetBundle[] lastSprites =
        [
            Sprite_InGame_Block_Dusty, Sprite_InGame_Block_Bubble, Sprite_InGame_Block_Rainbow, Sprite_InGame_Block_Item,
            StampMissionEvent, CollectEvent_001, CollectEvent_002
        ];
        // ConvertAll starts all seven reads at once; a lazy Select would start each only when the
        // loop near the end reaches it. The atlas store is called directly because LoadAllAsync
        // doesn't list the block kinds and would return an empty routine for them.
        var reads = Array.ConvertAll(lastSprites, kind => StartRoutine(SpriteAtlasResource.LoadAllAsync(kind)));
        foreach (var kind in new[]
        {
            Table, SpriteAtlasCommonUI, Sprite_CharacterThumbnail, Sprite_CharacterThumbnailFace, LobbyObjects,
            UICommonEffect, Animation_UI, EDAssetBundle.DioramaLandData, DioramaLandFilter
        })
            yield return Wait.For(LoadAllAsync(kind));
        yield return Wait.For(LoadDioramaCommonBehavior());
        yield return Wait.For(LoadAllAsync(Sprite_InGame_UI));
        PackSprites(Sprite_InGame_UI, Sprite_InGame_UI_Icon);
        yield return Wait.For(LoadAllAsync(InGameCommonEffect));
        yield return Wait.For(SpriteAtlasResource.LoadAllAsync(Sprite_InGame_Block_Normal_Default));
        // All the early reads must have ended before PackSprites goes through the same kinds.
        foreach (var read in reads) yield return Wait.For(read);
        PackSprites(lastSprites);
        yield return Wait.For(LoadAllAsync(CollectEvent_Common_Effect));

        static void PackSprites(params EDAssetBundle[] kinds)
        {
            foreach (var kind in kinds) DSpritePackManager.Instance.CheckGenerateSpInstance(kind);
        }
    }

    public IEnumerator<Wait> InitializeLobby()
    {
        yield return Wait.For(DSoundPlayer.CreateAudioController(commonSndPrefab, "AudioController_Common"));
        yield return Wait.For(DSoundPlayer.CreateAudioController(outgameSndPrefab, "AudioController_outgame"));
        UnpackSprites(CommonSprites);
        // Without user data or an equipped character the routine ends here, so steps that don't
        // depend on the character belong above this line.
        if (User.RPCharacterInfo.CurrentValue?.equippedCharacter is not { } equipped) yield break;
        var character = GameData.CharacterDescriptorManager.Get(equipped.id);
        yield return Wait.For(LoadCharacterSkeletonAsset(character.ResourceId));
        yield return Wait.For(LoadCharacterDiorama(character.DioramaDataDescriptor));
    }

    public IEnumerator<Wait> PreLoadForInGame()
    {
        yield return Wait.For(DSoundPlayer.CreateAudioController(commonSndPrefab, "AudioController_Common"));
        yield return Wait.For(DSoundPlayer.CreateAudioController(ingameSndPrefab, "AudioController_ingame"));
        // Both event effects are loaded, whichever event is running.
        if (InGameData.HasCollectEvent)
        {
            yield return Wait.For(LoadAllAsync(CollectEvent_001_Effect));
            yield return Wait.For(LoadAllAsync(CollectEvent_002_Effect));
            yield return Wait.For(DSoundPlayer.CreateAudioController(CollectEvent_SoundPrefab, "AudioController_CollectEvent"));
        }
        // Comes after the last CreateAudioController, so that the refresh follows every controller
        // created here.
        DSoundPlayer.RefreshVolume();
        UnpackSprites(CommonSprites);
        UnpackSprites(StageSprites);
    }

    // Requesting an atlas decodes its textures, which would otherwise happen when they are first drawn.
    private void UnpackSprites(EDAssetBundle[] kinds)
    {
        // The atlas is requested under the name of its enum member, such as "Sprite_InGame_UI", so
        // renaming a member changes which asset is asked for.
        foreach (var kind in kinds) GetSpriteAtlasResource(kind, kind.ToString());
    }
}
