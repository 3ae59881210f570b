using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Reads clips and controllers as the game will, so that an error in one stops the build.</summary>
static class ClipCheck
{
    public static void Check(ContentSource source, string file)
    {
        try
        {
            if (file.EndsWith(".clip")) ClipReader.ReadClip(file, source.Text(file), Find);
            else ClipReader.ReadController(file, source.Text(file), Find);
        }
        catch (ClipException error) { throw source.Error(file, error.Line, error.Reason); }

        object? Find(Type type, string name) =>
            type == typeof(Clip) && source.Files.Any(other => other.EndsWith("/" + name[(name.LastIndexOf('/') + 1)..] + ".clip"))
                ? new Clip(name, 0, false, [], [])
                : null;
    }
}
