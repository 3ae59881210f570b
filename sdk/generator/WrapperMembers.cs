namespace Vorna.Sdk.Generator;

/// <summary>The member of a wrapper class that calls one entry, wraps its result and raises its failure.</summary>
sealed class WrapperMembers(Code code, string entries, Class owner)
{
    public static string PublicName(Entry entry) => entry.Words.Value("as") ?? entry.Member.TrimStart('_');

    public static string TypeOfResult(DataType? type) => type?.Kind switch
    {
        null => "void",
        Kind.Text or Kind.KeptText => "string?",
        Kind.EnumArray => type.Name + "[]",
        _ => type.Name + (type.MayBeNull ? "?" : ""),
    };

    public static string Parameter(Argument argument) => argument.Type.Kind switch
    {
        Kind.Text or Kind.HeapText or Kind.Object => $"{argument.Type.Name}? {argument.Name}",
        Kind.EnumArray => $"{argument.Type.Name}[] {argument.Name}",
        Kind.Receiver => $"nint {argument.Name}, nint context",
        _ => $"{argument.Type.Name} {argument.Name}",
    };

    public void Write(Entry entry)
    {
        string parameters = Code.List(entry.Arguments.Select(Parameter)), result = TypeOfResult(entry.Result);
        switch (entry.Role)
        {
            case Role.New:
                code.Block($"public {owner.Name}({parameters}) : this({Call(entry)}, true)", () => WriteCheck(entry));
                break;
            case Role.Constant when entry.Words.Has("once"):
                code.Line($"private static {result}? _{entry.Member};");
                code.Line($"public static {result} {entry.Member} => _{entry.Member} ??= {Call(entry)};");
                break;
            case Role.Constant:
            case Role.Method when entry.Words.Has("property"):
                code.Line($"public static {result} {PublicName(entry)} => {Call(entry)};");
                break;
            case Role.Get:
                code.Block($"public {result} {entry.Member}", () =>
                {
                    code.Block("get", () => WriteBody(entry));
                    code.Block("set", () => WriteBody(owner.Entries.Single(other => other.Role == Role.Set && other.Field == entry.Field)));
                });
                break;
            case Role.Method:
                bool isPrivate = entry.Words.Has("private") || entry.Callback != null;
                string name = isPrivate ? entry.Member : PublicName(entry), access = isPrivate ? "private" : Access(entry);
                code.Block($"{access}{Modifiers(entry)} {result} {name}({parameters})", () => WriteBody(entry));
                break;
        }
    }

    private string Access(Entry entry) => owner.Kind == ClassKind.List && entry.Words.Has("override") ? "private protected" : "public";

    private string Modifiers(Entry entry)
    {
        if (entry.IsStatic) return " static";
        if (entry.Words.Has("override")) return " override";
        return entry.Words.Has("virtual") || owner.Words.Has("virtual") ? " virtual" : "";
    }

    private void WriteBody(Entry entry)
    {
        if (entry.Result == null)
        {
            code.Line(Call(entry) + ";");
        }
        else if (entry.Result.Kind is Kind.Object or Kind.This)
        {
            // A view references its container, so that the container isn't finalised while the view is in use.
            string holds = entry.IsOwned || entry.IsStatic ? "" : " { Container = this }";
            code.Line($"nint cPtr = {Call(entry)};");
            code.Line($"var result = {(entry.Result.MayBeNull ? "cPtr == 0 ? null : " : "")}" +
                $"new {entry.Result.Name}(cPtr, {(entry.IsOwned ? "true" : "false")}){holds};");
        }
        else if (entry.Result.Kind == Kind.EnumArray)
        {
            code.Line($"using var numbers = new IntList({Call(entry)}, true);");
            code.Line($"var result = numbers.Select(number => ({entry.Result.Name})number).ToArray();");
        }
        else
        {
            code.Line($"var result = {(entry.Result.Kind == Kind.Enum ? $"({entry.Result.Name})" : "")}{Call(entry)};");
        }
        WriteCheck(entry);
        if (entry.Result != null)
            code.Line("return result;");
    }

    private void WriteCheck(Entry entry)
    {
        if (entry.IsChecked)
            code.Line($"{entries}.SWIGPendingException.Check();");
    }

    private string Call(Entry entry) => $"{entries}.{entry.Name}({Code.List(entry.NativeArguments.Select(Passed))})";

    private static string Passed(Argument argument) => argument.Type.Kind switch
    {
        Kind.Object => argument.Name == "self" ? "swigCPtr" : $"{argument.Type.Name}.getCPtr({argument.Name})",
        Kind.EnumArray => $"IntList.getCPtr(IntList.Of({argument.Name}))",
        Kind.Enum => $"(int){argument.Name}",
        Kind.HeapText => $"new OsprellPINVOKE.SWIGStringMarshal({argument.Name}).swigCPtr",
        Kind.Size => $"out {argument.Name}",
        _ => argument.Name,
    };
}
