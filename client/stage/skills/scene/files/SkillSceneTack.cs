using System.Text.Json.Serialization;

namespace Vorna;

public enum eSkillSceneType
{
    None = -1, BG, SpineAnimation, Effect, FieldsEffect, DirectEffect, UseSkill,
    Masking, CombineSkill, Sound, Max
}

/// <summary>One timed action as stored in the file of a cut-in. A file can name these kinds and no others.</summary>
[JsonDerivedType(typeof(SkillSceneTackBG))]
[JsonDerivedType(typeof(SkillSceneTackSpine))]
[JsonDerivedType(typeof(SkillSceneTackEffect))]
[JsonDerivedType(typeof(SkillSceneTackFieldsEffect))]
[JsonDerivedType(typeof(SkillSceneTackDirectEffect))]
[JsonDerivedType(typeof(SkillSceneTackUseSkill))]
[JsonDerivedType(typeof(SkillSceneTackMasking))]
[JsonDerivedType(typeof(SkillSceneTackCombineSkill))]
[JsonDerivedType(typeof(SkillSceneTackSound))]
public class SkillSceneTack
{
    public string Title = "";

    /// <summary>In tenths of a second.</summary>
    public int StartFrame;

    /// <summary>Its length in tenths of a second, despite the name.</summary>
    public int EndFrame;

    /// <summary>Added to the timeline's layer, by the kinds that use it.</summary>
    public int LayerRange;

    public int CharacterID;
    public string CharacterResourceID = "";

    public virtual eSkillSceneType GetSceneType() => eSkillSceneType.None;

    /// <summary>An entry without a kind gives a tack that does nothing and takes no time.</summary>
    public DSkillSceneTack ConvertGameData(DSkillSceneSystem sceneSystem, string characterResourceId)
    {
        var tack = CreateTack();
        tack.Bind(sceneSystem, characterResourceId);
        if (GetSceneType() != eSkillSceneType.None) tack.Initilize(Title, StartFrame, EndFrame, LayerRange);
        return tack;
    }

    protected virtual DSkillSceneTack CreateTack() => new();

    // Agreed names that nothing uses at present.
    public void SetCharacterInfo(int characterId, string characterResourceId) =>
        (CharacterID, CharacterResourceID) = (characterId, characterResourceId);
}

public static class GenerateSkillSceneTack
{
    /// <summary>A new entry for an editor; so far only backgrounds can be made that way.</summary>
    public static SkillSceneTack? CreateSkillSceneTack(eSkillSceneType sceneType) =>
        sceneType == eSkillSceneType.BG ? new SkillSceneTackBG() : null;
}
