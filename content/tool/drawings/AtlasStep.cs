using System.Text;

namespace Vorna.Content;

/// <summary>Turns drawings into atlases as atlases.txt orders.</summary>
static class AtlasStep
{
    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        var slices = new Slices(source);
        foreach (var atlas in SpriteList.Read(source))
        {
            string bundle = atlas.BuiltIn ? Engine.ContentFolder.BuiltIn : atlas.Name.ToLowerInvariant();
            var drawings = atlas.Sprites.Select(sprite => sprite.Drawing).Distinct().ToList();
            var parts = drawings.Where(drawing => drawing.EndsWith(Page.Ending, StringComparison.Ordinal)).SelectMany(page => Page.Parts(source, page));
            string[] inputs = [.. source.Makers("drawings"), Palette.File, Slices.File, .. drawings, .. parts.Where(source.Has).Distinct()];
            string settings = options.Scale + "\n" + string.Join('\n', atlas.Sprites);
            yield return new(bundle, "atlas", atlas.Name, inputs, settings, () => Draw(source, atlas, slices, options.Scale));
            if (!atlas.BuiltIn) continue;
            foreach (var sprite in atlas.Sprites)   // scenes and templates name a built-in sprite by its path alone
                yield return new(bundle, "sprite", sprite.Name, [], atlas.Name, () => Encoding.UTF8.GetBytes(atlas.Name));
        }
    }

    static byte[] Draw(ContentSource source, AtlasOrder atlas, Slices slices, float scale)
    {
        var palette = Palette.Read(source.FullPath(Palette.File));
        var pictures = new AtlasPicture[atlas.Sprites.Count];
        Parallel.For(0, pictures.Length, i =>
        {
            var plan = atlas.Sprites[i];
            var drawing = Drawing.Read(source, plan.Drawing, plan.Colour == null ? null : palette[plan.Colour]);
            pictures[i] = new(plan.Name, drawing.ToBitmap(scale * plan.Settings.Detail), plan.Settings, slices.Of(plan.Drawing));
        });
        return AtlasWriter.Write(pictures, scale);
    }
}
