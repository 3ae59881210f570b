using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>Finds a collecting event's sprites, texts, effects and sounds. Bundles are numbered: "CollectEvent_001".</summary>
public static class DCollectEventUtil
{
    public static string GetBundleNumber(string bundleName) => bundleName.Split('_') is [_, var number, ..] ? number : "001";

    public static string GetStringKey(string bundleName, string formattedKey) => WithNumber(bundleName, formattedKey);
    public static string GetEffectName(string bundleName, string formattedEffectName) => WithNumber(bundleName, formattedEffectName);
    public static string GetSoundName(string bundleName, string formattedSoundName) => WithNumber(bundleName, formattedSoundName);

    /// <summary>Shows a sprite of the event's bundle. If the bundle lacks it, the image stays as it is.</summary>
    public static void SetSprite(Image? image, string bundleName, string spriteName, bool isNativeSize = false)
    {
        if (image != null)
            DSpriteUtil.SetSprite(image, DStringUtil.TryParseEnum(bundleName, EDAssetBundle.CollectEvent_001), spriteName, isNativeSize);
    }

    private static string WithNumber(string bundleName, string pattern) =>
        string.Format(CultureInfo.InvariantCulture, pattern, GetBundleNumber(bundleName));
}
