/*
 * Parses each range and cut-in with the client's own record classes, which it finds by name in the
 * loaded assembly. Errors yields one error for each file whose JSON can't be parsed, and nothing
 * for the others.
 */
using System.Reflection;
using System.Text.Json;

namespace Vorna.Content;

/// <summary>Reads every range and cut-in as the game will. The game would only log a broken one and play without it.</summary>
static class SkillFiles
{
    public static IEnumerable<string> CutIns(ContentSource source) =>
        source.Below("bundles", ".json").Where(file => file.Contains("_ingame/", StringComparison.Ordinal));

    public static IEnumerable<ContentException> Errors(ContentSource source, Assembly client) =>
        source.Below("tables/ranges").Select(file => Read(source, file, client, "Vorna.SkillInfoData"))
            .Concat(CutIns(source).Select(file => Read(source, file, client, "Vorna.SkillSceneData"))).OfType<ContentException>();

    private static ContentException? Read(ContentSource source, string file, Assembly client, string record)
    {
        // Through a delegate, the parser's JsonException arrives as it is; a reflection Invoke
        // would wrap it and the catch would miss it.
        var parse = client.GetType(record, throwOnError: true)!.GetMethod("Parse")!.CreateDelegate<Func<string, object>>();
        // JsonException counts lines from zero, hence the added one.
        try { parse(source.Text(file)); }
        catch (JsonException error) { return source.Error(file, (int)(error.LineNumber ?? 0) + 1, error.Message); }
        return null;
    }
}
