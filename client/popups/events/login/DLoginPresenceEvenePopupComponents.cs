using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Says how the login card was reached.</summary>
public abstract class DLoginPresenceEvenePopupComponent(LoginPresenceEventInfo eventInfo) : IPopupComponent
{
    protected DLoginPresenceEventPopup _popup = null!;

    public virtual void Init(DPopupBase popup)
    {
        _popup = (DLoginPresenceEventPopup)popup;
        _popup.Show(eventInfo);
        _popup.SetActiveCloseButton(true);
    }

    public virtual void OnCompleteOpenAnim() { }
}

/// <summary>From the list of events: the card as it is.</summary>
public sealed class DLoginPresenceEvenePopupComponent_UIFlow(GetLoginPresenceEventInfo message)
    : DLoginPresenceEvenePopupComponent(message.eventInfo);

/// <summary>On the day's first visit: the stamp comes down before the player's eyes, and then its reward shows.</summary>
public sealed class DLoginPresenceEvenePopupComponent_Notify(LoginPresenceEventRewardNotify notify)
    : DLoginPresenceEvenePopupComponent(notify.eventInfo)
{
    private DLoginPresenceEventReward? _today;
    private Reward? _reward;

    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        var rounds = notify.eventInfo.rewardList;
        int index = rounds.FindIndex(round => round.isRewarded && round.round == notify.round);
        _today = _popup.RewardPanel.Rewards.ElementAtOrDefault(index);
        if (_today == null) return;
        _reward = rounds[index].rewardList.FirstOrDefault();
        _today.Stamp.GameObject.SetActive(false);
        _popup.SetActiveCloseButton(false);
    }

    public override void OnCompleteOpenAnim()
    {
        if (_today == null) return;
        _popup.PlayStampAnim(_today, ShowReward);
        _popup.PlayStampEffect(_today);
    }

    private void ShowReward()
    {
        if (_reward == null)
        {
            _popup.SetActiveCloseButton(true);
            return;
        }
        var texts = DDataManager.Instance.GameData.StringDescriptorManager;
        var earned = new DLoginPresenceEventRewardPopupComponent(texts.GetString("All_Event_Popup_LoginRewardTitle"),
            texts.GetString(notify.eventInfo.title), _reward, texts.GetString("All_Event_Popup_LoginRewardDesc2"));
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        DLoginPresenceEventRewardPopup.Address.OpenWith(earned, onClose: () => _popup.SetActiveCloseButton(true));
    }
}
