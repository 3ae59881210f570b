/*
 * Answers the promotion SDK's calls by name, in one of two ways. Initialising and triggering send
 * a message to a CallbackRouter handler, with the caller's key so that the answer can be matched
 * to its request. Registering a configuration returns the result directly, as JSON made by Answer.
 * A trigger depends on _isInitialized, which the last initialize call has set.
 */
using System.Text.Json;
using QuibCorp.Yumo.Promotion;
using Vorna.Engine;

namespace Vorna;

/// <summary>The promotion SDK's side of its bridge on a desktop: it checks what it is given, and never has a campaign to show.</summary>
public sealed class DesktopPromotion : IJavaObject
{
    public const int NothingToShow = 10, InvalidArgument = -1, NotInitialized = -2;

    private bool _isInitialized;

    public object? Call(string method, params object?[] args)
    {
        switch (method, args)
        {
            case ("initialize", [string appId, string, string userKey, string, int key]):
                // Set anew by each call, so a refused one also undoes an earlier success, and
                // triggers then get NotInitialized.
                _isInitialized = appId != "" && userKey != "";
                var refusal = new { key, code = InvalidArgument, message = "No app or user." };
                if (_isInitialized) Send(nameof(CallbackRouter.sendInitializeSuccessMessage), new { key });
                else Send(nameof(CallbackRouter.sendInitializeErrorMessage), refusal);
                return null;
            case ("triggerChannel", [string, string, int key]):
                if (_isInitialized) Send(nameof(CallbackRouter.sendTriggerMessageMessage), new { key, code = NothingToShow, message = "" });
                else Send(nameof(CallbackRouter.sendTriggerErrorMessage), new { key, code = NotInitialized, message = "Not initialised." });
                return null;
            case ("sendTrackingToken", [string]) or ("sendTrackingDeeplink", [string]):
                return null;   // nobody is tracked
            case ("registerUIConfigurationFile", [string file]):
                // The file's content is only checked for being valid JSON; nothing of it is kept.
                return Answer(File.Exists(file) ? JsonErrorOf(File.ReadAllText(file)) : "There is no such file.");
            case ("registerUIConfiguration", [string json]):
                return Answer(JsonErrorOf(json));
            case ("registerWebUIEventHandlerClass", [string]):
                return Answer("There are no web screens on a desktop.");
            default:
                throw new MissingMethodException(Promotion_Android.AndroidClassName, method);
        }
    }

    private static void Send(string handler, object message) =>
        Operations.Send(CallbackRouter.RouterObjectName, handler, JSON.ToJsonEx(message));

    /// <summary>
    /// A null error means success and gives an empty message; otherwise the error's text becomes
    /// the message.
    /// </summary>
    private static string Answer(string? error) => JSON.ToJsonEx(new { success = error == null, message = error ?? "" });

    private static string? JsonErrorOf(string json)
    {
        try
        {
            // Only whether the text parses matters. The document is disposed at once, because it
            // can hold pooled memory.
            JsonDocument.Parse(json).Dispose();
            return null;
        }
        catch (JsonException error) { return error.Message; }
    }
}
