namespace Vorna.Content;

/// <summary>
/// Copies files unchanged: bundles.txt maps folders to bundles, and the rest of bundles/NAME and effects/NAME goes into bundle NAME.
/// The file extension decides the kind of asset and the check that it gets.
/// </summary>
static class FileStep
{
    private const string List = "bundles.txt";

    /// <summary>Asset kinds by file extension. Other extensions are an error.</summary>
    private static readonly Dictionary<string, string> Kinds = new()
    {
        [".txt"] = "text",
        [".csv"] = "text",
        [".json"] = "text",
        [".tree"] = "text",
        [".xml"] = "template",
        [".clip"] = "clip",
        [".animator"] = "animator",
        [".style"] = "style",
    };

    /// <summary>The check for each kind, run before a file is copied. It throws a ContentException.</summary>
    private static readonly Dictionary<string, Action<ContentSource, string, BuildOptions>> Checks = new()
    {
        ["clip"] = (source, file, _) => ClipCheck.Check(source, file),
        ["animator"] = (source, file, _) => ClipCheck.Check(source, file),
        ["style"] = (source, file, _) =>
        {
            try { Engine.TextStyle.Parse(source.Text(file)); }
            catch (FormatException error) { throw source.Error(file, 1, error.Message); }
        },
    };

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        var listed = new HashSet<string>();
        foreach (var (number, words) in source.Rows(List))
        {
            if (words.Length is < 2 or > 3)
                throw source.Error(List, number, "a line has a folder, a bundle, and may have a path there");
            string folder = words[0].TrimEnd('/'), path = words.Length > 2 ? words[2].TrimEnd('/') + "/" : "";
            foreach (string file in source.Below(folder))
            {
                listed.Add(file);
                yield return PlanCopy(source, file, words[1], path + file[(folder.Length + 1)..], options);
            }
        }
        foreach (string file in source.Below("bundles").Concat(source.Below("effects")).Except(listed))
        {
            string[] parts = file.Split('/', 3);
            if (parts.Length < 3)
                throw source.Error(file, 1, "expected folders, each named after its bundle");
            yield return PlanCopy(source, file, parts[1].ToLowerInvariant(), parts[2], options);
        }
    }

    private static AssetPlan PlanCopy(ContentSource source, string file, string bundle, string path, BuildOptions options)
    {
        string ending = Path.GetExtension(file);
        if (!Kinds.TryGetValue(ending, out string? kind))
            throw source.Error(file, 1, $"files that end in '{ending}' are not a known kind of content");
        return AssetPlan.Copy(source, bundle, kind, path[..^ending.Length], file) with
        {
            Check = Checks.TryGetValue(kind, out var check) ? () => check(source, file, options) : null,
        };
    }
}
