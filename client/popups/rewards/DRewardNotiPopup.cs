namespace Vorna;

/// <summary>Shows a reward that the player has got.</summary>
public sealed class DRewardNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DRewardNotiPopup> Address = new("Reward/RewardNotiPopup");

    public void SetCompleteStampEventMissionNotify() { }
}
