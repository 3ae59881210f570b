using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;
using XDR;

namespace Vorna;

/// <summary>Opens the orders with boxes and lines to claim, and answers their requests instead of the server.</summary>
public sealed class TestCompanyMission : Component
{
    // The state as a server would keep it, and the copy that the popup is given and changes.
    private static GetCompanyMissionInfo? _testServerInfo, _testClientInfo;

    [Wired] private Button _testBtn = null!;
    [Wired] private string POPUP_NAME = DCompanyMissionPopup.Address.Name, POPUP_PATH = DCompanyMissionPopup.Address.Folder;

    private static CompanyMissionInfo ServerBoard =>
        _testServerInfo?.companyMissionInfo ?? throw new InvalidOperationException($"{nameof(Test_ReqCompanyMissionInfo)} must run first.");

    public void OnClickTest()
    {
        NetworkClient.FakeAnswer = Answer;
        PopupManager.OpenPopup(POPUP_NAME, path: POPUP_PATH);
    }

    public static void Test_ReqCompanyMissionInfo(Action<DResponse> onAnswer)
    {
        _testServerInfo ??= CreateInfo();
        _testClientInfo ??= CreateInfo();
        onAnswer(MadeUp.Answer(_testClientInfo));
    }

    public static void Test_RequestStartCompanyMission(Action<DResponse> onAnswer, int setId)
    {
        ServerBoard.selectedSetId = setId;
        onAnswer(MadeUp.Answer(new StartCompanyMission { companyMissionInfo = Copy(ServerBoard) }));
    }

    /// <summary>Never fails: <paramref name="onError"/> only mirrors the real request.</summary>
    public static void Test_RequestCompanyMissionSetReward(Action<DResponse> onAnswer, Action<DResponse>? onError, int setId)
    {
        var set = ServerBoard.missionSetMap[setId];
        set.isAccomplished = set.isRewarded = true;
        onAnswer(MadeUp.Answer(new RequestCompanyMissionSetReward { missionSet = set, rewardList = set.rewardList }));
        ServerBoard.selectedSetId = 0;
    }

    /// <summary>Never fails: <paramref name="onError"/> only mirrors the real request.</summary>
    public static void Test_RequestCompanyMissionGroupReward(Action<DResponse> onAnswer, Action<DResponse>? onError, int setId, int groupId)
    {
        var group = ServerBoard.missionSetMap[setId].missionGroupMap[groupId];
        group.isAccomplished = group.isRewarded = true;
        onAnswer(MadeUp.Answer(new RequestCompanyMissionGroupReward()));
    }

    public static void Test_RequestCompanyMissionReward(Action<DResponse> onAnswer, int setId, int groupId, int missionId)
    {
        var mission = ServerBoard.missionSetMap[setId].missionGroupMap[groupId].missionMap[missionId];
        mission.isAccomplished = mission.isRewarded = true;
        onAnswer(MadeUp.Answer(new RequestCompanyMissionReward()));
    }

    /// <summary>Five orders of five lines with five boxes: two are done, the third runs, and the last is untouched.</summary>
    public static GetCompanyMissionInfo CreateInfo()
    {
        // The boxes of a line are written as for MadeUp.Order: o open, f full, p paid.
        CompanyMissionGroup open = Line("ooooo"), ready = Line("pffpp"), done = Line("ppppp");
        var sets = new Dictionary<int, CompanyMissionSet>
        {
            [1] = Set(done, done, done, done, done),
            [2] = Set(done, done, done, done, done),
            [3] = Set(done, ready, ready, done, done),
            [4] = Set(done, ready, done, done, done),
            [5] = Set(open, open, open, open, open),
        };
        return new() { companyMissionInfo = new() { isLock = false, selectedSetId = 3, missionSetMap = sets } };
    }

    protected override void OnStarted()
    {
        _testBtn.OnClickAddListener(OnClickTest);
        GameObject.Persist();
    }

    private static CompanyMissionGroup Line(string boxes)
    {
        var line = MadeUp.Order(1, boxes).missionGroupMap[1];
        (line.isAccomplished, line.rewardList) = (line.isRewarded, TestData.NewRewardList());
        foreach (var (key, box) in line.missionMap) (box.missionId, box.rewardList) = (key, TestData.NewRewardList());
        return line;
    }

    private static CompanyMissionSet Set(params CompanyMissionGroup[] lines)
    {
        bool isDone = lines.All(line => line.isRewarded);
        return new()
        {
            isAccomplished = isDone,
            isRewarded = isDone,
            setLevel = 3,
            rewardList = TestData.NewRewardList(),
            missionGroupMap = lines.Index().ToDictionary(line => line.Index, line => line.Item.Clone()),
        };
    }

    private static CompanyMissionInfo Copy(CompanyMissionInfo board) => new()
    {
        selectedSetId = board.selectedSetId,
        missionSetMap = board.missionSetMap.ToDictionary(entry => entry.Key, entry => entry.Value.Clone()),
    };

    /// <summary>Answers a request of the popup. Null for any other request.</summary>
    private static DResponse? Answer(IMessage request)
    {
        DResponse? answer = null;
        void Keep(DResponse response) => answer = response;
        switch (request)
        {
            case VORNA_REQ_GetCompanyMissionInfo:
                // A popup that opens again has to see what was claimed before.
                _testClientInfo?.companyMissionInfo = Copy(ServerBoard);
                Test_ReqCompanyMissionInfo(Keep);
                break;
            case VORNA_REQ_StartCompanyMission start:
                Test_RequestStartCompanyMission(Keep, start.setId);
                break;
            case VORNA_REQ_RequestCompanyMissionSetReward set:
                Test_RequestCompanyMissionSetReward(Keep, null, set.setId);
                break;
            case VORNA_REQ_RequestCompanyMissionGroupReward lines:
                foreach (int id in lines.groupIdList) Test_RequestCompanyMissionGroupReward(Keep, null, lines.setId, id);
                break;
            case VORNA_REQ_RequestCompanyMissionReward boxes:
                foreach (int id in boxes.missionIdList) Test_RequestCompanyMissionReward(Keep, boxes.setId, boxes.groupId, id);
                break;
        }
        return answer;
    }
}
