/*
 * Loads stored animation clips and controllers by name and checks their length, clip names and
 * event calls without playing anything, so a renamed asset, state or operation shows up here.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StoredClipTests
{
    [Fact]
    public void Clips_and_controllers_come_from_the_content_by_name()
    {
        Assert.InRange(Resources.Load<Clip>("Animation/UI/popup_com_scale_open")!.Length, 0.1f, 0.3f);
        Assert.Contains(Resources.Load<AnimatorController>("Animation/UI/ui_com_btn")!.Clips, clip => clip.Name == "Pressed");
        // Single hands back the matching clip and fails if the name is missing or occurs twice, so
        // the event count below belongs to one unambiguous clip.
        var wheel = Assert.Single(Resources.Load<AnimatorController>("Animation/InGame/last_bonus_roulette")!.Clips, clip =>
            clip.Name == "in_ui_Lastbonus");
        Assert.InRange(wheel.Events.Count, 12, 20);
    }

    /// <summary>The game waits for these calls and would hang without them.</summary>
    [Theory]
    [InlineData("InGame/time_gear", "AdditionHours", "AddTime", "PlayDirection")]
    [InlineData("InGame/time_gear", "Danger", "PlayBeepSound")]
    [InlineData("InGame/countdown", "Countdown", "PlayCountdownSound")]
    [InlineData("InGame/last_bonus_roulette", "Play", "ChangeCharacter", "ChangeCharacterByKey")]
    public void Clips_call_what_the_game_waits_for(string controller, string state, params string[] operations) =>
        Assert.Equal(operations,
            Resources.Load<AnimatorController>("Animation/" + controller)!.Find(state)!.Clip.Events.Select(e => e.Operation).Distinct());
}
