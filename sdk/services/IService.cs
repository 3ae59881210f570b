namespace Vorna.Sdk;

/// <summary>What <see cref="ServiceManager"/> needs to know of a service's class.</summary>
public interface IService<TSelf> where TSelf : Service, IService<TSelf>
{
    static abstract ServiceType serviceType();

    static abstract TSelf Borrow(nint cPtr);
}
