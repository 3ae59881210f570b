/*
 * Edits one value through a getter and a setter, in a window with its own game object. Show
 * creates it and hands over the delegates; each pass of OnGUI then reads the current value,
 * converts the typed text and enables "Change" only if that worked. A failing delegate switches
 * the window for good to a message with "Cancel".
 */
using System.Globalization;
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The window in which a text, a number or a flag gets another value.</summary>
public sealed class MInstanceMemberEditItem : GuiPanel
{
    private string _name = "";
    /// <summary>
    /// Null until the first successful read, which fills the field with the current value. From
    /// then on the typed text stays, even if the value changes meanwhile.
    /// </summary>
    private string? _changeValueStr;
    private Type _type = null!;
    private Func<object?> _get = null!;
    private Action<object?> _set = null!;
    /// <summary>
    /// Never reset: after one failure the getter isn't called again.
    /// </summary>
    private bool _isMissing;

    public static bool CanEdit(Type type) => type == typeof(string) || type == typeof(int) || type == typeof(float) || type == typeof(bool);

    public static void Show(string name, Type type, Func<object?> get, Action<object?> set)
    {
        // The component exists before its fields are set, so they must be filled here, before its
        // first drawing.
        var editor = new GameObject("[VUdozid EditWindow]").Add<MInstanceMemberEditItem>();
        (editor._name, editor._type, editor._get, editor._set) = (name, type, get, set);
    }

    public bool convertValue(string valueStr, out object? value)
    {
        // Null means that the text doesn't fit the type. The invariant culture expects a point,
        // and NumberStyles.Float allows no thousands separators, so "1.5" is accepted for a float
        // and "1,5" is refused, not read as 15.
        value = Type.GetTypeCode(_type) switch
        {
            TypeCode.String => valueStr,
            TypeCode.Int32 when int.TryParse(valueStr, CultureInfo.InvariantCulture, out int whole) => whole,
            TypeCode.Single when float.TryParse(valueStr, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) => number,
            TypeCode.Boolean when bool.TryParse(valueStr, out bool flag) => flag,
            _ => null,
        };
        return value != null;
    }

    protected override void OnGUI() => Gui.ModalWindow(WindowPlace(190), "Edit", () =>
    {
        // Drawn before the value is read, so that the window can still be closed when reading
        // fails.
        if (Gui.Button(new(304, 152, 288, 28), "Cancel")) GameObject.Destroy();
        string current = "";
        if (_isMissing || !Try(() => current = Vorna.Debug.Text(_get())))
        {
            Gui.Label(new(8, 32, 584, 28), "Missing Object", Emphasis);
            return;
        }
        Gui.Label(new(8, 32, 584, 18), "Member Name : " + _name, LogLevelStyle);
        Gui.Label(new(8, 52, 584, 18), "Member Type : " + _type.FullName, LogLevelStyle);
        Gui.Label(new(8, 76, 584, 28), "Current Value : " + current);
        Gui.Label(new(8, 110, 130, 28), "Edit Value       : ");
        _changeValueStr = Gui.TextField(new(140, 110, 452, 28), "Value", _changeValueStr ?? current);
        bool isChangeable = convertValue(_changeValueStr, out object? value);
        // Closes only when the setter succeeded. If it throws, the window stays and reports it
        // from the next pass on.
        if (Gui.Button(new(8, 152, 288, 28), "Change", isEnabled: isChangeable) && Try(() => _set(value))) GameObject.Destroy();
    });

    // Whatever a getter or setter throws, the window says so and the game goes on.
    private bool Try(Action access)
    {
        try { access(); }
        catch (Exception) { _isMissing = true; }
        return !_isMissing;
    }
}
