using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StoredClipTests
{
    [Fact]
    public void Clips_and_controllers_come_from_the_content_by_name()
    {
        Assert.InRange(Resources.Load<Clip>("Animation/UI/popup_com_scale_open")!.Length, 0.1f, 0.3f);
        Assert.Contains(Resources.Load<AnimatorController>("Animation/UI/ui_com_btn")!.Clips, clip => clip.Name == "Pressed");
        var wheel = Assert.Single(Resources.Load<AnimatorController>("Animation/InGame/last_bonus_roulette")!.Clips, clip => clip.Name == "in_ui_Lastbonus");
        Assert.InRange(wheel.Events.Count, 12, 20);
    }
}
