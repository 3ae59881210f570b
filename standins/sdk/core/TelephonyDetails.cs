namespace Vorna.StandIn;

/// <summary>A desktop has no mobile network, so these are the codes that are reserved for test networks.</summary>
sealed class TelephonyDetails(LocalSdk sdk) : SdkObject(sdk)
{
    public string Carrier() => "Test network";
    public string Mcc() => "001";
    public string Mnc() => "01";
    public string OperatorCode() => Mcc() + Mnc();
    public string CountryCode() => Sdk.Core.GetDeviceDetails().GetCountryCode();
}
