/*
 * One button opens the level-up popup and hands it a notice built on the spot, for level 19 with
 * one reward, so no server has to send it.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the player reaching a level.</summary>
public sealed class TestLevelUp : Component
{
    [Wired] private Button _testBtn = null!;

    public void OnClickTestLevelUp() => DLevelUpPopup.Address.Open()?.SetUserLevelUpData(new UserLevelUpNotify
    {
        levelUpResult = new() { newLevel = 19, scoreBonus = 21, rewardList = [MadeUp.TableReward(10002, 10)] },
    });

    protected override void OnStarted() => _testBtn.OnClickAddListener(OnClickTestLevelUp);
}
