using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Tells a player who has signed in with the publisher's account who can see their profile.</summary>
public sealed class DFirstQuibLoginNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<FirstQuibLoginNotify>() == null || !IsFirstLogin) yield break;
        yield return UntilClosed(PopupManager.OpenCommonTitlePopup(
            StringDescriptor.GetString("All_Alert_Notice"), StringDescriptor.GetString("All_Popup_QUIBFriendProfile")));
    }
}
