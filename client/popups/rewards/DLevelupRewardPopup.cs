using VORNA.Network.Push;

namespace Vorna;

public sealed class DLevelupRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DLevelupRewardPopup> Address = new("Reward/LevelupRewardPopup");

    public void InitNotify(AchievementLevelEventRewardNotify eventReward) { }
}
