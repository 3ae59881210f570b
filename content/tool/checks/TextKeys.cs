using System.Text.RegularExpressions;

namespace Vorna.Content;

/// <summary>The keys of all texts in the content's tables.</summary>
static partial class TextKeys
{
    public static HashSet<string> Read(ContentSource source) =>
        [.. source.Below("texts").SelectMany(file => Key().Matches(source.Text(file))).Select(match => match.Groups[1].Value)];

    [GeneratedRegex("\"StringKey\"\\s*:\\s*\"([^\"]+)\"")]
    private static partial Regex Key();
}
