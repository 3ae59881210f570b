using VORNA.Network;

namespace Vorna;

/// <summary>Something that a stage has brought.</summary>
/// <param name="reward">What and how much of it.</param>
/// <param name="isEvent">It comes from an event.</param>
public sealed class DInGameLastScoreReward(Reward reward, bool isEvent)
{
    public DItemDescriptor? ItemDescriptor { get; } = DDataManager.Instance.GameData.ItemDescriptorManager.Get(reward);
    public int GainAmount => reward.rewardAmount;
    public bool IsEvent => isEvent;
}

public sealed class DInGameLastScorePopupRewardListItemDescription(DInGameLastScoreReward reward) : DListBoxItemDescription
{
    public DItemDescriptor? ItemDescriptor => reward.ItemDescriptor;
    public int GainAmount => reward.GainAmount;
    public bool IsEvent => reward.IsEvent;
}
