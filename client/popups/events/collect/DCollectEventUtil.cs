using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>Names of a collecting event's own things. Bundles are numbered: "CollectEvent_001".</summary>
public static class DCollectEventUtil
{
    public static string GetBundleNumber(string bundleName) => bundleName.Split('_') is [_, var number, ..] ? number : "001";
    public static string GetEffectName(string bundleName, string pattern) =>
        string.Format(CultureInfo.InvariantCulture, pattern, GetBundleNumber(bundleName));

    /// <summary>Shows a sprite of the event's own; one that it lacks leaves the image as it is.</summary>
    public static void SetSprite(Image? image, string bundleName, string spriteName, bool isNativeSize)
    {
        if (image != null)
            DSpriteUtil.SetSprite(image, DStringUtil.TryParseEnum(bundleName, EDAssetBundle.CollectEvent_001), spriteName, isNativeSize);
    }

    public static string GetStringKey(string bundleName, string formattedKey) => GetEffectName(bundleName, formattedKey);
    public static string GetSoundName(string bundleName, string pattern) => GetEffectName(bundleName, pattern);
}
