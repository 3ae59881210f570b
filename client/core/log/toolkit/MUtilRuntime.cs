using Vorna.Engine;

namespace M;

public static class MUtilRuntime
{
    /// <summary>The folder that holds the content folder.</summary>
    public static string ProjectFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(ContentFolder.Path)) ?? "";

    public static string GetProjectName() => Path.GetFileName(ProjectFolder);
}
