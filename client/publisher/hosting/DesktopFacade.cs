/*
 * Answers the calls that the game makes by name to its Java plugin. Call returns simple values
 * directly; for permissions and dialogs, Reply sends the answer as messages to
 * NativePluginProxy.OnEvent under the key that the caller gave. Notifications are timers in
 * _notifications, which Schedule adds and Cancel removes.
 */
using Quartzfen;
using Vorna.Engine;
using Vorna.StandIn;
using static Quartzfen.Constants;

namespace Vorna;

/// <summary>The studio's plugin on a desktop, where everything is permitted and nothing can be shared.</summary>
public sealed class DesktopFacade : IJavaObject
{
    // As on a phone, a long reply takes several messages.
    private const int MaxPieceLength = 16;

    /// <summary>
    /// By notification id. A timer that has fired stays here until its id is cancelled or scheduled
    /// again.
    /// </summary>
    private readonly Dictionary<int, ITimer> _notifications = [];

    // "en-US" has a country, "zh-Hant" doesn't.
    private static string Country => Device.Language.Split('-') is [_, .., { Length: 2 } country] ? country.ToUpperInvariant() : "";

    public object? Call(string method, params object?[] args)
    {
        // The patterns check the number and the types of the arguments. A null doesn't match
        // string, so such a call ends in the exception below.
        switch (method, args)
        {
            case ("countryCode", []): return Country;
            case ("networkState", []): return (int)(Device.IsNetworkReachable ? NetworkState.WIFI : NetworkState.NONE);
            case ("networkSignalStrength", []): return Device.IsNetworkReachable ? 1.0 : 0.0;
            case ("hasPermission", [string]): return true;
            case ("shareInfo", [string]): return false;
            case ("sendNotification", [string json]):
                Schedule(JSON.FromJsonEx<NotificationData>(json));
                return Notification.IsAvailable;
            case ("cancelNotification", [int id]): Cancel(id); break;
            // Walks through a copy of the keys, because Cancel removes entries from the
            // dictionary.
            case ("cancelAllNotifications" or "dispose", []): _notifications.Keys.ToList().ForEach(Cancel); break;
            case ("grantPermissions", [string key, string]): Reply(key, ResponseCode.SUCCESS); break;
            case ("alertDialog", [string key, string json]): Ask(key, JSON.FromJsonEx<AlertDialogData>(json)); break;
            case ("appReview", [string]): DApplicationVorna.At<DStoreReviewController>().OpenAndroidUrl(); break;
            case ("appTerminate", []): Loop.Quit(); break;
            case ("initialize", [_]): break;
            default: throw new MissingMethodException(NativeService_Android.FACADE_CLASS, method);
        }
        return null;
    }

    // Uses the system clock, because the game's clock stops while the window is minimised. Nothing is shown after the game has quit.
    private void Schedule(NotificationData notification)
    {
        Cancel(notification.notificationId);
        // Keeps the delay between 0 and 86,400 seconds: -5 becomes 0 and shows the notification at
        // once, 100,000 becomes 86,400.
        var delay = TimeSpan.FromSeconds(Math.Clamp(notification.delay, 0, TimeSpan.SecondsPerDay));
        _notifications[notification.notificationId] =
            TimeProvider.System.CreateTimer(_ => Notification.Show(notification.contentTitle, notification.contentText), null, delay,
                Timeout.InfiniteTimeSpan);
    }

    private void Cancel(int id)
    {
        if (_notifications.Remove(id, out var timer)) timer.Dispose();
    }

    private static void Ask(string key, AlertDialogData dialog)
    {
        var page = new PublisherPage(PageKind.Terms, dialog.title, dialog.contents, [dialog.okBtnText, dialog.cancelBtnText], "");
        PublisherScreen.Show(page).ContinueWith(OnChosen, TaskContinuationOptions.ExecuteSynchronously);

        // The OK button has index 0. Index 1, the cancel button, and null, a closed page, both
        // count as cancelled.
        void OnChosen(Task<int?> choice) => Reply(key, choice.Result == 0 ? ResponseCode.SUCCESS : ResponseCode.USER_CANCELD);
    }

    private static void Reply(string key, ResponseCode code)
    {
        string payload = JSON.ToJsonEx(new Response((int)code));
        var pieces = payload.Chunk(MaxPieceLength).Select(piece => new string(piece)).ToList();
        // Only the first piece gets the header, whose number is the length of the whole payload
        // without the header. A payload of 40 characters goes out as 16, 16 and 8, the first after
        // "key:40:". The pieces carry no numbers, so they have to be sent in order.
        pieces[0] = $"{key}:{payload.Length}:{pieces[0]}";
        foreach (string piece in pieces) Operations.Send(BRIDGE_OBJECT, nameof(NativePluginProxy.OnEvent), piece);
    }
}
