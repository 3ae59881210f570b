using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Lets the notices, the mail box and the missions reach the lobby's ranking panel without holding it.</summary>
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

    /// <summary>Set by the ranking panel, which marks that friend's heart as sent.</summary>
    public Action<string>? OnAutoSendHeartToFriend { get; set; }

    public void Init() => _isRefreshRankingInfo.AddTo(this);

    public void AutoSendHeartToFriend(string userKey) => OnAutoSendHeartToFriend?.Invoke(userKey);

    public void ActiveRakingDownNotice(FriendRankChangedNotify notify, Action? onClose)
    {
        DCommonUI.Instance.ActiveRankingDownNotice(notify, onClose);
        _isRefreshRankingInfo.Value = true;
    }

    public void ReadRanking() => _isRefreshRankingInfo.Value = false;

    public Friend? GetFriendProfile(string userKey) => _friendProfileInfoList.GetValueOrDefault(userKey);

    public void ClearFriendProfile() => _friendProfileInfoList.Clear();

    // Agreed names that nothing uses at present.
    /// <summary>A key that is there already keeps its first profile.</summary>
    public void AddFriendProfile(Friend friendInfo) => _friendProfileInfoList.TryAdd(friendInfo.userKey, friendInfo);
}
