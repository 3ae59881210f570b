using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the notice that a friend has overtaken the player.</summary>
public sealed class TestRankChange : Component
{
    [Wired] private Button _testButton = null!;

    public void OnClickTestRankChange() => DApplicationVorna.At<DFriendRankingControlSystem>()
        .ActiveRakingDownNotice(new() { friendNickname = "TestVartu", aheadCount = 2, changedRank = 18 }, null);

    protected override void OnStarted() => _testButton.OnClickAddListener(OnClickTestRankChange);
}
