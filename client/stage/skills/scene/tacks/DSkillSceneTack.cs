using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public enum eSkillSceneActState { None = -1, Ready, Start, Play, End }

public enum EDSkillSceneTackType { None, Background, Effect, FieldsEffect, DirectEffect, Spine, UseSkill, Masking, CombineSkill, Sound }

/// <summary>One timed action of a cut-in, with a clock of its own.</summary>
public class DSkillSceneTack
{
    protected const float FrameTime = 0.1f;

    protected float _timeLapse;

    /// <summary>While this is set, the tack keeps playing past its end time.</summary>
    protected bool _holdEndState;

    private eSkillSceneActState _actState;

    public string Title { get; private set; } = "";
    public int StartFrame { get; private set; }

    /// <summary>Its length; the last frame is not waited for.</summary>
    public int EndFrame { get; private set; }

    public int Layer { get; set; }
    public int LayerRange { get; private set; }
    public DSkillSceneSystem SkillSceneSystem { get; private set; } = null!;
    public string CharacterResourceID { get; private set; } = "";
    public int TimeLineID { get; private set; }
    public int TackID { get; private set; }
    public float Duration => EndFrame * FrameTime;
    public int SortingOrder => Layer + LayerRange;

    /// <summary>The effects that it has played; they are returned when it ends.</summary>
    public HeldEffects Effects { get; } = new();

    protected float EndTime => (StartFrame + EndFrame - 1) * FrameTime;

    /// <summary>False for the kinds that always use their timeline's layer and ignore the file's offset.</summary>
    protected virtual bool UsesLayerRange => true;

    /// <summary>Whether a later tack of its kind on its timeline keeps showing what it shows.</summary>
    protected bool IsFollowed => SkillSceneSystem.IsRemainSameTypeByTimeLine(GetTackType(), TimeLineID, StartFrame);

    public virtual EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.None;

    public void Bind(DSkillSceneSystem sceneSystem, string characterResourceId) =>
        (SkillSceneSystem, CharacterResourceID) = (sceneSystem, characterResourceId);

    public void SetTack(int timelineId, int tackId) => (TimeLineID, TackID) = (timelineId, tackId);

    public void Initilize(string title, int start, int length, int layerRange) =>
        (Title, StartFrame, EndFrame, LayerRange) = (title, start, length, UsesLayerRange ? layerRange : 0);

    /// <summary>Runs once, before the first play.</summary>
    public virtual IEnumerator<Wait> LoadAsync() { yield break; }

    /// <summary>Rewinds the tack when its scene begins.</summary>
    public void Reset()
    {
        (_timeLapse, _actState) = (0, eSkillSceneActState.Ready);
        OnReady();
    }

    public void HoldEndFinish() => _holdEndState = false;

    public bool IsEnd() => _actState is eSkillSceneActState.None or eSkillSceneActState.End;

    // The state changes before the hook: a hook may end the scene, and one that fails must not be run again and again.
    public void UpdateTack(float delta)
    {
        _timeLapse += delta;
        switch (_actState)
        {
            case eSkillSceneActState.Ready when _timeLapse > StartFrame * FrameTime:
                _actState = eSkillSceneActState.Play;
                OnPlay();
                break;
            case eSkillSceneActState.Play:
                try { UpdatePlay(delta); }
                finally { if (_timeLapse > EndTime && !_holdEndState) End(); }
                break;
            case eSkillSceneActState.End:
                _actState = eSkillSceneActState.None;
                break;
        }
    }

    /// <summary>Ends the tack at once, even if it hasn't begun.</summary>
    public virtual void ForceEnd() => End();

    private void End()
    {
        _actState = eSkillSceneActState.End;
        HoldEndFinish();
        Effects.ReturnAll();
        OnEnd();
    }

    protected virtual void OnReady() { }
    protected virtual void OnPlay() { }
    protected virtual void UpdatePlay(float delta) { }
    protected virtual void OnEnd() { }

    /// <summary>The scene's current skill; null if that is not the one asked for or has nothing to act on.</summary>
    protected DSkill? UsableSkill(int skillId) => SkillSceneSystem.IsUseSkill(skillId) ? SkillSceneSystem.GetRegisterSkill() : null;

    /// <summary>An effect of the character's bundle, or else a common one.</summary>
    public DEffectEmitter? PlayEffect(string? name, Vector3 position, int sortingOrder)
    {
        var effect = DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCharacter, name, position, false, null, sortingOrder,
            DSkillSceneSystem.InGameName(CharacterResourceID));
        Effects.Add(effect);
        return effect;
    }
}
