/*
 * Runs the visible side of a fever: banner, looping effect, gauge and the stream that tells
 * listeners such as the belt which look to wear. PlayFeverTime changes the skin through the UI
 * manager and starts the gauge's drain, whose callback calls FinishFever and then tells the fever
 * system that the time is over. ChangeSkin leads through the callback table to Wear, which dresses
 * the gauge and switches the effect.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Switches the stage's UI to the fever skin and back.</summary>
public sealed class DFeverUI : Component, IInGameUIComponent
{
    [Wired] private Animator _feverText = null!;
    [Wired] private DInGameFeverGauge _feverGauge = null!;

    /// <summary>
    /// A plain subject keeps no last value, so a late subscriber hears nothing until the next
    /// change.
    /// </summary>
    private readonly Subject<bool> _onFeverStream = new();
    private DInGameController _inGameController = null!;
    private DFeverSystem _feverSystem = null!;
    private HeldEffect _feverEffect;

    /// <summary>Emits whether the fever skin is shown, starting with the initial skin.</summary>
    public Observable<bool> OnFeverObserverble => _onFeverStream;
    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        _feverSystem = controller.FactorManager.FeverSystem;
        _feverText.GameObject.SetActive(false);
        _feverGauge.Initialize(controller);
        // Comes after the gauge is initialized, because it dresses the gauge too and emits the
        // first false.
        ChangeSkin(InGameUISkin.Normal);
    }

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    /// <summary>The skill skin changes only the gauge.</summary>
    private void Wear(InGameUISkin skin)
    {
        // The gauge itself would draw Skill with its default art, so Skill is handed on as Fever.
        _feverGauge.ChangeSkin(skin == InGameUISkin.Normal ? InGameUISkin.Normal : InGameUISkin.Fever);
        if (skin != InGameUISkin.Skill) SetFeverUI(skin == InGameUISkin.Fever);
    }

    /// <summary>
    /// Fever may be put on again while its loop is still running, for instance after the skill
    /// skin. The IsHeld check then prevents a second loop, but the value is emitted again.
    /// </summary>
    private void SetFeverUI(bool isFever)
    {
        if (!isFever) _feverEffect.Return();
        else if (!_feverEffect.IsHeld)
            _feverEffect = new(DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
                DEffectSymbolsInGameCommon.FeverLoop, Vector3.Zero, true, null, 75));
        _onFeverStream.OnNext(isFever);
    }

    /// <summary>Starts the fever's banner, skin and draining gauge.</summary>
    public IEnumerator<Wait> PlayFeverTime()
    {
        _feverText.GameObject.SetActive(true);
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_feverText, "Play", () =>
            _feverText.GameObject.SetActive(false), resetLocalPosition: true));
        _inGameController.InGameUI!.ChangeSkin(InGameUISkin.Fever);
        DSoundPlayer.PlaySound("SFX_Ingame_Fever");
        StartRoutine(_feverGauge.DoReduceByFeverTime(() =>
        {
            FinishFever();
            _feverSystem.FinishFeverTime();
        }));
        // The routine ends after one frame and doesn't wait for the fever. Its end arrives through
        // the callback above.
        yield return Wait.Frame;
    }

    /// <summary>During a skill's cut-in, the skin is restored when that ends.</summary>
    public void FinishFever()
    {
        // A missing or destroyed skill scene counts as not playing, so the normal skin returns at
        // once. The gauge is emptied in either case.
        if (_inGameController.SkillSceneSystem.Alive()?.IsPlaying() != true) _inGameController.InGameUI!.ChangeSkin(InGameUISkin.Normal);
        _feverGauge.Reset();
    }

    public void SetActiveOutLine(bool active) => _feverGauge.SetActiveOutLine(active);

    protected override void OnDestroyed()
    {
        _feverEffect.Return();
        _onFeverStream.Dispose();
    }
}
