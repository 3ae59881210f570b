/*
 * Joins a reward from the network with its item descriptor and event flag, and wraps the result as
 * the description that a list item draws.
 */
using VORNA.Network;

namespace Vorna;

/// <summary>A reward of a stage, which may come from an event.</summary>
public sealed class DInGameLastScoreReward(Reward reward, bool isEvent)
{
    /// <summary>
    /// Looked up once, at construction; null leaves the item without a name.
    /// </summary>
    public DItemDescriptor? ItemDescriptor { get; } = GameData.ItemDescriptorManager.Get(reward);
    public int GainAmount => reward.rewardAmount;
    public bool IsEvent => isEvent;
}

public sealed class DInGameLastScorePopupRewardListItemDescription(DInGameLastScoreReward reward) : DListBoxItemDescription
{
    public DItemDescriptor? ItemDescriptor => reward.ItemDescriptor;
    public int GainAmount => reward.GainAmount;
    public bool IsEvent => reward.IsEvent;
}
