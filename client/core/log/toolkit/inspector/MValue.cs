using System.Collections;
using Vorna.Engine;

namespace VUdozid;

/// <summary>The result of reading a member or an entry, and its display text.</summary>
internal readonly record struct MValue(object? Object, string Text)
{
    /// <summary>A destroyed object counts as null. Any getter may throw: then the text names the exception.</summary>
    public static MValue Read(Func<object?> get)
    {
        try
        {
            object? value = get();
            return value is null or IDestroyable { IsDestroyed: true } ? new(null, "null") : new(value, Vorna.Debug.Text(value));
        }
        catch (Exception error) { return new(null, error.GetBaseException().GetType().Name); }
    }

    /// <summary>The text, shortened where it is only the full name of the value's type.</summary>
    public string ShortText
    {
        get
        {
            if (Object?.GetType() is not { } type || Text != type.ToString()) return Text;
            return Object is ICollection entries ? $"{NameOf(type)} ({entries.Count})" : NameOf(type);
        }
    }

    /// <summary>A type's name as it is written in code.</summary>
    public static string NameOf(Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>"
        : type.Name;
}
