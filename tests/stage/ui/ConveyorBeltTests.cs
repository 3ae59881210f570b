/*
 * Follows one toy's car along the belt, from its start to the moment the next machine is due. The
 * test steps the loop to just before and after each change of the notice, so its waits add up to
 * exactly one change time.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ConveyorBeltTests : StageTest
{
    [Fact]
    public void A_car_reaches_the_end_when_the_next_toy_is_due()
    {
        Begin();
        var game = Stage.GameManager;
        var notice = Thing("Notice").Get<Animator>()!;
        float start = Thing("Belt").Find("Start")!.Transform.Position.X, end = Thing("Belt").Find("End")!.Transform.Position.X;
        Stage.BoardManager.MaintainToyMachine = _ => true;   // keeps the current machine
        var riders = game.CharacterInfos;
        game.ChangeDustyBlockColorCharacter(riders[1].ColorDescriptor!.ColorName);
        var car = riders[1].Slot!.GetAbove<DCharacterSlotRide>()!;
        Assert.Equal(start, car.Transform.Position.X, 3);

        float change = InGameData.ToyMachineChangeTime;
        // The notice appears between 4.1 and 3.9 seconds before the change. The waits of 0.2, 3
        // and 0.9 seconds use up the 4.1, so the paused second must not move the belt.
        Loop.Advance((int)((change - 4.1f) * Second));
        Assert.Equal("in_next_idle", notice.State);
        Stage.Pause();
        Loop.Advance(Second);
        Stage.Resume();
        Loop.Advance((int)(0.2f * Second));
        Assert.Equal("in_next_appear", notice.State);
        Loop.Advance((int)(3 * Second));
        Assert.Equal("in_next_disappear", notice.State);
        Loop.Advance((int)(0.9f * Second));
        // Each cast to whole frames may lose part of one, so the car's place is compared less
        // strictly here than at the start.
        Assert.Equal(end, car.Transform.Position.X, 1);

        // A toy that moves to another car keeps riding when its old car leaves.
        game.ChangeDustyBlockColorCharacter(riders[1].ColorDescriptor!.ColorName);
        Loop.Advance((int)(change * 0.7f * Second));
        Assert.Equal("in_next_appear", notice.State);   // each change is announced
        Assert.False(car.GameObject.ActiveSelf);
        Assert.True(riders[1].Slot!.GameObject.ActiveInHierarchy);
    }
}
