using Vorna.Engine;

namespace Vorna;

/// <summary>The player's options on this device. They are saved on request, when the window is minimised, and on exit.</summary>
public sealed class DOptionData : IDisposable
{
    public const string SAVE_KEY = "OptionSetting";

    private DOptionSettingData SettingData { get; set; } = new();
    private string ServiceCountryCode { get => SettingData.serviceCountryCode; set => SettingData.serviceCountryCode = value; }

    public EDLanguageType LanguageType
    {
        get => SettingData.LanguageType;
        set
        {
            SettingData.LanguageType = value;
            Typefaces.Language = value == EDLanguageType.TW ? "zh" : value.ToString().ToLowerInvariant();
        }
    }

    /// <summary>No one has signed in on this device yet.</summary>
    public bool IsFirstQuibAuth { get => SettingData.isFirstQuibAuth; set => SettingData.isFirstQuibAuth = value; }
    public bool IsPushOn { get => SettingData.isPushOn; set => SettingData.isPushOn = value; }
    public bool IsNightPushOn { get => SettingData.isNightPushOn; set => SettingData.isNightPushOn = value; }

    /// <summary>The country that the device reports, if any.</summary>
    public string DeviceCountry { get; set; } = "";

    // These three have keys of their own, can be read before the game's data is there, and are written at once.
    public static float BGMVolume
    {
        get => StoredSettings.GetFloat(DSoundPlayer.BGM_VOLUME_PREF_KEY, 1);
        set => Write(DSoundPlayer.BGM_VOLUME_PREF_KEY, value);
    }

    public static float SFXVolume
    {
        get => StoredSettings.GetFloat(DSoundPlayer.SFX_VOLUME_PREF_KEY, 1);
        set => Write(DSoundPlayer.SFX_VOLUME_PREF_KEY, value);
    }

    /// <summary>The side of the stage's skill button.</summary>
    public static Enum_Direction SkillButtonSide
    {
        get => StoredSettings.GetInt("Left", 1) == 1 ? Enum_Direction.Left : Enum_Direction.Right;
        set => Write("Left", value == Enum_Direction.Left ? 1 : 0);
    }

    private static void Write(string key, float value)
    {
        StoredSettings.Set(key, value);
        StoredSettings.Save();
    }

    public void Initialize()
    {
        var stored = StoredRecords.Read<DOptionSettingData>(SAVE_KEY);
        SettingData = stored ?? new DOptionSettingData();
        LanguageType = stored?.LanguageType is >= EDLanguageType.JA and <= EDLanguageType.TH ? stored.LanguageType : GetSystemLanguage();
        if (stored == null) SaveData();
    }

    public void SaveData() => StoredRecords.Save(SAVE_KEY, SettingData);

    public void Dispose() => SaveData();

    public string GetServiceCountryCode()
    {
        if (ServiceCountryCode != "") return ServiceCountryCode;
        return DeviceCountry != "" ? DeviceCountry : CountryCode(GetSystemLanguage());
    }

    /// <summary>It is written at the next <see cref="SaveData"/>.</summary>
    public void SetServiceCountryCode(string serviceCountryCode) => ServiceCountryCode = serviceCountryCode;

    public string GetLanguageCode() => CountryCode(LanguageType);

    private static string CountryCode(EDLanguageType language) => language switch
    {
        EDLanguageType.JA => "JP",
        EDLanguageType.KO => "KR",
        EDLanguageType.TW => "TW",
        EDLanguageType.TH => "TH",
        _ => "US"
    };

    private static EDLanguageType GetSystemLanguage()
    {
        string language = Device.Language.Replace('_', '-').ToLowerInvariant();
        return language.Split('-')[0] switch
        {
            "ja" => EDLanguageType.JA,
            // Release builds don't default to Korean; players select it themselves.
            "ko" => DVornaConfig.servicePhase == Phase.ReleasePhase ? EDLanguageType.EN : EDLanguageType.KO,
            "th" => EDLanguageType.TH,
            "zh" when language.Contains("hant") || language.EndsWith("-tw") || language.EndsWith("-hk") || language.EndsWith("-mo") =>
                EDLanguageType.TW,
            _ => EDLanguageType.EN
        };
    }

    // Agreed names that nothing uses at present.
    public bool CanStateReceiveHeart { get => SettingData.canStateReceiveHeart; set => SettingData.canStateReceiveHeart = value; }
}
