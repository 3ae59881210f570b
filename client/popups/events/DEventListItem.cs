/*
 * Draws one row of the event list and opens what it stands for. SetData stores the description and
 * fills the row through InitEvent or InitCompanyMission, which share Show and SetLock. A press on
 * an unlocked row opens the orders directly, while an event's details are first requested through
 * Ask. Ask blocks the list during the request and hands the list to the opened popup, so that the
 * popup can refresh it on closing.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The banner of an event or of the orders. A press anywhere on it counts as one on its Go button.</summary>
public sealed class DEventListItem : DListBoxItem, IListItemViewData<DEventListItemDescription>
{
    public const string REWARD_ANI = "Icon_Com_EventRewardNoti_001";
    private const EDAssetBundle Icons = EDAssetBundle.Sprite_Event_Icon;

    [Wired] private Label _title = null!, _desc = null!, _date = null!, _unlockDesc = null!;
    [Wired] private GameObject _dateRow = null!, _lockRow = null!, _playingRow = null!;
    [Wired] private Image _ground = null!, _icon = null!, _goImage = null!;
    [Wired] private ClipPlayer _rewardAlert = null!;
    [Wired] private Button _goButton = null!;

    private DEventListItemDescription _description = null!;
    private bool _isLocked;

    public static Sprite? CompanyMissionIcon => DSpriteUtil.GetSprite(Icons, "Icon_CompanyMission_List_001");
    public static Sprite? DefaultEventIcon => DSpriteUtil.GetSprite(Icons, "Icon_EventList_Default_001");

    protected override void OnCreated() => _goButton.OnClickAddListener(OnClickOpenEvent);

    /// <summary>
    /// Show only switches the alert's object on or off; its clip is played here, when the row
    /// activates.
    /// </summary>
    public override void OnActivate()
    {
        if (_rewardAlert.IsActive) _rewardAlert.Play(REWARD_ANI);
    }

    /// <summary>
    /// A description without an event always carries the orders' banner, because its two
    /// constructors allow nothing else.
    /// </summary>
    public void SetData(DEventListItemDescription description)
    {
        _description = description;
        if (description.EventInfo is { } banner) InitEvent(banner);
        else InitCompanyMission(description.CompanyMissionBannerInfo!);
    }

    private void InitEvent(EventBannerInfo banner)
    {
        // Only a collecting event can be marked as being played or as locked here. A banner with
        // any other attribute, or none, counts as unlocked.
        bool isCollecting = banner.eventType == VORNA_ENUM_Event.MISSION_COLLECT_ITEM;
        Show(banner.title, banner.description, ColourOf(banner), banner.isRemainUnreceivedReward,
            isCollecting && User.RPEventInfo.CurrentValue.isJoinedMissionCollectItem);
        _icon.Sprite = IconOf(banner.icon);
        SetLock(isCollecting && banner.eventBannerAttribute is MissionCollectItemEventBannerAttribute { isLock: true },
            GameData.GlobalDescriptorManager.GetCollectEventUnlockUserLevel);
        // Both kinds of card set the date row, so a row that gets new data doesn't keep the state
        // of the previous one.
        _dateRow.SetActive(true);
        _date.Text = EventDialogs.ListedPeriod(banner.beginDate, banner.endDate);
    }

    private void InitCompanyMission(CompanyMissionBannerInfo banner)
    {
        Show("Lobby_Mission_Words_CompanyMission", "Lobby_Mission_Desc_EventPopUp", "Green", banner.isRemainUnreceivedReward,
            User.RPEventInfo.CurrentValue.isStartCompanyMission);
        _icon.Sprite = CompanyMissionIcon;
        SetLock(banner.isLock, GameData.GlobalDescriptorManager.CompanyMissionUnlockLevel);
        _dateRow.SetActive(false);
    }

    private static Sprite? IconOf(string name)
    {
        var fallback = DefaultEventIcon;   // first, since it also loads the atlas
        return DSpritePackManager.Instance.Get($"{Icons}", name) ?? fallback;
    }

    /// <summary>
    /// The result becomes part of a resource name: "Pink" loads events/list/banner_Pink. A new
    /// colour needs a picture with such a name.
    /// </summary>
    private static string ColourOf(EventBannerInfo banner) => banner.eventType switch
    {
        VORNA_ENUM_Event.MISSION_QUIB_STAMP => "Purple",
        VORNA_ENUM_Event.ACHIEVEMENT_LEVEL => "Yellow",
        VORNA_ENUM_Event.LOGIN_PRESENCE => "Pink",
        _ => "Blue",
    };

    /// <summary>
    /// Expects text keys, not finished texts, and translates them itself.
    /// </summary>
    private void Show(string titleKey, string descriptionKey, string colour, bool hasReward, bool isPlaying)
    {
        _title.Text = StringDescriptor.GetString(titleKey);
        _desc.Text = StringDescriptor.GetString(descriptionKey);
        _ground.Sprite = Resources.Load<Sprite>($"events/list/banner_{colour}");
        _rewardAlert.GameObject.SetActive(hasReward);
        _playingRow.SetActive(isPlaying);
    }

    private void SetLock(bool isLock, int unlockLevel)
    {
        _lockRow.SetActive(isLock);
        // Written for unlocked rows too, where the hidden lock row keeps it out of sight.
        _unlockDesc.Text = StringDescriptor.GetString("Lobby_Mission_Words_LevelLock", unlockLevel);
        SetGoButton(isLock);
    }

    public void SetGoButton(bool isLock)
    {
        // Kept besides the button's own state, because OnClickOpenEvent is public and must also
        // refuse a call that doesn't come through the button.
        _isLocked = isLock;
        string sprite = isLock ? "Btn_Com_Small_Disable_001" : "Btn_Com_Small_Bluegreen_001";
        DSpriteUtil.SetSprite(_goImage, EDAssetBundle.SpriteAtlasCommonUI, sprite);
        _goButton.Interactable = !isLock;
    }

    public void OnClickOpenEvent()
    {
        // The sound comes before the lock check, so a locked row still answers with it.
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        if (_isLocked) return;
        // A local copy, so that an answer arriving later still goes to the list that was pressed,
        // even if SetData has changed the description meanwhile.
        var list = _description.EventPopup;
        switch (_description.EventInfo?.eventType)
        {
            // No event means the card of the orders. Its popup opens without a request here and
            // gets the list directly.
            case null:
                DCompanyMissionPopup.Address.Open()?.SetEventPopup(list);
                break;
            case VORNA_ENUM_Event.LOGIN_PRESENCE:
                Ask(list, NetworkHandler.RequestGetLoginPresenceEventInfo, response => DLoginPresenceEventPopup.Address.OpenWith(
                    new DLoginPresenceEvenePopupComponent_UIFlow(response.GetResponseMessage<GetLoginPresenceEventInfo>()!)));
                break;
            case VORNA_ENUM_Event.ACHIEVEMENT_LEVEL:
                Ask(list, NetworkHandler.RequestGetAchievementLevelEventInfo,
                    response => DAchievementLevelEventPopup.Address.Open(response));
                break;
            case VORNA_ENUM_Event.MISSION_QUIB_STAMP:
                Ask(list, NetworkHandler.RequestGetStampMissionEventInfo, response => DStampMissionEventPopup.Address.Open(response));
                break;
            case VORNA_ENUM_Event.MISSION_COLLECT_ITEM:
                // Unlike the other kinds, this request has its own error handler, hence the local
                // function below.
                Ask(list, AskForCollecting, response => DCollectEventPopup.Address.OpenWith(
                    new DCollectEventPopupComponent_UIFlow(response.GetResponseMessage<GetMissionCollectItemEventInfo>()!)));
                break;
            default:
                // Reached by an event kind without a case above: the row is shown with the default
                // colour, but a press only logs.
                Debug.LogError($"The list doesn't know how to open an event of the kind {_description.EventInfo.eventType}.");
                break;
        }

        // If the event is already over, the player gets a notice, and confirming it reloads the
        // lobby.
        PendingRequest AskForCollecting(Action<DResponse> onAnswer) => NetworkHandler.RequestGetCollectMissionEventInfo(
            onAnswer, error => EventDialogs.OnCollectError(error, list.RequestEnterLobby));
    }

    // The list ignores other presses meanwhile; otherwise a slow answer would open its popup over whatever the player opened next.
    private static void Ask(DEventPopup list, Func<Action<DResponse>, PendingRequest> send, Func<DResponse, DPopupBase?> open)
    {
        // Blocked before sending, so that no second press can slip in before the answer.
        list.SetInteractable(false);
        send(response =>
        {
            // An answer that comes after the list was closed opens nothing. The cast yields null
            // for a popup that failed to open or that doesn't take a list, and the call is then
            // skipped.
            if (list.IsActive) (open(response) as IContentEventable)?.SetEventPopup(list);
        }).OnEnded(() => list.Alive()?.SetInteractable(true));
    }
}
