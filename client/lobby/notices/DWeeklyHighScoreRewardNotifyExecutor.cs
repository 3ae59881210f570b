/*
 * Passes the reward and the best score from the notify to a popup and waits until it closes.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the reward for last week's best score.</summary>
public sealed class DWeeklyHighScoreRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        // The notify is popped before the login check, so outside a first login it is used up
        // unseen.
        if (App.PopNotify<WeeklyHighScoreRewardNotify>() is not { } notify || !IsFirstLogin)
            yield break;
        var popup = DRewardNotiPopup.Address.Open();
        popup?.SetReward(notify.reward, DRewardNotiPopup.Type.WEEKLY_HIGH, notify.weeklyBestScore);
        yield return UntilClosed(popup);
    }
}
