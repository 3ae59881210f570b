/*
 * Shows the images that BGType names and tweens them to EndColor over the tack's length. Their
 * sorting order is set when the scene begins; showing and fading wait for the tack's own start. At
 * its end it hides them, unless a later background tack on the timeline takes over.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Fades the shade, the walls or both to a colour.</summary>
public sealed class DSkillSceneTackBG(SkillSceneTackBG data) : DSkillSceneTack
{
    private const float HurriedFade = 0.1f, HurriedEnd = 0.15f;

    private List<Image> _bgList = [];

    public eSkillTackStartType StartType => data.StartType;
    public EDSkillSceneTackBGType BGType => data.BGType;
    public Color StartColor => data.GetStartColor();
    public Color EndColor => data.GetEndColor();

    protected override bool UsesLayerRange => false;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Background;

    protected override void OnReady()
    {
        SkillSceneSystem.TargetBG.SetSortingOrder(BGType, SortingOrder);
        SkillSceneSystem.InGameController.InGameUI?.ChangeSkin(InGameUISkin.Skill);
    }

    protected override void OnPlay()
    {
        SkillSceneSystem.SetSkillSceneBG(BGType, true);
        _bgList = SkillSceneSystem.TargetBG.GetImage(BGType);
        if (StartType == eSkillTackStartType.Fixed)
            foreach (var image in _bgList) image.Color = StartColor;
        Fade(Duration);
    }

    private void Fade(float seconds)
    {
        foreach (var image in _bgList)
        {
            // A tween still running would go on changing the same colour; ForceEnd gets here in
            // mid-fade.
            Tweens.StopAll(image);
            image.ColorTo(EndColor, seconds).Ease(Ease.OutQuad);
        }
    }

    protected override void OnEnd()
    {
        if (!IsFollowed) SkillSceneSystem.SetSkillSceneBG(BGType, false);
        _bgList = [];
    }

    /// <summary>Finishes its fade quickly and ends a moment later, so that the shade doesn't jump.</summary>
    public override void ForceEnd()
    {
        if (!IsFollowed) Fade(HurriedFade);
        // The base method isn't called. With an EndTime of 2.9 the clock is set to 2.75, so
        // UpdateTack ends the tack 0.15 s later, after the 0.1 s fade.
        _timeLapse = EndTime - HurriedEnd;
    }

    // Agreed names that nothing uses at present.
    public float GoalTime => data.GoalTime;
}
