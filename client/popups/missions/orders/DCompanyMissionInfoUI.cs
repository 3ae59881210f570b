/*
 * Shows the details of one box at a time and works as a toggle. SetMissionInfo first closes what
 * is open, which runs the former caller's callback, and then fills the panel unless the same
 * mission was asked for again. CurrMissionID and the callback change together, and closing resets
 * both.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A box's goal, progress and reward.</summary>
public sealed class DCompanyMissionInfoUI : Component
{
    private const float FadeSeconds = 0.25f;

    [Wired] private Label _missionId = null!, _desc = null!, _conditionText = null!;
    [Wired] private DCompanyMissionRewardUI _rewardUI = null!;
    [Wired] private VerticalGroup _descLayoutGroup = null!;
    [Wired] private Image _ground = null!;

    /// <summary>One background for each line, in its colour.</summary>
    [Wired] private List<Sprite> _grounds = [];

    private Action? _onClose;

    /// <summary>0 while it is closed.</summary>
    public int CurrMissionID { get; private set; }

    public void SetOrder(int baseOrder) =>
        DSortingOrderComponent.AddSortingOrder(GameObject, baseOrder, DCompanyMissionPopup.MISSION_INFO_UI_ORDER);

    /// <summary>Shows a mission, or closes when it shows that one already.</summary>
    public void SetMissionInfo(int missionGroupId, CompanyMission missionInfo, Action? onClose)
    {
        // Kept aside because CloseMissionInfo resets the id to 0 before the comparison.
        int shown = CurrMissionID;
        CloseMissionInfo();
        if (shown == missionInfo.missionId) return;

        GameObject.SetActive(true);
        (_onClose, CurrMissionID) = (onClose, missionInfo.missionId);
        // Group ids count from 1: group 1 takes the first ground, and with three grounds group 5
        // takes the third. The list must not be empty, or Clamp throws.
        _ground.Sprite = _grounds[Math.Clamp(missionGroupId - 1, 0, _grounds.Count - 1)];
        _missionId.Text = $"{missionGroupId}-{missionInfo.displayOrder}";
        _desc.Text = MissionTexts.Condition(missionInfo.missionCondition, missionInfo.conditionCount);
        _rewardUI.SetReward(missionInfo.rewardList.FirstOrDefault(), missionInfo.isRewarded, isEffect: false);
        _conditionText.Text = DApplicationVorna.At<DMissionControlSystem>()
            .GetMissionAccomplishedText((int)missionInfo.accumulateType, missionInfo.accomplishedCount, missionInfo.conditionCount);
        DUIUtil.DoGraphicAlpha(_descLayoutGroup, 0, 1, FadeSeconds);
    }

    public void CloseMissionInfo()
    {
        // Cleared before the call, so a callback that closes the panel again isn't run twice.
        var onClose = _onClose;
        (_onClose, CurrMissionID) = (null, 0);
        onClose?.Invoke();
        GameObject.SetActive(false);
    }

    public void ReadyRewardStampDirection() => _rewardUI.ReadyStampDirection();

    public void DoRewardStampDirection() => _rewardUI.DoStampDirection();
}
