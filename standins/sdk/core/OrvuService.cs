namespace Vorna.StandIn;

/// <summary>
/// Collects the game's error reports in "reports.log". It must never log to the game, which would send that back as another report.
/// </summary>
sealed class OrvuService(LocalSdk sdk) : Service(sdk, ServiceType.ServiceOrvu)
{
    public bool SendOrvuLog(OrvuServiceLogType logType, string stabilityValue, string errorCode, string message, string location)
    {
        Trace($"a report of {logType}");
        return Sdk.Files.Append("reports.log", Sdk.Auth.WithoutSecrets($"{logType} {stabilityValue} {errorCode}: {message}\n{location}"));
    }
}
