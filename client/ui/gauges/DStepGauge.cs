using Vorna.Engine;

namespace Vorna;

/// <summary>A row of steps, the first ones filled. A horizontal group on the same object lines them up.</summary>
public sealed class DStepGauge : Component
{
    private const string STEPUP_ANIM_NAME = "ui_stepup_gauge";

    [Wired] private Sprite _baseSpriteTemplate = null!, _stepSpriteTemplate = null!;
    [Wired] private Clip? _gaugeAnimClip;

    /// <param name="withAnimation">All steps pop, not only the new ones.</param>
    public void FillStep(int step, int maxStep, bool withAnimation)
    {
        var size = ((RectTransform)Transform).SizeDelta;
        size.X /= Get<HorizontalGroup>()!.Spacing + maxStep;
        var cells = ImageRow.Show(Transform, "step", maxStep, size);
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Sprite = i < step ? _stepSpriteTemplate : _baseSpriteTemplate;
            if (!withAnimation || _gaugeAnimClip == null) continue;
            var player = cells[i].GameObject.GetOrAdd<ClipPlayer>();
            player.Add(_gaugeAnimClip, STEPUP_ANIM_NAME);
            player.Play(STEPUP_ANIM_NAME);
        }
    }
}
