using System.Reflection;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>A value or object that developers watch.</summary>
public sealed class MWatchItem : IMClipingScrollViewItem
{
    public enum WatchType { NONE, ONCE, CONTINUE, INSTANCE }
    public enum VariableType { FIELD, PROPERTY, NOT_FOUND }

    internal const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private readonly FieldInfo? _fieldInfo;
    private readonly PropertyInfo? _propertyInfo;
    private string _watchValue = "";

    public WatchType watchType { get; }
    public object instance { get; }
    public string variableName { get; }
    public string alias { get; }
    public VariableType variableType =>
        _fieldInfo != null ? VariableType.FIELD : _propertyInfo != null ? VariableType.PROPERTY : VariableType.NOT_FOUND;

    private MWatchItem(WatchType type, string name, object instance, string alias)
    {
        (watchType, variableName, this.instance, this.alias) = (type, name, instance, alias);
        if (type != WatchType.CONTINUE) return;
        _fieldInfo = instance.GetType().GetField(name, Any);
        _propertyInfo = instance.GetType().GetProperty(name, Any);
    }

    public static MWatchItem CreateInstance(object instance, string alias) =>
        new(WatchType.INSTANCE, instance.GetType().FullName!, instance, alias);

    /// <summary>A text is shown as it is; of anything else the field or property of that name is read anew each time.</summary>
    public static MWatchItem CreateVariable(string name, object instance, string alias) =>
        instance is string text
            ? new(WatchType.ONCE, name, text, alias) { _watchValue = text }
            : new(WatchType.CONTINUE, name, instance, alias);

    public void updateValue(string value) => _watchValue = value;

    public void OnGUI(Rect place)
    {
        var (kind, color) = watchType switch
        {
            WatchType.ONCE => ("Once", darkWhiteColor),
            WatchType.INSTANCE => ("Instance", warnColor),
            _ => ("Continue", SelectedGreenColor),
        };
        Gui.Box(place, DataBoxColor);
        Gui.Label(new(place.X + 4, place.Y + 11, 60, 16), kind, Tag(color));
        Gui.Label(new(place.X + 68, place.Y, 250, place.Height), (alias == "" ? "" : $"[{alias}] ") + variableName);
        Gui.Label(new(place.X + 320, place.Y, place.Width - 424, place.Height), ToString(), Emphasis);
        if (Gui.Button(new(place.Right - 100, place.Y + 4, 60, 30), "Open"))
            MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(instance, alias));
        if (Gui.Button(new(place.Right - 36, place.Y + 4, 28, 30), "X")) Vorna.Debug.watchItemList.Remove(this);
    }

    public override string ToString()
    {
        if (watchType != WatchType.CONTINUE) return _watchValue;
        if (variableType == VariableType.NOT_FOUND) return "Not found : " + variableName;
        return Vorna.Debug.Text(_fieldInfo != null ? _fieldInfo.GetValue(instance) : _propertyInfo!.GetValue(instance));
    }
}
