/*
 * Times frames of the order popup with three parcels running; the made-up board must be served
 * before the popup opens, and 60 steps pass before InWindow starts its own warm-up.
 */
using Vorna.Engine;

namespace Vorna.Bench;

static class OrderPromises
{
    public static readonly Promise[] All =
    [
        new("the orders with all parcels moving, a frame", 4, "ms", () => DrawingPromises.InWindow(OpenOrders)),
    ];

    private static void OpenOrders()
    {
        DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
        MadeUp.Player();
        DPopupManager.Instance.SetMainCamera(Camera.Main ?? new GameObject("Camera").Add<Camera>());
        MadeUp.ServeOrders(MadeUp.OrderBoard(running: 3, "ooo ooo ooo ooo ooo"));
        DCompanyMissionPopup.Address.Open();
        Loop.Advance(60);
    }
}
