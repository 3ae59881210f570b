/*
 * Wraps either a field or a property, so that callers can read, write or build expressions without
 * knowing which it is. Of gathers the members of a class and its bases by reflection and caches
 * the array by type. Find searches that array and relies on its order, base members first. The
 * cached array itself is handed out, so callers must not change it.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Vorna.Engine;

/// <summary>A field or property that templates can set and that is copied with its object.</summary>
public sealed class WiredMember
{
    private static readonly ConcurrentDictionary<Type, WiredMember[]> Known = [];
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    private MemberInfo Info => (MemberInfo?)_field ?? _property!;

    public string Name { get; }
    public Type Type { get; }

    private WiredMember(FieldInfo field) => (_field, Name, Type) = (field, field.Name, field.FieldType);
    private WiredMember(PropertyInfo property) => (_property, Name, Type) = (property, property.Name, property.PropertyType);

    /// <summary>Its type allows null ("Button?"), so templates may leave it out.</summary>
    public bool MayBeEmpty => Type.IsValueType || Nullability.ReadState != NullabilityState.NotNull;

    private NullabilityInfo Nullability =>
        _field != null ? new NullabilityInfoContext().Create(_field) : new NullabilityInfoContext().Create(_property!);

    public bool Has<T>() where T : Attribute => Info.IsDefined(typeof(T));

    /// <summary>
    /// Properties count as writable without a check, so a wired one needs a setter for
    /// Expression.Assign to accept it.
    /// </summary>
    internal bool CanWrite => _field == null || !_field.IsInitOnly;

    internal Expression On(Expression owner) => _field != null ? Expression.Field(owner, _field) : Expression.Property(owner, _property!);

    public object? Get(object owner) => _field != null ? _field.GetValue(owner) : _property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (_field != null) _field.SetValue(owner, value);
        else _property!.SetValue(owner, value);
    }

    /// <summary>
    /// Searches from the end, so a derived member wins over a base member of the same name.
    /// </summary>
    public static WiredMember? Find(Type type, string name) => Array.FindLast(Of(type), member => member.Name == name);

    public static WiredMember[] Of(Type type)
    {
        if (Known.TryGetValue(type, out var known)) return known;
        // DeclaredOnly fits the walk up the bases: each level adds its own members, including
        // private base fields that reflection on the derived type leaves out.
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var members = new List<WiredMember>();
        for (Type? t = type; t != null && t != typeof(object); t = t.BaseType)
        {
            var own = t.GetFields(declared).Where(f => (f.IsPublic && !f.IsInitOnly) || f.IsDefined(typeof(WiredAttribute)))
                .Select(f => new WiredMember(f))
                .Concat(t.GetProperties(declared).Where(p => p.IsDefined(typeof(WiredAttribute))).Select(p => new WiredMember(p)));
            // Inserting at the front puts bases first: for C : B : A the list grows from C to B, C
            // to A, B, C.
            members.InsertRange(0, own);
        }
        return Known[type] = [.. members];
    }
}
