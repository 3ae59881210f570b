namespace Vorna.StandIn;

abstract class Service(LocalSdk sdk, ServiceType type) : SdkObject(sdk)
{
    public static string ModuleVersion() => OsprellSDK.Version;

    public ServiceType Type() => type;
}
