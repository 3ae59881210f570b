/*
 * Loads the event's art for one row of the reward list. The normal and the current frame both get
 * their sprites on each call, since the choice between the row's two backgrounds is made in
 * DCollectEventRewardViewListItem.SetData.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The images of one step's row that come from the event's bundle.</summary>
public sealed class DCollectEventRewardViewListItemBundleUI : Component
{
    [Wired] private Image _normalFrame = null!, _currentFrame = null!, _stepPlate = null!, _itemIcon = null!, _rewardSlot = null!;

    public void Init(string bundleName)
    {
        DCollectEventUtil.SetSprite(_normalFrame, bundleName, "Frame_Collect_Event_RewardList_001");
        DCollectEventUtil.SetSprite(_currentFrame, bundleName, "Frame_Collect_Event_RewardList_Current_001");
        // Shares its sprite with the title of the recommended toys in the event's popup.
        DCollectEventUtil.SetSprite(_stepPlate, bundleName, "Slot_Collect_Event_RecommendToy_Title_001");
        DCollectEventUtil.SetSprite(_itemIcon, bundleName, "Icon_Collect_Event_CollectIcon_001", isNativeSize: true);
        DCollectEventUtil.SetSprite(_rewardSlot, bundleName, "Slot_Collect_Event_Reward_Corner20_001");
    }
}
