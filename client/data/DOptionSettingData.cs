namespace Vorna;

/// <summary>The player's options as they are stored on the device.</summary>
public sealed class DOptionSettingData
{
    public bool isFirstQuibAuth = true;
    public bool isPushOn;
    public bool isNightPushOn;
    public bool canStateReceiveHeart;
    public string serviceCountryCode = "";
    public EDLanguageType LanguageType;
}
