/*
 * Links the equipped character's skill gauge to a button. Each change of the gauge reaches
 * OnGaugeChanged, which slides the fill and calls GetReady once the gauge is full. A press goes
 * through OnPointerDown to OnClick, which prepares the skill, and on to InvokeSkill, which empties
 * the gauge, registers the skill and publishes its use. Without an equipped character that has a
 * descriptor, Init stops early, the gauge is never subscribed to and the button can't become
 * ready.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

/// <summary>The skill button. It shows the player's toy and its gauge, hops when ready, and casts the skill when pressed.</summary>
public sealed class DInGameSkillButton : Component, IInGameUIComponent, IPointerDown
{
    private const float FillDuration = 0.15f;

    [Wired] private Image _thumbnail = null!, _gauge = null!, _trickIcon = null!;
    /// <summary>Shows the trick's icon for as long as the trick waits, plays or lasts.</summary>
    [Wired] private GameObject _trickBadge = null!;

    private DInGameController _inGameController = null!;
    private DInGameCharacterInfo? _info;
    private ClipPlayer? _anim;
    private IDisposable? _gaugeSubscription;
    /// <summary>
    /// The glow of a full gauge. While it is held, GetReady starts no second one.
    /// </summary>
    private HeldEffect _effect;
    private Tween _fill, _punch;

    public bool IsReady { get; private set; }

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        // Fetched before the subscription below, which emits the current gauge at once and may
        // already play a clip.
        _anim = Get<ClipPlayer>();
        _info = controller.GameManager.CharacterInfos.Find(character => character.IsEquipped);
        if (_info?.CharacterDescriptor == null) return;
        DSpriteUtil.SetFaceThumbnail(_thumbnail, _info.CharacterDescriptor, Enum_Direction.Right);
        // If this gives no sprite, OnFrame keeps the badge hidden.
        _trickIcon.Sprite = Resources.Find<Sprite>($"tricks/icons/{_info.CharacterDescriptor.ResourceId}");
        _gaugeSubscription = _info.ReactiveSkillGauge.Subscribe(OnGaugeChanged);
    }

    protected override void OnFrame() => _trickBadge.SetActive(
        _trickIcon.Sprite != null && _info?.Skill is { } skill && _inGameController.SkillSystem.Holds(skill));

    /// <summary>
    /// The cast keeps the fraction: 30 of 120 points give 0.25. A MaxSp of 0 gives 0, so such a
    /// skill never becomes ready.
    /// </summary>
    private float Charge => _info!.MaxSp > 0 ? (float)_info.ReactiveSkillGauge.CurrentValue / _info.MaxSp : 0;

    private void OnGaugeChanged(int points)
    {
        // Cleared on each change and set again by GetReady if the gauge is still full, so emptying
        // it also blocks further presses.
        IsReady = false;
        _fill.Stop();
        if (Charge >= 1) GetReady();
        if (points > 0)
            _fill = Tweens.Number(() => _gauge.FillAmount, value => _gauge.FillAmount = value, Charge, FillDuration)
                .OwnedBy(this).Then(() => _gauge.FillAmount = Charge);
        else
        {
            _gauge.FillAmount = 0;
            PlayAnim(false);
        }
    }

    private void GetReady()
    {
        PlayAnim(true);
        // An interrupted hop may have left the button enlarged, and the effect is about to become
        // its child.
        Transform.LocalScale = Vector3.One;
        // The sound belongs to a newly started effect, so points gained beyond a full gauge don't
        // repeat it. The button becomes ready even if no effect was given.
        if (!_effect.IsHeld
            && DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.UICommonEffect, "Effect_UI_SkillReady",
                Transform.Position, true, null, 99) is { } effect)
        {
            _effect = new(effect);
            effect.Transform.SetParent(Transform);
            DSoundPlayer.PlaySound("SFX_UI_Ingame_SkillBtnOn");
        }
        IsReady = true;
    }

    private void PlayAnim(bool needPlay)
    {
        string clip = needPlay ? "Play" : "Default";
        // A clip that is already playing isn't started over.
        if (_anim is { } anim && !anim.IsPlayingClip(clip)) anim.Play(clip);
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (IsReady && !_inGameController.FactorManager.ConditionSystem.TimeUp) OnClick();
    }

    /// <summary>
    /// Doesn't test readiness or the time itself, as OnPointerDown does that. If no skill results
    /// from InitSkill, the gauge keeps its points.
    /// </summary>
    public void OnClick()
    {
        _info!.InitSkill(_inGameController);
        if (_info.Skill == null) return;
        InvokeSkill(_info.Skill);
        _inGameController.StopGuide();
        DSoundPlayer.PlaySound("SFX_UI_Btn_Ingame_SkillBtnTouch");
    }

    public void InvokeSkill(DSkill skill)
    {
        // Comes first, since setting the gauge to 0 clears IsReady before the skill is registered.
        SkillGaugeReset();
        _inGameController.SkillSystem.RegisterSkill(skill, false);
        Interaction();
        int id = _info!.SkillDescriptor!.Id;
        _inGameController.PublishInGameFigure(_inGameController.FactorManager.IsFever()
            ? new DInGameFigure_SkillInfo_FeverMode(id)
            : new DInGameFigure_SkillInfo_NormalMode(id));
    }

    public void SkillGaugeReset()
    {
        if (_info != null) _info.ReactiveSkillGauge.Value = 0;
        // The effect and the clip are reset here as well, because writing 0 to a gauge that is
        // already 0 emits nothing.
        _effect.Return();
        PlayAnim(false);
    }

    /// <summary>Empties the gauge and plays the press animation.</summary>
    public void Interaction()
    {
        if (_info != null) _info.ReactiveSkillGauge.Value = 0;
        _punch.Stop();
        // The glow goes when the hop ends, after 0.15 seconds. After InvokeSkill it has already
        // been returned.
        _punch = Tweens.Sequence().Append(Transform.ScaleTo(1.2f, 0.1f)).Append(Transform.ScaleTo(1, 0.05f)).Then(() => _effect.Return());
    }

    public void IncreaseSkillGauge(int skillPoint)
    {
        if (_info != null) _info.ReactiveSkillGauge.Value += skillPoint;
    }

    /// <summary>Turns the toy to face the board.</summary>
    public void SetCharacterImageFlipX(Enum_Direction direction)
    {
        if (_info?.CharacterDescriptor is { } character)
            DSpriteUtil.SetFaceThumbnail(_thumbnail, character,
                direction == Enum_Direction.Left ? Enum_Direction.Right : Enum_Direction.Left);
    }

    protected override void OnDestroyed()
    {
        _gaugeSubscription?.Dispose();   // the character outlives the stage
        _effect.Return();
    }
}
