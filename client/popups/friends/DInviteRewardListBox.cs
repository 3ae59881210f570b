using System.Numerics;
using VORNA.Network;

namespace Vorna;

/// <param name="rewardInfo">A number of invitations and its reward.</param>
/// <param name="baseOrder">The popup's sorting order; the stamp's effect is drawn above it.</param>
public sealed class DInviteRewardItemDescription(FriendInvitationReward rewardInfo, int baseOrder) : DListBoxItemDescription
{
    public FriendInvitationReward RewardInfo => rewardInfo;
    public int BaseOrder => baseOrder;
}

/// <summary>The rewards for numbers of invitations. They don't scroll: each stands over the gauge where its number is reached.</summary>
public sealed class DInviteRewardListBox : DListBoxUI<DInviteRewardListItem, DInviteRewardItemDescription>
{
    public void InitList(List<FriendInvitationReward> inviteRewardList, int baseOrder)
    {
        Initialize();
        PauseScrollFunction(true);
        foreach (var reward in inviteRewardList) AddItem(new(reward, baseOrder));
    }

    public void RefreshRewardInfo()
    {
        foreach (var item in ItemCompDic.Values) item.RefreshUI();
    }

    public DInviteRewardListItem? RowOf(int inviteCount) =>
        ItemCompDic.GetValueOrDefault(ItemDescList.FindIndex(desc => desc.RewardInfo.inviteCount == inviteCount));

    protected override bool IsIn(int itemIndex) => true;

    public override Vector3 GetPositionByIndex(int index, float spaceFactor)
    {
        int goal = DFriendsPopup.InvitationInfo.conditionCount;
        float share = goal > 0 ? Math.Clamp((float)ItemDescList[index].RewardInfo.inviteCount / goal, 0, 1) : 0;
        return new Vector3(share * (ViewPortSizeFactor - ItemSizeFactor), 0, 0);
    }
}
