/*
 * Adds a request button to the player row and picks one of four states for it. The base class
 * fills in the name, picture and online mark, so both overrides call it first.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A player who was suggested or found. The button asks them to be friends, also while it reads "Accept".</summary>
public sealed class DSearchFriendsListItem : PlayerRow
{
    [Wired] private RowButton _requestButton = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _requestButton.OnClickAddListener(OnClickRequest);
    }

    public override void SetData(DFriendsListItemDescription desc)
    {
        base.SetData(desc);
        // The order decides when several flags are set: a player with both isInvited and
        // isProposed gets the button that can be pressed.
        if (desc.IsFriend) _requestButton.Show(false, "Lobby_Friends_Button_RequestComplete");
        else if (desc.FriendInfo.isInvited) _requestButton.Show(true, "Lobby_Friends_Button_Accept");
        else if (desc.FriendInfo.isProposed) _requestButton.Show(false, "Lobby_Friends_Button_Requested");
        else _requestButton.Show(true, "Lobby_Friends_Button_Request");
    }

    private void OnClickRequest()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        var desc = _desc;
        NetworkHandler.RequestInviteGameFriend(_ => desc.MarkProposed(), desc.OnError, desc.FriendInfo.userKey);
    }
}
