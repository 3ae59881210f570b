/*
 * Shows one order as a cabinet and lets the player start it, look into it when done, and claim its
 * reward. SetData binds a description, from which RefreshUI chooses what the doors show and
 * FillLines builds the lines. Starting goes from a click, through a question if something else is
 * running, to a request; its answer updates the control system, renews the popup's pages and opens
 * the doors of the page that then shows the order. After that the lines are refilled and unclaimed
 * rewards are checked.
 */
using Vorna.Engine;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The cabinet of one order. Its doors are closed until it is started, and again when it is done.</summary>
public sealed partial class DCompanyMissionListItem : DListBoxItem, IListItemViewData<DCompanyMissionListItemDescription>
{
    public const string OPEN_DOOR = "Cm_door_open", CLOSED_DOOR = "Cm_door_closed";
    private const string LineTemplate = "Prefabs/UI/Popup/CompanyMission/CompanyMissionGroup";

    [Wired] private GameObject _titleLayer = null!;
    [Wired] private Label _missionNumber = null!, _completeText = null!;
    [Wired] private DCompanyMIssionLevelUI _levelUI = null!;
    [Wired] private DCompanyMissionRewardUI _setRewardUI = null!, _doorSetRewardUI = null!;
    [Wired] private ClipPlayer _doorAnim = null!;
    [Wired] private Image _doorCompleteStamp = null!;
    [Wired] private GameObject _doorLeftNode = null!, _doorRightNode = null!, _doorpostLeftNode = null!, _doorpostRightNode = null!;
    [Wired] private Button _startButton = null!, _detailButton = null!;
    [Wired] private List<Transform> _missionGroupNodeList = [];

    /// <summary>The objects behind the doors, which are switched off while those are closed.</summary>
    [Wired] private List<GameObject> _inside = [];

    /// <summary>
    /// Lines made so far, kept for reuse when this component shows another order; MissionGroupList
    /// holds just those in use.
    /// </summary>
    private readonly List<DCompanyMissionGroup> _madeLines = [];
    private DCompanyMissionListItemDescription _missionDesc = null!;

    public GameObject TitleLayer => _titleLayer;
    public List<DCompanyMissionGroup> MissionGroupList { get; private set; } = [];
    public int MissionSetID => _missionDesc.MissionSetId;

    /// <summary>
    /// Everything fixed to the doors, which fades out together when they open.
    /// </summary>
    private Component[] OnDoors => [_startButton, _detailButton, _doorCompleteStamp, _doorSetRewardUI];
    /// <summary>
    /// Assumes an open popup; code that can run after it closes must check StaticInstance itself,
    /// as the start answer does.
    /// </summary>
    private static DCompanyMissionPopup Popup => DCompanyMissionPopup.StaticInstance!;
    private static DCompanyMissionControlSystem Orders => DApplicationVorna.At<DCompanyMissionControlSystem>();

    protected override void OnCreated()
    {
        _startButton.OnClickAddListener(OnClickStartCompanyMission);
        _detailButton.OnClickAddListener(OnClickReadCompanyMission);
    }

    public void SetData(DCompanyMissionListItemDescription description)
    {
        _missionDesc = description;
        var set = description.CompanyMissionSet;
        var missions = set.missionGroupMap.Values.SelectMany(line => line.missionMap.Values).ToList();
        _missionNumber.Text = $"{MissionSetID}";
        _completeText.Text = StringDescriptor.GetString("Lobby_Mission_Desc_CompleteCount",
            missions.Count(mission => mission.isAccomplished), missions.Count);
        _setRewardUI.SetReward(set.rewardList.FirstOrDefault(), isRewarded: false, isEffect: true);
        _doorSetRewardUI.SetReward(set.rewardList.FirstOrDefault(), isRewarded: false, isEffect: false);
        _levelUI.SetLevel(set.setLevel);
        _titleLayer.SetActive(true);
        RefreshUI();
        FillLines();
    }

    private void FillLines()
    {
        // An order with more groups than the page has nodes shows just the first ones.
        var groups = _missionDesc.CompanyMissionSet.missionGroupMap.Take(_missionGroupNodeList.Count).ToList();
        // Makes only what is missing: with two lines made and four groups, the third and fourth
        // are added at their own nodes.
        while (_madeLines.Count < groups.Count)
        {
            var node = _missionGroupNodeList[_madeLines.Count];
            _madeLines.Add(Resources.Load<GameObject>(LineTemplate)!.Instantiate(node).Get<DCompanyMissionGroup>()!);
        }
        foreach (var (i, line) in _madeLines.Index()) line.GameObject.SetActive(i < groups.Count);
        MissionGroupList = _madeLines[..groups.Count];
        foreach (var (line, (id, group)) in MissionGroupList.Zip(groups)) line.SetGroupData(MissionSetID, id, group, this, _missionDesc);
    }

    public void RefreshUI()
    {
        if (_missionDesc == null) return;
        var state = _missionDesc.MissionSetState;
        bool isRunning = state == DCompanyMissionListItemDescription.State.SELECTED;
        bool isComplete = state == DCompanyMissionListItemDescription.State.COMPLETE;
        // An interrupted door fade could leave these half transparent, so they start from full
        // alpha.
        foreach (var part in OnDoors) DUIUtil.SetUINodeAlpha(part, 1);
        _startButton.GameObject.SetActive(!isRunning && !isComplete);
        _doorSetRewardUI.GameObject.SetActive(!isRunning && !isComplete);
        _detailButton.GameObject.SetActive(isComplete);
        _doorCompleteStamp.GameObject.SetActive(isComplete);
        _setRewardUI.GameObject.SetActive(isRunning);
        _inside.ForEach(part => part.SetActive(isRunning));
        // Doors are closed for a new and for a finished order alike; only the running one stands
        // open.
        ShowDoors(!isRunning);
        DUIUtil.ResetAnimation(_doorAnim, CLOSED_DOOR);
    }

    private void ShowDoors(bool areShown)
    {
        _doorLeftNode.SetActive(areShown);
        _doorRightNode.SetActive(areShown);
    }

    public void CheckUnReceiveReward() => Popup.CheckUnReceivecReward(_missionDesc.CompanyMissionSet, MissionSetID);

    public PendingRequest RequestSetReward(Action<DResponse> onResSetReward, Action<DResponse>? onError = null)
    {
        // Held in a local, because _missionDesc may belong to another order when the answer comes.
        var page = _missionDesc;
        return NetworkHandler.RequestCompanyMissionSetReward(response =>
        {
            page.CompanyMissionSet = response.GetResponseMessage<RequestCompanyMissionSetReward>()!.missionSet;
            page.MissionSetState = DCompanyMissionListItemDescription.State.COMPLETE;
            Orders.OnResSetReward(page.MissionSetId, page.CompanyMissionSet);
            // Called last, so the next step finds the new set and state in place.
            onResSetReward(response);
        }, page.MissionSetId, onError);
    }

    /// <summary>
    /// Asks first when something would be replaced. A running event whose isStartCompanyMission is
    /// false gets the event dialog; any other running event, or a selected order, gets the change
    /// popup; with neither, the request goes out at once.
    /// </summary>
    private void OnClickStartCompanyMission()
    {
        var events = User.RPEventInfo.CurrentValue;
        if (events.IsRunningEvent() && !events.isStartCompanyMission)
        {
            EventDialogs.AskToChange(RequestStart);
        }
        else if (events.IsRunningEvent() || Orders.CompanyMissionSelectID != 0)
        {
            DSoundPlayer.PlaySound("SFX_UI_Popup_On");
            DCompanyMissionSetChangePopup.Address.Open()?.SetOnOk(RequestStart);
        }
        else RequestStart();
    }

    // The pages may be turned while the answer is on its way, and this component may show another order by then.
    private void RequestStart()
    {
        int setId = MissionSetID;
        NetworkHandler.RequestStartCompanyMission(response =>
        {
            var board = response.GetResponseMessage<StartCompanyMission>()!.companyMissionInfo;
            // Read before the answer is stored, since storing it may change the selected id.
            int previous = Orders.CompanyMissionSelectID;
            Orders.OnResCompanyMissionInfo(board);
            // The answer is stored even if the popup is gone; only the display is skipped.
            if (DCompanyMissionPopup.StaticInstance is not { IsClosed: false } popup) return;
            popup.ReleaseSelected(previous);
            popup.RenewSets(board);
            // Goes by the id of the request; the page returned may be another component than this
            // one, or null.
            popup.ShowSet(setId)?.OnStartCompanyMission();
        }, setId);
    }

    private void OnStartCompanyMission()
    {
        _missionDesc.MissionSetState = DCompanyMissionListItemDescription.State.SELECTED;
        StartRoutine(DoOpenDoorCompanyMission(() =>
        {
            RefreshUI();
            if (App.PopNotify<CompanyMissionGuideTutorialNotify>() != null)
                TutorialSystem.LoadTurtorial("TutorialCompanyMission");
            if (TutorialSystem.IsTutorialPlay()) TutorialSystem.onComplete += Begin;
            else Begin();
        }));

        void Begin()
        {
            // Unsubscribes itself so a later tutorial won't run it again; without a subscription
            // this does nothing.
            TutorialSystem.onComplete -= Begin;
            if (!IsActive) return;
            // Fills the lines again before the check, which picks its boxes and lines from them.
            SetData(_missionDesc);
            CheckUnReceiveReward();
        }
    }

    private void OnClickReadCompanyMission()
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_On");
        Popup.OnOpenCompleteComapnyMissionSet(this);
        // No callback here: RefreshUI would close the doors again, as the order is complete.
        StartRoutine(DoOpenDoorCompanyMission(null));
    }

    // Agreed names that nothing uses at present.
    public GameObject DoorpostLeftNode => _doorpostLeftNode;
    public GameObject DoorpostRightNode => _doorpostRightNode;
}
