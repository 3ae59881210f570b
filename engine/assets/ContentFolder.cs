namespace Vorna.Engine;

/// <summary>Where the built content is: beside the program in a published copy, at the repository's root while developing.</summary>
public static class ContentFolder
{
    private const string Published = "content", Built = ".content";

    /// <summary>The file that holds the built-in resources; a folder with it is a content folder.</summary>
    public const string BuiltIn = "built-in";

    /// <summary>
    /// The file that holds all sounds. They are large and seldom change, so they are kept apart from the other resources.
    /// </summary>
    public const string Sounds = "sounds";

    /// <summary>The folder's full path. Can be set before first use, to run with other content.</summary>
    public static string Path { get => field ??= Find(AppContext.BaseDirectory); set; }

    /// <summary>The path of a file or folder in it.</summary>
    public static string File(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    private static string Find(string from)
    {
        string beside = System.IO.Path.Combine(from, Published);
        if (System.IO.File.Exists(System.IO.Path.Combine(beside, BuiltIn))) return beside;
        for (string? up = from; up != null; up = System.IO.Path.GetDirectoryName(up))
        {
            string built = System.IO.Path.Combine(up, Built);
            if (System.IO.File.Exists(System.IO.Path.Combine(built, BuiltIn))) return built;
        }
        return beside;
    }
}
