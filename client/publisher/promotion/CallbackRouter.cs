/*
 * Passes the promotion SDK's replies from Java back to C# callbacks. registerCallback gives a
 * callback a number, which Promotion_Android sends along with its request. The reply arrives at
 * one of the send methods as JSON that contains this number, and Deliver looks up the callback and
 * calls it. The table of numbers is static, so it outlasts a router that is destroyed with its
 * scene.
 */
using Vorna;
using Vorna.Engine;
using Debug = Vorna.Debug;

namespace QuibCorp.Yumo.Promotion;

public class CallbackRequest
{
    /// <summary>
    /// Null when the JSON has no key; Deliver then drops the message.
    /// </summary>
    public int? key;
}

public abstract class CodeCallbackRequest : CallbackRequest
{
    public int code;
    public string message = "";
}

public sealed class InitializeSuccessCallbackRequest : CallbackRequest;
public sealed class InitializeErrorCallbackRequest : CodeCallbackRequest;
public sealed class TriggerMessageCallbackRequest : CodeCallbackRequest;
public sealed class TriggerErrorCallbackRequest : CodeCallbackRequest;

/// <summary>Hands the promotion SDK's messages to the callbacks that their keys name. It is destroyed with its scene.</summary>
public sealed class CallbackRouter : Component
{
    public const string RouterObjectName = "QuibCorpYumoPromotionBrakkaSDK";

    /// <summary>
    /// The references are weak, so registering doesn't keep a callback alive.
    /// </summary>
    private static readonly Dictionary<int, WeakReference> Callbacks = [];
    private static CallbackRouter? _router;
    /// <summary>
    /// It only counts up and starts at 0, which leaves -1 free for null. A late message for a dead
    /// callback thus finds no entry instead of a newer callback.
    /// </summary>
    private static int _nextKey;

    /// <summary>-1 for null. A key stays for as long as its callback lives, so one callback can receive several messages.</summary>
    public static int registerCallback(object? callback)
    {
        // This comes before the check for null, so a receiver exists even for a request without a
        // callback.
        _router = _router.Alive() ?? new GameObject(RouterObjectName).Add<CallbackRouter>();
        RemoveDeadKeys();
        if (callback == null) return -1;
        foreach (var (key, known) in Callbacks)
        {
            // The same object gets its first key again: if a and b have the keys 0 and 1,
            // registering a once more returns 0.
            if (known.Target != callback) continue;
            Debug.Log("same callback object " + key);
            return key;
        }
        Callbacks[_nextKey] = new WeakReference(callback);
        foreach (var (key, known) in Callbacks) Debug.Log($"registerCallback Key: {key}, value: {known}");
        return _nextKey++;
    }

    [ByName]
    public void sendInitializeSuccessMessage(string jsonMessage) =>
        Deliver<InitializeSuccessCallbackRequest, InitializeCallback>(jsonMessage, (_, to) => to.onInitializeSuccess());

    [ByName]
    public void sendInitializeErrorMessage(string jsonMessage) => Deliver<InitializeErrorCallbackRequest, InitializeCallback>(
        jsonMessage, (sent, to) => to.onInitializeError(sent.code, sent.message));

    [ByName]
    public void sendTriggerMessageMessage(string jsonMessage) =>
        Deliver<TriggerMessageCallbackRequest, TriggerCallback>(jsonMessage, (sent, to) => to.onTriggerMessage(sent.code, sent.message));

    [ByName]
    public void sendTriggerErrorMessage(string jsonMessage) =>
        Deliver<TriggerErrorCallbackRequest, TriggerCallback>(jsonMessage, (sent, to) => to.onTriggerError(sent.code, sent.message));

    /// <summary>
    /// The two type arguments pair a message's JSON shape with the callback interface that takes
    /// it.
    /// </summary>
    private static void Deliver<TRequest, TCallback>(string jsonMessage, Action<TRequest, TCallback> call) where TRequest : CallbackRequest
    {
        var request = JSON.FromJsonEx<TRequest?>(jsonMessage);
        // A message without a key, with an unknown one or for a collected callback is dropped
        // silently. A callback of the wrong interface makes the cast throw.
        if (request?.key is { } key && Callbacks.GetValueOrDefault(key)?.Target is { } callback) call(request, (TCallback)callback);
    }

    private static void RemoveDeadKeys()
    {
        foreach (var (key, known) in Callbacks)
        {
            if (known.IsAlive) continue;
            Debug.Log($"dead key {key} collected");
            // Dictionary allows Remove during its own enumeration, so no copy of the keys is
            // needed.
            Callbacks.Remove(key);
        }
    }
}
