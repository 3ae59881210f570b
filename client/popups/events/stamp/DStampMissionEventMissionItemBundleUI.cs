using Vorna.Engine;

namespace Vorna;

/// <summary>The images of one of the stamp's missions, which come from the event's bundle.</summary>
public sealed class DStampMissionEventMissionItemBundleUI : Component
{
    [Wired] public Image Background = null!, Number = null!, DotLine = null!;

    /// <param name="number">The mission's position, from 1.</param>
    public void Init(int number)
    {
        DSpriteUtil.SetSprite(Background, EDAssetBundle.StampMissionEvent, "Frame_Stamp_Event_Mission_List_001");
        DSpriteUtil.SetSprite(Number, EDAssetBundle.StampMissionEvent, $"Img_Stamp_Event_MissionCount_00{number}");
        DSpriteUtil.SetSprite(DotLine, EDAssetBundle.StampMissionEvent, "Img_Stamp_Event_Dot_Line_Pattern_001");
    }
}
