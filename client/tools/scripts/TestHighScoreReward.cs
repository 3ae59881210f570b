using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the prize for the week's best score.</summary>
public sealed class TestHighScoreReward : Component
{
    [Wired] private Button _testBtn = null!;

    public void OnClickTest() =>
        DRewardNotiPopup.Address.Open()?.SetReward(MadeUp.Item(1, 1800), DRewardNotiPopup.Type.WEEKLY_HIGH, 300000);

    protected override void OnStarted() => _testBtn.OnClickAddListener(OnClickTest);
}
