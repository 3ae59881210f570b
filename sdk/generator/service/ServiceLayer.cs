namespace Vorna.Sdk.Generator;

/// <summary>
/// Generates the game's service layer: the responses, and each operation in the interface, service, substitute and proxy.
/// </summary>
sealed class ServiceLayer(Code code)
{
    private sealed record Operation(string Target, string Result, string Name, string Parameters, string Call, bool IsInProxy,
        string Substitute)
    {
        public string Arguments => Code.List(Table.Names(Parameters));
    }

    private const string ByHand = "hand";

    private readonly Dictionary<string, string[]> _responses = new() { ["DQuibResponse"] = [] };
    private readonly List<Operation> _operations = [];

    public void Write(string folder)
    {
        code.Line("using R3;");
        code.Line("using Vorna.Sdk;");
        code.Line("using VORNA.Quib;");
        code.Block("namespace VORNA.Quib", () =>
        {
            Read(Path.Combine(folder, "service.txt"));
            code.Block("public partial interface IQuibService", () => _operations.ForEach(operation => code.Line(Head(operation) + ";")));
            code.Block("public abstract partial class AbstractQuibService", () => _operations.ForEach(WriteService));
            code.Block("public sealed partial class QuibService_Editor", () => _operations.ForEach(WriteSubstitute));
            new WebClients(code).Write(Path.Combine(folder, "community.txt"));
            new WebClients(code).Write(Path.Combine(folder, "chat.txt"));
        });
        code.Block("namespace Vorna", () =>
            code.Block("public sealed partial class DQuibServiceProxy", () => _operations.ForEach(WriteProxy)));
    }

    private void Read(string file)
    {
        string target = "";
        foreach (var row in Table.Rows(file))
        {
            if (row.Kind is "response" or "cached")
                WriteResponse(row);
            else if (row.Kind == "on")
                target = row.Text;
            else
            {
                var parts = row.Read(@"(\w+)\((.*?)\)(?: calls (\S+(?:, \S+)*))?( inner)?(?: substitute (.+))?");
                _operations.Add(new Operation(target, row.Kind, parts[1].Value, parts[2].Value, parts[3].Value,
                    IsInProxy: !parts[4].Success, parts[5].Value));
            }
        }
    }

    private void WriteResponse(Row row)
    {
        var parts = row.Read(@"(\w+)\((.*)\)");
        string[] fields = Table.Items(parts[2].Value), names = Table.Names(parts[2].Value);
        bool isCached = row.Kind == "cached";
        _responses[parts[1].Value] = isCached ? ["isCache", .. names] : names;

        string parameters = Code.List([isCached ? "bool isSuccess, bool isCache" : "bool isSuccess", .. fields, "Error? error"]);
        string parent = isCached ? "DQuibPossibleCacheResponse(isSuccess, isCache, error)" : "DQuibResponse(isSuccess, error)";
        code.Block($"public sealed class {parts[1]}({parameters}) : {parent}", () =>
        {
            foreach (var (field, name) in fields.Zip(names))
                code.Line($"public {field.Split(' ')[0]} {Code.Pascal(name)} => {name};");
        });
    }

    private bool AnswersLater(Operation operation) => _responses.ContainsKey(operation.Result);

    private string Head(Operation operation) =>
        $"{(AnswersLater(operation) ? $"Observable<{operation.Result}>" : operation.Result)} {operation.Name}({operation.Parameters})";

    private void WriteService(Operation operation)
    {
        if (operation.Call == ByHand) return;
        string call = operation.Call != "" ? operation.Call : char.ToLowerInvariant(operation.Name[0]) + operation.Name[1..];
        if (!call.Contains('('))
            call += $"({Code.List(Table.Names(operation.Parameters).Concat(AnswersLater(operation) ? ["@"] : []))})";
        string otherwise = operation.Result switch
        {
            "void" or [.., '?'] => "",
            "string" => " ?? \"\"",
            [.., ']'] => " ?? []",
            _ => " ?? default",
        };
        string body = AnswersLater(operation) ? Asking(operation, call) : $"{operation.Target}?.{call}{otherwise}";
        code.Line($"public virtual {Head(operation)} => {body};");
    }

    private string Asking(Operation operation, string call)
    {
        string[] fields = _responses[operation.Result];
        string results = Code.List(["_isSuccess", .. fields.Select(field => "_" + field), "_error"]);
        string failure = Code.List(["false", .. fields.Select(_ => "default"), "error"]);
        call = call[..^1].Replace("@", $"({results}) => answer(new({results}))") + ", true)";
        return $"Ask({operation.Target}, error => new {operation.Result}({failure}), (target, answer) => target.{call})";
    }

    private void WriteSubstitute(Operation operation)
    {
        string? body = operation.Substitute switch
        {
            ByHand => null,
            "" when operation.Result == "void" => "{ }",
            "" when AnswersLater(operation) => $"=> Observable.Empty<{operation.Result}>();",
            "" => operation.Result == "string" ? "=> \"\";" : "=> default;",
            "success" => $"=> Observable.Return(new {operation.Result}(true, null));",
            "sandbox" => $"=> _testBillingService.{operation.Name}({operation.Arguments});",
            var value => AnswersLater(operation) ? $"=> Observable.Return<{operation.Result}>({value});" : $"=> {value};",
        };
        if (body != null)
            code.Line($"public {Head(operation)} {body}");
    }

    private void WriteProxy(Operation operation)
    {
        string call = $"QuibService.{operation.Name}({operation.Arguments})";
        if (operation.IsInProxy)
            code.Line($"public {Head(operation)} => {(AnswersLater(operation) ? $"Dumped({call})" : call)};");
    }
}
