using System.Text.RegularExpressions;

namespace Vorna.Sdk.Generator;

/// <summary>The records of the publisher's web services, and the operations of the community's client.</summary>
sealed class WebClients(Code code)
{
    public void Write(string file)
    {
        foreach (var row in Table.Rows(file))
        {
            if (row.Kind is "record" or "frame")
                WriteRecord(row);
            else
                WriteOperation(row);
        }
    }

    private static string TypeOf(string written) => written switch
    {
        "" or "text" => "string",
        "map" => "Dictionary<string, string>",
        ['[', .. var item, ']'] => $"List<{TypeOf(item)}>",
        _ => written,
    };

    private static (string Type, string Name) Member(string written) =>
        written.Split(':') is [var name, var type] ? (TypeOf(type), name) : ("string", written);

    private void WriteRecord(Row row)
    {
        var parts = row.Read(@"(?:(\w+)\.)?(\w+)(?:=(\w+))? ?(.*)");
        string outer = parts[1].Value, name = parts[2].Value, members = parts[4].Value;
        if (outer != "")
            code.Block($"partial class {outer}", () => WriteClass(name, members));
        else if (row.Kind == "record")
            WriteClass(name, members);
        else
            WriteFrame(name, parts[3].Value, members);
    }

    private void WriteFrame(string name, string type, string members) =>
        code.Block($"public sealed partial class {name} : AbstractChatMessage", () =>
        {
            if (type != "")
                code.Line($"public {name}() => type = \"{type}\";");
            if (members == "") return;
            code.Line("public Data? data;");
            WriteClass("Data", members);
        });

    private void WriteClass(string name, string members) => code.Block($"public sealed partial class {name}", () =>
    {
        foreach (var (type, member) in members.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Member))
            code.Line($"public {type}{(type is "int" or "long" or "bool" ? "" : "?")} @{member};");
    });

    private void WriteOperation(Row row)
    {
        var parts = row.Read(@"(\S+) (\w+)\((.*)\)( json)?( anonymous)? -> (\S+)");
        var arguments = Table.Items(parts[3].Value).Select(Member).ToList();
        bool hasRequest = arguments.Exists(argument => argument.Name == "request"), isAnonymous = parts[5].Success;
        if (!isAnonymous)
            arguments.Insert(0, ("string", "userToken"));

        string answer = TypeOf(parts[6].Value);
        string address = "$\"{domain}" + Regex.Replace(parts[1].Value, @"\{(\w+)\}", "{Escape($1)}") + "\"";
        string headers = $"MakeHeader({(isAnonymous ? "null" : "userToken")}, {(parts[4].Success ? "true" : "false")})";
        string call = row.Kind switch
        {
            "GET" => $"GetWWW<{answer}>({address}, {headers}, {(hasRequest ? "ToDictionary(request)" : "null")})",
            "POST" => $"PostWWW<{answer}>({address}, {headers}, {(hasRequest ? "request" : "null")})",
            "DELETE" => $"DeleteWWW<{answer}>({address}, {headers})",
            _ => throw new FormatException($"{row.Place}: error: No row begins with '{row.Kind}'."),
        };
        string parameters = Code.List(arguments.Select(argument => $"{argument.Type} {argument.Name}"));
        code.Block("partial class QuibYumoService", () =>
            code.Line($"public Observable<DQuibServiceResponse<{answer}>> {parts[2]}({parameters}) => {call};"));
    }
}
