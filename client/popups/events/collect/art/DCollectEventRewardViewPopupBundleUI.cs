/*
 * Gives the reward list's popup the art of one event, by fixed sprite names looked up in the given
 * bundle. The backgrounds, the ribbon and the item icon use the same names as
 * DCollectEventPopupBundleUI, so changing one of those sprites in a bundle alters both popups.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The images around the list of rewards that come from the event's bundle.</summary>
public sealed class DCollectEventRewardViewPopupBundleUI : Component
{
    [Wired] private Image _topBackground = null!, _bottomBackground = null!, _centerBackground = null!, _titleRibbon = null!;
    [Wired] private Image _dimColor = null!, _itemIcon = null!, _heldCountFrame = null!;

    public void Init(string bundleName)
    {
        DCollectEventUtil.SetSprite(_topBackground, bundleName, "Bg_Collect_Event_Top_001");
        DCollectEventUtil.SetSprite(_bottomBackground, bundleName, "Bg_Collect_Event_Bottom_001");
        DCollectEventUtil.SetSprite(_centerBackground, bundleName, "Bg_Collect_Event_Center_001");
        DCollectEventUtil.SetSprite(_titleRibbon, bundleName, "Frame_Collect_Event_RibbonTitle_001");
        DCollectEventUtil.SetSprite(_dimColor, bundleName, "Bg_Collect_Event_RewardPopupDimColor_001");
        DCollectEventUtil.SetSprite(_itemIcon, bundleName, "Icon_Collect_Event_CollectIcon_001", isNativeSize: true);
        // Reuses the frame that surrounds the period in the event's popup.
        DCollectEventUtil.SetSprite(_heldCountFrame, bundleName, "Frame_Collect_Event_Date_001");
    }
}
