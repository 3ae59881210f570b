using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorna.StandIn;

/// <summary>All types that are read or written as JSON. Generating their code at build time saves about 50 ms at the start.</summary>
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true,
    RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(string))]
[JsonSerializable(typeof(Session))]
[JsonSerializable(typeof(Guest))]
[JsonSerializable(typeof(SignIn))]
[JsonSerializable(typeof(Grant))]
[JsonSerializable(typeof(PushState))]
[JsonSerializable(typeof(Receipt))]
[JsonSerializable(typeof(List<PendingPurchase>))]
[JsonSerializable(typeof(List<PostedScore>))]
[JsonSerializable(typeof(HashSet<long>))]
[JsonSerializable(typeof(Dictionary<string, Dictionary<string, string>>))]
[JsonSerializable(typeof(Notice[]))]
[JsonSerializable(typeof(Banner[]))]
[JsonSerializable(typeof(Board[]))]
[JsonSerializable(typeof(Document[]))]
[JsonSerializable(typeof(Product[]))]
[JsonSerializable(typeof(Person[]))]
sealed partial class Json : JsonSerializerContext
{
    public static T Read<T>(string text) => (T)(JsonSerializer.Deserialize(text, typeof(T), Default) ?? throw new JsonException("null"));

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, typeof(T), Default);
}
