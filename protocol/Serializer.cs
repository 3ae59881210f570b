/*
 * Turns strings, nested records and numbers into bytes and back on behalf of the message classes.
 * The length, save and load methods for a kind of value must agree byte for byte, or the announced
 * lengths and all later reads go wrong. The private generic Save and Load move single numbers, and
 * each Take advances the writer or reader. The array overloads handle only the items: the caller
 * deals with the count and creates an array of the right size before loading.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace XDR.Translator;

/// <summary>
/// The wire format: big-endian without padding; a string is its byte count followed by its bytes. The build generates the methods for
/// numbers (SaveInt, LoadInt, GetIntLength and so on).
/// </summary>
public static partial class Serializer
{
    /// <summary>
    /// Counts encoded bytes, not characters: "é" in UTF-8 takes 4 + 2 = 6. Null and empty text take
    /// only the four bytes of the count.
    /// </summary>
    public static int GetStringLength(string? text, string? encodingType = null) =>
        string.IsNullOrEmpty(text) ? 4 : 4 + Named(encodingType).GetByteCount(text);

    public static int GetStringLength(string?[] array, string? encodingType = null) =>
        array.Sum(text => GetStringLength(text, encodingType));

    /// <summary>
    /// Null is written like empty text, so it comes back from LoadString as "".
    /// </summary>
    public static void SaveString(MessageWriter writer, string? text, string? encodingType = null)
    {
        if (string.IsNullOrEmpty(text))
        {
            Save(writer, 0);
            return;
        }
        var encoding = Named(encodingType);
        // Needed before the text is encoded, both for the number in front and for reserving
        // exactly that much room.
        int count = encoding.GetByteCount(text);
        Save(writer, count);
        encoding.GetBytes(text, writer.Take(count));
    }

    public static void SaveString(MessageWriter writer, string?[] array, string? encodingType = null)
    {
        foreach (string? text in array)
            SaveString(writer, text, encodingType);
    }

    /// <summary>Reads a string. If its length exceeds the data, the remaining bytes are used.</summary>
    public static string LoadString(MessageReader reader, string? encodingType = null)
    {
        // The count is read first, so Room measures what lies behind it. With 10 bytes left, an
        // announced 50 becomes 10, and a negative count becomes 0. If fewer than four bytes are
        // left for the count itself, Load throws.
        int count = reader.Room(Load<int>(reader), 1);
        return count == 0 ? "" : Named(encodingType).GetString(reader.Take(count));
    }

    public static void LoadString(MessageReader reader, string[] array, string? encodingType = null)
    {
        for (int i = 0; i < array.Length; i++)
            array[i] = LoadString(reader, encodingType);
    }

    /// <summary>
    /// Measures the record as it is written inside another message, without an id, by raising its
    /// flag for the duration of the call.
    /// </summary>
    public static int GetMessageLength(IMessage record)
    {
        bool flag = record.GetSubMessageFlag();
        record.SetSubMessageFlag(true);
        int length = record.GetLength();
        record.SetSubMessageFlag(flag);
        return length;
    }

    public static int GetMessageLength(IMessage[] array) => array.Sum(GetMessageLength);

    public static void SaveMessage(MessageWriter writer, IMessage record)
    {
        // The earlier value is put back, not simply false, because the record may already be in
        // use as a part of another message. The finally block does this even if saving throws, so
        // the object's next use is unaffected.
        bool flag = record.GetSubMessageFlag();
        record.SetSubMessageFlag(true);
        try
        {
            record.Save(writer);
        }
        finally
        {
            record.SetSubMessageFlag(flag);
        }
    }

    public static void SaveMessage(MessageWriter writer, IMessage[] array)
    {
        foreach (var record in array)
            SaveMessage(writer, record);
    }

    /// <summary>
    /// Fills the given record in place, with the flag raised so that no id is expected in the data.
    /// </summary>
    public static void LoadMessage(MessageReader reader, IMessage record)
    {
        bool flag = record.GetSubMessageFlag();
        record.SetSubMessageFlag(true);
        try
        {
            record.Load(reader);
        }
        finally
        {
            record.SetSubMessageFlag(flag);
        }
    }

    /// <summary>
    /// The elements must already exist, because each one is loaded in place and none is created
    /// here.
    /// </summary>
    public static void LoadMessage(MessageReader reader, IMessage[] array)
    {
        foreach (var record in array)
            LoadMessage(reader, record);
    }

    /// <summary>
    /// Without a name, the platform's default applies, which is UTF-8 on modern .NET. An unknown
    /// name makes GetEncoding throw. Measuring, saving and loading a text must use the same name.
    /// </summary>
    private static Encoding Named(string? encodingType) => encodingType switch
    {
        "utf-8" => Encoding.UTF8,
        null or "" => Encoding.Default,
        _ => Encoding.GetEncoding(encodingType),
    };

    // The size is a JIT-time constant, so only one branch remains for each type.
    private static void Save<T>(MessageWriter writer, T value) where T : unmanaged
    {
        // Reserves exactly the value's size, so nothing is aligned or padded. The int 258 becomes
        // the bytes 0, 0, 1, 2.
        var room = writer.Take(Unsafe.SizeOf<T>());
        switch (Unsafe.SizeOf<T>())
        {
            case 1: room[0] = Unsafe.BitCast<T, byte>(value); break;
            case 2: BinaryPrimitives.WriteUInt16BigEndian(room, Unsafe.BitCast<T, ushort>(value)); break;
            case 4: BinaryPrimitives.WriteUInt32BigEndian(room, Unsafe.BitCast<T, uint>(value)); break;
            // Meant for eight bytes; BitCast throws for a type of any other size that ends up
            // here.
            default: BinaryPrimitives.WriteUInt64BigEndian(room, Unsafe.BitCast<T, ulong>(value)); break;
        }
    }

    private static T Load<T>(MessageReader reader) where T : unmanaged
    {
        var data = reader.Take(Unsafe.SizeOf<T>());
        // Any byte but 0 counts as true. Copying the byte's bits straight into a bool could yield
        // a value that is not equal to true.
        if (typeof(T) == typeof(bool)) return Unsafe.BitCast<bool, T>(data[0] != 0);
        return Unsafe.SizeOf<T>() switch
        {
            1 => Unsafe.BitCast<byte, T>(data[0]),
            2 => Unsafe.BitCast<ushort, T>(BinaryPrimitives.ReadUInt16BigEndian(data)),
            4 => Unsafe.BitCast<uint, T>(BinaryPrimitives.ReadUInt32BigEndian(data)),
            _ => Unsafe.BitCast<ulong, T>(BinaryPrimitives.ReadUInt64BigEndian(data)),
        };
    }

    private static void SaveAll<T>(MessageWriter writer, T[] array) where T : unmanaged
    {
        foreach (var value in array)
            Save(writer, value);
    }

    /// <summary>
    /// The array's length decides how many values are read, and running out of data throws
    /// part-way.
    /// </summary>
    private static void LoadAll<T>(MessageReader reader, T[] array) where T : unmanaged
    {
        for (int i = 0; i < array.Length; i++)
            array[i] = Load<T>(reader);
    }
}
