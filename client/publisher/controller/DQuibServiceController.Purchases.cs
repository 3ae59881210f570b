using R3;
using Vorna.Engine;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

public sealed partial class DQuibServiceController
{
    /// <summary>An error is told to the player, and not to the caller.</summary>
    public void CheckProductInfo(StringList productIds, Action<DQuibBillingProductInfoResponse> callback)
    {
        UsePlayersLanguage();
        Await(ServiceProxy.GetProductInfo(OptionData.GetServiceCountryCode(), productIds), late => new(false, null, late), response =>
        {
            if (!CheckErrorResponse(response)) callback(response);
        });
    }

    /// <summary>Waits however long it takes, and through a restart: the player may have paid.</summary>
    /// <param name="onError">Returns true when it has told the player itself.</param>
    public void DoPurchase(string productId, string cpId, string serviceUrl, string returnParam, string shopOrderId, string comment,
        Action<DQuibBillingPurchaseResponse> onPurchaseRes, Func<DQuibBillingPurchaseResponse, bool> onError)
    {
        UsePlayersLanguage();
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
