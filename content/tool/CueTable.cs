/*
 * Joins the rows of the cue files into one text asset, and stops the build at an unknown sound or
 * a conflicting cue. The first word of a row is the cue's name, the others are its sounds.
 */
using System.Text;

namespace Vorna.Content;

/// <summary>Merges the files of sounds/cues into the table that the game's sound banks read.</summary>
static class CueTable
{
    private const string Folder = "sounds/cues";

    public static AssetPlan Plan(ContentSource source, Recipes recipes)
    {
        var lines = new Dictionary<string, string>();
        foreach (string file in source.Below(Folder))
            foreach (var (number, words) in source.Rows(file))
            {
                if (words[1..].FirstOrDefault(sound => !recipes.Scores.ContainsKey(sound)) is { } missing)
                    throw source.Error(file, number, $"there is no sound '{missing}'");
                string line = string.Join(' ', words);
                // Repeating a cue with the same words is allowed, whatever the spacing; "a b"
                // followed by "a c" is an error.
                if (!lines.TryAdd(words[0], line) && lines[words[0]] != line)
                    throw source.Error(file, number, $"there is another cue '{words[0]}' already");
            }
        string table = string.Join('\n', lines.Values);
        // The table is passed as the settings, so its text decides the cache key without input
        // files.
        return new(Engine.ContentFolder.BuiltIn, "text", "Sounds/cues", [], table, () => Encoding.UTF8.GetBytes(table));
    }

    public static IEnumerable<string> Names(ContentSource source) =>
        source.Below(Folder).SelectMany(source.Rows).Select(row => row.Words[0]);
}
