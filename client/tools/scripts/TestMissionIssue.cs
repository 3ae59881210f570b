/*
 * Two buttons feed made-up wishes to two popups, one for newly issued wishes and one for a
 * fulfilled wish. Neither keeps any state, so they can be pressed in either order.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows new wishes, and one that has come true.</summary>
public sealed class TestMissionIssue : Component
{
    [Wired] private Button _testButton = null!, _testCompleteButton = null!;

    public void OnClickTestMissionIssue()
    {
        // Three wishes, none fulfilled; the refresh flag and remaining time are then set on top of
        // what MadeUp returns.
        var info = MadeUp.WishesOfTheDay(count: 3, fulfilled: 0, round: 3);
        (info.isRefreshed, info.remainTime) = (true, 200);
        DMissionIssuePopup.Address.Open()?.SetMissionInfo(new() { toyMissionInfo = info }, null);
    }

    public void OnClickTestMissionComplete() => DMissionCompletePopup.Address.Open()?.SetMissionCompleteInfo(MadeUp.WishComeTrue());

    protected override void OnStarted()
    {
        _testButton.OnClickAddListener(OnClickTestMissionIssue);
        _testCompleteButton.OnClickAddListener(OnClickTestMissionComplete);
    }
}
