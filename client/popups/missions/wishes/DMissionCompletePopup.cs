/*
 * Celebrates a fulfilled wish and plays the experience that its toy gained. SetMissionCompleteInfo
 * first paints the state before the gain, then starts Celebrate, which waits, stamps the card and
 * hands over to UpdateExpAction if experience changed. That routine walks through the levels, and
 * UpdateExpGaugeAction fills the gauge for each. The percentage label is shared by ShowExp,
 * ShowMax and ShowLock, so their order matters.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A wish has come true: it is stamped, and its toy gains experience.</summary>
public sealed class DMissionCompletePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionCompletePopup> Address = new("Mission/MissionCompletePopup");

    public const string CLEAR_MARK_ANI_CLIP = "MissionClear";
    private const float StampDelay = 0.5f, GaugeSeconds = 1;
    private const int RewardIconOrder = 10, EffectOrder = 1;

    [Wired] private Label _description = null!, _accomplishedValue = null!, _rewardCount = null!;
    [Wired] private Label _characterLevel = null!, _characterName = null!, _expPercent = null!;
    [Wired] private SkeletonGraphic _characterPreview = null!;
    [Wired] private DSlicedGauge _expGauge = null!;
    [Wired] private GameObject _expLock = null!;
    [Wired] private Image _rewardIcon = null!;
    [Wired] private Animator _completeAnimator = null!;
    [Wired] private Button _okButton = null!;

    protected override void OnAwake() => _okButton.OnClickAddListener(Close);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSortingOrderComponent.AddSortingOrder(_rewardIcon.GameObject, order, RewardIconOrder);
    }

    public void SetMissionCompleteInfo(AccomplishToyMissionNotify notify)
    {
        var (mission, result) = (notify.toyMission.mission, notify.characterLevelUpResult.characterResult);
        int id = notify.toyMission.characterId, maxLevel = GameData.CharacterLevelDescriptorManager.MaxLevel();
        // A toy that the user does not have gives null here and counts as not locked.
        bool isLocked = User.GetCharacter(id)?.IsLocked() == true;

        _description.Text = MissionTexts.Condition(mission);
        _accomplishedValue.Text =
            $"{DStringUtil.CommaNumberText(mission.accomplishedCount)} / {DStringUtil.CommaNumberText(mission.conditionCount)}";
        _characterLevel.Text = $"Lv.{result.preLevel}";
        _characterName.Text = GameData.CharacterDescriptorManager.Get(id).Name;
        // The old values come first: 30 of 120 shows 25%, and the gauge moves on from there.
        ShowExp(100 * Ratio(result.preCurExp, result.preMaxExp));
        // Follows ShowExp because ShowMax writes over the same label.
        if (result.curLevel == maxLevel) ShowMax();
        else ShowLock(isLocked);

        ShowReward(mission.rewardList.FirstOrDefault());
        DUIUtil.SetCharacterSpine(_characterPreview, id, "idle_0");
        _completeAnimator.GameObject.SetActive(false);
        // A second notice on an open popup would otherwise leave two routines writing to the same
        // gauge.
        StopRoutines();
        StartRoutine(Celebrate(result, maxLevel, isLocked));
    }

    public override void Close()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        base.Close();
        StopRoutines();
    }

    /// <summary>
    /// True if level or experience moved. The level has to be compared too, since a toy can rise a
    /// level and land on the same experience number. An id of 0 counts as no result.
    /// </summary>
    public static bool IsExpReward(CharacterResult characterResult) =>
        characterResult.id != 0
        && (characterResult.preLevel != characterResult.curLevel || characterResult.preCurExp != characterResult.curExp);

    public IEnumerator<Wait> DoPlayStampAnim(Animator animator)
    {
        animator.GameObject.SetActive(true);
        DSoundPlayer.PlaySound("SFX_UI_Stamp");
        yield return Wait.For(animator.Play(CLEAR_MARK_ANI_CLIP));
    }

    /// <summary>
    /// From level 3 at 80/100 to level 5 at 30/200, the gauge runs 0.8 to 1, then 0 to 1, then 0 to
    /// 0.15. Reaching maxLevel shows the maximum and ends the run.
    /// </summary>
    public IEnumerator<Wait> UpdateExpAction(int startLevel, int endLevel, int maxLevel, int startExp, int startExpMax, int endExp,
        int endExpMax, bool isLock)
    {
        for (int level = startLevel; level <= endLevel; level++)
        {
            if (level == maxLevel)
            {
                ShowMax();
                yield break;
            }
            // The lock is shown just when no level was gained; otherwise the gauge plays even for
            // a locked toy.
            ShowLock(isLock && startLevel == endLevel);
            if (_expLock.ActiveSelf) yield break;
            decimal from = level == startLevel ? Ratio(startExp, startExpMax) : 0;
            decimal to = level == endLevel ? Ratio(endExp, endExpMax) : 1;
            yield return Wait.For(UpdateExpGaugeAction(from, to, level + 1));
        }
    }

    // Decimals, since whole percentages such as 29 come out one too low through a float.
    public IEnumerator<Wait> UpdateExpGaugeAction(decimal startExpRatio, decimal endExpRatio, int nextLevel)
    {
        for (float time = 0; time < GaugeSeconds;)
        {
            // Time advances before it is used and is capped at 1, so the last step reaches the end
            // without overshooting.
            time += Clock.Delta;
            decimal share = (decimal)Ease.OutQuad.At(Math.Min(time / GaugeSeconds, 1));
            ShowExp(100 * (startExpRatio + (endExpRatio - startExpRatio) * share));
            yield return Wait.Frame;
        }
        ShowExp(100 * endExpRatio);
        // A gauge that ends below full has not finished its level. At exactly 1 the label moves to
        // nextLevel.
        if (endExpRatio < 1) yield break;
        PlayEffect("Effect_UI_Levelup_Character", _characterLevel.Transform);
        DSoundPlayer.PlaySound("SFX_UI_Popup_Score_Levelup");
        _characterLevel.Text = $"Lv.{nextLevel}";
    }

    private IEnumerator<Wait> Celebrate(CharacterResult result, int maxLevel, bool isLocked)
    {
        yield return Wait.Seconds(StampDelay);
        // Started without waiting, so stamp, effects and gauge run side by side.
        StartRoutine(DoPlayStampAnim(_completeAnimator));
        PlayEffect(MissionEffects.Stamp, _completeAnimator.Transform.Parent!);
        PlayEffect(MissionEffects.Reward, _rewardIcon.Transform.Parent!);
        if (!IsExpReward(result)) yield break;
        yield return Wait.For(UpdateExpAction(
            result.preLevel, result.curLevel, maxLevel, result.preCurExp, result.preMaxExp, result.curExp, result.maxExp, isLocked));
    }

    /// <summary>
    /// A maximum of zero gives an empty gauge instead of a division by zero.
    /// </summary>
    private static decimal Ratio(int exp, int maxExp) => maxExp > 0 ? (decimal)exp / maxExp : 0;

    private void ShowReward(Reward? reward)
    {
        _rewardIcon.GameObject.SetActive(reward != null);
        _rewardCount.Text = reward == null ? "" : DStringUtil.CommaNumberText(reward.rewardAmount);
        if (reward != null) DUIUtil.SetRewardPicture(_rewardIcon, reward);
    }

    private void ShowExp(decimal percent)
    {
        _expGauge.Fill((float)percent / 100);
        // The cast cuts off the fraction: 99.9 shows as 99%, so 100% appears just for a full
        // gauge.
        _expPercent.Text = $"{(int)percent}%";
    }

    private void ShowMax()
    {
        ShowLock(false);
        _expPercent.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.MAX)!;
    }

    /// <summary>
    /// Lock and percentage take turns: showing one hides the other.
    /// </summary>
    private void ShowLock(bool isLocked)
    {
        _expLock.SetActive(isLocked);
        _expPercent.GameObject.SetActive(!isLocked);
    }

    private void PlayEffect(string name, Transform parent) => MissionEffects.Play(name, parent, CanvasSortingOrder + EffectOrder);
}
