/*
 * Gives the login-presence event's reward popup its own address and data type, leaving texts,
 * reward and behaviour to the base types.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DLoginPresenceEventRewardPopup : EarnedRewardPopup
{
    public static readonly PopupAddress<DLoginPresenceEventRewardPopup> Address = new("LoginPresence/LoginPresenceEventRewardPopup");
}

public sealed record DLoginPresenceEventRewardPopupComponent(string title, string subTitle, Reward reward, string bottomText)
    : EarnedReward(title, subTitle, reward, bottomText);
