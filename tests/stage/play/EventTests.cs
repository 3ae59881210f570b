/*
 * Checks an event that pays items for every third use of a bubble, with a manager of its own that
 * is started on the running stage. Init takes over the events waiting in InGameData, Push counts
 * one condition and tells whether it paid, and Invoke shows the items flying from a block.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>An event for which items are collected during a stage.</summary>
public sealed class EventTests : BoardTest
{
    [Fact]
    public void Every_third_tap_brings_items()
    {
        var events = new DInGameEventManager();
        var waiting = InGameData.InGameEvents;
        waiting.Add(new DInGameEvent_CollectItem(new()
        {
            assetBundle = "CollectEvent_001",
            missionConditionType = VORNA_ENUM_Mission.INGAME_BB_BLOCK_USE,
            missionConditionNum = 3,
            itemId = 8,
            count = 5
        }));
        events.Init(Controller);
        Assert.Empty(waiting);
        // Another condition than the event's neither pays nor counts towards the three.
        Assert.False(events.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BLOCK_BIG_MATCH));
        // ToList makes the seven pushes happen here, before the items are looked at.
        var paid = Enumerable.Range(0, 7)
            .Select(_ => events.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BB_BLOCK_USE)).ToList();
        Assert.Equal([false, false, true, false, false, true, false], paid);
        // Paid at the third and sixth tap, 5 items each; the seventh only begins the next round.
        Assert.Equal(new() { [8] = 10 }, Controller.MissionState.Get().collectEventItemCountDict);

        Fill($"{Empty}{Empty}. . R R . . .\n. . R R . . .");
        events.Invoke<DInGameEvent_CollectItem>(Board.CurrentDusty!);   // a bare board has no counter for the items to fly to
        Loop.Advance(30);
    }

    [Fact]
    public void Without_an_event_nothing_is_paid() =>
        Assert.False(Controller.EventManager.Push<DInGameEvent_CollectItem>(VORNA_ENUM_Mission.INGAME_BB_BLOCK_USE));
}
