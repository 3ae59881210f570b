/*
 * Dresses the collecting event's popup in the art of one event. Init asks
 * DCollectEventUtil.SetSprite for a fixed sprite name per image, so events differ only in the
 * bundle and each bundle has to use these same names. The "_001" at the end of a sprite name is
 * part of that name and does not follow the event's number.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The images of the event's popup that come from the event's bundle.</summary>
public sealed class DCollectEventPopupBundleUI : Component
{
    [Wired] private Image _topBackground = null!, _bottomBackground = null!, _centerBackground = null!, _titleRibbon = null!;
    [Wired] private Image _periodFrame = null!, _bubble = null!, _bubbleArrow = null!, _rewardSlot = null!, _gaugeBackground = null!;
    [Wired] private Image _itemSlot = null!, _itemIcon = null!, _rewardViewButton = null!, _leftDots = null!, _rightDots = null!;
    [Wired] private Image _recommendTitle = null!;

    /// <summary>
    /// Takes the whole bundle name, not its number. After a second call with another bundle, an
    /// image whose sprite is missing there still shows the earlier event's art.
    /// </summary>
    public void Init(string bundleName)
    {
        DCollectEventUtil.SetSprite(_topBackground, bundleName, "Bg_Collect_Event_Top_001");
        DCollectEventUtil.SetSprite(_bottomBackground, bundleName, "Bg_Collect_Event_Bottom_001");
        DCollectEventUtil.SetSprite(_centerBackground, bundleName, "Bg_Collect_Event_Center_001");
        DCollectEventUtil.SetSprite(_titleRibbon, bundleName, "Frame_Collect_Event_RibbonTitle_001");
        DCollectEventUtil.SetSprite(_periodFrame, bundleName, "Frame_Collect_Event_Date_001");
        DCollectEventUtil.SetSprite(_bubble, bundleName, "Frame_Collect_Event_SpeechBubble_Brown_Body_001");
        DCollectEventUtil.SetSprite(_bubbleArrow, bundleName, "Frame_Collect_Event_SpeechBubble_Brown_Arrow_Bottom_001");
        DCollectEventUtil.SetSprite(_rewardSlot, bundleName, "Slot_Collect_Event_Reward_001");
        DCollectEventUtil.SetSprite(_gaugeBackground, bundleName, "Frame_Collect_Event_GaugeBg_001");
        DCollectEventUtil.SetSprite(_itemSlot, bundleName, "Slot_Collect_Event_CollectIcon_001");
        DCollectEventUtil.SetSprite(_itemIcon, bundleName, "Icon_Collect_Event_CollectIcon_001", isNativeSize: true);
        DCollectEventUtil.SetSprite(_rewardViewButton, bundleName, "Btn_Collect_Event_RewardList_001");
        // Both sides use the same sprite, so a change to it in the bundle shows on the left and on
        // the right.
        DCollectEventUtil.SetSprite(_leftDots, bundleName, "Img_Collect_Event_PopLine_Pattern_001");
        DCollectEventUtil.SetSprite(_rightDots, bundleName, "Img_Collect_Event_PopLine_Pattern_001");
        // The rows of the reward list use this sprite too, as the plate behind the step.
        DCollectEventUtil.SetSprite(_recommendTitle, bundleName, "Slot_Collect_Event_RecommendToy_Title_001");
    }
}
