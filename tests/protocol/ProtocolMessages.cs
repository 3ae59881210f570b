/*
 * Builds test messages by reflection, so new classes and fields are covered without changes here.
 * Fill sets the public fields of an object and Value makes one value for a type; they call each
 * other for nested records.
 */
using System.Collections;
using System.Reflection;
using Vorna.Protocol;
using XDR;

namespace Vorna.Tests;

/// <summary>Creates messages of any class with every field filled.</summary>
static class ProtocolMessages
{
    /// <summary>
    /// Single throws if the name is unknown or registered twice.
    /// </summary>
    public static IMessage New(string name) => MessageClass.All.Single(c => c.Name == name).Create();

    public static IMessage Filled(MessageClass type, Random random) => (IMessage)Fill(type.Create(), random);

    private static object Fill(object message, Random random)
    {
        foreach (var field in message.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            // The flag isn't part of the content, so it keeps its default.
            if (field.Name != "bSubMessageFlag")
                field.SetValue(message, Value(field.FieldType, random));
        }
        return message;
    }

    private static object Value(Type type, Random random)
    {
        if (type == typeof(int)) return random.Next(int.MinValue, int.MaxValue);
        if (type == typeof(long)) return random.NextInt64(long.MinValue, long.MaxValue);
        if (type == typeof(bool)) return random.Next(2) == 1;
        if (type == typeof(double)) return random.NextDouble();
        // Mixes characters of one, two and three UTF-8 bytes, so counting characters instead of
        // bytes shows up as a wrong length.
        if (type == typeof(string)) return "té日" + random.Next();
        object value = Activator.CreateInstance(type)!;
        if (value is IMessage) return Fill(value, random);
        var items = type.GetGenericArguments();
        for (int i = random.Next(1, 4); i > 0; i--)
        {
            // Assigning by key lets a repeated random key overwrite the earlier entry, where Add
            // would throw.
            if (value is IDictionary map)
                map[Value(items[0], random)] = Value(items[1], random);
            else
                ((IList)value).Add(Value(items[0], random));
        }
        return value;
    }
}
