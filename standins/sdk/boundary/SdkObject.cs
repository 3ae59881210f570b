namespace Vorna.StandIn;

/// <summary>An object that the running SDK keeps: a manager, a service, or a part of one.</summary>
abstract class SdkObject(LocalSdk sdk) : NativeObject
{
    private DebugLevel _debugLevel = DebugLevel.DebugLevelOff;

    protected LocalSdk Sdk { get; } = sdk;

    public void SetDebugLevel(DebugLevel level) => _debugLevel = level;

    /// <summary>Writes to "debug.log", if the debug level is high enough.</summary>
    protected void Trace(string line)
    {
        if (_debugLevel <= DebugLevel.DebugLevelInfo)
            Sdk.Files.Append("debug.log", $"{GetType().Name}: {line}");
    }
}
