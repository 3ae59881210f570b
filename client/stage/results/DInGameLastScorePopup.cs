/*
 * Presents the result of a stage and hands the player's choice back to the caller. SetComponent
 * passes the popup to a component, whose Init calls back into ShowScore, ShowGain, InitRewardList
 * and SetCanRetryState, and starts DoTextDirection as a routine. ShowScore stores two record flags
 * and hides the news; the routine reads those flags after the count, so ShowScore has to come
 * first. Both closing buttons end in Leave, which reports through OnCloseEvent and then closes.
 */
using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The result of a stage: the score counts up, with the rewards below it.</summary>
public sealed class DInGameLastScorePopup : DPopupBase
{
    public static readonly PopupAddress<DInGameLastScorePopup> Address = new("LastScorePopup/LastScorePopup");

    private const int MaxInOneRow = 5;
    private const float RewardSpacing = 10;
    private const float CountingTime = 0.5f;

    /// <summary>Seconds before the score is counted.</summary>
    public float START_DEALY_DIRECTION = 1;

    [Wired]
    private DTextLabelController _title = null!, _totalScore = null!, _levelBonusText = null!,
        _levelBonus = null!, _itemBonusText = null!, _itemBonus = null!,
        _coinReward = null!, _expReward = null!, _bestScoreText = null!, _bestScore = null!,
        _weeklyBestScoreText = null!, _weeklyBestScore = null!, _rewardsText = null!, _verdict = null!;
    [Wired] private Image _coinIcon = null!, _expIcon = null!;
    [Wired] private DInGameLastScorePopupButtonPanel _twoButtonPanel = null!, _oneButtonPanel = null!;
    [Wired] private Button _mailBoxButton = null!;
    [Wired] private GameObject _mailBoxButtonNewMark = null!;
    [Wired] private DInGameLastScorePopupRewardListBox _listBox = null!;
    [Wired] private GameObject _noRewards = null!, _confetti = null!, _newBest = null!, _newWeeklyBest = null!;
    [Wired] private CheeringToys _toys = null!;

    private DSortingOrderComponent _totalScoreOrder = null!;
    private HeldEffect _totalScoreEffect;
    private IDisposable? _newMail;
    private bool _isBest, _isWeeklyBest;

    /// <summary>Called once, just before a button closes the popup; true to play again.</summary>
    public Action<bool>? OnCloseEvent { get; set; }

    protected override void OnAwake()
    {
        _twoButtonPanel.Positive.OnClickAddListener(OnClickPositiveButton);
        _oneButtonPanel.Positive.OnClickAddListener(OnClickPositiveButton);
        // The two-button panel must have its negative button and label wired, since both are used
        // here without a null check.
        _twoButtonPanel.Negative!.OnClickAddListener(OnClickNegativeButton);
        _mailBoxButton.OnClickAddListener(OnClickMailBoxButton);
        _twoButtonPanel.PositiveText.text = _oneButtonPanel.PositiveText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _twoButtonPanel.NegativeText!.text = StringDescriptor.GetString("All_Common_Words_Retry");
        _totalScoreOrder = DSortingOrderComponent.AddSortingOrder(_totalScore.GameObject);
    }

    protected override void OnEnabled()
    {
        // Both panels stay hidden until SetCanRetryState picks one. Enabling the popup after that
        // call would hide the chosen panel again.
        _twoButtonPanel.Panel.SetActive(false);
        _oneButtonPanel.Panel.SetActive(false);
    }

    protected override void OnStarted()
    {
        // The subscription is kept so that OnDestroyed can end it; otherwise the mail system could
        // go on calling into a destroyed mark.
        _newMail = DApplicationVorna.At<DMailControlSystem>().NewMail.Subscribe(_mailBoxButtonNewMark.SetActive);
        _title.text = StringDescriptor.GetString("Ingame_Result_Title_Result");
        _bestScoreText.text = StringDescriptor.GetString("All_Result_Words_BestScore");
        _weeklyBestScoreText.text = StringDescriptor.GetString("All_Result_Words_WeeklyBestScore");
        _rewardsText.text = StringDescriptor.GetString("All_Result_Title_Rewards");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Null if the popup is destroyed before OnStarted has run.
        _newMail?.Dispose();
    }

    public override void SetComponent(IPopupComponent component)
    {
        base.SetComponent(component);
        // Written before Init, because Init starts the count; the zero stays visible during the
        // delay that precedes it.
        _totalScore.text = "0";
        component.Init(this);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Needs the component that OnAwake adds to the score label.
        _totalScoreOrder.SetSortingOrder(order, 20);
        DSoundPlayer.PlayBGM("BGM_Ingame_Result");
    }

    public override void Dispose()
    {
        base.Dispose();
        // The popup can be closed before the routine reaches the effect; the field then still has
        // its default value.
        _totalScoreEffect.Return();
    }

    /// <summary>
    /// Fills in the bonuses and the bests, but not the total, which DoTextDirection counts up
    /// later.
    /// </summary>
    internal void ShowScore(StageScoreResult score, long bestScore, long weeklyBestScore)
    {
        _levelBonusText.text = StringDescriptor.GetString("Ingame_Result_Words_LevelBonus", score.levelBonusBuffRatio);
        _itemBonusText.text = StringDescriptor.GetString("Ingame_Result_Words_ItemBonus", score.itemBonusBuffRatio);
        _levelBonus.text = DStringUtil.CommaNumberText(score.levelBonus);
        _itemBonus.text = DStringUtil.CommaNumberText(score.itemBonus);
        _bestScore.text = DStringUtil.CommaNumberText(bestScore);
        _weeklyBestScore.text = DStringUtil.CommaNumberText(weeklyBestScore);

        // A record is recognised by equality, so the bests passed in must already include this
        // stage. A total of 1200 with a best of 1200 and a weekly best of 1500 sets only _isBest.
        // A total of 0 sets neither flag, even when both bests are 0.
        int total = score.totalScore;
        (_isBest, _isWeeklyBest) = (total > 0 && total == bestScore, total > 0 && total == weeklyBestScore);
        ShowMood(total, isPractice: bestScore == 0);
    }

    // The news of a record waits until the score is counted.
    private void ShowMood(int total, bool isPractice)
    {
        _toys.Show(isCheering: total > 0);
        foreach (var news in new[] { _confetti, _newBest, _newWeeklyBest }) news.SetActive(false);
        // The checks run in order: a total of 0 gives NoScore even when the best is 0 too, 300
        // with a best of 0 gives Practice, and 300 with a best of 900 gives Score. DoTextDirection
        // may replace the text later.
        _verdict.text = StringDescriptor.GetString(total <= 0 ? "Ingame_Result_Title_NoScore"
            : isPractice ? "Ingame_Result_Title_Practice" : "Ingame_Result_Title_Score");
    }

    internal void ShowGain(Reward coins, Reward experience)
    {
        _coinReward.text = DStringUtil.CommaNumberText(coins.rewardAmount);
        _expReward.text = DStringUtil.CommaNumberText(experience.rewardAmount);
        DUIUtil.SetItemIcon(_coinIcon, coins);
        DUIUtil.SetItemIcon(_expIcon, experience);
    }

    public void SetCanRetryState(bool canRetry)
    {
        _twoButtonPanel.Panel.SetActive(canRetry);
        _oneButtonPanel.Panel.SetActive(!canRetry);
    }

    /// <summary>A few rewards are centred; more of them can be scrolled.</summary>
    public void InitRewardList(List<DInGameLastScoreReward> rewards)
    {
        _listBox.ScrollRect.Enabled = rewards.Count > MaxInOneRow;
        _listBox.InitializeList(rewards);
        // Asks the list rather than the rewards, because the list leaves out those without a
        // positive amount. Two rewards of 0 therefore show the notice.
        _noRewards.SetActive(_listBox.ItemCount == 0);
        // Sorted by key, since a dictionary promises no order and the layout below places the
        // items in list order.
        var items = _listBox.ItemCompDic.OrderBy(item => item.Key).Select(item => (RectTransform)item.Value.Transform).ToList();
        // An empty list must stop here: the width below divides by the count, and Align takes a
        // minimum, which throws when there are no items.
        if (rewards.Count > MaxInOneRow || items.Count == 0) return;

        var middle = new Vector2(0.5f);
        // The contents and the items share a central anchor and pivot, so that the zero offset
        // passed to the layout means the middle of the view.
        foreach (var rect in items.Prepend(_listBox.ContentsTrans)) rect.AnchorMin = rect.AnchorMax = rect.Pivot = middle;
        // Each item gets an equal part of the view less the spacing, but no more than its normal
        // size. With a view of 600 and items of 140, five get 600 / 5 - 10 = 110, while three
        // would get 190 and keep 140.
        float width = Math.Min(_listBox.ViewPortSizeFactor / items.Count - RewardSpacing, _listBox.ItemSizeFactor);
        items.ForEach(item => item.Width = width);   // four or five must move closer together
        DUIUtil.AdjustHorizontalLayout(items, Vector2.Zero, 1, RewardSpacing);
        DInGameLastScorePopupRewardListItem.Align(items.ConvertAll(item => item.GameObject.Get<DInGameLastScorePopupRewardListItem>()!));
    }

    /// <summary>
    /// Runs across frames: delay, count, then the news. The record flags are read only after the
    /// count, so they must not change while it runs.
    /// </summary>
    public IEnumerator<Wait> DoTextDirection(int totalScore)
    {
        yield return Wait.Seconds(START_DEALY_DIRECTION);
        yield return Wait.For(DUIUtil.DoIncreaseNumberDirection(_totalScore, CountingTime, 0, totalScore, CountingSound));
        DSoundPlayer.PlaySound("SFX_UI_GameResult");
        _newBest.SetActive(_isBest);
        // Only a weekly record brings confetti and a new verdict; an overall best by itself just
        // shows its mark.
        if (_isWeeklyBest)
        {
            _confetti.SetActive(true);
            _newWeeklyBest.SetActive(true);
            _verdict.text = StringDescriptor.GetString("Ingame_Result_Title_Best");
            _verdict.Transform.LocalScale = new Vector3(1.6f, 1.6f, 1);
            // Shrinks from 1.6 to normal size; OutBack goes slightly past the target before it
            // settles.
            _verdict.Transform.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        }
        // Load may give null; the holder then has no emitter and the play call below is skipped.
        _totalScoreEffect = new(DSortingOrderComponent.Load("Effect_UI_ResultScore", _totalScore.Transform,
            CanvasSortingOrder, 20, EDAssetBundle.UICommonEffect)?.EffectEmitter);
        _totalScoreEffect.Emitter?.PlayEffectEmitter(false, null);
    }

    public void CountingSound() => DSoundPlayer.PlaySound("SFX_UI_ScoreCount");

    private void OnClickPositiveButton() => Leave(false);
    private void OnClickNegativeButton() => Leave(true);

    private void Leave(bool isRetry)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        SetInteractable(false);
        var onClose = OnCloseEvent;
        // Cleared before the call, so that a second press or a handler that leads back here can't
        // report the choice twice.
        OnCloseEvent = null;
        onClose?.Invoke(isRetry);
        Close();
    }

    private void OnClickMailBoxButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DMailBoxPopup.Address.Open();
    }

    // Agreed names that nothing uses at present.
    public void PlayTotalScoreDirection(int totalScore) => StartRoutine(DoTextDirection(totalScore));
}
