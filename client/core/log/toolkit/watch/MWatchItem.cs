/*
 * Represents one watched entry and draws it as a row with its kind, alias, source line, name and
 * value. The factory methods choose the kind: a string is kept as text, a named member is looked
 * up once and read at each drawing, and an object is only offered for inspection. All of them pass
 * through the constructor to Init, which sets the instance and its type before any member lookup.
 * ToString decides which text the row shows.
 */
using System.Diagnostics;
using System.Reflection;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;
using Debug = Vorna.Debug;

namespace VUdozid;

/// <summary>A value or object that developers watch.</summary>
public sealed class MWatchItem : IMClipingScrollViewItem
{
    public enum WatchType { NONE, ONCE, CONTINUE, INSTANCE }
    public enum VariableType { FIELD, PROPERTY, NOT_FOUND }

    /// <summary>
    /// FlattenHierarchy is what brings in the static members of base classes. MCommandItem finds
    /// its methods with the same flags.
    /// </summary>
    internal const BindingFlags AnyMember =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    private FieldInfo? _fieldInfo;
    private PropertyInfo? _propertyInfo;
    /// <summary>
    /// Where members are looked up: the watched object itself if it is a Type, otherwise its
    /// runtime type.
    /// </summary>
    private Type _instanceType = null!;
    private StackFrame? _frame;
    private string _alias = "", _watchValue = "";

    public WatchType watchType { get; }
    public string variableName { get; }
    /// <summary>The value's text for a one-shot item, and a type for a static member.</summary>
    public object instance { get; private set; } = null!;
    /// <summary>
    /// Derived from the lookup, with a field going before a property. Items that never look up a
    /// member give NOT_FOUND as well.
    /// </summary>
    public VariableType variableType =>
        _fieldInfo != null ? VariableType.FIELD : _propertyInfo != null ? VariableType.PROPERTY : VariableType.NOT_FOUND;

    private MWatchItem(WatchType type, string name, object instance, string alias)
    {
        (watchType, variableName) = (type, name);
        Init(instance, alias);
    }

    /// <summary>
    /// The full type name serves as the variable name, and the value text stays empty unless
    /// updateValue sets one.
    /// </summary>
    public static MWatchItem CreateInstance(object instance, string alias) =>
        new(WatchType.INSTANCE, instance.GetType().FullName!, instance, alias);

    /// <summary>A string is shown as it is. For any other object, the named field or property is read each time it is drawn.</summary>
    public static MWatchItem CreateVariable(string name, object instance, string alias)
    {
        if (instance is string text)
            return new(WatchType.ONCE, name, text, alias) { _watchValue = text };
        var item = new MWatchItem(WatchType.CONTINUE, name, instance, alias);
        item._fieldInfo = item._instanceType.GetField(name, AnyMember);
        // GetProperty throws when several properties match a name, as indexers or hidden
        // properties can; this takes the first one instead.
        item._propertyInfo = item._instanceType.GetProperties(AnyMember).FirstOrDefault(property => property.Name == name);
        return item;
    }

    /// <summary>Sets the object to watch, and records the line of code that asked for it.</summary>
    public void Init(object instance, string alias)
    {
        (this.instance, _instanceType, _alias) = (instance, instance as Type ?? instance.GetType(), alias);
        // The topmost frames belong to this class and to Debug, so the first frame outside both is
        // the code that asked. The field and property found at creation are kept, so a later Init
        // needs an object that has the same members.
        static bool IsCaller(Type? type) => type != typeof(MWatchItem) && type != typeof(Debug);
        _frame = new StackTrace(fNeedFileInfo: true).GetFrames().FirstOrDefault(frame => IsCaller(frame.GetMethod()?.DeclaringType));
    }

    public void updateValue(string value)
    {
        _watchValue = value;
        // A one-shot item opens its text in the inspector, so the instance has to change with it.
        // For a CONTINUE item the stored text isn't shown, as ToString reads the member.
        if (watchType == WatchType.ONCE) instance = value;
    }

    public void OnGUI(Rect place) => MControls.Row(place, variableName, () =>
    {
        var (kind, color, tagWidth) = watchType switch
        {
            WatchType.ONCE => ("Once", ButtonColor, 35),
            WatchType.INSTANCE => ("Instance", warnColor, 52),
            _ => ("Continue", SelectedGreenColor, 52),
        };
        // In a row 400 wide the buttons start at 338 and the value at 186, which is 55 percent of
        // that. For "Once" the alias starts at 43.
        float buttons = place.Width - 62, left = tagWidth + 8, middle = MathF.Round(buttons * 0.55f);
        MControls.Tag(new(6, 4, tagWidth, 16), kind, color);
        if (_alias != "") Gui.Label(new(left, 4, middle - left, 16), $"[{_alias}]", LogLevelStyle);
        // The file name is null where no debug symbols are available; the row then leaves out the
        // source.
        if (_frame?.GetFileName() is { } file)
        {
            string source = $"{Path.GetFileName(file)}:{_frame.GetFileLineNumber()}";
            Gui.Label(new(middle, 4, buttons - middle, 16), source, RightAlignLabelStyle with { TextColor = darkWhiteColor });
        }
        bool hasValue = watchType != WatchType.INSTANCE;
        Gui.Label(new(2, 19, hasValue ? middle : buttons, 20), variableName, LogLabelStyle);
        var valueStyle = LogLabelStyle with { TextColor = emphasisColor, Alignment = TextAlignment.Right };
        Gui.Label(new(middle, 19, buttons - middle, 20), ToString(), valueStyle);

        if (MControls.IconButton(new(buttons + 2, 5, 34, 30), "Open", windowOnTex))
            VUdozidEditorHelper.instanceWindowReady = new(instance, _alias);
        if (Gui.Button(new(buttons + 37, 5, 20, 30), "X", MControls.ButtonOn(brightGrayColor))) Debug.watchItemList.Remove(this);
    });

    public override string ToString()
    {
        if (watchType != WatchType.CONTINUE) return _watchValue;
        if (variableType == VariableType.NOT_FOUND) return "Not found : " + variableName;
        // Read turns a throwing getter into the exception's name, so one bad member doesn't break
        // the row. For a static member the passed instance is ignored, which is why a Type can
        // stand there.
        return MValue.Read(() => _fieldInfo != null ? _fieldInfo.GetValue(instance) : _propertyInfo!.GetValue(instance)).Text;
    }
}
