/*
 * Turns the sprite list into asset plans: one for each separate texture, one for each atlas and
 * one for each sprite of a built-in atlas. A plan lists its input files and a settings text beside
 * the function that makes its bytes, so nothing is drawn until that function is called. For an
 * atlas, the function renders the sprites in parallel and hands them to AtlasWriter.
 */
using System.Text;
using SkiaSharp;

namespace Vorna.Content;

/// <summary>Packs drawings into the atlases that the files in drawings/atlases define.</summary>
static class AtlasStep
{
    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        var slices = new Slices(source);
        var (atlases, textures) = SpriteList.Read(source);
        foreach (var texture in textures)
            yield return new(Engine.ContentFolder.BuiltIn, "texture", texture.Name,
                [.. source.ToolSources("drawings"), Palette.File, texture.Drawing], $"{options.Scale} {texture}", () =>
            {
                using var bitmap = Draw(source, texture, options.Scale);
                return AtlasWriter.Encode(bitmap);
            });
        foreach (var atlas in atlases)
        {
            string bundle = atlas.BuiltIn ? Engine.ContentFolder.BuiltIn : atlas.Name.ToLowerInvariant();
            var drawings = atlas.Sprites.Select(sprite => sprite.Drawing).Distinct().ToList();
            // Pages draw on further files, which must count as inputs too, or a change in one of
            // them would go unnoticed.
            var parts = drawings.Where(drawing => drawing.EndsWith(Page.Ending, StringComparison.Ordinal))
                .SelectMany(page => Page.Parts(source, page));
            string[] inputs = [.. source.ToolSources("drawings"), Palette.File, .. drawings, .. parts.Where(source.Has).Distinct()];
            // This text covers what the input files don't show, such as the scale and a sprite's
            // own settings.
            string settings = options.Scale + "\n"
                + string.Join('\n', atlas.Sprites.Select(sprite => (sprite, slices.Of(sprite.Drawing, 1))));
            yield return new(bundle, "atlas", atlas.Name, inputs, settings, () => Draw(source, atlas, slices, options.Scale));
            if (!atlas.BuiltIn) continue;
            // Such an asset holds only the name of its atlas, not a picture.
            foreach (var sprite in atlas.Sprites)   // scenes and templates name a built-in sprite by its path alone
                yield return new(bundle, "sprite", sprite.Name, [], atlas.Name, () => Encoding.UTF8.GetBytes(atlas.Name));
        }
    }

    private static byte[] Draw(ContentSource source, AtlasOrder atlas, Slices slices, float scale)
    {
        var pictures = new AtlasPicture[atlas.Sprites.Count];
        // Each pass writes only its own element, so no lock is needed and the sprites keep their
        // order.
        Parallel.For(0, pictures.Length, i =>
        {
            var plan = atlas.Sprites[i];
            pictures[i] = new(plan.Name, Draw(source, plan, scale), plan.Settings, slices.Of(plan.Drawing, plan.Settings.Size));
        });
        return AtlasWriter.Write(pictures, scale);
    }

    /// <summary>
    /// The factors multiply: scale 2, detail 1.5 and size 1 render at 3.
    /// </summary>
    private static SKBitmap Draw(ContentSource source, SpritePlan plan, float scale) =>
        Drawing.Read(source, plan.Drawing, plan.Colour == null ? null : Palette.Read(source)[plan.Colour])
            .ToBitmap(scale * plan.Settings.Detail * plan.Settings.Size);
}
