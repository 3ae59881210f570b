/*
 * Converts between objects and JSON text with the help of WiredMember, which lists a type's
 * members and gets and sets them. Write goes by the value at hand: what has no form of its own
 * becomes an object with a property for each member. Read goes by the declared type; for objects
 * it calls Fill, which calls Read again for each member it finds and passes the current value
 * along. Nested objects are therefore updated in place, while lists, arrays and dictionaries are
 * built anew.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Vorna.Engine;

/// <summary>
/// Serialises objects as JSON: public and wired members in declaration order, enums as numbers. When reading, a member that is missing
/// or null keeps its initial value and an unknown one is ignored.
/// </summary>
public static class Json
{
    public static string Write(object value, bool readable = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        // The block has to end before the buffer is read, because disposing the writer flushes its
        // last bytes.
        using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions
        {
            Indented = readable,
            Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        }))
            Write(writer, value, value.GetType());
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <exception cref="JsonException">The text is not valid JSON, or a member has the wrong type.</exception>
    public static T Read<T>(string text)
    {
        using var document = JsonDocument.Parse(text);
        // A bare null in the text has no value for a class and throws here; a string becomes ""
        // and a value type its default.
        return (T)(Read(document.RootElement, typeof(T), null) ?? throw new JsonException("The text is empty."));
    }

    /// <summary>Overwrites only the members that appear in the text.</summary>
    public static void ReadInto(string text, object target)
    {
        using var document = JsonDocument.Parse(text);
        Fill(document.RootElement, target);
    }

    /// <summary>
    /// The type matters only for null, where the value can't tell: a null string member is written
    /// as "". Items of lists and dictionaries pass their own type, so a null string among them is
    /// written as null.
    /// </summary>
    private static void Write(Utf8JsonWriter writer, object? value, Type type)
    {
        switch (value)
        {
            case null when type == typeof(string): writer.WriteStringValue(""); return;
            case null: writer.WriteNullValue(); return;
            case string text: writer.WriteStringValue(text); return;
            case bool flag: writer.WriteBooleanValue(flag); return;
            // JSON has no notation for NaN or infinity, and the writer would throw.
            case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : 0); return;
            case double number: writer.WriteNumberValue(double.IsFinite(number) ? number : 0); return;
            case Enum or int or long or short or byte or sbyte or ushort or uint: writer.WriteNumberValue(Convert.ToInt64(value)); return;
            // Kept apart from the other integers, since Convert.ToInt64 overflows above
            // long.MaxValue.
            case ulong number: writer.WriteNumberValue(number); return;
            case Color color:
                var bytes = color.ToSkia();
                // Alpha comes last: opaque red is #ff0000ff.
                writer.WriteStringValue($"#{bytes.Red:x2}{bytes.Green:x2}{bytes.Blue:x2}{bytes.Alpha:x2}");
                return;
            // Must come before the case for lists, as a dictionary can be enumerated too.
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in map)
                {
                    object key = entry.Key is Enum named ? Convert.ToInt64(named) : entry.Key;
                    writer.WritePropertyName(Convert.ToString(key, CultureInfo.InvariantCulture)!);
                    Write(writer, entry.Value, entry.Value?.GetType() ?? typeof(object));
                }
                writer.WriteEndObject();
                return;
            // Something that can be enumerated but is no ICollection may have wired members; it is
            // then written as an object, so that they aren't lost.
            case IEnumerable list when value is ICollection || !WiredMember.Of(value.GetType()).Any():
                writer.WriteStartArray();
                foreach (var item in list) Write(writer, item, item?.GetType() ?? typeof(object));
                writer.WriteEndArray();
                return;
        }
        writer.WriteStartObject();
        foreach (var member in WiredMember.Of(value!.GetType()))
        {
            writer.WritePropertyName(member.Name);
            Write(writer, member.Get(value), member.Type);
        }
        writer.WriteEndObject();
    }

    /// <summary>
    /// The old value is what the member holds now, or null for the root and for items of
    /// collections. It is the fallback for null and the instance that an object is read into.
    /// </summary>
    private static object? Read(JsonElement element, Type type, object? old)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Without an old value, null gives a value type its default and a class null.
        if (element.ValueKind == JsonValueKind.Null)
            return type == typeof(string) ? "" : old ?? (type.IsValueType ? Activator.CreateInstance(type) : null);
        try
        {
            // Other tokens are kept as they are written, so the number 12.50 becomes the string
            // "12.50".
            if (type == typeof(string))
                return element.ValueKind == JsonValueKind.String ? element.GetString() : element.GetRawText();
            // Numbers are accepted as flags: 0 is false, anything else true.
            if (type == typeof(bool))
                return element.ValueKind == JsonValueKind.Number ? element.GetDouble() != 0 : element.GetBoolean();
            if (type == typeof(Color)) return Color.Parse(element.GetString()!);
            if (type.IsEnum) return Enum.ToObject(type, element.GetInt64());
            if (type == typeof(float)) return element.GetSingle();
            if (type == typeof(double)) return element.GetDouble();
            // Only integers get this far in practice. Going through decimal accepts 3.0 as 3 and
            // rounds 2.5 to 2, the even neighbour; 300 for a byte overflows and is reported below.
            if (type.IsPrimitive)
                return Convert.ChangeType(element.GetDecimal(), type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException or OverflowException)
        {
            throw new JsonException($"{element.GetRawText()} is not a valid {type.Name}.", error);
        }
        if (type.IsArray) return ReadArray(element, type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in Items(element)) list.Add(Read(item, type.GetGenericArguments()[0], null));
            return list;
        }
        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            var (key, value) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
            foreach (var entry in Expect(element, JsonValueKind.Object).EnumerateObject())
            {
                // Enum.Parse takes numbers as well as names, so it understands the numeric keys
                // that Write produces. A repeated key overwrites the earlier entry.
                object name = key.IsEnum ? Enum.Parse(key, entry.Name) : Convert.ChangeType(entry.Name, key, CultureInfo.InvariantCulture);
                map[name] = Read(entry.Value, value, null);
            }
            return map;
        }
        // A struct arrives here as a boxed copy, so filling it doesn't change its owner until Fill
        // stores the returned value.
        var target = old ?? Activator.CreateInstance(type)!;
        Fill(element, target);
        return target;
    }

    private static Array ReadArray(JsonElement element, Type item)
    {
        var array = Array.CreateInstance(item, Expect(element, JsonValueKind.Array).GetArrayLength());
        int i = 0;
        foreach (var one in element.EnumerateArray()) array.SetValue(Read(one, item, null), i++);
        return array;
    }

    private static JsonElement.ArrayEnumerator Items(JsonElement element) => Expect(element, JsonValueKind.Array).EnumerateArray();

    private static JsonElement Expect(JsonElement element, JsonValueKind kind) =>
        element.ValueKind == kind ? element : throw new JsonException($"An {kind} was expected, not {element.ValueKind}.");

    private static void Fill(JsonElement element, object target)
    {
        Expect(element, JsonValueKind.Object);
        // Goes through the members rather than the properties, which is why unknown properties are
        // ignored and missing ones leave their member untouched. Reading {"Volume":0.5} into a new
        // Cue changes Volume and leaves Voices at 4.
        foreach (var member in WiredMember.Of(target.GetType()))
            if (element.TryGetProperty(member.Name, out var value)) member.Set(target, Read(value, member.Type, member.Get(target)));
    }
}
