namespace Vorna.Sdk;

public partial class VXNoticeService
{
    /// <summary>Does nothing: notices follow <see cref="OsprellSDK.setUILanguage(OsprellLanguage)"/>.</summary>
    public void setNoticeLanguage(string? language) { }
}
