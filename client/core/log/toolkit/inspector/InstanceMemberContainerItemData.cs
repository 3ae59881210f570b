using System.Reflection;
using Vorna;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The row of a field or a property in an instance window.</summary>
public sealed class InstanceMemberContainerItemData(MInstanceItem instanceItem, MemberInfo info) : IMClipingScrollViewItem
{
    public MInstanceItem instanceItem { get; } = instanceItem;
    public MemberInfo info { get; } = info;
    public MemberTypes memberType => info.MemberType;
    public bool isObsolete { get; } = info.IsDefined(typeof(ObsoleteAttribute));
    public bool isPublic => info is FieldInfo { IsPublic: true } or PropertyInfo { GetMethod.IsPublic: true };
    public bool isBasicType => VUdozidEditorHelper.isBasicType(DeclaredType);
    public bool isValueType => DeclaredType.IsValueType;

    /// <summary>Whether the window's filter toggles show it.</summary>
    public bool isEnable { get; private set; } = true;
    public object? valueObj { get; private set; }
    public string valueStr { get; private set; } = "";

    /// <summary>A member of a struct can be written only if the struct can be written back to where it came from.</summary>
    public bool CanWrite => info is FieldInfo { IsLiteral: false, IsInitOnly: false } or PropertyInfo { CanWrite: true }
        && (instanceItem.CurrentInstance is not ValueType || instanceItem.CanWrite);

    /// <summary>Reads and writes the member. This throws whatever its getter or setter throws.</summary>
    public object? Value
    {
        get
        {
            object? owner = Owner();
            return info is FieldInfo member ? member.GetValue(owner) : ((PropertyInfo)info).GetValue(owner);
        }
        set
        {
            object? owner = Owner();
            if (info is FieldInfo member) member.SetValue(owner, value);
            else ((PropertyInfo)info).SetValue(owner, value);
            if (owner is ValueType) instanceItem.Value = owner;
        }
    }

    private Type DeclaredType => info is FieldInfo member ? member.FieldType : ((PropertyInfo)info).PropertyType;

    public void Update()
    {
        if (instanceItem.isDestroyed) return;
        switch (memberType)
        {
            case MemberTypes.Field: updateField(); break;
            case MemberTypes.Property: updateProperty(); break;
            default: Debug.Log($"[InstanceMemberContainerItemData] Update() not supported memberType : {memberType}"); break;
        }
    }

    public void OnGUI(Rect place)
    {
        Update();
        new MValueRow(info.Name, new(valueObj, valueStr))
        {
            Icon = memberType == MemberTypes.Property ? propertyIcon : isPublic ? publicFieldIcon : privateFieldIcon,
            IsObsolete = isObsolete,
            IsEngineObject = DeclaredType.IsAssignableTo(typeof(IDestroyable)),
            Edit = isBasicType && CanWrite ? Edit : null,
            Open = isValueType && MValueRow.IsSimple(DeclaredType) ? null : Open,
            Watch = instanceItem.CurrentInstance is ValueType or string ? null : Watch,   // a watch would read a copy
        }.OnGUI(place);
    }

    /// <summary>Applies the window's toggles without reading the value.</summary>
    public bool UpdateVisibility()
    {
        var style = instanceItem.instanceWindowStyle;
        return isEnable = memberType != MemberTypes.Field || (isPublic ? style.visiblePublic : style.visiblePrivate);
    }

    private void updateField()
    {
        if (UpdateVisibility()) ReadValue();
    }

    private void updateProperty() => ReadValue();

    private void ReadValue()
    {
        if (!isObsolete) (valueObj, valueStr) = MValue.Read(() => Value);
    }

    // The owner is read again, because its own window may be closed by now.
    private object? Owner()
    {
        instanceItem.Update();
        ObjectDisposedException.ThrowIf(instanceItem.isDestroyed, instanceItem.CurrentType!);
        return instanceItem.CurrentObjectType == MInstanceItem.ObjectType.CLASS ? null : instanceItem.CurrentInstance;
    }

    private void Edit() =>
        MInstanceMemberEditWindow.Show(MInstanceMemberEditItem.Create(MInstanceItem.CreateWithMember(this), DeclaredType));
    private void Open() => instanceItem.Select(MInstanceItem.CreateWithMember(this));

    private void Watch()
    {
        object owner = instanceItem.CurrentInstance!;
        if (!Debug.watchItemList.Exists(item => item.instance == owner && item.variableName == info.Name))
            Debug.Register(Debug.watchItemList, MWatchItem.CreateVariable(info.Name, owner, MValue.NameOf(instanceItem.CurrentType!)));
        VUdozidMain.instance.viewer.Show();
    }
}
