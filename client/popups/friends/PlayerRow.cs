/*
 * Fills what the rows of players have in common and connects the profile popup to the row's
 * description. A subclass that overrides OnCreated or SetData must call the base, or the portrait
 * stays dead and the row empty.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A row for a player: it shows whether they are online, and the portrait opens their profile.</summary>
public abstract class PlayerRow : DFriendsListItem
{
    [Wired] private Button _pictureButton = null!;
    [Wired] private Label _conntectedText = null!;
    [Wired] private GameObject _onlineMark = null!;

    protected override void OnCreated() => _pictureButton.OnClickAddListener(OnClickPicture);

    public override void SetData(DFriendsListItemDescription desc)
    {
        base.SetData(desc);
        var friend = desc.FriendInfo;
        _name.Text = DRankingUIUtil.ShownName(friend.nickname);
        LoadFriendPicture(friend.thumbnail, friend.userKey);
        _onlineMark.SetActive(friend.isOnline);
        string stateKey = friend.isOnline ? "Lobby_Friends_Words_LogOn" : "Lobby_Friends_Words_LogOff";
        _conntectedText.Text = StringDescriptor.GetString(stateKey);
    }

    public override void OnClickPicture()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The profile's callbacks run later, when the row may show somebody else, so they keep
        // this description.
        var desc = _desc;
        if (DProfilePopup.Address.Open() is not { } profile) return;
        profile.SetFriendInfo(desc, desc.IsFriend);
        profile.onRequest = desc.MarkProposed;
        profile.onAccept = () => desc.MarkAnswered(isAccepted: true);
        // Rejecting a request and deleting a friend end alike: the description is marked as not
        // accepted.
        profile.onReject = profile.onDeleteFriend = () => desc.MarkAnswered(isAccepted: false);
    }
}
