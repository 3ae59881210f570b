/*
 * Claims the rewards that are left in an order and then plays them. StartRewardProcess locks
 * events and collects boxes, lines and the order's reward into the shared fields; ClaimBoxes,
 * ClaimLines and ClaimSet then follow one another, going on as answers arrive. Only when the last
 * claim is answered does DoRewardDirection run, showing boxes, lines and the order from the same
 * fields. The event lock taken at the start is released at the end of the show.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

// Unclaimed rewards are requested first: boxes line by line, then lines, then the order. Then they are shown in the same sequence.
public sealed partial class DCompanyMissionPopup
{
    private const float COMPANY_MISSION_REWARD_SEQUENCE_START_DELAY = 0.5f, TEST_SLOT_GAP = 0.7f;

    /// <summary>The boxes of one line that are claimed together.</summary>
    private sealed record MissionRewardRequestInfo(int groupId, List<int> missionId);

    private DCompanyMissionListItem _rewardPage = null!;
    private List<DCompanyMissionSlot> _willRewardSlotList = [];
    private List<DCompanyMissionGroup> _willRewardGroupQueue = [];
    private Queue<MissionRewardRequestInfo> _missionRewardReqQueue = [];
    /// <summary>
    /// True if the order's own reward is claimed in this run. If it is unclaimed, two waiting boxes
    /// and no line give false, two boxes and one line give true, and nothing else waiting gives
    /// true.
    /// </summary>
    private bool _willRewardSet;

    public void CheckUnReceivecReward(CompanyMissionSet setInfo, int setId)
    {
        if (Orders.RemainUnreceivedReward(setInfo)) StartRewardProcess(setInfo, setId);
    }

    private void StartRewardProcess(CompanyMissionSet setInfo, int setId)
    {
        if (ShowSet(setId) is not { } page) return;
        SetEventLock();
        _rewardPage = page;
        // Collected before claiming and kept, since the show needs these lists after the rewards
        // are marked as taken.
        _willRewardGroupQueue = page.MissionGroupList.FindAll(line => line.IsRemainUnreceiveReward);
        _willRewardSlotList = [.. page.MissionGroupList.SelectMany(line => line.MissionSlotList).Where(box => box.IsRemainUnreceiveReward)];
        // After boxes without a line, the order's own reward waits for the next visit.
        _willRewardSet = setInfo.IsRemainUnreceivedReward && (_willRewardGroupQueue.Count > 0 || _willRewardSlotList.Count == 0);
        _missionRewardReqQueue = new(_willRewardSlotList.GroupBy(box => box.MisionGroupId)
            .Select(line => new MissionRewardRequestInfo(line.Key, [.. line.Select(box => box.MissionId)])));
        ClaimBoxes();
    }

    /// <summary>
    /// Sends one request at a time and passes itself as the next step, until the queue is empty;
    /// the boxes are marked only when all requests are answered.
    /// </summary>
    private void ClaimBoxes()
    {
        if (_missionRewardReqQueue.TryDequeue(out var next))
        {
            Claim(Send, ClaimBoxes);
            return;
        }
        _willRewardSlotList.ForEach(box => box.OnResReward());
        ClaimLines();

        PendingRequest Send(Action<DResponse> onAnswer, Action<DResponse> onError) =>
            NetworkHandler.RequestCompanyMissionReward(onAnswer, _rewardPage.MissionSetID, next.groupId, next.missionId, onError);
    }

    private void ClaimLines()
    {
        // All lines share one request; with none, the step is skipped.
        var lineIds = _willRewardGroupQueue.ConvertAll(line => line.GroupId);
        if (lineIds.Count > 0) Claim(Send, ClaimSet);
        else ClaimSet();

        PendingRequest Send(Action<DResponse> onAnswer, Action<DResponse> onError) =>
            NetworkHandler.RequestCompanyMissionGroupReward(onAnswer, _rewardPage.MissionSetID, lineIds, onError);
    }

    private void ClaimSet()
    {
        _willRewardGroupQueue.ForEach(line => line.OnResGroupReward());
        if (_willRewardSet) Claim(_rewardPage.RequestSetReward, StartRewardDirection);
        else StartRewardDirection();
    }

    // After a refusal the board is only read again: claiming again at once could repeat the refusal endlessly.
    private void Claim(Func<Action<DResponse>, Action<DResponse>, PendingRequest> send, Action next) =>
        AskLocked(send, _ => next(), onGivenUp: () => ReadBoard(claimsRewards: false));

    private void StartRewardDirection() => StartRoutine(DoRewardDirection());

    private IEnumerator<Wait> DoRewardDirection()
    {
        Orders.OnRewardedCompanyMission();
        yield return Wait.Seconds(COMPANY_MISSION_REWARD_SEQUENCE_START_DELAY);
        if (_willRewardSlotList.Count > 0) yield return Wait.For(UpdateSlotRewardDirection());
        yield return Wait.For(UpdateGroupRewardDirection());
    }

    private IEnumerator<Wait> UpdateSlotRewardDirection()
    {
        // Counts the boxes still playing. They may overlap, starting 0.7 s apart, so the wait
        // below lasts until each has called back.
        int running = _willRewardSlotList.Count;
        foreach (var box in _willRewardSlotList)
        {
            StartRoutine(box.DoRewardDirection(() => running--));
            yield return Wait.Seconds(TEST_SLOT_GAP);
        }
        yield return Wait.Until(() => running == 0);
        DDimOverController.ReturnDimOverObjects();
    }

    /// <summary>
    /// Runs even without lines, since it also starts the order's show or releases the lock.
    /// </summary>
    private IEnumerator<Wait> UpdateGroupRewardDirection()
    {
        int running = _willRewardGroupQueue.Count;
        if (running > 0)
        {
            CloseCompanyMissionInfoUI();
            _rewardPage.TitleLayer.SetActive(false);
            ActiveCompleteLineText(true);
            DSoundPlayer.PlaySound("SFX_UI_CompanyMission_Line_Complete");
            foreach (var line in _willRewardGroupQueue) StartRoutine(line.DoLineRewardDirection(() => running--));
            // Emptied so that a later DoGroupRewardDirection doesn't show the same lines again.
            _willRewardGroupQueue = [];
            yield return Wait.Until(() => running == 0);
            _rewardPage.TitleLayer.SetActive(true);
            ActiveCompleteLineText(false);
            DDimOverController.ReturnDimOverObjects();
        }
        // The lock passes on to the order's show, which releases it through this callback;
        // otherwise it ends here.
        if (_willRewardSet) StartRoutine(_rewardPage.DoSetRewardDirection(ReleaseEventLock));
        else ReleaseEventLock();
        _willRewardSet = false;
    }

    // Agreed names that nothing uses at present.
    public const float GROUP_REWARD_END_DELAY = 1;

    /// <summary>Shows the claimed lines and what follows them, without the boxes. It ends by releasing the event lock.</summary>
    public void DoGroupRewardDirection() => StartRoutine(UpdateGroupRewardDirection());
}
