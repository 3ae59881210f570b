/*
 * Plans two assets for each skeleton file, an atlas of part pictures and the skeleton that places
 * them. Cut produces the parts from two optional sources, the groups of one drawing and the pieces
 * of skins, and both assets draw on the same lazily made list, so that their regions and sizes
 * agree. The file's text is read twice: as a Sheet for what is needed here, and by RigReader for
 * the rig and its movements.
 */
using System.Text.Json;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Builds a skeleton and an atlas from each NAME.skeleton among the drawings. skeletons.md there explains the format.</summary>
static class SkeletonStep
{
    private const string Ending = ".skeleton", AnyColour = "{colour}";

    /// <summary>
    /// A missing Bundle, Slots, Name or Drawing fails on reading; the record parameters that have
    /// defaults may be left out.
    /// </summary>
    private static readonly JsonSerializerOptions Lenient = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        RespectRequiredConstructorParameters = true,
    };

    private record Slot(string Name);
    /// <summary>
    /// Size scales the piece about its drawing's origin, then X and Y shift it. Colour takes
    /// precedence over the colour of the skin.
    /// </summary>
    private record Piece(string Drawing, string? Colour = null, float X = 0, float Y = 0, float Size = 1);
    private record Sheet(
        string Bundle, Slot[] Slots, string? Drawing = null, float Unit = 0.015f,
        Dictionary<string, Dictionary<string, Piece>>? Skins = null);

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options) =>
        source.Below("drawings", Ending).SelectMany(file => Plan(source, file, options.Scale));

    private static IEnumerable<AssetPlan> Plan(ContentSource source, string file, float scale)
    {
        var sheet = source.ReadJson<Sheet>(file, Lenient);
        string name = Path.GetFileNameWithoutExtension(file), bundle = sheet.Bundle.ToLowerInvariant();
        // A sheet without a drawing of its own appends null, which OfType drops. Find runs when
        // inputs is filled, so a missing drawing fails during planning, before anything is
        // rendered.
        var drawings = (sheet.Skins ?? []).Values.SelectMany(skin => skin.Values).Select(piece => piece.Drawing).Append(sheet.Drawing)
            .OfType<string>().Distinct().Select(drawing => Find(source, file, drawing));
        string[] inputs = [.. source.ToolSources("drawings"), .. source.ToolSources("toys"), Palette.File, file, .. drawings];
        // Whichever asset is built first cuts the parts, and the other reuses them.
        var parts = new Lazy<List<(RigPart Part, PartPicture Picture)>>(() => [.. Cut(source, file, sheet, scale)]);

        yield return new(bundle, "atlas", name + SkeletonReader.Atlas, inputs, $"{scale}", () => AtlasWriter.Write(
            [.. parts.Value.Select(cut =>
                new AtlasPicture(cut.Part.Region, cut.Picture.Bitmap, new(0.5f, 0.5f, SpriteList.Unit), default))],
            scale));
        yield return new(bundle, "skeleton", name + SkeletonReader.Data, [.. inputs, .. source.ToolSources(ToyStep.SkeletonFormatCode)],
            $"{scale}", () =>
        {
            // One file serves as both rig and movements, hence the same text twice.
            string text = source.Text(file);
            try { return SkeletonFile.Write(RigReader.Read(name, text, text, [.. parts.Value.Select(cut => cut.Part)], sheet.Unit)); }
            catch (FormatException e) { throw source.Error(file, 1, e.Message); }
        });
    }

    private static IEnumerable<(RigPart, PartPicture)> Cut(ContentSource source, string file, Sheet sheet, float scale)
    {
        if (sheet.Drawing != null)
        {
            var drawing = new ToyDrawing(source, Find(source, file, sheet.Drawing), [.. sheet.Slots.Select(slot => slot.Name)]);
            foreach (var picture in drawing.Parts(scale)) yield return (picture.OnRig, picture);
        }

        var palette = Palette.Read(source);
        // A skin named "coat-{colour}" becomes one skin per palette entry, such as "coat-red"; a
        // name without the mark gives one skin.
        var pieces =
            from skin in sheet.Skins ?? []
            from colour in skin.Key.Contains(AnyColour) ? palette.Keys.ToArray() : [""]
            from slot in skin.Value
            select (Skin: skin.Key.Replace(AnyColour, colour), Slot: slot.Key, Piece: slot.Value, Colour: slot.Value.Colour ?? colour);
        foreach (var (skin, slot, piece, colour) in pieces)
        {
            var drawing = Drawing.Read(source, Find(source, file, piece.Drawing), palette.GetValueOrDefault(colour));
            // A piece without a visible pixel gets no part.
            if (ToyDrawing.Cut(slot, drawing, scale * piece.Size) is not { } picture) continue;
            var place = picture.Place;
            // Place is in units of the unscaled drawing, so Size is applied again. With scale 2
            // and Size 0.5, a cut 40 pixels wide was rendered at scale 1; its Place is 40 wide and
            // the part 20, which is 40 pixels / scale.
            var part = new RigPart(slot, $"{skin}/{slot}", piece.X + place.Left * piece.Size, piece.Y + place.Top * piece.Size,
                place.Width * piece.Size, place.Height * piece.Size, skin);
            yield return (part, picture);
        }
    }

    private static string Find(ContentSource source, string file, string drawing) =>
        source.Has($"drawings/{drawing}.svg") ? $"drawings/{drawing}.svg" : throw source.Error(file, 1, $"there is no drawing '{drawing}'");
}
