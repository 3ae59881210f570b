namespace Vorna.Sdk.Generator;

/// <summary>The wrapper's side of the boundary: a class for each library, with a slot and an operation for each entry.</summary>
sealed class EntryClasses(Code code)
{
    // In the order in which their callbacks are registered with a library.
    private static readonly string[] Failures =
    [
        "Application", "Arithmetic", "DivideByZero", "IndexOutOfRange", "InvalidCast", "InvalidOperation", "IO", "NullReference",
        "OutOfMemory", "Overflow", "System",
    ];
    private static readonly string[] ArgumentFailures = ["Argument", "ArgumentNull", "ArgumentOutOfRange"];

    public void Write(Schema schema)
    {
        foreach (var library in schema.Libraries)
        {
            code.Line();
            code.Block($"public static unsafe partial class {library.EntryClass}", () =>
            {
                WriteChannels(library);
                foreach (var entry in library.Classes.SelectMany(owner => owner.Entries))
                    WriteEntry(entry);
            });
        }
    }

    private void WriteChannels(Library library)
    {
        static string Addresses(string[] failures, params string[] texts) => Code.List(
            failures.Select(kind => $"(nint)({Code.Function(texts, "void")})&SWIGExceptionHelper.SetPending{kind}Exception"));

        code.Line($"public const string {library.NameConstant} = \"{library.Name}\";");
        code.Line($"internal static readonly PendingFailure SWIGPendingException = new(typeof({library.EntryClass}));");
        code.Line($"internal static readonly Library Library = new({library.NameConstant}, \"{library.Suffix}\",");
        code.Line($"    [{Addresses(Failures, "nint")}],");
        code.Line($"    [{Addresses(ArgumentFailures, "nint", "nint")}]);");
        code.Line();
        code.Block("private static class SWIGExceptionHelper", () =>
        {
            foreach (string kind in Failures)
            {
                code.Line(Code.Callable);
                code.Line($"public static void SetPending{kind}Exception(nint message) =>");
                code.Line($"    SWIGPendingException.Set(new {kind}Exception(NativeText.Read(message), SWIGPendingException.Retrieve()));");
            }
            foreach (string kind in ArgumentFailures)
            {
                code.Line(Code.Callable);
                code.Line($"public static void SetPending{kind}Exception(nint message, nint paramName) =>");
                code.Line($"    SWIGPendingException.Set{kind}(NativeText.Read(message), NativeText.Read(paramName));");
            }
        });
    }

    private void WriteEntry(Entry entry)
    {
        var arguments = entry.NativeArguments.ToList();
        string slot = "_" + entry.Name;
        string function = Code.Function(arguments.Select(argument => argument.Type.Native), entry.Result?.Native ?? "void");
        string parameters = Code.List(arguments.Select(argument => $"{ParameterType(argument.Type)} {argument.Name}"));
        code.Line();
        code.Line($"private static nint {slot};");
        code.Block($"internal static {ResultType(entry.Result)} {entry.Name}({parameters})", () =>
        {
            code.Line($"var entry = ({function})({slot} != 0 ? {slot} : Library.Bind(ref {slot}, nameof({entry.Name})));");
            foreach (var text in arguments.Where(argument => argument.Type.Kind == Kind.Text))
                code.Line($"using var {text.Name}Copy = new NativeText({text.Name});");
            foreach (var size in arguments.Where(argument => argument.Type.Kind == Kind.Size))
                code.Line($"uint {size.Name}Value = 0;");
            if (entry.Result != null)
                code.Line($"{entry.Result.Native} result;");
            foreach (var bytes in arguments.Where(argument => argument.Type.Kind == Kind.Bytes))
                code.Line($"fixed (byte* {bytes.Name}Start = &MemoryMarshal.GetArrayDataReference({bytes.Name}))");
            code.Line($"{(entry.Result == null ? "" : "result = ")}entry({Code.List(arguments.Select(Passed))});");
            foreach (var (type, name) in arguments)
            {
                if (type.IsObject)
                    code.Line($"GC.KeepAlive({name}.Wrapper);");
                else if (type.Kind == Kind.Size)
                    code.Line($"{name} = {name}Value;");
            }
            if (entry.Result != null)
                code.Line($"return {Received(entry.Result.Kind)};");
        });
    }

    private static string ParameterType(DataType type) => type.Kind switch
    {
        Kind.Text => "string?",
        Kind.Enum => "int",
        Kind.Receiver => "nint",
        _ => type.IsObject || type.Kind == Kind.HeapText ? "HandleRef" : type.Name,
    };

    private static string ResultType(DataType? type) => type?.Kind switch
    {
        null => "void",
        Kind.Text or Kind.KeptText => "string?",
        Kind.Bool => "bool",
        _ => type.Native,
    };

    private static string Passed(Argument argument) => argument.Type.Kind switch
    {
        Kind.Bool => $"{argument.Name} ? 1 : 0",
        Kind.Text => $"{argument.Name}Copy.Address",
        Kind.Bytes => $"{argument.Name}Start",
        Kind.Size => $"&{argument.Name}Value",
        _ => argument.Type.IsObject || argument.Type.Kind == Kind.HeapText ? $"{argument.Name}.Handle" : argument.Name,
    };

    private static string Received(Kind kind) => kind switch
    {
        Kind.Bool => "result != 0",
        Kind.Text => "NativeText.Take(result)",
        Kind.KeptText => "NativeText.Read(result)",
        _ => "result",
    };
}
