using Vorna.Engine;

namespace Vorna;

/// <summary>The addresses that a build uses instead of the publisher's.</summary>
public sealed class DCustomBuildData
{
    public string _gameServerUrl = "", _CDNUrl = "";
}

/// <summary>Reads the optional built-in resource "customBuildData".</summary>
public static class DCustomBuildTool
{
    public const string CUSTOM_BUILD_DATA_FILE_NAME = "customBuildData", CUSTOM_BUILD_DATA_FILE_EXTENTION = ".json";

    private static DCustomBuildData? _customBuildData;

    public static DCustomBuildData CustomBuildData => _customBuildData ??= Load();
    public static string ServerUrl => CustomBuildData._gameServerUrl;
    public static string CDNUrl => CustomBuildData._CDNUrl;

    public static void Init() => _ = CustomBuildData;

    private static DCustomBuildData Load() =>
        Resources.Load<TextAsset>(CUSTOM_BUILD_DATA_FILE_NAME)?.Text is { Length: > 0 } text ? JSON.FromJson<DCustomBuildData>(text) : new();
}
