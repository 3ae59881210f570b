using Vorna.Engine;

namespace VUdozid;

/// <summary>The row of an entry of a collection, or of a component or child of an engine object.</summary>
internal sealed class MInstanceEntryRow(MInstanceItem holder, MInstanceItem entry, string name) : IMClipingScrollViewItem
{
    public void OnGUI(Rect place)
    {
        var value = MValue.Read(() => entry.Value);
        var type = value.Object?.GetType() ?? typeof(object);
        bool canEdit = entry.CanWrite && VUdozidEditorHelper.isBasicType(type);
        new MValueRow(name, value)
        {
            IsEngineObject = value.Object is IDestroyable,
            Edit = canEdit ? () => MInstanceMemberEditWindow.Show(MInstanceMemberEditItem.Create(entry, type)) : null,
            Open = MValueRow.IsSimple(type) ? null : () => holder.Select(entry),
        }.OnGUI(place);
    }
}
