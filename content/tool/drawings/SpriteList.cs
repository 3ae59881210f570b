using System.Globalization;

namespace Vorna.Content;

/// <summary>A sprite to be packed: how to draw it, and what the game needs to know about it. Lengths are in drawing units.</summary>
record SpritePlan(string Name, string Drawing, string? Colour, SpriteSettings Settings);

/// <summary>
/// The pivot is in fractions of the size, from the lower left corner. Unit is drawing units per world unit, Detail multiplies the
/// resolution, and Size multiplies the displayed size.
/// </summary>
record struct SpriteSettings(float PivotX, float PivotY, float Unit, float Detail = 1, float Size = 1);

record AtlasOrder(string Name, bool BuiltIn, List<SpritePlan> Sprites);

/// <summary>Reads which drawing becomes which sprite of which atlas. The README of the drawings explains the format.</summary>
static class SpriteList
{
    private const string Colour = "{colour}";

    /// <summary>The game's screen is 1136 drawing units or 14 world units high.</summary>
    public const float Unit = 1136 / 14f;

    public static (List<AtlasOrder> Atlases, List<SpritePlan> Textures) Read(ContentSource source)
    {
        var atlases = new List<AtlasOrder>();
        var textures = new List<SpritePlan>();
        foreach (string list in source.Below("drawings/atlases", ".txt")) Read(source, list, atlases, textures);
        return (atlases, textures);
    }

    private static void Read(ContentSource source, string list, List<AtlasOrder> atlases, List<SpritePlan> textures)
    {
        string[] colours = [.. Palette.Read(source).Keys];
        var usual = new SpriteSettings(0.5f, 0.5f, Unit);
        var all = usual;
        AtlasOrder? atlas = null;
        foreach (var (number, row) in source.Rows(list))
        {
            var words = row.ToList();
            ContentException Error(string message) => source.Error(list, number, message);

            if (words[0] == "atlas")
            {
                all = Settings(words, usual, Error);
                atlas = Atlas(words, atlases, Error);
                continue;
            }
            bool alone = words[0] == "texture";
            if (alone) words.RemoveAt(0);
            var sprites = alone ? textures : atlas?.Sprites ?? throw Error("sprites need an atlas above them");
            var settings = Settings(words, all, Error);
            var plans = words switch
            {
                [var folder] when folder.EndsWith("**") => FromFolder(source, folder[..^2], settings, colours),
                [var name, var drawing] => FromDrawing(source, name, drawing, null, settings, colours, Error),
                [var name, var drawing, var colour] => FromDrawing(source, name, drawing, colour, settings, colours, Error),
                _ => throw Error("a sprite has a name, a drawing, and may have a colour and settings"),
            };
            foreach (var plan in plans)
            {
                var known = sprites.Find(other => other.Name == plan.Name);
                if (known == null) sprites.Add(plan);
                else if (known != plan)
                    throw Error($"there is another sprite '{plan.Name}' already");
            }
        }
    }

    /// <summary>The atlas that a line opens, or goes on with.</summary>
    private static AtlasOrder Atlas(List<string> words, List<AtlasOrder> atlases, Func<string, ContentException> wrong)
    {
        if (words.Count is < 2 or > 3 || words.Count == 3 && words[2] != "built-in")
            throw wrong("an atlas has a name, may be built-in, and may have settings");
        bool isBuiltIn = words.Count == 3;
        var atlas = atlases.Find(known => known.Name == words[1]);
        if (atlas == null) atlases.Add(atlas = new(words[1], isBuiltIn, []));
        else if (atlas.BuiltIn != isBuiltIn)
            throw wrong($"the atlas '{atlas.Name}' is built-in in one place and not in another");
        return atlas;
    }

    /// <summary>A sprite of each drawing in a folder, and of each colour when the drawing has a family's colours.</summary>
    private static IEnumerable<SpritePlan> FromFolder(ContentSource source, string folder, SpriteSettings settings, string[] colours)
    {
        foreach (string file in source.Files.Where(file => file.StartsWith("drawings/" + folder, StringComparison.Ordinal)
            && Path.GetExtension(file) is ".svg" or Page.Ending))
        {
            string name = Path.ChangeExtension(file["drawings/".Length..], null);
            if (!Drawing.IsFamily(source.Text(file))) yield return new(name, file, null, settings);
            else foreach (string colour in colours) yield return new($"{name}_{colour}", file, colour, settings);
        }
    }

    /// <summary>The sprite of one drawing, or one for each colour when a word says "{colour}".</summary>
    private static IEnumerable<SpritePlan> FromDrawing(ContentSource source, string name, string drawing, string? family,
        SpriteSettings settings, string[] colours, Func<string, ContentException> wrong)
    {
        foreach (string colour in $"{name} {drawing} {family}".Contains(Colour) ? colours : [""])
        {
            string Put(string text) => text.Replace(Colour, colour);
            string file = $"drawings/{Put(drawing)}.svg", page = Path.ChangeExtension(file, Page.Ending);
            if (source.Has(page)) file = page;
            else if (!source.Has(file)) throw wrong($"there is no drawing '{file}'");
            string? painted = family == null ? null : Put(family);
            if (painted != null && !colours.Contains(painted))
                throw wrong($"the palette has no colour '{painted}'");
            yield return new(Put(name), file, painted, settings);
        }
    }

    /// <summary>Takes "pivot X Y", "unit N", "detail N" and "size N" out of a line.</summary>
    private static SpriteSettings Settings(List<string> words, SpriteSettings settings, Func<string, ContentException> wrong)
    {
        float[]? Take(string name, int count)
        {
            int at = words.IndexOf(name);
            if (at < 0) return null;
            var values = new float[count];
            for (int i = 0; i < count; i++)
                if (at + 1 + i >= words.Count
                    || !float.TryParse(words[at + 1 + i], NumberStyles.Float, CultureInfo.InvariantCulture, out values[i]))
                    throw wrong($"'{name}' needs {count} number(s)");
            words.RemoveRange(at, count + 1);
            return values;
        }
        if (Take("pivot", 2) is [var x, var y]) settings = settings with { PivotX = x, PivotY = y };
        if (Take("unit", 1) is [var unit]) settings = settings with { Unit = unit };
        if (Take("detail", 1) is [var detail]) settings = settings with { Detail = detail };
        if (Take("size", 1) is [var size]) settings = settings with { Size = size };
        return settings;
    }
}
