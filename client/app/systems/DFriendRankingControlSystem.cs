using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Knows when the ranking has to be fetched again.</summary>
public sealed class DFriendRankingControlSystem : Component, IVornaComponent
{
    /// <summary>Opens (true) or closes the lobby's ranking panel.</summary>
    public Action<bool>? DoOpenOrCloseRankPopup { get; set; }

    /// <summary>The ranking listens here, to show that a friend has had a heart.</summary>
    public Action<string>? OnAutoSendHeartToFriend { get; set; }

    public void Init() { }

    public void AutoSendHeartToFriend(string userKey) => OnAutoSendHeartToFriend?.Invoke(userKey);

    public void ActiveRakingDownNotice(FriendRankChangedNotify notify, Action? onClose) =>
        DCommonUI.Instance.ActiveRankingDownNotice(notify, onClose);
}
