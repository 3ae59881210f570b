namespace Vorna;

public sealed class DFriendsPopup : DPopupBase
{
    /// <summary>Says what is wrong with a request among friends. A second try that succeeds ends in the callback.</summary>
    public static void OnErrorForFriend(DResponse response, Action<DResponse>? onSuccess = null) =>
        PopupManager.OpenErrorPopup(response, onSuccess);
}
