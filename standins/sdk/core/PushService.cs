using System.Security.Cryptography;

namespace Vorna.StandIn;

sealed record PushState(string DeviceToken, PushStatus Status, PushStatus NightStatus, string[] Texts, int[] Values);

/// <summary>Stores the device token and the player's two push settings. No messages are ever sent.</summary>
sealed class PushService(LocalSdk sdk) : Service(sdk, ServiceType.ServicePush)
{
    private const string FileName = "push.json";

    private PushState? _state;

    private PushState State =>
        _state ??= Sdk.Files.Load<PushState>(FileName) ?? new("", PushStatus.PushStatusUnknow, PushStatus.PushStatusUnknow, [], []);

    /// <summary>Empty until the device is registered.</summary>
    public string GetDeviceToken() => State.DeviceToken;

    public void RegisterDeviceToken(DeviceTokenExtra? extras = null)
    {
        Sdk.Auth.RequireSession(PushServicePushServiceErrors.InvalidCredentialError);
        string token = State.DeviceToken != "" ? State.DeviceToken : RandomNumberGenerator.GetHexString(64, lowercase: true);
        var state = State with { DeviceToken = token };
        Change(extras == null ? state : state with { Texts = [.. extras.TextList], Values = [.. extras.ValueList] });
    }

    public void SetPushStatus(PushStatus status) => Change(Registered() with { Status = Chosen(status) });

    public void SetPushNightStatus(PushStatus status) => Change(Registered() with { NightStatus = Chosen(status) });

    public PushStatus GetPushStatus() => Registered().Status;

    public (PushStatus Status, PushStatus NightStatus) GetPushExtendedStatus() => (Registered().Status, State.NightStatus);

    private static PushStatus Chosen(PushStatus status) => status is PushStatus.PushStatusOn or PushStatus.PushStatusOff
        ? status
        : throw new Refusal(PushError.PushInvalidParameterError, "The status is neither on nor off.");

    private PushState Registered()
    {
        Sdk.Auth.RequireSession(PushServicePushServiceErrors.InvalidCredentialError);
        return State.DeviceToken != ""
            ? State
            : throw new Refusal(PushServicePushServiceErrors.EmptyDeviceTokenError, "The device is not registered.");
    }

    private void Change(PushState state)
    {
        if (state == State)   // the game repeats these settings at every start
            return;
        if (!Sdk.Files.Save(FileName, state))
            throw new Refusal(PushError.PushInternalServerError, "The change couldn't be stored.");
        Trace($"push {state.Status}, at night {state.NightStatus}");
        _state = state;
    }
}
