namespace Vorna.Sdk.Generator;

/// <summary>The classes that the game uses. They are partial: special cases are written by hand.</summary>
sealed class WrapperClasses(Code code)
{
    private readonly HashSet<string> _outsideCallbacks = [];

    public void Write(Schema schema)
    {
        foreach (var (name, members) in schema.Enumerations)
        {
            string declaration = $"public enum {name.Split('.')[^1]} {{ {Code.List(members)} }}";
            code.Line(name.Split('.') is [var owner, _] ? $"partial class {owner} {{ {declaration} }}" : declaration);
        }
        foreach (var library in schema.Libraries)
        {
            foreach (var owner in library.Classes)
                WriteClass(library.EntryClass, owner);
        }
    }

    private void WriteClass(string entries, Class owner)
    {
        var answers = new WrapperAnswers(code, owner);
        var members = new WrapperMembers(code, entries, owner);
        code.Line();
        foreach (var answer in owner.Answers.Where(answer => answer.Words.Has("outside") && _outsideCallbacks.Add(answer.Name)))
            answers.WriteCallbackType(answer);
        code.Block($"public unsafe partial class {owner.Name} : {Bases(owner)}", () =>
        {
            WriteHandle(entries, owner);
            if (owner.Kind == ClassKind.List)
                WriteList(owner);
            if (owner.Kind == ClassKind.Service)
                WriteService(owner);
            answers.WriteReceivers();
            foreach (var entry in owner.Entries.Where(entry => !entry.Words.Has("entry")))
            {
                members.Write(entry);
                if (entry.Callback != null)
                    answers.WritePublicForms(entry);
            }
        });
    }

    private static string Bases(Class owner) => owner.Kind switch
    {
        ClassKind.List when owner.Item!.IsObject => $"NativeList<{owner.Item.Name}>",
        ClassKind.List => $"NativeList<{owner.Item!.Name}>, IList<{owner.Item.Name}>",
        ClassKind.Service => $"Service, IService<{owner.Name}>",
        _ => owner.Base ?? "NativeObject",
    };

    private void WriteHandle(string entries, Class owner)
    {
        string name = owner.Name;
        if (owner.Base == null)
        {
            code.Line($"protected internal {name}(nint cPtr, bool cMemoryOwn) : base(cPtr, cMemoryOwn) {{ }}");
        }
        else
        {
            code.Line($"internal {name}(nint cPtr, bool cMemoryOwn) : base({entries}.{name}_SWIGUpcast(cPtr), cMemoryOwn) =>");
            code.Line("    DerivedCPtr = new(this, cPtr);");
            code.Line("private new HandleRef swigCPtr => DerivedCPtr;");
        }
        code.Line($"internal static HandleRef getCPtr({name}? obj) => obj == null ? default : obj.swigCPtr;");
        if (!owner.IsDeletable) return;
        code.Line($"private protected override void Delete() => {entries}.delete_{name}(swigCPtr);");
        if (owner.Base == null)
            code.Line($"~{name}() => DisposeFromFinalizer();");
    }

    private void WriteList(Class list)
    {
        string name = list.Name, item = list.Item!.Name;
        code.Line($"public {name}(System.Collections.IEnumerable c) : this() => AddEach(c, Add);");
        code.Line($"public override {name}Enumerator GetEnumerator() => new(this);");
        code.Line($"public sealed class {name}Enumerator({name} list) : NativeEnumerator<{item}>(() => list.Count, index => list[index]);");
    }

    private void WriteService(Class service)
    {
        code.Line($"public {service.Name}(nint cPtr) : this(cPtr, false) {{ }}");
        code.Line($"public static ServiceType serviceType() => ServiceType.{service.Words.Value("is")};");
        code.Line($"static {service.Name} IService<{service.Name}>.Borrow(nint cPtr) => new(cPtr);");
    }
}
