using System.Text;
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
        Resources.Find<TextAsset>(CUSTOM_BUILD_DATA_FILE_NAME)?.Text is { Length: > 0 } text
            ? JSON.FromJson<DCustomBuildData>(text)
            : new();

    // Agreed names that nothing uses at present.
    /// <summary>For build scripts: writes the addresses for the next content build.</summary>
    public static void SaveCustomBuildData(DCustomBuildData data)
    {
        string path =
            Path.GetFullPath(Path.Combine(ContentFolder.Path, "..", "content", "bundles", "built-in",
                CUSTOM_BUILD_DATA_FILE_NAME + CUSTOM_BUILD_DATA_FILE_EXTENTION));
        string text = JSON.ToJson(data);
        Debug.Log($"DCustomBuildData Path: {path}");
        DFileIOUtil.BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst(Encoding.UTF8.GetBytes(text), path);
        Debug.Log($"DCustomBuildData Save: {text}");
    }
}
