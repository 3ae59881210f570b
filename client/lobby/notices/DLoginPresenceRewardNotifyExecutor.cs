/*
 * Wraps the notify in the component that the popup is opened with, and ends without dimming the
 * lobby when there is no notify.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the login card with today's stamp.</summary>
public sealed class DLoginPresenceRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<LoginPresenceEventRewardNotify>() is not { } notify) yield break;
        yield return UntilClosed(DLoginPresenceEventPopup.Address.OpenWith(new DLoginPresenceEvenePopupComponent_Notify(notify)));
    }
}
