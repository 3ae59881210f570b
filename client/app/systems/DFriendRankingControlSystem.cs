using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Knows when the ranking has to be fetched again.</summary>
public sealed class DFriendRankingControlSystem : Component, IVornaComponent
{
    /// <summary>Opens (true) or closes the lobby's ranking panel.</summary>
    public Action<bool>? DoOpenOrCloseRankPopup { get; set; }

    public void Init() { }

    public void ActiveRakingDownNotice(FriendRankChangedNotify notify, Action? onClose) =>
        DCommonUI.Instance.ActiveRankingDownNotice(notify, onClose);
}
