namespace Vorna.Sdk.Generator;

/// <summary>
/// The stand-in's side of the boundary: a C function for each entry. It turns addresses into objects, calls the method of the entry's
/// name, and lets no exception out. The shorter overloads of an entry rely on that method's optional parameters.
/// </summary>
sealed class StandInExports(Code code)
{
    public void Write(Schema schema)
    {
        foreach (var library in schema.Libraries)
        {
            code.Line();
            code.Block($"static unsafe class {library.Suffix}Exports", () =>
            {
                WriteRegistrations(library.Suffix);
                foreach (var entry in library.Classes.SelectMany(owner => owner.Entries))
                    WriteEntry(entry);
            });
        }
        code.Line();
        code.Block("public static partial class Exports", () =>
        {
            code.Line("private static readonly Dictionary<string, Type> Libraries = new() {");
            foreach (var library in schema.Libraries)
                code.Line($"    [\"{library.Name}\"] = typeof({library.Suffix}Exports),");
            code.Line("};");
            var later = schema.Libraries.SelectMany(library => library.Classes).SelectMany(owner => owner.Entries)
                .Where(entry => entry.Callback != null).Select(entry => $"\"{OperationOf(entry)}\"").Distinct();
            code.Line($"private static readonly string[] LaterOperations = [{Code.List(later)}];");
        });
    }

    private static string MethodOf(Entry entry) => entry.Words.Value("by") ?? Code.Pascal(WrapperMembers.PublicName(entry));

    /// <summary>The name under which a failure can be simulated for it.</summary>
    private static string OperationOf(Entry entry) => char.ToLowerInvariant(MethodOf(entry)[0]) + MethodOf(entry)[1..];

    private void WriteRegistrations(string suffix)
    {
        code.Line("private static readonly Caller Caller = new();");
        foreach (var (name, count) in new[] { ("ExceptionCallbacks", 11), ("ExceptionArgumentCallbacks", 3), ("StringCallback", 1) })
        {
            var callbacks = Enumerable.Range(0, count).Select(index => $"callback{index}").ToList();
            code.Line(Code.Callable);
            code.Line($"public static void SWIGRegister{name}_{suffix}({Code.List(callbacks.Select(callback => "nint " + callback))}) =>");
            code.Line($"    Caller.{name} = {(count == 1 ? callbacks[0] : $"[{Code.List(callbacks)}]")};");
        }
    }

    private void WriteEntry(Entry entry)
    {
        string parameters = Code.List(entry.NativeArguments.Select(argument => $"{argument.Type.Native} {argument.Name}"));
        code.Line();
        code.Line(Code.Callable);
        code.Block($"public static {entry.Result?.Native ?? "void"} Osprell_{entry.Name}({parameters})", () =>
        {
            code.Block("try", () => code.Block("lock (Objects.Gate)", () => WriteBody(entry)));
            code.Block("catch (Exception failure)", () =>
            {
                code.Line($"Caller.{(entry.IsChecked ? "Report" : "Ignore")}(failure);");
                if (entry.Result != null)
                    code.Line("return default;");
            });
        });
    }

    private void WriteBody(Entry entry)
    {
        // Heap strings come first: they must be freed even if another argument is rejected.
        var arguments = entry.Arguments.Where(argument => argument != entry.Callback).ToList();
        foreach (var argument in arguments.OrderBy(argument => argument.Type.Kind != Kind.HeapText))
            code.Line($"var {argument.Name}Value = {Taken(argument, isKept: entry.Callback != null)};");
        var values = arguments.Select(argument => argument.Name + "Value").ToList();
        string owner = entry.Owner.Name, self = $"Objects.Find<{owner}>(self, \"self\")";
        string target = entry.IsStatic ? owner : self;
        string method = MethodOf(entry);
        if (entry.Callback != null)
        {
            WriteLaterAnswer(entry, self, method, values);
            return;
        }

        string work = entry switch
        {
            { Role: Role.Delete } => $"Objects.Delete<{owner}>(self)",
            { Role: Role.Upcast } => "Objects.BasePartOf(derived)",
            { Role: Role.Constant } => $"{owner}.{entry.Member}",
            { Role: Role.New, Arguments: [var source] } when source.Type.Name == owner => $"Record.Copy({values[0]})",
            { Role: Role.New } when entry.Words.Value("by") == null => $"new {owner}({Code.List(values)})",
            { Member: "CopyData" } => $"Record.CopyData<{owner}>({self}, {values[0]})",
            { Field: not null, Arguments: [] } => $"{self}.{entry.Field}",
            { Field: not null, Arguments: [{ Type.IsObject: true }] } =>
                $"{self}.{entry.Field} = Record.Overwrite({self}.{entry.Field}, {values[0]})",
            { Field: not null } => $"{self}.{entry.Field} = {values[0]}",
            _ => $"{target}.{method}({Code.List(values)})",
        };
        if (entry.Result == null || entry.Result.Kind == Kind.This)
            code.Line(work + ";");
        if (entry.Result != null)
            code.Line($"return {Given(entry.Result, work, entry.IsOwned)};");
    }

    private void WriteLaterAnswer(Entry entry, string self, string method, List<string> values)
    {
        // An entry that can't throw for a bad address reports it in its answer.
        if (entry.IsChecked)
            code.Line($"var target = {self};");
        if (entry.Result != null)
        {
            code.Line("int number = Worker.NextNumber();");
            values.Insert(0, "number");
        }
        var results = entry.Callback!.Type.Answer!.Results;
        var payload = results.Where(result => result.Name is not ("isSuccess" or "error")).ToList();
        string Lent(Argument result) => result.Name switch
        {
            "isSuccess" => "error == null ? 1 : 0",
            "error" => "loan.Of(error)",
            _ => Loaned(result.Type, payload.Count == 1 ? "answer" : $"answer.Item{payload.IndexOf(result) + 1}"),
        };
        string receiver = Code.Function(results.Select(result => result.Type.Native).Append("nint"), "void");
        code.Line($"Worker.Running.Answer(\"{OperationOf(entry)}\",");
        code.Line($"    () => {(entry.IsChecked ? "target" : self)}.{method}({Code.List(values)}),");
        code.Line($"    (loan, {(payload.Count > 0 ? "answer, " : "")}error) => " +
            $"(({receiver})Caller.Function(callback))({Code.List(results.Select(Lent).Append("context"))}));");
        if (entry.Result != null)
            code.Line("return number;");
    }

    /// <param name="isKept">The work continues after the entry has returned, when the caller may have released the argument.</param>
    private static string Taken(Argument argument, bool isKept)
    {
        var (type, name) = argument;
        string found = $"Objects.Find<{(type.Kind == Kind.EnumArray ? "IntList" : type.Name)}>({name}, \"{name}\")";
        return type.Kind switch
        {
            Kind.Bool => $"{name} != 0",
            Kind.Enum => $"({StandInRecords.NameOf(type)}){name}",
            Kind.Text => $"Caller.ReadText({name}, \"{name}\")",
            Kind.HeapText => $"Caller.TakeText({name})",
            Kind.EnumArray => $"{found}.Select(number => ({type.Name})number).ToArray()",
            Kind.Object => (type.MayBeNull ? $"{name} == 0 ? null : " : "") + (isKept ? $"Record.Copy({found})" : found),
            _ => name,
        };
    }

    private static string Given(DataType type, string value, bool isOwned) => type.Kind switch
    {
        Kind.This => "self",
        Kind.Bool => $"{value} ? 1 : 0",
        Kind.Enum => $"(int){value}",
        Kind.Text => $"Caller.GiveText({value})",
        Kind.KeptText => $"Caller.KeepText({value})",
        Kind.EnumArray => $"Objects.Give(IntList.Of({value}.Select(member => (int)member)))",
        Kind.Object => $"Objects.{(isOwned ? "Give" : "AddressOf")}({value})",
        _ => value,
    };

    private static string Loaned(DataType type, string value) =>
        type.Kind is Kind.Object or Kind.Text ? $"loan.Of({value})" : Given(type, value, isOwned: false);
}
