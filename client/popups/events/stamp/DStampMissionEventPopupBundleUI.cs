/*
 * Puts the event bundle's sprites on the fixed images of the stamp popup, which calls Init from
 * PrepareAction. The sprite names are literals that have to match the bundle's contents, and a
 * further image needs both a wired field and a line in Init. StampImage gets the bundle's own
 * stamp; the week's picture is loaded separately by the popup.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The images of the stamp's popup, which come from the event's bundle.</summary>
public sealed class DStampMissionEventPopupBundleUI : Component
{
    [Wired] public Image Background = null!, BackgroundTop = null!, TitleBG = null!, PeriodTimeBG = null!;
    [Wired] public Image StampBG = null!, StampImage = null!, MissionTitleBG = null!, MissionBG = null!;

    public void Init()
    {
        DSpriteUtil.SetSprite(Background, EDAssetBundle.StampMissionEvent, "Bg_Stamp_Event_PopupColor_001");
        DSpriteUtil.SetSprite(BackgroundTop, EDAssetBundle.StampMissionEvent, "Bg_Stamp_Event_TopGradient_001");
        DSpriteUtil.SetSprite(TitleBG, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_RibbonTitle_001");
        DSpriteUtil.SetSprite(PeriodTimeBG, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_Date_001");
        DSpriteUtil.SetSprite(StampBG, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_SpecialBox_001");
        DSpriteUtil.SetSprite(StampImage, EDAssetBundle.StampMissionEvent, "Img_Stamp_Event_Stamp_001");
        DSpriteUtil.SetSprite(MissionTitleBG, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_SubTitle_001");
        DSpriteUtil.SetSprite(MissionBG, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_Mission_Bg_001");
    }
}
