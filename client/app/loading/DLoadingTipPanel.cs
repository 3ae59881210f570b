/*
 * Picks a random tip for the next scene, sets the picture by the tip's type and starts the dots.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The loading screen before any scene but a stage: a tip with an optional picture.</summary>
public sealed class DLoadingTipPanel : LoadingScreen
{
    [Wired] private Image _loadingTipImage = null!;

    public void Initialize(string sceneName)
    {
        // Underscores are dropped to form the lookup name. Without a tip, the picture and the dots
        // are left alone.
        if (ShowTip(GetLoadingDatas(sceneName.Replace("_", ""))) is not { } tip) return;
        if (tip.TipType == 1) DSpriteUtil.SetSprite(_loadingTipImage, EDAssetBundle.Sprite_Loading, tip.TipResId);
        // Type 1 shows the picture, type 2 hides it, and other types don't touch it.
        if (tip.TipType is 1 or 2) _loadingTipImage.GameObject.SetActive(tip.TipType == 1);
        StartRoutine(DoDotAnimations());
    }

    public static List<DLoadingDataDescriptor> GetLoadingDatas(string sceneName) =>
        GameData.LoadingDataDescriptorManager.GetBySceneName(sceneName == "Tutorial" ? "Lobby" : sceneName);
}
