/*
 * Opens an unlock popup with the notify's icon and waits until it closes; its OK button also keeps
 * further steps from following, through EnableSkip.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Announces that collecting events are unlocked.</summary>
public class DLobbyNoticeUnlockCollectItemEvent : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<UnlockMissionCollectItemEventNotify>() is not { } notify) yield break;
        yield return UntilClosed(
            DUnlockNoticePopup.Address.OpenWith(new DCollectEventUnlockNoticePopupComponent(notify.icon), onOK: EnableSkip));
    }
}
