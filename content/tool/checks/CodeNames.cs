using System.Text.RegularExpressions;

namespace Vorna.Content;

/// <summary>
/// Checks the content names in the client's string literals: texts, sprites, cues, effects, clips, resources and popups. A string
/// counts as a name by the call that it is passed to, or because it has the prefix of existing names ("SFX_…"). For a name built at run
/// time, the fixed pieces must match some name. A line with the comment "not content" is skipped.
/// </summary>
sealed partial class CodeNames
{
    /// <summary>Matches a string literal without spaces, the call before it and a plus sign after it.</summary>
    [GeneratedRegex("""(?<call>\w+(<\w+>)?\()?\$?"(?<name>[A-Za-z]([\w/.-]|\{[^{}"]*\})*)"(?<more>\s*\+)?""")]
    private static partial Regex Quoted { get; }

    [GeneratedRegex("""PopupAddress<(?<class>\w+)>[^"]*"(?<path>[^"]+)""")] private static partial Regex Address { get; }
    [GeneratedRegex(@"\{[^}]*\}")] private static partial Regex Placeholder { get; }
    [GeneratedRegex(@"\w+")] private static partial Regex Word { get; }

    private readonly ContentSource _source;
    private readonly HashSet<string> _texts, _cues, _resources, _all, _beginnings;

    /// <param name="source">The content.</param>
    /// <param name="plans">Its assets.</param>
    /// <param name="names">The names of all assets, sprites and cues.</param>
    public CodeNames(ContentSource source, IReadOnlyList<AssetPlan> plans, IReadOnlySet<string> names)
    {
        _source = source;
        _texts = TextStep.Keys(source);
        _cues = [.. CueTable.Names(source), .. plans.Where(plan => plan.Kind == "sound").Select(plan => plan.Name)];
        _resources = plans.Where(plan => plan.Bundle == Engine.ContentFolder.BuiltIn).Select(plan => plan.Path)
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        _all = [.. names, .. _texts];
        _beginnings = [.. _all.Select(Prefix).OfType<string>()];

        // States, skeleton animations and table keys aren't assets, so any word in those files counts as a name.
        foreach (string file in source.Files)
            if (Path.GetExtension(file) is ".animator" or ".skeleton" or ".json" || file.StartsWith("tables/server/"))
                _all.UnionWith(Word.Matches(source.Text(file)).Select(word => word.Value));
    }

    /// <summary>Throws one exception with all errors.</summary>
    public void Check(string folder)
    {
        var errors = new List<Exception>();
        foreach (string file in CodeBelow(folder))
            foreach (var (index, line) in File.ReadLines(file).Index())
                if (line.Contains('"') && !line.TrimStart().StartsWith("//") && !line.Contains("// not content"))
                    errors.AddRange(Missing(line).Select(what => new ContentException(file, index + 1, $"there is no {what}")));
        if (errors.Count > 0) throw new AggregateException(errors);
    }

    private static IEnumerable<string> CodeBelow(string folder) => Directory.GetFiles(folder, "*.cs")
        .Concat(Directory.GetDirectories(folder).Where(below => Path.GetFileName(below) is not ("bin" or "obj")).SelectMany(CodeBelow));

    private IEnumerable<string> Missing(string line)
    {
        if (line.Contains("PopupAddress<") && Address.Match(line) is { Success: true } address)
        {
            // A class that appears in no template is an optional popup that this build leaves out; the game checks for that.
            string path = address.Groups["path"].Value, element = $"<{address.Groups["class"]} ";
            if (!_resources.Contains("Prefabs/UI/Popup/" + path)
                && _source.Below("templates").Any(file => _source.Text(file).Contains(element)))
                yield return $"popup '{path}'";
            yield break;
        }
        foreach (Match quoted in Quoted.Matches(line))
        {
            string name = quoted.Groups["name"].Value + (quoted.Groups["more"].Success ? "{…}" : "");
            var (kind, known) = quoted.Groups["call"].Value.Split('<', '(')[0] switch
            {
                "GetString" when !line.Contains("StoredSettings.GetString") && name.Contains('_') => ("text", _texts),
                "PlaySound" or "PlayBGM" => ("cue", _cues),
                "Load" when line.Contains("Resources." + quoted.Value) => ("resource", _resources),
                "Play" or "PlayAnim" when !name.Contains('.') => ("clip, state or cue", _all),
                _ when Prefix(name) is { } beginning && _beginnings.Contains(beginning) => ("text, sprite, cue, effect or clip", _all),
                _ => ("", null),
            };
            if (known != null && !Has(known, name)) yield return $"{kind} '{name}'";
        }
    }

    private static bool Has(HashSet<string> known, string name)
    {
        if (name.EndsWith('_')) name += "{…}";
        if (!name.Contains('{')) return known.Contains(name);
        string pattern = string.Join('*', Placeholder.Split(name));
        return known.Any(one => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, one));
    }

    private static string? Prefix(string name) => name.IndexOf('_') is > 0 and var end ? name[..end] : null;
}
