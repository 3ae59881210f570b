/*
 * Lets the serializer read loosely typed JSON through three converters: one for strings, one for
 * enumerations and one for members typed object. The serializer picks a converter by the member's
 * type. Enums builds a matching Of<T> for the enumeration type it is asked for, and Anything hands
 * nested objects and arrays back to the serializer with the same options, so that it also reads
 * their contents.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorna;

/// <summary>Lenient converters for JSON from external services. They don't change how values are written.</summary>
internal static class TolerantJson
{
    /// <summary>Accepts a number or boolean where a string is expected.</summary>
    public sealed class Text : JsonConverter<string>
    {
        /// <summary>
        /// Raw text keeps a number exactly as it was sent, so 1.50 becomes "1.50" rather than
        /// "1.5".
        /// </summary>
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => JsonElement.ParseValue(ref reader).GetRawText(),
            _ => reader.GetString(),
        };

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    /// <summary>An enumeration is read by number or by name.</summary>
    public sealed class Enums : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsEnum;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type))!;

        private sealed class Of<T> : JsonConverter<T> where T : struct, Enum
        {
            public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
            {
                // ToString gives a string's content without quotes and a number's digits, so 2 and
                // "2" parse alike. A number without a named member is accepted too; an unknown
                // name throws.
                string text = JsonElement.ParseValue(ref reader).ToString();
                return Enum.TryParse(text, ignoreCase: true, out T value)
                    ? value
                    : throw new JsonException($"'{text}' is not a valid {type.Name}.");
            }

            public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
                writer.WriteRawValue(value.ToString("D"));
        }
    }

    /// <summary>Reads a member of type object as plain strings, numbers, booleans, lists and dictionaries.</summary>
    public sealed class Anything : JsonConverter<object>
    {
        /// <summary>
        /// Whole numbers that fit become long, others double: 3 stays a long and 3.5 is a double.
        /// The cast to object is needed, because without it the conditional would turn the long
        /// into a double.
        /// </summary>
        public override object? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.StartObject => JsonSerializer.Deserialize<Dictionary<string, object>>(ref reader, options),
            JsonTokenType.StartArray => JsonSerializer.Deserialize<List<object>>(ref reader, options),
            JsonTokenType.Number => reader.TryGetInt64(out long whole) ? whole : (object)reader.GetDouble(),
            JsonTokenType.String => reader.GetString(),
            _ => reader.GetBoolean(),
        };

        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
        {
            // A plain object has to be handled here, since serializing it by its runtime type
            // would lead back to this converter without end.
            if (value.GetType() == typeof(object)) writer.WriteRawValue("{}");
            else JsonSerializer.Serialize(writer, value, value.GetType(), options);
        }
    }
}
