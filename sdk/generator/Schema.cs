namespace Vorna.Sdk.Generator;

sealed record Schema(List<Library> Libraries, List<Enumeration> Enumerations);

sealed record Library(string Name, string EntryClass, string NameConstant, string Suffix)
{
    public List<Class> Classes { get; } = [];
}

/// <param name="Name">"Class.Name" for a nested enumeration.</param>
sealed record Enumeration(string Name, string[] Members);

enum ClassKind { Record, List, Object, Service }

sealed record Class(ClassKind Kind, string Name, string? Base, Words Words)
{
    public List<Entry> Entries { get; } = [];
    public List<Answer> Answers { get; } = [];
    public List<Argument> Fields { get; } = [];
    public DataType? Item { get; set; }

    public bool IsDeletable => Kind is ClassKind.Record or ClassKind.List || Words.Has("deletable");
}

sealed record Answer(string Name, Argument[] Results, Words Words);

sealed record Argument(DataType Type, string Name);

enum Role { Method, New, Delete, Upcast, Constant, Get, Set }

/// <summary>One export of a library.</summary>
/// <param name="Member">Its name within its class, such as "_getNotice".</param>
sealed record Entry(Class Owner, Role Role, string Member, Argument[] Arguments, DataType? Result, Words Words)
{
    /// <summary>Its index among the overloads of its name, or null if it isn't overloaded.</summary>
    public int? Overload { get; set; }

    /// <summary>The field that it reads or writes.</summary>
    public string? Field { get; init; }

    public string Name => Role switch
    {
        Role.New => $"new_{Owner.Name}",
        Role.Delete => $"delete_{Owner.Name}",
        Role.Upcast => $"{Owner.Name}_SWIGUpcast",
        Role.Constant or Role.Get => $"{Owner.Name}_{Member}_get",
        Role.Set => $"{Owner.Name}_{Member}_set",
        _ => $"{Owner.Name}_{Member}",
    } + (Overload == null ? "" : $"__SWIG_{Overload}");

    public bool IsStatic => Role is Role.New or Role.Upcast or Role.Constant || Words.Has("static");

    public bool IsChecked => Words.Has("check") || (!Words.Has("nocheck") && Arguments.Any(argument => argument.Type.CanBeRefused));

    public bool IsOwned => Role == Role.New || Words.Has("owned");

    public Argument? Callback => Arguments.FirstOrDefault(argument => argument.Type.Kind == Kind.Receiver);

    /// <summary>The native arguments: the object comes first, and each receiver is followed by a context.</summary>
    public IEnumerable<Argument> NativeArguments
    {
        get
        {
            if (!IsStatic) yield return new(new DataType(Kind.Object, Owner.Name), "self");
            foreach (var argument in Arguments)
            {
                yield return argument;
                if (argument.Type.Kind == Kind.Receiver)
                    yield return new(DataType.Pointer, "context");
            }
        }
    }
}

/// <summary>The modifiers after a declaration, such as "owned" or "as=name".</summary>
sealed class Words(IEnumerable<string> words)
{
    private readonly string[] _words = [.. words];

    public bool Has(string word) => _words.Contains(word);

    public string? Value(string name) =>
        _words.FirstOrDefault(word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];

    public Words With(string word) => new(_words.Append(word));
}
