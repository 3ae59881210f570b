/*
 * The promotion part of the service, which turns the bridge's callbacks into observables. Each
 * request makes its own callback object, which AwaitReply keeps alive in _awaitedCallbacks until
 * the reply comes. The reply runs through the callback's delegate into Answer, which releases the
 * object, publishes the response and completes the observable. The other operations are passed
 * straight to PromotionManager.
 */
using QuibCorp.Yumo.Promotion;
using R3;
using Error = Vorna.Sdk.Error;
using Result = QuibCorp.Yumo.Promotion.Result;

namespace VORNA.Quib;

public abstract partial class AbstractQuibService
{
    // The bridge holds its callback objects only weakly.
    private readonly HashSet<object> _awaitedCallbacks = [];

    public virtual Observable<DQuibResponse> PromotionInitialize(string appId, string appVersion, string userKey, Phase phase)
    {
        // A new object for each call gets its own key in CallbackRouter, so two requests at the
        // same time don't receive each other's replies.
        var callback = new InitializeCallbackImpl();
        var (answers, answer) = AwaitReply<DQuibResponse>(callback);
        // Both delegates must be set before the bridge learns of the object, since a reply calls
        // them without a check for null.
        callback.SuccessCallback = () => answer(new(true, null));
        callback.ErrorCallback = (code, message) => answer(new(false, new Error(code, message)));
        PromotionManager.initialize(appId, appVersion, userKey, phase, callback);
        return answers;
    }

    public virtual Observable<DQuibPromotionTriggerResponse> PromotionTriggerChannel(string trigger, string language)
    {
        var callback = new TriggerCallbackImpl();
        var (answers, answer) = AwaitReply<DQuibPromotionTriggerResponse>(callback);
        callback.MessageCallback = (code, message) => answer(new(true, code, message, null));
        // The 0 and the null only fill the places of a message's code and text; the SDK's own code
        // and text are in the Error.
        callback.ErrorCallback = (code, message) => answer(new(false, 0, null, new Error(code, message)));
        PromotionManager.triggerChannel(trigger, language, callback);
        return answers;
    }

    public virtual void PromotionSendTrackingToken(string token) => PromotionManager.sendTrackingToken(token);
    public virtual void PromotionSendTrackingDeeplink(string deeplink) => PromotionManager.sendTrackingDeeplink(deeplink);
    public virtual Result? PromotionRegisterUIConfigurationFile(string filename) => PromotionManager.registerUIConfigurationFile(filename);
    public virtual Result? PromotionRegisterUIConfiguration(string json) => PromotionManager.registerUIConfiguration(json);

    public virtual Result? PromotionRegisterWebUIEventHandlerClass(string className) =>
        PromotionManager.registerAndroidWebUIEventHandlerClass(className);

    /// <summary>
    /// Returns the observable for the caller and the function that feeds it. A Subject doesn't
    /// repeat past values, so the caller must subscribe before the reply arrives.
    /// </summary>
    private (Observable<T> Answers, Action<T> Answer) AwaitReply<T>(object callback)
    {
        var answers = new Subject<T>();
        // Without this reference the callback could be collected while the SDK is still working,
        // and CallbackRouter would drop the reply.
        _awaitedCallbacks.Add(callback);
        return (answers, Answer);

        void Answer(T response)
        {
            // One reply ends the wait, so the object may be collected from here on.
            _awaitedCallbacks.Remove(callback);
            answers.OnNext(response);
            answers.OnCompleted();
        }
    }
}

/// <summary>
/// Adapts the SDK's interface to delegates, so that each request can supply its own reaction.
/// </summary>
public class InitializeCallbackImpl : InitializeCallback
{
    public Action SuccessCallback = null!;
    public Action<int, string> ErrorCallback = null!;

    public virtual void onInitializeSuccess() => SuccessCallback();
    public virtual void onInitializeError(int errorCode, string errorMessage) => ErrorCallback(errorCode, errorMessage);
}

public class TriggerCallbackImpl : TriggerCallback
{
    public Action<int, string> MessageCallback = null!, ErrorCallback = null!;

    public virtual void onTriggerMessage(int code, string message) => MessageCallback(code, message);
    public virtual void onTriggerError(int errorCode, string errorMessage) => ErrorCallback(errorCode, errorMessage);
}
