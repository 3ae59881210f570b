/*
 * Shows one character's result in two steps that the popup starts: StartDirection counts score,
 * experience and stones, and PLayFlip turns the slot to its home. Initialize, SetData and
 * SetBaseOrder must come first, because the routines use the animators, the stored result and the
 * base order. A null _charResult marks a character that isn't owned, and such a slot skips the
 * counting. Both steps end with their callback, whether or not there was something to show, since
 * the popup waits for every slot.
 */
using System.Globalization;
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// One character after a stage: its score and experience are counted, with every level it has gained, while its blocks become magic
/// stones. If its home can grow, the slot flips over to show that.
/// </summary>
public sealed class DCharacterExpPopupSlot : Component
{
    public const string ON_BRIGHT_EVENT = "OnBright", FLIP_ANIM_CLIP_NAME = "Exp_popup_rotate",
        LEVELUP_ANIM_CLIP_NAME = "Exp_popup_Levelup";
    /// <summary>
    /// Levels that are passed count up to the first number; only the last one counted shows the
    /// real block score. The second is the preview's block score.
    /// </summary>
    private const int ScoreOfPassedLevel = 99, PreviewScore = 133;

    /// <summary>Seconds for each level, and before the first.</summary>
    public float EXP_STEP_TIME = 1, START_DELAY = 0.35f;

    [Wired] private GameObject _characterLayer = null!, _levelInfoLayer = null!, _notHaveLayer = null!, _dioramaLayer = null!;
    [Wired] private SkeletonGraphic _characterPreview = null!;
    [Wired] private Image _lockedIcon = null!, _dioramaThumbnail = null!;
    [Wired]
    private DTextLabelController _name = null!, _level = null!, _scoreText = null!, _score = null!, _expRate = null!,
        _maxText = null!, _levelUpText = null!, _notHaveCharText = null!, _canStepUpText = null!;
    [Wired] private DCharacterExpBlockToStoneUI _blockToStoneUI = null!;
    [Wired] private Slider _expProgressBar = null!;
    [Wired] private Animator _slotAnimator = null!, _levelUpAnimator = null!;

    private SimpleAnimator? _stepUpSimpleAnimator, _levelUpSimpleAnimator;
    private DSortingOrderComponent? _previewOrder, _levelUpOrder;
    private HeldEffect _dioramaStepUpEffect;
    private DCharacterDescriptor? _charDesc;
    private CharacterResult? _charResult;
    private bool _isLocked, _isMaxLv, _isDioramalevelUp;
    private int _blockScore, _baseOrder;

    /// <summary>All blocks have become magic stones.</summary>
    public bool IsEndBlockToStoneDirection { get; set; }

    private static string Word(COMMON_STRING_KEY key) => StringDescriptor.GetCommonString(key)!;

    public void Initialize()
    {
        _stepUpSimpleAnimator ??= Animate(_slotAnimator, FLIP_ANIM_CLIP_NAME);
        _levelUpSimpleAnimator ??= Animate(_levelUpAnimator, LEVELUP_ANIM_CLIP_NAME);
    }

    private static SimpleAnimator Animate(Animator animator, string clip) =>
        new(animator, ResourceSystem.GetAnimationClipResource(EDAssetBundle.Animation_UI, clip) is { } found ? [found] : null);

    /// <summary>
    /// Slots are used for one stage after another, so whatever the last one switched on, including
    /// the home side left by a flip, is hidden here before the new data is shown.
    /// </summary>
    private void Reset()
    {
        foreach (var layer in new[]
        {
            _characterLayer, _levelInfoLayer, _notHaveLayer, _dioramaLayer, _expRate.GameObject,
            _lockedIcon.GameObject, _maxText.GameObject, _levelUpText.GameObject,
        })
            layer.SetActive(false);
        _expProgressBar.Value = 0;
        // UpdateDirection waits for the second flag; if it were still set, the slot could report
        // before its stones were counted.
        _isDioramalevelUp = IsEndBlockToStoneDirection = false;
        _scoreText.text = Word(COMMON_STRING_KEY.SCORE);
        _levelUpText.text = Word(COMMON_STRING_KEY.LEVELUP);
        _maxText.text = Word(COMMON_STRING_KEY.MAX);
        _notHaveCharText.text = StringDescriptor.GetString("Ingame_CharacterExp_Words_NotHave");
        _canStepUpText.text = StringDescriptor.GetString("Ingame_CharacterExp_Words_StepUp");
    }

    public void SetData(DCharacterExpInfo info, int baseOrder)
    {
        Reset();
        ShowCharacter(info.charInfo.CharacterDescriptor, info.resultInfo?.characterResult);
        // Not owned: the home and the stones are left out, and the flip flag stays false from
        // Reset.
        if (_charResult == null) return;
        if (User.GetCharacter(_charResult.id) is { } character)
        {
            (_isLocked, _isMaxLv, _blockScore) = (character.IsLocked(), character.IsMaxLevel(), character.blockScore);
            ShowHome(character.diorama);
        }
        // resultInfo can't be null here, because _charResult was taken from it.
        _isDioramalevelUp = info.resultInfo!.isDioramaLevelUp;
        _blockToStoneUI.SetChangeStoneData(info.blockInfo, baseOrder);
    }

    /// <summary>For the preview: takes from its arguments what <see cref="SetData"/> takes from the player.</summary>
    public void TestSetData(DCharacterDescriptor descriptor, CharacterResult result, Diorama diorama, bool isLocked, bool isMaxLv,
        bool hasCharacter, bool isFlip)
    {
        TestReset();
        ShowCharacter(descriptor, hasCharacter ? result : null);
        if (!hasCharacter) return;
        (_isLocked, _isMaxLv, _isDioramalevelUp, _blockScore) = (isLocked, isMaxLv, isFlip, PreviewScore);
        ShowHome(diorama);
        _blockToStoneUI.SetChangeStoneData(new() { ColorId = 5, BlockTotalWeight = 23, MagicStoneAmount = 2 }, 1500);
    }

    /// <summary>For the preview: an owned toy's slot with nothing counted yet.</summary>
    public void TestReset()
    {
        Reset();
        foreach (var layer in new[] { _characterLayer, _levelInfoLayer, _expRate.GameObject }) layer.SetActive(true);
    }

    /// <param name="result">Null for a toy that the player doesn't own.</param>
    private void ShowCharacter(DCharacterDescriptor? descriptor, CharacterResult? result)
    {
        _characterLayer.SetActive(true);
        (_charDesc, _charResult) = (descriptor, result);
        if (descriptor != null) ShowPreview(descriptor);

        bool isOwned = result != null;
        _name.text = descriptor?.Name ?? "";
        _levelInfoLayer.SetActive(isOwned);
        _expRate.GameObject.SetActive(isOwned);
        _notHaveLayer.SetActive(!isOwned);
        _blockToStoneUI.GameObject.SetActive(isOwned);
    }

    private void ShowHome(Diorama home)
    {
        if (DDioramaThumbnailManager.SpriteOf(home.id, home.curStep) is { } picture) _dioramaThumbnail.Sprite = picture;
    }

    private void ShowPreview(DCharacterDescriptor character)
    {
        _characterPreview.Data = DSpineUtil.GetCharacterSkeletonDataAsset(character.ResourceId);
        (_characterPreview.Animation, _characterPreview.Loop) = (character.InGameAni1, true);
        _characterPreview.Player?.Completed += OnCompleteCharacterLevelAnimation;
        DSpineUtil.SetFlip(_characterPreview, Enum_Direction.Right);
    }

    public void SetBaseOrder(int sortingOrder)
    {
        // Kept for the effects, which are loaded later and sorted relative to it.
        _baseOrder = sortingOrder;
        _previewOrder ??= DSortingOrderComponent.AddSortingOrder(_characterPreview.GameObject);
        _previewOrder.SetSortingOrder(sortingOrder, 10);
        _levelUpOrder ??= DSortingOrderComponent.AddSortingOrder(_levelUpAnimator.GameObject);
        // One above the preview, so that the level-up animation is drawn over the character.
        _levelUpOrder.SetSortingOrder(sortingOrder, 11);
    }

    public void StartDirection(Action onComplete) => StartRoutine(UpdateDirection(_charResult, _isLocked, _isMaxLv, onComplete));

    private IEnumerator<Wait> UpdateDirection(CharacterResult? result, bool isLocked, bool isMaxLv, Action onComplete)
    {
        // There is nothing to count, but the popup's counter still needs the report.
        if (result == null)
        {
            onComplete();
            yield break;
        }
        // Runs alongside the experience; the wait near the end brings the two together.
        StartRoutine(_blockToStoneUI.PlayDirection(this));
        ShowLevel(result.preLevel);
        // The level hasn't changed and can't rise, so there is no gain to animate: the score is
        // shown at once, with the lock or the full bar. A locked character that stays at level 18
        // ends here.
        if (IsNextLevelLockOrMax(result.preLevel, result.curLevel, isLocked, isMaxLv))
        {
            _score.text = string.Create(CultureInfo.InvariantCulture, $"{_blockScore}");
            CheckLockOrMax(isLocked, isMaxLv);
            onComplete();
            yield break;
        }

        float startRatio = Ratio(result.preCurExp, result.preMaxExp), endRatio = Ratio(result.curExp, result.maxExp);
        int startPercent = Percent(result.preCurExp, result.preMaxExp), endPercent = Percent(result.curExp, result.maxExp);
        _score.text = "0";
        _expRate.text = $"{startPercent}%";
        _expProgressBar.Value = startRatio;
        yield return Wait.Seconds(START_DELAY);

        // One pass for each level, both ends included. From level 8 at 10% to level 12 at 80%
        // there are five passes: 10 to 100, three times 0 to 100, then 0 to 80.
        for (int level = result.preLevel; level <= result.curLevel; level++)
        {
            // A locked or maxed character has nothing to fill in its current level, so the pass
            // before it is the last. From 8 to a maximum of 10, level 9 fills up, 10 is shown and
            // the loop breaks.
            bool isLastPossible = IsNextLevelLockOrMax(level + 1, result.curLevel, isLocked, isMaxLv), isLast = level == result.curLevel;
            float start = level == result.preLevel ? startRatio : 0, end = isLast ? endRatio : 1;
            int score = isLastPossible || isLast ? _blockScore : ScoreOfPassedLevel;
            StartRoutine(DUIUtil.DoIncreaseNumberDirection(_score, EXP_STEP_TIME, 0, score));
            int from = level == result.preLevel ? startPercent : 0, to = isLast ? endPercent : 100;
            StartRoutine(DUIUtil.DoIncreaseNumberDirection(_expRate, EXP_STEP_TIME, from, to, textFormat: "{0}%"));
            // Only the slider is waited for; the two numbers started above are given the same
            // time, so the three end together.
            yield return Wait.For(DUIUtil.DoIncreaseSlider(_expProgressBar, EXP_STEP_TIME, start, end, EaseOutCubic));
            if (end == 1) ShowLevelUp(level + 1);
            if (!isLastPossible) continue;
            CheckLockOrMax(isLocked, isMaxLv);
            break;
        }
        // With the initial times a single pass ends after 1.35 seconds and the stones after about
        // 2.5, so such a slot waits here.
        yield return Wait.Until(() => IsEndBlockToStoneDirection);
        onComplete();
    }

    /// <summary>
    /// Fast at first, then slower: going from 0 to 1, half the time gives 0.875.
    /// </summary>
    private static double EaseOutCubic(double time, double start, double change, double duration) =>
        start + change * Eases.At(Ease.OutCubic, (float)(time / duration));
    /// <summary>
    /// A maximum of zero gives an empty bar instead of a division by zero.
    /// </summary>
    private static float Ratio(int exp, int maxExp) => maxExp == 0 ? 0 : (float)exp / maxExp;
    /// <summary>
    /// The long factor keeps the product from overflowing an int, which it would from an exp of
    /// 21,474,837. The division cuts off the fraction, so 199 of 200 gives 99, and 100 isn't shown
    /// before the level is full.
    /// </summary>
    private static int Percent(int exp, int maxExp) => maxExp == 0 ? 0 : (int)(exp * 100L / maxExp);
    private void ShowLevel(int level) => _level.text = $"{Word(COMMON_STRING_KEY.LV)}{level}";

    /// <summary>Whether that level is the character's current one and it can't go further.</summary>
    public static bool IsNextLevelLockOrMax(int nextLevel, int currLevel, bool isLocked, bool isMaxLv) =>
        (isLocked || isMaxLv) && nextLevel == currLevel;

    private void ShowLevelUp(int level)
    {
        PlayEffect("Effect_UI_Levelup_Character", _characterPreview.Transform, new Vector3(0, 200, 0), 10, false);
        _levelUpSimpleAnimator!.Play(LEVELUP_ANIM_CLIP_NAME);
        ShowLevel(level);
        if (_charDesc != null) _characterPreview.Player?.Set(0, _charDesc.InGameAni2, false);
        DSoundPlayer.PlaySound("SFX_UI_Popup_Score_Levelup");
    }

    private void OnCompleteCharacterLevelAnimation(TrackEntry entry)
    {
        // Only the end of InGameAni2 leads back to the loop; without the test, a completed
        // InGameAni1 would be restarted.
        if (entry.Animation.Name == _charDesc!.InGameAni2) _characterPreview.Player!.Set(0, _charDesc.InGameAni1, true);
    }

    /// <summary>
    /// The lock goes before the maximum: with both set, the lock icon shows with an empty bar and
    /// the maximum text stays hidden. With neither, the percentage is shown and the bar is left
    /// alone.
    /// </summary>
    public void CheckLockOrMax(bool isLocked, bool isMaxLv)
    {
        _lockedIcon.GameObject.SetActive(isLocked);
        _maxText.GameObject.SetActive(!isLocked && isMaxLv);
        _expRate.GameObject.SetActive(!isLocked && !isMaxLv);
        if (isLocked || isMaxLv) _expProgressBar.Value = isLocked ? 0 : 1;
    }

    public void PLayFlip(Action onComplete) => StartRoutine(UpdateFlip(_isDioramalevelUp, onComplete));

    public IEnumerator<Wait> UpdateFlip(bool isDioramaLevelUp, Action onComplete)
    {
        if (isDioramaLevelUp)
        {
            _stepUpSimpleAnimator!.Play(FLIP_ANIM_CLIP_NAME);
            // A clip that isn't found counts as zero seconds, so the routine still goes on to its
            // report.
            yield return Wait.Seconds(_stepUpSimpleAnimator.GetAnimationClip(FLIP_ANIM_CLIP_NAME)?.Length ?? 0);
            _dioramaStepUpEffect =
                new(PlayEffect("Effect_UI_Diorama_Levelup_Ready2", _dioramaLayer.Transform, new Vector3(-170, -55, 0), 1, true));
            DSoundPlayer.PlaySound("SFX_UI_Popup_Score_DioStepUp");
        }
        onComplete();
    }

    /// <summary>
    /// Found by its name, so renaming it would break the link. At the event the home replaces the
    /// character's layers; Reset undoes this.
    /// </summary>
    [ByName]
    public void OnAnimationEvent(string name)
    {
        if (name != ON_BRIGHT_EVENT) return;
        foreach (var layer in new[] { _characterLayer, _levelInfoLayer, _notHaveLayer }) layer.SetActive(false);
        _dioramaLayer.SetActive(true);
    }

    /// <summary>
    /// Returns null if the effect can't be loaded; the steps after loading are then skipped.
    /// </summary>
    private DEffectEmitter? PlayEffect(string name, Transform parent, Vector3 place, int localOrder, bool loop)
    {
        var emitter = DSortingOrderComponent.Load(name, parent, _baseOrder, localOrder, EDAssetBundle.UICommonEffect)?.EffectEmitter;
        emitter?.Transform.LocalPosition = place;
        emitter?.PlayEffectEmitter(loop, null);
        return emitter;
    }

    /// <summary>
    /// The step-up effect is played as a loop, so it is held and given back when the slot is
    /// switched off.
    /// </summary>
    protected override void OnDisabled() => _dioramaStepUpEffect.Return();
}
