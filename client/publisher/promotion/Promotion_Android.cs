/*
 * Implements the promotion operations by calling methods of a Java bridge by name. Initialising
 * and triggering return nothing: they send a key from CallbackRouter, and the reply comes later
 * under that key. The register operations are answered at once with JSON, which Register turns
 * into a Result.
 */
using System.Text.Json;
using Vorna;

namespace QuibCorp.Yumo.Promotion;

public sealed class Promotion_Android : Promotion
{
    public const string AndroidClassName = "com.quibcorp.yumo.promotion.brakka.PromotionBridge";
    /// <summary>
    /// The Java methods are found by these texts, so each must match the bridge's name and its
    /// order of arguments.
    /// </summary>
    public const string InitializeMethodName = "initialize", TriggerChannelMethodName = "triggerChannel";
    public const string SendTrackingTokenMethodName = "sendTrackingToken", SendTrackingDeeplinkMethodName = "sendTrackingDeeplink";
    public const string RegisterUIConfigurationFileMethodName = "registerUIConfigurationFile";
    public const string RegisterUIConfigurationMethodName = "registerUIConfiguration";
    public const string RegisterWebUIEventHandlerClassMethodName = "registerWebUIEventHandlerClass";

    /// <summary>
    /// Unlike Result, it allows the message to be missing.
    /// </summary>
    private sealed record Answer(bool success, string? message);

    private readonly IJavaObject _androidJavaClass = JavaClasses.Create(AndroidClassName);

    /// <summary>
    /// The phase goes out as its name, such as "SANDBOX", so renaming a member of Phase changes
    /// what Java receives. A null callback is sent as key -1.
    /// </summary>
    public override void initialize(string appId, string appVersion, string userKey, Phase phase, InitializeCallback? callback) =>
        _androidJavaClass.Call(InitializeMethodName, appId, appVersion, userKey, $"{phase}", CallbackRouter.registerCallback(callback));

    public override void triggerChannel(string trigger, string language, TriggerCallback? callback) =>
        _androidJavaClass.Call(TriggerChannelMethodName, trigger, language, CallbackRouter.registerCallback(callback));

    public override void sendTrackingToken(string token) => _androidJavaClass.Call(SendTrackingTokenMethodName, token);
    public override void sendTrackingDeeplink(string deeplink) => _androidJavaClass.Call(SendTrackingDeeplinkMethodName, deeplink);
    public override Result registerUIConfigurationFile(string filename) => Register(RegisterUIConfigurationFileMethodName, filename);
    public override Result registerUIConfiguration(string json) => Register(RegisterUIConfigurationMethodName, json);

    public override Result registerWebUIEventHandlerClass(string className) =>
        Register(RegisterWebUIEventHandlerClassMethodName, className);

    // A missing "success" member counts as a failure.
    private Result Register(string method, string argument)
    {
        // Only unreadable JSON becomes a failed Result, with the parser's message; an exception
        // from the Java call itself reaches the caller.
        try
        {
            var answer = JSON.FromJsonEx<Answer?>((string?)_androidJavaClass.Call(method, argument) ?? "");
            // {"success":true} gives success with an empty message, and a JSON null gives a
            // failure with an empty message.
            return new Result(answer?.success == true, answer?.message ?? "");
        }
        catch (JsonException error) { return new Result(false, error.Message); }
    }
}
