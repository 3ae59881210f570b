/*
 * Turns an object or a class into rows for an instance window by reflection. Entries covers the
 * contents of collections and game objects, Fields and Properties the members that the style lets
 * through. The rows hold delegates, not values, so they read and write the live object whenever
 * they are drawn or edited. Arrays of several dimensions get no entries, since the single index of
 * IList can't address them.
 */
using System.Collections;
using System.Reflection;
using Vorna.Engine;

namespace VUdozid;

/// <summary>What an instance window looks at: an object, or a class with its static members.</summary>
public sealed class MInstanceItem
{
    private MInstanceItem(object instance, string alias) => (this.instance, this.alias) = (instance, alias);

    public object instance { get; }
    public string alias { get; }
    public bool IsClass => instance is Type;
    /// <summary>
    /// A Type stands for itself, so its own static members are listed and not those of the
    /// reflection class that describes it.
    /// </summary>
    public Type instanceType => instance as Type ?? instance.GetType();
    public bool isDestroyed => instance is IDestroyable { IsDestroyed: true };
    public string name => instance switch
    {
        GameObject named => named.Name,
        Component component => component.GameObject.Name,
        _ => alias,
    };

    public static MInstanceItem CreateWithInstance(object instance, string alias = "") => new(instance, alias);

    /// <summary>The entries of a collection, or the components of an object; null for anything else.</summary>
    public List<InstanceMemberContainerItemData>? Entries() => instance switch
    {
        IDictionary map =>
            [.. map.Keys.Cast<object>().Select(key => Entry(key, () => map[key], map.IsReadOnly ? null : value => map[key] = value))],
        IList list and not Array { Rank: > 1 } =>
            [.. Enumerable.Range(0, list.Count).Select(i => Entry(i, () => list[i], list.IsReadOnly ? null : value => list[i] = value))],
        GameObject owner => [.. owner.GetAll<Component>().Select(component => Entry(component.GetType().Name, () => component, null))],
        _ => null,
    };

    /// <summary>
    /// Names that start with '&lt;' are left out, such as the backing fields of automatic
    /// properties. Constants and readonly fields get no setter.
    /// </summary>
    public IEnumerable<InstanceMemberContainerItemData> Fields(MInstanceWindowStyle style) =>
        from field in instanceType.GetFields(Flags(style))
        where (field.IsPublic ? style.visiblePublic : style.visiblePrivate) && !field.Name.StartsWith('<')
        select Member(field, field.FieldType, field.GetValue, field.IsLiteral || field.IsInitOnly ? null : field.SetValue);

    /// <summary>
    /// An indexer needs arguments that a row can't supply, and a property without a getter has
    /// nothing to show, so both are skipped.
    /// </summary>
    public IEnumerable<InstanceMemberContainerItemData> Properties(MInstanceWindowStyle style) =>
        from property in instanceType.GetProperties(Flags(style))
        where property.CanRead && property.GetIndexParameters().Length == 0
        select Member(property, property.PropertyType, property.GetValue, property.CanWrite ? property.SetValue : null);

    /// <summary>
    /// Static members of base classes are found only with FlattenHierarchy, and then not the
    /// private ones. DeclaredOnly limits the list to the type itself.
    /// </summary>
    private BindingFlags Flags(MInstanceWindowStyle style) =>
        BindingFlags.Public | BindingFlags.NonPublic | (IsClass ? BindingFlags.Static : BindingFlags.Instance)
        | (style.visibleDeclareOnly ? BindingFlags.DeclaredOnly : BindingFlags.FlattenHierarchy);

    private InstanceMemberContainerItemData Member(MemberInfo info, Type type, Func<object?, object?> get, Action<object?, object?>? set)
    {
        object? owner = IsClass ? null : instance;
        // A struct arrives boxed, as a copy. Setting its field would change that box and not the
        // place it was read from, so its members are shown without a setter.
        bool isCopy = owner is ValueType;
        return new(info.Name, type, () => get(owner), set == null || isCopy ? null : value => set(owner, value))
        {
            isObsolete = info.IsDefined(typeof(ObsoleteAttribute)),
        };
    }

    /// <summary>
    /// Reads the value once while the list is built, to find its type. A null counts as object,
    /// which can't be edited as text.
    /// </summary>
    private static InstanceMemberContainerItemData Entry(object key, Func<object?> get, Action<object?>? set) =>
        new($"[{key}]", get()?.GetType() ?? typeof(object), get, set);
}

/// <summary>Which members an instance window lists.</summary>
public sealed record MInstanceWindowStyle(bool visiblePublic = true, bool visiblePrivate = true, bool visibleDeclareOnly = true);
