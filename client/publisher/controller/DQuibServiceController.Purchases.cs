using R3;
using Vorna.Engine;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

public sealed partial class DQuibServiceController
{
    /// <summary>On an error a dialog opens and the callback isn't called.</summary>
    public void CheckProductInfo(StringList productIds, Action<DQuibBillingProductInfoResponse> callback)
    {
        Await(ServiceProxy.GetProductInfo(OptionData.GetServiceCountryCode(), productIds), error => new(false, null, error), response =>
        {
            if (!CheckErrorResponse(response)) callback(response);
        });
    }

    /// <summary>Has no timeout and survives a restart, because the player may have paid.</summary>
    /// <param name="onError">Returns true when it has shown the error itself.</param>
    public void DoPurchase(string productId, string cpId, string serviceUrl, string returnParam, string shopOrderId, string comment,
        Action<DQuibBillingPurchaseResponse> onPurchaseRes, Func<DQuibBillingPurchaseResponse, bool> onError)
    {
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        locks.SetLock(LOCK_TYPE.NETWORK_RESPONSE);
        ServiceProxy.DoPurchase(OptionData.GetServiceCountryCode(), productId, cpId, serviceUrl, returnParam, shopOrderId, comment)
            .Subscribe(response =>
            {
                locks.ReleaseLock(LOCK_TYPE.NETWORK_RESPONSE);
                if (!response.HasError) onPurchaseRes(response);
                else if (!onError(response)) CheckErrorResponse(response);
            }).AddTo(this);
    }
}
