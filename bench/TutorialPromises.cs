/*
 * Times frames of the tutorial after LoadStep(2), with the bundle folder, the main camera and a
 * made-up player set up first.
 */
using Vorna.Engine;

namespace Vorna.Bench;

static class TutorialPromises
{
    public static readonly Promise[] All =
    [
        new("a page of the tutorial with its film, a frame with its picture", 16, "ms", () => DrawingPromises.InWindow(() =>
        {
            DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
            DPopupManager.Instance.SetMainCamera(new GameObject("Main Camera").Add<Camera>());
            MadeUp.Player();
            DTutorialSystem.Instance.LoadStep(2);
        })),
    ];
}
