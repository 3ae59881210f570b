namespace QuibCorp.Yumo.Promotion;

public enum Phase { ALPHA, BETA, STAGING, SANDBOX, RELEASE }

public sealed class Result(bool success, string message)
{
    public Result() : this(true, "") { }

    public bool success { get; set; } = success;
    public string message { get; set; } = message;
}

public interface InitializeCallback
{
    void onInitializeSuccess();
    void onInitializeError(int errorCode, string errorMessage);
}

public interface TriggerCallback
{
    void onTriggerMessage(int code, string message);
    void onTriggerError(int errorCode, string errorMessage);
}

/// <summary>
/// A platform's bridge to the publisher's promotion SDK; the base operations do nothing. Callbacks are held weakly, so the caller
/// must keep them alive.
/// </summary>
public abstract class Promotion
{
    public virtual void initialize(string appId, string appVersion, string userKey, Phase phase, InitializeCallback? callback) { }
    public virtual void triggerChannel(string trigger, string language, TriggerCallback? callback) { }
    public virtual void sendTrackingToken(string token) { }
    public virtual void sendTrackingDeeplink(string deeplink) { }
    public virtual Result? registerUIConfigurationFile(string filename) => null;
    public virtual Result? registerUIConfiguration(string json) => null;
    public virtual Result? registerWebUIEventHandlerClass(string className) => null;
}
