using System.Text.Json;

namespace VORNA.Network;

/// <summary>Reads the JSON texts that some records carry in a string field.</summary>
static class AttributeText
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    public static T? Read<T>(string text) where T : class => text.Length == 0 ? null : JsonSerializer.Deserialize<T>(text, options);
}
