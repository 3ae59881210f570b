namespace Vorna.Sdk.Generator;

/// <summary>What a wrapper class needs for operations that answer later: callback types, receivers, and the two public overloads.</summary>
sealed class WrapperAnswers(Code code, Class owner)
{
    public void WriteCallbackType(Answer answer) =>
        code.Line($"public delegate void {answer.Name}CallbackDelegate({Code.List(answer.Results.Select(WrapperMembers.Parameter))});");

    public void WriteReceivers()
    {
        if (owner.Answers.Count > 0)
            code.Line("internal static readonly CallbackRegistry Callbacks = new();");
        foreach (var answer in owner.Answers)
        {
            if (!answer.Words.Has("outside"))
                WriteCallbackType(answer);
            var parameters = answer.Results.Select(result => $"{result.Type.Native} {result.Name}Value").Append("nint context");
            code.Line(Code.Callable);
            code.Block($"internal static void Wrapper{answer.Name}Callback({Code.List(parameters)}) => CallbackRegistry.Receive(() =>",
                () => WriteDelivery(answer), ");");
        }
    }

    public void WritePublicForms(Entry entry)
    {
        if (entry.Words.Value("hidden")?.Split(',').Contains($"{entry.Overload}") == true) return;
        var (registry, answer) = (entry.Callback!.Type.Name, entry.Callback.Type.Answer!);
        string receiver = Code.Function(answer.Results.Select(result => result.Type.Native).Append("nint"), "void");
        string name = WrapperMembers.PublicName(entry), head = $"public {WrapperMembers.TypeOfResult(entry.Result)} {name}";
        string parameters = Code.List(entry.Arguments.Select(
            argument => argument == entry.Callback ? $"{answer.Name}CallbackDelegate? callback" : WrapperMembers.Parameter(argument)));
        string passed = Code.List(entry.Arguments.Select(argument => argument != entry.Callback
            ? argument.Name
            : $"(nint)({receiver})&{registry}.Wrapper{answer.Name}Callback, {registry}.Callbacks.Register(callback, dispatcher)"));

        code.Line($"{head}({parameters}, bool dispatchCallbackOnMainThread{(owner.Words.Has("mainByDefault") ? " = true" : "")}) =>");
        code.Line($"    {name}({Code.List(entry.Arguments.Select(argument => argument.Name))}, " +
            "dispatchCallbackOnMainThread ? ThreadDispatcherHelper.Dispatcher : null);");
        code.Line($"{head}({parameters}, IThreadDispatcher? dispatcher) =>");
        code.Line($"    {entry.Member}({passed});");
    }

    private void WriteDelivery(Answer answer)
    {
        code.Line($"if (Callbacks.Take(context, out var dispatcher) is not {answer.Name}CallbackDelegate callback) return;");
        foreach (var (type, name) in answer.Results)
        {
            code.Line($"var {name} = " + type.Kind switch
            {
                Kind.Bool => $"{name}Value != 0;",
                Kind.Text => $"NativeText.Read({name}Value);",
                Kind.Object => $"{name}Value == 0 ? null : new {type.Name}({name}Value, false);",
                _ => $"({type.Name}){name}Value;",
            });
            if (type.IsObject)
                code.Line($"if (dispatcher != null && {name} != null) {name} = new {type.Name}({name});");
        }
        string call = $"callback({Code.List(answer.Results.Select(result => result.Name))})";
        code.Line($"if (dispatcher == null) {call};");
        code.Line($"else dispatcher.Dispatch(() => {call});");
    }
}
