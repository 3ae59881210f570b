using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// JSON in three variants. The plain methods use public and wired members, for stored data and tables. The Ex methods skip null members
/// in both directions, for web services. The Object methods add each object's class, for skill scenes.
/// </summary>
public static partial class JSON
{
    public static readonly JsonSerializerOptions JsonSerialzerSettings = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        PropertyNameCaseInsensitive = true,
        Converters = { new TolerantJson.Text(), new TolerantJson.Enums(), new TolerantJson.Anything() },
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    public static readonly JsonSerializerOptions JsonObjectSettings = new()
    {
        IncludeFields = true,
        AllowOutOfOrderMetadataProperties = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(ReadKinds)
    };

    private static readonly JsonSerializerOptions NamedObjects = new(JsonObjectSettings)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(WriteClass)
    };

    /// <summary>Matches the assembly name after a class name, as other tools write it.</summary>
    [GeneratedRegex("""("\$type"\s*:\s*"[^",]*),[^"]*""")] private static partial Regex Module { get; }

    public static T FromJson<T>(string json) => Json.Read<T>(json);
    public static void FromJsonOverwrite(string json, object target) => Json.ReadInto(json, target);
    public static string ToJson(object value, bool prettyPrint = false) => Json.Write(value, prettyPrint);

    /// <summary>Reads external JSON with the converters of <see cref="TolerantJson"/>. An empty string gives the default value.</summary>
    public static T FromJsonEx<T>(string json)
    {
        if (string.IsNullOrWhiteSpace(json)) return default!;
        using var text = JsonDocument.Parse(json);
        return WithoutNulls(text.RootElement).Deserialize<T>(JsonSerialzerSettings)!;
    }

    public static string ToJsonEx(object value) => JsonSerializer.Serialize(value, value.GetType(), JsonSerialzerSettings);

    /// <summary>
    /// The JSON may only name a member's declared class or one listed with <see cref="JsonDerivedTypeAttribute"/>.
    /// </summary>
    /// <exception cref="JsonException">The text isn't valid JSON, or names a class that isn't allowed there.</exception>
    public static T FromJsonObject<T>(string json) => JsonSerializer.Deserialize<T>(Module.Replace(json, "$1"), JsonObjectSettings)!;
    public static string ToJsonObject(object value) => JsonSerializer.Serialize(value, value.GetType(), NamedObjects);

    // Services may send null for a number; dropping it keeps the member's initial value. For duplicate members the last one wins.
    private static JsonNode? WithoutNulls(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            return new JsonArray([.. element.EnumerateArray().Select(WithoutNulls)]);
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
        // never written; renamed so that it doesn't clash with "$type" below
        type.PolymorphismOptions?.TypeDiscriminatorPropertyName = "$kind";
        var name = type.CreateJsonPropertyInfo(typeof(string), "$type");
        name.Get = _ => $"{type.Type.Name}, {type.Type.Assembly.GetName().Name}";
        type.Properties.Insert(0, name);
    }
}
