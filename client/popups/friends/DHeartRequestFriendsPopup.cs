/*
 * Lets the player pick friends to ask for a heart, or go on to the friends popup. PopupStart shows
 * an empty list and calls Reload, which fetches the first page and runs again when the friends
 * popup closes. Both requests go through WaitFor, which blocks input until they end.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Lists the friends who can be asked for a heart. Two buttons lead to the friends popup.</summary>
public sealed class DHeartRequestFriendsPopup : DPopupBase
{
    public static readonly PopupAddress<DHeartRequestFriendsPopup> Address = new("Friends/HeartRequestFriendsPopup");

    [Wired] private Button _closeBtn = null!, _quibFriendButton = null!, _searchFriendButton = null!;
    [Wired] private DHeartRequestFriendsListBox _listBox = null!;
    [Wired] private GameObject _noFriendNode = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        _quibFriendButton.OnClickAddListener(() => OpenFriends(DFriendsPopup.TabState.INVITE));
        _searchFriendButton.OnClickAddListener(() => OpenFriends(DFriendsPopup.TabState.SEARCH));
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _noFriendNode.SetActive(false);
        // Removes the rows of an earlier opening, which would otherwise show until the answer
        // arrives.
        _listBox.InitList([], 0);
        Reload();
    }

    private void Reload()
    {
        // As the closing action of the friends popup, this can run after this popup has been
        // closed or destroyed.
        if (this.Alive() == null || IsClosed) return;
        WaitFor(NetworkHandler.RequestEnterHeartRequestLobby(answer =>
        {
            if (this.Alive() == null) return;
            var lobby = answer.GetResponseMessage<EnterHeartRequestLobby>()!;
            _listBox.InitList(lobby.requestHeartFriendInfoList, lobby.totalPage);
            _noFriendNode.SetActive(_listBox.ItemCount == 0);
        }));
    }

    private void OpenFriends(DFriendsPopup.TabState tab)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The friends popup selects its invite tab when it is filled, so the wanted tab is set on
        // the popup that Open returns.
        WaitFor(NetworkHandler.RequestEnterFriends(answer => DFriendsPopup.Address.Open(answer, onClose: Reload)?.SetTabState(tab)));
    }

    private void WaitFor(PendingRequest request)
    {
        SetInteractable(false);
        request.OnEnded(() => this.Alive()?.SetInteractable(true));
    }
}
