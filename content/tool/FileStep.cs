namespace Vorna.Content;

/// <summary>
/// Takes files over as they are. bundles.txt says what folder goes where; a file's ending says what kind of asset it is, and
/// checks for a kind stand here as well.
/// </summary>
static class FileStep
{
    const string List = "bundles.txt";

    /// <summary>The kinds by ending. What isn't listed can't be in such a folder.</summary>
    static readonly Dictionary<string, string> Kinds = new()
    {
        [".txt"] = "text", [".csv"] = "text", [".json"] = "text", [".xml"] = "template", [".style"] = "style",
    };

    /// <summary>What is looked at before a file of a kind is taken over; it throws a Mistake.</summary>
    static readonly Dictionary<string, Action<ContentSource, string, BuildOptions>> Checks = [];

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        int number = 0;
        foreach (string line in source.Lines(List))
        {
            number++;
            string[] words = line.Split(" #")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (words.Length is < 2 or > 3) throw source.Wrong(List, number, "a line has a folder, a bundle, and may have a path there");
            foreach (string file in source.Below(words[0].TrimEnd('/')))
            {
                string ending = Path.GetExtension(file);
                if (!Kinds.TryGetValue(ending, out string? kind)) throw source.Wrong(file, 1, $"files that end in '{ending}' are no known kind of content");
                string path = (words.Length > 2 ? words[2].TrimEnd('/') + "/" : "") + file[(words[0].TrimEnd('/').Length + 1)..^ending.Length];
                yield return new(words[1], kind, path, [file], "", () =>
                {
                    if (Checks.TryGetValue(kind, out var check)) check(source, file, options);
                    return source.Bytes(file);
                });
            }
        }
    }
}
