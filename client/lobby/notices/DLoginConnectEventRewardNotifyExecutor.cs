/*
 * Hands the notify to a popup and waits until that closes; if the popup can't be opened, the chain
 * goes on and the notify is still used up.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows a login gift.</summary>
public sealed class DLoginConnectEventRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<LoginConnectEventRewardNotify>() is not { } notify) yield break;
        var popup = DLoginEventRewardPopup.Address.Open();
        popup?.InitEventReward(notify);
        yield return UntilClosed(popup);
    }
}
