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
/// class of each object, and is for scenes of skills.
/// </summary>
public static partial class JSON
{
    private static readonly JsonSerializerOptions Exchange = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        PropertyNameCaseInsensitive = true,
        Converters = { new TolerantJson.Text(), new TolerantJson.Enums(), new TolerantJson.Anything() },
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    private static readonly JsonSerializerOptions Objects = new()
    {
        IncludeFields = true,
        AllowOutOfOrderMetadataProperties = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(ReadKinds)
    };

    private static readonly JsonSerializerOptions NamedObjects = new(Objects)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(WriteClass)
    };

    /// <summary>The name of the module that follows a class in files that other tools have written.</summary>
    [GeneratedRegex("""("\$type"\s*:\s*"[^",]*),[^"]*""")] private static partial Regex Module { get; }

    public static T FromJson<T>(string json) => Json.Read<T>(json);
    public static void FromJsonOverwrite(string json, object target) => Json.ReadInto(json, target);
    public static string ToJson(object value, bool prettyPrint = false) => Json.Write(value, prettyPrint);

    /// <summary>Reads what others wrote, with the allowances of <see cref="TolerantJson"/>. An empty text gives the default.</summary>
    public static T FromJsonEx<T>(string json)
    {
        if (string.IsNullOrWhiteSpace(json)) return default!;
        using var text = JsonDocument.Parse(json);
        return WithoutNulls(text.RootElement).Deserialize<T>(Exchange)!;
    }

    public static string ToJsonEx(object value) => JsonSerializer.Serialize(value, value.GetType(), Exchange);

    /// <summary>
    /// A text can name a member's own class and those that it lists with <see cref="JsonDerivedTypeAttribute"/>, no other.
    /// </summary>
    /// <exception cref="JsonException">The text is no JSON, or names a class that isn't allowed there.</exception>
    public static T FromJsonObject<T>(string json) => JsonSerializer.Deserialize<T>(Module.Replace(json, "$1"), Objects)!;
    public static string ToJsonObject(object value) => JsonSerializer.Serialize(value, value.GetType(), NamedObjects);

    // A service may send null for a number; the member then keeps its initial value. Of a member written twice the last one holds.
    private static JsonNode? WithoutNulls(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array) return new JsonArray([.. element.EnumerateArray().Select(WithoutNulls)]);
        if (element.ValueKind != JsonValueKind.Object) return JsonValue.Create(element);
        var members = new JsonObject();
        foreach (var member in element.EnumerateObject())
            if (WithoutNulls(member.Value) is { } value) members[member.Name] = value;
        return members;
    }

    private static void ReadKinds(JsonTypeInfo type)
    {
        if (type.PolymorphismOptions?.DerivedTypes is not { } kinds) return;
        for (int i = 0; i < kinds.Count; i++) kinds[i] = new(kinds[i].DerivedType, kinds[i].DerivedType.Name);
        if (!type.Type.IsAbstract) kinds.Add(new(type.Type, type.Type.Name));
    }

    private static void WriteClass(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        type.PolymorphismOptions?.TypeDiscriminatorPropertyName = "$kind";   // never written; it only must not take the name below
        var name = type.CreateJsonPropertyInfo(typeof(string), "$type");
        name.Get = _ => $"{type.Type.Name}, {type.Type.Assembly.GetName().Name}";
        type.Properties.Insert(0, name);
    }
}
