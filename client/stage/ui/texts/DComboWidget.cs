/*
 * Play shows a new count and sets the time at which blinking starts; OnFrame then compares the
 * combo's remaining time with it and switches the opacity of both labels. Initialize must come
 * first, since it finds the labels that SetAlpha colours.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the combo count, and blinks when the combo is about to expire.</summary>
public sealed class DComboWidget : Component
{
    private const float FlashStartRate = 0.6f, FlashOpacity = 0.6f, FlashDuration = 0.1f;

    [Wired] private DTextLabelController _scoreText = null!, _comboText = null!;
    [Wired] private Animator _anim = null!;
    /// <summary>Holds the words, and grows with the count.</summary>
    [Wired] private Transform _shown = null!;

    private Label _scoreMesh = null!, _comboMesh = null!;
    private DComboSystem? _comboSystem;
    private float _flashStartTime, _remainLifeTime;

    public void Initialize(DInGameController controller)
    {
        (_scoreMesh, _comboMesh) = (_scoreText.GetBelow<Label>(inactive: true)!, _comboText.GetBelow<Label>(inactive: true)!);
        _comboSystem = controller.FactorManager.ComboSystem;
        Transform.SetParent(controller.InGameUI!.ComboWidgetPlace);
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void Play(ReactiveProperty<int> combo)
    {
        int count = combo.CurrentValue;
        _scoreText.text = count.ToString();
        // Each further combo adds 2.5 percent: 1 gives 1, 5 gives 1.1, and from 15 on it stays at
        // 1.35.
        _shown.LocalScale = Vector3.One * (1 + 0.025f * Math.Min(count - 1, 14));
        // With 2 seconds available, blinking starts when 1.2 are left.
        _flashStartTime = (_comboSystem?.AvailableTime.CurrentValue ?? 0) * FlashStartRate;
        // A blink may have left the labels at the lower opacity.
        SetAlpha(1);
        StopRoutines();   // the previous animation's callback would cut this one short
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, count == 1 ? "Appear" : "Counting", () =>
            _anim.Play("Idle"), resetLocalPosition: true));
    }

    public void SetAlpha(float alpha)
    {
        _scoreMesh.Color = _scoreMesh.Color.WithAlpha(alpha);
        _comboMesh.Color = _comboMesh.Color.WithAlpha(alpha);
    }

    protected override void OnFrame()
    {
        if (_comboSystem == null) return;
        // At zero the last positive time is kept, so the blink stops in its phase.
        if (_comboSystem.AvailableTime.CurrentValue is > 0 and var left) _remainLifeTime = left;
        // The sine changes sign every 0.1 seconds. With a start at 1.2, 1.15 left gives full
        // opacity and 1.05 gives 0.6.
        if (_remainLifeTime <= _flashStartTime)
            SetAlpha(MathF.Sin((_flashStartTime - _remainLifeTime) * MathF.PI / FlashDuration) > 0 ? 1 : FlashOpacity);
    }
}
