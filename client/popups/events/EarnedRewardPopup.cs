/*
 * Shows a single reward with its texts. The data travels as an EarnedReward component: its Init
 * receives the opened popup and calls Show on it, so the popup never has to look for its content.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One reward that an event has just brought.</summary>
public abstract class EarnedRewardPopup : ComponentPopup
{
    [Wired] private Label _title = null!, _subTitle = null!, _amount = null!, _rewardName = null!, _bottomDesc = null!;
    [Wired] private Image _rewardImage = null!;
    [Wired] private Button _closeButton = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    /// <summary>
    /// The three texts are used as they come, whereas the amount and the name are derived from the
    /// reward.
    /// </summary>
    internal void Show(EarnedReward earned)
    {
        (_title.Text, _subTitle.Text, _bottomDesc.Text) = (earned.title, earned.subTitle, earned.bottomText);
        DUIUtil.SetRewardPicture(_rewardImage, earned.reward);
        (_amount.Text, _rewardName.Text) = (DStringUtil.CommaNumberText(earned.reward.rewardAmount), DUIUtil.GetRewardName(earned.reward));
    }
}

/// <summary>Fills an <see cref="EarnedRewardPopup"/> with already translated texts.</summary>
public abstract record EarnedReward(string title, string subTitle, Reward reward, string bottomText) : IPopupComponent
{
    /// <summary>
    /// A popup of another type is left untouched, since the cast then gives null.
    /// </summary>
    public void Init(DPopupBase popup) => (popup as EarnedRewardPopup)?.Show(this);

    public void OnCompleteOpenAnim() { }
}
