using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>The card that gets a stamp for each day on which the player comes.</summary>
public sealed class DLoginPresenceEventPopup : EventContentPopup
{
    public static readonly PopupAddress<DLoginPresenceEventPopup> Address = new("LoginPresence/LoginPresenceEventPopup");

    public const string CLEAR_MARK_ANI_CLIP = "MissionClear";

    /// <summary>From the day's stamp to the popup with its reward.</summary>
    [Wired] public float RewardPopupDelay = 1;

    [Wired] private Label _title = null!, _period = null!, _description = null!, _bottomDescription = null!;
    [Wired] private Button _closeButton = null!;

    /// <summary>The shortest first.</summary>
    [Wired] private List<DLoginPresenceEventDayUI> _dayPanels = [];

    public DLoginPresenceEventDayUI RewardPanel { get; private set; } = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(Close);

    public void Show(LoginPresenceEventInfo eventInfo)
    {
        var rounds = eventInfo.rewardList;
        _period.Text = EventDialogs.Period(eventInfo.beginDate, eventInfo.endDate);
        _title.Text = StringDescriptor.GetString(eventInfo.title);
        _description.Text = StringDescriptor.GetString(eventInfo.description);
        _bottomDescription.Text = eventInfo.accumulateType switch
        {
            VORNA_ENUM_EventAccumulate.CONTINUE => StringDescriptor.GetString("All_Event_Popup_LoginDesc3"),
            VORNA_ENUM_EventAccumulate.ACCUMULATE => StringDescriptor.GetString("All_Event_Popup_LoginDesc2"),
            _ => "",
        };

        RewardPanel = _dayPanels.Find(panel => panel.Rewards.Count >= rounds.Count) ?? _dayPanels[^1];
        _dayPanels.ForEach(panel => panel.Panel.SetActive(panel == RewardPanel));
        foreach (var (i, day) in RewardPanel.Rewards.Index())
        {
            day.GameObject.SetActive(i < rounds.Count);
            if (i < rounds.Count) day.Init(rounds[i]);
        }
    }

    public void SetActiveCloseButton(bool isActive) => _closeButton.GameObject.SetActive(isActive);

    public void PlayStampAnim(DLoginPresenceEventReward rewardUI, Action finish) => StartRoutine(DoPlayStampAnim(rewardUI, finish));

    public void PlayStampEffect(DLoginPresenceEventReward rewardUI) =>
        DSortingOrderComponent.Load("Effect_Mission_Reward_Stamp", rewardUI.Transform, CanvasSortingOrder, 10, EDAssetBundle.UICommonEffect)
            ?.EffectEmitter?.PlayEffectEmitter(false, null);

    private IEnumerator<Wait> DoPlayStampAnim(DLoginPresenceEventReward rewardUI, Action finish)
    {
        DSoundPlayer.PlaySound("SFX_UI_Stamp");
        rewardUI.Stamp.GameObject.SetActive(true);
        rewardUI.Stamp.Play(CLEAR_MARK_ANI_CLIP);
        yield return Wait.Seconds(RewardPopupDelay);
        finish();
    }
}
