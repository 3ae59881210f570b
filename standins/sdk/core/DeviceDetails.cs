using System.Runtime.InteropServices;

namespace Vorna.StandIn;

sealed class DeviceDetails(LocalSdk sdk) : SdkObject(sdk)
{
    public const string DeviceDetailsUnknown = "unknown";

    public string GetPlatform() => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public string GetPlatformVersion() => Environment.OSVersion.Version.ToString();
    public string GetManufacturer() => DeviceDetailsUnknown;
    public string GetModel() => "Desktop";
    public string GetModelVersion() => RuntimeInformation.OSArchitecture.ToString();
    public string GetDeviceIdentifier() => Sdk.Core.GetUUID();

    /// <summary>Such as "ko_KR". If the environment has no locale, the language of the SDK's screens.</summary>
    public string GetLocale()
    {
        string locale = (Environment.GetEnvironmentVariable("LC_ALL") ?? Environment.GetEnvironmentVariable("LANG") ?? "").Split('.')[0];
        return locale.Contains('_') ? locale : Sdk.Core.GetUILanguageByCode();
    }

    public string GetLocaleLanguage() => Sdk.Options.Language?.Invoke() ?? GetLocale().Split('_')[0];
    public string GetLocaleCountryCode() => GetLocale().Split('_') is [_, var country] ? country : DeviceDetailsUnknown;
    public string GetCountryCode() => GetLocaleCountryCode();
    public string GetRegionCode() => GetLocaleCountryCode();

    // The stand-in has no advertising id.
    public string GetASIdentifier() => Guid.Empty.ToString();
    public bool GetASIdentifierEnabled() => false;
}
