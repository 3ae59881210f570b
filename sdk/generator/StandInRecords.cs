namespace Vorna.Sdk.Generator;

/// <summary>The stand-in's own enumerations, records and lists. Like a real native library, it shares no type with the wrapper.</summary>
sealed class StandInRecords(Code code)
{
    /// <summary>Nested enumerations are flattened here: "NotificationInfoStatus".</summary>
    public static string NameOf(DataType type) => type.Name.Replace(".", "");

    public void Write(Schema schema)
    {
        foreach (var (name, members) in schema.Enumerations)
            code.Line($"enum {name.Replace(".", "")} {{ {Code.List(members)} }}");
        foreach (var owner in schema.Libraries.SelectMany(library => library.Classes))
        {
            if (owner.Kind == ClassKind.List)
                code.Line($"sealed class {owner.Name} : Sequence<{owner.Name}, {owner.Item!.Name}>;");
            else if (owner.Kind == ClassKind.Record)
                code.Block($"partial class {owner.Name} : {owner.Base ?? "Record"}", () => owner.Fields.ForEach(WriteField));
        }
    }

    private void WriteField(Argument field) => code.Line(field.Type switch
    {
        { Kind: Kind.Text } => $"public string {field.Name} {{ get; set; }} = \"\";",
        { Kind: Kind.Object, MayBeNull: true } => $"public {field.Type.Name}? {field.Name} {{ get; set; }} = new();",
        { Kind: Kind.Object } => $"public {field.Type.Name} {field.Name} {{ get; set; }} = new();",
        _ => $"public {NameOf(field.Type)} {field.Name} {{ get; set; }}",
    });
}
