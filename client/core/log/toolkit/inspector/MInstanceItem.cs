using System.Collections;
using System.Reflection;
using Vorna.Engine;

namespace VUdozid;

/// <summary>
/// What an instance window inspects: an object, a class with its static members, or the current value of a collection entry or of
/// another item's member. The last two are called handles.
/// </summary>
public sealed class MInstanceItem
{
    public enum InstanceItemType
    {
        INSTNCE, INSTNCE_WITH_INDEX, INSTNCE_WITH_KEY, HANDLE_FIELD = 10, HANDLE_PROPERTY_READ_ONLY = 20, HANDLE_PROPERTY_EDITABLE,
    }

    public enum ObjectType { OBJECT, ENGINE_OBJECT, ENGINE_COMPONENT, CLASS, ARRAY, LIST, DICTIONARY }

    private MInstanceItem(InstanceItemType kind, object instance, string alias) =>
        (instanceItemType, this.instance, this.alias) = (kind, instance, alias);

    /// <summary>Raised when one of its members or entries is chosen for inspection.</summary>
    public event Action<MInstanceItem>? Selected;
    /// <summary>Raised when its engine object turns out to be destroyed.</summary>
    public event Action? Destroyed;

    public InstanceItemType instanceItemType { get; }
    public string alias { get; }
    public MInstanceWindowStyle instanceWindowStyle { get; } = new();
    public bool isDestroyed { get; private set; }

    /// <summary>For a handle, the collection or object that holds the value.</summary>
    public object instance { get; }
    public Type instanceType => instance as Type ?? instance.GetType();
    public ObjectType objectType => KindOf(instance);

    /// <summary>What a handle held at the last <see cref="Update"/>.</summary>
    public object? handleInstance { get; private set; }
    public Type? handleInstanceType => handleInstance as Type ?? handleInstance?.GetType();
    public ObjectType handleObjectType => KindOf(handleInstance);

    public InstanceMemberContainerItemData? parentMemberContainer { get; private init; }
    public MemberInfo? parentMemberInfo => parentMemberContainer?.info;
    public int instanceIndex { get; private init; }
    public object? instanceKey { get; private init; }

    public object? CurrentInstance => IsHandle ? handleInstance : instance;
    public Type? CurrentType => IsHandle ? handleInstanceType : instanceType;
    public ObjectType CurrentObjectType => IsHandle ? handleObjectType : objectType;

    public string name => CurrentInstance switch
    {
        GameObject named => named.Name,
        Component { GameObject: { } owner } => owner.Name,
        _ => parentMemberInfo?.Name ?? alias,
    };

    /// <summary>Whether the handle can be given another value.</summary>
    public bool CanWrite => instanceItemType switch
    {
        InstanceItemType.INSTNCE or InstanceItemType.HANDLE_PROPERTY_READ_ONLY => false,
        InstanceItemType.INSTNCE_WITH_INDEX => !((IList)instance).IsReadOnly,
        InstanceItemType.INSTNCE_WITH_KEY => !((IDictionary)instance).IsReadOnly,
        _ => parentMemberContainer!.CanWrite,
    };

    /// <summary>Reads and writes what a handle holds. This throws whatever the member or the collection throws.</summary>
    public object? Value
    {
        get => instanceItemType switch
        {
            InstanceItemType.INSTNCE => instance,
            InstanceItemType.INSTNCE_WITH_INDEX => ((IList)instance)[instanceIndex],
            InstanceItemType.INSTNCE_WITH_KEY => EntryAtKey(),
            _ => parentMemberContainer!.Value,
        };
        set
        {
            if (instanceItemType == InstanceItemType.INSTNCE_WITH_INDEX) ((IList)instance)[instanceIndex] = value;
            else if (instanceItemType == InstanceItemType.INSTNCE_WITH_KEY) ((IDictionary)instance)[instanceKey!] = value;
            else parentMemberContainer!.Value = value;
        }
    }

    private bool IsHandle => instanceItemType != InstanceItemType.INSTNCE;

    public static MInstanceItem CreateWithInstance(object instance, string alias = "") => new(InstanceItemType.INSTNCE, instance, alias);

    public static MInstanceItem CreateWithIndex(IList list, int index) =>
        new(InstanceItemType.INSTNCE_WITH_INDEX, list, $"{index}") { instanceIndex = index };

    public static MInstanceItem CreateWithKey(IDictionary map, object key) =>
        new(InstanceItemType.INSTNCE_WITH_KEY, map, Vorna.Debug.Text(key)) { instanceKey = key };

    public static MInstanceItem CreateWithMember(InstanceMemberContainerItemData member)
    {
        var kind = member.memberType == MemberTypes.Field ? InstanceItemType.HANDLE_FIELD
            : member.CanWrite ? InstanceItemType.HANDLE_PROPERTY_EDITABLE
            : InstanceItemType.HANDLE_PROPERTY_READ_ONLY;
        return new(kind, member.instanceItem.CurrentInstance!, "") { parentMemberContainer = member };
    }

    /// <summary>Reads a handle's value again, and checks whether the engine object has been destroyed.</summary>
    public void Update()
    {
        bool wasDestroyed = isDestroyed;
        var engineObject = CurrentInstance as IDestroyable;
        if (IsHandle) handleInstance = MValue.Read(() => Value).Object ?? (engineObject is { IsDestroyed: true } ? engineObject : null);
        isDestroyed = CurrentInstance is IDestroyable { IsDestroyed: true };
        if (isDestroyed && !wasDestroyed) Destroyed?.Invoke();
    }

    public void Select(MInstanceItem inner)
    {
        instanceWindowStyle.Copy(inner.instanceWindowStyle);
        Selected?.Invoke(inner);
    }

    // The indexer returns null for a removed key, and an edit would then put it back.
    private object? EntryAtKey() =>
        instance is IDictionary map && map.Contains(instanceKey!) ? map[instanceKey!] : throw new KeyNotFoundException();

    private static ObjectType KindOf(object? value) => value switch
    {
        Type => ObjectType.CLASS,
        Component => ObjectType.ENGINE_COMPONENT,
        GameObject => ObjectType.ENGINE_OBJECT,
        Array { Rank: 1 } => ObjectType.ARRAY,
        IList and not Array => ObjectType.LIST,
        IDictionary => ObjectType.DICTIONARY,
        _ => ObjectType.OBJECT,
    };
}
