using System.Globalization;

namespace Vorna.Content;

/// <summary>Renders the drawings that the files in drawings/served list as PNG files, which the content server serves by URL.</summary>
static class PictureStep
{
    /// <summary>Their folder on the server. Used in place of a bundle name.</summary>
    public const string Folder = "pictures";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        foreach (string list in source.Below("drawings/served", ".txt"))
            foreach (var (number, words) in source.Rows(list))
            {
                if (words is not [var name, var drawing, var pixels]
                    || !float.TryParse(pixels, CultureInfo.InvariantCulture, out float scale))
                    throw source.Error(list, number, "a line has a name, a drawing and its pixels for a unit");
                string file = "drawings/" + drawing;
                if (!source.Has(file))
                    throw source.Error(list, number, $"there is no drawing '{drawing}'");
                var parts = file.EndsWith(Page.Ending, StringComparison.Ordinal) ? Page.Parts(source, file).Where(source.Has) : [];
                yield return new(Folder, "picture", name + ".png",
                    [.. source.ToolSources("drawings"), Palette.File, file, .. parts], pixels, () =>
                        Drawing.Read(source, file, null).ToPng(scale));
            }
    }
}
