/*
 * Fills a reward tile with picture and amount, so 5 reads "X5"; DTutorialCompletePopup calls
 * SetData on each tile it creates.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One part of the tutorial's present.</summary>
public class DTutorialCompleteRewardItem : Component
{
    [Wired] private DTextLabelController _rewardAmountText = null!;
    [Wired] private Image _itemIcon = null!;

    public virtual void SetData(Reward reward)
    {
        _rewardAmountText.text = $"X{reward.rewardAmount}";
        DUIUtil.SetRewardPicture(_itemIcon, reward);
    }
}
