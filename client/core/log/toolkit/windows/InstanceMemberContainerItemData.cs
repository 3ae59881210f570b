/*
 * Shows a name, a value and at most one button, working only through the get and set delegates it
 * was given. OnGUI calls Update first, so the text and the choice of button rest on the value of
 * this pass. Simple types lead to the edit window, other values to a further instance window.
 */
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>One row of an instance window: a field, a property or an entry, read anew while it is in view.</summary>
public sealed class InstanceMemberContainerItemData(string name, Type type, Func<object?> get, Action<object?>? set)
    : IMClipingScrollViewItem
{
    private const int LongestText = 60;

    public bool isObsolete { get; init; }
    public object? valueObj { get; private set; }
    public string valueStr { get; private set; } = "";

    public void Update()
    {
        // The getter of an obsolete member is never called, so valueObj stays null and the row
        // gets no button.
        if (isObsolete) return;
        try
        {
            object? value = get();
            // A destroyed engine object is still a reference; treating it as null keeps it from
            // being opened.
            valueObj = value is IDestroyable { IsDestroyed: true } ? null : value;
            valueStr = valueObj == null ? "null" : Vorna.Debug.Text(valueObj);
        }
        catch (Exception error) { (valueObj, valueStr) = (null, error.GetBaseException().GetType().Name); }   // any getter may throw
    }

    public void OnGUI(Rect place) => Gui.Area(place, name, () =>
    {
        Update();
        Gui.Box(new(0, 0, place.Width, place.Height), DataBoxColor);
        Gui.Label(new(0, 0, 220, place.Height), isObsolete ? "[Obsolete] " + name : name);
        string text = valueStr.Length > LongestText ? valueStr[..LongestText] + "…" : valueStr;
        Gui.Label(new(220, 0, place.Width - 290, place.Height), text.ReplaceLineEndings(" "), Emphasis);
        var button = new Rect(place.Width - 68, 2, 60, place.Height - 4);
        // A simple type without a setter gets no button at all, because "Open" belongs to the
        // other branch.
        if (MInstanceMemberEditItem.CanEdit(type))
        {
            if (set != null && !isObsolete && Gui.Button(button, "Edit")) MInstanceMemberEditItem.Show(name, type, get, set);
        }
        else if (valueObj != null && !type.IsPrimitive && !type.IsEnum && Gui.Button(button, "Open"))
            MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(valueObj, name));
    });
}
