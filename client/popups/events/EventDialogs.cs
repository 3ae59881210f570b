using Vorna.Protocol;

namespace Vorna;

/// <summary>The questions, notices and periods that several events share.</summary>
public static class EventDialogs
{
    /// <summary>"12.22~01.05 05:00", in local time.</summary>
    public static string Period(long beginDate, long endDate)
    {
        var (begin, end) = (Local(beginDate), Local(endDate));
        string time = StringDescriptor.GetString("All_Event_Popup_LoginTime", DateUtil.GetTimeForm(end));
        return $"{DateUtil.GetDateForm(begin)}~{DateUtil.GetDateForm(end)} {time}";
    }

    /// <summary>The same for the list, wrapped in the localised text for "until".</summary>
    public static string ListedPeriod(long beginDate, long endDate)
    {
        var (begin, end) = (Local(beginDate), Local(endDate));
        return StringDescriptor.GetString("All_Event_Popup_LoginTime",
            $"{DateUtil.GetDateForm(begin)}~{DateUtil.GetDateForm(end)} {DateUtil.GetTimeForm(end)}");
    }

    /// <summary>A stage counts for an order or for collecting, never for both.</summary>
    public static void AskToChange(Action onYes) =>
        Ask("Event_Title_EventChange_01", "Event_Desc_EventChange_02", "Event_Desc_EventChange_03", onYes);

    public static void Ask(string titleKey, string textKey, string bottomKey, Action onYes) =>
        PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString(titleKey), StringDescriptor.GetString(textKey), onYes,
            type: DCommonTitlePopup.E_TYPE.CONFIRM, bottomContents: StringDescriptor.GetString(bottomKey));

    public static DPopupBase ShowNotice(string textKey, Action onOk) =>
        PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Common_Title_Alert"), StringDescriptor.GetString(textKey), onOk);

    /// <summary>
    /// For errors of the collecting event's requests: shows that the event is over, offers a retry if the server wasn't reached, and only
    /// logs other errors.
    /// </summary>
    public static void OnCollectError(DResponse response, Action onFinished)
    {
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED) OnFinishedEventNotifyPopup(onFinished);
        else if (response.ErrorCode < 0) PopupManager.OpenErrorPopup(response);
        else Debug.Log($"The collecting event was refused with {response.ErrorCode}.");
    }

    private static void OnFinishedEventNotifyPopup(Action onOk) => ShowNotice("Event_CollectEvent_Desc_EventEndPopUp", onOk);

    private static DateTime Local(long date) => DateUtil.FromTimestamp(DateUtil.GetLocalTimeStamp(DateUtil.FromTimestamp(date)));
}
