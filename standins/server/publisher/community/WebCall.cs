using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Vorna.Server;

/// <summary>A request to the community. Its arguments are read the same way, whether they are in the query or in the body.</summary>
/// <param name="Path">What follows the service's name and version.</param>
/// <param name="UserKey">The owner of the token; empty where none is needed.</param>
/// <param name="Now">Milliseconds since 1970.</param>
sealed record WebCall(string Method, string[] Path, string UserKey, long Now, IQueryCollection Query, JsonObject Body)
{
    /// <summary>The answer of an operation without a result.</summary>
    public const string Done = "OK";

    private const int LongestPage = 100;

    public int Limit => Number("limit") is > 0 and < LongestPage and var limit ? limit : LongestPage;

    /// <summary>What a search looks for; empty finds everything.</summary>
    public string Term => Text("condition", "keyMap", "field1", "term");

    /// <summary>Returns an argument, or "" if it is missing. Several names form a path into nested records.</summary>
    public string Text(params string[] names) =>
        names.Aggregate((JsonNode?)Body, (node, name) => (node as JsonObject)?[name])?.ToString() ?? $"{Query[names[0]]}";

    public int Number(string name) => int.TryParse(Text(name), out int number) ? number : 0;

    public bool Flag(string name) => bool.TryParse(Text(name), out bool flag) && flag;

    /// <summary>The part of a list that "page", counted from 1, or "offset" asks for.</summary>
    public IEnumerable<T> Page<T>(IEnumerable<T> all) =>
        all.Skip((Math.Clamp(Number("page"), 1, short.MaxValue) - 1) * Limit).Skip(Number("offset")).Take(Limit);

    /// <summary>The part of a list from "startKey" on, and the key of the next part.</summary>
    public object PageByKey(IEnumerable<object> all)
    {
        var rest = all.Skip(Number("startKey")).ToList();
        return new { list = rest.Take(Limit), nextStartKey = rest.Count > Limit ? $"{Number("startKey") + Limit}" : null };
    }
}
