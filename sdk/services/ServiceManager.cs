namespace Vorna.Sdk;

public partial class ServiceManager
{
    /// <summary>A new view each time, or null if the SDK has no such service.</summary>
    public T? getService<T>() where T : Service, IService<T> => getService<T>(T.serviceType());

    /// <param name="type">Must be the service type of <typeparamref name="T"/>.</param>
    public T? getService<T>(ServiceType type) where T : Service, IService<T>
    {
        nint cPtr = OsprellPINVOKE.ServiceManager_getService(swigCPtr, (int)type);
        return cPtr == 0 ? null : T.Borrow(cPtr);
    }
}
