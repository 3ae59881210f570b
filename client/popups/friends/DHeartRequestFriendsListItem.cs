/*
 * Shows one friend with either a request button or a disabled image, depending on canRequestHeart.
 * A click opens a confirmation, and only its action sends the request. Success clears the flag in
 * the description and asks the list to refresh that item.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>A friend who can be asked for a heart, or has been.</summary>
public sealed class DHeartRequestFriendsListItem : DListBoxItem, IListItemViewData<DHeartRequestFriendItemDescription>
{
    [Wired] private RowButton _reqBtn = null!;
    [Wired] private Image _disableImage = null!;
    [Wired] private ServedPicture _thumnail = null!;
    [Wired] private DUITextController _nickName = null!;
    private DHeartRequestFriendItemDescription _heartReqFriendDesc = null!;

    protected override void OnCreated() => _reqBtn.OnClickAddListener(OnClickRequest);

    public void SetData(DHeartRequestFriendItemDescription desc)
    {
        _heartReqFriendDesc = desc;
        var info = desc.ReqHeartFriendInfo;
        _reqBtn.GameObject.SetActive(info.canRequestHeart);
        _disableImage.GameObject.SetActive(!info.canRequestHeart);
        _nickName.Text = DRankingUIUtil.ShownName(info.friendInfo.nickname);
        _thumnail.Show(info.friendInfo.thumbnail);
    }

    private void OnClickRequest()
    {
        // Captured at the click, because the row may show another friend by the time the player
        // confirms or the answer arrives. Reading the fields then would ask, or mark, the wrong
        // friend.
        var (desc, name, list) = (_heartReqFriendDesc, _nickName.Text, (DHeartRequestFriendsListBox)Holder!);
        PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Request_Title_Heart"),
            StringDescriptor.GetString("All_Request_Desc_Heart", name),
            () => NetworkHandler.RequestRequestHeartToFriend(OnAsked, [desc.ReqHeartFriendInfo.friendInfo.userKey], OnError),
            type: DCommonTitlePopup.E_TYPE.CONFIRM).SetStateSysFontUI(true, false, false, false);
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);

        void OnAsked(DResponse answer)
        {
            desc.ReqHeartFriendInfo.canRequestHeart = false;
            // The flag has to change before this, or the old state would be drawn again. If the
            // list is gone by now, nothing is redrawn.
            list.Alive()?.RefreshItem(desc);
        }

        void OnError(DResponse error)
        {
            if (error.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_CANNOT_REQHEART)
                PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_Request_Error_Heart", name));
            else
                PopupManager.OpenErrorPopup(error);
        }
    }
}
