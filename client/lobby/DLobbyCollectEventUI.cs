/*
 * Dresses the note for a collect event: Init takes three pictures and the caption by the name of
 * the event's bundle. It only fills the note and does not show or hide it.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The note beside the Play button that shows what can be collected in a stage.</summary>
public sealed class DLobbyCollectEventUI : Component
{
    [Wired] private Image _missionItemImage = null!, _missionDescriptionBackground = null!, _missionBackgroundArrow = null!;
    [Wired] private DTextLabelController _missionText = null!;

    public void Init(string? bundleName)
    {
        // Without a bundle name the note keeps the pictures and the text it has.
        if (string.IsNullOrEmpty(bundleName)) return;
        DCollectEventUtil.SetSprite(_missionItemImage, bundleName, "Img_Collect_Event_Booster_Message_001", false);
        DCollectEventUtil.SetSprite(_missionDescriptionBackground, bundleName, "Frame_Collect_Event_Booster_Message_001", false);
        DCollectEventUtil.SetSprite(_missionBackgroundArrow, bundleName, "Frame_Collect_Event_Booster_Message_Arrow_001", false);
        // The text's key is made from the bundle name and this pattern, and only then looked up.
        _missionText.text = StringDescriptor.GetString(
            DCollectEventUtil.GetStringKey(bundleName, "Event_CollectEvent_Desc_{0}_PlayButton"));
    }
}
