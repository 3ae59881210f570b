/*
 * Gives the collecting event its own address and data record for the shared earned-reward popup,
 * adding no behaviour to either base type.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DCollectEventRewardPopup : EarnedRewardPopup
{
    public static readonly PopupAddress<DCollectEventRewardPopup> Address = new("Event/CollectEvent/CollectEventRewardPopup");
}

public sealed record DCollectEventRewardPopupComponent(string title, string subTitle, Reward reward, string bottomText)
    : EarnedReward(title, subTitle, reward, bottomText);
