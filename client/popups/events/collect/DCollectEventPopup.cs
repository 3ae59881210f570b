/*
 * Shows the collecting event and lets the player join or leave it. OnAwake wires the buttons and
 * loads the effects, PopupStart layers them, and Init supplies the event, on which almost
 * everything else here relies. A press on the join button asks for confirmation, then Request
 * sends the choice and the button changes once the server has agreed. Steps and rewards are drawn
 * by ShowStep through the setters here. Closing goes through the base class, which reloads the
 * list of events first.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The collecting event: its current step, and the button that joins or leaves it.</summary>
public sealed partial class DCollectEventPopup : EventContentPopup
{
    public static readonly PopupAddress<DCollectEventPopup> Address = new("Event/CollectEvent/CollectEventPopup");

    public const string CLEAR_MARK_ANI_CLIP = "MissionClear";
    private const float TutorialDelay = 0.5f;

    [Wired] private Label _title = null!, _period = null!, _description = null!, _rewardOrderText = null!, _rewardAmount = null!;
    [Wired] private Label _missionItemCount = null!, _joinLowerText = null!;
    [Wired] private GameObject _missionCompleteText = null!, _rewardSlot = null!, _buttonPanel = null!, _clearStageButtonPanel = null!;
    [Wired] private Image _rewardImage = null!;
    [Wired] private Animator _rewardStampAnim = null!;
    [Wired] private DSlicedGauge _missionItemProgress = null!;
    [Wired] private Button _rewardViewButton = null!, _closeButton = null!, _joinButton = null!, _howToButton = null!;
    [Wired] private Button _clearStageCloseButton = null!;
    [Wired] private DCollectEventPopupRecommendToyListBox _recommendToyListBox = null!;
    [Wired] private DCollectEventPopupBundleUI _bundleUI = null!;

    /// <summary>
    /// Loading an effect can give null, so each use has to allow for a missing one.
    /// </summary>
    private DSortingOrderComponent? _rewardEffect, _getEffect, _nextRewardEffect, _rewardViewEffect, _joinEffect;
    /// <summary>
    /// Null until Init has run; BundleName, the join button and the reward list depend on it.
    /// </summary>
    private MissionCollectItemEventInfo _eventInfo = null!;
    /// <summary>
    /// Holds the state last shown by SetJoinButton, and decides what a press on the button means.
    /// </summary>
    private bool _isJoined;

    public string BundleName => _eventInfo.assetBundle;
    public Button RewardViewButton => _rewardViewButton;
    public GameObject ButtonPanel => _buttonPanel;
    public GameObject ClearStageButtonPanel => _clearStageButtonPanel;
    public GameObject RewardStamp => _rewardStampAnim.GameObject;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(Close);
        // The button shown after a stage closes the popup in the same way as the usual one,
        // including the reload of the list.
        _clearStageCloseButton.OnClickAddListener(Close);
        _joinButton.OnClickAddListener(OnClickJoinEventButton);
        _howToButton.OnClickAddListener(OnClickHowToButton);
        _rewardViewButton.OnClickAddListener(OnClickRewardView);
        _rewardEffect = Load("Effect_Event_Com_Reward", _rewardSlot.Transform);
        _getEffect = Load("Effect_Event_Com_Get", _rewardSlot.Transform);
        _nextRewardEffect = Load("Effect_Event_Com_NextReward", _rewardImage.Transform);
        _rewardViewEffect = Load("Effect_Event_Com_RewardList", _rewardViewButton.Transform);
        _joinEffect = Load("Effect_Event_Com_EventStart_Button", _joinButton.Transform);

        static DSortingOrderComponent? Load(string name, Transform parent) =>
            DSortingOrderComponent.Load(name, parent, EDAssetBundle.CollectEvent_Common_Effect);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // The layers are set at each start, since they build on the order passed in. Around the
        // reward they run from the two effects at 5, through the slot at 10 and the next reward's
        // effect at 20, to the stamp at 25.
        _rewardEffect?.SetSortingOrder(order, 5);
        _getEffect?.SetSortingOrder(order, 5);
        DSortingOrderComponent.AddSortingOrder(_rewardSlot, order, 10);
        _nextRewardEffect?.SetSortingOrder(order, 20);
        DSortingOrderComponent.AddSortingOrder(RewardStamp, order, 25);
        _rewardViewEffect?.SetSortingOrder(order, 5);
        Lift(_rewardViewButton, 10);
        Lift(_joinButton, 5);
        _joinEffect?.SetSortingOrder(order, 10);
        SetEffect(_rewardEffect, true);
        SetEffect(_rewardViewEffect, true);
        // Stays off until PlayRewardEffect finds a step whose reward was gained.
        SetEffect(_getEffect, false);

        void Lift(Button button, int localOrder)
        {
            DSortingOrderComponent.AddSortingOrder(button.GameObject, order, localOrder);
            // GetOrAdd keeps a popup that starts again from collecting a second tester.
            button.GameObject.GetOrAdd<HitTester>();
        }
    }

    public void Init(MissionCollectItemEventInfo eventInfo)
    {
        // Stored first, because BundleName and SetJoinButton below read it. The current step and
        // its count aren't drawn here; ShowStep does that.
        _eventInfo = eventInfo;
        _title.Text = StringDescriptor.GetString(eventInfo.title);
        _description.Text = StringDescriptor.GetString(eventInfo.description);
        InitPeriodTime(eventInfo);
        _recommendToyListBox.InitializeList(BundleName, eventInfo.recommendCharacterList);
        SetJoinButton(eventInfo.isJoined);
        _bundleUI.Init(BundleName);
    }

    public void InitPeriodTime(MissionCollectItemEventInfo eventInfo) =>
        _period.Text = EventDialogs.Period(eventInfo.beginDate, eventInfo.endDate);

    /// <summary>
    /// Ends in the position within the event, such as "2/5".
    /// </summary>
    public void SetRewardOrderText(int currValue, int maxValue) =>
        _rewardOrderText.Text = $"{StringDescriptor.GetString("Event_CollectEvent_Words_CollectEventPopUp_01")} {currValue}/{maxValue}";

    /// <summary>
    /// Null and a reward id of 0 both mean no reward: the picture is disabled and the amount reads
    /// "0".
    /// </summary>
    public void SetReward(Reward? reward)
    {
        bool hasReward = reward is { rewardId: not 0 };
        _rewardImage.Enabled = hasReward;
        _rewardAmount.Text = hasReward ? $"{reward!.rewardAmount}" : "0";
        if (hasReward) DUIUtil.SetRewardPicture(_rewardImage, reward!);
    }

    public void SetMissionProgress(int currValue, int maxValue)
    {
        ShowCount(currValue, maxValue);
        // A goal of 0 belongs to a step that the event doesn't list. Without the first test, 0 of
        // 0 would count as completed.
        ShowFinished(maxValue > 0 && currValue >= maxValue);
    }

    private void ShowCount(float count, int goal)
    {
        // The gauge uses the fraction while the text drops it: 4.7 of 10 fills 0.47 and reads
        // "4/10". A goal of 0 leaves the gauge empty and avoids the division.
        _missionItemProgress.Fill(goal > 0 ? count / goal : 0);
        _missionItemCount.Text = $"{(int)count}/{goal}";
    }

    /// <summary>
    /// The number and the completed text take turns, so exactly one of them is switched on.
    /// </summary>
    private void ShowFinished(bool isFinished)
    {
        _missionItemCount.GameObject.SetActive(!isFinished);
        _missionCompleteText.SetActive(isFinished);
    }

    public void SetJoinButton(bool isJoined)
    {
        // Sets everything that depends on joining: the remembered state, text, pictures, whether
        // it can be pressed, and the effect. A completed event blocks only joining; a player who
        // is still in can leave.
        _isJoined = isJoined;
        DUIUtil.BindText(_joinLowerText, isJoined ? "Event_CollectEvent_Button_EventOut" : "Event_CollectEvent_Button_EventEnter");
        DSpriteUtil.SetSprite(_joinButton.Get<Image>()!, EDAssetBundle.SpriteAtlasCommonUI,
            isJoined ? "Btn_Com_PopupMain_002" : "Btn_Com_PopupMain_001");
        _joinButton.PressedSprite = Resources.Load<Sprite>(isJoined ? "ui/buttons/second-pressed" : "ui/buttons/main-pressed");
        _joinButton.Interactable = isJoined || !_eventInfo.isCompleted;   // there is nothing left to join
        // The effect needs a visible button, so this method has to run again after a hidden button
        // panel is shown.
        SetEffect(_joinEffect, !isJoined && !_eventInfo.isCompleted && _joinButton.IsActive);
    }

    private static void SetEffect(DSortingOrderComponent? effect, bool isOn)
    {
        if (isOn) effect?.EffectEmitter?.PlayEffectEmitter(true, null);
        else effect?.GameObject.SetActive(false);
    }

    private void OnClickRewardView()
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_Touch");
        DCollectEventRewardViewPopup.Address.Open()?.Init(_eventInfo);
    }

    private void OnClickJoinEventButton()
    {
        DSoundPlayer.PlaySound("SFX_UI_Btn_Touch");
        // Leaving comes first. A player who isn't in this event but has another one running is
        // asked to change, and anyone else is asked to start. Each question sends its request only
        // after a yes.
        if (_isJoined) OnStopEventPopup();
        else if (User.RPEventInfo.CurrentValue.IsRunningEvent()) OnChangeEventPopup();
        else OnStartEventPopup();
    }

    private void OnStartEventPopup() => EventDialogs.Ask("Event_CollectEvent_Title_EventStartPopUp",
        "Event_CollectEvent_Desc_EventStartPopUp_01", "Event_CollectEvent_Desc_EventStartPopUp_02", () => Request(joins: true));

    private void OnChangeEventPopup() => EventDialogs.AskToChange(() => Request(joins: true));

    private void OnStopEventPopup() => EventDialogs.Ask("Event_CollectEvent_Title_EventStopPopUp_01",
        "Event_CollectEvent_Desc_EventStopPopUp_02", "Event_CollectEvent_Desc_EventStopPopUp_03", () => Request(joins: false));

    /// <summary>
    /// The popup is blocked from sending until the request has ended, whether it was accepted or
    /// refused. The button changes only on acceptance, so after an error it still shows the old
    /// state. The popup may be gone by the time of the answer, hence the Alive checks.
    /// </summary>
    private void Request(bool joins)
    {
        SetInteractable(false);
        var request = joins
            ? NetworkHandler.ReqeustJoinMissionCollectItemEvent(OnAnswer, OnError)
            : NetworkHandler.RequestLeaveMissionCollectItemEvent(OnAnswer, OnError);
        request.OnEnded(() => this.Alive()?.SetInteractable(true));

        void OnAnswer(DResponse response) => this.Alive()?.SetJoinButton(joins);
        // If the event is over, confirming the notice closes this popup; other errors leave it
        // open.
        void OnError(DResponse response) => EventDialogs.OnCollectError(response, onFinished: Close);
    }

    private void OnClickHowToButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Opened by hand, the guide has nothing to do on closing, as the buttons are already
        // there.
        LoadTutorial(null);
    }

    public void OnTutorialPopup() => StartRoutine(DoTutorialPopup());

    /// <summary>For the first visit: the buttons appear once the guide has been read.</summary>
    public IEnumerator<Wait> DoTutorialPopup()
    {
        yield return Wait.Seconds(TutorialDelay);
        LoadTutorial(ShowButtons);
        // If no guide is playing, nothing will call the close action, and the player would be left
        // without buttons.
        if (!TutorialSystem.IsTutorialPlay()) ShowButtons();

        void ShowButtons()
        {
            // The panel is shown before SetJoinButton, which starts the effect only on an active
            // button.
            _buttonPanel.SetActive(true);
            SetJoinButton(false);
        }
    }

    /// <summary>
    /// Needs Init to have run, since the guide is given the event's bundle name.
    /// </summary>
    private void LoadTutorial(Action? onClose) => TutorialSystem.LoadTurtorial("TutorialCollectEvent",
        new DTutorialCollectEventAttribute { BundleName = BundleName, CloseAction = onClose });
}
