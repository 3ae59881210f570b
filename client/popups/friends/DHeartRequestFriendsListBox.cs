/*
 * Lists friends to ask for a heart, page by page. InitList starts over with the first page, and
 * ReqAddingFriends, registered in OnCreated, fetches the next; both pass their entries to Append.
 * Each description keeps the info object it was given, so a row can change that object and be
 * redrawn from it.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DHeartRequestFriendItemDescription(RequestHeartFriendInfo info) : DListBoxItemDescription
{
    public RequestHeartFriendInfo ReqHeartFriendInfo => info;
}

public sealed class DHeartRequestFriendsListBox : DListBoxUI<DHeartRequestFriendsListItem, DHeartRequestFriendItemDescription>
{
    private const int PullForMore = 2;

    protected override void OnCreated() => SetProcessDownListAdd(ReqAddingFriends, PullForMore);

    public void InitList(List<RequestHeartFriendInfo> list, int totalPage)
    {
        Initialize(totalPage);
        Append(list);
    }

    public void ReqAddingFriends() => FetchMore(
        onAnswer => NetworkHandler.RequestGetHeartRequestFriendList(onAnswer, NextScrollPage),
        answer => Append(answer.GetResponseMessage<GetHeartRequestFriendList>()!.requestHeartFriendInfoList));

    private void Append(List<RequestHeartFriendInfo> list) =>
        AddNew(list.Select(info => new DHeartRequestFriendItemDescription(info)), desc => desc.ReqHeartFriendInfo.friendInfo.userKey);
}
