using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Where the lobby's ranking panel meets those who have something to tell it: the notices, the mail box, the missions.</summary>
public sealed class DFriendRankingControlSystem : Component, IVornaComponent
{
    private readonly Dictionary<string, Friend> _friendProfileInfoList = [];
    private readonly ReactiveProperty<bool> _isRefreshRankingInfo = new();

    /// <summary>The player has been overtaken and hasn't looked at the ranking since.</summary>
    public ReadOnlyReactiveProperty<bool> IsRefreshRankingInfo => _isRefreshRankingInfo;

    /// <summary>From the start of the panel's opening until it is closed.</summary>
    public bool IsActiveRankingUIActive { get; set; }

    /// <summary>Opens (true) or closes the lobby's ranking panel.</summary>
    public Action<bool>? DoOpenOrCloseRankPopup { get; set; }

    /// <summary>The ranking listens here, to show that a friend has had a heart.</summary>
    public Action<string>? OnAutoSendHeartToFriend { get; set; }

    public void Init() => _isRefreshRankingInfo.AddTo(this);

    public void AutoSendHeartToFriend(string userKey) => OnAutoSendHeartToFriend?.Invoke(userKey);

    public void ActiveRakingDownNotice(FriendRankChangedNotify notify, Action? onClose)
    {
        DCommonUI.Instance.ActiveRankingDownNotice(notify, onClose);
        _isRefreshRankingInfo.Value = true;
    }

    public void ReadRanking() => _isRefreshRankingInfo.Value = false;

    /// <summary>A key that is there already keeps its first profile.</summary>
    public void AddFriendProfile(Friend friendInfo) => _friendProfileInfoList.TryAdd(friendInfo.userKey, friendInfo);

    public Friend? GetFriendProfile(string userKey) => _friendProfileInfoList.GetValueOrDefault(userKey);

    public void ClearFriendProfile() => _friendProfileInfoList.Clear();
}
