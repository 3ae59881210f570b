using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One of a few rewards that stand side by side.</summary>
public sealed class DLoginEventRewardItem : Component
{
    [Wired] private Image _rewardIcon = null!;
    [Wired] private Label _amount = null!;
    [Wired] private Label? _name;

    /// <summary>Shows as many rewards as there are items, centred in a row, and hides the items that are left.</summary>
    /// <param name="halfStep">Half of the distance from one item to the next.</param>
    public static void ShowInRow(List<DLoginEventRewardItem> items, List<Reward> rewards, float halfStep)
    {
        var places = DNumberUtil.GetSpaceFactors(Math.Min(rewards.Count, items.Count));
        foreach (var (i, item) in items.Index())
        {
            item.GameObject.SetActive(i < places.Count);
            if (i >= places.Count) continue;
            item.Init(rewards[i]);
            item.Transform.LocalPosition = new Vector3(halfStep * places[i], 0, 0);
        }
    }

    public void Init(Reward reward)
    {
        DUIUtil.SetRewardPicture(_rewardIcon, reward);
        _amount.Text = DUIUtil.GetRewardAmount(reward);
        _name?.Text = DUIUtil.GetRewardName(reward);
    }
}
