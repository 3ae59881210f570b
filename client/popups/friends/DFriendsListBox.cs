/*
 * Backs the three lists of the friends popup with two InitList overloads: one shows a complete
 * list of players, the other starts a paged list of people to invite. ReqAddingQuibFriends fetches
 * the next page of the latter, and both first and later pages go through AddNotPlayedFriendsList.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Any of the three lists of <see cref="DFriendsPopup"/>; its row template decides which.</summary>
public sealed class DFriendsListBox : DListBoxUI<DFriendsListItem, DFriendsListItemDescription>
{
    private DFriendsPopup _friendPopup = null!;
    /// <summary>
    /// Set only by the paged overload, which therefore has to run before further pages are fetched;
    /// their answers bring no reward that is read here.
    /// </summary>
    private Reward _baseReward = null!;

    public void InitList(List<Friend> friendList, DFriendsPopup friendPopup)
    {
        _friendPopup = friendPopup;
        Initialize();
        foreach (var friend in friendList) AddItem(new(this, friendPopup) { FriendInfo = friend });
        RefreshList();
    }

    public void InitList(List<NotPlayedFriend> notPlayedFriends, Reward baseReward, DFriendsPopup friendsPopup, int totalPage)
    {
        (_friendPopup, _baseReward) = (friendsPopup, baseReward);
        Initialize(totalPage);
        AddNotPlayedFriendsList(notPlayedFriends, baseReward);
    }

    public void ReqAddingQuibFriends() => FetchMore(
        onAnswer => NetworkHandler.RequestGetNotPlayedFriendList(onAnswer, NextScrollPage),
        answer => AddNotPlayedFriendsList(answer.GetResponseMessage<GetNotPlayedFriendList>()!.notPlayedFriendList, _baseReward));

    public void AddNotPlayedFriendsList(List<NotPlayedFriend> notPlayedFriends, Reward baseReward) => AddNew(
        notPlayedFriends.Select(friend =>
            new DFriendsListItemDescription(this, _friendPopup) { NotPlayerFriend = friend, BaseReward = baseReward }),
        desc => desc.NotPlayerFriend.providerKey);
}
