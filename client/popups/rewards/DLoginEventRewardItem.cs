using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One of a few rewards that stand side by side.</summary>
public sealed class DLoginEventRewardItem : Component
{
    [Wired] private Image _rewardIcon = null!;
    [Wired] private Label _amount = null!;
    [Wired] private Label? _name;

    public void Init(Reward reward)
    {
        DUIUtil.SetRewardPicture(_rewardIcon, reward);
        _amount.Text = DUIUtil.GetRewardAmount(reward);
        _name?.Text = DUIUtil.GetRewardName(reward);
    }
}
