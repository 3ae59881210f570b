using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Vorna.StandIn;

/// <summary>An object that is copied and compared deeply. Its data are its public settable properties.</summary>
abstract class Record : NativeObject
{
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> Data = [];

    public static T Copy<T>(T source) where T : Record
    {
        var copy = (T)Activator.CreateInstance(source.GetType())!;
        copy.Take(source, source.GetType());
        return copy;
    }

    /// <summary>Copies the properties of <typeparamref name="T"/>, but not those that a derived class adds.</summary>
    public static void CopyData<T>(T target, T source) where T : Record => target.Take(source, typeof(T));

    /// <summary>Changes the target in place, so that views of it stay valid.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public static T? Overwrite<T>(T? target, T? source) where T : Record
    {
        if (target != null && source != null)
        {
            target.Take(source, target.GetType());
            return target;
        }
        if (target != null)
            Objects.Release(target);
        return source == null ? null : Copy(source);
    }

    public virtual bool HasSameData(Record other) =>
        DataOf(GetType()).All(property => AreSame(property.GetValue(this), property.GetValue(other)));

    public bool HasOtherData(Record other) => !HasSameData(other);

    public override IEnumerable<NativeObject> Parts() => DataOf(GetType())
        .Where(property => property.PropertyType.IsSubclassOf(typeof(Record)))
        .Select(property => property.GetValue(this)).OfType<NativeObject>();

    protected static bool AreSame(object? one, object? other) =>
        one is Record record && other is Record second ? record.HasSameData(second) : Equals(one, other);

    protected virtual void Take(Record source, Type asType)
    {
        foreach (var property in DataOf(asType))
        {
            object? value = property.GetValue(source);
            bool isRecord = property.PropertyType.IsSubclassOf(typeof(Record));
            property.SetValue(this, isRecord ? Overwrite((Record?)property.GetValue(this), (Record?)value) : value);
        }
    }

    private static PropertyInfo[] DataOf(Type type) =>
        Data.GetOrAdd(type, static type => [.. type.GetProperties().Where(property => property.CanWrite)]);
}
