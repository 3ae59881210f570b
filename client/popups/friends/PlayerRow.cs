using Vorna.Engine;

namespace Vorna;

/// <summary>A row of somebody who plays: it says whether they do so now, and the portrait opens their profile.</summary>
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
        _picture.Show(friend.thumbnail);
        _onlineMark.SetActive(friend.isOnline);
        _conntectedText.Text = StringDescriptorManager.GetString(friend.isOnline
            ? "Lobby_Friends_Words_LogOn"
            : "Lobby_Friends_Words_LogOff");
    }

    public void OnClickPicture()
    {
        var desc = _desc;
        if (DProfilePopup.Address.Open() is not { } profile) return;
        profile.SetFriendInfo(desc, desc.IsFriend);
        profile.onRequest = desc.MarkProposed;
        profile.onAccept = () => desc.MarkAnswered(isAccepted: true);
        profile.onReject = profile.onDeleteFriend = () => desc.MarkAnswered(isAccepted: false);
    }
}
