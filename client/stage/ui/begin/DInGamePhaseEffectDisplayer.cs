/*
 * Waits for messages that a toy machine has been disposed of and looks up a banner for its total
 * match weight. If there is one, a trail flies from the machine to the frame, and its arrival
 * calls ShowPhaseEffect. From then on OnFrame counts the time and hides the banner when its
 * duration is over.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a praise banner when a toy machine leaves after swallowing many blocks, with a trail that flies to it.</summary>
public sealed class DInGamePhaseEffectDisplayer : Component, IInGameUIComponent
{
    [Wired] private float _phaseEffectDuration = 1, _trailEffectDuration = 0.35f;
    [Wired] private Image _frame = null!;
    [Wired] private Label _phaseText = null!;

    /// <summary>
    /// Each holds one effect at most: the old one is returned before a new one is stored.
    /// </summary>
    private HeldEffect _bannerEffect, _trail;
    private bool _isDisplayed;
    private float _elapsedTime;

    private static DEffectSystem Effects => DEffectSystem.Instance;

    public void Init(DInGameController controller)
    {
        HidePhaseEffect();
        controller.MessageBroker.Receive<DustyDisposed>().Subscribe(OnDustyDisposed);
    }

    private void OnDustyDisposed(DustyDisposed message)
    {
        var toyMachine = message.DustyBlockActor;
        // The subscription isn't kept, so messages can still arrive when this component is gone.
        // Weights without a descriptor get no banner.
        if (this.Alive() == null
            || GameData.BlockDescriptorManager.GetPhaseEffectDescriptor(toyMachine.TotalMatchWeight) is not { } row)
            return;
        _trail.Return();
        // Places the trail 101 below the text in sorting order: a text at 300 gives 199.
        int order = _phaseText.Get<DSortingOrderComponent>()!.SortingOrder - 101;
        _trail = new(Effects.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect, DEffectSymbolsInGameCommon.DustyBigTrail,
            Vector3.Zero, false, null, order));
        // Without a trail there is no arrival to wait for, so the banner is shown at once.
        if (_trail.Emitter is not { } trail)
        {
            ShowPhaseEffect(row);
            return;
        }
        trail.Transform.SetParent(Transform);
        // The world position is set after the parenting, so that the flight starts exactly at the
        // machine.
        trail.Transform.Position = toyMachine.Transform.Position;
        trail.Transform.TowardMoveCurve(_frame.Transform, -45, _trailEffectDuration, 1.5f, () => ShowPhaseEffect(row));
    }

    public void ShowPhaseEffect(DPhaseEffectDescriptor row)
    {
        _isDisplayed = true;
        _frame.GameObject.SetActive(true);
        DSpriteUtil.SetSprite(_frame, EDAssetBundle.Sprite_InGame_UI, row.BgResId);
        _phaseText.Text = StringDescriptor.GetString(row.StringKey);
        _bannerEffect.Return();
        _bannerEffect = new(Effects.RentRenewal(EDAssetBundle.InGameCommonEffect, row.EffectResId, Vector3.Zero, 500));
        if (_bannerEffect.Emitter is { } banner)
        {
            banner.Transform.SetParent(_frame.Transform);
            banner.Transform.LocalPosition = Vector3.Zero;
            banner.PlayEffectEmitter(null);
        }
        DSoundPlayer.PlaySound(row.SoundResId);
    }

    public void HidePhaseEffect()
    {
        _frame.GameObject.SetActive(false);
        _isDisplayed = false;
        _bannerEffect.Return();
    }

    protected override void OnFrame()
    {
        if (!_isDisplayed) return;
        _elapsedTime += Clock.Delta;
        // With the default values a lone banner goes about 1.35 seconds after the message: 0.35
        // for the trail and 1 on display.
        if (_elapsedTime < _phaseEffectDuration) return;
        HidePhaseEffect();
        _elapsedTime = 0;
    }
}
