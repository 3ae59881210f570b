namespace Vorna.StandIn;

sealed class ServiceManager : SdkObject
{
    private readonly Service[] _services;

    public ServiceManager(LocalSdk sdk) : base(sdk)
    {
        Notices = new VXNoticeService(sdk);
        Billing = new BillingService(sdk);
        Analytics = new PlindexService(sdk);
        _services =
        [
            Notices, Billing, new GraphService(sdk), Analytics, new RankingService(sdk), new PushService(sdk), new OrvuService(sdk),
            new InGameNoticeService(sdk),
        ];
    }

    public VXNoticeService Notices { get; }
    public BillingService Billing { get; }
    public PlindexService Analytics { get; }

    public static ServiceManager? GetInstance() => LocalSdk.Current?.Services;

    public Service? GetService(ServiceType type) => _services.FirstOrDefault(service => service.Type() == type);

    public IEnumerable<ServiceType> AvailableServices() => _services.Select(service => service.Type());
}
