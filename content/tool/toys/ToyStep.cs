using System.Text.Json;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// Makes each toy's bundle, an atlas of its parts with the skeleton that moves them, and the two atlases of thumbnails:
/// Body_NAME is the whole toy, Face_NAME its head alone.
/// </summary>
static class ToyStep
{
    private const string Folder = "drawings/toys", Rig = Folder + "/rig.json", Movements = Folder + "/animations.json",
        List = Folder + "/toys.json";

    /// <summary>The code of the skeleton file format, which is the engine's.</summary>
    public const string SkeletonFormatCode = "../../engine/skeletons";

    // The default size of a thumbnail in the UI, relative to the drawing.
    private const float BodySize = 0.55f, FaceSize = 0.5f;

    private const string Body = "Body_", Face = "Face_";

    private record Toy(string name, string drawing);

    /// <summary>The names of all thumbnails.</summary>
    public static IEnumerable<string> Thumbnails(ContentSource source) =>
        source.Has(List) ? source.ReadJson<Toy[]>(List).SelectMany(toy => new[] { Body + toy.name, Face + toy.name }) : [];

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        if (!source.Has(List)) return [];
        var toys = source.ReadJson<Toy[]>(List);
        var slots = source.ReadJson<JsonElement>(Rig).GetProperty("slots").EnumerateArray()
            .Select(slot => slot.GetProperty("name").GetString()!).ToHashSet();
        string[] headParts = [.. source.ReadJson<JsonElement>(Rig).GetProperty("slots").EnumerateArray()
            .Where(slot => slot.GetProperty("bone").GetString() is "head" or "crest" or "ear_l" or "ear_r"
                && !slot.TryGetProperty("shown", out _)).Select(slot => slot.GetProperty("name").GetString()!)];
        string scale = options.Scale.ToString();
        string[] makers = [.. source.ToolSources("drawings"), .. source.ToolSources("toys")];
        string[] drawings = [.. toys.Select(toy => $"{Folder}/{toy.drawing}")];

        AssetPlan Atlas(string atlas, string prefix, float size, Func<ToyDrawing, PartPicture> draw) =>
            new(atlas.ToLowerInvariant(), "atlas", atlas, [.. makers, List, Rig, .. drawings], scale, () =>
            AtlasWriter.Write(
                [.. toys.AsParallel().AsOrdered()
                    .Select(toy =>
                        new AtlasPicture(prefix + toy.name, draw(new(source, $"{Folder}/{toy.drawing}", slots)).Bitmap,
                            new(0.5f, 0.5f, SpriteList.Unit, 1 / size), default))], options.Scale));

        return
        [
            Atlas("Sprite_CharacterThumbnail", Body, BodySize, toy => toy.Whole(options.Scale)),
            Atlas("Sprite_CharacterThumbnailFace", Face, FaceSize, toy => toy.Square(headParts, options.Scale)),
            .. toys.SelectMany(toy => OwnBundle(source, options, toy, slots, makers)),
        ];
    }

    /// <summary>Both assets come from the same parts; cutting them out twice is simpler than sharing them.</summary>
    private static IEnumerable<AssetPlan> OwnBundle(ContentSource source, BuildOptions options, Toy toy,
        HashSet<string> slots, string[] makers)
    {
        string drawing = $"{Folder}/{toy.drawing}", bundle = toy.name.ToLowerInvariant(), scale = options.Scale.ToString();
        List<PartPicture> Cut() => new ToyDrawing(source, drawing, slots).Parts(options.Scale);
        yield return new(bundle, "atlas", toy.name + SkeletonReader.Atlas, [.. makers, Rig, drawing], scale, () =>
            AtlasWriter.Write([.. Cut()
                .Select(part => new AtlasPicture(part.Name, part.Bitmap, new(0.5f, 0.5f, SpriteList.Unit), default))], options.Scale));
        yield return new(bundle, "skeleton", toy.name + SkeletonReader.Data,
            [.. makers, .. source.ToolSources(SkeletonFormatCode), Rig, Movements, drawing], scale, () =>
        {
            try
            {
                return SkeletonFile.Write(
                RigReader.Read(toy.name, source.Text(Rig), source.Text(Movements), [.. Cut().Select(part => part.OnRig)]));
            }
            catch (FormatException e) { throw source.Error(e.Message.Contains("animation") ? Movements : Rig, 1, e.Message); }
        });
    }
}
