using System.Globalization;
using Vorna.Engine;

namespace Vorna;

public static class VersionInfo
{
    public static string ServiceVersion => Device.Version;

    /// <summary>The version's digits as one number, 0 when it has letters: 1.2.3 gives 123.</summary>
    public static uint VersionNo =>
        uint.TryParse(ServiceVersion.Replace(".", ""), NumberStyles.None, CultureInfo.InvariantCulture, out uint number) ? number : 0;
}
