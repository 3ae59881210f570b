using System.Numerics;

namespace VUdozid;

/// <summary>An editor in which one value is typed as a text.</summary>
public abstract class MInstanceMemberEditItem
{
    public enum ItemType { INSTANCE, MEMBER_INFO }

    /// <summary>Whether it edits an entry of a collection or a member of an object.</summary>
    public ItemType itemType { get; private set; } = ItemType.MEMBER_INFO;
    /// <summary>Called after "Change" and "Cancel".</summary>
    public Action? CloseAction { get; set; }

    /// <summary>The editor for what a handle holds.</summary>
    public static MInstanceMemberEditItem Create(MInstanceItem handle, Type type)
    {
        MInstanceMemberEditItem editor = Type.GetTypeCode(type) switch
        {
            TypeCode.String => Of<string>(),
            TypeCode.Int32 => Of<int>(),
            TypeCode.Single => Of<float>(),
            TypeCode.Boolean => Of<bool>(),
            _ => Of<object>(),
        };
        editor.itemType = handle.parentMemberInfo == null ? ItemType.INSTANCE : ItemType.MEMBER_INFO;
        return editor;

        MInstanceMemberRefEditItem<T> Of<T>() => new(() => (T?)handle.Value, value => handle.Value = value, handle.name);
    }

    /// <returns>Whether the text is a valid value of the edited type.</returns>
    public abstract bool convertValue(string valueStr, out object? value);

    /// <summary>Draws it into an area of this size.</summary>
    public abstract void OnGUI(Vector2 size);
}
