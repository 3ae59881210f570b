using Vorna.Engine;

namespace Vorna;

/// <summary>A scene that is one of the team's tools, and what it needs when the program is started in it.</summary>
/// <param name="Size">The size that it is laid out for; null for the game's own upright picture.</param>
/// <param name="NeedsServers">The local servers and the stand-in of the publisher's SDK start with it.</param>
public sealed record ToolScene(string Name, (int Width, int Height)? Size, bool NeedsServers = false)
{
    public const string StageEditor = "DioramaStageEditor", StageRunner = "DioramaStageRunner";
    public const string DioramaViewer = "InhouseDioramaViewer", CharacterViewer = "InhouseCharacterView";
    public const string SdkConsole = "SdkConsole", SecondSdkConsole = "SecondSdkConsole";

    private static readonly (int, int) Wide = (1440, 900), Upright = (640, 960);

    /// <summary>Tools that link to each other share a window, so they have the same size.</summary>
    public static IReadOnlyList<ToolScene> All { get; } =
    [
        new(StageEditor, Wide),
        new(StageRunner, Wide),
        new(DioramaViewer, Wide),
        new(CharacterViewer, Wide),
        new(SdkConsole, Upright, NeedsServers: true),
        new(SecondSdkConsole, Upright, NeedsServers: true),
        new("AssetBundleTest", null, NeedsServers: true),
        new("AssetBundleSample", null, NeedsServers: true),
        new("PopupTestScript", null),
        new("PopupTestCharacterManagement", null),
        new("PopupTestDioramaElementPopup", null),
        new("DebugScripts", null),
        new("TextTable", Wide),
        new("PrototypeTest", null),
        new("FirstScene", null),
        new("SecondScene", null),
    ];

    public static ToolScene? Named(string? scene) => All.FirstOrDefault(tool => tool.Name == scene);

    /// <summary>
    /// Gives the tool a window of its size and a separate data folder, unless the command line overrides them. It can then run beside
    /// the game without changing the player's data.
    /// </summary>
    public void Prepare(RunOptions options)
    {
        options.Data ??= Path.Combine(Storage.DataFolder, "Tools", Name);
        options.Title += $": {Name}";
        Screen.ToolSize = Size;
        if (Size is { } size && !options.IsSizeGiven) (options.Width, options.Height) = size;
    }
}
