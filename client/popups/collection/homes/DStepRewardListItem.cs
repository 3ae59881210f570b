/*
 * Draws the rows of a home's step list: picture, step tag, reward and stamp. Each description
 * pairs a reward record with a home id, and SetData compares the record's step with the step which
 * the user's own toy has reached.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DStepRewardListBox : DListBoxUI<DStepRewardListItem, DStepRewardListItemDescription>;

/// <param name="info">Its step is the one from which the home grows.</param>
public sealed class DStepRewardListItemDescription(DioramaStepUpReward info, int dioramaId) : DListBoxItemDescription
{
    public DioramaStepUpReward Info => info;
    public int DioramaId => dioramaId;
}

/// <summary>One step of a home. Its picture stays hidden until the step is reached.</summary>
public sealed class DStepRewardListItem : DListBoxItem, IListItemViewData<DStepRewardListItemDescription>
{
    [Wired] private Sprite _initSprite = null!;
    [Wired] private GameObject _selectBG = null!, _getStamp = null!, _defaultTagImg = null!, _selectTagImg = null!, _arrowImg = null!;
    [Wired] private Image _dioramaThumbnail = null!, _rewardIcon = null!;
    [Wired] private Label _rewardCountText = null!;

    public void SetData(DStepRewardListItemDescription description)
    {
        // The record names the step before the growth, so record 0 is shown as STEP 1.
        int step = description.Info.step + 1;
        // If the user has no toy with this home, the reached step is 0, so STEP 1 and above count
        // as not reached.
        int reached = User.RPCharacterInfo.CurrentValue.characterList
            .Find(toy => toy.diorama.id == description.DioramaId)?.diorama.curStep ?? 0;
        // The initial picture also stands in when a reached step has no thumbnail.
        _dioramaThumbnail.Sprite = (step <= reached ? DDioramaThumbnailManager.SpriteOf(description.DioramaId, step) : null) ?? _initSprite;
        _selectBG.SetActive(step == reached);
        _selectTagImg.SetActive(step == reached);
        _defaultTagImg.SetActive(step != reached);
        (step == reached ? _selectTagImg : _defaultTagImg).GetBelow<Label>(inactive: true)!.Text = $"STEP {step}";

        var reward = description.Info.rewardList.FirstOrDefault();
        _arrowImg.SetActive(reward != null);
        _rewardIcon.Transform.Parent!.GameObject.SetActive(reward != null);
        // With step 3 reached, a reward of step 2 or 3 is stamped and that of step 4 isn't.
        _getStamp.SetActive(reward != null && step <= reached);
        if (reward == null) return;
        DUIUtil.SetRewardIcon(_rewardIcon, reward);
        _rewardCountText.Text = DUIUtil.GetRewardAmount(reward);
    }
}
