using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Tells that the player can take part in collecting from now on.</summary>
public class DLobbyNoticeUnlockCollectItemEvent : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<UnlockMissionCollectItemEventNotify>() is not { } notify) yield break;
        yield return UntilClosed(
            DUnlockNoticePopup.Address.OpenWith(new DCollectEventUnlockNoticePopupComponent(notify.icon), onOK: EnableSkip));
    }
}
