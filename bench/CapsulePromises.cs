/*
 * Builds the scenes of the capsule machine, of the toy it gives and of the toy collection, and has
 * their frames timed. The rows hand an opener to DrawingPromises.InWindow, which runs it inside a
 * newly opened loop and window. Both openers call Begin first, so the bundle folder, the main
 * camera and the made-up collector are there before a popup opens.
 */
using Vorna.Engine;
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna.Bench;

/// <summary>Several layers fill the whole screen here; without a graphics card most of them must be left out.</summary>
static class CapsulePromises
{
    public static readonly Promise[] All =
    [
        new("the capsule machine turning, a frame with its picture", 4, "ms", () => DrawingPromises.InWindow(Pull, warmUp: 1)),
        new("a new toy out of its capsule, a frame with its picture", 4, "ms", () => DrawingPromises.InWindow(Pull, warmUp: 300)),
        new("the toy collection, a frame with its picture", 4, "ms", () => DrawingPromises.InWindow(() =>
        {
            Begin();
            DCharacterManagementPopup.Address.Open();
        })),
    ];

    static void Begin()
    {
        DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
        DPopupManager.Instance.SetMainCamera(new GameObject("Main Camera").Add<Camera>());
        MadeUp.Collector();
    }

    /// <summary>
    /// Both machine rows share this scene and differ by warm-up alone: after 1 step the machine
    /// still turns, after 300 the toy is out.
    /// </summary>
    static void Pull()
    {
        Begin();
        DGachaPopup.Address.Open(MadeUp.CapsuleShop(MadeUp.Capsule(PREMIUM), MadeUp.Capsule(SELECT), MadeUp.Capsule(PICKUP)));
        var popup = DGachaResultPopup.Open()!;
        popup.SetSelectCharacter(MadeUp.Drawn(12, 0, 1), true);
        popup.PlayGachaMechine();
    }
}
