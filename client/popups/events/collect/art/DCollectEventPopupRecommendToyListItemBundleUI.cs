/*
 * Loads the ring, its background and its mask by fixed names from the event's bundle, called from
 * the list item's SetData, which draws the toy's thumbnail itself.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The round frame of a recommended toy, in the event's colours.</summary>
public sealed class DCollectEventPopupRecommendToyListItemBundleUI : Component
{
    [Wired] private Image _ringBackground = null!, _ring = null!, _ringMask = null!;

    public void Init(string bundleName)
    {
        DCollectEventUtil.SetSprite(_ringBackground, bundleName, "Slot_Collect_Event_ChaCircle_Bg_001");
        DCollectEventUtil.SetSprite(_ring, bundleName, "Slot_Collect_Event_ChaCircle_001");
        DCollectEventUtil.SetSprite(_ringMask, bundleName, "Slot_Collect_Event_ChaCircle_Mask_001");
    }
}
