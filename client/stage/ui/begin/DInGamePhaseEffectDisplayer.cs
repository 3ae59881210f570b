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

    private DEffectEmitter? _bannerEffect, _trail;
    private int _bannerRental, _trailRental;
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
        if (this.Alive() == null
            || DDataManager.Instance.GameData.BlockDescriptorManager.GetPhaseEffectDescriptor(toyMachine.TotalMatchWeight) is not { } row)
            return;
        Effects.Return(_trail, _trailRental);
        int order = _phaseText.Get<DSortingOrderComponent>()!.SortingOrder - 101;
        _trail = Effects.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect, DEffectSymbolsInGameCommon.DustyBigTrail,
            Vector3.Zero, false, null, order);
        if (_trail == null)
        {
            ShowPhaseEffect(row);
            return;
        }
        _trailRental = _trail.Rental;
        _trail.Transform.SetParent(Transform);
        _trail.Transform.Position = toyMachine.Transform.Position;
        _trail.Transform.TowardMoveCurve(_frame.Transform, -45, _trailEffectDuration, 1.5f, () => ShowPhaseEffect(row));
    }

    public void ShowPhaseEffect(DPhaseEffectDescriptor row)
    {
        _isDisplayed = true;
        _frame.GameObject.SetActive(true);
        DSpriteUtil.SetSprite(_frame, EDAssetBundle.Sprite_InGame_UI, row.BgResId);
        _phaseText.Text = DDataManager.Instance.GameData.StringDescriptorManager.GetString(row.StringKey);
        Effects.Return(_bannerEffect, _bannerRental);
        _bannerEffect = Effects.RentRenewal(EDAssetBundle.InGameCommonEffect, row.EffectResId, Vector3.Zero, 500);
        if (_bannerEffect != null)
        {
            _bannerRental = _bannerEffect.Rental;
            _bannerEffect.Transform.SetParent(_frame.Transform);
            _bannerEffect.Transform.LocalPosition = Vector3.Zero;
            _bannerEffect.PlayEffectEmitter(null);
        }
        DSoundPlayer.PlaySound(row.SoundResId);
    }

    public void HidePhaseEffect()
    {
        _frame.GameObject.SetActive(false);
        _isDisplayed = false;
        Effects.Return(_bannerEffect, _bannerRental);
        _bannerEffect = null;
    }

    protected override void OnFrame()
    {
        if (!_isDisplayed) return;
        _elapsedTime += Clock.Delta;
        if (_elapsedTime < _phaseEffectDuration) return;
        HidePhaseEffect();
        _elapsedTime = 0;
    }
}
