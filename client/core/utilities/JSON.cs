using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Objects as JSON text, in three manners. The plain one writes public and wired members and is for what the game stores and for
/// tables. Ex leaves out null members, also when reading, and is for what is exchanged with web services. Object also tells the
/// class of members that can hold one of several, and is for scenes of skills.
/// </summary>
public static partial class JSON
{
    private static readonly JsonSerializerOptions Exchange = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    private static readonly Dictionary<Type, Type[]> Families = [];

    private static readonly JsonSerializerOptions Objects = new()
    {
        IncludeFields = true,
        AllowOutOfOrderMetadataProperties = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(TellKinds)
    };

    /// <summary>The name of the module that follows a class in files that other tools have written.</summary>
    [GeneratedRegex("""("\$type"\s*:\s*"[^",]*),[^"]*""")] private static partial Regex Module { get; }

    public static T FromJson<T>(string json) => Json.Read<T>(json);
    public static void FromJsonOverwrite(string json, object target) => Json.ReadInto(json, target);
    public static string ToJson(object value, bool prettyPrint = false) => Json.Write(value, prettyPrint);

    public static T FromJsonEx<T>(string json)
    {
        var text = JsonNode.Parse(json, documentOptions: new() { AllowDuplicateProperties = false });
        DropNulls(text);
        return text.Deserialize<T>(Exchange)!;
    }

    public static string ToJsonEx(object value) => JsonSerializer.Serialize(value, value.GetType(), Exchange);

    /// <summary>
    /// Lets texts name these classes where a member is a T. No other class can be made from a text. Call it before the first is read.
    /// </summary>
    public static void AllowKinds<T>(params Type[] kinds) => Families[typeof(T)] = kinds;

    /// <exception cref="JsonException">The text is no JSON, or names a class that isn't allowed there.</exception>
    public static T FromJsonObject<T>(string json) => JsonSerializer.Deserialize<T>(Module.Replace(json, "$1"), Objects)!;
    public static string ToJsonObject(object value) => JsonSerializer.Serialize(value, value.GetType(), Objects);

    // A service may send null for a number; the member then keeps its initial value.
    private static void DropNulls(JsonNode? node)
    {
        if (node is JsonArray list) list.ForEach(DropNulls);
        if (node is not JsonObject members) return;
        foreach (var (name, value) in members.ToArray())
            if (value == null) members.Remove(name);
            else DropNulls(value);
    }

    private static void TellKinds(JsonTypeInfo type)
    {
        if (!Families.TryGetValue(type.Type, out var kinds)) return;
        type.PolymorphismOptions = new() { TypeDiscriminatorPropertyName = "$type" };
        foreach (var kind in kinds) type.PolymorphismOptions.DerivedTypes.Add(new(kind, kind.Name));
    }
}
