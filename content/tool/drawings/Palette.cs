/*
 * Loads palette.json as a map from colour name to placeholder name to colour, either from its
 * fixed place in the content or from the nearest folder above a drawing.
 */
using System.Text.Json;

namespace Vorna.Content;

/// <summary>The colour families: for each name the colours that a drawing's placeholders stand for.</summary>
static class Palette
{
    public const string File = "drawings/palette.json";

    public static Dictionary<string, Dictionary<string, string>> Read(ContentSource source) => Read(source.FullPath(File));

    private static Dictionary<string, Dictionary<string, string>> Read(string path) =>
        JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(System.IO.File.ReadAllText(path))!;

    public static Dictionary<string, Dictionary<string, string>> Above(string drawing)
    {
        // Begins in the drawing's own folder, so the nearest palette wins; GetDirectoryName gives
        // null above the root, which ends the climb.
        for (string? up = Path.GetDirectoryName(Path.GetFullPath(drawing)); up != null; up = Path.GetDirectoryName(up))
            if (System.IO.File.Exists(Path.Combine(up, "palette.json")))
                return Read(Path.Combine(up, "palette.json"));
        throw new FileNotFoundException("there is no palette.json above " + drawing);
    }
}
