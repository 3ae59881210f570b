using VORNA.Network.Push;

namespace Vorna;

public sealed class DLevelupRewardPopup : DPopupBase
{
    public void InitNotify(AchievementLevelEventRewardNotify eventReward) { }
}
