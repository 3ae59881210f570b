/*
 * Turns the text files of each table into one JSON asset. Plan groups the files by folder and
 * gives each group a plan whose delayed call runs Make. Make reads the files in turn into one list
 * of rows and passes each finished row to Check, which demands a text in all listed languages with
 * matching placeholders. Keys reads the same files on its own, by the same rule: a key starts in
 * the first column, its texts are indented.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Vorna.Content;

/// <summary>
/// Makes the game's text tables. Each folder of tables/texts is one table; in its files each key starts a line, followed by an indented
/// line per language: "en OK".
/// </summary>
static partial class TextStep
{
    private const string Folder = "tables/texts";

    /// <summary>Each language's code in the source files and its column in the game's tables.</summary>
    private static readonly (string Written, string Column)[] Languages =
    [
        ("ko", "Ko"), ("ja", "Ja"), ("en", "En"), ("tw", "Tw"), ("th", "Th"),
    ];

    [GeneratedRegex(@"\{\d[^}]*\}|<[^>]+>")] private static partial Regex Fixed { get; }

    /// <summary>
    /// The third part of the path names the table: "tables/texts/SystemStringTable/menu.txt"
    /// belongs to SystemStringTable.
    /// </summary>
    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options) =>
        from file in source.Below(Folder, ".txt")
        group file by file.Split('/')[2] into table
        let isBuiltIn = table.Key == "SystemStringTable"
        let bundle = isBuiltIn ? Engine.ContentFolder.BuiltIn : "table"
        let path = (isBuiltIn ? "ResourcesTable/" : "") + table.Key
        select new AssetPlan(bundle, "text", path, [.. table, .. source.ToolSources("texts")], "", () => Make(source, [.. table]));

    /// <summary>The keys of all texts.</summary>
    public static HashSet<string> Keys(ContentSource source) =>
        [.. source.Below(Folder, ".txt").SelectMany(source.Lines)
            .Where(line => line.Length > 0 && line[0] != '#' && !char.IsWhiteSpace(line[0])).Select(line => line.Trim())];

    private static byte[] Make(ContentSource source, string[] files)
    {
        var rows = new JsonArray();
        var places = new Dictionary<string, string>();
        foreach (string file in files)
        {
            // Reset for each file, so that a language line above a file's first key is an error
            // and can't join the previous file's last key.
            JsonObject? row = null;
            int number = 0, started = 0;
            foreach (string line in source.Lines(file))
            {
                number++;
                if (string.IsNullOrWhiteSpace(line) || line[0] == '#') continue;
                if (!char.IsWhiteSpace(line[0]))
                {
                    // A new key completes the row before it. started still holds the old key's
                    // line here, so errors point there.
                    Check(row, file, started);
                    string key = line.Trim();
                    if (!places.TryAdd(key, file))
                        throw source.Error(file, number, $"the text {key} is already in {places[key]}");
                    // Count is read before the row is added, so Index starts at 0 and runs on
                    // through the table's files; their order decides the numbers.
                    rows.Add(row = new JsonObject { ["Index"] = rows.Count, ["StringKey"] = key });
                    started = number;
                    continue;
                }
                // Only the first space splits: "en Good day" gives "en" and "Good day".
                string[] words = line.Trim().Split(' ', 2);
                string? column = Languages.FirstOrDefault(language => language.Written == words[0]).Column;
                if (row == null || column == null || words.Length < 2)
                    throw source.Error(file, number, "a line below a key needs a language (ko, ja, en, tw or th) and its text");
                if (!row.TryAdd(column, words[1].Trim()))
                    throw source.Error(file, number, $"this text has two lines for {words[0]}");
            }
            // No key follows the file's last row, so it is checked here.
            Check(row, file, started);
        }
        return Encoding.UTF8.GetBytes(new JsonObject { ["dataList"] = rows }.ToJsonString(new JsonSerializerOptions
        {
            Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        }));

        // Checks that all languages use the same placeholders and markup.
        void Check(JsonObject? row, string file, int line)
        {
            if (row == null) return;
            string? first = null;
            foreach (var (written, column) in Languages)
            {
                string text = row[column]?.GetValue<string>()
                    ?? throw source.Error(file, line, $"{row["StringKey"]} has no text in {written}");
                // Sorting allows another word order: "{1} of {0}" and "{0}: {1}" both give "{0}
                // {1}". Repeats count, so a placeholder used twice must be used twice in each
                // language.
                string parts = string.Join(' ', Fixed.Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal));
                if (parts != (first ??= parts))
                    throw source.Error(file, line,
                        $"{row["StringKey"]} has other placeholders or marks in {written} than in {Languages[0].Written}");
            }
        }
    }
}
