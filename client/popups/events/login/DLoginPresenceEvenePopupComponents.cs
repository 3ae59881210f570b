/*
 * Prepares the login card for its two ways of opening. The base Init fills the card and shows the
 * close button; opened from the event list, nothing more happens. After a login notice, Init also
 * hides today's stamp and the close button, OnCompleteOpenAnim plays the stamp, and ShowReward
 * opens the reward popup, whose closing brings the button back.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Fills the login card, depending on where it was opened from.</summary>
public abstract class DLoginPresenceEvenePopupComponent(LoginPresenceEventInfo eventInfo) : IPopupComponent
{
    protected DLoginPresenceEventPopup _popup = null!;

    /// <summary>
    /// The popup is stored first because the later steps use it. The close button is shown here, so
    /// a derived class that wants it hidden must do so after calling this.
    /// </summary>
    public virtual void Init(DPopupBase popup)
    {
        _popup = (DLoginPresenceEventPopup)popup;
        _popup.Show(eventInfo);
        InitBottomDescription(eventInfo.accumulateType);
        _popup.SetActiveCloseButton(true);
    }

    public virtual void OnCompleteOpenAnim() { }

    public void InitBottomDescription(VORNA_ENUM_EventAccumulate accumulateType) => _popup.BottomDescription.Text = accumulateType switch
    {
        VORNA_ENUM_EventAccumulate.CONTINUE => StringDescriptor.GetString("All_Event_Popup_LoginDesc3"),
        VORNA_ENUM_EventAccumulate.ACCUMULATE => StringDescriptor.GetString("All_Event_Popup_LoginDesc2"),
        _ => "",
    };
}

/// <summary>From the list of events: the card as it is.</summary>
public sealed class DLoginPresenceEvenePopupComponent_UIFlow(GetLoginPresenceEventInfo message)
    : DLoginPresenceEvenePopupComponent(message.eventInfo);

/// <summary>On the day's first visit: today's stamp is animated, and then its reward is shown.</summary>
public sealed class DLoginPresenceEvenePopupComponent_Notify(LoginPresenceEventRewardNotify notify)
    : DLoginPresenceEvenePopupComponent(notify.eventInfo)
{
    /// <summary>
    /// Stays null when the notice matches no day on the card; the animation and the reward are then
    /// skipped.
    /// </summary>
    private DLoginPresenceEventReward? _today;
    private Reward? _reward;

    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        var rounds = notify.eventInfo.rewardList;
        int index = rounds.FindIndex(round => round.isRewarded && round.round == notify.round);
        // FindIndex gives -1 when no claimed round matches, and ElementAtOrDefault turns that, or
        // an index beyond the panel's days, into null. The index fits both lists because Show
        // fills day i from round i.
        _today = _popup.RewardPanel.Rewards.ElementAtOrDefault(index);
        if (_today == null) return;
        _reward = rounds[index].rewardList.FirstOrDefault();
        // The stamp exists by now, since Show creates one for each claimed round it displays and
        // this round is claimed. It is hidden so that the animation can bring it in.
        _today.Stamp!.GameObject.SetActive(false);
        _popup.SetActiveCloseButton(false);
    }

    public override void OnCompleteOpenAnim()
    {
        if (_today == null) return;
        _popup.PlayStampAnim(_today, ShowReward);
        _popup.PlayStampEffect(_today);
    }

    /// <summary>
    /// Runs when the stamp's delay is over. Both ways through must show the close button again, as
    /// Init hid it: at once if the round has no reward, otherwise when the reward popup closes.
    /// </summary>
    private void ShowReward()
    {
        if (_reward == null)
        {
            _popup.SetActiveCloseButton(true);
            return;
        }
        var earned = new DLoginPresenceEventRewardPopupComponent(StringDescriptor.GetString("All_Event_Popup_LoginRewardTitle"),
            StringDescriptor.GetString(notify.eventInfo.title), _reward, StringDescriptor.GetString("All_Event_Popup_LoginRewardDesc2"));
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        DLoginPresenceEventRewardPopup.Address.OpenWith(earned, onClose: () => _popup.SetActiveCloseButton(true));
    }
}
