using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a skeleton, most often the toy that casts, and may move and tint it.</summary>
public sealed class DSkillSceneTackSpine(SkillSceneTackSpine data) : DSkillSceneTack
{
    private DSpineObject? _spineObject;
    private double _timeTick;

    public bool IsInGameSpine => data.IsInGameSpine;
    public string SpineName => data.SpineName;
    public string AnimationName => data.AnimationName;
    public bool IsPlayAnimation => data.IsPlayAnimation;
    public bool IsColorChange => data.IsColorChange;
    public bool IsStartColor => data.IsStartColor;
    public Color StartColor => data.GetStartColor();
    public Color EndColor => data.GetEndColor();

    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Spine;

    public override IEnumerator<Wait> LoadAsync()
    {
        string name = SpineName ?? "";
        _spineObject = IsInGameSpine
            ? SkillSceneSystem.RentSpineSkeletonGraphic(TimeLineID, EDAssetBundle.InGameCharacter, DSkillSceneSystem.InGameName(name))
            : SkillSceneSystem.RentSpineSkeletonGraphic(TimeLineID, EDAssetBundle.CharacterSkeletonData, name);
        yield return Wait.Frame;
    }

    protected override void OnReady() => _spineObject?.SetSortingOrder(SortingOrder);

    protected override void OnPlay()
    {
        if (_spineObject is not { } spine) return;
        spine.GameObject.SetActive(true);
        if (IsPlayAnimation && spine.HasAnimation(AnimationName))
        {
            spine.ClearTrack(0);   // so that it doesn't blend from its last pose
            spine.SetAnimation(AnimationName, loop: false);
        }
        if (!IsColorChange) return;
        (_holdEndState, _timeTick) = (true, Clock.Time + Duration);
        spine.SetColorTween(Duration, IsStartColor ? StartColor : spine.GetColor(), EndColor, HoldEndFinish);
    }

    // A tint that is on schedule doesn't delay the tack's end. Only one that is overdue is waited for.
    protected override void UpdatePlay(float delta)
    {
        if (Clock.Time <= _timeTick) HoldEndFinish();
    }

    protected override void OnEnd()
    {
        if (!IsFollowed) _spineObject?.GameObject.SetActive(false);
    }

    // Agreed names that nothing uses at present.
    public int CharacterId => data.characterID;
}
