using Vorna.Engine;

namespace Vorna;

/// <summary>Asks for a review when the server finds the moment good.</summary>
public sealed class DStoreReviewController : Component, IVornaComponent
{
    private const string Folder = "Prefabs/UI/Popup/StoreReview/";

    /// <summary>The game's page in the store.</summary>
    public string andoridMarketUrl { get; set; } = "";

    public void Init() { }

    public void InvokeStoreReview() => DPopupManager.Instance.OpenPopup("StoreReviewPopup",
        onOK: () => DPopupManager.Instance.OpenPopup("StoreReviewConfirmPopup", path: Folder), path: Folder);

    public void OpenAndroidUrl() => Device.OpenLink(andoridMarketUrl);
}
