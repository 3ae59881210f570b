/*
 * Shows a stamp image and plays its clip together with an effect that is loaded on demand.
 * SetOrder loads the effect, so until it has been called Play animates only the image.
 * PlayLittleImfect needs neither the clip nor the effect.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The stamp on a completed task, with its animation.</summary>
public sealed class DStampUI : Component
{
    public const string CLEAR_MARK_ANI_CLIP = "MissionClear";
    private const string EffectName = "Effect_Mission_Reward_Stamp";

    [Wired] private Image _stampImage = null!;
    [Wired] private ClipPlayer _stampAni = null!;
    private DSortingOrderComponent? _stampEffectOrder;

    public Image StampImage => _stampImage;

    public void SetOrder(int baseOrder)
    {
        // Loaded once and then reused; after a null result the next call tries again.
        _stampEffectOrder ??= DSortingOrderComponent.Load(EffectName, Transform, EDAssetBundle.UICommonEffect);
        _stampEffectOrder?.SetSortingOrder(baseOrder, 1);
    }

    public void Play()
    {
        _stampAni.Play(CLEAR_MARK_ANI_CLIP);
        _stampEffectOrder?.EffectEmitter?.PlayEffectEmitter(false, null);
    }

    public void ActiveStamp(bool isActive)
    {
        _stampImage.GameObject.SetActive(isActive);
        _stampImage.Transform.LocalScale = System.Numerics.Vector3.One;
    }

    /// <summary>Animates only the image, without the effect.</summary>
    public void PlayLittleImfect(Curve? curve)
    {
        // Without a popup the image shrinks from scale 2 to 1. The popup's values don't affect the
        // fade below.
        var (start, duration) = DCompanyMissionPopup.StaticInstance is { } popup
            ? (popup.TEST_STAMP_STARTSCALE, popup.TEST_STAMP_DURATION)
            : (2, 0.15f);
        DUIUtil.DoGraphicAlpha(_stampImage, 0, 1, 0.15f);
        StartRoutine(
            DUIUtil.DoToScale(_stampImage.Transform, duration, System.Numerics.Vector3.One * start, System.Numerics.Vector3.One, curve));
    }
}
