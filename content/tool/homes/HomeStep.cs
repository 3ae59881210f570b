/*
 * Plans the assets of the homes without building them. For each rig, the private Plan has
 * ThingReader turn it into things, then yields a skeleton per thing, one atlas with the parts of
 * them all, and a copy of each stage text. Where the folder also has a land drawing, each stage
 * gets a land atlas too, in a bundle shared by the homes. The cutting and writing sit in the
 * delegates given to AssetPlan.
 */
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// Makes a bundle of each folder of homes/ that has a things.rig: a skeleton for each thing, one atlas for all, and the stage text. A
/// home's land.svg becomes a skin of the shared land. README.md there explains the files.
/// </summary>
static class HomeStep
{
    public const string Folder = "homes", StageEnding = "_stage.json", LandDresses = "dioramalandfilter";
    private const string RigFile = "things.rig";

    /// <summary>Homes are shown slightly enlarged and their parts rotate, so they need extra resolution.</summary>
    private const float Detail = 1.25f;

    private static readonly SpriteSettings Settings = new(0.5f, 0.5f, SpriteList.Unit, Detail);

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options) =>
        source.Below(Folder, "/" + RigFile).SelectMany(file => Plan(source, file, options.Scale));

    private static IEnumerable<AssetPlan> Plan(ContentSource source, string file, float scale)
    {
        string folder = file[..^RigFile.Length];
        var (bundle, things) = ThingReader.Read(source, file);
        string[] makers =
        [
            .. source.ToolSources("drawings"), .. source.ToolSources("toys"), .. source.ToolSources("homes"),
            .. source.ToolSources(ToyStep.SkeletonFormatCode), Palette.File,
        ];
        // Lazy lets the skeletons and the atlas share one cutting of each drawing. Thing is a
        // record whose settable members count in its hash, so changing a thing after this would
        // make its entry unfindable.
        var parts = things.ToDictionary(thing => thing, thing => new Lazy<List<PartPicture>>(() => Cut(source, thing, scale * Detail)));

        foreach (var thing in things)
            yield return new(bundle, "skeleton", thing.Name + SkeletonReader.Data, [.. makers, file, thing.Drawing], $"{scale}", () =>
                SkeletonFile.Write(new ThingSkeleton(thing, parts[thing].Value).Make()));

        yield return new(bundle, "atlas", SkeletonReader.SharedAtlas, [.. makers, file, .. things.Select(thing => thing.Drawing)],
            $"{scale}", () =>
        {
            // RegionOf also names the regions of the skeleton's meshes, so both sides must keep
            // using it.
            var pictures = things.SelectMany(thing => parts[thing].Value,
                (thing, part) => new AtlasPicture(thing.RegionOf(part.Name), part.Bitmap, Settings, default));
            return AtlasWriter.Write([.. pictures], scale);
        });

        foreach (string stage in source.Below(folder.TrimEnd('/'), StageEnding))
        {
            // A file farm_stage.json gives the text farm_stage and the atlas farm_Land.
            string name = Path.GetFileNameWithoutExtension(stage), land = folder + "land.svg";
            yield return AssetPlan.Copy(source, bundle, "text", name, stage);
            if (!source.Has(land)) continue;
            // The land is drawn at plain scale, without the extra Detail, so its settings must say
            // 1.
            yield return new(LandDresses, "atlas", name.Replace("_stage", "_Land"), [.. makers, land], $"{scale}", () =>
                AtlasWriter.Write([new("land", Drawing.Read(source, land, null).ToBitmap(scale), Settings with { Detail = 1 }, default)],
                    scale));
        }
    }

    private static List<PartPicture> Cut(ContentSource source, Thing thing, float scale)
    {
        var drawing = new ToyDrawing(source, thing.Drawing, text: thing.Tint?.Apply(source.Text(thing.Drawing)));
        return [.. drawing.Parts(scale).Select(part => part.Name == thing.Uncut ? drawing.Uncut(part.Name, scale) : part)];
    }
}
