/*
 * Fetches the publisher's notices, shows them as popups and opens the boards. RefreshNotice stores
 * the latest payload in _notificationPayload; ShowOzuNotice then steps through NoticeState, with
 * ShowNotice working off _noticesToShow one popup at a time, and runs the caller's callback at the
 * end. So RefreshNotice has to succeed before ShowOzuNotice, or there is nothing to show. Forced
 * updates and maintenance are asked for separately and not stored. OnPaused makes that check again
 * in the shop and restarts the game after a long pause in a stage.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.DCommonTitlePopup.E_TYPE;
using static Vorna.Sdk.NotificationInfo.Type;
using static Vorna.Sdk.VXNoticeServiceBoardCategory;
using static Vorna.Sdk.VXNoticeServiceType;

namespace Vorna;

// The publisher's notices and boards, and what is checked when the player comes back.
public sealed partial class DQuibServiceController
{
    /// <summary>
    /// NONE is -1 so that the first increment in UpdateNoticeProcess lands on NOTICE, 0.
    /// </summary>
    public enum NoticeState { NONE = -1, NOTICE, COMPLETE_OZU_NOTICE, COUNT }

    private static readonly TimeSpan MaxPauseInStage = TimeSpan.FromHours(1);

    private NotificationPayload? _notificationPayload;
    private Queue<NotificationInfo> _noticesToShow = [];
    private NoticeState _currNoticeState = NoticeState.NONE;
    private Action? _onCompleteShowNotice;
    /// <summary>
    /// When the last pause in a stage began. A pause or return anywhere else clears it.
    /// </summary>
    private DateTimeOffset? _pauseTimeStamp;

    /// <summary>The game's page in the store, from the latest notices; empty until they arrive.</summary>
    public string MarketLink => _notificationPayload?.getAppInfo().getMarketBrowserLink() ?? "";

    /// <summary>Shows the open system notices, one after another.</summary>
    public void ShowOzuNotice(Action? onCompleteShowNotice)
    {
        UserInflowIndex(VORNA_ENUM_GameFlow.SDK_NOTICE_S);
        (_onCompleteShowNotice, _currNoticeState) = (onCompleteShowNotice, NoticeState.NONE);
        UpdateNoticeProcess();
    }

    /// <summary>
    /// Moves one step on: -1 to 0 queues the notices, 0 to 1 reports the end and runs the callback.
    /// Without a callback the end isn't reported.
    /// </summary>
    public void UpdateNoticeProcess()
    {
        _currNoticeState++;
        if (_currNoticeState == NoticeState.NOTICE) CheckNotices();
        else if (_currNoticeState == NoticeState.COMPLETE_OZU_NOTICE && _onCompleteShowNotice != null)
        {
            UserInflowIndex(VORNA_ENUM_GameFlow.SDK_NOTICE_E);
            RunOnce(ref _onCompleteShowNotice);
        }
    }

    /// <summary>
    /// With no payload, or no opened system notice, the queue is empty and ShowNotice goes straight
    /// to the last step.
    /// </summary>
    public void CheckNotices()
    {
        _noticesToShow = new(NoticesOf(_notificationPayload, TypeSystem)
            .Where(notice => notice.getStatus() == NotificationInfo.Status.StatusOpened));
        ShowNotice();
    }

    public void ShowNotice()
    {
        // Confirming a popup calls this method again. With two notices queued, the first two calls
        // open popups and the third finds the queue empty and moves the process on.
        if (_noticesToShow.TryDequeue(out var notice))
            OpenCommonTitlePopup(NOTICE, notice.getTitle(), notice.getContent())._onYes = ShowNotice;
        else UpdateNoticeProcess();
    }

    /// <param name="onComplete">Gets false when an error dialog was opened.</param>
    public void RefreshNotice(Action<bool> onComplete) => GetNotice([VXNoticeUpdate, VXNoticeSystem, VXNoticePage], response =>
    {
        // A cancellation opens no dialog, so treating it as a failure would hang the start.
        bool hasFailed = !IsCancellation(response.Error?.getCode()) && CheckErrorResponse(response);
        // A failed or empty answer leaves the earlier payload in place, so MarketLink keeps its
        // value.
        if (response is { IsSuccess: true, Payload: { } payload })
        {
            _notificationPayload = payload;
            NoticePayloadInfo(payload);
        }
        onComplete(!hasFailed);
    });

    /// <param name="onComplete">Gets true when a blocking notice or an error dialog was opened.</param>
    public void CheckOsprellForceUpdateOrMaintenance(Action<bool> onComplete) =>
        GetNotice([VXNoticeForceUpdate, VXNoticeMaintenance], response =>
            onComplete(CheckErrorResponse(response) || ShowBlockingNotice(response.Payload)));

    /// <summary>Logs the payload's notices, if it has any.</summary>
    public static void NoticePayloadInfo(NotificationPayload payload)
    {
        var app = payload.getAppInfo();
        foreach (var notice in payload.getNotificationInfoList())
        {
            Log.Message($"Notice {notice.getNoticeId()} ({notice.getType()}, {notice.getStatus()}): {notice.getTitle()}. "
                + $"Version {app.getVersion()} is at {app.getMarketBrowserLink()}");
        }
    }

    public NotificationInfo? GetFirstNotificationInfo(NotificationInfo.Type type) => NoticesOf(_notificationPayload, type).FirstOrDefault();

    public DCommonTitlePopup OpenCommonTitlePopup(DCommonTitlePopup.E_TYPE type, string? title, string? contents, string? okText = null,
        string? noText = null) =>
        PopupManager.OpenCommonTitlePopup(title ?? "", contents ?? "", type: type, yesText: okText, noText: noText);

    public void ShowNoticeBoard() => ShowBoard(VXNoticeBoardNotice, "", "");
    public void ShowHelpBoard() => ShowBoard(VXNoticeBoardHelp, "", "");
    public void ShowBoard(string documentId, string boardTitle) => ShowBoard(VXNoticeBoardHelp, documentId, boardTitle);
    public void ShowNoticeIndicationOfSpecificRepaymentMethod() => ShowBoard(VXNoticeBoardTerms, "TORVE_ebiz_rules", "特定商取引法の表示");
    public void ShowNoticeBasedOnFundSettlementMethods() => ShowBoard(VXNoticeBoardTerms, "HVQZ_sikin", "資金決済法に基づく表示");

    protected override void OnPaused(bool paused)
    {
        if (Loop.IsEnding) return;
        if (!paused && App.StayLocation == VornaStayLocation.Shop)
        {
            // On return to the shop, the lock holds until the check answers, and is released
            // whatever the result.
            var locks = DApplicationVorna.At<DUIEventLockSystem>();
            locks.SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
            CheckOsprellForceUpdateOrMaintenance(_ => locks.ReleaseLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD));
        }
        // Exactly 60 minutes away from a stage resets the game, 59 don't. If no pause was
        // recorded, the subtraction gives null and the comparison is false, so nothing happens.
        if (App.StayLocation != VornaStayLocation.InGame) _pauseTimeStamp = null;
        else if (paused) _pauseTimeStamp = Clock.UtcNow;
        else if (Clock.UtcNow - _pauseTimeStamp >= MaxPauseInStage) App.ResetApp();
    }

    private static void ShowBoard(VXNoticeServiceBoardCategory category, string documentId, string boardTitle) =>
        ServiceProxy.ShowBoard(category, documentId, boardTitle);

    private void GetNotice(VXNoticeServiceType[] kinds, Action<DQuibGetNoticeResponse> onAnswer)
    {
        // A stream that ends without a value counts as a success with no payload: the callers see
        // neither an error nor a notice.
        var noNotices = new DQuibGetNoticeResponse(true, null, null);
        var answer = ServiceProxy.GetNotice(true, kinds).DefaultIfEmpty(noNotices).Select(response => response!);
        Await(answer, error => new(false, null, error), onAnswer);
    }

    /// <summary>
    /// Filters lazily; a null payload gives an empty sequence, so callers needn't check.
    /// </summary>
    private static IEnumerable<NotificationInfo> NoticesOf(NotificationPayload? payload, NotificationInfo.Type type) =>
        payload?.getNotificationInfoList().Where(notice => notice.getType() == type) ?? [];

    private bool ShowBlockingNotice(NotificationPayload? payload)
    {
        // A forced update comes before maintenance: with both flags set, the update popup alone
        // opens.
        if (payload?.getIsForceUpdate() == true) ShowForceUpdate(payload, canBeClosed: true);
        else if (payload?.getIsMaintenance() == true) ShowMaintenance(payload, onPass: null);
        else return false;
        return true;
    }

    private void ShowForceUpdate(NotificationPayload payload, bool canBeClosed)
    {
        var notice = NoticesOf(payload, TypeForceupdate).FirstOrDefault();
        // Falls back on null, not on empty text: the notice's link, then the store page, then "".
        string link = notice?.getLink() ?? payload.getAppInfo().getMarketBrowserLink() ?? "";
        var popup = OpenCommonTitlePopup(NOTICE, notice?.getTitle() ?? Text(COMMON_STRING_KEY.GUIDE),
            notice?.getContent() ?? Text("All_Common_Desc_ForceUpdate"), Text("All_Common_Button_Update"));
        popup.IgnoreYesClose = !canBeClosed;
        popup._onYes = () => OpenLink(link);
    }

    private void ShowMaintenance(NotificationPayload payload, Action? onPass)
    {
        var notice = NoticesOf(payload, TypeMaintenance).FirstOrDefault();
        // White-listed users get the CONFIRM type, others NOTICE. Yes quits the app; no runs
        // onPass, which is null when ShowBlockingNotice calls.
        var popup = OpenCommonTitlePopup(ServiceProxy.IsWhiteListUser() ? CONFIRM : NOTICE,
            notice?.getTitle() ?? Text(COMMON_STRING_KEY.GUIDE), notice?.getContent() ?? Text("All_Common_Desc_UnderMaintenance"),
            Text(COMMON_STRING_KEY.QUIT), Text("All_Common_Button_WhiteList"));
        (popup._onYes, popup._onNo) = (App.Quit, onPass);
    }
}
