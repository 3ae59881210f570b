using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows that the player has overtaken a friend.</summary>
public sealed class DRankupPopup : DPopupBase
{
    public static readonly PopupAddress<DRankupPopup> Address = new("RankUp/RankUpPopup");

    public void SetRankOverNoti(FriendRankOverTakeNotify notify, Action onComplete) => onComplete();
}
