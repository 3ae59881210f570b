/*
 * Forwards each operation to a Java facade, which is created on first use. Simple queries return
 * the facade's value at once. Permission requests and dialogs go through Request, which queues
 * them, and their replies come back as text through OnEvent. When OnEvent has collected the
 * announced number of characters, CompleteReply frees the place for the next request and hands the
 * parsed Response to the handler.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Vorna;
using Vorna.Engine;
using static Quartzfen.Constants.Android;

namespace Quartzfen;

/// <summary>Calls the plugin's facade, and reassembles its replies: "key:length:payload", in one message or several.</summary>
public sealed class NativeService_Android : AbstractNativeService
{
    public const string FACADE_CLASS = "com.quartzfen.library.MainFacade", PERMISSION_PREFIX = "android.permission.";

    /// <summary>The engine's Java class, which knows the running activity.</summary>
    public const string MAIN_CLASS = "com.quartzfen.engine.Player";

    // All replies have the same key, so a request is made only when the one before it has been answered.
    private readonly Queue<Action> _waitingRequests = [];
    /// <summary>
    /// These hold the reply that is being collected. A null _responseKey means that none is, so the
    /// next message must begin with a key and a length.
    /// </summary>
    private readonly StringBuilder _responseMessage = new();
    private readonly Func<IJavaObject> _makeFacade;
    private IJavaObject? _facade;
    private string? _responseKey;
    private int _responseMessageLength;

    public NativeService_Android() : this(() => JavaClasses.Create(FACADE_CLASS)) { }

    internal NativeService_Android(Func<IJavaObject> makeFacade) => _makeFacade = makeFacade;

    public override void Initialize()
    {
        base.Initialize();
        // Call runs this before each facade call, so the facade must be made and initialised just
        // once.
        if (_facade != null) return;
        _facade = _makeFacade();
        _facade.Call("initialize", JavaClasses.GetStatic(MAIN_CLASS, "currentActivity"));
    }

    public override void Dispose()
    {
        base.Dispose();
        _facade?.Call("dispose");
        // A later call then makes a new facade instead of using the disposed one.
        _facade = null;
    }

    public override void AppTerminate() => Call("appTerminate");
    public override void AppReview(string identifier) => Call("appReview", identifier);
    /// <summary>
    /// The cast unboxes the facade's answer, so a null or a value that isn't a bool throws.
    /// </summary>
    public override bool ShareInfo(ShareData data) => (bool)Call("shareInfo", JSON.ToJsonEx(data))!;
    public override string CountryCode() => (string?)Call("countryCode") ?? "";
    public override int NetworkState() => (int)Call("networkState")!;
    public override double NetworkSignalStrength() => (double)Call("networkSignalStrength")!;
    public override bool SendNotification(NotificationData data) => (bool)Call("sendNotification", JSON.ToJsonEx(data))!;
    public override void CancelNotification(int notificationId) => Call("cancelNotification", notificationId);
    public override void cancelAllNotifications() => Call("cancelAllNotifications");

    /// <summary>
    /// Asks the facade about one permission at a time and keeps those it denies. For CAMERA granted
    /// and READ_SMS not, the result is READ_SMS alone.
    /// </summary>
    public override List<Permission> HasPermissions(List<Permission> permissions) =>
        permissions.FindAll(permission => !(bool)Call("hasPermission", PERMISSION_PREFIX + permission)!);

    /// <summary>
    /// Sends the permissions as one text, such as
    /// "android.permission.CAMERA:android.permission.READ_SMS".
    /// </summary>
    public override void GrantRuntimePermissions(List<Permission> permissions, EventHandler handler) =>
        Request("grantPermissions", handler, string.Join(':', permissions.Select(permission => PERMISSION_PREFIX + permission)));

    public override void AlertDialog(EventHandler handler, AlertDialogData data) => Request("alertDialog", handler, JSON.ToJsonEx(data));

    /// <summary>
    /// For example, "Quartzfen.EventHandler:18:{"response" starts a reply with 10 of its 18
    /// characters, and a second message, "Code":0}" without its first quotation mark being lost as
    /// Code":0}, adds the other 8 and completes it.
    /// </summary>
    public override void OnEvent(string msg)
    {
        // In the middle of a reply the text is appended unread, even if it looks like a new
        // beginning. At a beginning, splitting into at most three parts keeps the colons inside
        // the JSON, and the length may consist of digits only, without sign or spaces.
        if (_responseKey != null) _responseMessage.Append(msg);
        else if (msg.Split(':', 3) is [var key, var length, var payload]
            && int.TryParse(length, NumberStyles.None, CultureInfo.InvariantCulture, out _responseMessageLength))
        {
            _responseKey = key;
            _responseMessage.Append(payload);
        }
        else
        {
            Log.Error("message parse exception: it doesn't begin with a key and a length.");
            return;
        }
        if (_responseMessage.Length >= _responseMessageLength) CompleteReply();
    }

    // Initialises first, because a scene that is opened directly skips the logo scene, which normally does.
    private object? Call(string method, params object?[] args)
    {
        Initialize();
        return _facade!.Call(method, args);
    }

    private void Request(string method, EventHandler handler, string argument)
    {
        // The handler is registered when the request is made, not when it is queued: under the
        // shared key it would otherwise replace the handler that still waits for its reply.
        _waitingRequests.Enqueue(() => Call(method, RegisterCallback(handler), argument));
        MakeNextRequest();
    }

    private void MakeNextRequest()
    {
        // A handler in the map means that a request is unanswered, so the map also serves as the
        // busy sign.
        if (handlerMap.Count == 0 && _waitingRequests.TryDequeue(out var request)) request();
    }

    private void CompleteReply()
    {
        string text = _responseMessage.ToString();
        // The handler must leave the map before MakeNextRequest, which starts nothing while the
        // map has an entry. A reply with an unknown key removes nothing and reaches no handler.
        handlerMap.Remove(_responseKey!, out var handler);
        // The state is cleared before the handler runs, so that a handler can make a new request
        // and a following message counts as a new beginning.
        _responseKey = null;
        _responseMessage.Clear();
        MakeNextRequest();
        try
        {
            if (text.Length > _responseMessageLength)
                throw new JsonException("The reply is longer than announced.");
            InvokeCallback<Response>(text, handler);
        }
        catch (JsonException error)
        {
            Log.Error("message parse exception: " + error.Message);
            // The handler still gets an answer, with code -1001, so its caller isn't left waiting.
            handler?.Invoke(new Response((int)Constants.ResponseCode.JSON_PARSE_EXCEPTION));
        }
    }
}
