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

/// <summary>A platform's way to the publisher's promotion SDK. Callbacks are held weakly: their caller keeps them.</summary>
public abstract class Promotion
{
    public abstract void initialize(string appId, string appVersion, string userKey, Phase phase, InitializeCallback? callback);
    public abstract void triggerChannel(string trigger, string language, TriggerCallback? callback);
    public abstract void sendTrackingToken(string token);
    public abstract void sendTrackingDeeplink(string deeplink);
    public abstract Result registerUIConfigurationFile(string filename);
    public abstract Result registerUIConfiguration(string json);
    public abstract Result registerWebUIEventHandlerClass(string className);
}
