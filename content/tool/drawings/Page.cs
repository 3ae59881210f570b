/*
 * Composes several SVG drawings into one picture, which comes back as an ordinary Drawing. A page
 * given by file path first has its content root found above it, then goes through the same reading
 * as one named within a ContentSource. That reading takes the rows in order: the size row opens
 * the recording canvas, and each later row is parsed, coloured and drawn on it at once, so row
 * order is stacking order.
 */
using System.Globalization;
using SkiaSharp;

namespace Vorna.Content;

/// <summary>
/// A picture put together from drawings. Its first line is "size W H"; then each line places one, the later ones in front:
/// "X Y W H DRAWING [COLOUR] [turn DEGREES] [alpha A] [flip]". DRAWING is a path below drawings/.
/// </summary>
static class Page
{
    public const string Ending = ".page";

    /// <summary>The drawings that a page is made of.</summary>
    public static IEnumerable<string> Parts(ContentSource source, string page) =>
        source.Rows(page).Where(row => row.Words.Length > 4).Select(row => File(row.Words)).Distinct();

    /// <summary>
    /// Takes the fifth word, so callers check the length first; the size row has only three.
    /// </summary>
    private static string File(string[] words) => $"drawings/{words[4]}.svg";

    /// <summary>Reads a page file from anywhere in the content folder.</summary>
    public static Drawing Read(string file)
    {
        // Palette.File already contains "drawings/", so the folder sought is the one that holds
        // drawings, not the one that holds palette.json.
        string? root = Path.GetDirectoryName(Path.GetFullPath(file));
        while (root != null && !System.IO.File.Exists(Path.Combine(root, Palette.File))) root = Path.GetDirectoryName(root);
        if (root == null) throw new FileNotFoundException("there are no drawings above " + file);
        return Read(new ContentSource(root), Path.GetRelativePath(root, Path.GetFullPath(file)).Replace('\\', '/'));
    }

    public static Drawing Read(ContentSource source, string page)
    {
        var palette = Palette.Read(source);
        using var recorder = new SKPictureRecorder();
        SKCanvas? canvas = null;
        foreach (var (number, words) in source.Rows(page))
        {
            float At(int i) => i < words.Length && float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float n)
                ? n
                : throw source.Error(page, number, "a number is missing");
            if (canvas == null)
            {
                if (words[0] != "size")
                    throw source.Error(page, number, "a page begins with its size");
                // This rectangle becomes the Bounds of the finished Drawing, whatever the parts
                // cover.
                canvas = recorder.BeginRecording(SKRect.Create(At(1), At(2)));
                continue;
            }
            if (words.Length < 5 || !source.Has(File(words)))
                throw source.Error(page, number, "expected a position and a drawing");
            var (x, y, width, height) = (At(0), At(1), At(2), At(3));
            // Left null, the text keeps its placeholders, and Drawing.Parse rejects a drawing that
            // has some.
            Dictionary<string, string>? colour = null;
            float turn = 0, alpha = 1;
            bool flip = false;
            // At(++i) also steps over the setting's number, so that it isn't taken for a colour
            // name next.
            for (int i = 5; i < words.Length; i++)
                switch (words[i])
                {
                    case "turn": turn = At(++i); break;
                    case "alpha": alpha = At(++i); break;
                    case "flip": flip = true; break;
                    default:
                        colour = palette.TryGetValue(words[i], out var row)
                        ? row
                        : throw source.Error(page, number, $"the palette has no colour '{words[i]}'"); break;
                }
            var drawing = Drawing.Parse(source.FullPath(File(words)), source.Text(File(words)), colour);
            canvas.Save();
            // Canvas transforms apply to the drawing last call first: it is centred on the origin,
            // stretched to W by H, turned, then moved to the middle of its box. With X 10, W 100
            // and a drawing 50 wide, the scale is 2 and the centre 60, so it spans 10 to 110.
            // Flipping and turning thus happen about the centre.
            canvas.Translate(x + width / 2, y + height / 2);
            canvas.RotateDegrees(turn);
            canvas.Scale((flip ? -1 : 1) * width / drawing.Bounds.Width, height / drawing.Bounds.Height);
            // The layer fades the drawing as a whole, so overlapping shapes in it don't show
            // through each other. It needs its own Restore, before the one that undoes the
            // transforms.
            if (alpha < 1)
                using (var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * alpha)) }) canvas.SaveLayer(paint);
            drawing.Draw(canvas, -drawing.Bounds.Width / 2, -drawing.Bounds.Height / 2, 1);
            if (alpha < 1) canvas.Restore();
            canvas.Restore();
        }
        if (canvas == null) throw source.Error(page, 1, "a page begins with its size");
        return new(recorder.EndRecording());
    }
}
