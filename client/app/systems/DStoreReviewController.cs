using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for a review when the server finds the moment good.</summary>
public sealed class DStoreReviewController : Component, IVornaComponent
{
    /// <summary>The game's page in the store: the build's setting, or else the one that the publisher names.</summary>
    public string andoridMarketUrl =>
        BuildSettings.Get("andoridMarketUrl") is { Length: > 0 } own ? own : DQuibServiceController.Instance.MarketLink;

    public void Init() { }

    public void InvokeStoreReview() => DStoreReviewPopup.Address.Open(onOK: () => DStoreReviewConfirmPopup.Address.Open());

    /// <summary>False when the page can't be shown.</summary>
    public bool OpenAndroidUrl() => DQuibServiceController.Instance.OpenLink(andoridMarketUrl);
}
