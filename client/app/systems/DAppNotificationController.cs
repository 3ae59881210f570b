/*
 * Keeps one local notification in step with the hearts: losing focus, pausing or quitting
 * schedules it, and coming back cancels it. OnFrame turns a change of focus into a call of
 * OnPaused, which cancels before it schedules.
 */
using Quartzfen;
using Vorna.Engine;

namespace Vorna;

/// <summary>Schedules a notification for when the hearts are full, while the player has turned to something else.</summary>
public sealed class DAppNotificationController : Component, IVornaComponent
{
    private const int HeartNotification = 1;
    private const string Channel = "Vorna_Channel";

    private bool _isAway;

    public void Init() { }

    public void ScheduleNotification()
    {
        if (OptionData.IsPushOn) ScheduleFullHeartNotification();
    }

    public void ScheduleFullHeartNotification()
    {
        var hearts = DApplicationVorna.At<DHeartControlSystem>();
        // Before the first heart data arrives both numbers are 0, so nothing is missing and
        // nothing is scheduled.
        int missing = hearts.ChargeMaxCount - hearts.HeartCount.CurrentValue;
        if (missing <= 0 || hearts.IsInfiniteHeart.CurrentValue) return;
        // Only the first missing heart is partly charged; the others take a full interval. With 3
        // of 5 hearts, 100 seconds left and an interval of 600, that is 100 + 600 = 700.
        int delay = (int)(hearts.HeartRemainSec.CurrentValue + (missing - 1) * hearts.IntervalTime);
        var texts = StringDescriptor;
        NativePluginProxy.Instance.SendNotification(HeartNotification, Channel, texts.GetString("All_Push_Title_HeartMax"),
            texts.GetString("All_Push_Desc_HeartMax"), null, delay);
    }

    public void CancelAllNotification() => NativePluginProxy.Instance.CancelNotification(HeartNotification);

    // On a desktop, the game goes on behind other windows.
    protected override void OnFrame()
    {
        // The two are equal only when the focus has just changed, so OnPaused runs once per change
        // and not on each frame.
        if (_isAway != Input.HasFocus) return;
        _isAway = !Input.HasFocus;
        OnPaused(_isAway);
    }

    protected override void OnPaused(bool paused)
    {
        CancelAllNotification();
        if (paused) ScheduleNotification();
    }

    protected override void OnQuit()
    {
        CancelAllNotification();
        ScheduleNotification();
    }
}
