/*
 * Shows the daily wishes at once from the player's local data, then asks the server for the day's
 * state. The answer sets the deadline, fills the list again and passes the round on to the track.
 * A one-second timer created in OnAwake then drives the countdown, but two flags hold it back
 * until an answer has come and stop it after the reset has run.
 */
using R3;
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The toys' wishes of the day, the time that is left for them, and the rounds until the gift.</summary>
public sealed class DMissionPopup : DPopupBase
{
    public static readonly PopupAddress<DMissionPopup> Address = new("Mission/MissionPopup");

    [Wired] private Button _bottomCloseBtn = null!;
    [Wired] private DMissionToyListBox _toyListBox = null!;
    [Wired] private DMissionToyRound _toyRound = null!;
    [Wired] private Label _limit = null!;
    [Wired] private GameObject _lockPanel = null!;

    /// <summary>
    /// CountDown works only while the first is true and the second false. Each accepted answer puts
    /// them in that state, and closing clears the first.
    /// </summary>
    private bool _isUpdateDailyTimeFromServer, _isProcessedDailyReset;
    private long _limitDueTimeOfToyMission;

    private static DDailyActionProcessor Days => App.DailyActionProcessor;

    protected override void OnAwake()
    {
        _bottomCloseBtn.OnClickAddListener(Close);
        Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => CountDown()).AddTo(this);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        ShowLimit("-");
        _toyListBox.InitList(User.ToyMissionList);
        NetworkHandler.RequestEnterMissionLobby(OnResEnterMissionLobby);
        _toyRound.OnPopupOpen();
        LockPanelActive(false);
    }

    public void OnResEnterMissionLobby(DResponse response)
    {
        // The answer can arrive after the player has left the popup.
        if (IsDestroyed || IsClosed) return;
        var info = response.GetResponseMessage<EnterMissionLobby>()!.toyMissionInfo;
        Days.CheckAndUpdateDailyResetData();
        // The seconds left become a fixed due time, so each tick compares it with the clock: 3600
        // seconds left means a deadline one hour ahead.
        _limitDueTimeOfToyMission = DateUtil.GetUtcTimeStampFromRemainSeconds(info.remainTime);
        _isProcessedDailyReset = false;
        _toyListBox.InitList(User.ToyMissionList);

        var missions = DApplicationVorna.At<DMissionControlSystem>();
        missions.UpdateIsRefreshDataFromServer(info.isRefreshed, false, false);
        missions.CheckedToyMission();

        // TrueForAll is also true for an empty list, so no wishes counts as all accomplished.
        _toyRound.SetInfo(info.round, User.ToyMissionList.TrueForAll(wish => wish.mission.isAccomplished), info.lastRoundReward);
        _isUpdateDailyTimeFromServer = true;
        ShowLimit(DateUtil.GetRemainTimeByDueSeconds(_limitDueTimeOfToyMission));
    }

    public void LockPanelActive(bool isActive) => _lockPanel.SetActive(isActive);

    public override void OnClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        _isUpdateDailyTimeFromServer = false;
        base.OnClose();
    }

    private void CountDown()
    {
        if (!_isUpdateDailyTimeFromServer || _isProcessedDailyReset || !IsActive) return;
        ShowLimit(DateUtil.GetRemainTimeByDueSeconds(_limitDueTimeOfToyMission));
        if (DateUtil.IsRemainTimeByDueSeconds(_limitDueTimeOfToyMission)) return;
        // Set first, so that later ticks don't start the reset again.
        _isProcessedDailyReset = true;
        Days.DoDailyResetDirection();
    }

    private void ShowLimit(string time) => _limit.Text = StringDescriptor.GetString("Lobby_Mission_Words_TimeLimit", time);
}
