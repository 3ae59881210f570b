using System.Text.Json;
using System.Text.Json.Serialization;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Objects as JSON text, in two manners. The plain one writes public and wired members and is for what the game stores and for
/// tables; the other (Ex) leaves out null members and is for what is exchanged with web services.
/// </summary>
public static class JSON
{
    private static readonly JsonSerializerOptions Exchange = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    public static T FromJson<T>(string json) => Json.Read<T>(json);
    public static void FromJsonOverwrite(string json, object target) => Json.ReadInto(json, target);
    public static string ToJson(object value, bool prettyPrint = false) => Json.Write(value, prettyPrint);

    public static T FromJsonEx<T>(string json) => JsonSerializer.Deserialize<T>(json, Exchange)!;
    public static string ToJsonEx(object value) => JsonSerializer.Serialize(value, value.GetType(), Exchange);
}
