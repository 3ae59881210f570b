/*
 * Runs the paged view of the workshop's orders and is the hub through which parcels open the info
 * panel and read the shared sorting order. PopupStart resets the view and calls ReadBoard, which
 * sends a request under the event lock, fills the list from the answer, scrolls to a page and then
 * checks for unclaimed rewards. AskLocked ties a request to the lock: the caller takes the lock
 * first and its answer handler gives it back. A drag hides the panel and the description, and
 * OnCompleteSnap brings the description back.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The workshop's orders, a cabinet on each page.</summary>
public sealed partial class DCompanyMissionPopup : EventContentPopup
{
    public static readonly PopupAddress<DCompanyMissionPopup> Address = new("CompanyMission/CompanyMissionPopup");

    /// <summary>
    /// Offsets that go with the popup's base sorting order, spaced by ten so that the layers stay
    /// apart.
    /// </summary>
    public const int SET_REWARD_EFFECT_ORDER = 10, SET_REWARD_TITLE_ORDER = 20, MISSION_INFO_UI_ORDER = 30, REWARD_CONFIRM_UI_ORDER = 40;
    private const float FadeSeconds = 0.15f, ScaleInSeconds = 0.2f, OutOfSightMargin = 10;

    /// <summary>The duration and start scale of a stamp's landing.</summary>
    public float TEST_STAMP_DURATION = 0.15f, TEST_STAMP_STARTSCALE = 2;

    [Wired] private Curve? STAMP_SCALE_CURVE;
    [Wired] private Button _closeBtn = null!, _howToBtn = null!;
    [Wired] private DCompanyMissionInfoUI _missionInfoUI = null!;
    [Wired] private DCompanyMissionRewardConfirmUI _rewardConfirmUI = null!;
    [Wired] private DCompanyMissionListBox _missionListBox = null!;
    [Wired] private DTextLabelController _completeLine = null!, _completeSet = null!, _missionDesc = null!;
    [Wired] private DScrollEvents _scrollEvents = null!;
    [Wired] private GameObject _dimObj = null!;

    /// <summary>
    /// Finished orders that were opened to look inside. CheckNeedCloseMissionSet drops a page once
    /// it has moved away, and ReadBoard empties the list before the pages are filled anew.
    /// </summary>
    private readonly List<DCompanyMissionListItem> _needCloseCompanyMissionSetList = [];
    /// <summary>
    /// The number of open SetEventLock calls. Controls work again at zero.
    /// </summary>
    private int _lockCount;
    /// <summary>
    /// Whether this popup holds the WILD_CARD lock now. It can differ from the count: during an
    /// error the count stays up while this is false.
    /// </summary>
    private bool _holdsWildCard;

    /// <summary>Null while the popup is closed.</summary>
    public static DCompanyMissionPopup? StaticInstance => Address.Active;

    public static int BaseSortingOrder { get; private set; }

    /// <summary>Where the effects of boxes and lines are drawn.</summary>
    public static int EffectOrder => BaseSortingOrder + 1;

    public Curve? StampScaleCurve => STAMP_SCALE_CURVE;

    private static DCompanyMissionControlSystem Orders => DApplicationVorna.At<DCompanyMissionControlSystem>();
    private List<DCompanyMissionListItemDescription> Pages => _missionListBox.ItemDescList;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(Close);
        _howToBtn.OnClickAddListener(OnClickHowTo);
        _scrollEvents.onBeginDrag = _ =>
        {
            CloseCompanyMissionInfoUI();
            InactiveCompanyMissionDescription();
        };
        // Checked during the drag as well as after the snap, so an opened order closes as soon as
        // it is out of sight.
        _scrollEvents.onDrag = _ => CheckNeedCloseMissionSet();
        _scrollEvents.onEndDrag = _ => DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
    }

    public override bool IsCompacted() => true;

    public override void PopupStart(int order)
    {
        // Set before the list is filled, because reward effects and parcels read it when they
        // draw.
        BaseSortingOrder = order;
        base.PopupStart(order);
        _missionDesc.text = "";
        ActiveCompleteSetText(false);
        ActiveCompleteLineText(false);
        _rewardConfirmUI.SetOrder(order);
        _missionInfoUI.SetOrder(order);
        _dimObj.SetActive(false);
        _missionListBox.Clear();
        ReadBoard(claimsRewards: true);
    }

    public override void Dispose()
    {
        base.Dispose();
        _lockCount = 0;   // the routines that held locks were stopped with the popup
        // The count was reset without ApplyLocks, so the application-wide lock has to be let go
        // here or it would outlive the popup.
        HoldWildCard(false);
    }

    private void ReadBoard(bool claimsRewards)
    {
        CloseCompanyMissionInfoUI();
        _needCloseCompanyMissionSetList.Clear();
        // Taken before sending. OnBoard gives it back on success, and AskLocked does so when the
        // request ends unanswered.
        SetEventLock();
        AskLocked(NetworkHandler.RequestEnterCompanyMission, OnBoard, onGivenUp: null);

        void OnBoard(DResponse response)
        {
            var board = response.GetResponseMessage<GetCompanyMissionInfo>()!.companyMissionInfo;
            Orders.OnResCompanyMissionInfo(board);
            _missionListBox.InitList(board);
            // Has to follow InitList, since the index is looked up in the pages that it creates.
            _missionListBox.ShowPage(GetSelectItemIndex(board.selectedSetId));
            ActiveCompanyMissionDescription();
            ReleaseEventLock();
            // The lock is free again by now, so the claim starts from a clean count. A selected id
            // that is not in the map means there is nothing to check.
            if (claimsRewards && board.missionSetMap.TryGetValue(board.selectedSetId, out var set))
                CheckUnReceivecReward(set, board.selectedSetId);
        }
    }

    /// <summary>
    /// Sends a request while the event lock is held. Buttons work while an error popup is open, and an error without a retry
    /// releases the lock.
    /// </summary>
    private void AskLocked(Func<Action<DResponse>, Action<DResponse>, PendingRequest> send, Action<DResponse> onAnswer, Action? onGivenUp)
    {
        bool isAnswered = false;
        send(OnSuccess, OnError).OnEnded(() =>
        {
            // After a success the answer handler owns the release, so a second one here would undo
            // somebody else's lock.
            if (isAnswered || !IsActive) return;
            ReleaseEventLock();
            onGivenUp?.Invoke();
        });

        void OnSuccess(DResponse response)
        {
            // Set ahead of the activity check, so the end of the request is not taken for a
            // failure when the popup has gone inactive.
            isAnswered = true;
            if (!IsActive) return;
            // An earlier error may have let go of the wild card; a successful retry takes it back
            // while the count is still up.
            HoldWildCard(true);
            onAnswer(response);
        }

        void OnError(DResponse response)
        {
            // Lets go of the wild card alone. The count stays, so this popup remains blocked
            // behind the error popup.
            HoldWildCard(false);
            PopupManager.OpenErrorPopup(response);
        }
    }

    /// <summary>Blocks all buttons and the paging. Calls are counted: each needs its <see cref="ReleaseEventLock"/>.</summary>
    public void SetEventLock() => ApplyLocks(_lockCount + 1);

    /// <summary>
    /// The floor matters: a surplus release would otherwise give -1, which the count == 0 tests
    /// would treat as locked.
    /// </summary>
    public void ReleaseEventLock() => ApplyLocks(Math.Max(0, _lockCount - 1));

    /// <summary>
    /// Applies a new count to buttons, scrolling and list together. With two locks held, the first
    /// release leaves 1 and all stays blocked; the second gives 0 and frees them.
    /// </summary>
    private void ApplyLocks(int count)
    {
        _lockCount = count;
        SetInteractable(count == 0);
        _scrollEvents.SetEnable(count == 0);
        _missionListBox.SetEnable(count == 0);
        HoldWildCard(count > 0);
    }

    private void HoldWildCard(bool holds)
    {
        // The system lock is set once however high the count goes, so repeated calls with the same
        // value must do nothing.
        if (holds == _holdsWildCard) return;
        _holdsWildCard = holds;
        // Without an application there is no lock system to ask, and just the flag changes.
        var locks = App == null ? null : DApplicationVorna.At<DUIEventLockSystem>();
        if (holds) locks?.SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        else locks?.ReleaseLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
    }

    /// <summary>The page with which the popup opens: the running order, else the first that isn't done, else the last.</summary>
    public int GetSelectItemIndex(int missionSetId)
    {
        // With states COMPLETE, UNSELECTED, UNSELECTED and an id that matches no page, the result
        // is 1. If all three were COMPLETE it would be 2, and with no pages it is -1.
        int index = Pages.FindIndex(page => page.MissionSetId == missionSetId);
        if (index < 0) index = Pages.FindIndex(page => page.MissionSetState == DCompanyMissionListItemDescription.State.UNSELECTED);
        return index < 0 ? Pages.Count - 1 : index;
    }

    /// <summary>Null while the order's page is off screen.</summary>
    public DCompanyMissionListItem? GetListItem(int missionSetId) =>
        _missionListBox.ItemCompDic.Values.FirstOrDefault(page => page.MissionSetID == missionSetId);

    /// <summary>Brings an order's page into the view at once.</summary>
    public DCompanyMissionListItem? ShowSet(int missionSetId)
    {
        // Scrolling comes first, because GetListItem finds a page's component just while it is on
        // screen.
        _missionListBox.ShowPage(GetSelectItemIndex(missionSetId));
        return GetListItem(missionSetId);
    }

    /// <summary>Closes the doors of an order after another one was started.</summary>
    public void ReleaseSelected(int missionSetId)
    {
        var page = Pages.Find(page => page.MissionSetId == missionSetId);
        // A finished order keeps its COMPLETE state, and an unknown id changes nothing.
        if (page?.MissionSetState == DCompanyMissionListItemDescription.State.SELECTED)
            page.MissionSetState = DCompanyMissionListItemDescription.State.UNSELECTED;
        GetListItem(missionSetId)?.RefreshUI();
    }

    /// <summary>Updates every page from a newer answer.</summary>
    public void RenewSets(CompanyMissionInfo board)
    {
        foreach (var page in Pages)
        {
            // An order that the answer leaves out keeps the data it had.
            page.CompanyMissionSet = board.missionSetMap.GetValueOrDefault(page.MissionSetId, page.CompanyMissionSet);
            GetListItem(page.MissionSetId)?.SetData(page);
        }
    }

    /// <summary>
    /// Returns the panel so that the caller can see which mission it shows or run its stamp.
    /// </summary>
    public DCompanyMissionInfoUI OpenCompanyMissionInfoUI(int missionGroupId, CompanyMission companyMission, Action? onClose)
    {
        _missionInfoUI.SetMissionInfo(missionGroupId, companyMission, onClose);
        return _missionInfoUI;
    }

    public void CloseCompanyMissionInfoUI() => _missionInfoUI.CloseMissionInfo();

    /// <summary>A finished order has been opened to look inside; its doors close when it has left the view.</summary>
    public void OnOpenCompleteComapnyMissionSet(DCompanyMissionListItem page) => _needCloseCompanyMissionSetList.Add(page);

    public void OnCompleteSnap()
    {
        ActiveCompanyMissionDescription();
        CheckNeedCloseMissionSet();
    }

    private void CheckNeedCloseMissionSet()
    {
        // The content moves against the view, hence the minus sign: content at -1000 means that
        // the page at 1000 is in the middle. With an item size of 1000 a page counts as away
        // beyond 990, slightly before it is a full page off.
        float view = -_missionListBox.ContentsTrans.AnchoredPosition.X, reach = _missionListBox.ItemSizeFactor - OutOfSightMargin;
        // FindAll makes a list of its own, so removing from the original inside the loop is
        // allowed.
        foreach (var page in _needCloseCompanyMissionSetList.FindAll(IsAway))
        {
            page.RefreshUI();
            _needCloseCompanyMissionSetList.Remove(page);
        }

        bool IsAway(DCompanyMissionListItem page) => Math.Abs(((RectTransform)page.Transform).AnchoredPosition.X - view) > reach;
    }

    public void ActiveCompanyMissionDescription()
    {
        // The nearest index would point at nothing in an empty list.
        if (Pages.Count == 0) return;
        bool isComplete = Pages[_missionListBox.GetNearestItemIndex()].MissionSetState == DCompanyMissionListItemDescription.State.COMPLETE;
        _missionDesc.text = StringDescriptor.GetString(isComplete ? "Lobby_Mission_Desc_AllComplete" : "Lobby_Mission_Desc_StartPage01");
        DUIUtil.DoGraphicAlpha(_missionDesc, 0, 1, FadeSeconds);
    }

    public void InactiveCompanyMissionDescription() => DUIUtil.DoGraphicAlpha(_missionDesc, 1, 0, FadeSeconds);

    public void ActiveCompleteSetText(bool isActive) => ShowPraise(_completeSet, isActive);

    public void ActiveCompleteLineText(bool isActive) => ShowPraise(_completeLine, isActive);

    private static void ShowPraise(DTextLabelController label, bool isShown)
    {
        label.GameObject.SetActive(isShown);
        // Showing grows the label from nothing to full size; hiding takes effect at once.
        if (isShown) label.StartRoutine(DUIUtil.DoToScale(label.Transform, ScaleInSeconds, Vector3.Zero, Vector3.One));
    }

    private static void OnClickHowTo()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        TutorialSystem.LoadTurtorial("TutorialCompanyMission");
    }
}
