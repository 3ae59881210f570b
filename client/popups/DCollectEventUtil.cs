using System.Globalization;

namespace Vorna;

/// <summary>Names of a collecting event's own things. Bundles are numbered: "CollectEvent_001".</summary>
public static class DCollectEventUtil
{
    public static string GetBundleNumber(string bundleName) => bundleName.Split('_') is [_, var number, ..] ? number : "001";
    public static string GetEffectName(string bundleName, string pattern) => string.Format(CultureInfo.InvariantCulture, pattern, GetBundleNumber(bundleName));
    public static string GetSoundName(string bundleName, string pattern) => GetEffectName(bundleName, pattern);
}
