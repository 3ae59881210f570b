/*
 * Draws the fever gauge from two sources that take turns. Outside fever, the fever system's amount
 * is turned into a share and FillTo slides the bar there. During fever that subscription is
 * filtered out, and DoReduceByFeverTime sets the bar from the remaining seconds, then calls the
 * given callback. OnFrame blinks the outline while it is switched on. Initialize has to run before
 * the drain, which reads the fever system and the controller.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The fever gauge. It fills as blocks are removed and drains during fever.</summary>
public sealed class DInGameFeverGauge : Component, IInGameUISideComponent, IPointerEnter, IPointerExit
{
    [Wired]
    public sealed class DInGameFeverGaugeSkin
    {
        [Wired] internal Sprite GaugeBG = null!, Gauge = null!, FeverTextSprite = null!;
    }

    public const float INCREASE_GAUGE_DURATION = 0.15f;

    [Wired] private DInGameFeverGaugeSkin _defaultSkin = new(), _feverSkin = new();
    [Wired] private Transform? _panel;
    [Wired] private Image _gaugeBG = null!, _feverTextImg = null!, _fillGauge = null!, _fillOutline = null!;
    /// <summary>Seconds for the outline to fade in or out.</summary>
    public float FadeDuration = 0.075f, MinimumAlpha;

    private DInGameController _inGameController = null!;
    private DFeverSystem _feverSystem = null!;
    private Vector3 _panelLocalPos;
    /// <summary>
    /// _isFadeOutLine is true when the next fade goes up to full alpha, and false when it goes down
    /// to MinimumAlpha.
    /// </summary>
    private bool _isEnterPointer, _turnOnOutLine, _isFadeOutLine;
    private float _fadeElasedTime;
    private Tween _fill;

    /// <summary>Seconds of fever that are left.</summary>
    public float FeverTimeValue { get; private set; }
    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    public void Initialize(DInGameController controller)
    {
        _inGameController = controller;
        _feverSystem = controller.FactorManager.FeverSystem;
        // Kept as the resting place, so that ToggleSide mirrors from it and not from a position
        // that is already mirrored.
        if (_panel != null) _panelLocalPos = _panel.LocalPosition;
        // As a float it keeps the fraction in the division below: 30 of 120 gives a share of 0.25.
        float maxAmount = InGameData.FeverMaxAmount;
        // The full amount is emitted just before the state changes.
        _feverSystem.Gauge.Where(_ => _feverSystem.FeverState.CurrentValue == DFeverSystem.eFeverState.None)
            .Subscribe(amount => FillTo(amount / maxAmount));
        SetActiveOutLine(false);
        controller.InGameUI!.AddSideComponent(this);
    }

    private void FillTo(float share)
    {
        // A tween left running would overwrite the new value. Zero is set at once, while other
        // shares slide from whatever the bar shows now.
        _fill.Stop();
        if (share <= 0) _fillGauge.FillAmount = 0;
        else _fill = Tweens.Number(() => _fillGauge.FillAmount, value => _fillGauge.FillAmount = value, share, INCREASE_GAUGE_DURATION)
            .Ease(Ease.Linear).OwnedBy(this);
    }

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    /// <summary>
    /// Only Fever gets the fever art here. DFeverUI passes Fever when the skill skin is worn.
    /// </summary>
    private void Wear(InGameUISkin skin)
    {
        var art = skin == InGameUISkin.Fever ? _feverSkin : _defaultSkin;
        (_gaugeBG.Sprite, _fillGauge.Sprite, _feverTextImg.Sprite) = (art.GaugeBG, art.Gauge, art.FeverTextSprite);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e) => _isEnterPointer = true;
    void IPointerExit.OnPointerExit(PointerEvent e) => _isEnterPointer = false;

    protected override void OnFrame()
    {
        // the wheel changes only the display
        if (_isEnterPointer && Input.Wheel != 0) _fillGauge.FillAmount = Math.Clamp(_fillGauge.FillAmount + Input.Wheel * 0.1f, 0, 1);
        if (!_turnOnOutLine) return;
        // Every time FadeDuration has passed, the next fade starts in the other direction, which
        // makes the blink.
        _fadeElasedTime += Clock.Delta;
        if (_fadeElasedTime <= FadeDuration) return;
        _fadeElasedTime = 0;
        _fillOutline.FadeTo(_isFadeOutLine ? 1 : MinimumAlpha, FadeDuration);
        _isFadeOutLine = !_isFadeOutLine;
    }

    /// <summary>Makes the outline blink.</summary>
    public void SetActiveOutLine(bool isActive)
    {
        _turnOnOutLine = isActive;
        _fillOutline.GameObject.SetActive(isActive);
        // Switching off needs no reset, because switching on sets the timer and the direction
        // afresh.
        if (!isActive) return;
        (_fadeElasedTime, _isFadeOutLine) = (0, false);
        _fillOutline.FadeTo(0, FadeDuration);
    }

    /// <summary>Drains the gauge during fever. The end of the stage finishes it immediately.</summary>
    public IEnumerator<Wait> DoReduceByFeverTime(Action finish)
    {
        float feverTime = InGameData.FeverTime;
        FeverTimeValue = feverTime;
        // Otherwise the last filling tween would pull against the drain.
        _fill.Stop();
        SetActiveOutLine(true);
        while (true)
        {
            // A pause holds the remaining time, but the loop goes on and still notices the end of
            // the stage.
            if (!_feverSystem.IsPause)
            {
                FeverTimeValue -= Clock.Delta;
                // With a fever of 10 seconds, 7.5 seconds left give 0.75. The last step may go
                // below zero, so the share is clamped.
                _fillGauge.FillAmount = Math.Clamp(FeverTimeValue / feverTime, 0, 1);
            }
            if (FeverTimeValue <= 0 || _inGameController.IsCurrState<DInGameState_GameOver>()
                || _inGameController.IsCurrState<DInGameState_LastBonus>())
                break;
            yield return Wait.Frame;
        }
        // Runs while the outline is still on. In DFeverUI's use it calls Reset, which also clears
        // time left over when the stage ended early.
        finish();
        SetActiveOutLine(false);
    }

    public void Reset()
    {
        FeverTimeValue = 0;
        FillTo(0);
    }

    public void ToggleSide(Enum_Direction direction)
    {
        if (_panel != null) _panel.LocalPosition = DInGameUIManager.Mirrored(_panelLocalPos, direction);
    }
}
