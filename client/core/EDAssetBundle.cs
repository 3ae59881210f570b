namespace Vorna;

/// <summary>
/// The kinds of assets. The names matter: by default a kind's bundle and atlas are named after it. Kinds up to RESOURCE_MAX are built
/// in; MIN and MAX values delimit groups.
/// </summary>
public enum EDAssetBundle
{
    None = -1,
    RESOURCE_MIN, ResourcesTable, RESOURCE_MAX, CharacterSkeletonData, CHARACTER_DIORAMA_MIN, DioramaEnvobjAsset,
    DioramaBehavior, DioramaStageInfo,
    CHARACTER_DIORAMA_MAX, InGameCharacter, INGAME_CHARACTER_MIN, SkillScene, SkillInfo, SkillEffect,
    SkillSpine, INGAME_CHARACTER_MAX, SPRITE_MIN,
    SpriteAtlasCommonUI, Sprite_InGame_UI, Sprite_InGame_UI_Icon, Sprite_InGame_Block_Normal_Default, Sprite_InGame_Block_Bubble,
    Sprite_InGame_Block_Dusty, Sprite_InGame_Block_Item, Sprite_InGame_Block_Skill, Sprite_InGame_Block_Rainbow, Sprite_CharacterThumbnail,
    Sprite_CharacterThumbnailFace, Sprite_Tutorial, Sprite_Loading, Sprite_Event_Icon, SPRITE_MAX,
    ANIMATION_MIN, Animation_UI, ANIMATION_MAX,
    SkillSound, SOUND_MIN, commonSndPrefab, ingameSndPrefab, outgameSndPrefab, SOUND_MAX, DioramaEffect, EFFECT_MIN, InGameCommonEffect,
    UICommonEffect, EFFECT_MAX, SCENEOBJECT_MIN, LobbyObjects, SCENEOBJECT_MAX, SPINE_MIN, UI_Spines,
    TutorialSpine, SPINE_MAX, UNIT_MIN, Table,
    DioramaLandData, DioramaLandFilter, DioramaCommonBehavior, CommonSkillInfo, Tutorial, UNIT_MAX, Fonts, FONT_MIN, GodoB_SDF,
    NotoSansCJKtc_Bold_SDF, NotoSansThai_CondensedBold_SDF, TBRGDE_0PP_SDF, FONT_MAX, StampMissionEvent, CollectEvent_001, CollectEvent_002,
    CollectEvent_003, CollectEvent_Common_Effect, CollectEvent_001_Effect, CollectEvent_002_Effect, CollectEvent_SoundPrefab, Max
}
