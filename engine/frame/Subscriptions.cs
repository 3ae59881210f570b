namespace Vorna.Engine;

public static class Subscriptions
{
    /// <summary>Ends the subscription together with the component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        if (owner.IsDestroyed) subscription.Dispose();
        else (owner.Subscriptions ??= []).Add(subscription);
        return subscription;
    }
}
